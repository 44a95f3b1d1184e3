/*
 * Draws one held boss record. Refresh fills the boss and ranking panels, renews the model when the
 * record's version changes, and then shows either the way into the fight or how the last one
 * ended. It runs at each showing and again whenever boss or ranking data is synced, until the view
 * is hidden. A separate timer passes WBMainViewLogic a running count of seconds.
 */
#include "worldboss/WBMainView.h"

#include "battle/units/MonsterTables.h"
#include "engine/base/Log.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "hero/models/ModelCreater.h"
#include "net/DataSynHelper.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIEffectToWidget.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/TimeUtil.h"
#include "worldboss/WBBossPanels.h"
#include "worldboss/WBDataHolder.h"
#include "worldboss/WBMainViewLogic.h"
#include "worldboss/WBRuleViews.h"
#include "worldboss/WBTables.h"

COMPONENT_TYPE(WBMainView) {}

void WBMainView::OnBindViewElements()
{
    OnClick("offset/CloseBtn", [this] { Close(); });
    OnClick("offset/Fight", [] { WBMainViewLogic::EnterReadyZone(); });
    OnClick("offset/Rule", [] { WBRuleLogic::ShowLogicView(); });
    OnClick("offset/RewardIntro", [] { WBRewardRuleLogic::ShowView(); });
    Find("offset/Rank/Player/OutRank")->SetActive(false);
}

void WBMainView::OnShowView()
{
    Refresh();
    Find<ScrollView>("offset/Rank/Scroll View")->ResetPosition();
    untilHidden += DataSynHelper::WhenSynced<WBDataHolder, WBRankInfoHolder>([this] { Refresh(); });
    // The counter lives in the lambda, so each showing begins at 0 again. The first tick therefore
    // already meets the five-second test in WBMainViewLogic::TimerUpdate.
    CallRepeatedly("TimerUpdate", 1, 1, [second = 0]() mutable { WBMainViewLogic::TimerUpdate(second++); });
}

void WBMainView::OnHideView()
{
    CancelCalls("TimerUpdate");
}

void WBMainView::Refresh()
{
    const auto present = PresentWorldBoss::Get();
    // Nothing is cleared here: without a present boss the widgets keep what the last refresh gave
    // them.
    if (!present)
    {
        return;
    }
    const WBData& boss = *present->data;
    engine::Log::Info("world boss state:{}", EnumNamesOf<WBState>().Text(static_cast<int32_t>(boss.state)));
    WBBossPanels::ShowBoss(*Owner(), *present);
    WBBossPanels::ShowRanking(*Owner(), Id, boss);
    // Refresh runs on every sync, so the model is rebuilt only for another version; otherwise each
    // update would undo the turning by drag. The test for a missing model covers the first
    // refresh, when m_bossVersion might happen to match.
    if (!m_bossModel || m_bossVersion != boss.version)
    {
        m_bossVersion = boss.version;
        SetBossModel(present->monster->modeId, *present->row);
    }

    const bool isAnnounced = boss.state == WBState::PreStart;
    Find("offset/BossInfo/CommingTime")->SetActive(isAnnounced);
    Find<Label>("offset/BossInfo/CommingTime")
        ->SetText(Text(TextKey::BossIsExpectedAt) + TimeUtil::GetTimeStrInDay(boss.startTime) +
                  Text(TextKey::ToAppear));

    // EnterLobby accepts the same two states, so the button and that check have to be changed
    // together.
    const bool canBeFought = isAnnounced || boss.state == WBState::FightStart;
    Find("offset/Fight")->SetActive(canBeFought);
    Find("offset/LastFight")->SetActive(!canBeFought);
    if (!canBeFought)
    {
        ShowEnd(boss);
    }
}

/// How the last fight ended.
void WBMainView::ShowEnd(const WBData& boss) const
{
    constexpr int64_t Second = 1000;

    const ChineseCfgHelper& texts = ChineseCfgHelper::Instance();
    const std::string killed = texts.GetString("WorldBossKilledTips");
    const std::string left = texts.GetString("WorldBossLeaveTips");
    Label& label = *Find<Label>("offset/LastFight/Label");
    // A kill needs both its text and lastFightInfo. The times are in milliseconds: a start at
    // 1,000,000 and a kill at 1,090,500 give 90 seconds, the remainder being cut off. If neither
    // branch applies, the label keeps its old text.
    if (!killed.empty() && boss.lastFightInfo)
    {
        const int64_t seconds = (boss.lastFightInfo->time - boss.startTime) / Second;
        label.SetText(FormatText(killed, TimeUtil::GetCDTime(seconds), Label::Escape(boss.lastFightInfo->userName)));
    }
    else if (!left.empty())
    {
        label.SetText(FormatText(left, TimeUtil::GetTimeStrInDay(boss.endTime)));
    }
}

void WBMainView::SetBossModel(int32_t modelId, const WBCfg& row)
{
    constexpr float Depth = 2000; // behind the widgets
    constexpr float Degrees = 10;

    if (m_bossModel)
    {
        // The old model goes first, or two would stand under RoleModel.
        m_bossModel->Destroy();
    }
    m_bossModel = ModelCreater::CreatModelFromPool(Find("offset/RoleModel"), modelId);
    m_bossModel->SetLayerOfSubtree(engine::Layer::UI);
    m_bossModel->GetOrAdd<UIEffectToWidget>()->parentWidget = Find<Picture>("offset/Bg1/bg");
    m_bossModel->SetLocalPosition({0, static_cast<float>(row.position), Depth});
    m_bossModel->SetLocalAngles({0, static_cast<float>(row.rotation), 0});
    m_bossModel->SetLocalScale(engine::Vec3(row.scale));
    engine::EventListener::Get(*m_bossModel).onDrag = [](SceneObject& model, engine::Vec2 movement)
    {
        if (movement.x != 0)
        {
            // Each drag event turns him by the same ten degrees, however far the pointer moved;
            // only the sign of the horizontal movement counts.
            model.Turn({0, 1, 0}, movement.x > 0 ? -Degrees : Degrees);
        }
    };
}
