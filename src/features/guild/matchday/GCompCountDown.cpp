/*
 * Counts down from ten, swaps the number for the announcement of a personal or a group fight, and
 * closes two seconds later. The kind of fight travels from GCompCountDownLogic as the view's data
 * into m_effectType, which is read when the count reaches zero.
 */
#include "guild/matchday/GCompCountDown.h"

#include "core/ScriptOverride.h"
#include "engine/ui/Label.h"
#include "functional/TimingEventGenerator.h"
#include "ui/UIManager.h"

using MultiTasks::TimingController;
using MultiTasks::TimingEventGenerator;

COMPONENT_TYPE(GCompCountDownView) {}

namespace
{

constexpr const char* CountEffect = "offset/TenSecond";
constexpr const char* GroupFightEffect = "offset/Fx_GroupFight";
constexpr const char* PersonalFightEffect = "offset/Fx_PersonalFight";

} // namespace

void GCompCountDownLogic::ShowView(GCompCountDownViewEffect effectType)
{
    SCRIPT_OVERRIDE("GCompCountDownLogic", "ShowView");
    UIManager::Instance().ShowView<GCompCountDownView>({.data = effectType});
}

void GCompCountDownView::InitViewProperty()
{
    SetPopupViewProperty();
    Property().colliderEvent = [] {};
}

/// By the wall clock: the fights don't wait for whoever puts his phone aside.
void GCompCountDownView::OnShowView()
{
    constexpr int32_t Counted = 10; // seconds
    constexpr int32_t Announced = 2;

    HideEffects();
    Find(CountEffect)->SetActive(true);
    const auto show = [this](const TimingController& clock)
    {
        // At a count of 3 the label shows 7. At 10 nothing is left and the effects are swapped; at
        // 12 left is -2 and the view closes. The label is still written after zero, but its parent
        // is hidden by then.
        const int32_t left = Counted - clock.getCount();
        Find<Label>("offset/TenSecond/Number")->SetText(std::to_string(left));
        if (left == 0)
        {
            const bool isForTeams = m_effectType == GCompCountDownViewEffect::CDAndGroupFight;
            Find(CountEffect)->SetActive(false);
            Find(isForTeams ? GroupFightEffect : PersonalFightEffect)->SetActive(true);
        }
        else if (left == -Announced)
        {
            Close();
        }
    };
    // The schedule has to cover both stretches, 10 + 2 = 12 seconds, or the call that closes the
    // view would not come. It ends with hiding, since the callback uses this view.
    untilHidden += TimingEventGenerator::Schedule(Counted + Announced, 1, show, true, true);
}

void GCompCountDownView::HideEffects() const
{
    for (const char* const effect : {CountEffect, GroupFightEffect, PersonalFightEffect})
    {
        Find(effect)->SetActive(false);
    }
}
