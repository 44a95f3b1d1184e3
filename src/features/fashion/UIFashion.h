#pragma once

#include "fashion/FashionMgr.h"
#include "ui/BaseView.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

class RoleModel;

/// All fashions by their kinds and the player's own, beside the main role, who tries them on. See FashionLogic.
class UIFashion : public FRP::BaseView<UIFashion, std::shared_ptr<FashionMgr::FashionData>>
{
    COMPONENT(UIFashion, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::Fashion;
    using Data = std::shared_ptr<FashionMgr::FashionData>;
    using Item = std::shared_ptr<FashionItem>;

    UIFashion();
    ~UIFashion() override;

    FRP::IEventStream<FP::Dummy> OncloseBtnClick;
    FRP::IEventStream<FP::Dummy> OnSuitToggleClick; // it goes on
    FRP::IEventStream<FP::Dummy> OnWingToggleClick;
    FRP::IEventStream<FP::Dummy> OnPetToggleClick;
    FRP::IEventStream<FP::Dummy> OnOwnedToggleClick;

    FRP::EventStream<Item> FashionPartTryClick;
    FRP::EventStream<Item> FashionPartWearClick;
    FRP::EventStream<int32_t> FashionPartTakeOffClick; // fashion
    FRP::EventStream<int32_t> FashionPartBuyClick;
    FRP::EventStream<int32_t> FashionPartRenewClick;
    FRP::EventStream<int32_t> FashionPartClick;

    /// Back to the beginning of the tab's list.
    void RepositionScrollView(FashTab tab) const;

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void InitUIView() override;
    void InitReactiveEvents() override;
    void UpdateDataAndUI(const Data& data) override;
    void AfterShowView() override;
    void ViewWillDestroy() override;

    FRP::EventStream<FP::Dummy> TurnsOn(FashTab tab);
    void DressModel(FashionMgr::FashionData& data);
    void UpdateCells(FashionMgr::FashionData& data);

    // What the number of owned suits brings.

    void UpdateEffects(int32_t suits) const;
    void ShowLines(std::string_view table, const std::vector<std::string>& lines) const;

    std::unique_ptr<RoleModel> m_model;
};
