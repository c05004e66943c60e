#include "corvane/core/DataReader.h"

namespace Corvane {

Object& DataReader::Resolve(const std::string& reference, const TypeInfo*) {
    throw Error("a plain record can't refer to \"" + reference + "\"");
}
std::string DataReader::ReferenceTo(const Object& object) { return object.name; }

} // namespace Corvane
