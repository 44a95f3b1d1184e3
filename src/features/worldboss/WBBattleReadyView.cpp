/*
 * Draws the screen before the boss fight and ties it to the lobby's scene. WBReadyStartComponent
 * wakes with the scene, has WBBattleReadyViewLogic open the screen, then sets up the figures'
 * overlay and the boss's model. Taps go from the view to the logic classes, and
 * WBBattleReadyViewLogic calls back the methods that show wishes and countdowns. Synced records
 * redraw the boss and the ranking through UpdateView. The view's own state is whether the ranking
 * panel is slid out.
 */
#include "worldboss/WBBattleReadyView.h"

#include "battle/units/MonsterTables.h"
#include "chat/ChatTypes.h"
#include "core/SoundManager.h"
#include "core/UIEventMgr.h"
#include "engine/base/Log.h"
#include "engine/ui/Anchor.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "functional/AsynUITask.h"
#include "lobby/SaloonMgr.h"
#include "net/DataSynHelper.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIManager.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/TimeUtil.h"
#include "worldboss/WBBattleReadyViewLogic.h"
#include "worldboss/WBBossPanels.h"
#include "worldboss/WBDataHolder.h"
#include "worldboss/WBFightHelper.h"
#include "worldboss/WBInspireView.h"
#include "worldboss/WBReAliveView.h"
#include "worldboss/WBRuleViews.h"
#include "worldboss/WorldBossComponent.h"

#include <tuple>

COMPONENT_TYPE(WBBattleReadyView) {}
COMPONENT_TYPE(WBReadyStartComponent) {}

void WBReadyStartComponent::OnWake()
{
    // Leaving here skips Show, so neither the screen nor its timer is started.
    if (!WBDataHolder::Instance().Get())
    {
        engine::Log::Info("世界boss数据为null");
        return;
    }
    // The callback needs the screen to exist, because the overlay is one of its children. The
    // boss's model is set only if both his table rows are found.
    WBBattleReadyViewLogic::Instance().Show(
        [](engine::SceneObject& overlay)
        {
            SaloonMgr::InitAfterSceneLoad(&overlay);
            if (const auto boss = PresentWorldBoss::Get())
            {
                WBBuildModelHelper::SetBossModel(boss->monster->modeId, *boss->row);
            }
        });
    WBReAliveLogic::Instance().checkReAlive(); // once more: by now there are figures to turn grey
}

// --- life

void WBBattleReadyView::OnBindViewElements()
{
    // Makes a tap handler from a method of the logic. It keeps just the method pointer and asks
    // for the instance at the tap.
    const auto logic = [](void (WBBattleReadyViewLogic::*method)())
    { return [method] { (WBBattleReadyViewLogic::Instance().*method)(); }; };
    OnClick("offset/CloseBtn", logic(&WBBattleReadyViewLogic::Leave));
    OnClick("offset/AutoFight", logic(&WBBattleReadyViewLogic::SetAutoFight));
    OnClick("offset/AutoBattleSelect/Select", logic(&WBBattleReadyViewLogic::SetAutoRelive));
    OnClick("offset/Rule", [] { WBRuleLogic::ShowLogicView(); });
    OnClick("offset/Inspire", [] { WBInspireLogic::Show(); });
    OnClick("offset/Rank/BG/jiantou", [this] { TranformRankUI(); });
    // Hidden until there is something to tell: the logic's timer brings up Begin, EndTips and the
    // countdown label, and WBBossPanels::ShowRanking decides on OutRank.
    for (const char* const part : {"offset/Begin", "offset/ReAlive", "offset/EndTips", "offset/AutoBattleSelect/Label",
                                   "offset/Rank/Player/OutRank"})
    {
        Find(part)->SetActive(false);
    }
}

/// The lobby goes and comes with its screen.
WBBattleReadyView::SceneObject* WBBattleReadyView::Init3DBackGround()
{
    return SceneObject::Find("SceneObj");
}

void WBBattleReadyView::OnShowView()
{
    UpdateView();
    Find<ScrollView>("offset/Rank/Scroll View")->ResetPosition();
    // Tells the logic that the player is back, which starts a wished revival's count from the full
    // time again.
    WBBattleReadyViewLogic::Instance().Update(*this);
    WBReAliveLogic::Instance().checkReAlive(); // he may have looked elsewhere meanwhile
    // Kept in untilHidden because each showing registers anew; registrations left over from
    // earlier ones would redraw several times for one change.
    untilHidden +=
        DataSynHelper::WhenSynced<WBDataHolder, WBRankInfoHolder, WBUserDataHolder>([this] { UpdateView(); });
    untilHidden += UIEventMgr::Register(ChatEvent::ShowPopSayContent,
                                        [](const ScriptValue& said)
                                        {
                                            const auto [who, what] = said.As<std::tuple<std::string, ChatMessage>>();
                                            SaloonMgr::PopSay(who, *what);
                                        });
    SoundManager::Instance().PlayBgSound("Assets/Audio/Scene/bg_Login.mp3", true);
}

