/*
 * Turns the JSON settings of a popup into a SimplePopUpConfigDto with loaded sprites. ReadConfig
 * parses and checks everything first, so nothing is loaded for settings with a missing section or
 * a wrong layout. Then ConvertFrom awaits the sprites one by one through LoadSprite, which
 * registers each in the shared asset context. Problems with the settings leave as an Error with
 * one common prefix.
 */
#include "framework/popups/SimplePopUpConfigConverter.h"

#include "corvane/core/JsonText.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

static Error BadSettings(const std::string& problem) { return Error("the settings of a popup: " + problem); }

static void Require(const auto& section, const std::string& key) {
    if (!section) throw BadSettings(key + " is missing");
}

static bool IsLayout(const ViewType& type) {
    return type == ViewType::SimplePopUpView || type == ViewType::SimplePopUpWithImage ||
           type == PopUpLayout::PopUpWithTwoButtons || type == PopUpLayout::SimplePopUpVariantThree;
}

// After it returns, the optional sections can be dereferenced without another check, as
// ConvertFrom does.
static SimplePopUpConfig ReadConfig(const std::string& json) {
    SimplePopUpConfig config;
    try {
        FromJson(json, config, TextComparison::IgnoreCase);
    } catch (const Error& error) {
        throw BadSettings(error.what());
    }
    Require(config.PopUpFrame, "PopUpFrame");
    Require(config.PopUpBackground, "PopUpBackground");
    Require(config.Header, "Header");
    Require(config.Content, "Content");
    Require(config.ActionButtonBlock, "ActionButtonBlock");
    // Must follow the check of ActionButtonBlock, which it dereferences. An empty list passes here
    // and is refused by PopUpView::Customize.
    Require(config.ActionButtonBlock->ActionButtons, "ActionButtonBlock.ActionButtons");
    Require(config.CloseButton, "CloseButton");
    // An empty ViewName passes, and fails only when SimplePopUpFactory is asked for a view. Any
    // other name must be a popup layout, because the factory loads a template by it.
    if (config.ViewName != ViewType::Empty && !IsLayout(config.ViewName))
        throw BadSettings("ViewName: \"" + config.ViewName.value + "\" is no popup");
    return config;
}

Task<SimplePopUpConfigDto> SimplePopUpConfigConverter::ConvertFrom(std::string json) {
    const SimplePopUpConfig config = ReadConfig(json);
    SimplePopUpConfigDto dto;
    dto.Frame = co_await LoadSprite(config.PopUpFrame->FrameAsset, "PopUpFrame.FrameAsset");
    dto.HeaderText = config.Header->Text;
    dto.HeaderBackground = co_await LoadSprite(config.Header->HeaderBackgroundAsset, "Header.HeaderBackgroundAsset");
    dto.ContentGraphics = co_await LoadSprite(config.Content->ContentImagePath, "Content.ContentImagePath");
    dto.ContentText = config.Content->ContentText;
    dto.Background = co_await LoadSprite(config.PopUpBackground->BackAsset, "PopUpBackground.BackAsset");
    for (const Serializable::ActionButtons& button : *config.ActionButtonBlock->ActionButtons) {
        // The count of buttons converted so far is the index of this one: the first gives
        // "ActionButtons[0].ButtonAsset", the third "ActionButtons[2].ButtonAsset".
        const std::string key = "ActionButtons[" + std::to_string(dto.ButtonsConfig.size()) + "].ButtonAsset";
        const Ref<Sprite> background = co_await LoadSprite(button.ButtonAsset, key);
        dto.ButtonsConfig.push_back({background, button.ButtonText, button.ButtonAction, button.ButtonTimer});
    }
    dto.CloseButton = co_await LoadSprite(config.CloseButton->ButtonAsset, "CloseButton.ButtonAsset");
    dto.IsCloseButtonNecessary = config.CloseButton->IsNecessary;
    dto.ViewName = config.ViewName;
    co_return dto;
}

// Both strings are taken by value, so the coroutine owns them while it is suspended.
Task<Ref<Sprite>> SimplePopUpConfigConverter::LoadSprite(std::string name, std::string key) {
    // No name is no error: the sprite is just absent, and the popup's parts decide what to do
    // without it.
    if (name.empty()) co_return nullptr;
    try {
        const EntityPtr<Sprite> entity = co_await assetLoader.Load<Sprite>(name);
        // The context has to hold the entity, since the local pointer ends with this coroutine.
        assetContext.Register(entity);
        co_return entity->Value();
    } catch (const Cancelled&) {
        // Passed on unchanged, so that a cancelled load isn't reported as bad settings.
        throw;
    } catch (const Error& error) {
        throw BadSettings(key + ": " + error.what());
    }
}

} // namespace Orvel::Template::Vizu
