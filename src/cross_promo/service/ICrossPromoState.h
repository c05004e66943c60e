#pragma once
#include "foundation/enums/ZomaAppUILang.h"

namespace Orvel::ToolKit::CrossPromotion {

/// What the app has told about itself in this launch. Main thread only.
class ICrossPromoState {
public:
    virtual ~ICrossPromoState() = default;
    /// For how many icons it has room.
    virtual void SetNumberOfPromosForLanguage(ZomaAppUILang lang, int numberOfPromos) = 0;
};

} // namespace Orvel::ToolKit::CrossPromotion
