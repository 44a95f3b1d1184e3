/*
 * Keeps the player's arena state in one place and carries out what the arena window asks for.
 * Requests go out through NetMsg_Arena; replies about the state pass through UpdateArenaData,
 * which merges them into the shared fields, and then the window redraws from those. Handlers fetch
 * the window through OpenArena, so an answer that arrives after it has closed still updates the
 * state. RunTimer counts the wait down locally between replies. Until the first reply with arena
 * data m_MyArenaData is null, and the methods that need it do nothing.
 */
#include "arena/ArenaMgr.h"

#include "arena/ArenaCfgHelper.h"
#include "arena/ArenaEmbattleLogic.h"
#include "arena/ArenaRankRewardView.h"
#include "arena/ArenaRankTipView.h"
#include "arena/NetMsg_Arena.h"
#include "arena/UIArena.h"
#include "arena/UIArenaRecord.h"
#include "battle/hud/HurtInfoView.h"
#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "engine/base/Log.h"
#include "functional/RealTimeCounter.h"
#include "items/rewards/ShowRewardLogic.h"
#include "net/BaseTask.h"
#include "playerdata/GameData.h"
#include "playerdata/PrivilegeDataMgr.h"
#include "playerdata/RewardText.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/ArenaService/ArenaService.pb.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "tables/arena/ArenaTables.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <utility>

using namespace ArenaService;
using Arena::ResetBtnType;
using NetMsg_Arena::Request;

namespace
{

/// None unless the player sees it.
UIArena* OpenArena()
{
    const UIManager& views = UIManager::Instance();
    return views.IsOnShowing(UIArena::Id) ? views.GetView<UIArena>() : nullptr;
}

/// False unless the player sees it.
bool RefreshArena()
{
    UIArena* const view = OpenArena();
    if (view)
    {
        view->Refresh();
    }
    return view != nullptr;
}

bool LacksGold(int32_t price)
{
    // A price of zero or less never counts as lacking, and the check on the player's gold is then
    // not made at all.
    return price > 0 && GameUtil::checkEnoughByType(eSpecialItemId::Gold, price);
}

int32_t RecordOf(const ScriptValue& argument)
{
    // The event's argument may come as text or as a number, so both are accepted: "42" and 42 name
    // the same record.
    return argument.Is<std::string>() ? ParseInt(argument.As<std::string>()) : argument.As<int32_t>();
}

} // namespace

// historyReward starts as an empty response instead of null, so the reward window can be given it
// before any reply has brought one.
ArenaMgr::ArenaMgr() : historyReward(std::make_shared<ArenaHistoryResponse>())
{
    unsubscribeShowBattleResult +=
        UIEventMgr::Register(Arena::ArenaEvents::ShowBattleResult,
                             [this](const ScriptValue& record) { ShowBattleResult(RecordOf(record)); });
    untilLogout += UIEventMgr::Register(GameMainEvent::NewDay,
                                        [this]
                                        {
                                            // Whoever fights has no window: it asks when it comes back.
                                            if (UIManager::Instance().GetView<UIArena>())
                                            {
                                                RequestEnterArenaMainView(RefreshArena);
                                            }
                                        });
}

ArenaMgr::~ArenaMgr()
{
    // Ends the countdown's subscription, whose handler holds a pointer to this object.
    mainArenaAction();
}

// --- the main window

void ArenaMgr::EnterArenaMainView()
{
    RequestEnterArenaMainView(ShowArenaView);
}

void ArenaMgr::RequestEnterArenaMainView(std::function<void()> callback)
{
    NetMsg_Arena::Send(Request(GET_INFO),
                       [callback = std::move(callback)](const NetMsg_Arena::Reply& reply)
                       {
                           // A reply without arena data is dropped and the callback does not run,
                           // so the window never opens on nothing.
                           if (reply->has_arenadata())
                           {
                               Instance().UpdateArenaData(*reply);
                               // Must follow the update, since it reads the new waiting time and
                               // the remaining attempts.
                               Instance().RunTimer();
                               callback();
                           }
                       });
}

void ArenaMgr::ShowArenaView()
{
    // If the window is already on screen it is only refreshed; otherwise it is opened and draws
    // itself.
    if (!RefreshArena())
    {
        // When it comes back by itself, a battle has changed everything.
        UIManager::Instance().ShowView<UIArena>({}, [](View&) { Instance().RequestEnterArenaMainView(RefreshArena); });
    }
}