void WBBattleReadyView::OnViewFirstStartFinish()
{
    UIManager::Instance().RecoverShowingViews(GameSceneType::WorldBoss);
}

void WBBattleReadyView::OnHideView()
{
    constexpr float UntilWallGoes = 0.5f; // seconds
    // The task captures nothing of the view, so it doesn't matter what has become of it when the
    // half second is over.
    MultiTasks::AsynUITask::Run(UntilWallGoes, [] { UIEventMgr::Raise(WBEvtEnum::HideWall); });
}

// --- what it shows

void WBBattleReadyView::UpdateView() const
{
    const auto boss = PresentWorldBoss::Get();
    // Without the record or its table rows the screen keeps what it last showed.
    if (!boss)
    {
        return;
    }
    WBBossPanels::ShowBoss(*Owner(), *boss);
    WBBossPanels::ShowRanking(*Owner(), Id, *boss->data);
    const bool isAnnounced = boss->data->state == WBState::PreStart;
    Label& notice = *Find<Label>("offset/BossInfo/CommingTime");
    // Before the fight the notice gives the start time, during it the end time. In other states it
    // is hidden, though its text is still set.
    notice.Owner()->SetActive(isAnnounced || boss->data->state == WBState::FightStart);
    notice.SetText(FormatText(Text(isAnnounced ? TextKey::BossAppearsAt : TextKey::BossLeavesAt),
                              TimeUtil::GetTimeStrInDay(isAnnounced ? boss->data->startTime : boss->data->endTime)));
}

void WBBattleReadyView::ShowAutoFightTips(bool isOn) const
{
    Find("offset/AutoFight/Background/Effect")->SetActive(isOn);
    Find("offset/AutoBattleSelect")->SetActive(isOn);
    Find<Label>("offset/AutoBattleSelect/Time")
        ->SetText(FormatText(Text(TextKey::AutomaticRevivalPrice), WBFightHelper::GetReliveCost()));
}

void WBBattleReadyView::ShowAutoRelive(bool isOn) const
{
    Find("offset/AutoBattleSelect/Select/Selected")->SetActive(isOn);
}

void WBBattleReadyView::SetAutoBattleCountDownText(int32_t seconds) const
{
    Label& label = *Find<Label>("offset/AutoBattleSelect/Label");
    // 7 shows "(7)"; at 0 the label is switched off, so the "(0)" written below is not seen.
    label.Owner()->SetActive(seconds > 0);
    label.SetText("(" + std::to_string(seconds) + ")");
}

void WBBattleReadyView::UpdateBeginTimeStr(int64_t milliseconds) const
{
    // Exactly 0 still shows; the first negative value hides it.
    Find("offset/Begin")->SetActive(milliseconds >= 0);
    Find<Label>("offset/Begin/Time")->SetText(TimeUtil::GetTimeSecendPeriodStr(milliseconds));
}

void WBBattleReadyView::ShowEndTips() const
{
    Find("offset/EndTips")->SetActive(true);
}

void WBBattleReadyView::TranformRankUI()
{
    constexpr float Seconds = 0.5f;

    SceneObject* const panel = Find("offset/Rank");
    // Back to its anchored place before the position is read. Otherwise a panel that is aside
    // would take that spot for its normal one and move further off with the next taps.
    Find<engine::Anchor>("offset/Rank")->Place(); // it has perhaps gone aside
    const engine::Vec3 shown = panel->LocalPosition();
    // One panel width to the left, in the parent's units: from x -400, a width of 300 at scale 1
    // leads to -700.
    const engine::Vec3 aside(shown.x - Find<Sprite>("offset/Rank/BG")->Width() * panel->LocalScale().x, shown.y, 0);
    // Worked out before cover flips below and captured by value, so the arrow's angle doesn't
    // depend on when the callback runs.
    const engine::Vec3 arrow(0, cover ? 180 : 0, 180);
    SceneObjectExtension::playWithPos(panel, cover ? shown : aside, cover ? aside : shown, Seconds,
                                      [this, arrow]
                                      { Find("offset/Rank/BG/jiantou/Background (1)")->SetLocalAngles(arrow); });
    cover = !cover;
}
