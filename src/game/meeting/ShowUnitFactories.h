#pragma once
#include "framework/campaign/IShowUnitFactory.h"
#include "framework/ui/CanvasStorage.h"
#include "game/meeting/ProjectShowUnits.h"
#include "game/views/SimpleViewFactory.h"

// A factory for the meeting has to answer at once: game time stands still until play is pressed, and the time-outs of
// the units with it.

namespace Orvel::Yumbalo {

class AdvertisementViewFactory;
class CrossPromoViewFactory;

class AdvertisementShowUnitFactory final : public Template::Vizu::IShowUnitFactory {
public:
    explicit AdvertisementShowUnitFactory(AdvertisementViewFactory& viewFactory) : viewFactory(viewFactory) {}
    Template::Vizu::ShowUnitType Type() const override { return ProjectShowUnitType::Advertisement; }
    Corvane::Task<Template::Vizu::ViewHandle> Create(Template::Vizu::ShowUnit) override;

private:
    AdvertisementViewFactory& viewFactory;
};

class CrossPromoShowUnitFactory final : public Template::Vizu::IShowUnitFactory {
public:
    explicit CrossPromoShowUnitFactory(CrossPromoViewFactory& factory) : factory(factory) {}
    Template::Vizu::ShowUnitType Type() const override { return ProjectShowUnitType::CrossPromotion; }
    Corvane::Task<Template::Vizu::ViewHandle> Create(Template::Vizu::ShowUnit) override;

private:
    CrossPromoViewFactory& factory;
};

/// Loads its views, on the pop-up canvas; so it is none for the meeting. Fails for a unit that its map lacks.
class SimpleUIShowUnitFactory final : public Template::Vizu::IShowUnitFactory {
public:
    using ConfigsMap = std::map<std::string, Template::Vizu::SimpleViewConfig>; // by the unit's name
    SimpleUIShowUnitFactory(const ConfigsMap& configsMap, SimpleViewFactory& simpleViewFactory,
                            Corvane::Ref<Template::Vizu::CanvasStorage> canvasStorage)
        : configsMap(configsMap),
          simpleViewFactory(simpleViewFactory),
          canvasStorage(canvasStorage) {}

    Template::Vizu::ShowUnitType Type() const override { return ProjectShowUnitType::SimpleUI; }
    Corvane::Task<Template::Vizu::ViewHandle> Create(Template::Vizu::ShowUnit unit) override;

private:
    ConfigsMap configsMap;
    SimpleViewFactory& simpleViewFactory;
    Corvane::Ref<Template::Vizu::CanvasStorage> canvasStorage;
};

} // namespace Orvel::Yumbalo
