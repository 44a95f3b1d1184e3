#pragma once

#include "items/rewards/ShowRewardLogic.h"
#include "ui/UIBaseView.h"

#include <memory>
#include <string>

/// The pop-up of ShowRewardLogic: a frame grows, and the entries come one by one.
class UIShowRewardView : public UIBaseView
{
    COMPONENT(UIShowRewardView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIRewardInfo;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override;

    void AddEffect();
    void FillTexts();
    void FillGrid();
    void ShowEntry(size_t index);
    /// The view closes, and then what was asked for happens, once.
    void Finish();

    std::shared_ptr<const ShowRewardLogic::Reward> m_reward; // on show
    bool m_isOpen = false;                                   // the frame has grown

    Ref<Sprite> ds_TitleIcon;
    Ref<Label> dh_TitleLabel;
    Ref<Label> dh_TipLabel;
    Ref<SceneObject> ds_GetStarInfo;
    Ref<Label> ds_StarNumInfo;
    Ref<SceneObject> ds_CloseBtn;
    Ref<Label> ds_BtnName;
    Ref<TweenScale> ds_TweenScale;
    Ref<ScrollView> m_scroll;
    engine::Vec3 m_scrollStart{0}; // its place while the first row is at the top
    Ref<Grid> m_fewEntries;        // one row
    Ref<Grid> m_manyEntries;
    Ref<Grid> showGrid; // whichever is in use
    std::string m_defaultButtonName;
};
