/*
 * Ties the arena to the rest of the client. WireArena registers the manager with scripts, the
 * message handler with login, the way in with navigation, the battle's ending with the battle
 * kinds and the windows with the view hooks. The functions above it are handed over there and do
 * their work when a script or a finished battle calls them. A finished battle goes to the result
 * screen first and then, through NetMsg_Arena, to the server.
 */
#include "arena/ArenaMgr.h"
#include "arena/ArenaRankRewardView.h"
#include "arena/ArenaRankTipView.h"
#include "arena/ArenaScoreView.h"
#include "arena/NetMsg_Arena.h"
#include "arena/UIArena.h"
#include "arena/UIArenaEnemyInfo.h"
#include "arena/UIArenaRecord.h"
#include "arena/UIArenaRules.h"
#include "arena/UIPVPEntry.h"
#include "battle/BattleKinds.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "campaign/CopyCfg.h"
#include "core/CoreHooks.h"
#include "navigation/GotoUtil.h"
#include "protocol/ArenaService/ArenaService.pb.h"
#include "protocol/ProtobufHelper.h"
#include "script/ScriptClass.h"
#include "script/ScriptType.h"
#include "ui/ViewHooks.h"

namespace
{

/// The campaign's screen shows the result, and the ladder hears of it.
void EndArenaBattle(bool isWin, int32_t restTime)
{
    BattleResultLogicMgr::ReportAndShow(isWin, restTime);
    // Without clearing data no finish message goes out, since the damage to send comes from it.
    if (const auto& result = BattleResultLogicMgr::Instance().clearingData())
    {
        // The enemy's id is read from the manager only now, so it must still be that of the enemy
        // just fought. The 1 matters beyond the request: SendMsgArenaFightFinish compares it again
        // before it shows a change of rank.
        NetMsg_Arena::SendMsgArenaFightFinish(ArenaMgr::Instance().GetArenaEnemyUUID(), isWin ? 1 : 0,
                                              result->hurtValues);
    }
}

/// Each record comes as pb.encode writes it.
void UpdateRecordList(ArenaMgr& arena, const std::vector<std::string>& records)
{
    Arena::RecordList list;
    for (const std::string& bytes : records)
    {
        // A record that can't be read is left out and the rest keep their order: three given, the
        // second unreadable, makes a list of two.
        if (const auto record = ProtobufHelper::DeSerialize<ArenaService::ArenaRecord>(bytes))
        {
            list.push_back(*record);
        }
    }
    arena.UpdateRecordList(std::move(list));
}

void DescribeArena()
{
    // UpdateRecordList is bound to the function above, not to the manager's own method, because
    // scripts hand over encoded bytes.
    ScriptClass<ArenaMgr>("Quillmere.ArenaMgr")
        .Instance("instance", &ArenaMgr::Instance)
        .Method("Clear", &ArenaMgr::Clear)
        .Method("EnterArenaMainView", &ArenaMgr::EnterArenaMainView)
        .Method("GetArenaEnemyUUID", &ArenaMgr::GetArenaEnemyUUID)
        .Method("UpdateRecordList", UpdateRecordList)
        .Method("ReqMsgArenaFightPrepare", [](ArenaMgr& arena, const std::string& userId, const ScriptValue&)
                { arena.ReqMsgArenaFightPrepare(userId); }) // what he wears isn't sent
        .Method("ReqArenaBattleRecord", &ArenaMgr::ReqArenaBattleRecord)
        .Method("ShowDefAdjustView", &ArenaMgr::ShowDefAdjustView)
        .Method("ResetBtnClicked", &ArenaMgr::ResetBtnClicked)
        .Method("ReqArenaHistoryRankRewardView", &ArenaMgr::ReqArenaHistoryRankRewardView);
}

} // namespace

void WireArena()
{
    ScriptTypes::Describe({DescribeArena});
    ScriptTypes::AddEvents<Arena::ArenaEvents>();
    // Init is passed on, not called: it has to run at login.
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_Arena", NetMsg_Arena::Init});
    GotoUtil::Add(GoToType::TO_ARENA, [] { ArenaMgr::Instance().EnterArenaMainView(); });
    BattleKinds::Enter(CopyType::COPY_TYPE_ARENA,
                       {.mode = eBattleMode::PVP, .end = EndArenaBattle, .endName = "ArenaBattleResult"});

    ViewHooks& views = ViewHooks::Instance();
    views.Add<ArenaRankRewardView>();
    views.Add<ArenaRankTipView>();
    views.Add<ArenaScoreView>();
    views.Add<UIArena>();
    views.Add<UIArenaEnemyInfo>();
    views.Add<UIArenaRecord>();
    views.Add<UIArenaRules>();
    views.Add<UIPVPEntry>();
}
