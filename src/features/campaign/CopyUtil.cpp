/*
 * Parses items from text and keeps lineups of heroes on the device. GetLocalKey decides where a
 * lineup lies, and both reading and writing go through it, so a kind of level without a key is
 * neither read nor written.
 */
#include "campaign/CopyUtil.h"

#include "campaign/CopyCfg.h"
#include "core/LocalDataMgr.h"
#include "engine/base/Log.h"
#include "engine/base/Preferences.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/CellParsers.h"
#include "util/Numbers.h"

std::optional<TagItemInfo> CopyUtil::DepartStringToItemInfo(const std::string& text)
{
    const auto parts = SplitCell(text, ',');
    // With a wrong number of parts both values stay empty, so one check below catches "806001" as
    // well as "806001,x".
    const auto item = parts.size() == 2 ? TryParseInt(parts[0]) : std::nullopt;
    const auto count = parts.size() == 2 ? TryParseInt(parts[1]) : std::nullopt;
    if (!item || !count)
    {
        engine::Log::Error("回传的字符串不合法, 格式应为：806001,10 记录 物品ID,物品数量， 回传的数据为： {}", text);
        return std::nullopt;
    }
    return TagItemInfo{.itemID = *item, .itemNum = *count};
}

std::string CopyUtil::GetLocalKey(int32_t levelType, int32_t team)
{
    const std::string user = GameData::MainRole()->UUID();
    switch (levelType)
    {
    case CopyType::COPY_TYPE_NORMAL:
    case CopyType::COPY_TYPE_ELITE:
    case CopyType::COPY_TYPE_ARENA:
        // These three kinds share one lineup: storing it for one changes it for the others. The
        // word is part of the stored key, and lineups saved under it are no longer found if it
        // changes.
        return user + "Normal";
    case CopyType::COPY_TYPE_FORTUNE:
        return user + "TRIAL";
    case CopyType::COPY_TYPE_CELESTIAL:
        return user + "CELES";
    case CopyType::COPY_TYPE_PEAK_ARENA:
        return user + "PEAK" + std::to_string(team);
    default:
        return {};
    }
}

std::optional<std::vector<std::string>> CopyUtil::GetLocalTeam(int32_t levelType, int32_t team)
{
    const std::string key = GetLocalKey(levelType, team);
    const auto stored = key.empty() ? std::nullopt : LocalDataMgr::GetObject(key);
    if (!stored || !stored->is_array())
    {
        return std::nullopt;
    }
    std::vector<std::string> heroes;
    for (const Json::Value& hero : stored->get_array())
    {
        // An entry without text becomes an empty id instead of being left out, so the heroes after
        // it keep their positions.
        heroes.push_back(Json::TextOf(hero).value_or(""));
    }
    return heroes;
}

void CopyUtil::SetLocalTeam(int32_t levelType, int32_t team, const std::vector<std::string>& listHeroId)
{
    const std::string key = GetLocalKey(levelType, team);
    if (!key.empty())
    {
        // Replaces the whole lineup; an empty one is stored too and is not the same as none.
        LocalDataMgr::SetObject(key, Json::Array(listHeroId.begin(), listHeroId.end()));
        engine::Preferences::Save();
    }
}
