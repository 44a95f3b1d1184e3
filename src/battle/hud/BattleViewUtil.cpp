/*
 * Serves the battle screens in three ways: it wires the pause button to a view that stops and
 * resumes the game, tells units and buttons when skills may be used, and draws a boss's life as
 * stacked bars. The event functions hand their RemovalAction to the caller. UpdateBossStatus keeps
 * no state of its own: the trailing bar's position is read back from its slider at each call.
 */
#include "battle/hud/BattleViewUtil.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/hud/UIBattleMgr.h"
#include "battle/hud/UIBattlePauseView.h"
#include "battle/rules/StatusEventControl.h"
#include "battle/units/Character.h"
#include "battle/units/EffectParticles.h"
#include "battle/units/FightForce.h"
#include "campaign/CopyCfgHelper.h"
#include "engine/time/Clock.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "ui/UIUtility.h"

#include <cmath>

namespace
{

RemovalAction AllowSkillsAt(BattleEvent event, Character& target, bool isAllowed)
{
    // The callback holds a Ref and tests it, because the unit may be gone before the event
    // arrives.
    return target.GetBattle().events.Register(
        event,
        [unit = engine::Ref(&target), isAllowed]
        {
            if (unit)
            {
                unit->NotifyStatusEvent(StatusEventType::CAN_RELEASE_PROACTIVE_SKILL, {.flag = isAllowed});
            }
        });
}

/// What is left of the bar that is being emptied.
float ShareOfBar(const Character& boss)
{
    const FightForce& force = boss.Force();
    // The size of one bar. With 1000 life in 4 bars it is 250; at 350 left, 650 are lost, the
    // remainder is 150 and the share is 0.4. A loss of exactly one or more whole bars gives 1, a
    // full next bar. A size of 0 gives 0 instead of dividing by it.
    const int64_t bar = force.life / boss.GetHpCount();
    const auto lost = static_cast<float>(force.life - force.curLife);
    return bar > 0 ? 1 - std::fmod(lost, static_cast<float>(bar)) / static_cast<float>(bar) : 0;
}

void SetBossHpSlider(const Character& boss, engine::Label& hpLabel, engine::Slider& hpSlider)
{
    // With a single bar, or no pictures for several, the slider shows the whole life and the label
    // is left alone.
    if (boss.GetHpCount() == 1 || boss.GetBattle().info.m_BossHpSpriteList.empty())
    {
        hpSlider.SetValue(boss.Force().HpPercent);
        return;
    }
    // ShareOfBar can give 1 when all life is lost, so a dead boss is set to 0 explicitly.
    hpSlider.SetValue(boss.IsDie() ? 0 : ShareOfBar(boss));
    const int32_t left = boss.GetCurrentHpCount();
    hpLabel.Owner()->SetActive(left != 1);
    hpLabel.SetText("x " + std::to_string(left));
}

void SetBar(const Character& boss, engine::Sprite& sprite, int32_t offset)
{
    const std::vector<std::string>& bars = boss.GetBattle().info.m_BossHpSpriteList;
    // The number of bars used up, plus the offset: with 4 bars and 3 left, offset 0 gives index 1
    // and offset 1 the bar behind it, index 2. A negative sum turns into a huge size_t, so the one
    // comparison below covers both ends; out of range, the sprite keeps its picture.
    const auto index = static_cast<size_t>(boss.GetHpCount() - boss.GetCurrentHpCount() + offset);
    if (index < bars.size())
    {
        sprite.SetSpriteName(bars[index]);
    }
}

} // namespace

void BattleViewUtil::SetPauseButtonEvent(engine::Button* pauseButton)
{
    const int32_t id = Battle::Current().info.CopyID;
    const auto level = id != 0 ? CopyCfgHelper::Instance().GetCopyCfg(id) : nullptr; // tests fight without one
    // A level without a row does not hide the button, but the open-level check still applies.
    const bool isHidden = level && level->hidePauseButton == 1;
    if (!isHidden && OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::PAUSE_BATTLE, false))
    {
        UIUtility::SetButtonEventDelegate(pauseButton, ShowBattlePauseView);
    }
}

void BattleViewUtil::ShowBattlePauseView()
{
    // The game is stopped before the view opens, and the view's continue button starts it again.
    UIBattleMgr::Instance().PauseGame();
    if (auto* const view = UIBattlePauseView::Show())
    {
        view->SetContinueBtnEvent([] { UIBattleMgr::Instance().RecoverGame(); });
    }
}

bool BattleViewUtil::CanClickUnitIcon(const Character& unit)
{
    return engine::Clock::TimeScale() != 0 && !unit.IsDie() && !unit.GetBattle().info.ForceAutoFight &&
           unit.m_status == BattleEnums::eUnitBattleStatus::Inbattle;
}

RemovalAction BattleViewUtil::RegisterInBattleEvent(Character& target)
{
    return AllowSkillsAt(BattleEvent::IN_BATTLE, target, true);
}

RemovalAction BattleViewUtil::RegisterOutBattleEvent(Character& target)
{
    return AllowSkillsAt(BattleEvent::OUT_BATTLE, target, false);
}

RemovalAction BattleViewUtil::RegisterForceFullSkillEvent(Character& target, engine::SceneObject& button)
{
    return target.GetBattle().events.Register(
        BattleUIEvent::FORCE_FULL_SKILL,
        [unit = engine::Ref(&target), button = engine::Ref(&button)](const ScriptValue& filled)
        {
            // The event names one unit, so other units' buttons ignore it. Looking for the
            // component first keeps a repeated event from adding a second one.
            if (unit && button && filled.As<engine::Ref<Character>>() == unit &&
                !button->Get<UnscaledTimeParticleControl>())
            {
                button->Add<UnscaledTimeParticleControl>();
            }
        });
}

void BattleViewUtil::UpdateBossStatus(engine::Label* hpLabel, engine::Sprite* hpFore, engine::Sprite* hpBack,
                                      engine::Slider* hpSlider, engine::Slider* backHpSlider)
{
    constexpr float Share = 0.1f; // of the gap, in each frame
    constexpr float ShareOfDead = 0.2f;
    const Character* const boss = UIBattleMgr::Instance().GetBoss();
    if (!boss)
    {
        return;
    }
    SetBossHpSlider(*boss, *hpLabel, *hpSlider);
    SetBar(*boss, *hpFore, 0);
    SetBar(*boss, *hpBack, 1);
    // Needs the front slider already set for this frame. The gap shrinks by a tenth per call, or a
    // fifth once the boss is dead: with the back at 1 and the front at 0.5, the back moves to
    // 0.95. When the front is level or ahead, as when a fresh bar begins full, the back jumps to
    // it.
    const float gap = backHpSlider->Value() - hpSlider->Value();
    backHpSlider->SetValue(gap > 0 ? backHpSlider->Value() - gap * (boss->IsDie() ? ShareOfDead : Share)
                                   : hpSlider->Value());
}
