#pragma once

#include "peakarena/PeakArenaBattleView.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

class tagRoleData;
namespace PeakArenaService
{
class ArenaData;
class ArenaInfo;
class TeamRecord;
} // namespace PeakArenaService

/// One who fights in the peak arena, with his teams.
struct PeakArenaSide
{
    PeakArenaSide();
    explicit PeakArenaSide(const PeakArenaService::ArenaData& message);

    std::shared_ptr<PeakArenaService::ArenaData> info; // never none; his teams are only in the list below
    std::vector<std::shared_ptr<PeakArenaService::TeamRecord>> teams;

    /// Hides those teams that the tables hide of a rival on his place.
    void FillHideByRule();
};

/// A player above the fight, as he is now.
class PeakRoleHeadInfo final : public IRoleHeadInfo
{
public:
    PeakRoleHeadInfo(std::string name, std::string headImage, std::string frameId, int32_t winCount)
        : nme(std::move(name)), image(std::move(headImage)), qName(std::move(frameId)), wCount(winCount)
    {
    }
    std::string ShowName() const override { return nme; }
    std::string UserHeadIconPath() const override { return image; }
    std::string UserQualityFrameId() const override { return qName; }
    int32_t WinNum() const override { return wCount; }

private:
    std::string nme;
    std::string image;
    std::string qName;
    int32_t wCount;
};

/// What all windows of the peak arena show: the player's place and teams, his rivals, and the series that he fights.
class PeakArenaData final : public IPeakBattleTopBarInfo
{
public:
    enum class BattleState : int32_t
    {
        WIN = 0,
        UNKNOW = 1, // still open
        LOSE = 2,
    };
    static constexpr int32_t WinCondition = 2; // wins or losses that decide a series
    static constexpr int32_t TotalBattleCount = 3;

    PeakArenaSide peakArenaInfo; // the player's own
    std::vector<std::shared_ptr<const PeakArenaService::ArenaInfo>> enemyList;
    std::vector<bool> resultList; // of the series, true for a won battle
    int32_t battleRemainTime = 0; // with which the last battle ended
    int32_t maxChallengeCnt = 0;
    int32_t buyCount = 0;
    int32_t challengeCount = 0; // that he has used
    int32_t currentBuyCost = 0;
    int32_t gainCurrencyPerHour = 0;
    int32_t cdTime = 0; // seconds until the next challenge; none below 1
    int32_t resetCost = 0;
    int32_t lastPlaceUp = 0; // by the last series

    /// Whom he looks at or fights; none outside of a challenge.
    const std::shared_ptr<PeakArenaSide>& curEnemy() const { return m_currentEnemy; }
    void SetCurEnemy(std::shared_ptr<PeakArenaSide> enemy);
    /// None behind the last one.
    std::shared_ptr<const PeakArenaService::ArenaInfo> getEnemyByIndex(size_t index) const;

    int32_t Place() const;
    void SetPlace(int32_t place);
    int32_t MaxPlace() const;
    int32_t TotalCount() const { return maxChallengeCnt + buyCount; }
    int32_t RemainCount() const { return TotalCount() - challengeCount; }
    /// How many peak arena coins he has.
    static int64_t GainScore();

    int32_t TeamCount() const { return static_cast<int32_t>(peakArenaInfo.teams.size()); }
    /// -1 when he has no such team.
    int32_t GetTeamIdx(int32_t teamId) const;

    int32_t BattleCount() const { return static_cast<int32_t>(resultList.size()); }
    int32_t WinCount() const;
    BattleState getBattleState() const;
    bool IsFinal() const { return getBattleState() != BattleState::UNKNOW; }
    /// Of the latest battle; false before the first.
    bool GetSingleResult() const { return !resultList.empty() && resultList.back(); }
    /// The heroes who fought it, without the main role.
    std::vector<std::shared_ptr<tagRoleData>> ResultTeamInfo() const;

    std::shared_ptr<IRoleHeadInfo> PlayerSelf() const override;
    std::shared_ptr<IRoleHeadInfo> PlayerEnemy() const override;
    /// Of the next battle.
    int32_t ShowBattleNum() const override { return BattleCount() + 1; }

private:
    std::shared_ptr<PeakArenaSide> m_currentEnemy;
};
