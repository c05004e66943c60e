/*
 * Gives countries their numeric codes as enum values and registers their names, so that a country
 * can be handled by number or by name.
 */
#pragma once
#include "corvane/core/EnumNames.h"

namespace Orvel::ToolKit {

/// Countries with their codes and numbers by ISO 3166-1; UN is an unknown one.
// clang-format off
enum class ZomaAppCountryCode {
    // The numbers are written without the standard's leading zeros, since C++ would read 036 as
    // octal, which is 30. Each value is explicit, so the order is free, but a new country must
    // also go into ENUM_NAMES below.
    UN = 0, AU = 36, AT = 40, BR = 76, BE = 56, BY = 112, CA = 124, CN = 156, TW = 158, FR = 250,
    DE = 276, HK = 344, IL = 376, IN = 356, ID = 360, IT = 380, JP = 392, KZ = 398, KR = 410, MY = 458,
    MX = 484, PT = 620, RU = 643, SG = 702, ES = 724, CH = 756, TH = 764, TR = 792, UA = 804, US = 840,
    GB = 826, UZ = 860, CL = 152, PE = 604, PL = 616, AR = 32, ZA = 710, CO = 170, PH = 608, LV = 428,
    NL = 528, IE = 372, CZ = 203, CR = 188, NZ = 554, HU = 348, SK = 703, RO = 642, FI = 246, BO = 68,
    UY = 858, SE = 752, NO = 578, CY = 196, LT = 440, GR = 300, HR = 191, LU = 442, SI = 705, BG = 100
};
// clang-format on
ENUM_NAMES(ZomaAppCountryCode, UN, AU, AT, BR, BE, BY, CA, CN, TW, FR, DE, HK, IL, IN, ID, IT, JP, KZ, KR, MY, MX, PT,
           RU, SG, ES, CH, TH, TR, UA, US, GB, UZ, CL, PE, PL, AR, ZA, CO, PH, LV, NL, IE, CZ, CR, NZ, HU, SK, RO, FI,
           BO, UY, SE, NO, CY, LT, GR, HR, LU, SI, BG)

} // namespace Orvel::ToolKit
