#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>

class PrecisionMarketPartItem;

/// The player's score and what it is good for: a cell for each bundle of TargetSellRecord.
class PrecisionMarketMainView : public UIBaseView
{
    COMPONENT(PrecisionMarketMainView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::PrecisionMarketMainView;

    void UpdateView();

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override { UpdateView(); }
    void ShowItemList();
    static PrecisionMarketPartItem* CellAt(SceneObject& grid, int32_t place);
};
