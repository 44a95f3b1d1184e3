#pragma once

#include "guild/competition/GCompTypes.h"
#include "maincity/FeatureHooks.h"

#include <functional>
#include <memory>

struct GCompGroupInfo;
struct GCompMatchData;

namespace engine
{
class SceneObject;
}

/// Where the competition's screens lead to. Nothing of it is there yet: whoever builds a screen deletes its line and
/// has the callers use the controller.
struct CompetitionHooks
{
    static CompetitionHooks& Instance()
    {
        static CompetitionHooks hooks;
        return hooks;
    }

    FeatureEntry<GCompGroupRankType> showGroupRank;                       // GCompGroupRankLogic::ShowView
    FeatureEntry<GCompRewardType> showReward;                             // GCompRewardLogic::ShowView
    FeatureEntry<std::shared_ptr<const GCompMatchData>> showPersonalRank; // GCompPersonalRankLogic::ShowView

    // GCompGroupInfoLogic: the card of a guild, beside the object that is held down
    std::function<void(engine::SceneObject&, const std::shared_ptr<const GCompGroupInfo>&)> showGroupInfo =
        [](engine::SceneObject&, const std::shared_ptr<const GCompGroupInfo>&) {};
    std::function<void()> hideGroupInfo = [] {};
};