void ArenaMgr::refreshArenaViews(const std::vector<HeroData>& heroes)
{
    // The list of heroes is part of the arena record, so there is nothing to change before that
    // has arrived.
    if (!m_MyArenaData)
    {
        return;
    }
    m_MyArenaData->mutable_heros()->Assign(heroes.begin(), heroes.end());
    // The total is worked out here rather than fetched: the main role's power plus that of each
    // hero, so 1000 with heroes of 300 and 200 gives 1500. The sum runs in 64 bits and is narrowed
    // for the record's field.
    int64_t power = GameData::MainRole()->Attributes()->fighting;
    for (const HeroData& hero : heroes)
    {
        power += hero.fighting();
    }
    m_MyArenaData->set_fighting(static_cast<int32_t>(power));
    if (const UIArena* const view = OpenArena())
    {
        view->RefreshLabels();
    }
}

void ArenaMgr::UpdateArenaData(const Reply& reply)
{
    // The record is replaced as a whole, including the waiting time that Tick has been counting
    // down, so the server's value wins.
    if (reply.has_arenadata())
    {
        m_MyArenaData = std::make_shared<ArenaData>(reply.arenadata());
    }
    // For these two requests an empty list means that there are no rivals, and the old ones must
    // go. In other replies an empty list says nothing, and the known rivals stay.
    if (reply.listinfo_size() > 0 || reply.arenatype() == GET_INFO || reply.arenatype() == CHANGE_ENEMY)
    {
        m_EnemyList.assign(reply.listinfo().begin(), reply.listinfo().end()); // other replies may leave them out
    }
    // A cost of zero counts as not told: with 50 known, a reply of 0 leaves 50, and a reply of 80
    // makes it 80.
    const auto take = [](int32_t& number, int32_t told) { number = told > 0 ? told : number; };
    take(resetcost, reply.resetcost());
    take(buyTimesCost, reply.buytimescost());
    // Here presence decides and not the value, so a zero that was really sent resets the count,
    // unlike the costs above.
    if (reply.has_buytimes()) // none on a new day
    {
        buyTimes = reply.buytimes();
    }
    if (reply.has_historyreward())
    {
        historyReward = std::make_shared<ArenaHistoryResponse>(reply.historyreward());
    }
}

// --- its operation button

ResetBtnType ArenaMgr::GetResetBtnType() const
{
    if (!m_MyArenaData)
    {
        return ResetBtnType::Invalid;
    }
    // Missing attempts come before the wait: with none left and 30 seconds to go, the button
    // offers more attempts, as ending the wait would not allow a fight.
    if (m_MyArenaData->remaincount() < 1)
    {
        return ResetBtnType::BuyTimes;
    }
    return m_MyArenaData->cdtime() < 1 ? ResetBtnType::ChangeEnemy : ResetBtnType::ResetCDTime;
}

int32_t ArenaMgr::GetConsumeCost(ResetBtnType type) const
{
    // Changing the rivals is free, and so is the invalid state.
    return type == ResetBtnType::BuyTimes ? buyTimesCost : type == ResetBtnType::ResetCDTime ? resetcost : 0;
}

void ArenaMgr::ResetBtnClicked()
{
    // The type is worked out anew at the click, so the action fits the current state even if the
    // button was drawn earlier.
    switch (GetResetBtnType())
    {
    case ResetBtnType::BuyTimes:
        return BuyMoreBattleTimes();
    case ResetBtnType::ChangeEnemy:
        return ChangeEnemy();
    case ResetBtnType::ResetCDTime:
        return ResetArenaCD();
    case ResetBtnType::Invalid:
        return;
    }
}

void ArenaMgr::ChangeEnemy()
{
    NetMsg_Arena::Send(Request(CHANGE_ENEMY),
                       [](const NetMsg_Arena::Reply& reply)
                       {
                           Instance().UpdateArenaData(*reply);
                           if (UIArena* const view = OpenArena())
                           {
                               view->Refresh(); // somebody may have taken his place
                           }
                       });
}

void ArenaMgr::BuyMoreBattleTimes()
{
    int32_t most = 0;
    // The privilege limit is checked first, and the price only if another purchase is still
    // allowed.
    if (!PrivilegeDataMgr::CheckCnt(Privilege::arenaMaxCount, buyTimes, most) || LacksGold(buyTimesCost))
    {
        return;
    }
    // A free purchase goes through without a question.
    if (buyTimesCost < 1)
    {
        return Buy(BUY_TIMES);
    }
    const std::string question =
        CONFIG_chineseString::ChineseString::GetWithDefault("ARENA_BATTLETIMES_CONSUME_TIP", "");
    UIMsgBox::Ask(FormatText(question, buyTimesCost), [] { Instance().Buy(BUY_TIMES); });
}

