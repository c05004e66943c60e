#pragma once
#include "corvane/text/TextRenderer.h"

namespace Orvel::ToolKit::CrossPromotion {

/// When it starts, gives the text on its object a fixed size in Japanese, Chinese, Korean and Hindi. It goes by
/// AppState::currentLang, which an app that wants this has to set itself.
class BannerTextLangAdaptator final : public Corvane::Component {
    FIELDS(BannerTextLangAdaptator)
public:
    /// It no longer shrinks to fit.
    static void SetSize(Corvane::TextRenderer& text, int size);

protected:
    void Start() override;
};

} // namespace Orvel::ToolKit::CrossPromotion
