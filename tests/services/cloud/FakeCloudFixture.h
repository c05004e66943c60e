/*
 * Binds the fake before the services that use it and builds them at once, so that a test begins
 * with nothing loaded yet.
 */
#pragma once
#include "services/DataFolderFixture.h"
#include "services/cloud/CloudAppService.h"
#include "services/cloud/FakeCloud.h"
#include "services/cloud/SessionEventsListener.h"

namespace Orvel::ToolKit::Cloud {

/// The cloud's loader and its session listener, over a FakeCloud.
class FakeCloudTest : public DataFolderTest {
protected:
    using End = FakeCloud::End;

    FakeCloudTest() {
        Services().Bind<ICloud>().FromInstance(cloud);
        BindCloudService(Services());
        BindCloudSessionListener(Services());
        Services().BuildEagerServices();
    }
    // The world must end here, as cloud is destroyed right after this body and before the base.
    ~FakeCloudTest() override { EndWorld(); }

    void LeaveAndComeBack() {
        world.SetPaused(true);
        world.SetPaused(false);
    }

    FakeCloud cloud;
};

} // namespace Orvel::ToolKit::Cloud
