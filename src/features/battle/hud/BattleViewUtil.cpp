/*
 * Helpers for battle screens: they wire the pause button, tie a unit's skill button to battle
 * events, write clocks and draw a boss's life. The event helpers return the action that ends their
 * registration, so the caller decides how long they listen. UpdateBossStatus is meant for every
 * frame, since its trailing bar moves one step per call.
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
#include "util/CodeText.h"
#include "util/Format.h"

#include <cmath>
#include <fmt/format.h>

namespace
{

RemovalAction AllowSkillsAt(BattleEvent event, Character& target, bool isAllowed)
{
    // The handler may run after the unit is gone, so it holds a Ref and tests it instead of
    // keeping the plain reference.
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
    // With life 1000 in 4 bars, one bar is 250. At 600 left, 400 are lost, 400 mod 250 is 150, and
    // the bar shows 1 - 150/250 = 0.4. At exactly 750 the remainder is 0 and the next bar shows
    // full. The same happens at 0 life, so the caller must handle a dead boss itself. The bar
    // count must not be zero here.
    const FightForce& force = boss.Force();
    const int64_t bar = force.life / boss.GetHpCount();
    const auto lost = static_cast<float>(force.life - force.curLife);
    return bar > 0 ? 1 - std::fmod(lost, static_cast<float>(bar)) / static_cast<float>(bar) : 0;
}

void SetBossHpSlider(const Character& boss, engine::Label& hpLabel, engine::Slider& hpSlider)
{
    // A boss with one bar, or a level without bar sprites, gets the plain share of its whole life,
    // and the count label stays as it is.
    if (boss.GetHpCount() <= 1 || boss.GetBattle().info.m_BossHpSpriteList.empty())
    {
        hpSlider.SetValue(boss.Force().HpPercent);
        return;
    }
    hpSlider.SetValue(boss.IsDie() ? 0 : ShareOfBar(boss));
    const int32_t left = boss.GetCurrentHpCount();
    // The count is hidden while the last bar is being emptied.
    hpLabel.Owner()->SetActive(left != 1);
    hpLabel.SetText("x " + std::to_string(left));
}

void SetBar(const Character& boss, engine::Sprite& sprite, int32_t offset)
{
    // Offset 0 picks the bar being emptied, 1 the one that appears beneath it. With 3 bars and 2
    // left, one is emptied: the front shows bars[1], the back bars[2].
    const std::vector<std::string>& bars = boss.GetBattle().info.m_BossHpSpriteList;
    // Without bars of its own the closing one is all there is.
    const int32_t emptied = boss.GetHpCount() > 0 ? boss.GetHpCount() - boss.GetCurrentHpCount() : 0;
    const auto index = static_cast<size_t>(emptied + offset);
    // Past the end of the list the sprite keeps what it shows. A negative sum becomes a huge
    // size_t and is turned away here too.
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
    // Without a level nothing hides the button, and only the open level decides.
    const bool isHidden = level && level->hidePauseButton == 1;
    if (!isHidden && OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::PAUSE_BATTLE, false))
    {
        UIUtility::SetButtonEventDelegate(pauseButton, ShowBattlePauseView);
    }
}

void BattleViewUtil::ShowBattlePauseView()
{
    UIBattleMgr::Instance().PauseGame();
    if (auto* const view = UIBattlePauseView::Show())
    {
        // Closing the circle is up to the view: its continue button undoes the PauseGame above.
        view->SetContinueBtnEvent([] { UIBattleMgr::Instance().RecoverGame(); });
    }
}

bool BattleViewUtil::CanClickUnitIcon(const Character& unit)
{
    // The unit's own status counts, so one that is still running to the fight can't be pressed
    // yet. A time scale of 0 blocks presses while the game stands still.
    return engine::Clock::TimeScale() != 0 && !unit.IsDie() && !unit.GetBattle().info.ForceAutoFight &&
           unit.m_status == BattleEnums::eUnitBattleStatus::Inbattle;
}

RemovalAction BattleViewUtil::RegisterInBattleEvent(Character& target)
{
    return AllowSkillsAt(BattleEvent::IN_BATTLE, target, true);
}

RemovalAction BattleViewUtil::RegisterOutBattleEvent(Character& target)
{
    // Buttons for a boss are made during the first event, and hear only the second one.
    return AllowSkillsAt(BattleEvent::OUT_BATTLE, target, false) +
           AllowSkillsAt(BattleEvent::RUNFOR_BATTLE, target, false);
}

RemovalAction BattleViewUtil::RegisterForceFullSkillEvent(Character& target, engine::SceneObject& button)
{
    return target.GetBattle().events.Register(
        BattleUIEvent::FORCE_FULL_SKILL,
        [unit = engine::Ref(&target), button = engine::Ref(&button)](const ScriptValue& filled)
        {
            // The event names the unit that was filled, and every registered button hears it, so
            // each one picks out its own. The last test keeps a repeated event from adding a
            // second control.
            if (unit && button && filled.As<engine::Ref<Character>>() == unit &&
                !button->Get<UnscaledTimeParticleControl>())
            {
                button->Add<UnscaledTimeParticleControl>();
            }
        });
}

void BattleViewUtil::ShowClock(engine::Label& clock, float seconds)
{
    constexpr int32_t LastSeconds = 16;
    constexpr engine::Color Red{226 / 255.0f, 30 / 255.0f, 15 / 255.0f, 1};
    // Cut to whole seconds before the comparison: 90.7 gives "01:30", 16.0 is still white, and
    // 15.9 counts as 15 and turns red.
    const auto whole = static_cast<int32_t>(seconds);
    clock.SetColor(whole < LastSeconds ? Red : engine::Color::White());
    clock.SetText(fmt::format("{:02}:{:02}", whole / 60, whole % 60));
}

void BattleViewUtil::ShowWholeSeconds(engine::Label& clock, float seconds)
{
    // Rounding up keeps "1" on show until the time has really run out: 0.2 gives 1, 29.2 gives 30.
    clock.SetText(std::to_string(static_cast<int32_t>(std::ceil(seconds))));
}

void BattleViewUtil::ShowRoundNumber(engine::Label& label, int32_t round)
{
    label.SetText(FormatText(Text(TextKey::RoundNumber), round));
}

void BattleViewUtil::UpdateBossStatus(engine::SceneObject& gauge)
{
    constexpr float Share = 0.1f; // of the gap, in each frame
    constexpr float ShareOfDead = 0.2f;
    UIBattleMgr::Instance().FollowBoss();
    const Character* const boss = UIBattleMgr::Instance().GetBoss();
    if (!boss || !Battle::Current().info.IsBossMode)
    {
        return;
    }
    auto& front = *UIUtility::Find<engine::Slider>(gauge, "");
    auto& back = *UIUtility::Find<engine::Slider>(gauge, "HPBackBar");
    SetBossHpSlider(*boss, *UIUtility::Find<engine::Label>(gauge, "HpCount"), front);
    SetBar(*boss, *UIUtility::Find<engine::Sprite>(gauge, "Foreground"), 0);
    SetBar(*boss, *UIUtility::Find<engine::Sprite>(gauge, "Background"), 1);
    // The back bar closes a tenth of the gap in each frame: with back 0.8 and front 0.5 it goes to
    // 0.77, or to 0.74 for a dead boss. When the front is higher, as when a new bar starts full,
    // the back jumps to it at once.
    const float gap = back.Value() - front.Value();
    back.SetValue(gap > 0 ? back.Value() - gap * (boss->IsDie() ? ShareOfDead : Share) : front.Value());
}
