#pragma once
#include "framework/ui/ViewHandle.h"

namespace Orvel::Yumbalo {

class CrossPromoService;

/// The banner of another game as a unit of a campaign. Only its own button closes it.
class CrossPromoView final : public Template::Vizu::IView {
public:
    CrossPromoView(CrossPromoService& service, int index) : service(service), index(index) {}

    /// Takes the splash away, under which nobody could close it.
    Corvane::Task<Template::Vizu::ViewResult> Show() override;
    Corvane::Task<> Hide(Template::Vizu::ViewAction) override { return {}; }
    void CleanUpBeforeShow() override {}

private:
    CrossPromoService& service;
    int index; // of the game's icon
};

class CrossPromoViewFactory {
public:
    explicit CrossPromoViewFactory(CrossPromoService& service) : service(service) {}
    /// A view of the next game, after the last one of the first again. Without icons it is a NullView.
    Template::Vizu::ViewHandle Instantiate();

private:
    CrossPromoService& service;
    int currentIndex = 0;
};

} // namespace Orvel::Yumbalo
