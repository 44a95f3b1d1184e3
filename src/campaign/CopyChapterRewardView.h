#pragma once

#include "ui/UIBaseView.h"

#include <tuple>

class PartItemIcon;

/// The letter of CopyChapterRewardLogic.
class CopyChapterRewardView : public UIBaseView
{
    COMPONENT(CopyChapterRewardView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_CopyChapterReward;
    using Data = std::tuple<bool, bool>; // the first time that the chapter is done; after a plot

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
    void OnShowView() override;

    void Refresh();
    void SetChestStatus();
    void SetSliderArgument();
    void SetDesc();
    void SetFinishStatus();
    void PlaySeal();
    /// Plays the tweens of one kind on an object from their beginning.
    template <class T>
    void Play(SceneObject& object) const;

    Ref<SceneObject> chestGO;
    Ref<PartItemIcon> partItemIcon;
    bool firstTimeFinish = false;
    bool fromPlot = false;
};
