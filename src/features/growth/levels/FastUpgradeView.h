#pragma once

#include "functional/EventStream.h"
#include "ui/ListView.h"
#include "ui/UIBaseView.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

class PartRoleHeadIcon;
class tagRoleData;

/// The window of FastUpgradeLogic: the heroes on one side, four kinds of items on the other.
class FastUpgradeView : public UIBaseView, public ListViewInterface
{
    COMPONENT(FastUpgradeView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::FastUpgrade;
    using Data = std::string; // the hero's database id

    /// When it has closed.
    static const FRP::IEventStream<FP::Dummy>& CloseNotification();

    /// Who is fed; none without heroes.
    std::shared_ptr<tagRoleData> SelectedHero() const;
    /// With what a hold has fed already.
    void Refresh();
    /// Counts from the total before up to where the hero is now. So many items were used.
    void PlayFastUpgrade(int64_t before, int32_t count);
    void SetUpgradeMask(bool isShown) const { Find("offset/Mask")->SetActive(isShown); }

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
    void OnShowView() override;
    void OnHideView() override;
    void OnUpdate() override;

    uint32_t CountOfRows(ListView&) override { return static_cast<uint32_t>(m_heroes.size()); }
    float SpacingForRow(ListView&, int32_t) override { return 148; }
    std::shared_ptr<Cell> CellForRow(ListView& list, int32_t row) override;

    void BindItem(SceneObject& cell, int32_t item) const;
    void RefreshItem(SceneObject& cell, int32_t item) const;
    void DrawHero(SceneObject& row, const tagRoleData& hero);
    void DrawLevel(SceneObject& row, const tagRoleData& hero, int64_t moreExp);
    SceneObject* SelectedRow() const;

    std::vector<std::shared_ptr<tagRoleData>> m_heroes;
    std::string m_selected;
    int32_t m_shownLevel = 0; // of the selected one

    // The climb after the button.
    bool IsClimbing() const;
    void ShowUsedItems(SceneObject& row) const;
    float m_climbedFor = -1; // seconds; below 0 when there is none
    int64_t m_from = 0;
    int32_t m_used = 0;
};
