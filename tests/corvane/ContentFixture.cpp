#include "corvane/ContentFixture.h"

#include "corvane/assets/Content.h"
#include "corvane/platform/Files.h"

#include <unistd.h>

namespace fs = std::filesystem;

static fs::path NewFolder() {
    std::string name = (fs::temp_directory_path() / "content-XXXXXX").string();
    if (!mkdtemp(name.data())) throw std::runtime_error("no temporary folder");
    return name;
}

ContentTest::ContentTest() : folder(NewFolder()) { Corvane::Content::AddFolder(folder); }
ContentTest::~ContentTest() { fs::remove_all(folder); }

void ContentTest::WriteContent(const std::string& name, const std::string& text) {
    fs::create_directories((folder / name).parent_path());
    Corvane::WriteFileAtomically(folder / name, text);
}
