#pragma once

#include "story/PlotCfg.h"
#include "story/views/HiddenLine.h"
#include "ui/UIBaseView.h"

#include <functional>
#include <memory>
#include <string>

/// A line that somebody in a plot says, with him on one side and whoever listens on the other. It closes by itself when
/// nobody taps it; the next line takes its place.
class UIPlotPopupSayView : public UIBaseView
{
    COMPONENT(UIPlotPopupSayView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIPlotPopupSay;
    using Data = std::shared_ptr<const PlotCfg>;

    void SetClickAction(std::function<void()> action) { clickAction = std::move(action); }

private:
    /// Who is to be seen for a line.
    struct Person
    {
        std::string modelId;
        ePlayerType type;
        std::string name;
        std::string action;
        eSayDirection side;
        bool isSpeaker;
    };

    void InitViewProperty() override;
    void InitData(const ViewData& data) override;
    void OnShowView() override;
    void OnUpdate() override;
    void OnHideView() override;
    void ViewWillDestroy() override { m_hidden.Forget(); }

    /// True when he slides in.
    bool AddBust(const Person& person);
    void ShowText();
    void PlayVoice() const;
    void CloseLine();
    SceneObject* SpeakersPanel() const;
    std::string& LastModel(bool isLeft) { return isLeft ? lastLeftModelId : lastRightModelId; }

    Data cacheCfg; // none between two lines
    std::function<void()> clickAction;
    bool m_isTextShown = false;
    std::string lastLeftModelId; // who was seen last on that side
    std::string lastRightModelId;
    RemovalActions m_busts;
    RemovalActions m_closing; // the line closes by itself
    HiddenLine m_hidden;
};
