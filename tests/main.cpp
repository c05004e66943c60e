#include <filesystem>
#include <gmock/gmock.h>

int main(int count, char** arguments) {
    std::filesystem::current_path(BUILD_FOLDER); // where ORVEL_ASSETS and ORVEL_CONTENT count from
    testing::InitGoogleMock(&count, arguments);
    return RUN_ALL_TESTS();
}
