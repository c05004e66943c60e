#pragma once
#include "corvane/graphics/Sprite.h"
#include "framework/ui/ViewType.h"

#include <optional>

namespace Orvel::Template::Vizu {

/// The layouts of a popup besides ViewType::SimplePopUpView and ViewType::SimplePopUpWithImage.
namespace PopUpLayout {
inline const ViewType PopUpWithTwoButtons{"PopUpWithTwoButtons"};
inline const ViewType SimplePopUpVariantThree{"SimplePopUpVariantThree"};
} // namespace PopUpLayout

/// The sections of a popup's settings. Assets and paths are names of sprites, texts are terms; either may be empty.
namespace Serializable {

struct PopUpFrame {
    FIELDS(PopUpFrame, FrameAsset)
    std::string FrameAsset;
};
struct PopUpBackground {
    FIELDS(PopUpBackground, BackAsset)
    std::string BackAsset;
};
struct Header {
    FIELDS(Header, Text, HeaderBackgroundAsset)
    std::string Text, HeaderBackgroundAsset;
};
struct Content {
    FIELDS(Content, ContentImagePath, ContentText)
    std::string ContentImagePath, ContentText;
};
struct ActionButtons {
    FIELDS(ActionButtons, ButtonAsset, ButtonAction, ButtonText, ButtonTimer)
    std::string ButtonAsset, ButtonAction, ButtonText;
    int ButtonTimer = 0; // seconds until it can be clicked, if it is the only one
};
struct ActionButtonBlock {
    FIELDS(ActionButtonBlock, ActionButtons)
    std::optional<std::vector<Serializable::ActionButtons>> ActionButtons;
};
struct CloseButton {
    FIELDS(CloseButton, ButtonAsset, IsNecessary)
    std::string ButtonAsset;
    bool IsNecessary = false;
};

} // namespace Serializable

/// A popup's settings as a server sends them. It can be used only when nothing optional is missing.
struct SimplePopUpConfig {
    FIELDS(SimplePopUpConfig, ViewName, PopUpFrame, PopUpBackground, Header, Content, ActionButtonBlock, CloseButton)
    ViewType ViewName;
    std::optional<Serializable::PopUpFrame> PopUpFrame;
    std::optional<Serializable::PopUpBackground> PopUpBackground;
    std::optional<Serializable::Header> Header;
    std::optional<Serializable::Content> Content;
    std::optional<Serializable::ActionButtonBlock> ActionButtonBlock;
    std::optional<Serializable::CloseButton> CloseButton;
};

struct PopUpButtonConfig {
    Corvane::Ref<Corvane::Sprite> Background;
    std::string Text, OnClickAction;
    int Timer = 0;
};

/// The same settings with their sprites loaded. A sprite is absent where they name none.
struct SimplePopUpConfigDto {
    Corvane::Ref<Corvane::Sprite> Frame, HeaderBackground, ContentGraphics, Background, CloseButton;
    std::string HeaderText, ContentText;
    std::vector<PopUpButtonConfig> ButtonsConfig;
    bool IsCloseButtonNecessary = false;
    ViewType ViewName;
};

} // namespace Orvel::Template::Vizu
