#pragma once

#include "tables/GeneratedTable.h"
#include "tables/RewardInfoCfg/RewardID.h"

namespace CONFIG_RewardInfoCfg
{

/// Heading and tips of the reward pop-up. Title and tips may have places for the caller's texts.
struct RewardInfoCfg : GeneratedTable<RewardInfoCfg, RewardID>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/RewardInfoCfg/RewardInfoCfg.csv", .capacity = 21, .key = "RewardIDField"};
    using RewardID = CONFIG_RewardInfoCfg::RewardID;

    RewardID RewardIDField{};
    std::string titleAtlas;
    std::string titleIcon;
    std::string title;
    std::string bottomTip;
    std::string backTip; // in place of bottomTip where the caller asks for it
};
RECORD_FIELDS(RewardInfoCfg, RewardIDField, titleAtlas, titleIcon, title, bottomTip, backTip)

} // namespace CONFIG_RewardInfoCfg
