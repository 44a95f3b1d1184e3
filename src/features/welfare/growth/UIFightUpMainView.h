#pragma once

#include "ui/BaseView.h"
#include "welfare/growth/FightUpDataMgr.h"

#include <vector>

/// Fighting growth on two pages: what the next title takes and what makes the player stronger; and all titles in a
/// ring, with what they bring. See UIFightUpMainViewLogic.
class UIFightUpMainView : public FRP::BaseView<UIFightUpMainView, FightUpDataMgr::Data>
{
    COMPONENT(UIFightUpMainView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::FightUpMain;

    struct WayClick
    {
        std::shared_ptr<const FightGrowth::UserFightingGrowthWaySynData> way;
        int32_t index = 0; // in the list
    };
    FRP::EventStream<FP::Dummy> OnAdvanceBtnClick;
    FRP::EventStream<WayClick> OnFightUpProgressPartgetMethodClick; // to a way's further screens
    FRP::EventStream<WayClick> OnFightUpProgressPartupgradeClick;   // to its own

private:
    using State = std::shared_ptr<const FightGrowth::UserFightingGrowthSynData>;
    enum class PageTag
    {
        FightPower,
        Title,
    };

    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitReactiveEvents() override;
    void UpdateDataAndUI(const FightUpDataMgr::Data& data) override;
    void AfterShowView() override;
    void BeforeHideView() override;

    State LatestState() const;
    void ShowPage(PageTag page);

    void UpdateFightPage(const State& state);
    void UpdateNextTitle(const FightGrowth::UserFightingGrowthSynData& state) const;
    void UpdateCurrentTitle(const std::string& picture) const;
    void UpdateWays(const State& state) const;

    void UpdateTitlePage();
    /// Where a slot stands while this title is in the middle of the ring.
    engine::Vec3 PlaceOf(int32_t slot, int32_t middleTitle) const;
    void PlaceTitles();
    /// Turns the ring to the title of this key.
    void Browse(int32_t title);
    void ShowPreview(int32_t title);

    PageTag m_page = PageTag::FightPower;
    int32_t m_title = 0; // in the middle of the ring
    float m_lastClickTime = 0;

    struct TitleSlot
    {
        Ref<SceneObject> object;
        engine::Vec3 place; // as the template has it
        void Look(int32_t distance) const;
    };
    std::vector<TitleSlot> m_slots; // by the titles' keys
};
