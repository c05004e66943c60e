#pragma once
#include "corvane/assets/Asset.h"
#include "corvane/scene/SceneLoader.h"

namespace Orvel::ToolKit::App {

/// Which numbers of the list of scenes play which part.
struct SceneSettings final : Corvane::Asset {
    FIELDS(SceneSettings, mainIndex, bannerIndex)
    static constexpr Corvane::StoredName storedNames[] = {{"mainIndex", "_mainIndex"}, {"bannerIndex", "_bannerIndex"}};
    static constexpr char subPath[] = "settings/", assetName[] = "SceneSettings";

    static constexpr int logoIndex = 0;
    int mainIndex = 1, bannerIndex = -1;
};
using ISceneSettings = SceneSettings;

/// Loads scenes by their numbers, in place of the open ones. A number without a scene fails the task, and they stay.
class AppSceneManager {
public:
    using Loading = Corvane::Task<Corvane::Scene*>;

    explicit AppSceneManager(Corvane::Ref<ISceneSettings> sceneSettings) : sceneSettings(sceneSettings) {}

    int loadingSceneIndex = 0;    // the one that was asked for by number, also while the banner comes first
    bool forceLoadBanner = false; // the next load by number shows the banner instead

    void ResetLoadSceneIndex() { loadingSceneIndex = sceneSettings->mainIndex; }

    /// A negative number means 1.
    Loading LoadScene(int sceneIndex);
    Loading LoadScene() { return LoadScene(sceneSettings->mainIndex); }
    /// The banner or the main scene; `loadingSceneIndex` stays.
    Loading LoadScene(bool loadBanner);

private:
    Corvane::Ref<ISceneSettings> sceneSettings;
};

} // namespace Orvel::ToolKit::App
