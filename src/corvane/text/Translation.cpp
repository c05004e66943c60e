#include "corvane/text/Translation.h"

#include "corvane/assets/Assets.h"

namespace Corvane {

std::string Localize(const std::string& term) {
    const auto& texts = Assets::Get<Translation>("texts/en").texts;
    if (auto* text = texts.Find(term)) return *text;
    Log(LogLevel::Warning, "there is no text for the term \"" + term + "\"");
    return term;
}

} // namespace Corvane
