#pragma once
#include "corvane/core/Object.h"
#include "corvane/core/TextComparison.h"

#include <string>

namespace Corvane {

/// Finds what authored data refers to while it is read. Plain records refer to nothing, so this one refuses.
class DataReader {
public:
    explicit DataReader(TextComparison memberNames = TextComparison::Exact) : memberNames(memberNames) {}
    virtual ~DataReader() = default;
    /// The object behind a reference; throws when there is none.
    virtual Object& Resolve(const std::string& reference, const TypeInfo* wanted);
    /// Asked before each object or record is read; throws for a class that this data may not hold.
    virtual void Admit(const TypeInfo&) const {}
    /// Told of each name in the data of an object or record that its class doesn't know; this one passes over it.
    virtual void OnUnknownName(const TypeInfo&, const std::string& /*name*/) const {}
    /// The text by which data would refer to an object.
    static std::string ReferenceTo(const Object& object);

    const TextComparison memberNames; // how those in the data are compared with those of the fields
};

} // namespace Corvane
