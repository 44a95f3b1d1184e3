/*
 * Tells whether a kind of battles is open to the player, with one stateless checker per rule,
 * chosen by the factory from the copy type. The trial and celestial checkers find a copyInfo row
 * and then test the level of the wanted difficulty; the celestial one also tests the weekday. The
 * tower and warfare checkers go by the open-level gates instead.
 */
#include "pve/hub/PVEEntryCheck.h"

#include "campaign/CopyCfg.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "pve/hub/PVEEntryLogic.h"
#include "tables/CellParsers.h"
#include "tables/pve/CopyInfoCfgHelper.h"
#include "util/TimeUtil.h"

#include <algorithm>

using CONFIG_pve::copyInfo;

namespace
{

// Difficulty picks from the comma-separated ids in degreeID, counting from 1. With three ids, 2
// takes the one at index 1, while 0 and 4 are refused before the lookup. A null trial or a missing
// level row counts as closed.
bool IsDifficultyOpen(const copyInfo::Pointer& trial, int32_t difficulty)
{
    if (!trial)
    {
        return false;
    }
    const auto difficulties = SplitCell(trial->degreeID, ',');
    if (difficulty < 1 || difficulty > std::ssize(difficulties))
    {
        return false;
    }
    const auto row = CopyInfoCfgHelper::Instance().GetcopyLevel(std::string(difficulties[difficulty - 1]));
    return row && GameData::MainRole()->Level() >= row->openLv;
}

bool HasLevelOf(eOpenLevelType gate)
{
    return GameData::MainRole()->Level() >= OpenLevelLimitHelper::GetMinOpenLevel(gate);
}

} // namespace

std::unique_ptr<IPVEEntryCheck> PVEEntryCheckFactory::GetInstance(int32_t copyType)
{
    switch (copyType)
    {
    case CopyType::COPY_TYPE_TRIAL:
        return std::make_unique<PVEEntryCheckTrial>();
    case CopyType::COPY_TYPE_FORTUNE:
        return std::make_unique<PVEEntryCheckFortune>();
    case CopyType::COPY_TYPE_CELESTIAL:
        return std::make_unique<PVEEntryCheckCelestial>();
    case CopyType::COPY_TYPE_TOWER:
        return std::make_unique<PVEEntryCheckTower>();
    case CopyType::COPY_TYPE_WARFARE:
        return std::make_unique<PVEEntryCheckWarfare>();
    case CopyType::COPY_TYPE_BATTLETOWER:
        return std::make_unique<PVEEntryCheckBattleTower>();
    default:
        // Callers must test for null before they use the checker.
        return nullptr;
    }
}

bool PVEEntryCheckTrial::IsOpen(int32_t copyType, int32_t difficulty, int32_t) const
{
    const auto trials = CopyInfoCfgHelper::Instance().GetCopyInfoByType(copyType);
    // Only the first row of the kind is looked at, and the part id is ignored.
    return !trials.empty() && IsDifficultyOpen(trials.front(), difficulty);
}

bool PVEEntryCheckCelestial::IsOpen(int32_t copyType, int32_t difficulty, int32_t subId) const
{
    constexpr int32_t DayBegins = 5; // o'clock

    const auto trial = GetCopyInfoBySubId(copyType, subId);
    // Keep this order: IsDifficultyOpen is false for a null trial, which protects the access to
    // its time. The weekday's number is searched as text, so a time of "1,3,5" would match day 3
    // but not day 4.
    return IsDifficultyOpen(trial, difficulty) &&
           trial->time.find(std::to_string(TimeUtil::GetDayOfWeekWithOffset(DayBegins))) != std::string::npos;
}

copyInfo::Pointer PVEEntryCheckCelestial::GetCopyInfoBySubId(int32_t copyType, int32_t subId)
{
    const auto trials = CopyInfoCfgHelper::Instance().GetCopyInfoByType(copyType);
    const auto trial = std::ranges::find(trials, subId, [](const auto& row) { return row->id; });
    return trial == trials.end() ? nullptr : *trial;
}

std::string PVEEntryCheckCelestial::GetCopyInfoName(int32_t copyType, int32_t subId)
{
    const auto trial = GetCopyInfoBySubId(copyType, subId);
    return trial ? trial->name : "";
}

bool PVEEntryCheckTower::IsOpen(int32_t copyType, int32_t, int32_t) const
{
    // Both towers share this checker; the copy type leads each to its own gate.
    return HasLevelOf(PVEEntryLogic::GetOpenLevelType(copyType));
}

bool PVEEntryCheckWarfare::IsOpen(int32_t, int32_t, int32_t) const
{
    return OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::COPY_TYPE_WARFARE, false) &&
           HasLevelOf(eOpenLevelType::COPY_TYPE_WARFARE);
}
