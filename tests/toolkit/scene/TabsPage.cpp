/*
 * Tells which tab is chosen and what becomes of three settings, with the world's clock stopped
 * while the page is open. Wake stops the clock and OnDestroy lets it run again; without that,
 * pages opened later would stand still.
 */
#include "corvane/scene/World.h"
#include "framework/ui/select/TabGroup.h"
#include "game/settings/Settings.h"
#include "toolkit/scene/Toolkit.h"

namespace Toolkit {
namespace {

using namespace Corvane;
using namespace Orvel::Template::Vizu;
using Orvel::Yumbalo::Settings;

/// The game's time stands still meanwhile, as it does behind its settings.
class TabsPage final : public Component {
    FIELDS(TabsPage, tabs)
public:
    Ref<TabGroup> tabs;

    void Construct(Settings& settings) {
        for (const char* key : {"vibration", "sound", "music"})
            settings[key].Changed.Add(this, [&settings, key] { Tell(key + (" is " + settings[key].Data())); });
    }

protected:
    void Wake() override {
        world->clock.scale = 0;
        tabs->Selected.Add(this, [](SelectButton& tab) { Tell("tab " + tab.Owner().name); });
    }
    void OnDestroy() override { world->clock.scale = 1; }
};

PageTypes<TabsPage> types;

} // namespace
} // namespace Toolkit
