#include "game/installers/ProjectInstaller.h"

#include "framework/assets/AssetProvider.h"
#include "framework/ui/ButtonLocker.h"
#include "framework/ui/CanvasStorage.h"
#include "framework/vizu_services/KeyValuePrefsService.h"
#include "framework/vizu_services/ParentalGateService.h"
#include "game/analytics/MiniGameEventData.h"
#include "game/audio/AudioManager.h"
#include "game/audio/VibrationManager.h"
#include "game/settings/Settings.h"
#include "game/views/DefaultViewFactory.h"

namespace Orvel::Yumbalo {

using namespace Template::Vizu;

void ProjectInstaller::InstallServices(Corvane::Container& container) const {
    container.Bind<CanvasStorage>().FromTemplate(*CanvasStorageTemplate);
    container.Bind<DefaultViewFactory>();
    container.Bind<ButtonLocker>();
    container.Bind<KeyValuePrefsService>().To<IPrefsService>();
    BindAssetProvider(container);
    container.Bind<AudioManager>().To<IAudioManager>().ToSelf().NonLazy();
    container.Bind<VibrationManager>().To<IVibrationManager>();
    BindParentalGateService<ParentalGateService>(container);
    BindSettings(container);
    container.Bind<CloseWinScreenEventData>();
}

} // namespace Orvel::Yumbalo
