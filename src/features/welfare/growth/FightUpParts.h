#pragma once

#include "playerdata/TagItemInfo.h"
#include "tables/GotoWay/GotoWayCfg.h"
#include "ui/BaseView.h"

#include <functional>
#include <string>

namespace FightGrowth
{
class UserFightingGrowthWaySynData;
}

// What the lists of the fight-up windows are made of.

/// A way to grow: what it has brought so far, and the buttons that lead on.
class FightUpPart : public FRP::FRPSimplePart<FightGrowth::UserFightingGrowthWaySynData>
{
    COMPONENT(FightUpPart, RecycleComponent)

public:
    std::function<void()> getMethodClickCallback; // to its further screens
    std::function<void()> upgradeClickCallback;   // to its own

    void UpdateDataAndUI(const FightGrowth::UserFightingGrowthWaySynData& way, int32_t index) override;

private:
    void InitCallbacks() override;
    void ClearCallbacks() override;
};

/// A reward of a title.
class FightUpAdvancePart : public FRP::FRPSimplePart<TagItemInfo>
{
    COMPONENT(FightUpAdvancePart, RecycleComponent)

public:
    void UpdateDataAndUI(const TagItemInfo& reward, int32_t index) override;
};

/// A line of what a title brings beside its rewards.
class FightUpPrivilgePart : public FRP::FRPSimplePart<std::string>
{
    COMPONENT(FightUpPrivilgePart, RecycleComponent)

public:
    /// The lines of a title in a colour such as "00CD00".
    static std::vector<std::string> LinesOf(const std::string& privileges, std::string_view colour);

    void UpdateDataAndUI(const std::string& line, int32_t index) override;
};

/// Another screen where a way brings power.
class FightUpChannelPart : public FRP::FRPSimplePart<CONFIG_GotoWay::GotoWayCfg::Pointer>
{
    COMPONENT(FightUpChannelPart, RecycleComponent)

public:
    std::function<void()> ChannelItemCallback;

    /// One that the tables lack changes nothing.
    void UpdateDataAndUI(const CONFIG_GotoWay::GotoWayCfg::Pointer& channel, int32_t index) override;

private:
    void InitCallbacks() override;
    void ClearCallbacks() override;
};

/// What an upgrade costs: of currencies the amount, of items also how many the player has.
class TitleCostItem : public RecycleComponent
{
    COMPONENT(TitleCostItem, RecycleComponent)

public:
    static constexpr const char* prefabPath = "Assets/Prefab/UI/MainCity/Main/Fight_Up/Part_TitleCostItem.prefab";

    /// With tips, a press tells about the item.
    void SetData(int32_t modelId, int32_t count, bool withTips);
};
