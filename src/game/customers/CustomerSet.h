#pragma once
#include "corvane/assets/Asset.h"
#include "game/customers/Customer.h"

namespace Orvel::Yumbalo {

/// Who may come. A template's name is the type of its customers; no two of one type order at the same time, so there
/// are at least as many as rows.
struct CustomerSet : Corvane::Asset {
    FIELDS(CustomerSet, customers)
    std::vector<Corvane::Ref<Customer>> customers;
};

} // namespace Orvel::Yumbalo
