#pragma once
#include "corvane/scene/Component.h"

namespace Orvel::Yumbalo {

/// Marks the template of the hidden object below which views are made.
class FakeParent final : public Corvane::Component {
    FIELDS(FakeParent)
};

} // namespace Orvel::Yumbalo
