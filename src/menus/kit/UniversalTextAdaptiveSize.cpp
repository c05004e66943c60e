#include "menus/kit/UniversalTextAdaptiveSize.h"

#include "corvane/text/Label.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

constexpr float LargestSize = 500;

void UniversalTextAdaptiveSize::Start() {
    std::vector<Label*> texts;
    for (const Ref<SceneObject>& object : TextObjects)
        if (Label* text = object ? object->Get<Label>() : nullptr) texts.push_back(text);
    float common = LargestSize;
    for (const Label* text : texts) common = std::min(common, text->Layout().size);
    for (Label* text : texts) text->style.size = common;
}

} // namespace Orvel::ToolKit::StandardMenus
