/*
 * Picks the number of the scene to open and leaves the loading to SceneLoader.
 */
#include "services/app_config/AppSceneManager.h"

namespace Orvel::ToolKit::App {

using Corvane::SceneLoader;

AppSceneManager::Loading AppSceneManager::LoadScene(int sceneIndex) {
    // Recorded before the banner is considered: with forceLoadBanner set, LoadScene(3) shows the
    // banner and 3 stays here for a later load.
    loadingSceneIndex = sceneIndex < 0 ? 1 : sceneIndex;
    return forceLoadBanner ? LoadScene(true) : SceneLoader::Load(loadingSceneIndex);
}

AppSceneManager::Loading AppSceneManager::LoadScene(bool loadBanner) {
    if (!loadBanner) return SceneLoader::Load(sceneSettings->mainIndex);
    // Cleared here so that the banner is forced only once.
    forceLoadBanner = false;
    return SceneLoader::Load(sceneSettings->bannerIndex);
}

} // namespace Orvel::ToolKit::App
