#include "corvane/platform/Image.h"

#include "corvane/TemporaryFolder.h"
#include <gmock/gmock.h>

namespace Corvane {
namespace {

TEST(Image, ComesBackFromItsFile) {
    Image image(3, 2, {1, 2, 3});
    image.At(2, 0) = {250, 128, 7, 77};
    image.At(0, 1) = {9, 9, 9, 0};
    TemporaryFolder folder;
    std::filesystem::path file = folder / "image.png";
    SaveImage(file, image);
    EXPECT_EQ(LoadImage(file), image);
    std::filesystem::remove(file);
    EXPECT_THAT([&] { LoadImage(file); },
                testing::ThrowsMessage<std::runtime_error>(testing::HasSubstr(file.string())));
}

} // namespace
} // namespace Corvane
