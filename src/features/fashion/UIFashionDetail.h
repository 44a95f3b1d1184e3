#pragma once

#include "fashion/FashionMgr.h"
#include "ui/BaseView.h"

#include <memory>

namespace CONFIG_fashion
{
struct FashionCommonCfg;
}

/// One fashion and what it gives. See FashionLogic.
class UIFashionDetail : public FRP::BaseView<UIFashionDetail, std::shared_ptr<FashionMgr::FashionData>>
{
    COMPONENT(UIFashionDetail, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::FashionDetial;

    FRP::EventStream<FP::Dummy> OntryBtnClick; // or to wear it, or to take it off
    FRP::EventStream<bool> OnbuyWearBtnClick;  // to buy or renew; false when that can't be done

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void InitReactiveEvents() override;
    void UpdateDataAndUI(const std::shared_ptr<FashionMgr::FashionData>& data) override;

    void UpdateButtons(const CONFIG_fashion::FashionCommonCfg& fashion) const;
    void UpdateEffects(const CONFIG_fashion::FashionCommonCfg& fashion) const;
};
