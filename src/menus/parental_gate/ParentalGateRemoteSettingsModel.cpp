#include "menus/parental_gate/ParentalGateRemoteSettingsModel.h"

#include "corvane/core/TextComparison.h"
#include "corvane/system/Format.h"
#include "menus/parental_gate/ParentalGateLogExtensions.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

std::string ParentalGateSourceTypeModel::ToString() const {
    return Format(R"("Type"="{0}", "Fullscreen"="{1}")", Type, Fullscreen);
}

const ParentalGateSourceTypeModel* ParentalGateRemoteSettingsModel::EntryFor(std::string_view source) const {
    if (!SourceType) return nullptr;
    for (std::string_view wanted : {source, std::string_view("Default")})
        for (const auto& [name, entry] : *SourceType)
            if (IsSameName(name, wanted, TextComparison::IgnoreCase)) return &entry;
    return nullptr;
}

static std::string TextOf(const ParentalGateSourceTypeModel& entry) { return entry.ToString(); }
static std::string TextOf(const std::string& design) { return design; }

static std::string Lines(int number) { return std::to_string(number) + "\n"; }
template<class K, class V> static std::string Lines(const OrderedMap<K, V>& map) {
    std::string text;
    for (const auto& [key, value] : map) text += Format("\"{0}\": \"{1}\"\n", key, TextOf(value));
    return text;
}

std::string ParentalGateRemoteSettingsModel::ToString() const {
    std::string text;
    auto add = [&](std::string_view heading, const auto& part) {
        AddHeading(text, heading, !text.empty());
        text += part ? Lines(*part) : "null\n";
    };
    add("SourceType", SourceType);
    add("MenuType", MenuType);
    add("MaxCount", MaxCount);
    add("SumMaxValue", SumMaxValue);
    return text;
}

} // namespace Orvel::ToolKit::StandardMenus
