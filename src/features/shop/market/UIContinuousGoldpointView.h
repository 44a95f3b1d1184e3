#pragma once

#include "ui/UIBaseView.h"

#include <memory>

namespace MainService
{
class TagCfgBuyCoin;
}

/// How many purchases of coins the server offers at once, for how much, and what they bring at least.
class UIContinuousGoldpointView : public UIBaseView
{
    COMPONENT(UIContinuousGoldpointView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::ContinuousGoldPoint;
    using Data = std::shared_ptr<const MainService::TagCfgBuyCoin>;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
};
