/*
 * Hands the story's functions, component types and views to the systems that use them, all from
 * one call of WireStory. Battle, network and login code then reach the story through hooks. The
 * two network hooks are shared: this code wraps what is already there and so depends on what ran
 * before it, while the battle's and the login's are simply assigned.
 */
#include "battle/BattleHooks.h"
#include "engine/scene/ComponentType.h"
#include "net/NetworkHooks.h"
#include "script/ScriptType.h"
#include "startup/LoginHooks.h"
#include "story/NetMsg_PlotRec.h"
#include "story/PlotEventContainer.h"
#include "story/PlotPlayMgr.h"
#include "story/PrologueSceneMgr.h"
#include "story/RoleActionCheck.h"
#include "story/assist/AssistEnterLogic.h"
#include "story/assist/PlotSupport.h"
#include "story/timeline/AnimationControl.h"
#include "story/timeline/PlotAnimationLoader.h"
#include "story/timeline/PlotAnimationManager.h"
#include "story/views/PlayEffectView.h"
#include "story/views/UIDynamicTextView.h"
#include "story/views/UIPlotBattleSayView.h"
#include "story/views/UIPlotBubble.h"
#include "story/views/UIPlotPopupSayView.h"
#include "story/views/UIPlotSkipView.h"
#include "ui/ViewHooks.h"

using engine::ComponentType;

namespace
{

void FillBattleHooks()
{
    BattleHooks& battle = BattleHooks::Instance();
    // StartPlay is a member, so a lambda looks up its instance at each call; the others are free
    // functions and are assigned directly.
    battle.startPlot = [](const std::string& plotId) { return PlotPlayMgr::Instance().StartPlay(plotId); };
    battle.heroDamage = PlotSupport::GetHeroDamage;
    battle.checkMyHeroHp = PlotSupport::CheckMyHeroHp;
    battle.checkEnemyHeroHp = PlotSupport::CheckEnemyHeroHp;
    battle.checkMyTeamDie = PlotSupport::CheckMyTeamDie;
    battle.createCacheAssist = PlotSupport::CreateCacheAssist;
}

/// The guide's progress travels in the same way.
void ReportPlots()
{
    NetworkHooks& net = NetworkHooks::Instance();
    // The capture takes the former hook before the assignment replaces it, so the others' progress
    // is still added, and added first. That hook must be callable by then. A second WireStory
    // would wrap this one too and call SetPlotRecord twice for a request.
    net.addClientProgress = [addOthers = net.addClientProgress](request::RequestHeader& header)
    {
        addOthers(header);
        PlotPlayMgr::Instance().SetPlotRecord(header);
    };
    net.whenRequestEnded = [tellOthers = net.whenRequestEnded](int32_t seqId, bool isAnswered)
    {
        tellOthers(seqId, isAnswered);
        PlotPlayMgr::Instance().WhenRequestEnded(seqId, isAnswered);
    };
}

} // namespace

void WireStory()
{
    ScriptTypes::AddEvents<PlotAnimationEnum, PlotSignal>();
    ComponentType::Register(AnimationControl::StaticType());
    ComponentType::Register(PlotAnimationLoader::StaticType());
    ComponentType::Register(PrologueSceneMgr::StaticType());
    ComponentType::Register(RoleActionCheck::StaticType());
    ComponentType::Register(UIPlotBubble::StaticType());

    ViewHooks& views = ViewHooks::Instance();
    views.Add<PlayEffectView>();
    views.Add<UIAssistEnterView>();
    views.Add<UIDynamicTextView>();
    views.Add<UIPlotBattleSayView>();
    views.Add<UIPlotPopupSayView>();
    views.Add<UIPlotSkipView>();

    FillBattleHooks();
    ReportPlots();
    LoginHooks::Instance().setPlotProgress = NetMsg_PlotRec::SetProgress;
}
