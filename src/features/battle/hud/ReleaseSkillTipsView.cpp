/*
 * Sizes a speech bubble to its text and places it over a button, held within the screen's design
 * size.
 */
#include "battle/hud/ReleaseSkillTipsView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/UIRoot.h"

#include <algorithm>

COMPONENT_TYPE(ReleaseSkillTipsView) {}

void ReleaseSkillTipsView::InitViewProperty()
{
    Property().viewType = UIViewType::PopUp;
    Property().showMode = UIViewShowMode::ExtenalStandalone;
}

void ReleaseSkillTipsView::OnBindViewElements()
{
    offset = Find("offset");
    bg = Find<Sprite>("offset/bg");
    tips = Find<Label>("offset/tips");
}

void ReleaseSkillTipsView::UpdateView(const SceneObject* target, const std::string& text)
{
    constexpr float Margin = 40;
    tips->SetText(text);
    // Must come before AdjustPosition, which reads the background's size.
    bg->SetSize(tips->Width() + Margin, tips->Height() + Margin);
    if (target)
    {
        AdjustPosition(*target);
    }
}

void ReleaseSkillTipsView::AdjustPosition(const SceneObject& target)
{
    constexpr float Gap = 5;
    // Taking the target's position first gives the start in the parent's own coordinates, where
    // the shift and the clamp below are made.
    offset->SetPosition(target.Position());
    engine::Vec3 place = offset->LocalPosition();
    place.y += Widget::BoundsOf(target, target).Max().y + bg->Height() / 2 + Gap;
    // With a design width of 1000 and a bubble 300 wide, x stays between -200 and 200; the floor
    // of 0 keeps the clamp's limits in order for wide bubbles.
    const float side = std::max(0.0f, engine::UIRoot::DesignWidth / 2 - bg->Width());
    const float top = engine::UIRoot::DesignHeight / 2 - bg->Height() / 2;
    offset->SetLocalPosition({std::clamp(place.x, -side, side), std::clamp(place.y, -top, top), 0});
}
