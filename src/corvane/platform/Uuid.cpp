/*
 * Fills in a version 4 UUID: each x becomes any hex digit, y one of 8, 9, a and b.
 */
#include "corvane/platform/Uuid.h"

#include <random>

namespace Corvane {

std::string NewUuid() {
    std::random_device chance;
    std::string text = "xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx";
    for (char& digit : text) {
        if (digit == 'x') digit = "0123456789abcdef"[chance() % 16];
        if (digit == 'y') digit = "89ab"[chance() % 4];
    }
    return text;
}

} // namespace Corvane
