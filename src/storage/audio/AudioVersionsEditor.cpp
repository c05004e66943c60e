#include "storage/audio/AudioVersionsEditor.h"

#include "services/app_config/ConfigSettingsAssetCreator.h"

namespace Orvel::ToolKit::Storage {

AudioVersionsEditor& AudioVersionsEditorFactory::Create() const {
    using Creator = App::ConfigSettingsAssetCreator;
    const std::string name = Creator::GetAssetNameForActivePlatform("AudioBundleSettings", prjSettings->appStore);
    return Creator::CreateFromResources<AudioVersionsEditor>("settings/", name);
}

} // namespace Orvel::ToolKit::Storage
