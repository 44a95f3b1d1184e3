#pragma once

#include "story/PlotCfg.h"
#include "story/views/HiddenLine.h"
#include "ui/UIBaseView.h"

#include <optional>
#include <string>
#include <tuple>

/// Tells that a hero comes to help.
namespace AssistEnterLogic
{
void ShowView(const PlotCfg& cfg);
}

/// His portrait and his name, for a while.
class UIAssistEnterView : public UIBaseView
{
    COMPONENT(UIAssistEnterView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_Plot_AssistEnter;
    /// Pictures of his head and his name, and seconds.
    using Data = std::tuple<std::string, std::string, float>;

private:
    void InitViewProperty() override;
    void InitData(const ViewData& data) override;
    void OnHideView() override;
    void ViewWillDestroy() override { m_hidden.Forget(); }

    std::optional<Data> m_banner; // until its time is over
    HiddenLine m_hidden;
};
