#pragma once
#include "corvane/system/Random.h"

#include <utility>

namespace Orvel::Template::Vizu {

/// Puts a list into a random order, each as likely as the others.
template<class List> void Shuffle(List& list) {
    for (int i = int(std::size(list)) - 1; i > 0; --i)
        std::swap(list[std::size_t(i)], list[std::size_t(Corvane::Random::Range(0, i + 1))]);
}

} // namespace Orvel::Template::Vizu
