/*
 * Deletes the promotion icons and banners of the detected store from the engine's bundle cache.
 * Clear goes through the direct children of the cache folder, lets IsPromoBundle judge each
 * directory by its name, and removes the matches with all they contain.
 */
#include "cross_promo/loading/CachedBundles.h"

#include "corvane/bundles/BundleCache.h"
#include "foundation/enums/EnumExtensions.h"
#include "foundation/text/StringExtensions.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::CrossPromotion::CachedBundles {

using namespace Corvane;
namespace fs = std::filesystem;

static bool IsPromoBundle(std::string_view name) {
    const std::string beginning = EnumText(AutoDetect(ZomaAppStore::std)) + "-prefab-";
    const std::size_t at = name.find(beginning);
    if (at == name.npos) return false;
    const std::string_view rest = name.substr(at + beginning.size());
    // The kind is looked for after "-prefab-" and needs a hyphen on both sides: a rest of
    // "game-ico-1" matches, "ico-1" doesn't.
    return Contains(rest, "-ico-") || Contains(rest, "-banner-");
}

void Clear() {
    ILog& logger = LogFactory::Create({"Orvel::ToolKit::CrossPromotion::CachedBundles"});
    try {
        if (const fs::path cache = BundleCache::Folder(); fs::is_directory(cache)) {
            logger.Info("Deleting cp bundles at {0} :", fs::absolute(cache).string());
            for (const fs::directory_entry& entry : fs::directory_iterator(cache)) {
                const std::string name = entry.path().filename().string();
                if (!entry.is_directory() || !IsPromoBundle(name)) continue;
                // This throws on failure, which ends the loop, so entries not yet visited stay in
                // the cache.
                fs::remove_all(entry);
                logger.Info("Deleted bundle named {0};", name);
            }
        }
        logger.Info("Finished deleting cp bundles.");
    } catch (const fs::filesystem_error& error) {
        logger.Error("Failed to delete cp bundles: {0}.", error.what());
    }
}

} // namespace Orvel::ToolKit::CrossPromotion::CachedBundles
