#pragma once
#include "foundation/io/FileUtils.h"

namespace Orvel::ToolKit {

/// An asset that needn't be there, loaded now and kept for good; or null. One that is damaged is an error line, too.
template<class T> T* LoadResource(const std::string& address) {
    try {
        return FileUtils::LoadResource<T>(address);
    } catch (const Corvane::Error& error) {
        Corvane::Log(Corvane::LogLevel::Error, error.what());
    }
    return nullptr;
}

} // namespace Orvel::ToolKit
