#pragma once
#include "corvane/core/Sequence.h"
#include "scenario/text/TextWithFieldsAsset.h"

namespace Orvel::ToolKit::Scenario {

/// The text of a script. A line consists of elements: characters, each with its marks, and meta elements, which are
/// `MetaStart`, a tag that ends with "=", data and `MetaEnd`.
struct TextWithFields {
    FIELDS(TextWithFields, textWithFieldsInstance, gameObject)
    static constexpr Corvane::StoredName formerNames[] = {{"textWithFieldsInstance", "TextWithFieldsInstance"},
                                                          {"textWithFieldsInstance", "textWithFieldsAsset"},
                                                          {"textWithFieldsInstance", "TextWithFieldsAsset"}};

    static constexpr char MetaStart = '\3', MetaEnd = '\2';
    static constexpr std::string_view TagObject = "&object="; // its data is an index into the script's objects
    // The editor's.
    static constexpr std::string_view TagFold = "#fold=", TagCurve = "&curve=", TagColor = "&color=",
                                      TagToggle = "&toggle=", TagPercentage = "&percentage=";

    static Corvane::Sequence<std::string> ParseElements(std::string line);
    /// Takes the first element off a line. A meta element ends at the last `MetaEnd` before the next `MetaStart`.
    static std::string_view TakeElement(std::string_view& line);

    static bool IsMeta(std::string_view text) { return text.starts_with(MetaStart) && text.ends_with(MetaEnd); }
    static bool IsTag(std::string_view text, std::string_view tag) {
        return IsMeta(text) && text.substr(1).starts_with(tag);
    }
    /// Gives the tag of a meta element and leaves its data in `text`. Without a "=" there is none, and the text stays.
    static std::optional<std::string> TagAndData(std::string& text);
    static std::optional<std::string> GetMetaData(std::string text);
    static std::string MakeMeta(std::string_view text) { return MetaStart + std::string(text) + MetaEnd; }

    Corvane::Ref<TextWithFieldsAsset> textWithFieldsInstance;
    Corvane::Ref<Corvane::SceneObject> gameObject;

    /// A field of the asset, as in `Get(&TextWithFieldsAsset::CaretL)`; without an asset it is 0 or empty.
    template<class T> T Get(T TextWithFieldsAsset::* field) const {
        return textWithFieldsInstance ? *textWithFieldsInstance.*field : T();
    }
    /// Does nothing without an asset.
    template<class T> void Set(T TextWithFieldsAsset::* field, std::type_identity_t<T> value) {
        if (textWithFieldsInstance) *textWithFieldsInstance.*field = std::move(value);
    }
    /// Without an asset there are no objects, and no code, but one empty line to write in.
    SerializableObjectArray* Objects() const {
        return textWithFieldsInstance ? &textWithFieldsInstance->Objects : nullptr;
    }
    std::vector<std::string> Code() const { return Get(&TextWithFieldsAsset::Lines); }
    std::vector<std::string> Lines() const { return textWithFieldsInstance ? Code() : std::vector<std::string>(1); }
};

} // namespace Orvel::ToolKit::Scenario
