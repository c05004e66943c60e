#include "corvane/core/detail/Lodging.h"

namespace Corvane {

Lodging::Lodging(Shape shape, Object* home) : shape(shape), memory(::operator new(shape.size)) {
    if (home) residence.emplace(memory, shape.size, *home);
}

Lodging::~Lodging() {
    if (isBuilt) shape.destroy(memory);
    residence.reset(); // before another thread may get the same memory
    ::operator delete(memory);
}

} // namespace Corvane