void ArenaMgr::ResetArenaCD()
{
    if (PrivilegeDataMgr::CheckIsEnable(Privilege::isAllowResetArena) && !LacksGold(resetcost))
    {
        UIMsgBox::Ask(FormatText(Text(TextKey::AskToResetArena), resetcost), [] { Instance().Buy(CLEAR_TIME); });
    }
}

// Both purchases end here. The timer is restarted because either may change whether a wait
// applies: new attempts can start the countdown, and a cleared wait ends it. The rivals stay the
// same, so only the labels, the time and the button are redrawn.
void ArenaMgr::Buy(eArenaType type)
{
    NetMsg_Arena::Send(Request(type),
                       [](const NetMsg_Arena::Reply& reply)
                       {
                           ArenaMgr& arena = Instance();
                           arena.UpdateArenaData(*reply);
                           arena.RunTimer();
                           if (const UIArena* const view = OpenArena())
                           {
                               view->RefreshLabels();
                               view->RefreshUICDTime();
                               view->RefreshOprationBtnAndConsumeLabel();
                           }
                       });
}

// --- the wait for the next challenge

void ArenaMgr::RunTimer()
{
    // The old subscription ends first; otherwise each reply would add another one and the time
    // would run down several times per second.
    mainArenaAction();
    // Without attempts the button sells attempts and the wait has no effect on it, so nothing is
    // counted. A positive value here also guarantees the record that Tick uses unchecked.
    if (m_MyArenaData && m_MyArenaData->remaincount() > 0 && m_MyArenaData->cdtime() > 0)
    {
        mainArenaAction = MultiTasks::RealTimeCounter::Subscribe([this] { Tick(); }, TimeUtil::ONE_SECOND_MILLIS);
    }
}

/// Each value stays for a second, so the window shows the one before the change.
void ArenaMgr::Tick()
{
    // From a wait of 2, the first tick draws 2 and stores 1, the second draws 1 and stores 0, and
    // the third draws 0 and ends the countdown. The value is stored even when no window is open,
    // so it is right when the player returns.
    const int64_t seconds = m_MyArenaData->cdtime();
    const UIArena* const view = OpenArena();
    if (view)
    {
        view->RefreshUICDTime();
    }
    if (seconds > 0)
    {
        return m_MyArenaData->set_cdtime(seconds - 1);
    }
    mainArenaAction();
    // The button changes its meaning once the wait is over, so it is drawn again only at the end
    // and not at each tick.
    if (view)
    {
        view->RefreshOprationBtnAndConsumeLabel();
    }
}

// --- fights

void ArenaMgr::ReqMsgArenaFightPrepare(const std::string& userId)
{
    MsgArenaRequest request = Request(ARENA_FIGHT_PREPARE);
    request.set_userid(userId);
    NetMsg_Arena::Send(
        request,
        [](const NetMsg_Arena::Reply& reply)
        {
            // The id is kept before the lineup window opens, because ArenaEmbattleLogic reads it
            // later to start the fight.
            Instance().m_ArenaEnemyUUID = reply->arenadata().userid();
            // Without the arena's table row the lineup window is not shown, and the error goes to
            // the log.
            if (!ArenaCfgHelper::GetArenaInfoConfig())
            {
                return engine::Log::Error("Arena Config not found!");
            }
            ArenaEmbattleLogic::ShowAtkEmbattleView({reply->atklist().begin(), reply->atklist().end()});
        },
        [](int32_t code, const std::string& reason)
        {
            if (code != NetworkTask::TimeOutCode)
            {
                // Somebody has taken his place, and with it his rivals.
                UIMsgTips::Show(reason);
                Instance().EnterArenaMainView();
            }
        });
}

void ArenaMgr::ShowDefAdjustView()
{
    if (!m_MyArenaData)
    {
        return;
    }
    // The defence window gets the ids that the server last reported, in the same order.
    std::vector<std::string> heroes;
    std::ranges::transform(m_MyArenaData->heros(), std::back_inserter(heroes), &HeroData::heroid);
    ArenaEmbattleLogic::ShowDefEmbattleView(heroes);
}

