#pragma once
#include "corvane/core/EnumNames.h"
#include "corvane/core/Event.h"
#include "corvane/input/PointerEvents.h"
#include "corvane/scene/Component.h"

/// Parts for a banner that an app composes itself. This game shows the gallery instead.
namespace Orvel::Yumbalo::NewCrossPromo {

enum class CrossPromoAction { DownloadApp = 0, CloseView = 1 };
ENUM_NAMES(CrossPromoAction, DownloadApp, CloseView)

class IBannerClickablePart {
public:
    virtual ~IBannerClickablePart() = default;
    Corvane::Event<const std::string&> Clicked; // with what the part stands for
};

class BannerButton final : public Corvane::Component, public IBannerClickablePart, public Corvane::IPointerClick {
    FIELDS(BannerButton, Action)
public:
    std::string Action;
    void OnPointerClick(const Corvane::PointerEvent&) override { Clicked(Action); }
};

class CrossPromoIcon final : public Corvane::Component, public Corvane::IPointerClick {
    FIELDS(CrossPromoIcon)
public:
    Corvane::Event<> Clicked;
    void OnPointerClick(const Corvane::PointerEvent&) override { Clicked(); }
};

/// Marks the root of such a banner.
class CrossView final : public Corvane::Component {
    FIELDS(CrossView)
};

} // namespace Orvel::Yumbalo::NewCrossPromo
