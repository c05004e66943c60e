/*
 * Loads text files from the content folder through tasks that finish over several frames. Load
 * starts a task and runs the world until it stops waiting, at most five frames, and the tests then
 * look at status, result and errors. Failures are kept in the task and logged; they don't come out
 * of LoadJson as exceptions.
 */
#include "foundation/io/StreamingAssetsTasks.h"

#include "corvane/ContentFixture.h"

using namespace Corvane;
using namespace Orvel::ToolKit;

namespace {

class StreamingAssetsTasksTest : public ContentTest {
protected:
    StreamingAssetsTasksTest() { WriteContent("data/a.json", text); }
    auto Load(const std::string& name) {
        auto task = StreamingAssetsTasks::LoadJson(name);
        for (int frame = 0; frame < 5 && task->KeepWaiting(); ++frame) {
            // A part of the text must not be visible before the task is done.
            EXPECT_EQ(task->result, "");
            world.Frame(0.1f);
        }
        return task;
    }
    // Initialised before the constructor's body writes it to the file. The quotes make it one
    // valid JSON string of 100,002 characters.
    const std::string text = '"' + std::string(100'000, 'x') + '"';
};

TEST_F(StreamingAssetsTasksTest, GivesTheWholeText) {
    auto task = Load("data/a.json");
    EXPECT_EQ(task->status, InstructionStatus::Completed);
    EXPECT_EQ(task->result, text);
    // The path of a file that doesn't exist is given all the same; existence matters when it is
    // loaded.
    EXPECT_EQ(StreamingAssetInfo::GetAssetPath("data/b.json"), Content::Find("data/a.json").replace_filename("b.json"));
}

TEST_F(StreamingAssetsTasksTest, WhatIsMissingOrOutsideFails) {
    const std::string whole = Content::Find("data/a.json");
    // A missing file, a folder, an empty name, a detour through ".." and a full path. Each ends as
    // Faulted with exactly one error and one line in the log.
    for (const char* name : {"data/b.json", "data", "", "data/../data/a.json", whole.c_str()}) {
        auto task = Load(name);
        EXPECT_FALSE(task->KeepWaiting());
        EXPECT_EQ(task->status, InstructionStatus::Faulted) << name;
        EXPECT_EQ(task->result, "");
        EXPECT_EQ(task->Exception().errors.size(), 1u);
        EXPECT_THAT(TakeLines(), testing::ElementsAre(testing::HasSubstr(name)));
    }
    EXPECT_THROW(StreamingAssetInfo::GetAssetPath(whole), Error);
    EXPECT_THROW(StreamingAssetInfo::GetAssetPath("../a.json"), Error);
}

TEST_F(StreamingAssetsTasksTest, CanBeGivenUpWhileItReads) {
    for (const char* name : {"data/a.json", "data/b.json"})
        EXPECT_TRUE(StreamingAssetsTasks::LoadJson(name)->KeepWaiting());
    Run(0.1f);
    EXPECT_THAT(TakeLines(), testing::IsEmpty());
}

} // namespace
