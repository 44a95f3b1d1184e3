/*
 * Offers two look-ups in the same text table that differ on an empty text: GetWithDefault treats
 * it like a missing key, while GetString hands it back without a log line.
 */
#include "tables/chineseString/ChineseString.h"

#include "engine/base/Log.h"

using CONFIG_chineseString::ChineseString;

std::string ChineseString::GetWithDefault(const std::string& key, const std::string& defaultValue)
{
    const Pointer row = GetByKey(key);
    if (row && !row->value.empty())
    {
        return row->value;
    }
    // Reached for an empty value too, so this message doesn't prove that the row is absent.
    engine::Log::Error("key not found in chineseString.csv:{},use default value:{}", key, defaultValue);
    return defaultValue;
}

ChineseCfgHelper& ChineseCfgHelper::Instance()
{
    static ChineseCfgHelper instance;
    return instance;
}

std::string ChineseCfgHelper::GetString(const std::string& key) const
{
    const ChineseString::Pointer row = ChineseString::GetByKey(key);
    if (!row)
    {
        engine::Log::Error("key not found in chineseString.csv:{}", key);
    }
    return row ? row->value : std::string();
}
