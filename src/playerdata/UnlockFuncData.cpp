/*
 * Keeps an open or shown flag for each row of two tables: features depend on level, VIP level and
 * checkpoint, icons on level alone. The update methods only ever raise flags and report whether
 * one was raised, so a caller can notify others just then. The queries read the flags as the last
 * update left them. Starting over takes a new object, whose flags are all down.
 */
#include "playerdata/UnlockFuncData.h"

#include "core/ScriptOverride.h"
#include "engine/scene/SceneObject.h"
#include "playerdata/PlayerHooks.h"
#include "playerdata/tagPlayerData.h"
#include "tables/FuncUnlock/FuncUnlockTables.h"

#include <algorithm>

using CONFIG_FuncUnlock::ShowEntryCfg;
using CONFIG_FuncUnlock::UnlockCfg;

UnlockFuncData::UnlockFuncData()
{
    SCRIPT_OVERRIDE("UnlockFuncLogic", "UnlockFuncData");
    for (const Row& row : UnlockCfg::Values())
    {
        m_features.push_back({row, false});
    }
}

bool UnlockFuncData::update(const tagPlayerData* player)
{
    SCRIPT_OVERRIDE_RESULT("UnlockFuncLogic", "update", player);
    if (player)
    {
        // The highest levels are kept so that a later call without a player can test the
        // checkpoints against them.
        m_level = std::max(m_level, player->Level());
        m_vipLevel = std::max(m_vipLevel, player->Vip());
    }
    bool isChanged = false;
    for (Feature& feature : m_features)
    {
        const UnlockCfg& row = *feature.row;
        // The levels must be exceeded, not just reached: a row with level 10 and vipLevel 0 opens
        // at level 11 and VIP 1. The checkpoint is asked for last, once both levels suffice.
        if (row.level < m_level && row.vipLevel < m_vipLevel && isPassCheckPoint(row.checkpoint))
        {
            // Rows that are already open come through here too, and add no change.
            isChanged |= updateMap(feature, true);
        }
    }
    return isChanged;
}

bool UnlockFuncData::isPassCheckPoint(const std::string& checkpoint)
{
    SCRIPT_OVERRIDE_RESULT("UnlockFuncLogic", "isPassCheckPoint", checkpoint);
    // A row without a checkpoint has no such condition.
    return checkpoint.empty() || PlayerHooks::Instance().isCheckpointComplete(checkpoint);
}

bool UnlockFuncData::updateMap(Feature& feature, bool value)
{
    SCRIPT_OVERRIDE_RESULT("UnlockFuncLogic", "updateMap", feature.row, value);
    // exchange returns the old flag, so the result is true only when the flag flips.
    return std::exchange(feature.isUnlocked, value) != value;
}

std::vector<UnlockFuncData::Row> UnlockFuncData::unlockList() const
{
    std::vector<Row> rows;
    for (const Feature& feature : m_features)
    {
        if (feature.isUnlocked)
        {
            rows.push_back(feature.row);
        }
    }
    return rows;
}

int32_t UnlockFuncData::unlockListCount() const
{
    SCRIPT_OVERRIDE_RESULT("UnlockFuncLogic", "unlockListCount");
    return static_cast<int32_t>(std::ranges::count(m_features, true, &Feature::isUnlocked));
}

UnlockFuncData::Row UnlockFuncData::HighestUnlock() const
{
    SCRIPT_OVERRIDE_RESULT("UnlockFuncLogic", "HighestUnlock");
    return MostImportant(true);
}

UnlockFuncData::Row UnlockFuncData::lockHighestPriority() const
{
    SCRIPT_OVERRIDE_RESULT("UnlockFuncLogic", "lockHighestPriority");
    return MostImportant(false);
}

UnlockFuncData::Row UnlockFuncData::MostImportant(bool isUnlocked) const
{
    Row found;
    for (const Feature& feature : m_features)
    {
        // Among equal priorities the first in table order stays, as only a higher one replaces it.
        // The result is null when no feature is in the wanted state.
        if (feature.isUnlocked == isUnlocked && (!found || feature.row->priority > found->priority))
        {
            found = feature.row;
        }
    }
    return found;
}

HideIconData::HideIconData()
{
    for (const auto& row : ShowEntryCfg::Values())
    {
        m_entries.push_back({row, false});
    }
}

bool HideIconData::update(const tagPlayerData& player)
{
    bool isChanged = false;
    for (Entry& entry : m_entries)
    {
        // Also a strict comparison: an entry with level 5 appears at level 6. Once shown it is
        // passed over, and stays even if a lower level comes in.
        if (!entry.isShown && entry.row->level < player.Level())
        {
            entry.isShown = true;
            isChanged = true;
        }
    }
    return isChanged;
}

std::vector<std::string> HideIconData::Targets(bool isShown) const
{
    std::vector<std::string> targets;
    for (const Entry& entry : m_entries)
    {
        if (entry.isShown == isShown)
        {
            targets.push_back(entry.row->target);
        }
    }
    return targets;
}

UnlockFuncData::Row UnlockCfgHelper::Search(int32_t level)
{
    UnlockFuncData::Row next;
    for (const UnlockFuncData::Row& row : UnlockCfg::Values())
    {
        // The bound is level - 1 because update opens a row one level above its own. At level 11 a
        // row of 10 has just opened and is preferred to one of 11, which opens at 12. VIP level
        // and checkpoint play no part here; past the last row the result is null.
        if (row->level >= level - 1 && (!next || row->level < next->level))
        {
            next = row;
        }
    }
    return next;
}
