#pragma once
#include "corvane/core/Log.h"
#include "menus/kit/IUIView.h"
#include "menus/kit/StandardMenusManifest.h"
#include "menus/kit/UILoader.h"

namespace Orvel::ToolKit::StandardMenus {

/// A menu that shows a template of the manifest, on whose root is a TView. It outlives its views, and a template is
/// open once at most. An entry whose template is missing is an error line each time that it is asked for.
template<class TView, class TConfig, class Args> class StandardMenu : public IStandardMenu<TConfig, Args> {
public:
    explicit StandardMenu(IUILoader& uiLoader) : uiLoader(uiLoader) {}

    bool Show(const TConfig& config, MenuEvents<Args> events) override {
        Config = config;
        const MenuEntry* entry = Menu();
        if (!entry) return false;
        if (!entry->Prefab) {
            Corvane::Log(Corvane::LogLevel::Error, "Failed to instantiate prefab " + entry->PrefabAddress + ".");
            return false;
        }
        Corvane::SceneObject* object = uiLoader.Load(*entry->Prefab, config);
        if (!object) return false;

        TView* view = object->Get<TView>();
        if (!view) {
            uiLoader.Destroy(*entry->Prefab);
            if (!View) shownPrefab = nullptr; // nothing is open any more
            return false;
        }
        View = view;
        shownPrefab = entry->Prefab;
        InitializeView(*view, config, std::move(events));
        return true;
    }

    /// Destroys what the last successful show has opened, without an event. Throws when there was none.
    void Close() override {
        if (!shownPrefab) throw Corvane::InvalidOperation("Trying to close a not shown Menu!");
        uiLoader.Destroy(*shownPrefab);
    }

protected:
    /// The entry to show, or null.
    virtual const MenuEntry* Menu() const = 0;

    virtual void InitializeView(TView& view, const TConfig& config, MenuEvents<Args> events) {
        view.Initialize(std::move(events));
        const Corvane::Ref<Corvane::Canvas> canvas = view.GetCanvas();
        if (!canvas) return;
        if (config.SortingOrder) canvas->sortingOrder = *config.SortingOrder;
        if (config.Camera) canvas->ShowThrough(*config.Camera, MenuPlaneDistance);
    }

    std::optional<TConfig> Config; // of the latest show, successful or not
    Corvane::Ref<TView> View;

private:
    IUILoader& uiLoader;
    Corvane::Ref<Corvane::SceneObject> shownPrefab;
};

/// The same with a group of the manifest, from which the design picks the template.
template<class TView, class TConfig, class Args>
class StandardMenuDesigned : public StandardMenu<TView, TConfig, Args>, public IStandardMenuDesigned<TConfig, Args> {
    using Base = StandardMenu<TView, TConfig, Args>;

public:
    using Base::Base;
    using Base::Show;

    bool Show(MenuDesign design, TConfig& config, MenuEvents<Args> events) override {
        Design = std::move(design);
        if (config.Layer.empty()) config.Layer = Group().Layer;
        if (!config.SortingOrder && Group().SortingOrder != 0) config.SortingOrder = Group().SortingOrder;
        return Base::Show(config, std::move(events));
    }
    void Close() override { Base::Close(); }

protected:
    virtual const MenuGroup& Group() const = 0;

    const MenuEntry* Menu() const override { return Group().Find(Design); }
    void InitializeView(TView& view, const TConfig& config, MenuEvents<Args> events) override {
        Base::InitializeView(view, config, std::move(events));
        view.SetDesignType(Design);
    }

    MenuDesign Design; // of the latest show
};

} // namespace Orvel::ToolKit::StandardMenus
