/*
 * Connects the guild competition with the rest of the program, through WireCompetition alone. It
 * queues the message setup for the login, hands over the description of the script classes and the
 * competition's events, then registers the component types and the windows. DescribeCompetition
 * isn't called directly but passed to ScriptTypes. A new window or row has to be entered here by
 * hand, since nothing in this code finds them by itself.
 */
#include "guild/competition/CompetitionWiring.h"

#include "core/CoreHooks.h"
#include "guild/competition/GCompAuditionLogic.h"
#include "guild/competition/GCompAuditionView.h"
#include "guild/competition/GCompBracketPanel.h"
#include "guild/competition/GCompGenPanel.h"
#include "guild/competition/GCompGroupInfoView.h"
#include "guild/competition/GCompGroupRankLogic.h"
#include "guild/competition/GCompGroupRankView.h"
#include "guild/competition/GCompGuessCreationView.h"
#include "guild/competition/GCompLivePlaybackView.h"
#include "guild/competition/GCompMainIcon.h"
#include "guild/competition/GCompMainLogic.h"
#include "guild/competition/GCompMainView.h"
#include "guild/competition/GCompMatchGuessLogic.h"
#include "guild/competition/GCompMatchGuessView.h"
#include "guild/competition/GCompPMDLogic.h"
#include "guild/competition/GCompPMDView.h"
#include "guild/competition/GCompPersonalRankLogic.h"
#include "guild/competition/GCompPersonalRankView.h"
#include "guild/competition/GCompRewardLogic.h"
#include "guild/competition/GCompRewardView.h"
#include "guild/competition/GCompRuleView.h"
#include "guild/competition/GCompTimeManager.h"
#include "guild/competition/GCompTwoSide.h"
#include "guild/competition/GCompTypes.h"
#include "guild/competition/NetMsg_GroupCompetition.h"
#include "script/ScriptClass.h"
#include "script/ScriptType.h"
#include "ui/ViewHooks.h"

// The names in quotes are what scripts use, so a C++ function can be renamed without touching
// them, while a changed string breaks its callers. Classes that offer nothing but static functions
// are described without a type; the two with an Instance name theirs.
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
                    // The result is taken apart into a list, so a script gets two values in this
                    // order: whether entry is allowed, then the tip.
                    const auto [canEnter, tip] = GCompMainLogic::IfCanGoIntoPrepareScene();
                    return ScriptValue::List{canEnter, tip};
                });
    // UpdateFrequency belongs to GCompAuditionViewData in C++, but scripts find it under
    // GCompAuditionLogic.
    ScriptClass<>("Quillmere.GCompAuditionLogic")
        .Static("ShowView", GCompAuditionLogic::ShowView)
        .Static("ShowLastSessionData", GCompAuditionLogic::ShowLastSessionData)
        .Static("UpdateFrequency", GCompAuditionViewData::UpdateFrequency);
    ScriptClass<>("Quillmere.GCompMatchGuessLogic").Static("ShowView", GCompMatchGuessLogic::ShowView);
    ScriptClass<>("Quillmere.GCompGroupRankLogic").Static("ShowView", GCompGroupRankLogic::ShowView);
    ScriptClass<>("Quillmere.GCompRewardLogic").Static("ShowView", GCompRewardLogic::ShowView);
    ScriptClass<GCompPMDLogic>("Quillmere.GCompPMDLogic")
        .Instance("Instance", &GCompPMDLogic::Instance)
        .Static("IsInGCompView", GCompPMDLogic::IsInGCompView);
    // countDown and the two timer methods belong to the object, so a script has to fetch Instance
    // before it can use them.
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
    ScriptTypes::AddEvents<GCompEvent>();
    // Pointers, because the elements of a braced list are copies, and what gets registered should
    // be the very object StaticType returns.
    for (const engine::ComponentType* type :
         {&GCompMainIcon::StaticType(), &GCompGenPanel::StaticType(), &GCompTwoSide::StaticType(),
          &GCompTwoSide2::StaticType(), &GComp16Panel::StaticType(), &GComp8Panel::StaticType(),
          &GCompAudutionItem::StaticType(), &GCompMatchGuessItem::StaticType(), &GCompLivePlaybackMsg::StaticType(),
          &GCompGroupRankItem::StaticType(), &GCompPersonalRankItem::StaticType(), &GCompRewardItem::StaticType()})
    {
        engine::ComponentType::Register(*type);
    }
    // Windows go to ViewHooks, the rows and panels above to ComponentType.
    ViewHooks& views = ViewHooks::Instance();
    views.Add<GCompAuditionView>();
    views.Add<GCompGuessCreationView>();
    views.Add<GCompLivePlaybackView>();
    views.Add<GCompMatchGuessView>();
    views.Add<GCompGroupInfoView>();
    views.Add<GCompGroupRankView>();
    views.Add<GCompMainView>();
    views.Add<GCompPersonalRankView>();
    views.Add<GCompPMDView>();
    views.Add<GCompRewardView>();
    views.Add<GCompRuleView>();
}
