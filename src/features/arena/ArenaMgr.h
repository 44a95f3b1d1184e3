#pragma once

#include "battle/rules/HurtValue.h"
#include "core/PSingleton.h"
#include "core/RemovalAction.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

struct ArenaHistoryRewardCfg;
namespace ArenaService
{
class ArenaData;
class ArenaHistoryResponse;
class ArenaInfo;
class ArenaRecord;
class HeroData;
class HistoryRankingRise;
class MsgArenaResponse;
enum eArenaType : int;
} // namespace ArenaService

namespace Arena
{

/// What the main window's operation button does.
enum class ResetBtnType : int32_t
{
    Invalid = 0,
    ChangeEnemy = 1,
    BuyTimes = 2,
    ResetCDTime = 3,
};

enum class ArenaEvents : int32_t
{
    ShowBattleResult = 0, // with the id of a record in the battle log
    TimeCountingStop = 1,
};
ENUM_NAMES(ArenaEvents, ShowBattleResult, TimeCountingStop)

using EnemyList = std::vector<ArenaService::ArenaInfo>;
using RecordList = std::vector<ArenaService::ArenaRecord>;

} // namespace Arena

/// What the client knows of the arena, and all that its main window asks for. The server has the say in every number;
/// between its replies only the wait for the next challenge goes on here, whether or not the window is open.
class ArenaMgr : public PSingleton<ArenaMgr>
{
public:
    using Reply = ArenaService::MsgArenaResponse;

    ArenaMgr();
    ~ArenaMgr();
    /// For scripts that show the damage of a fight by themselves: from then on the manager doesn't.
    void Clear() { unsubscribeShowBattleResult.Run(); }

    /// Opens the arena.
    void EnterArenaMainView();
    void RequestEnterArenaMainView(std::function<void()> callback);

    /// None before the first reply.
    const std::shared_ptr<ArenaService::ArenaData>& GetMyArenaData() const { return m_MyArenaData; }
    const Arena::EnemyList& GetEnemyList() const { return m_EnemyList; }
    /// Of the fight that is prepared or fought.
    const std::string& GetArenaEnemyUUID() const { return m_ArenaEnemyUUID; }

    void UpdateArenaData(const Reply& reply);
    /// A new battle log, which opens.
    void UpdateRecordList(Arena::RecordList records);

    /// Challenges him: the attack lineup opens.
    void ReqMsgArenaFightPrepare(const std::string& userId);
    void ReqArenaBattleRecord();
    void ShowDefAdjustView();
    void ResetBtnClicked();
    void ReqArenaHistoryRankRewardView();
    void ReqArenaHistoryRankRewardGain(const ArenaHistoryRewardCfg& cfg);

    static void ShowRankChangeView(const ArenaService::HistoryRankingRise& history);
    /// The defence lineup is another now. Its power counts with that of the main role.
    void refreshArenaViews(const std::vector<ArenaService::HeroData>& heroes);

    Arena::ResetBtnType GetResetBtnType() const;
    int32_t GetConsumeCost(Arena::ResetBtnType type) const;

private:
    static void ShowArenaView();
    void ChangeEnemy();
    void BuyMoreBattleTimes();
    void ResetArenaCD();
    /// Both tell how long to wait and what the button does next.
    void Buy(ArenaService::eArenaType type);

    void RunTimer();
    void Tick();

    void ShowBattleResult(int32_t record);

    std::shared_ptr<ArenaService::ArenaData> m_MyArenaData;
    Arena::EnemyList m_EnemyList;
    std::map<int32_t, std::vector<battle::HurtValue>> m_battleRecordTable; // by record
    std::string m_ArenaEnemyUUID;
    std::shared_ptr<const ArenaService::ArenaHistoryResponse> historyReward;
    int32_t resetcost = 0;
    int32_t buyTimesCost = 0;
    int32_t buyTimes = 0;
    RemovalAction mainArenaAction; // ends the wait's ticks
    RemovalActions unsubscribeShowBattleResult;
    RemovalActions untilLogout;
};
