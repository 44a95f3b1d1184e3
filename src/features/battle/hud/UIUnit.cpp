/*
 * Shows a unit's life bar and two label layers, which follow a bone of the unit. ShowHpBar opens a
 * short span in which OnUpdate copies the life to the front bar and lets the back bar trail after
 * it; when the span is over the bar hides. Disabling hides bar and labels together, while new
 * texts and showings also depend on the battle's UI and on the unit not being hidden.
 */
#include "battle/hud/UIUnit.h"

#include "battle/hud/HUDText.h"
#include "battle/hud/UIBattleMgr.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/UnitInfo.h"
#include "engine/time/Clock.h"
#include "engine/ui/Anchor.h"
#include "engine/ui/Slider.h"

#include <utility>

using engine::SceneObject;

namespace
{

// Counted from the latest ShowHpBar, since each one that passes its checks sets the count back to
// 0.
constexpr float HpDisplayTime = 1.2f;

void Follow(SceneObject& object, SceneObject* target)
{
    object.Add<engine::Follower>()->SetTarget(target);
}

/// A place a little below the bone, which moves with it.
SceneObject* PivotBelow(const SceneObject& bone)
{
    constexpr float Distance = 0.7f;
    SceneObject* const pivot = SceneObject::Create("Bind_HeartBeatPiovt", bone.Parent());
    pivot->SetLocalScale(bone.LocalScale());
    // The pivot shares the bone's parent, so local scale and rotation can be copied unchanged.
    pivot->SetLocalRotation(bone.LocalRotation());
    // World position: a bone at height 2 puts the pivot at 1.3.
    pivot->SetPosition(bone.Position() - engine::Vec3(0, Distance, 0));
    return pivot;
}

} // namespace

UIUnit::UIUnit(Character& owner, SceneObject& root, SceneObject* bubbleText, SceneObject* heartBeatText,
               SceneObject* hpBar)
    : m_Owner(&owner), m_root(&root), m_HpBar(hpBar)
{
    // The unit must have this bone, because PivotBelow uses it without a check. InitUnitUI makes
    // sure of it before it builds a display.
    SceneObject* const bone = owner.m_UnitInfo->FindBoneByName(UnitInfo::HpName);
    if (bubbleText)
    {
        bubbleText->SetName("BubbleText");
        m_BubbleText = bubbleText->Get<HUDText>();
        Follow(*bubbleText, bone);
    }
    if (heartBeatText)
    {
        heartBeatText->SetName("HeartBeatText");
        m_HeartBeatText = heartBeatText->Get<HUDText>();
        m_heartBeatPivot = PivotBelow(*bone);
        Follow(*heartBeatText, m_heartBeatPivot.Get());
    }
    if (hpBar)
    {
        hpBar->SetName("hp_" + std::to_string(owner.ModelId));
        Follow(*hpBar, bone);
        const SceneObject* const front = hpBar->FindChild("UIBar");
        const SceneObject* const back = hpBar->FindChild("UIBar/UIBackBar");
        m_HpSlider = front ? front->Get<engine::Slider>() : nullptr;
        m_HpBackSlider = back ? back->Get<engine::Slider>() : nullptr;
        for (engine::Slider* const slider : {m_HpSlider.Get(), m_HpBackSlider.Get()})
        {
            if (slider)
            {
                // Both bars start at the present life, so earlier losses leave no trail at the
                // first showing.
                slider->SetValue(owner.Force().HpPercent);
            }
        }
        hpBar->SetActive(false);
    }
}

UIUnit::~UIUnit()
{
    // The pivot hangs beside the bone and not below the root, so it would outlive the root if it
    // were not destroyed too.
    for (SceneObject* const object : {m_root.Get(), m_heartBeatPivot.Get()})
    {
        if (object)
        {
            object->Destroy();
        }
    }
}

void UIUnit::OnUpdate()
{
    if (m_IsDisableUI || !m_IsShowingHp || !m_HpBar || !m_Owner)
    {
        return;
    }
    m_HpShowCount += engine::Clock::FrameTime();
    if (m_HpShowCount > HpDisplayTime)
    {
        m_IsShowingHp = false;
        m_HpBar->SetActive(false);
    }
    else if (m_HpSlider)
    {
        // The front bar must be set first, as TrailBackBar measures the gap from it.
        m_HpSlider->SetValue(m_Owner->Force().HpPercent);
        TrailBackBar();
    }
}

void UIUnit::TrailBackBar() const
{
    constexpr float Share = 0.1f; // of the gap, in each frame
    constexpr float ShareOfDead = 0.2f;
    if (m_HpBackSlider)
    {
        const float front = m_HpSlider->Value();
        const float gap = m_HpBackSlider->Value() - front;
        // With the front at 0.5 and the back at 0.8 the gap of 0.3 shrinks to 0.27, so the back
        // goes to 0.77; for a dead unit it goes to 0.74. After healing the gap is not positive,
        // and the back jumps to the front.
        m_HpBackSlider->SetValue(gap > 0 ? front + gap * (1 - (m_Owner->IsDie() ? ShareOfDead : Share)) : front);
    }
}

void UIUnit::ShowHpBar()
{
    if (canShowUI() && m_HpBar)
    {
        m_IsShowingHp = true;
        m_HpShowCount = 0;
        m_HpBar->SetActive(!m_IsDisableUI);
    }
}

bool UIUnit::canShowUI() const
{
    // Texts refused here are dropped, not kept for later.
    return UIBattleMgr::Instance().IsUIBattleEnable() && m_Owner && !m_Owner->IsHide;
}

void UIUnit::ShowBubbleTips(const std::string& text, const engine::Color& color)
{
    if (canShowUI() && m_BubbleText)
    {
        m_BubbleText->Add(text, color);
    }
}

void UIUnit::ShowHeartBeatText(const std::string& text, const engine::Color& color)
{
    if (canShowUI() && m_HeartBeatText)
    {
        m_HeartBeatText->ShowSpecialText(text, color);
    }
}

void UIUnit::Disable()
{
    if (!std::exchange(m_IsDisableUI, true))
    {
        SetLabelsActive(false);
        if (m_HpBar)
        {
            m_HpBar->SetActive(false);
        }
    }
}

void UIUnit::Enable()
{
    if (std::exchange(m_IsDisableUI, false))
    {
        // Only the labels come back here; the bar is switched on by ShowHpBar.
        SetLabelsActive(true);
    }
}

void UIUnit::SetLabelsActive(bool isActive) const
{
    for (HUDText* const texts : {m_BubbleText.Get(), m_HeartBeatText.Get()})
    {
        if (texts)
        {
            texts->Owner()->SetActive(isActive);
        }
    }
}
