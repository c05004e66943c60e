/*
 * Loads the real customer skeleton and checks it against what the game needs: the animations by
 * name, the time that eating takes, and the size of the figure in each skin. It fails when the
 * content changes, even if no code did.
 */
#include "corvane/ContentFixture.h"
#include "corvane/assets/Assets.h"
#include "corvane/assets/Content.h"
#include "corvane/graphics/Atlas.h"
#include "corvane/skeleton/Skeleton.h"

using namespace Corvane;

/// The figure that all customers share, with its pictures as the build made them.
TEST_F(ContentTest, CustomersKnowAllThatTheGamePlays) {
    Content::AddFolder(ORVEL_CONTENT);
    Content::AddFolder(ORVEL_ASSETS);
    Atlas atlas;
    Skeleton& customer = Make<Skeleton>();
    customer.data = &Assets::Get<SkeletonData>("skeletons/customer");
    const auto& animations = customer.data->animations;

    for (const char* name :
         {"idle", "angry_loop", "walk", "walk_angry", "walk_start", "walk_angry_start", "walk_to_idle", "idle_action",
          "idle_to_angry", "angry_action1", "angry_action2", "idle_to_chewing", "angry_to_chewing", "chewing_loop",
          "chewing_to_idle", "happy", "spitting", "spitting_rainbow"})
        EXPECT_TRUE(animations.Contains(name)) << name;

    float eating = 0; // the next order waits for it
    for (const char* name : {"idle_to_chewing", "chewing_loop", "chewing_to_idle", "happy"})
        eating += animations.Find(name)->length;
    EXPECT_LT(eating, 3);

    for (const auto& [name, skin] : customer.data->skins) {
        // Skins come in two kinds, and a figure wears one of each. A shirt is tried on the panda,
        // and any other skin is tried as the base with the shirt "skin1".
        bool isShirt = name.starts_with("skin");
        customer.baseSkin = isShirt ? "panda" : name;
        customer.SetSkin(isShirt ? name : "skin1");
        customer.SetAnimation("idle", true, 0);
        EXPECT_NEAR(customer.WorldBounds().Min().y, -1.63f, 0.02f) << name << " ends behind the counter";
        EXPECT_NEAR(customer.WorldBounds().Max().y, 3.9f, 0.3f) << name << " has a head";
    }
}
