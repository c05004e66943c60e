#pragma once
#include "corvane/EngineFixture.h"
#include "corvane/TemporaryFolder.h"
#include "corvane/core/Container.h"
#include "corvane/platform/Files.h"
#include "corvane/system/Device.h"
#include "foundation/FoundationTypes.h"
#include "services/ServicesTypes.h"

/// A device as it comes from the shop, with a data folder that goes when the test ends.
class DataFolderTest : public EngineTest {
protected:
    DataFolderTest() {
        Orvel::ToolKit::RegisterFoundationTypes();
        Orvel::ToolKit::RegisterServicesTypes();
        Corvane::ThisDevice().dataFolder = Corvane::ThisDevice().sharedDataFolder = folder;
    }
    ~DataFolderTest() override { EndWorld(); } // its stores may still write

    /// Ends the world and begins another on the same folder, as the next launch does.
    void Relaunch() {
        EndWorld();
        ownWorld.emplace();
    }
    static Corvane::Container& Services() { return *Corvane::world->container; }

    void WriteData(const std::string& name, const std::string& bytes) const {
        std::filesystem::create_directories((folder / name).parent_path());
        Corvane::WriteFileAtomically(folder / name, bytes);
    }
    std::string ReadData(const std::string& name) const { return Corvane::ReadFile(folder / name); }
    bool HasData(const std::string& name) const { return std::filesystem::exists(folder / name); }

    const TemporaryFolder folder;
};
