#include "guild/competition/CompetitionWiring.h"

#include "core/CoreHooks.h"
#include "guild/competition/GCompGenPanel.h"
#include "guild/competition/GCompMainIcon.h"
#include "guild/competition/GCompMainLogic.h"
#include "guild/competition/GCompMainView.h"
#include "guild/competition/GCompRuleView.h"
#include "guild/competition/GCompTimeManager.h"
#include "guild/competition/NetMsg_GroupCompetition.h"
#include "script/ScriptClass.h"
#include "ui/ViewHooks.h"

static void DescribeCompetition()
{
    ScriptClass<>("Quillmere.GCompMainLogic")
        .Static("ShowView", GCompMainLogic::ShowView)
        .Static("ShowViewFromGroupMain", GCompMainLogic::ShowViewFromGroupMain)
        .Static("ShowLastSessionView", GCompMainLogic::ShowLastSessionView)
        .Static("ToPreparationScene", GCompMainLogic::ToPreparationScene)
        .Static("IfCanGoIntoPrepareScene",
                []
                {
                    const auto [canEnter, tip] = GCompMainLogic::IfCanGoIntoPrepareScene();
                    return ScriptValue::List{canEnter, tip};
                });
    ScriptClass<GCompTimeManager>("Quillmere.GCompTimeManager")
        .Instance("Instance", &GCompTimeManager::Instance)
        .Field("countDown", &GCompTimeManager::countDown)
        .Method("ResetTimer", &GCompTimeManager::ResetTimer)
        .Method("StopTimer", &GCompTimeManager::StopTimer);
}

void WireCompetition()
{
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_GroupCompetition", NetMsg_GroupCompetition::Init});
    ScriptTypes::Describe({DescribeCompetition});
    engine::ComponentType::Register(GCompMainIcon::StaticType());
    engine::ComponentType::Register(GCompGenPanel::StaticType());
    ViewHooks& views = ViewHooks::Instance();
    views.Add<GCompMainView>();
    views.Add<GCompRuleView>();
}
