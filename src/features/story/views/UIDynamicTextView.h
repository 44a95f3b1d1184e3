/*
 * Types out a text on a popup view line by line and keeps the state for it: the labels, the next
 * index and the callback that is owed at the end.
 */
#pragma once

#include "story/PlotCfg.h"
#include "story/views/HiddenLine.h"
#include "ui/UIBaseView.h"

#include <functional>
#include <memory>
#include <tuple>
#include <vector>

/// The lines that DynamicTextLogic shows.
class UIDynamicTextView : public UIBaseView
{
    COMPONENT(UIDynamicTextView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIDynamicText;
    using Data = std::tuple<std::shared_ptr<const DynamicTextCfg>, std::function<void()>>;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
    void OnShowView() override;
    void OnHideView() override;
    void ViewWillDestroy() override { m_hidden.Forget(); }

    void AddNewLabel(const TextInfo& line);
    void WriteNextLine();
    void WhenLineIsDone();
    /// For a tap, which works once.
    void FinishLine();

    std::shared_ptr<const DynamicTextCfg> m_cfg;
    // Still set when the view hides: the text hasn't ended.
    std::function<void()> m_onAllDone;
    // One for each entry of textList, at the same index.
    std::vector<Ref<Label>> m_lines;
    size_t m_curIndex = 0;  // the next line
    RemovalActions m_pause; // between two lines
    HiddenLine m_hidden;
};
