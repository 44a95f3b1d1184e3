/*
 * Takes a battle from its last blow to the result's screen and the report to the server.
 * HandleBattleResult gathers what the battle left behind into m_clearingData; Show notes the
 * outcome, starts the music and calls ShowView at once or after a pause; ShowView picks the screen
 * by the kind of level. The report is sent through SendBattleResultMsg, which reads
 * m_clearingData, so the gathering has to come first. Where a battle, a level or a screen has
 * nothing to show, the player goes back to the main scene.
 */
#include "battle/flow/BattleResultLogicMgr.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/BattleKinds.h"
#include "battle/flow/BattleRateControlLogic.h"
#include "battle/flow/ResultDataModes.h"
#include "battle/rules/DamageSumMgr.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/Character.h"
#include "battle/units/CharacterUtil.h"
#include "battle/units/PlayerMgr.h"
#include "campaign/CopyBattleResultLogic.h"
#include "campaign/CopyCfgHelper.h"
#include "campaign/CopyDataMgr.h"
#include "core/ScriptOverride.h"
#include "core/SoundManager.h"
#include "engine/base/Log.h"
#include "maincity/MainCityOpenWindow.h"
#include "net/NetworkConnectorMgr.h"
#include "net/RequestSender.h"
#include "protocol/CopyService/CopyService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "ui/UIMsgTips.h"

#include <algorithm>
#include <fmt/format.h>

using BattleEnums::eBattleStatus;

namespace
{

constexpr float ShowDelay = 2.5f; // seconds, in which the units celebrate

/// Nobody fell: 3.
int32_t StarsOf(const PlayerMgr& units)
{
    // One fallen unit leaves 2 stars, two or more leave 1. It is never less than 1, even after a
    // defeat, so the stars alone don't tell who won.
    return 3 - std::min(units.PlayerDeadCount(), 2);
}

void BookUnits(Battle& battle)
{
    for (const UnitRefs* side : {&battle.units.GetPlayerList(), &battle.units.GetMonsterList()})
    {
        for (const engine::Ref<Character>& unit : *side)
        {
            // The lists may hold empty references.
            if (unit)
            {
                battle.statistics.AddCharacterDamageValue(*unit, CharacterUtil::IsDieWithOutRivival(*unit));
            }
        }
    }
}

bool IsWon(const BattleKind& kind, bool isWin, int32_t restTime)
{
    // With restTime 0 a won fight counts as lost where the kind is won only in time, and as won
    // elsewhere. With restTime 5 it is won in both.
    return isWin && (restTime > 0 || !kind.isWonOnlyInTime);
}

/// The player's team without himself; nobody in the prologue, whose heroes aren't his.
std::vector<std::string> HeroesIn(const Battle& battle, int32_t levelId)
{
    std::vector<std::string> heroes;
    if (levelId != BattleInfo::PrologueLevel)
    {
        for (const BattleRoleControl::Role& role : battle.teams.GetOurTeamRoleDataWithIndex(0))
        {
            if (!role->IsMainPlayer)
            {
                heroes.push_back(role->UUID);
            }
        }
    }
    return heroes;
}

} // namespace

// --- from the end of the fight to the result's screen

void BattleResultLogicMgr::HandleBattleResult(Battle& battle, eBattleStatus status, bool isImmedShow)
{
    SCRIPT_OVERRIDE("BattleResultLogicMgr", "HandleBattleResult", status, isImmedShow);
    // Stands before the early return, so the battle's speed ends on that way too.
    BattleRateControlLogic::Clean();
    if (battle.info.NoNeedShowBattleResult)
    {
        // Leaves before anything is booked, so m_clearingData isn't touched and no report follows
        // from here.
        MainCityOpenWindow::BackMainSceen({});
        return;
    }
    // Has to run before ListHurtValue below, which would otherwise lack the units still in the
    // lists.
    BookUnits(battle);
    if (IResultData* data = battle.resultData.GetMode())
    {
        // Before the gathering too, so that whatever the mode still changes in the battle gets
        // into the result. Not every battle has such data.
        data->FinishBattle();
    }
    // Replaces the former result as a whole. The later steps read this one, not the battle's
    // running numbers.
    m_clearingData = BattleClearingData{
        .tagDropGoods = battle.info.m_ItemList,
        .hurtValues = battle.statistics.ListHurtValue(),
        .starLevel = StarsOf(battle.units),
        .m_RestTime = BattleHooks::Instance().restTime(),
        .levelId = battle.info.CopyID,
        .m_nCurRound = battle.info.CurrentRound,
        .m_count = battle.info.TotalRound,
        .m_BattleTotalTime = battle.info.TotalCostTime,
    };
    Show(status, isImmedShow);
}

