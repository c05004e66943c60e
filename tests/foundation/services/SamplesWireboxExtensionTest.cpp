/*
 * Tests that CleanAllBindings() removes the interface bindings of classes that are also bound as
 * themselves, except for classes in the engine's namespace.
 */
#include "foundation/services/SamplesWireboxExtension.h"

#include "corvane/EngineFixture.h"

using namespace Corvane;

namespace Kitchen {
struct IHot {};
struct Oven : IHot {};
struct Stove : IHot {};
} // namespace Kitchen

namespace Corvane {
struct EngineOven : Kitchen::IHot {};
} // namespace Corvane

using SamplesWireboxExtensionTest = EngineTest;

TEST_F(SamplesWireboxExtensionTest, OnlyOurClassesThatAreBoundAsThemselvesLoseTheirInterfaces) {
    using namespace Kitchen;
    Container container;
    container.Bind<Oven>().To<IHot>().ToSelf();
    // Removed as well, though it has an id and a statement of its own: what counts is that Oven is
    // bound as itself somewhere.
    container.Bind<Oven>().To<IHot>().WithId("spare");
    // Not bound as itself, so without this binding nothing could resolve a Stove.
    container.Bind<Stove>().To<IHot>();
    container.Bind<EngineOven>().To<IHot>().ToSelf();
    Orvel::ToolKit::CleanAllBindings(container);

    std::vector<std::string> left;
    for (const BindingInfo& each : container.Bindings())
        left.push_back(std::string(each.type->name) + " as " + std::string(each.contract->name));
    EXPECT_THAT(
        left, testing::ElementsAre("Oven as Oven", "Stove as IHot", "EngineOven as IHot", "EngineOven as EngineOven"));
}
