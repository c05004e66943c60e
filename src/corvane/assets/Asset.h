#pragma once
#include "corvane/core/Fields.h"

namespace Corvane {

class AssetOrigin;

/// Loaded data that several objects refer to: a picture, a sound, a set of levels. Its name is the last part of its
/// address. Settings are classes with FIELDS that derive from this; each lies in its own JSON file.
class Asset : public Object {
    FIELDS(Asset)
public:
    std::string address;
    AssetOrigin* origin = nullptr; // for an AssetHold; null for what the program made itself
};

} // namespace Corvane
