#include "guild/matchday/GCompCountDown.h"

#include "core/ScriptOverride.h"
#include "engine/ui/Label.h"
#include "ui/UIManager.h"

COMPONENT_TYPE(GCompCountDownView) {}

namespace
{

constexpr const char* CountEffect = "offset/TenSecond";
constexpr const char* GroupFightEffect = "offset/Fx_GroupFight";
constexpr const char* PersonalFightEffect = "offset/Fx_PersonalFight";
constexpr const char* Steps = "steps";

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

void GCompCountDownView::OnShowView()
{
    constexpr float Counted = 10; // seconds
    constexpr float Announced = 12;

    HideEffects();
    Find(CountEffect)->SetActive(true);
    CallRepeatedly(Steps, 0, 1,
                   [this, left = static_cast<int32_t>(Counted)]() mutable
                   { Find<Label>("offset/TenSecond/Number")->SetText(std::to_string(left--)); });
    const bool isForTeams = m_effectType == GCompCountDownViewEffect::CDAndGroupFight;
    CallLater(
        Counted,
        [this, isForTeams]
        {
            Find(CountEffect)->SetActive(false);
            Find(isForTeams ? GroupFightEffect : PersonalFightEffect)->SetActive(true);
        },
        Steps);
    CallLater(
        Announced, [this] { Close(); }, Steps);
}

void GCompCountDownView::OnHideView()
{
    CancelCalls(Steps);
    HideEffects();
}

void GCompCountDownView::HideEffects() const
{
    for (const char* const effect : {CountEffect, GroupFightEffect, PersonalFightEffect})
    {
        Find(effect)->SetActive(false);
    }
}