void BattleResultLogicMgr::Show(eBattleStatus status, bool isImmedShow)
{
    SCRIPT_OVERRIDE("BattleResultLogicMgr", "Show", status, isImmedShow);
    const auto level = m_clearingData ? CopyCfgHelper::Instance().GetCopyCfg(m_clearingData->levelId) : nullptr;
    if (!level)
    {
        MainCityOpenWindow::BackMainSceen({});
        return;
    }
    const bool isWin = status == eBattleStatus::Win;
    const int32_t restTime = m_clearingData->m_RestTime;
    // Follows the status alone; the time limit that IsWon weighs plays no part in this record.
    CopyDataMgr::Instance().GetCopyLevelRecordByLevelID(level->levelID)->state = isWin ? 1 : -1;
    PlaySound(*level, isWin, restTime);
    if (isImmedShow)
    {
        ShowView(*level, isWin, restTime);
        return;
    }
    // Whoever leaves the battle meanwhile sees no result.
    Battle::Current().events.RegisterForDelay(ShowDelay, [=] { Instance().ShowView(*level, isWin, restTime); });
}

void BattleResultLogicMgr::ShowView(const CopyCfg& level, bool isWin, int32_t restTime)
{
    SCRIPT_OVERRIDE("BattleResultLogicMgr", "ShowView", level, isWin, restTime);
    if (NetworkConnectorMgr& connector = NetworkConnectorMgr::Instance(); connector.IsSessionOver())
    {
        return connector.showConnectErrorTips(); // the server will never hear of it; another box may hide the way out
    }
    const BattleKind& kind = BattleKinds::Of(level.levelType);
    // The script's function is chosen by the kind's endName, and it goes before the built-in
    // screen.
    ScriptOverride::Place script("BattleResultLogicMgr", kind.endName);
    if (script.IsReplaced())
    {
        // Gets the bare status, whereas kind.end gets the verdict of IsWon: a win with restTime 0
        // in a kind won only in time is true here and false there.
        script.Call(isWin, restTime);
    }
    else if (kind.end)
    {
        kind.end(IsWon(kind, isWin, restTime), restTime);
    }
    else
    {
        engine::Log::Error("BattleResultLogicMgr::ShowView type = {}结算界面不存在！", level.levelType);
        MainCityOpenWindow::BackMainSceen({});
        // Without a screen there is no sound for it either.
        return;
    }
    PlaySoundOnShowView(IsWon(kind, isWin, restTime));
}

// --- sounds

void BattleResultLogicMgr::PlaySound(const CopyCfg& level, bool isWin, int32_t restTime)
{
    SCRIPT_OVERRIDE("BattleResultLogicMgr", "PlaySound", level, isWin, restTime);
    SoundManager::Instance().StopBgSound();
    const BattleKind& kind = BattleKinds::Of(level.levelType);
    // A kind with soundsWon gets the winner's music even after a defeat. The effect in ShowView
    // has no such exception and goes by IsWon.
    PlayDefaultSound(kind.soundsWon || IsWon(kind, isWin, restTime));
}

void BattleResultLogicMgr::PlayDefaultSound(bool isWin)
{
    SoundManager::Instance().PlayBgSound(
        isWin ? "Assets/Audio/Scene/Battle/bg_win.mp3" : "Assets/Audio/Scene/Battle/bg_lose.mp3", false);
}

void BattleResultLogicMgr::PlaySoundOnShowView(bool isWin)
{
    SCRIPT_OVERRIDE("BattleResultLogicMgr", "PlaySoundOnShowView", isWin);
    if (isWin)
    {
        SoundManager::Instance().PlayEffectSound("Assets/Audio/UI/UI_Win.mp3");
    }
}

// --- the report

