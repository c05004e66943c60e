#include "storage/helpers/XmlHelper.h"

#include "corvane/assets/Content.h"
#include "corvane/platform/Files.h"

#include <nlohmann/json.hpp>
#include <pugixml.hpp>

namespace Orvel::ToolKit::Storage::XmlHelper {

using Corvane::Json;

namespace {

constexpr int DeepestNesting = 16;

std::unique_ptr<pugi::xml_document> Parse(const std::string& xml) {
    auto document = std::make_unique<pugi::xml_document>();
    const auto result = document->load_buffer(xml.data(), xml.size(), pugi::parse_default, pugi::encoding_utf8);
    if (!result) throw Corvane::Error(result.description());
    return document;
}

/// XML doesn't say what is a number, a text or a list; a `shape`, a value of the wanted type, does. A new record has
/// empty lists and optional fields, which show nothing of what is in them. There the translation leaves a blank, and
/// the record that is read from it is the shape for the next round.
struct Translation {
    bool hasBlanks = false;

    Json Value(pugi::xml_node element, const Json& shape) {
        if (shape.is_object()) return Record(element, shape);
        if (shape.is_string()) return element.text().get();
        if (shape.is_null() && element.first_child().type() == pugi::node_element) return Blank(Json::object());
        const std::string text = element.text().get();
        const bool mayBePlain = text.find_first_of("[{\"") == text.npos;
        const Json plain = mayBePlain ? Json::parse(text, nullptr, false) : Json();
        return plain.is_number() || plain.is_boolean() ? plain : Json(text);
    }
    Json Record(pugi::xml_node element, const Json& shape) {
        Json record = Json::object();
        for (const auto& [name, field] : shape.items())
            if (const pugi::xml_node first = element.child(name.c_str()))
                record[name] = field.is_array() ? List(first, field) : Value(first, field);
        return record;
    }
    Json List(pugi::xml_node first, const Json& shape) {
        Json list = Json::array();
        for (pugi::xml_node item = first; item; item = item.next_sibling(first.name()))
            list.push_back(list.size() < shape.size() ? Value(item, shape[list.size()]) : Blank(nullptr));
        return list;
    }
    Json Blank(Json value) {
        hasBlanks = true;
        return value;
    }
};

} // namespace

std::string Detail::XmlAsJson(const std::string& xml, std::string (*rewrite)(const std::string&)) {
    const auto document = Parse(xml);
    std::string json = "{}";
    for (int round = 0; round <= DeepestNesting; ++round) {
        Translation translation;
        json = translation.Record(document->document_element(), Corvane::ParseJson(rewrite(json))).dump();
        if (!translation.hasBlanks) return json;
    }
    throw Corvane::Error("the lists are nested too deep");
}

std::string LoadResourceText(const std::string& filename) { return LoadAsset(filename, ".xml"); }

std::unique_ptr<pugi::xml_document> LoadResourceDocument(const std::string& filename) {
    return Parse(LoadResourceText(filename));
}

std::string LoadAsset(const std::string& filepath, const std::string& extension) {
    return Corvane::ReadFile(Corvane::Content::Find(filepath + extension));
}

} // namespace Orvel::ToolKit::Storage::XmlHelper
