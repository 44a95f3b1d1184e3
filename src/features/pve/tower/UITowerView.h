#pragma once

#include "ui/UIBaseView.h"

#include <memory>

class UITowerLayer;
namespace TowerService
{
class TagTowerData;
}

/// The tower: the way up, floor by floor, and what the player can do beside fighting.
class UITowerView : public UIBaseView
{
    COMPONENT(UITowerView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UITowerView;
    using Data = std::shared_ptr<const TowerService::TagTowerData>;

    /// The action fills the view when the manager has made it again by itself.
    static UITowerView* Show(const Data& data, std::function<void(View&)> recover);
    /// Without data nothing changes.
    void reFreshView(const Data& data);
    void refreshTowerCoin();
    /// Offers to sweep, if there are floors for it; else it says so, if asked to.
    void CheckSweepAction(bool isShowTip);

private:
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
    void OnShowView() override;

    void ShowResetsLeft();
    void AskForReset();
    void Leave();

    Ref<UITowerLayer> towerLayer;
    Ref<Label> towerCoinLabel;
    Ref<Label> resetLabel;
    Data m_towerData;
};
