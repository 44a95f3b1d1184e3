/*
 * Hooks the team battle into the rest of the client: scripts, network, views, chat links and
 * battles each get their entry from WireTeamBattle. It mostly hands over functions and types for
 * others to call later, so the feature's own logic runs when a login, a view, a link or a battle
 * asks for it. DescribePrices goes the same way, as a function that ScriptTypes receives, and
 * gives scripts the price table without out parameters.
 */
#include "battle/BattleHooks.h"
#include "battle/BattleKinds.h"
#include "campaign/CopyCfg.h"
#include "chat/text/HyperLinkFactory.h"
#include "core/CoreHooks.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "script/ScriptClass.h"
#include "script/ScriptType.h"
#include "teambattle/NetMsg_TeamBatlle.h"
#include "teambattle/TeamBattleChallengeView.h"
#include "teambattle/TeamBattleCreateView.h"
#include "teambattle/TeamBattleEmbattleLogic.h"
#include "teambattle/TeamBattleExchangeItemView.h"
#include "teambattle/TeamBattleExchangeView.h"
#include "teambattle/TeamBattleFightView.h"
#include "teambattle/TeamBattleHyPerLink.h"
#include "teambattle/TeamBattleInviteView.h"
#include "teambattle/TeamBattleJoinView.h"
#include "teambattle/TeamBattleMainView.h"
#include "teambattle/TeamBattlePlayerView.h"
#include "teambattle/TeamBattleRuleView.h"
#include "teambattle/TeamBattleTables.h"
#include "teambattle/TeamBattleTipMessages.h"
#include "teambattle/TeamBattleWinLogic.h"
#include "teambattle/TeamBattleWinView.h"
#include "ui/ViewHooks.h"

/// The answer, then what else the client would get with it.
static void DescribePrices()
{
    ScriptClass<>("Quillmere.TeamBattleCostCfgHelper")
        .Static("GetTotalChallengeTimesNoOut",
                [](const std::string& hardId, int32_t buyTimes)
                {
                    // The table writes this second number through the pointer, which a script
                    // can't pass. The script gets both in one list, the return value first.
                    int32_t times = 0;
                    const int32_t all =
                        TeamBattleCostCfgHelper::Instance().GetTotalChallengeTimes(hardId, buyTimes, &times);
                    return ScriptValue::List{all, times};
                })
        .Static("GetCostInfoNoOut",
                [](const std::string& hardId, int32_t purchase)
                {
                    const auto price = TeamBattleCostCfgHelper::Instance().GetCostInfo(hardId, purchase);
                    // The list has two entries even when there is no price, so a script can read
                    // both places without checking its length. With a price, the first is a
                    // TagItemInfo newly made from the cost.
                    return price ? ScriptValue::List{std::make_shared<TagItemInfo>(price->cost), price->name}
                                 : ScriptValue::List{ScriptValue(), std::string()};
                });
}

void WireTeamBattle()
{
    ScriptTypes::Describe({DescribePrices});
    ScriptTypes::AddEvents<TeamBattleTeamChange>();
    // Init is only stored here under its name; the handlers it adds don't exist until the login
    // registrations are run.
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_TeamBatlle", NetMsg_TeamBatlle::Init});
    ViewHooks& views = ViewHooks::Instance();
    views.Add<TeamBattleFightView>();
    views.Add<TeamBattleWinView>();
    views.Add<TeamBattleMainView>();
    views.Add<TeamBattleCreateView>();
    views.Add<TeamBattleJoinView>();
    views.Add<TeamBattleInviteView>();
    views.Add<TeamBattleRuleView>();
    views.Add<TeamBattleChallengeView>();
    views.Add<TeamBattlePlayerView>();
    views.Add<TeamBattleExchangeView>();
    views.Add<TeamBattleExchangeItemView>();
    // The instance is fetched when the callback runs, not while the wiring is done.
    views.whenMainCityRecovered.emplace_back([] { TeamBattleTipMessages::Instance().CheckAndShowMessage(); });
    HyperLinkFactory::Add(ChatService::Team, std::make_shared<TeamBattleHyPerLink>());
    BattleHooks::Instance().setTeamBattleViewData = TeamBattleFightLogic::SetBatteViewData;
    // Ties the copy type to its mode, its end and its screen. The endName repeats the name of the
    // end function as text, so look at both when renaming.
    BattleKinds::Enter(CopyType::COPY_TEAM_BATTLE, {.mode = eBattleMode::THREE_TEAM_PK,
                                                    .end = TeamBattleWinLogic::TeamBattleResult,
                                                    .endName = "TeamBattleResult",
                                                    .screen = TeamBattleFightLogic::ShowView,
                                                    .looksAtTheFallen = false});
}
