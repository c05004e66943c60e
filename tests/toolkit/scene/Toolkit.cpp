/*
 * Runs the menu of pages and serves the functions by which pages add buttons and tell events. Page
 * files put their registering functions in a list while the program loads, and AddTo has them
 * called when the application starts. ToolkitMenu then makes a button for each page, and Open
 * swaps one page for another. `story` gathers what was told until TakeStory fetches it.
 */
#include "toolkit/scene/Toolkit.h"

#include "corvane/assets/Assets.h"
#include "corvane/scene/ElementRect.h"
#include "corvane/scene/World.h"
#include "corvane/text/TextGraphic.h"
#include "corvane/ui/Button.h"
#include "services/logging/LogFactory.h"

namespace Toolkit {

using namespace Corvane;

namespace {

std::vector<std::string> story;

// The list is a local static because the PageTypes objects of other files add to it during static
// initialization, whose order between files isn't fixed. It is made at the first call, whichever
// file that comes from.
std::vector<void (*)()>& TypeLists() {
    static std::vector<void (*)()> lists;
    return lists;
}

class ToolkitMenu final : public Component {
    FIELDS(ToolkitMenu, actions, status)
public:
    Ref<ElementRect> actions;
    Ref<TextGraphic> status;

    void AddButton(Transform& parent, const std::string& caption, Vector2 place, float width,
                   std::function<void()> action) {
        SceneObject& made = world->Copy(Assets::Get<SceneObject>("toolkit/Button"), &parent);
        // Places count downwards from the top, while the anchored position counts upwards, hence
        // the minus.
        made.Get<ElementRect>()->SetAnchoredPosition({place.x, -place.y});
        made.Get<ElementRect>()->SetSize({width, 48});
        made.GetInChildren<TextGraphic>()->SetText(caption);
        made.Get<Button>()->onClick.Add(made.Get<Button>(), std::move(action));
    }
    int actionCount = 0;

protected:
    void Start() override {
        // The 6 pixels taken off are the gap between buttons: 12 pages get 1280 / 12 = 106.7
        // pixels each, of which a button fills 100.7.
        for (int index = 0; const char* name : pages)
            AddButton(GetTransform(), name, PlaceOfPage(index++), roomOfPage - 6,
                      [this, name] { Open(name).Forget(); });
    }

private:
    Task<> Open(std::string name) {
        world->Destroy(page.Get());
        for (Transform* action : actions->Children()) world->Destroy(&action->Owner());
        co_await NextFrame(); // the former page has gone by then
        // Must be 0 before the new page is copied, since its AddAction calls count on from here:
        // the first button stands at 100, the second at 156.
        actionCount = 0;
        status->SetText("");
        page = &Owner().scene->container->Copy(Assets::Get<SceneObject>("toolkit/" + name));
    }
    Ref<SceneObject> page;
};

} // namespace

void AddTypes(void (*registerTypes)()) { TypeLists().push_back(registerTypes); }

void AddTo(Application& application, const std::filesystem::path& testContent) {
    application.content.push_back(testContent);
    // Wraps the start function that was there and registers the types before calling it, so that
    // what it opens can use them.
    application.start = [start = application.start] {
        Register<ToolkitMenu>();
        for (auto registerTypes : TypeLists()) registerTypes();
        return start();
    };
}

// Needs a ToolkitMenu in the world, as it uses the one found without asking; Tell can do without.
void AddAction(const std::string& caption, std::function<void()> action) {
    ToolkitMenu& menu = *world->Find<ToolkitMenu>();
    menu.AddButton(*menu.actions, caption, PlaceOfAction(menu.actionCount++), 180, std::move(action));
}

void Tell(const std::string& text) {
    Orvel::ToolKit::LogFactory::CreateFor<ToolkitMenu>().Info(text);
    story.push_back(text);
    if (auto* menu = world->Find<ToolkitMenu>()) menu->status->SetText(text);
}

// Hands the lines over and leaves the list empty, so no line is returned twice.
std::vector<std::string> TakeStory() { return std::exchange(story, {}); }

} // namespace Toolkit
