/*
 * Makes the test's own folder a source of content, has frames wait for the worker threads until
 * the test ends, and creates missing subfolders before it writes a file.
 */
#include "corvane/ContentFixture.h"

#include "corvane/assets/Content.h"
#include "corvane/core/MainThread.h"
#include "corvane/platform/Files.h"

namespace fs = std::filesystem;

ContentTest::ContentTest() {
    Corvane::Content::AddFolder(folder);
    Corvane::WorkerThreads::WaitEachFrame(true);
}
ContentTest::~ContentTest() { Corvane::WorkerThreads::WaitEachFrame(false); }

void ContentTest::WriteContent(const std::string& name, const std::string& text) {
    fs::create_directories((folder / name).parent_path());
    Corvane::WriteFileAtomically(folder / name, text);
}
