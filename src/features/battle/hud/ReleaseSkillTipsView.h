#pragma once

#include "ui/UIBaseView.h"

#include <string>

/// A speech bubble over a button.
class ReleaseSkillTipsView : public UIBaseView
{
    COMPONENT(ReleaseSkillTipsView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_RleaseSkillTips;

    /// A target that is gone leaves the bubble where it is.
    void UpdateView(const SceneObject* target, const std::string& text);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;

    void AdjustPosition(const SceneObject& target);

    Ref<SceneObject> offset;
    Ref<Sprite> bg;
    Ref<Label> tips;
};
