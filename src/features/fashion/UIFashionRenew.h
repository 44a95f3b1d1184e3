#pragma once

#include "fashion/FashionMgr.h"
#include "ui/BaseView.h"

#include <functional>
#include <memory>

class PartFashionRenew;
struct FashionItem;

/// The terms for which a fashion can be bought or renewed, of which one is chosen. See FashionLogic.
class UIFashionRenew : public FRP::BaseView<UIFashionRenew, std::shared_ptr<FashionMgr::FashionData>>
{
    COMPONENT(UIFashionRenew, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::FashionRenew;

    FRP::EventStream<FashionMgr::PayPlan> BuyRenewBtnClick; // chosen, by the player or as the first one
    FRP::EventStream<FP::Dummy> OnconfirmBtnClick;
    FRP::EventStream<FP::Dummy> OncancelBtnClick;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void InitReactiveEvents() override;
    void UpdateDataAndUI(const std::shared_ptr<FashionMgr::FashionData>& data) override;
    void BeforeHideView() override;

    void UpdateTexts(BuyRenewEmun state, bool isPet) const;
    void UpdatePlans(const std::vector<FashionMgr::PayPlan>& plans, const FashionItem& fashion);
    void BuyRenewBtnClickHandler(const FashionMgr::PayPlan& plan, PartFashionRenew& cell);

    Ref<PartFashionRenew> lastPart; // the chosen one
};

/// A term and its price.
class PartFashionRenew : public engine::Component
{
    COMPONENT(PartFashionRenew, engine::Component)

public:
    static constexpr const char* Template = "Assets/Prefab/UI/MainCity/RoleInfo/Player/Fashion/Part_FashionRnew.prefab";

    void UpdateWithCfg(const FashionService::PayCfg& plan, const FashionItem& fashion);
    void SetCallback(std::function<void()> onClick);
    void SetSelect(bool isSelected);
};
