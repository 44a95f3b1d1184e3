#pragma once

#include "ui/ListView.h"
#include "ui/UIBaseView.h"
#include "welfare/fresher/FrshActDataMgr.h"

#include <set>
#include <utility>
#include <vector>

class RedPointNode;

/// The goals for new roles by tabs and kinds, and their final reward. See FrshActLoigc.
class FrshActView : public UIBaseView, public ListViewInterface
{
    COMPONENT(FrshActView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::FrshAct;

    void Refresh();

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override;

    uint32_t CountOfRows(ListView&) override { return static_cast<uint32_t>(m_goals.size()); }
    float SpacingForRow(ListView&, int32_t) override { return 150; }
    std::shared_ptr<Cell> CellForRow(ListView& list, int32_t row) override;

    void SetTickTxt();
    void SetRedPointState(const RedPointNode& node);
    void RefreshTabs() const;
    void RefreshKinds() const;
    void RefreshList();

    void RefreshFinalReward();
    void ShowNextStage(const FrshActFinalReward& reward) const;
    void BindModel(int32_t modelId);
    void PlayAction();

    std::vector<FrshActDataMgr::Goal> m_goals;
    std::pair<EFrshActTabType, eActivityType> m_shownKind{};
    std::set<std::pair<EFrshActTabType, eActivityType>> m_redPoints;
    Ref<SceneObject> m_model;
    int32_t m_modelId = 0;
};
