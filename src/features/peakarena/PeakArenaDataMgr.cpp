/*
 * The arena's data live in one shared object that is changed in place, and the functions here
 * leave it to their callers to announce a change with FireData. A timer started by UpdateCdTime
 * lowers the cooldown through CountDownCD. The number of results so far picks the enemy's next
 * team, while own teams are picked by the caller's index.
 */
#include "peakarena/PeakArenaDataMgr.h"

#include "functional/RealTimeCounter.h"
#include "lineup/ArmyInfo.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "protocol/PeakArenaService/TeamRecord.h"

using PeakArenaService::TeamRecord;

PeakArenaDataMgr::PeakArenaDataMgr()
{
    // The stream holds the pointer that FireData passes again later, so a reader who keeps it sees
    // changes even before the next event.
    m_dataStream.Hold(m_data);
}

void PeakArenaDataMgr::Clear()
{
    Instance().cancelCdCountDown.Run();
    PeakArenaData& data = Data();
    data.peakArenaInfo = {};
    data.SetCurEnemy(nullptr);
    data.enemyList.clear();
    data.resultList.clear();
}

void PeakArenaDataMgr::UpdateCdTime(int32_t seconds)
{
    PeakArenaDataMgr& mgr = Instance();
    // The earlier countdown must end first, or two would lower cdTime at once.
    mgr.cancelCdCountDown.Run();
    mgr.m_data->cdTime = seconds;
    if (seconds > 0)
    {
        constexpr int32_t Second = 1000;
        mgr.cancelCdCountDown += MultiTasks::RealTimeCounter::Subscribe([&mgr] { mgr.CountDownCD(); }, Second);
    }
}

void PeakArenaDataMgr::CountDownCD()
{
    // From 2 the ticks leave 1, 0 and -1, and the third one ends the countdown.
    if (--m_data->cdTime < 0)
    {
        cancelCdCountDown.Run();
    }
}

std::shared_ptr<ArmyInfo> PeakArenaDataMgr::GetCurEnemyTeam()
{
    const auto& enemy = Data().curEnemy();
    // After one finished battle this is 1, the second team.
    const auto next = static_cast<size_t>(Data().BattleCount());
    return enemy && next < enemy->teams.size() ? ArmyInfo::fromJson(enemy->teams[next]->Message().armyinfo()) : nullptr;
}

void PeakArenaDataMgr::UpdateTeams(const Teams& teams)
{
    Teams copies; // they may be the own ones
    for (const auto& team : teams)
    {
        copies.push_back(TeamRecord::Create(team.get()));
    }
    Data().peakArenaInfo.teams = std::move(copies);
}

std::pair<int32_t, int32_t> PeakArenaDataMgr::GetMagicInfo(size_t team)
{
    const Teams& teams = Data().peakArenaInfo.teams;
    const auto magic = team < teams.size() ? GameData::Instance().GetMagicByItemID(teams[team]->MagicId()) : nullptr;
    return magic ? std::pair(magic->modelId, teams[team]->MagicLevel()) : std::pair(0, 0);
}

std::vector<std::shared_ptr<tagRoleData>> PeakArenaDataMgr::GetTeamUUID(size_t team)
{
    std::vector<std::shared_ptr<tagRoleData>> roles{GameData::MainRole()};
    const Teams& teams = Data().peakArenaInfo.teams;
    for (const std::string& id : team < teams.size() ? teams[team]->HeroIds() : std::vector<std::string>())
    {
        if (auto role = GameData::Instance().GetRoleDataByUUID(id))
        {
            roles.push_back(std::move(role));
        }
    }
    return roles;
}
