/*
 * Checks that a faded place on the table takes only a plate that bears its name, and only while it
 * isn't filled yet, and then turns fully white.
 */
#include "game/customers/FoodComponent.h"

#include "game/customers/GuestFixture.h"

using namespace Corvane;
using namespace Orvel::Yumbalo;

TEST_F(GuestTest, AFoodComponentGetsItsColourFromThePlateNamedLikeIt) {
    WriteContent("Place.json", R"({ "name": "Place", "components": [
        { "type": "FoodComponent", "itemRenderer": "#picture" },
        { "type": "SpriteRenderer", "id": "picture", "sprite": "cake", "color": [1, 1, 1, 0.4] }]})");
    auto& place = *world.Copy(Assets::Get<SceneObject>("Place")).Get<FoodComponent>();
    FoodItem& plate = Plate("cake");
    EXPECT_FALSE(place.TrySetComponent(plate));
    // The copied plate has a name of its own until here, whatever its picture shows.
    plate.Owner().name = "cake";
    place.isPlaced = true;
    EXPECT_FALSE(place.TrySetComponent(plate));
    place.isPlaced = false;
    EXPECT_TRUE(place.TrySetComponent(plate));
    Run(0.6f);
    EXPECT_EQ(place.Owner().Get<SpriteRenderer>()->color, Color::White);
}
