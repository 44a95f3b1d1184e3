#pragma once

#include "ui/UIBaseView.h"

#include <tuple>

class CopyChapterRewardViewData;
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
    void OnHideView() override;

    void Refresh();
    void SetChestStatus(const CopyChapterRewardViewData& data);
    void SetSliderArgument(const CopyChapterRewardViewData& data);
    void SetDesc(const CopyChapterRewardViewData& data);
    void SetFinishStatus(const CopyChapterRewardViewData& data);
    void PlaySeal();
    /// Plays the tweens of one kind on an object from their beginning.
    template <class T>
    void Play(SceneObject& object) const;

    Ref<SceneObject> chestGO;
    Ref<PartItemIcon> partItemIcon;
    bool firstTimeFinish = false;
    bool fromPlot = false;
};
