/*
 * Puts the valid tags of a language in order by one of three strategies, and changes the stored
 * list after an app was opened. A picker refers to the promotion state that owns it, and gets the
 * tags through GetValidTags, which answers from the cache where it can. PickTags works on copies,
 * so order and weights change only in UpdateTags. Clearing the cache and saving are left to
 * PickUpPromos.
 */
#include "cross_promo/config/IPickUpAlgorithm.h"

#include "corvane/system/Format.h"
#include "corvane/system/Random.h"
#include "cross_promo/config/CrossPromoConfig.h"

#include <cmath>
#include <limits>
#include <unordered_set>

namespace Orvel::ToolKit::CrossPromotion {

namespace {

/// Its own, so that the game's chances don't depend on how often somebody asks for promotions.
Corvane::RandomGenerator NewGenerator() {
    return Corvane::RandomGenerator(std::uint64_t(Corvane::Random::Range(0, std::numeric_limits<int>::max())));
}

std::unordered_set<std::string> ValidTags(CrossPromoConfig& promoConfig, ZomaAppUILang language) {
    const std::vector<std::string> tags = promoConfig.GetValidTags(language);
    return {tags.begin(), tags.end()};
}

class Shifter final : public IPickUpAlgorithm {
public:
    Shifter(CrossPromoConfig& promoConfig, int shiftValue) : promoConfig(promoConfig), shiftValue(shiftValue) {}

    std::vector<std::string> PickTags(ZomaAppUILang language) override { return promoConfig.GetValidTags(language); }

    void UpdateTags(const AppIdentifierInfo& appIdentifier, ZomaAppUILang language) override {
        if (shiftValue <= 0) return;
        const auto valid = ValidTags(promoConfig, language);
        std::vector<TagInfo>& tags = promoConfig.GetCurrentIconsPriorityEntry(language).tags;
        const auto opened = std::ranges::find(tags, appIdentifier.AnalyticsTag(), &TagInfo::tag);
        if (opened == tags.end()) return;

        // Tags that aren't valid are passed without counting, since they aren't shown. With a
        // shift of 2, A opened and C not valid, A B C D E becomes B C D A E. Near the end of the
        // list the app just goes last.
        auto behind = opened + 1;
        for (int passed = 0; passed < shiftValue && behind != tags.end(); ++behind)
            if (valid.contains(behind->tag)) ++passed;
        std::rotate(opened, opened + 1, behind);
    }

private:
    CrossPromoConfig& promoConfig;
    const int shiftValue;
};

class WeightedStorage final : public IPickUpAlgorithm {
public:
    explicit WeightedStorage(CrossPromoConfig& promoConfig) : promoConfig(promoConfig) {}

    /// Each tag draws a number below 1 and raises it to the inverse of its share: the largest comes first.
    std::vector<std::string> PickTags(ZomaAppUILang language) override {
        std::vector<TagInfo> drawn = WeighedTags(language);
        double total = 0;
        for (const TagInfo& info : drawn) total += info.weight;
        // The key takes the place of the weight in this copy, negated so that an ascending sort
        // puts the largest power first. Weights 3 and 1 give the exponents 4/3 and 4; if both draw
        // 0.5, the keys are about -0.40 and -0.06, and the heavier one leads.
        for (TagInfo& info : drawn) info.weight = -std::pow(DrawBelowOne(), total / info.weight);
        std::ranges::sort(drawn, {}, [](const TagInfo& info) { return std::tie(info.weight, info.tag); });

        std::vector<std::string> tags;
        for (TagInfo& info : drawn) tags.push_back(std::move(info.tag));
        return tags;
    }

