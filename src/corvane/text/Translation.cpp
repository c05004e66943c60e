#include "corvane/text/Translation.h"

#include "corvane/assets/Assets.h"
#include "corvane/core/PerWorld.h"
#include "corvane/scene/World.h"
#include "corvane/text/Label.h"

namespace Corvane {

namespace {

struct TextLanguage {
    Ref<Translation> table; // none for English
};

Translation* NearestTable(std::string tag) {
    Translation* table = nullptr;
    while (!table && !tag.empty()) {
        const std::string address = "texts/" + tag;
        if (Assets::Has(address)) Guarded("SetTextLanguage", [&] { table = &Assets::Get<Translation>(address); });
        tag.resize(tag.find('-') == tag.npos ? 0 : tag.rfind('-'));
    }
    return table;
}

} // namespace

void SetTextLanguage(std::string tag) {
    const Ref<Translation> table = NearestTable(std::move(tag));
    if (std::exchange(PerWorld<TextLanguage>().table, table) == table) return;
    for (Label* label : world->FindAll<Label>(Search::InactiveToo)) label->Translate();
}

std::string Localize(const std::string& term) {
    if (const Ref<Translation> table = PerWorld<TextLanguage>().table)
        if (auto* text = table->texts.Find(term)) return *text;
    if (auto* text = Assets::Get<Translation>("texts/en").texts.Find(term)) return *text;
    Log(LogLevel::Warning, "there is no text for the term \"" + term + "\"");
    return term;
}

} // namespace Corvane
