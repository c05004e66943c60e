#pragma once
#include "corvane/core/Error.h"

#include <string_view>

namespace Corvane {

struct CsvRow {
    int line; // where it begins, counted from 1
    std::vector<std::string> cells;
};

struct CsvError : Error {
    CsvError(int line, const std::string& problem) : Error("line " + std::to_string(line) + ": " + problem) {}
};

/// The rows of a text as spreadsheets write it: commas between cells; quotes around a cell that holds commas, line
/// breaks or quotes, the last written twice. Empty lines are passed over. Throws CsvError for quotes that don't pair.
std::vector<CsvRow> ReadCsv(std::string_view text);

} // namespace Corvane
