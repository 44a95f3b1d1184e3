/*
 * Hands the guild dungeon's entry points to the rest of the game: what login runs, what scripts
 * call by name, the component types, the views and the handler for the end of a boss fight.
 * WireGuildDungeon makes these registrations in one go and opens no view itself. The functions are
 * passed on rather than called, so the singletons that they need are looked up when the call
 * comes.
 */
#include "guild/dungeon/GuildDungeonWiring.h"

#include "battle/BattleKinds.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "campaign/CopyCfg.h"
#include "core/CoreHooks.h"
#include "guild/dungeon/ChoseDistMemberView.h"
#include "guild/dungeon/GroupCopyBattleHelper.h"
#include "guild/dungeon/GroupCopyDetailsView.h"
#include "guild/dungeon/GroupCopyDonateView.h"
#include "guild/dungeon/GroupCopyExBattleView.h"
#include "guild/dungeon/GroupCopyFoundItemView.h"
#include "guild/dungeon/GroupCopyGoOrResetView.h"
#include "guild/dungeon/GroupCopyHurtListView.h"
#include "guild/dungeon/GroupCopyMainLogic.h"
#include "guild/dungeon/GroupCopyMainView.h"
#include "guild/dungeon/GroupCopyMapOpenLogic.h"
#include "guild/dungeon/GroupCopyMapView.h"
#include "guild/dungeon/GroupCopyRecordHolders.h"
#include "guild/dungeon/GroupCopyRewardDistView.h"
#include "guild/dungeon/GroupCopyWarPriceView.h"
#include "guild/dungeon/NetMsg_GroupCopy.h"
#include "guild/dungeon/ServerDamageRankView.h"
#include "guild/dungeon/UITeamHeroItem.h"
#include "script/ScriptClass.h"
#include "ui/ViewHooks.h"

using engine::ComponentType;

static void DescribeDungeon()
{
    ScriptClass<>("Quillmere.GroupCopyMainLogic").Static("ShowGroupCopyUI", GroupCopyMainLogic::ShowGroupCopyUI);
    // GetRecordWithCfg works on an instance, so a lambda takes its place and fetches the holder at
    // each call. The other entries can be passed as they are.
    ScriptClass<>("Quillmere.GroupCopyMapRecordHolder")
        .Static("GetRecordWithCfg", [](const std::string& chapter)
                { return GroupCopyMapRecordHolder::Instance().GetRecordWithCfg(chapter); });
    ScriptClass<>("Quillmere.GroupCopyMapOpenLogic")
        .Static("Show", GroupCopyMapOpenLogic::Show)
        .Static("InitData", GroupCopyMapOpenLogic::InitData)
        .Static("ExcuteOpen", GroupCopyMapOpenLogic::ExcuteOpen);
}

// The caller brings only the outcome and the time. The damage comes from the clearing data, which
// must therefore be filled before the end of the fight is reported.
static void EndFight(bool isWin, int32_t restTime)
{
    const auto& result = BattleResultLogicMgr::Instance().clearingData();
    GroupCopyBattleHelper::Instance().HandleBattleGroupSecretResult(isWin, restTime, result->hurtValues);
}

void WireGuildDungeon()
{
    // Passes init without running it; the data holders are attached only when the login
    // registrations are carried out.
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_GroupCopyCmd", NetMsg_GroupCopyCmd::init});
    ScriptTypes::Describe({DescribeDungeon});
    ComponentType::Register(GroupCopyMapItem::StaticType());
    ComponentType::Register(GroupCopyHurtRankItem::StaticType());
    ComponentType::Register(ChoseDistMemberItem::StaticType());
    ComponentType::Register(ServerRankItemCompoment::StaticType());
    ComponentType::Register(UITeamHeroItem::StaticType());
    ViewHooks& views = ViewHooks::Instance();
    views.Add<GroupCopyMainView>();
    views.Add<GroupCopyRuleView>();
    views.Add<GroupCopyMapView>();
    views.Add<GroupCopyGoOrResetView>();
    views.Add<GroupCopyDetailsView>();
    views.Add<GroupCopyDonateView>();
    views.Add<ServerDamageRankView>();
    views.Add<GroupCopyExBattleView>();
    views.Add<GroupCopyFoundItemView>();
    views.Add<GroupCopyPerhapDropView>();
    views.Add<GroupCopyHurtListView>();
    views.Add<GroupCopyWarPriceView>();
    views.Add<GroupCopyRewardDistView>();
    views.Add<GroupCopyRewardDistLogView>();
    views.Add<ChoseDistMemberView>();
    // Ties EndFight to this copy type alone; a fight of another kind needs an entry of its own.
    BattleKinds::Enter(CopyType::COPY_TYPE_GROUP_BOSS,
                       {.end = EndFight, .endName = "HandlerBattleGroupBossResult", .soundsWon = true});
}
