#pragma once

#include "core/PSingleton.h"
#include "guild/competition/GCompTypes.h"

#include <array>
#include <map>
#include <memory>
#include <vector>

class IGCompRewardItem;

/// The rewards of each page.
class GCompRewardSelect : public PSingleton<GCompRewardSelect>
{
public:
    using List = std::vector<std::shared_ptr<const IGCompRewardItem>>;

    /// In the order of their table. They are picked out once there are any.
    List GetRewardItems(GCompRewardType type);

private:
    std::map<GCompRewardType, List> itemDict;
};

struct GCompRewardViewData
{
    GCompRewardType rewardType{}; // the chosen page

    GCompRewardSelect::List GetRewardItem() const { return GCompRewardSelect::Instance().GetRewardItems(rewardType); }
    /// In the order of the tabs.
    static constexpr std::array<GCompRewardType, 5> GetRewardTypeList()
    {
        using enum GCompRewardType;
        return {Score, ContinueWin, Kill, GroupRank, Champion};
    }
};

/// The window with what the competition pays, to players and to guilds.
class GCompRewardLogic : public PSingleton<GCompRewardLogic>
{
public:
    const GCompRewardViewData& ViewData() const { return viewData; }

    static void ShowView(GCompRewardType type);
    /// Another tab was chosen.
    void OnToggleChange(GCompRewardType type);

private:
    GCompRewardViewData viewData;
};
