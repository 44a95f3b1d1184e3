/*
 * Enters the match day's parts into the client's registries: event types, network start-up, the
 * battle kind, the scene component and the views. Almost nothing runs here; functions and types
 * are handed over for later use. A new screen of this folder needs its own line among the views.
 */
#include "guild/matchday/MatchDayWiring.h"

#include "battle/BattleKinds.h"
#include "campaign/CopyCfg.h"
#include "core/CoreHooks.h"
#include "guild/matchday/GCompBattleResultView.h"
#include "guild/matchday/GCompCountDown.h"
#include "guild/matchday/GCompEmbattle.h"
#include "guild/matchday/GCompMatchBattle.h"
#include "guild/matchday/GCompPersonalMatchingView.h"
#include "guild/matchday/GCompStartBattleView.h"
#include "guild/matchday/GCompTeamCreationView.h"
#include "guild/matchday/GCompTeamMatchingView.h"
#include "guild/matchday/GroupCompetitionBattleLogic.h"
#include "guild/matchday/GroupCompetitionBattleView.h"
#include "guild/matchday/GroupPrepareData.h"
#include "guild/matchday/GroupPrepareLeftPanel.h"
#include "guild/matchday/NetMsg_GroupCompPrepare.h"
#include "guild/matchday/NetMsg_GroupCompetitionBattle.h"
#include "guild/matchday/SceneGroupPrepare.h"
#include "guild/matchday/UIGroupPrepare.h"
#include "guild/matchday/UITeamMatchBattleResultView.h"
#include "script/ScriptType.h"
#include "ui/ViewHooks.h"

void WireMatchDay()
{
    ScriptTypes::AddEvents<MatchEvent, SceneGroupPreparEnum>();
    // Init is only handed over here, not called; the same goes for the battle messages below.
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_GroupCompPrepare", NetMsg_GroupCompPrepare::Init});
    CoreHooks::Instance().loginRegistrations.push_back(
        {"NetMsg_GroupCompetitionBattle", NetMsg_GroupCompetitionBattle::Init});
    // Ties this copy type to its result handler and its screen. The endName is a separate string
    // with its own spelling, so renaming the function doesn't change it. The screen's lambda
    // fetches the logic object only when it is called.
    BattleKinds::Enter(CopyType::COPY_TYPE_GROUP_COMPETITION,
                       {.mode = eBattleMode::PVP,
                        .end = GCompEmbattleHelper::HandleBattleGroupCompetitionResult,
                        .endName = "HandlerBattleGroupCompetitionResult",
                        .screen = [] { return GroupCompetitionBattleLogic::Instance().ShowView(); }});
    // The scene's component isn't a view, so it is registered by its type instead of through
    // ViewHooks.
    engine::ComponentType::Register(SceneGroupPrepare::StaticType());
    ViewHooks& views = ViewHooks::Instance();
    views.Add<GCompBattleResultView>();
    views.Add<GCompCountDownView>();
    views.Add<GCompPersonalMatchingView>();
    views.Add<GroupCompetitionBattleView>();
    views.Add<GCompTeamCreationView>();
    views.Add<GCompTeamMatchingView>();
    views.Add<UIGCompStartBattleView>();
    views.Add<UIGroupPrepare>();
    views.Add<UITeamMatchBattleResultView>();
}