void ArenaMgr::ShowRankChangeView(const HistoryRankingRise& history)
{
    // A smaller number is a better place: coming to 5 with a former best of 8 is a new record,
    // while coming to 9 is merely a rise.
    const bool isBest = history.currentranking() < history.historyranking();
    ArenaRankTipView::ShowWithType(isBest ? ArenaTipType::Rank_Max : ArenaTipType::Rank_Up, history.historyranking(),
                                   history.currentranking(), history.rankingup());
}

void ArenaMgr::ReqArenaBattleRecord()
{
    NetMsg_Arena::Send(Request(ARENA_RECORD),
                       [](const NetMsg_Arena::Reply& reply)
                       {
                           // The reply's list is copied, since the records window outlives the
                           // reply.
                           Instance().UpdateRecordList({reply->listrecord().begin(), reply->listrecord().end()});
                           Instance().RequestEnterArenaMainView(RefreshArena); // it may tell of places that he lost
                       });
}

void ArenaMgr::UpdateRecordList(Arena::RecordList records)
{
    // Drops the cached hurt values of records that the server no longer lists, so the cache cannot
    // outgrow the list. This has to come before the list is moved into the window.
    std::erase_if(m_battleRecordTable, [&records](const auto& known)
                  { return std::ranges::count(records, known.first, &ArenaRecord::recordid) == 0; });
    UIArenaRecord::ShowView(std::move(records));
}

void ArenaMgr::ShowBattleResult(int32_t record)
{
    // Hurt values already fetched are shown at once, without a request.
    if (const auto known = m_battleRecordTable.find(record); known != m_battleRecordTable.end())
    {
        return HurtInfoLogic::ShowPVPViewWithHurtValues(known->second);
    }
    MsgArenaRequest request = Request(GET_HURT_VALUE);
    request.set_recordid(record);
    NetMsg_Arena::Send(request,
                       [record](const NetMsg_Arena::Reply& reply)
                       {
                           std::vector<battle::HurtValue> hurts;
                           std::ranges::transform(reply->hurtvalue(), std::back_inserter(hurts),
                                                  battle::HurtValue::createWithServiceData);
                           // Stored under the id that was asked for, so the next look at the same
                           // record is answered from here until the list drops it.
                           Instance().m_battleRecordTable[record] = hurts;
                           HurtInfoLogic::ShowPVPViewWithHurtValues(hurts);
                       });
}

// --- rewards for the best place

void ArenaMgr::ReqArenaHistoryRankRewardView()
{
    NetMsg_Arena::Send(Request(HIS_RANK_REWARD_VIEW),
                       [](const NetMsg_Arena::Reply& reply)
                       {
                           ArenaMgr& arena = Instance();
                           arena.UpdateArenaData(*reply);
                           // The reply need not carry arena data, and without any the best place
                           // is unknown, so the window stays shut.
                           if (arena.m_MyArenaData)
                           {
                               ArenaRankRewardLogic::ShowView(arena.m_MyArenaData->maxplace(), arena.historyReward);
                           }
                       });
}

void ArenaMgr::ReqArenaHistoryRankRewardGain(const ArenaHistoryRewardCfg& cfg)
{
    MsgArenaRequest request = Request(HIS_RANK_GET_REWARD);
    request.set_historyrewardid(cfg.stageId);
    // The reward text is copied into the handler, because cfg is only a reference and the answer
    // comes later.
    const auto take = [rewards = cfg.reward](const NetMsg_Arena::Reply& reply)
    {
        // A reply can arrive and still refuse the reward, so its result is checked apart from the
        // failure handler below. A refusal changes no state.
        if (reply->gainrewardresult() != ARENA_SUCCESS)
        {
            UIMsgTips::ShowText(TextKey::ArenaActionFailed);
            return;
        }
        // What is shown comes from the table's text, not from the reply: "2_50,5_100" gives two
        // items.
        ShowRewardLogic::ShowRewardView(ShowRewardLogic::RewardID::arenaHistoryRank, ParseRewards(rewards, ',', '_'),
                                        {.isButtonShow = true, .clickShowTip = true, .showTip = true});
        ArenaMgr& arena = Instance();
        arena.UpdateArenaData(*reply);
        if (arena.m_MyArenaData)
        {
            // Runs after the update, so the reward window gets the history that already includes
            // this claim.
            ArenaRankRewardLogic::UpdateView(arena.m_MyArenaData->maxplace(), arena.historyReward);
        }
    };
    const auto onFailure = [](int32_t code, const std::string&)
    {
        if (code != NetworkTask::TimeOutCode) // then the request is sent again
        {
            UIMsgTips::ShowText("recv failed");
        }
    };
    NetMsg_Arena::Send(request, take, onFailure);
}