void BattleResultLogicMgr::SendBattleResultMsg(int32_t levelId,
                                               std::function<void(const CopyService::MsgCopyResponse&)> onAnswer,
                                               int32_t battleStatus,
                                               const std::function<void(CopyService::MsgCopyRequest&)>& complete)
{
    SCRIPT_OVERRIDE("BattleResultLogicMgr", "SendBattleResultMsg", levelId, onAnswer, battleStatus, complete);
    // Without a gathered result nothing is sent and onAnswer isn't called, so a caller who waits
    // for it to open a screen gets none.
    if (!m_clearingData)
    {
        return;
    }
    Battle& battle = Battle::Current();
    if (!battle.info.IsReported)
    {
        if (onAnswer)
        {
            // Battles that aren't reported answer themselves at once with an empty response, so
            // the caller's screen opens the same way. It must cope with empty fields, and complete
            // isn't called.
            onAnswer({});
        }
        return;
    }
    const auto level = CopyCfgHelper::Instance().GetCopyCfg(levelId);
    const bool isWarfare = level && level->levelType == CopyType::COPY_TYPE_WARFARE;

    CopyService::MsgCopyRequest request;
    request.set_requesttype(CopyService::BATTLE_CLEARING);
    CopyService::TagBattleData& data = *request.mutable_tagbattledata();
    data.set_levelid(levelId);
    data.set_starlevel(m_clearingData->starLevel);
    data.set_battlestatus(battleStatus);
    // Warfare reports the round it reached, other levels 1: a fight left in round 4 sends 4 or 1.
    data.set_battleclearingtime(isWarfare ? m_clearingData->m_nCurRound : 1);
    data.set_fightresult(battleStatus);
    data.set_fighttime(m_clearingData->m_BattleTotalTime);
    for (std::string& hero : HeroesIn(battle, levelId))
    {
        data.add_heroid(std::move(hero));
    }
    if (complete)
    {
        // Comes last, so a mode can add its own fields to the filled request or overwrite what is
        // there.
        complete(request);
    }

    // The reply may come after the player has left. Holding the battle keeps its info alive for
    // the write below.
    const auto onReply = [battle = battle.shared_from_this(),
                          onAnswer = std::move(onAnswer)](const std::shared_ptr<CopyService::MsgCopyResponse>& reply)
    {
        if (!reply || reply->eresulttype() != CopyService::BATTLE_CLEAR)
        {
            // An empty reply or one of another type ends in the screen of defeat, and onAnswer
            // isn't called.
            CopyBattleResultLogic::ShowLoseView(1);
            return;
        }
        const auto& heroes = reply->tagbattleclearingresult().upheroid();
        // Stored before onAnswer, so the screen it opens can already read these heroes.
        battle->info.m_UpHeroID.assign(heroes.begin(), heroes.end());
        if (onAnswer)
        {
            onAnswer(*reply);
        }
    };
    const auto onFailure = [](int32_t code, const std::string& text)
    {
        if (code != NetworkTask::TimeOutCode) // then the request is sent again
        {
            const std::string message = fmt::format("副本结算服务器错误, {}-{}", code, text);
            engine::Log::Error("{}", message);
            UIMsgTips::Show(message);
            CopyBattleResultLogic::ShowLoseView(1);
        }
    };
    const auto task =
        RequestSender::SendMessage<CopyService::MsgCopyResponse>(MsgDef::MSG_CopyService, request, onReply, onFailure);
    // There may be no task to set this on.
    if (task)
    {
        task->SenderSeqPopupEvent = UISeqPopupExecuteEvent::Wait;
    }
}

// A victory waits for the server: its screen opens in the answer. A defeat is reported without an
// answer, and its screen opens right away. The level 0 used when there is no result isn't sent,
// because SendBattleResultMsg returns first.
void BattleResultLogicMgr::ReportAndShow(bool isWin, int32_t restTime)
{
    BattleResultLogicMgr& results = Instance();
    const int32_t levelId = results.m_clearingData ? results.m_clearingData->levelId : 0;
    if (isWin)
    {
        results.SendBattleResultMsg(
            levelId, [](const auto&) { CopyBattleResultLogic::ShowWinView(); }, CopyService::WIN);
        return;
    }
    results.SendBattleResultMsg(levelId, {}, CopyService::FAIL);
    CopyBattleResultLogic::ShowLoseView(restTime);
}

// True when the records hold no living enemy; the player's own units don't matter. Two dead
// enemies give true, one dead and one alive give false. No result, or one without records, gives
// true as well.
bool BattleResultLogicMgr::Balance() const
{
    return !m_clearingData || std::ranges::none_of(m_clearingData->hurtValues, [](const battle::HurtValue& record)
                                                   { return record.m_Camp == ePlayerCamp::Enemy && !record.isDead; });
}

void BattleResultLogicMgr::ReportFortune(std::function<void(const FortuneResultData&)> show)
{
    const auto battle = Battle::Current().shared_from_this();
    // The cast gives null both when the battle has no mode data and when the data belong to
    // another mode, so the check below covers both.
    const auto* gold = dynamic_cast<const FortuneResultData*>(battle->resultData.GetMode());
    if (!gold)
    {
        engine::Log::Error("[聚宝之地结算数据错误！]");
        MainCityOpenWindow::BackMainSceen({});
        return;
    }
    // The bare pointer is enough here, as SendBattleResultMsg calls this before it returns.
    const auto addGold = [gold](CopyService::MsgCopyRequest& request)
    {
        CopyService::FortuneResult& result = *request.mutable_tagbattledata()->mutable_fortuneresult();
        result.set_gaingoldcount(gold->gainGoldCount);
        result.set_gaingoldpercent(gold->gainGoldPercent);
        result.set_totalhurt(gold->totalHurt);
        result.set_killmonstercount(gold->killMonsterCount);
        result.set_deductgoldcount(gold->deductGoldCount);
    };
    // The report is a WIN in any case, since this mode counts gold. The answer keeps the battle
    // along with the pointer, because gold lies in the battle's own data and show may run much
    // later.
    Instance().SendBattleResultMsg(
        battle->info.CopyID, [battle, gold, show = std::move(show)](const auto&) { show(*gold); }, CopyService::WIN,
        addGold);
}