    /// What this user has, or can't get, loses all its weight. An app that isn't usable keeps it: the lists come one by
    /// one, and its bundles or its entry in the registry may be yet to come.
    void UpdateTags(const AppIdentifierInfo& appIdentifier, ZomaAppUILang language) override {
        const auto valid = ValidTags(promoConfig, language);
        std::vector<TagInfo>& tags = promoConfig.GetCurrentIconsPriorityEntry(language).tags;
        double sum = 0;
        // Take weights 0.5, 0.3 and 0.2, the first app opened and the third installed: the loop
        // leaves 0.25, 0.3 and 0, and their sum of 0.55 scales them to about 0.45, 0.55 and 0. A
        // zero lasts, because a tag without weight isn't valid in later calls either.
        for (TagInfo& info : tags) {
            if (info.tag == appIdentifier.AnalyticsTag())
                info.SetWeight(info.weight * ReductionFactor);
            else if (info.weight < 0 || (!valid.contains(info.tag) && promoConfig.IsUsable(info.tag, language)))
                info.weight = 0;
            sum += info.weight;
        }
        if (sum <= 0) return;
        for (TagInfo& info : tags) info.SetWeight(info.weight / sum);
    }

private:
    static constexpr double ReductionFactor = 0.5;

    /// The valid tags, each with the sum of all its weights, unless that is next to nothing.
    std::vector<TagInfo> WeighedTags(ZomaAppUILang language) {
        std::unordered_map<std::string, double> sums;
        for (const TagInfo& info : promoConfig.GetCurrentIconsPriorityEntry(language).tags)
            sums[info.tag] += info.weight;

        std::vector<TagInfo> weighed;
        // A cached tag that is gone from the list gets a sum of 0 and drops out. One listed with
        // 0.2 and 0.1 counts as 0.3.
        for (const std::string& tag : promoConfig.GetValidTags(language)) {
            const double weight = std::min(sums[tag], std::numeric_limits<double>::max()); // infinity has no share
            if (weight > std::numeric_limits<float>::denorm_min()) weighed.push_back({.tag = tag, .weight = weight});
        }
        return weighed;
    }
    // The result must stay below 1, as a 1 would give the key -1 at any weight and come first.
    // This relies on Range leaving out its upper end.
    double DrawBelowOne() {
        constexpr int steps = 1 << 30;
        return random.Range(0, steps) / double(steps);
    }

    CrossPromoConfig& promoConfig;
    Corvane::RandomGenerator random = NewGenerator();
};

class UniformDistributor final : public IPickUpAlgorithm {
public:
    explicit UniformDistributor(CrossPromoConfig& promoConfig) : promoConfig(promoConfig) {}

    std::vector<std::string> PickTags(ZomaAppUILang language) override {
        // This shuffles a copy, so the cached order stays. Each round fills the last open place
        // from those up to it: three tags have 3 and then 2 choices, 6 in all, one for each order.
        std::vector<std::string> tags = promoConfig.GetValidTags(language);
        for (int left = int(tags.size()); left > 1; --left)
            std::iter_swap(tags.begin() + random.Range(0, left), tags.begin() + left - 1);
        return tags;
    }
    // Neither order nor size of a weight counts here, so there is nothing to change. PickUpPromos
    // still clears the cache, which leads to a new draw.
    void UpdateTags(const AppIdentifierInfo&, ZomaAppUILang) override {}

private:
    CrossPromoConfig& promoConfig;
    Corvane::RandomGenerator random = NewGenerator();
};

} // namespace

std::unique_ptr<IPickUpAlgorithm> PickUpAlgorithmFactory::Create(AlgorithmType algorithmType,
                                                                 CrossPromoConfig& promoConfig, int shifting) {
    switch (algorithmType) {
    case AlgorithmType::Shifting: return std::make_unique<Shifter>(promoConfig, shifting);
    case AlgorithmType::Weights: return std::make_unique<WeightedStorage>(promoConfig);
    case AlgorithmType::UniformDistribution: return std::make_unique<UniformDistributor>(promoConfig);
    }
    // The number comes from remote configuration and is cast to the enum unchecked, so an unknown
    // one ends here.
    throw Corvane::OutOfRange(
        Corvane::Format("Unsupported algorithm for switching lists: algorithmType is {0}", int(algorithmType)));
}

} // namespace Orvel::ToolKit::CrossPromotion
