#pragma once

#include <cstdint>
#include <string>
#include <string_view>

/// The two files of a table that is too large to be read whole: the index says where each record lies in the data file,
/// where it is scrambled.
///
/// The index is one line: the column names, then for each record its key and place, as in "key,r,a|1001,0,14,1".
namespace IndexedTableFormat
{
struct Place
{
    int32_t index = 0; // of the record's first byte
    int32_t length = 0;
    int32_t lineCount = 0; // part of the record's secret alone
};

/// Scrambles a record, or makes a scrambled one readable.
void Scramble(std::string& record, std::string_view key, const Place& place);

struct Files
{
    std::string index;
    std::string data;
};
/// Makes the two files from a table's text. Throws when a record can't be kept: its key must be unique, and free of
/// "," and "|".
Files Pack(std::string_view csv);
} // namespace IndexedTableFormat
