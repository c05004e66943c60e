#include "game/installers/ProjectInstaller.h"

#include "framework/assets/AssetProvider.h"
#include "framework/sound_groups/AudioBinder.h"
#include "framework/ui/ButtonLocker.h"
#include "framework/ui/CanvasStorage.h"
#include "framework/vizu_services/KeyValuePrefsService.h"
#include "game/analytics/MiniGameEventData.h"
#include "game/audio/AudioManager.h"
#include "game/audio/VibrationManager.h"
#include "game/settings/Settings.h"
#include "game/views/DefaultViewFactory.h"

namespace Orvel::Yumbalo {

using namespace Template::Vizu;

static void BindAudioSystem(Corvane::Container& container, SoundGroupsLoadServiceSettings& settings) {
    container.Bind<AudioManager>().To<IAudioManager>().ToSelf().NonLazy();
    DiAudioSystem(container).BindAudioDependencies().BindSoundGroupsLoadServiceSettings(settings);
}

void ProjectInstaller::InstallServices(Corvane::Container& container) const {
    container.Bind<CanvasStorage>().FromTemplate(*CanvasStorageTemplate);
    container.Bind<DefaultViewFactory>();
    container.Bind<ButtonLocker>();
    container.Bind<KeyValuePrefsService>().To<IPrefsService>();
    BindAssetProvider(container);
    BindAudioSystem(container, *SoundGroupsLoadServiceSettings);
    container.Bind<VibrationManager>().To<IVibrationManager>();
    BindSettings(container);
    container.Bind<CloseWinScreenEventData>();
}

} // namespace Orvel::Yumbalo
