/*
 * Gives bundle tests a world whose camera looks at a black background, and a software painter to
 * draw it with. A test gets an asset through Load, which spends a frame on it, and then judges the
 * result by the one pixel that Seen returns. The screen's size is global, so it is changed for the
 * test and put back afterwards.
 */
#pragma once
#include "corvane/ContentFixture.h"
#include "corvane/TestBundle.h"
#include "corvane/assets/Content.h"
#include "corvane/graphics/Camera.h"
#include "corvane/graphics/Drawing.h"
#include "corvane/graphics/Screen.h"
#include "corvane/platform/SoftwarePainter.h"

/// A world with a camera and a small screen, to load bundles into.
class BundleTest : public ContentTest {
protected:
    BundleTest() {
        Corvane::Content::AddFolder(ORVEL_CONTENT); // the font
        Read(R"({"name": "Camera", "tag": "MainCamera", "position": [0, 0, -10],
                 "components": [{"type": "Camera", "backgroundColor": [0, 0, 0, 1]}]})");
    }
    ~BundleTest() override {
        EndWorld(); // before the painter
        Corvane::Screen::width = formerWidth;
        Corvane::Screen::height = formerHeight;
    }

    template<class T = Corvane::SceneObject>
    Corvane::AssetHandle<T> Load(Corvane::AssetBundle& bundle, const std::string& address) {
        const auto loading = bundle.Load<T>(address);
        EXPECT_TRUE(loading.IsRunning());
        // Loading must not finish within the call, but this one frame has to complete it, as the
        // value is taken right after.
        world.Frame(0);
        return loading.State()->value.value();
    }
    /// The pixel in the middle of the screen.
    Corvane::Color32 Seen() {
        world.Frame(1 / 60.0f, [this] { Corvane::DrawFrame(painter); });
        return painter.Picture().At(Corvane::Screen::width / 2, Corvane::Screen::height / 2);
    }

    Corvane::SoftwarePainter painter;
    // Member initializers run before the constructor's body, so the camera is already made for the
    // small screen.
    const int formerWidth = std::exchange(Corvane::Screen::width, 64);
    const int formerHeight = std::exchange(Corvane::Screen::height, 36);
};
