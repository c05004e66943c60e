#pragma once
#include "corvane/core/JsonText.h"

#include <memory>

namespace pugi {
class xml_document;
}

namespace Orvel::ToolKit::Storage::XmlHelper {

namespace Detail {
/// `rewrite` reads JSON into a new record and writes all of that record: so the kinds of its fields become known.
std::string XmlAsJson(const std::string& xml, std::string (*rewrite)(const std::string& json));
} // namespace Detail

/// A registered record from the elements in the root, by the names of its fields: text for a plain value, elements for
/// a record, one element for each item of a list. An optional field takes what looks like a number as one. Unknown
/// elements are passed over, entities that the text declares stay as they are written. Throws for what can't be read.
template<class T> T FromXml(const std::string& xml) {
    auto rewrite = [](const std::string& json) { return Corvane::ToJson(Corvane::FromJson<T>(json)); };
    return Corvane::FromJson<T>(Detail::XmlAsJson(xml, rewrite));
}

/// The file NAME.xml of the content. Throws NoSuchContent.
std::string LoadResourceText(const std::string& filename);
/// The same, parsed; throws an Error for one that isn't XML.
std::unique_ptr<pugi::xml_document> LoadResourceDocument(const std::string& filename);
/// Any file of the content; the extension has its dot.
std::string LoadAsset(const std::string& filepath, const std::string& extension);

} // namespace Orvel::ToolKit::Storage::XmlHelper
