/*
 * Counts the fighting power from its old value to the new one, then fades and closes. Show puts a
 * rise into m_waiting; OnShowView moves it into the counting fields, and OnUpdate works out the
 * number from the time passed, so the frame rate does not change the pace. StopAt may lower the
 * end at any moment, which is why the number of steps is worked out anew in each frame.
 */
#include "welfare/growth/FightUpTipView.h"

#include "engine/base/Log.h"
#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Tween.h"
#include "tables/fightup/fightup.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"

#include <algorithm>
#include <utility>

COMPONENT_TYPE(FightUpTipView) {}

namespace
{

int32_t SpeedFor(int32_t increase)
{
    // Both bounds belong to a row. The loop goes on after a match, so the last matching row wins;
    // without one the speed is 1.
    int32_t speed = 1;
    for (const auto& row : CONFIG_fightup::fightup::Values())
    {
        if (row->fightingmin <= increase && increase <= row->fightingmax)
        {
            speed = row->speed;
        }
    }
    return speed;
}

/// Steps that are due, the first one after half a second.
int64_t StepsAfter(float seconds, int32_t increase)
{
    constexpr double UntilFirst = 0.5;
    constexpr double ForAll = 1.5; // at a speed of 1
    constexpr double TooShort = 0.00001;
    constexpr double Shortest = 0.00002;
    // An increase of 300 gives a step every 0.005 seconds. One of 200000 would give 0.0000075,
    // which is too short, so 0.00002 is used.
    const double interval = ForAll / increase > TooShort ? ForAll / increase : Shortest;
    // At 0.5125 seconds and an interval of 0.005, 1 + 2 = 3 steps are due.
    return seconds < UntilFirst ? 0 : 1 + static_cast<int64_t>((seconds - UntilFirst) / interval);
}

} // namespace

FightUpTipView* FightUpTipView::Show(const std::vector<int32_t>& fights)
{
    // The size is checked first, as the second value may only be read when there is one.
    if (fights.size() < 2 || fights[1] < 1)
    {
        engine::Log::Info("<color=red>[FightUpTipView] Show error fights is null or empty !</color>");
        return nullptr;
    }
    auto* const view = UIManager::Instance().CreateViewToPopupList<FightUpTipView>();
    if (view)
    {
        // The total is replaced but the increases add up: 1100 with +100, then 1150 with +50, wait
        // as 1150 with +150 and count up from 1000.
        view->m_waiting = {fights[0], view->m_waiting.increase + fights[1]};
    }
    return view;
}

void FightUpTipView::StopAt(int32_t fighting)
{
    if (auto* const view = UIManager::Instance().GetView<FightUpTipView>())
    {
        view->m_end = std::min<int64_t>(view->m_end, fighting);
    }
}

void FightUpTipView::InitViewProperty()
{
    Property().viewType = UIViewType::PopUp;
    Property().showMode = UIViewShowMode::ExtenalStandalone;
    Property().colliderMode = UIViewColliderMode::None;
    Property().levelPriority = GameUtil::GetViewLevelPriority(Id);
}

void FightUpTipView::OnShowView()
{
    SceneObject* const effect = Find("offset/fx_fight");
    effect->SetActive(false);
    effect->SetActive(true);
    auto* const fading = Owner()->Get<TweenAlpha>();
    // An earlier fade may have left the tween at its end, so it is stopped and reset before the
    // window is seen.
    fading->SetEnabled(false);
    fading->ResetToStart();
    BeginCounting();
    for (engine::Tween* const tween : engine::Tween::Of(*Find("offset/Label2")))
    {
        tween->ResetToStart();
        tween->PlayForward();
    }
}

void FightUpTipView::BeginCounting()
{
    // Taken and emptied in one go, so that a rise coming during the count starts from zero and is
    // not shown twice.
    const Rise rise = std::exchange(m_waiting, {});
    m_increase = rise.increase;
    m_start = int64_t{rise.total} - rise.increase;
    m_end = rise.total;
    m_speed = SpeedFor(rise.increase);
    m_time = 0;
    m_isCounting = true;
    Find<Label>("offset/Label2")->SetText("+" + std::to_string(rise.increase));
    ShowFight(m_start);
}

void FightUpTipView::OnUpdate()
{
    if (!m_isCounting)
    {
        return;
    }
    m_time += engine::Clock::FrameTime();
    const int64_t steps = StepsAfter(m_time, m_increase);
    // Rounded up: a rise of 10 at a speed of 3 needs 4 steps. The first frame with more steps due
    // sets the exact end.
    const int64_t needed = m_speed > 0 ? (m_end - m_start + m_speed - 1) / m_speed : 0;
    if (steps <= needed)
    {
        ShowFight(m_start + steps * m_speed);
        return;
    }
    // Cleared first, so that the next frames do not start the fade again.
    m_isCounting = false;
    ShowFight(m_end);
    FadeOut();
}

void FightUpTipView::ShowFight(int64_t fighting) const
{
    Find<Label>("offset/Label")->SetText(std::to_string(fighting));
}

void FightUpTipView::FadeOut()
{
    auto* const fading = Owner()->Get<TweenAlpha>();
    fading->onFinished.Set([this] { Close(); });
    fading->ResetToStart();
    fading->PlayForward();
}
