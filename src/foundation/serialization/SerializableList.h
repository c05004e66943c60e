#pragma once
#include "corvane/core/JsonText.h"

#include <vector>

namespace Orvel::ToolKit {

/// A list that can be turned into a text of its own, {"List":[1,2,3]}, and back. For that, its library registers the
/// InternalList.
template<class T> struct SerializableList {
    FIELDS(SerializableList, content)

    struct InternalList {
        FIELDS(InternalList, List)
        std::vector<T> List;
    };
    InternalList content;

    std::string ToJson() const { return Corvane::ToJson(content); }
    /// An empty text changes nothing, and neither does one that can't be read, which throws.
    void FromJson(const std::string& json) {
        if (!json.empty()) content = Corvane::FromJson<InternalList>(json);
    }
};

} // namespace Orvel::ToolKit
