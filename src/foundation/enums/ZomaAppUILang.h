#pragma once
#include "corvane/core/EnumNames.h"

namespace Orvel::ToolKit {

/// The language of the interface. Those of a region have the number of their language times 100 and more.
enum class ZomaAppUILang {
    none = 0,
    en = 1,
    ru = 2,
    ja = 3,
    fr = 4,
    es = 5,
    it = 6,
    pt = 7,
    de = 8,
    zh = 9, // simplified
    ko = 10,
    tr = 11,
    uk = 12,
    hi = 13,
    id = 14,
    ms = 15,
    ar = 16,
    enGB = 101,
    enAU = 102,
    esMX = 501,
    ptBR = 701,
    deAT = 801,
    zhTW = 901, // traditional
    msMY = 1501
};
ENUM_NAMES(ZomaAppUILang, none, en, ru, ja, fr, es, it, pt, de, zh, ko, tr, uk, hi, id, ms, ar, enGB, enAU, esMX, ptBR,
           deAT, zhTW, msMY)

} // namespace Orvel::ToolKit
