#pragma once

#include "story/PlotCfg.h"
#include "story/views/HiddenLine.h"
#include "ui/UIBaseView.h"

#include <functional>
#include <memory>
#include <string>
#include <tuple>
#include <vector>

/// One side of what is said in a battle: a portrait with its name and line. It slides in when it is made.
class PartBattleSayView
{
public:
    struct Data
    {
        std::string portrait;
        std::string name;
        std::string sayText;
        engine::Vec3 localPos{0};
        engine::Vec3 localRotation{0};
        engine::Vec3 localScale{1};
        engine::Vec3 outTweenPos{0};
    };
    PartBattleSayView(engine::SceneObject& root, const Data& data);

    void HideView() const;
    /// How long it slides.
    float GetTweenTime() const;

private:
    engine::Ref<engine::TweenAlpha> tweenAlpha;
    engine::Ref<engine::TweenPosition> tweenPos;
};

class UIPlotBattleSayView : public UIBaseView
{
    COMPONENT(UIPlotBattleSayView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_Plot_BattleSay;
    using Data = std::tuple<std::shared_ptr<const PlotCfg>, std::function<void()>>;

private:
    void InitViewProperty() override;
    void InitData(const ViewData& data) override;
    void OnShowView() override;
    void OnHideView() override;
    void ViewWillDestroy() override { m_hidden.Forget(); }

    void ShowSide(bool isLeft);
    void SlideOut();
    void CloseAndGoOn();

    std::shared_ptr<const PlotCfg> cacheData;
    std::function<void()> closeAct;
    std::vector<PartBattleSayView> viewList;
    float tweenTime = 0; // the longest so far
    bool isSkipPlot = false;
    RemovalActions m_skipListener;
    RemovalActions m_cancel;
    HiddenLine m_hidden;
};
