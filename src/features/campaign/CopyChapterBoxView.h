#pragma once

#include "ui/UIBaseView.h"

struct WorldMapCfg;

/// The pop-up of CopyChapterBoxLogic.
class CopyChapterBoxView : public UIBaseView
{
    COMPONENT(CopyChapterBoxView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_CopyRewardBox;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override;

    void Refresh();
    /// The row for so many boxes; the others are hidden.
    SceneObject* RowFor(size_t boxes);
    void SetNextRewardStar(const WorldMapCfg& chapter, int32_t stars);

    Ref<Label> nextRewardStar;
    Ref<SceneObject> boxRoot;
};
