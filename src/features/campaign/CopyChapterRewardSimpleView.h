#pragma once

#include "ui/UIBaseView.h"

namespace engine
{
class AudioSource;
}

class CopyChapterRewardViewData;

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
    void OnHideView() override;
    void OnUpdate() override;

    void FillBar(const CopyChapterRewardViewData& data);
    void ShowCallButton(const CopyChapterRewardViewData& data);

    Ref<SceneObject> moveEffect;
    Ref<engine::AudioSource> audioLight;
    Ref<engine::AudioSource> audioProcess; // of the bar
    float t = 0;                           // of the light's way, up to 1
};
