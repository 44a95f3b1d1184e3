#pragma once

#include "editors/plot/PlotFile.h"
#include "editors/plot/UIPlotEditBase.h"

#include <memory>
#include <string>

class DynamicTextView;
class UICustomPopupList;

/// The steps of a plot, one of which the form shows. What was typed reaches the step when it is saved; whoever forgets
/// that is asked.
class UIPlotEditData : public UIPlotEditBase
{
    COMPONENT(UIPlotEditData, UIPlotEditBase)

public:
    void OnWake() override;

    /// Numbered from 1 on without gaps.
    const PlotFile::Steps& Steps() const { return m_steps; }
    /// None for an empty plot.
    std::shared_ptr<PlotCfg> GetMaxOrderPlotCfg() const { return m_steps.empty() ? nullptr : m_steps.back(); }
    /// The one in the form; none before the first.
    const std::shared_ptr<PlotCfg>& Shown() const { return m_shown; }

    void NewPlot();
    void LoadPlot(PlotFile::Steps steps);
    void SaveOrderData();

protected:
    UIPlotEditData() = default;

    /// Whether the writer has changed the form since it showed or saved the step. One that he only looked at may differ
    /// from it all the same: some values share their words.
    bool IsTyped() const { return m_shown && FormText() != m_untouched; }

private:
    // --- the form
    void UpdateView();
    eBattleOrder Order() const;
    void ShowDynamicText(bool isShown);
    void ItemCellClickHandler(int32_t kind);
    void OnOrderListChange();
    void SetOrderData(const std::shared_ptr<PlotCfg>& step);
    void ShowOrderData(const std::shared_ptr<PlotCfg>& step);
    void SaveForm(PlotCfg& step) const;
    /// What the form would save, whatever number the step has by now.
    std::string FormText() const;
    /// Asks whether the step that leaves the form takes over what was typed.
    void OfferToSave();
    void TakeOver(const std::shared_ptr<PlotCfg>& step, PlotCfg typed);

    // --- the steps
    void InitOrderPopupList();
    void ShowStep(int32_t number);
    void OnAddOrderButton();
    void OnInsertOrderButton();
    void OnRemoveOrderButton();
    void OnCreateModelButton();
    void OnDeleteModelButton();
    void Renumber();
    int32_t Count() const { return static_cast<int32_t>(m_steps.size()); }
    /// What was typed there, or 0.
    int32_t TypedNumber(const char* path) const;

    PlotFile::Steps m_steps;
    std::shared_ptr<PlotCfg> m_shown;
    std::string m_untouched;                      // the form's text before anything was typed
    eActionType m_kind = eActionType::CreateRole; // in the form, whether the step has it or not
    engine::Ref<UICustomPopupList> m_orderList;
    engine::Ref<DynamicTextView> m_dynamicText; // from the first text on
};
