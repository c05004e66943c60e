#pragma once
#include "corvane/assets/Assets.h"
#include "corvane/assets/Content.h"

namespace Orvel::ToolKit {

/// An asset that needn't be there, loaded now and kept for good; or null. One that is damaged is an error line, too.
template<class T> T* LoadResource(const std::string& address) {
    try {
        return &Corvane::Assets::Get<T>(address);
    } catch (const Corvane::NoSuchContent&) {
    } catch (const Corvane::Error& error) {
        Corvane::Log(Corvane::LogLevel::Error, error.what());
    }
    return nullptr;
}

} // namespace Orvel::ToolKit
