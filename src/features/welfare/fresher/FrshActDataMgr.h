#pragma once

#include "playerdata/TagItemInfo.h"
#include "welfare/fresher/FrshActDataHolder.h"

#include <map>
#include <memory>
#include <string>
#include <vector>

/// Whether a tab can be used.
struct OpenInfo
{
    bool isOpen = false;
    std::string noOpenStr; // for whoever tries it too early
};

/// How far the player is with the final reward, which grows with the share of goals that are done.
struct FrshActFinalReward
{
    int32_t cfgId = 0;            // to claim a stage with
    int32_t achieveRewardId = -1; // the last stage taken
    int32_t percent = 0;
    float progressValue = 0;        // the share itself
    std::string curProgress;        // "4/10" goals
    std::string curProgressPercent; // "40%"
    std::string desc;

    // The next stage; empty when all have been taken.
    int32_t rewardId = 0; // its main item
    std::vector<TagItemInfo> curCanRewardList;
    std::string achieveProgress; // "40/60" percent
    bool canReceive = false;
};

/// What the goals for new roles amount to. Everything is worked out when it is asked for.
namespace FrshActDataMgr
{
using Goal = std::shared_ptr<FrshActItem>;

/// A tab's goals, by their ids.
std::vector<Goal> GetActList(EFrshActTabType tab);
/// All tabs that have goals.
std::map<EFrshActTabType, OpenInfo> GetActsIsOpen();
/// The kinds of a tab's goals, with what they are called.
std::map<eActivityType, std::string> GetActivityTypeByTab(EFrshActTabType tab);
FrshActFinalReward frshActFinalReward();
/// Until the end, and then as long as there is something to take.
bool FrshActOpen();
} // namespace FrshActDataMgr
