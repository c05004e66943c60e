#pragma once
#include <concepts>

namespace Orvel::Template::Vizu {

// Hand an object to a setter, perhaps only on a condition, and give it back, so that it can be set up in one
// expression.

template<class T, std::invocable<T&> Setter> T& With(T& object, Setter setter, bool condition = true) {
    if (condition) setter(object);
    return object;
}
template<class T, std::invocable<T&> Setter, std::predicate Condition>
T& With(T& object, Setter setter, Condition condition) {
    return With(object, setter, bool(condition()));
}

} // namespace Orvel::Template::Vizu
