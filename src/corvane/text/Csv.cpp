/*
 * Reads CSV in one pass, with a reader that takes pieces off the front of `rest` and counts lines
 * as it goes. ReadCsv skips empty lines and calls TakeRow for the others, which picks the quoted
 * or plain way for each cell.
 */
#include "corvane/text/Csv.h"

namespace Corvane {

namespace {

struct CsvReader {
    std::string_view rest;
    int line = 1;

    bool Take(std::string_view wanted) {
        if (!rest.starts_with(wanted)) return false;
        rest.remove_prefix(wanted.size());
        return true;
    }
    char TakeAny() {
        const char taken = rest.front();
        rest.remove_prefix(1);
        return taken;
    }
    bool TakeLineBreak() {
        // The pair comes first, or "\r\n" would count as two lines.
        if (!Take("\r\n") && !Take("\n") && !Take("\r")) return false;
        ++line;
        return true;
    }

    std::string TakePlainCell() {
        // Also stops at a quote, so a"b ends the cell early and TakeRow throws.
        std::string cell(rest.substr(0, rest.find_first_of(",\r\n\"")));
        rest.remove_prefix(cell.size());
        return cell;
    }
    std::string TakeQuotedCell() {
        const int firstLine = line;
        for (std::string cell; !rest.empty();) {
            // Doubled quotes are tried before a single one, which would end the cell.
            if (Take("\"\""))
                cell += '"';
            else if (Take("\""))
                return cell;
            else
                cell += TakeLineBreak() ? '\n' : TakeAny();
        }
        throw CsvError(firstLine, "a quote is never closed");
    }
    CsvRow TakeRow() {
        CsvRow row{line, {}};
        // A comma always brings another cell: "a," gives "a" and an empty one.
        do row.cells.push_back(Take("\"") ? TakeQuotedCell() : TakePlainCell());
        while (Take(","));
        if (!rest.empty() && !TakeLineBreak()) throw CsvError(row.line, "a quote stands in the middle of a cell");
        return row;
    }
};

} // namespace

std::vector<CsvRow> ReadCsv(std::string_view text) {
    CsvReader reader{text};
    reader.Take("\xEF\xBB\xBF"); // how some programs mark UTF-8
    std::vector<CsvRow> rows;
    while (!reader.rest.empty())
        if (!reader.TakeLineBreak()) rows.push_back(reader.TakeRow());
    return rows;
}

} // namespace Corvane
