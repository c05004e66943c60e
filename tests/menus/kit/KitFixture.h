/*
 * Gives the menu tests a world in which buttons work, with helpers that write JSON content, load
 * it through the asset system and play pointer input frame by frame. The constructor registers the
 * types and the content folder before it loads settings, and the later helpers build on both.
 * Tests share the world's container through Services().
 */
#pragma once
#include "corvane/assets/Assets.h"
#include "corvane/assets/Content.h"
#include "media/input/PointerFixture.h"
#include "menus/MenusTypes.h"
#include "services/ServicesTypes.h"
#include "services/app_state/AppState.h"

namespace Orvel::ToolKit::StandardMenus {

MATCHER_P(IsNear, wanted, "") {
    *result_listener << "(" << arg.x << ", " << arg.y << ", " << arg.z << ")";
    // Positions come out of chained float transforms, so a distance of up to 0.002 counts as
    // equal.
    return Distance(arg, wanted) < 2e-3f;
}
inline auto IsAt(float x, float y, float z = 0) { return IsNear(Corvane::Vector3(x, y, z)); }

/// The pointer and its camera, the font, and the state of an app, which buttons need.
class KitTest : public PointerFixture {
protected:
    KitTest() {
        RegisterServicesTypes();
        RegisterMenusTypes();
        Corvane::Content::AddFolder(ORVEL_CONTENT);
        Bind<App::AppSettings>("settings/AppSettings", "{}");
        Services().Bind<App::AppState>();
        // Resolving creates the state right away, so that code which reaches it through its static
        // instance finds one.
        Services().Resolve<App::AppState>();
    }

    Corvane::Container& Services() { return *world.container; }
    // Binds the very asset it returns, so a test that changes the result changes what injected
    // users see. Data of "{}" leaves the defaults in place.
    template<class T> T& Bind(const std::string& address, const std::string& data) {
        WriteContent(address + ".json", data);
        T& asset = Corvane::Assets::Get<T>(address);
        Services().Bind<T>().FromInstance(asset);
        return asset;
    }
    // Returns the template itself, which still has to be copied or loaded to appear in the world.
    Corvane::SceneObject& Template(const std::string& address, const std::string& data) {
        WriteContent(address + ".json", data);
        return Corvane::Assets::Get<Corvane::SceneObject>(address);
    }
    // Runs no frame, so layouts follow at their next update.
    static void Resize(int width, int height) { Corvane::Screen::width = width, Corvane::Screen::height = height; }
    Corvane::Transform& Find(std::string_view path) { return Corvane::Ref(world.FindByPath(path))->GetTransform(); }

    // A frame each; places are pixels from the middle of the screen.
    void Press(Corvane::Vector2 at, int finger = 1) { Frame({At(Kind::TouchBegan, finger, at)}); }
    void Move(Corvane::Vector2 to, int finger = 1) { Frame({At(Kind::TouchMoved, finger, to)}); }
    void Lift(Corvane::Vector2 at, int finger = 1) { Frame({At(Kind::TouchEnded, finger, at)}); }
    void Tap(Corvane::Vector2 at) { Press(at), Lift(at); }
};

} // namespace Orvel::ToolKit::StandardMenus
