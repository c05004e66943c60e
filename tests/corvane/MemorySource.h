/*
 * Serves asset reads from a map that stays as it was constructed, so threads may read it together,
 * while atomic counters tell main-thread reads from others.
 */
#pragma once
#include "corvane/assets/AssetSource.h"
#include "corvane/core/MainThread.h"

#include <atomic>
#include <map>

/// Files in memory. It counts who reads them.
struct MemorySource : Corvane::AssetSource {
    using Files = std::map<std::string, std::string>;

    explicit MemorySource(Files files) : files(std::move(files)) {}
    bool Has(const std::string& name) const override { return files.contains(name); }
    std::string Read(const std::string& name) const override {
        // Counts before the look-up, so a missing name counts too, and then `at` throws.
        ++(Corvane::MainThread::IsCurrent() ? readByMain : readByWorkers);
        return files.at(name);
    }

    const Files files;
    mutable std::atomic<int> readByMain = 0, readByWorkers = 0;
};
