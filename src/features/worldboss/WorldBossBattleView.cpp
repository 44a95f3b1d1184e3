/*
 * Joins the team's own fight to a boss whose life is shared through the server. WorldBossLogic
 * does the exchange: it reports the team's total when that has grown, and turns each new boss
 * record into damage on the local boss, so that his life follows the record. The screen only
 * displays; battle events reach its damage labels through the logic, once ShowView has given the
 * logic a screen.
 */
#include "worldboss/WorldBossBattleView.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/hud/BattleViewUtil.h"
#include "battle/rules/BaseDamageMode.h"
#include "battle/rules/DamageModeControl.h"
#include "battle/rules/DamageStatistics.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "engine/base/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "functional/AsynUITask.h"
#include "protocol/WorldBoss/WorldBoss.pb.h"
#include "ui/UIManager.h"
#include "worldboss/NetMsg_WorldBoss.h"
#include "worldboss/WBDataHolder.h"
#include "worldboss/WBMainViewLogic.h"

#include <utility>

using MultiTasks::AsynUITask;

COMPONENT_TYPE(WorldBossBattleView) {}

// --- the screen

WorldBossBattleView* WorldBossBattleView::ShowView()
{
    return UIManager::Instance().ShowView<WorldBossBattleView>();
}

void WorldBossBattleView::OnBindViewElements()
{
    BattleScreen::OnBindViewElements();
    // The IN_BATTLE handler below brings these back, except for pause, and Boss_HP only in boss
    // mode.
    for (const char* const part : {"pause", "Boss_HP", "Skill", "damage"})
    {
        Find(part)->SetActive(false);
    }
    Find<Slider>("Boss_HP")->SetValue(1);
    BattleViewUtil::SetPauseButtonEvent(Find<Button>("pause"));
    // The handler uses this view, so its registration has to end when the view is destroyed.
    untilDestroyed +=
        Battle::Current().events.Register(BattleEvent::IN_BATTLE,
                                          [this]
                                          {
                                              Find("Boss_HP")->SetActive(Battle::Current().info.IsBossMode);
                                              Find("Skill")->SetActive(true);
                                              Find("damage")->SetActive(true);
                                          });
}

void WorldBossBattleView::OnUpdate()
{
    BattleScreen::OnUpdate();
    BattleViewUtil::UpdateBossStatus(*Find("Boss_HP"));
}

void WorldBossBattleView::SetBattleTime(float seconds)
{
    BattleViewUtil::ShowClock(*Find<Label>("Time/font"), seconds);
}

void WorldBossBattleView::UpdateDamageValue(int64_t value) const
{
    Find<Label>("damage/num")->SetText(WBMainViewLogic::GetTenThousandStr(value));
}

void WorldBossBattleView::UpdateBufferValue(int32_t count) const
{
    Find<Label>("Skill/num")->SetText(std::to_string(count));
}

RemovalAction WorldBossBattleView::Schedule(float time, std::function<void()> callback)
{
    // Has to come before the move below, which may leave callback empty.
    callback();
    return AsynUITask::RunLoop(AsynUITask::Host(this), time, std::move(callback));
}

// --- the mode's side

WorldBossLogic::WorldBossLogic() : _boss(Battle::Current().units.GetBoss())
{
    m_reports += AsynUITask::RunLoop(1, [this] { TimerUpdate(); });
    BattleEventRegisterControl& events = Battle::Current().events;
    m_reports +=
        events.Register(eTeamTotalDamageEvent::UPDATE_VALUE,
                        [this]
                        {
                            // The logic can exist before its screen; values that arrive until then
                            // are not shown.
                            if (_battleView)
                            {
                                _battleView->UpdateDamageValue(Battle::Current().campDamage.GetOutTeamTotalDamage());
                            }
                        });
    m_reports += events.Register(eTeamTotalDamageEvent::UPDATE_COUNT,
                                 [this](const ScriptValue& count)
                                 {
                                     if (_battleView)
                                     {
                                         _battleView->UpdateBufferValue(count.As<int32_t>());
                                     }
                                 });
    m_reports += events.Register(WBDataHolder::eWorldBossDataholder::Data_Update, [this] { handleDataUpdate(); });
}

WorldBossBattleView* WorldBossLogic::ShowView()
{
    _battleView = WorldBossBattleView::ShowView();
    return _battleView.Get();
}

void WorldBossLogic::TimerUpdate()
{
    const int64_t total = Battle::Current().campDamage.GetOutTeamTotalDamage();
    // Measured against the last total the server has answered for, not the last one sent. With 300
    // known and 500 reached, 500 is reported; if no reply comes, the next tick compares with 300
    // again and sends the newer total.
    const int64_t delta = total - *_oldDamageValue;
    if (delta < 1)
    {
        return;
    }
    engine::Log::Info("totalDamage:  {}   hurt:{}   _oldDamageValue: {}", total, delta, *_oldDamageValue);
    WorldBoss::CommonReqMsg request = NetMsg_WorldBoss::GetCommonReqMsg(WorldBoss::FightUpdate);
    // The hurt field carries the fixed setting, not the gain; the team's total travels as text in
    // vcode.
    request.mutable_fightupdateparam()->set_hurt(reportedHurt);
    request.mutable_fightupdateparam()->set_vcode(std::to_string(total));
    // The known total moves on only with the reply. The callback shares ownership of the number
    // instead of holding this, because the reply may arrive after the logic is gone.
    NetMsg_WorldBoss::SendInBackgroud(request, [known = _oldDamageValue, total](const WorldBoss::CommonRspMsg&)
                                      { *known = total; });
}

void WorldBossLogic::handleDataUpdate() const
{
    const auto record = WBDataHolder::Instance().Get();
    // The boss is looked up once, in the constructor; if there was none at that time, updates
    // change nothing.
    if (record && _boss)
    {
        // Taken from his present local life, so that hits already counted here are not dealt
        // twice: 1,000 here and 940 in the record give 60. A record with more life than here gives
        // a negative amount.
        const auto damage = static_cast<float>(_boss->Force().curLife - record->curLife);
        Battle::Current().damageMode.GetMode()->OnDamage(*_boss, damage, false);
    }
}
