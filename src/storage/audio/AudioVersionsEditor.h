#pragma once
#include "services/app_config/PrjSettings.h"
#include "storage/audio/AudioVersions_r1.h"

namespace Orvel::ToolKit::Storage {

/// The table of sound bundles that the app is shipped with.
struct AudioVersionsEditor final : Corvane::Asset {
    FIELDS(AudioVersionsEditor, AssetName, ErrorMessage, audioVersions)

    std::string AssetName, ErrorMessage; // for who edits it
    std::optional<AudioVersions_r1> audioVersions;

    // These always throw: ask the container.
    static AudioVersionsEditor& instance() { throw Corvane::NotSupported("instance is not implemented"); }
    static AudioVersions_r1 GetVersionConfig() { throw Corvane::NotSupported("GetVersionConfig is not implemented"); }
};

struct AudioVersionsEditorFactory {
    Corvane::Ref<App::PrjSettings> prjSettings;

    /// That of this platform and store; when its file is missing, an error line and one without a table.
    AudioVersionsEditor& Create() const;
};

} // namespace Orvel::ToolKit::Storage
