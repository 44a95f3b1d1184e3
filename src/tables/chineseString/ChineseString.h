#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_chineseString
{

/// The texts that the code asks for by a symbolic key.
struct ChineseString : GeneratedTable<ChineseString>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/chineseString/ChineseString.csv", .capacity = 173, .key = "id"};
    std::string cnKey;
    std::string value;

    /// The text of a key; the default, and a line in the log, when there is none or it is empty.
    static std::string GetWithDefault(const std::string& key, const std::string& defaultValue);
};
RECORD_FIELDS(ChineseString, cnKey, value)

} // namespace CONFIG_chineseString

/// The plain look-up in the same texts.
class ChineseCfgHelper
{
public:
    static ChineseCfgHelper& Instance();
    /// The text of a key, which may be empty; an empty one, and a line in the log, when the key is missing.
    std::string GetString(const std::string& key) const;
};
