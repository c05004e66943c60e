/*
 * Makes originals for view tests from a handmade bundle. The JSON parts are packed, a template is
 * loaded from the bundle and copied below a holder on a shelf out of view, and the component under
 * test is added to that holder. A test changes parts first, then creates an original, waits until
 * it is ready and asks for a copy, because the parts are read when the bundle is packed.
 */
#pragma once
#include "corvane/TestBundle.h"
#include "cross_promo/PromoFixture.h"
#include "cross_promo/loading/StringUtils.h"
#include "cross_promo/service/AppStoreProxy.h"
#include "cross_promo/service/CPAnimRemoteSettings.h"
#include "cross_promo/service/CrossConstants.h"
#include "cross_promo/views/PromoIconCopy.h"
#include "foundation/scene/GameObjectExtensions.h"

namespace Orvel::ToolKit::CrossPromotion {

/// Originals of the game "splish" from a bundle that is small enough to reckon with. The body of its icon fills the
/// square between the anchors, which is 4 wide and lies around (1, 1). The intro lets it grow for a second; in the
/// background it hops by 1 for half a second.
class ViewsTest : public PromoTest {
protected:
    ViewsTest() { Begin(); }
    // The constructor has already called this without values. Another call makes another shelf and
    // sets the camera size and both delays again, so a test changes those after it.
    void Begin(const std::string& values = "{}") {
        Launch(values);
        camera->orthographicSize = 1000;
        shelf = &world.Create("shelf").GetTransform();
        // Originals stay below the shelf, while Show puts their copies at the origin.
        shelf->SetPosition(Corvane::Vector3(CrossConstants::OutOfView));
        Timings().switchDelay = FloatInterval(0.25f);
        Timings().bckgDelay = FloatInterval(1);
    }
    static PromoAnimationSettings& Timings() { return Get<CPAnimRemoteSettings>().iconSettings(); }
    static PromoSettings& Settings() { return Get<PromoSettings>(); }

    // A key is a time followed by x and y: the hop goes from (1, 1) to (1, 2) at 0.25 and is back
    // at 0.5.
    TestBundle::Parts parts{
        {"intro.json", R"({"tracks": [{"path": "Body", "scale": [[0, 0, 0], [1, 4, 4]], "straight": true}]})"},
        {"background.json",
         R"({"tracks": [{"path": "Body", "position": [[0, 1, 1], [0.25, 1, 2], [0.5, 1, 1]], "straight": true}]})"},
        {"icon.json", R"({"name": "icon", "children": [{"name": "CTRL", "children": [
            {"name": "ICO_CTRL", "components": [{"type": "Animation", "clips": ["intro", "background"]}], "children": [
                {"name": "Body", "position": [1, 1], "components": [{"type": "SpriteRenderer", "sprite": "body"}]}]},
            {"name": "Bounds", "children": [{"name": "left_top", "position": [-1, 3]},
                                            {"name": "right_bottom", "position": [3, -1]}]}]}]})"},
        {"banner.json", R"({"name": "banner", "children": [{"name": "CTRL", "children": [
            {"name": "BANNER_CTRL", "components": [{"type": "Animation", "clips": ["intro", "background"]}], "children": [
                {"name": "Body", "position": [1, 1], "components": [{"type": "SpriteRenderer", "sprite": "body"}]},
                {"name": "button_open_app_link", "position": [2, 0], "components": [{"type": "BoxCollider"}],
                 "children": [{"name": "Face", "components": [{"type": "SpriteRenderer", "sprite": "body"}]}]}]}]}]})"}};

    /// Replaces a piece of text in a part.
    void Change(const std::string& part, const std::string& from, const std::string& to) {
        // An unknown part throws here. If the text is absent, find gives npos and replace throws
        // std::out_of_range, so an outdated piece of text ends the test instead of leaving the
        // part unchanged. Only the first occurrence is replaced.
        std::string& text = parts.at(part);
        text.replace(text.find(from), from.size(), to);
    }

    /// A new object on the shelf, with a copy of the template below it.
    Corvane::SceneObject& Hold(const std::string& address, const std::string& name) {
        // The bundle is packed from the parts as they are now, so a later Change has no effect on
        // this holder.
        Corvane::AssetBundle& bundle = TestBundle::Make(TestBundle::WithPicture(parts, "body"));
        Corvane::Ref<Corvane::SceneObject> content;
        Fetch(bundle, address, &content).Forget();
        // Fetch writes through a pointer to the local `content`, so this method must not return
        // before that has happened.
        RunUntil([&] { return content.IsAlive(); });
        Corvane::SceneObject& holder = world.Create(name, shelf.Get());
        world.Copy(*content, &holder.GetTransform());
        return holder;
    }
    /// Not prepared yet.
    PromoIconOriginal& NewIcon(int revision = 1, const std::string& tag = "splish") {
        auto& icon = Hold("icon", StringUtils::GetIconObjName(tag, ZomaAppUILang::en)).Add<PromoIconOriginal>();
        icon.Init(tag, ZomaAppUILang::en, revision, "1-1", 120, Get<CPIconRemoteSettings>(),
                  Get<CPAnimRemoteSettings>(), Get<CrossPromoState>(), &Get<AppStoreProxy>(), shelf, &Settings());
        return icon;
    }
    PromoBannerOriginal& NewBanner() {
        auto& banner =
            Hold("banner", StringUtils::GetBannerObjName("splish", ZomaAppUILang::en)).Add<PromoBannerOriginal>();
        banner.Init("splish", 1, Get<CPAnimRemoteSettings>(), Get<CrossPromoState>(),
                    Get<StandardMenus::IParentalGateMenu>(), &Get<AppStoreProxy>(), &Settings());
        return banner;
    }
    // Preparation takes frames, so this runs the world until it is over. Show relies on it before
    // asking for a copy.
    template<class Original> static Original& Ready(Original& original) {
        RunUntil([&] { return original.IsReady(); });
        return original;
    }
    /// A copy in the middle of the picture.
    static Corvane::Ref<PromoIconCopy> Show(PromoIconOriginal& original) {
        const Corvane::Ref<PromoIconCopy> copy = Ready(original).RequestCopy();
        copy->SetPosition({}, false);
        copy->SetPositionForAnalytics(1);
        return copy;
    }
    static Corvane::Transform& Part(const Corvane::Component& root, const char* name) {
        return Corvane::Ref(FindChild(root.Owner(), name))->GetTransform();
    }

    Corvane::Ref<Corvane::Transform> shelf;

private:
    // The address is taken by value because the coroutine outlives the call that starts it; bundle
    // and content are not copied and must exist until it ends.
    static Corvane::Task<> Fetch(Corvane::AssetBundle& bundle, std::string address,
                                 Corvane::Ref<Corvane::SceneObject>* content) {
        *content = &*co_await bundle.Load<Corvane::SceneObject>(address);
    }
};

} // namespace Orvel::ToolKit::CrossPromotion
