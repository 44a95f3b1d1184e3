#pragma once

#include "pve/hub/PVEEntryLogic.h"
#include "ui/UIBaseView.h"

#include <cstdint>
#include <memory>
#include <vector>

class PveItem;

/// The hub's cards, one for each kind of battles, in two rows.
class UIPVEEntryView : public UIBaseView
{
    COMPONENT(UIPVEEntryView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIPVEEntry;

    void initData(const PVEEntryLogic::Activities& activities);
    void UpdateHotPoint(int32_t copyType, bool isShown) const;

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;

    std::vector<Ref<PveItem>> items;
};

namespace CONFIG_pve
{
struct copyEntry;
}

/// The way into one kind: the tries left, the time until the next one, or the level from which on it is open.
class PveItem : public engine::Component
{
    COMPONENT(PveItem, engine::Component)

public:
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/Pve/PART_PvEEntry.prefab";
    using Activity = std::shared_ptr<PveService::PveActivity>;

    void SetData(const std::shared_ptr<const CONFIG_pve::copyEntry>& entry);
    /// Without an activity there is no countdown.
    void UpdataItem(const Activity& activity);
    /// A second has passed.
    void CountDown();
    void RefreshHotPoint(int32_t copyType, bool isShown) const;
    int32_t Kind() const;

private:
    bool IsOpen() const;
    void ShowTriesLeft() const;
    void ShowCountdown() const;
    void clickHandler() const;

    std::shared_ptr<const CONFIG_pve::copyEntry> copyEntry;
    Activity pve;
};
