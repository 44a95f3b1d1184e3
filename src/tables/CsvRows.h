#pragma once

#include "tables/TableRows.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>

class CsvReader;
class RecordType;

/// Gives the key of the current record and its row, or throws.
using CsvKeyRule = std::function<std::string(const CsvReader& csv, const void* row)>;

/// The rows of a table file's text: the header's names from column 2 on say which field each column fills. A record
/// that can't be read, or whose key is there already, is logged and passed over. Any thread may ask.
std::shared_ptr<RowTable> ReadCsvRows(const RecordType& type, std::string_view text, const std::string& csvFile,
                                      const CsvKeyRule& keyOf);
