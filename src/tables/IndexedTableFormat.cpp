/*
 * Packs a CSV text into scrambled records, laid end to end, and an index of their places. Scramble
 * is its own inverse, being an XOR with values that depend only on position and secret. The secret
 * comes from the key and the place, so a reader needs exactly the values that Pack used.
 */
#include "tables/IndexedTableFormat.h"

#include "tables/CsvReader.h"

#include <algorithm>
#include <fmt/format.h>
#include <unordered_set>

namespace
{

constexpr size_t Modulus = 251;

/// How many 16-bit units the text has.
size_t CountUnits(std::string_view text)
{
    size_t count = 0;
    for (const char c : text)
    {
        const auto byte = static_cast<unsigned char>(c);
        const bool isContinuation = (byte & 0xc0) == 0x80;
        // In UTF-8 a lead byte from 0xf0 starts a character of four bytes, which is a pair of
        // units in UTF-16.
        count += isContinuation ? 0 : byte >= 0xf0 ? 2 : 1;
    }
    return count;
}

/// The record as a line with as many cells as there are columns.
std::string WriteLine(const CsvReader& csv)
{
    std::string line;
    // Missing cells are written as empty ones, so each record has the commas that
    // IndexedTable::Read expects.
    for (size_t column = 0; column < csv.Width(); ++column)
    {
        const std::string_view cell = csv.Cell(column).value_or(std::string_view());
        const bool isQuoted = cell.find(',') != std::string_view::npos;
        line += fmt::format("{}{}{}{}", column == 0 ? "" : ",", isQuoted ? "\"" : "", cell, isQuoted ? "\"" : "");
    }
    return line;
}

} // namespace

void IndexedTableFormat::Scramble(std::string& record, std::string_view key, const Place& place)
{
    const std::string secret = fmt::format("{}{}{}{}", key, place.lineCount, place.index, place.length);
    // A key outside ASCII has fewer units than bytes, and the secret's last bytes then go unused.
    const size_t length = std::min(CountUnits(secret), secret.size());
    for (size_t i = 0; i < record.size(); ++i)
    {
        record[i] ^= static_cast<char>((i + static_cast<unsigned char>(secret[i % length])) % Modulus);
    }
}

IndexedTableFormat::Files IndexedTableFormat::Pack(std::string_view csv)
{
    Files files;
    CsvReader reader(csv);
    std::unordered_set<std::string> keys;
    for (int32_t number = 0; reader.Next(); ++number)
    {
        std::string line = WriteLine(reader);
        if (number == 0)
        {
            files.index = line;
            continue;
        }
        const std::string key(*reader.Cell(0));
        if (key.find_first_of(",|") != std::string::npos)
        {
            throw CsvError("the key \"" + key + "\" has no place in an index");
        }
        if (!keys.insert(key).second)
        {
            throw CsvError("the key \"" + key + "\" is there already");
        }
        // Taken before the line is appended, so the size of the data so far is the record's
        // offset. Scrambling keeps the length.
        const Place place{static_cast<int32_t>(files.data.size()), static_cast<int32_t>(line.size()), number};
        files.index += fmt::format("|{},{},{},{}", key, place.index, place.length, place.lineCount);
        Scramble(line, key, place);
        files.data += line;
    }
    return files;
}
