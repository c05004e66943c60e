/*
 * Holds the older form of a script as plain data: much the same lists as TextWithFieldsAsset, but
 * without caret or line count, and with references to objects where that one has paths.
 */
#pragma once
#include "corvane/animation/AnimationCurve.h"

namespace Orvel::ToolKit::Scenario {

/// A script as it used to be stored, with its objects held directly.
struct TextWithFieldsOld {
    FIELDS(TextWithFieldsOld, Lines, Objects, Curves, Colors, Toggles, Percentages)
    static constexpr Corvane::StoredName formerNames[] = {{"Lines", "lines"},     {"Objects", "objects"},
                                                          {"Curves", "curves"},   {"Colors", "colors"},
                                                          {"Toggles", "toggles"}, {"Percentages", "percentages"}};
    // Being nested keeps it apart from the CurveContainer that TextWithFieldsAsset.h declares in
    // the same namespace.
    struct CurveContainer {
        FIELDS(CurveContainer, curve)
        Corvane::AnimationCurve curve;
    };

    // Empty at first, unlike the asset's, which begin with one line.
    std::vector<std::string> Lines;
    std::vector<Corvane::Ref<Corvane::Object>> Objects;
    std::vector<CurveContainer> Curves;
    std::vector<Corvane::Color> Colors;
    std::vector<bool> Toggles;
    std::vector<float> Percentages;
};

} // namespace Orvel::ToolKit::Scenario
