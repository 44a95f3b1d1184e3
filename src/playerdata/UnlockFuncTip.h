#pragma once

#include "playerdata/UnlockFuncData.h"
#include "ui/BaseView.h"

#include <memory>

/// Tells about the feature to look forward to. One that has just opened is announced: it vanishes into its button on
/// the main screen by itself.
class UnlockFuncTip : public FRP::BaseView<UnlockFuncTip, std::shared_ptr<UnlockFuncData>>
{
    COMPONENT(UnlockFuncTip, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::FunctionUnlockTip;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitReactiveEvents() override { OnClose = m_clickOutSide; }
    void UpdateDataAndUI(const std::shared_ptr<UnlockFuncData>& features) override;
    void BeforeHideView() override;

    // The announcement, step by step. New data and clicks don't matter meanwhile.
    void PlayEffect();
    void FadeBackground();
    void FlyToButton();
    void End();

    FRP::EventStream<FP::Dummy> m_clickOutSide;
    Ref<SceneObject> m_target; // the button
    bool m_isShowingEffect = false;

    Ref<TweenScale> m_content;
    Ref<SceneObject> m_caption;
    Ref<Picture> m_icon;
    Ref<Label> funcName;
    Ref<Label> intro;
    Ref<Label> tip;
    Ref<SceneObject> m_burst;
    Ref<SceneObject> m_flyer;
};
