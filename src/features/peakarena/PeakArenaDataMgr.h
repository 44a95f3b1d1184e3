#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"
#include "functional/EventStream.h"
#include "peakarena/PeakArenaData.h"

#include <cstdint>
#include <memory>
#include <utility>
#include <vector>

struct ArmyInfo;

/// Keeps the peak arena's data until the logout. Windows read them from its stream; requests and the series change
/// them.
class PeakArenaDataMgr : public PSingleton<PeakArenaDataMgr>
{
public:
    using DataPointer = std::shared_ptr<const PeakArenaData>;

    PeakArenaDataMgr();

    static PeakArenaData& Data() { return *Instance().m_data; }
    /// The same, for those who keep it.
    static const std::shared_ptr<PeakArenaData>& SharedData() { return Instance().m_data; }
    /// Holds the data from the start.
    static FRP::IEventStream<DataPointer> DataUpdator() { return Instance().m_dataStream; }
    static void FireData() { Instance().m_dataStream.Fire(Instance().m_data); }

    /// When the main window closes for good. Prices and counts stay.
    static void Clear();
    static void ClearBattleResult() { Data().resultList.clear(); }

    /// Begins to count down from there; 0 ends the waiting.
    static void UpdateCdTime(int32_t seconds);
    static void updateBattleDataByResult(bool isWon) { Data().resultList.push_back(isWon); }

    /// The enemy's team of the next battle; none when there is no such team.
    static std::shared_ptr<ArmyInfo> GetCurEnemyTeam();

    using Teams = std::vector<std::shared_ptr<PeakArenaService::TeamRecord>>;
    /// The player's own teams become copies of these.
    static void UpdateTeams(const Teams& teams);
    /// Model and level of the magic weapon of an own team; zeros without one.
    static std::pair<int32_t, int32_t> GetMagicInfo(size_t team);
    /// Who fights in an own team, the main role first.
    static std::vector<std::shared_ptr<tagRoleData>> GetTeamUUID(size_t team);

private:
    void CountDownCD();

    std::shared_ptr<PeakArenaData> m_data = std::make_shared<PeakArenaData>();
    FRP::EventStream<DataPointer> m_dataStream;
    RemovalActions cancelCdCountDown;
};
