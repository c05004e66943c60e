/*
 * Holds a script in its stored form: the lines as text, the objects they refer to, and the
 * editor's caret and values. It is plain data; TextWithFields reads and writes it and supplies
 * defaults where there is no asset.
 */
#pragma once
#include "corvane/animation/AnimationCurve.h"
#include "corvane/assets/Asset.h"
#include "scenario/text/SerializableObjectArray.h"

namespace Orvel::ToolKit::Scenario {

// TextWithFieldsOld nests a type of the same name whose field is `curve`, a name listed here among
// the former ones.
struct CurveContainer {
    FIELDS(CurveContainer, ccurve)
    static constexpr Corvane::StoredName formerNames[] = {{"ccurve", "Ccurve"}, {"ccurve", "curve"}};
    Corvane::AnimationCurve ccurve;
};

/// A script as it is stored. The game reads `Lines` and `Objects`; the rest is the editor's.
class TextWithFieldsAsset : public Corvane::Asset {
    FIELDS(TextWithFieldsAsset, DisplayedLinesCount, Lines, CaretL, CaretE, Objects, Curves, Colors, Toggles,
           Percentages)
public:
    // The present name comes first in a pair, and a field with two former names has two pairs.
    // Renaming a field means changing it here and in FIELDS.
    static constexpr Corvane::StoredName formerNames[] = {{"DisplayedLinesCount", "displayedLinesCount"},
                                                          {"Lines", "lines"},
                                                          {"CaretL", "caretL"},
                                                          {"CaretL", "caret_L"},
                                                          {"CaretE", "caret_E"},
                                                          {"CaretE", "caretE"},
                                                          {"Objects", "objects"},
                                                          {"Curves", "curves"},
                                                          {"Colors", "colors"},
                                                          {"Toggles", "toggles"},
                                                          {"Percentages", "percentages"}};

    float DisplayedLinesCount = 30;
    // Starts with one empty line, the same as TextWithFields::Lines gives without an asset.
    std::vector<std::string> Lines{""};
    int CaretL = 0, CaretE = 0; // the line, and the element in it
    // Lines name these by index, so removing or reordering entries would make existing lines mean
    // other objects.
    SerializableObjectArray Objects;
    std::vector<CurveContainer> Curves;
    std::vector<Corvane::Color> Colors;
    // A vector of bool packs its bits, so no reference or pointer to a real bool in it can be had.
    std::vector<bool> Toggles;
    std::vector<float> Percentages;
};

} // namespace Orvel::ToolKit::Scenario
