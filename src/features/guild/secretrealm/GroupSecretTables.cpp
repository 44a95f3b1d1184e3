/*
 * Loads the secret realms' tables from the paths that ConfigMgr holds and answers questions on
 * their rows. Prices are picked from a comma-separated cell by a running count. The lookups by
 * defenders and by view type give an empty text or an empty row, not null, when they find nothing.
 */
#include "guild/secretrealm/GroupSecretTables.h"

#include "guild/secretrealm/GroupSecretUtil.h"
#include "tables/CellParsers.h"
#include "tables/ConfigMgr.h"
#include "util/CodeText.h"

#include <algorithm>

std::string GroupSecretBaseCfg::TipsUnFull()
{
    return Text(TextKey::KeysAreRestoring);
}

std::string GroupSecretBaseCfg::TipsFull()
{
    return Text(TextKey::KeysAreFull);
}

int32_t GroupSecretBaseCfg::CalMatchPriceByCount(int32_t count) const
{
    return GroupSecretUtil::MatchOneItem(matchPrice, count);
}

int32_t GroupSecretBaseCfg::CalBuyKeyCost(int32_t count) const
{
    return GroupSecretUtil::MatchOneItem(buyKeyPrice, count);
}

int32_t GroupSecretBaseCfg::CalBuyKeyAdd(int32_t count) const
{
    return GroupSecretUtil::MatchOneItem(buyKeyAdd, count);
}

bool GroupSecretBaseCfg::CanBuyKey(int32_t count) const
{
    // With the three prices of "10,20,50", counts up to 3 pass and 4 doesn't.
    return std::ssize(SplitCell(buyKeyPrice, ',')) >= count;
}

void GroupSecretBaseCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GroupSecretBaseCfg);
}

void GroupSecretMainViewCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GroupSecretMainViewCfg);
}

void GroupSecretMemberAdditionCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GroupSecretMemberAddtionCfg);
}

std::string GroupSecretMemberAdditionCfgHelper::GetAddtionString(int32_t count) const
{
    const Pointer row = GetCfg(std::to_string(count));
    // Whole per cents only: 1500 gives "15%", and so does 1550, since the division drops the rest.
    return row ? std::to_string(row->addition / 100) + "%" : std::string();
}

void GroupSecretViewTypeCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GroupSecretViewTypeCfg);
}

GroupSecretViewTypeCfgHelper::Pointer GroupSecretViewTypeCfgHelper::GetCfgMatchType(int32_t viewType) const
{
    const auto rows = GetAllCfg();
    const auto row = std::ranges::find(rows, viewType, &GroupSecretViewTypeCfg::viewType);
    // The fresh row has viewType 0 and empty texts, so callers may read it without a null check.
    return row == rows.end() ? std::make_shared<GroupSecretViewTypeCfg>() : *row;
}
