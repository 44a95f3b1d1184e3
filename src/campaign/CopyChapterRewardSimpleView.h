#pragma once

#include "ui/UIBaseView.h"

/// The pop-up of CopyChapterRewardSimpleLogic: a light flies from the chest into the bar, and the bar grows.
class CopyChapterRewardSimpleView : public UIBaseView
{
    COMPONENT(CopyChapterRewardSimpleView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_CopyChapterRewardSimple;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnUpdate() override;

    void FillBar();
    void ShowCallButton();

    Ref<SceneObject> moveEffect;
    float t = 0; // of the light's way, up to 1
};
