#pragma once

#include "activity/centre/ActivityReward.h"
#include "activity/centre/ActivityRows.h"
#include "activity/centre/ActivityTiers.h"
#include "util/Format.h"

#include <algorithm>
#include <cstdint>
#include <string>
#include <tuple>
#include <vector>

/// How far the player is with one thing to do, whose row the kind's helper knows. Kinds derive their records from it.
template <class THelper>
struct ActivityTarget
{
    int32_t cfgId = 0;
    int32_t count = 0;
    bool taken = false;

    /// None when the table has no such row.
    typename THelper::Pointer Cfg() const { return THelper::Instance().GetCfg(std::to_string(cfgId)); }
    /// It is done, whether or not he has taken the gift.
    bool CanTake() const
    {
        const auto row = Cfg();
        return row && count >= row->count;
    }
};

/// What there is to do in an activity: first what is done, last what the player has taken the gift for. The claim gets
/// the ids of the activity, of the target and of its own gift.
template <class TItem>
std::vector<ActivityTier> ActivityTargets(const TItem& item,
                                          void (*claim)(const std::string&, const std::string&, const std::string&))
{
    auto targets = WithRow(item.subItemList);
    std::ranges::stable_sort(targets, {},
                             [](const auto& target)
                             { return std::tuple(target->taken, !target->CanTake(), target->Cfg()->sort); });
    std::vector<ActivityTier> tiers;
    for (const auto& target : targets)
    {
        const auto row = target->Cfg();
        tiers.push_back({.text = FormatText(row->title, row->count),
                         .count = target->count,
                         .needed = row->count,
                         .isTaken = target->taken,
                         .goToType = row->goToType,
                         .gift = ActivityReward::TextOf(item.CfgId(), item.Cfg()->version, row->id, row->giftId),
                         .claim = [claim, activity = item.CfgId(), id = std::to_string(row->id), own = row->giftId]
                         { claim(activity, id, own); }});
    }
    return tiers;
}
