#include <cstdlib>
#include <filesystem>
#include <gmock/gmock.h>
#include <unistd.h>

#if __has_feature(thread_sanitizer)
// What the library for images and the one for ZIP files share is guarded by locks that the sanitizer can't see.
extern "C" const char* __tsan_default_suppressions() { return "called_from_lib:libSDL2-2.0\nrace:libzip.so\n"; }
#endif

/// Ends the program in a test that takes too long, so that the last test it named is the one that hangs.
struct TimeLimit : testing::EmptyTestEventListener {
    explicit TimeLimit(unsigned seconds) : seconds(seconds) {}
    void OnTestStart(const testing::TestInfo&) override { alarm(seconds); }
    const unsigned seconds;
};

int main(int count, char** arguments) {
    std::filesystem::current_path(BUILD_FOLDER); // where ORVEL_ASSETS and ORVEL_CONTENT count from
    testing::InitGoogleMock(&count, arguments);
    if (const char* seconds = std::getenv("SECONDS_FOR_A_TEST"))
        testing::UnitTest::GetInstance()->listeners().Append(new TimeLimit(std::stoul(seconds)));
    return RUN_ALL_TESTS();
}
