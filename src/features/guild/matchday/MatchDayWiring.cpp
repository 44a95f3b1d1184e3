#include "guild/matchday/MatchDayWiring.h"

#include "core/CoreHooks.h"
#include "guild/matchday/GCompCountDown.h"
#include "guild/matchday/GroupPrepareLeftPanel.h"
#include "guild/matchday/NetMsg_GroupCompPrepare.h"
#include "guild/matchday/NetMsg_GroupCompetitionBattle.h"
#include "guild/matchday/SceneGroupPrepare.h"
#include "guild/matchday/UIGroupPrepare.h"
#include "ui/ViewHooks.h"

void WireMatchDay()
{
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_GroupCompPrepare", NetMsg_GroupCompPrepare::Init});
    CoreHooks::Instance().loginRegistrations.push_back(
        {"NetMsg_GroupCompetitionBattle", NetMsg_GroupCompetitionBattle::Init});
    engine::ComponentType::Register(SceneGroupPrepare::StaticType());
    ViewHooks& views = ViewHooks::Instance();
    views.Add<GCompCountDownView>();
    views.Add<UIGroupPrepare>();
}
