#pragma once

#include "core/PSingleton.h"
#include "guild/competition/GCompTypes.h"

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

/// The window with what the competition pays, to players and to guilds.
class GCompRewardLogic : public PSingleton<GCompRewardLogic>
{
public:
    /// In the order of the tabs.
    static constexpr GCompRewardType RewardTypes[] = {GCompRewardType::Score, GCompRewardType::ContinueWin,
                                                      GCompRewardType::Kill, GCompRewardType::GroupRank,
                                                      GCompRewardType::Champion};

    static void ShowView(GCompRewardType type);
    /// Another tab was chosen.
    void OnToggleChange(GCompRewardType type);

    GCompRewardType RewardType() const { return rewardType; }

private:
    GCompRewardType rewardType{};
};
