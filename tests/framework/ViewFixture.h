#pragma once
#include "corvane/ContentFixture.h"
#include "corvane/assets/Content.h"
#include "corvane/graphics/Atlas.h"
#include "framework/FrameworkTypes.h"
#include "framework/assets/AssetProvider.h"
#include "framework/ui/ButtonLocker.h"

/// A test of the views in tests/content. The game's time stands still, as it does while they are open.
class ViewTest : public ContentTest {
protected:
    ViewTest() {
        using namespace Orvel::Template::Vizu;
        RegisterFrameworkTypes();
        Corvane::Content::AddFolder(ORVEL_CONTENT);
        Corvane::Content::AddFolder(ORVEL_TEST_CONTENT);
        WriteContent("texts/en.json", "{}");
        atlas.emplace();
        BindAssetProvider(*world.container);
        world.container->Bind<ButtonLocker>();
        world.clock.scale = 0;
    }

    /// Runs frames until it has ended; throws what it fails with.
    template<class T> static T Await(Corvane::Task<T> task) {
        for (int frame = 0; frame < 100 && task.IsRunning(); ++frame) Run(0.01f);
        if (task.IsRunning()) throw std::logic_error("it doesn't end");
        task.State()->ThrowUnlessDone();
        return *task.State()->value;
    }
    static auto FailsWith(const std::string& text) {
        return testing::ThrowsMessage<Corvane::Error>(testing::HasSubstr(text));
    }

private:
    std::optional<Corvane::Atlas> atlas;
};
