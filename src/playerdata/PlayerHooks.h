#pragma once

#include "functional/EventStream.h"
#include "playerdata/TagItemInfo.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace engine
{
class SceneObject;
}

/// What the player's data need of the features above them. They fill it in at start, in <Folder>Wiring.cpp; what is
/// left out finds nothing and does nothing. Main thread only.
struct PlayerHooks
{
    static PlayerHooks& Instance()
    {
        static PlayerHooks hooks;
        return hooks;
    }

    // --- items

    /// To come from FashionDataHolder.
    std::function<bool(int32_t itemId)> ownsFashion = [](int32_t) { return false; };
    /// What a gift of the common gift table holds; nothing for an unknown one. To come from ComGiftCfg.
    std::function<std::vector<TagItemInfo>(const std::string& giftId)> commonGift = [](const std::string&)
    { return std::vector<TagItemInfo>(); };

    // --- campaign

    /// By the level's id. To come from AllPlayData.
    std::function<bool(const std::string& checkpoint)> isCheckpointComplete = [](const std::string&) { return false; };
    /// To come from CopyCfgHelper.
    std::function<std::optional<std::string>(int32_t checkpoint)> checkpointName = [](int32_t)
    { return std::optional<std::string>(); };
    /// Fires the id of each level that the player wins. To come from CopyDataMgr.
    std::function<FRP::IEventStream<int32_t>()> winNotification = [] { return FRP::IEventStream<int32_t>(); };

    // --- screens

    /// Where the player charges to have more privileges.
    std::function<void()> showVip = [] {};

    /// An object of the screen by the name that tables and the guide know it by.
    std::function<engine::SceneObject*(const std::string& name, bool isVisible)> findTarget =
        [](const std::string&, bool) { return static_cast<engine::SceneObject*>(nullptr); };
    /// Keeps the player's touches away for so many seconds of unscaled time, with 0 until the next frame. To come from
    /// GuidanceView.
    std::function<void(float seconds)> maskScreen = [](float) {};
    /// Presents a new hero, a model id or "model_star", and calls onHidden once the player has seen him. Queued pop-ups
    /// go on after the last one.
    std::function<void(const std::string& hero, bool isLast, std::function<void()> onHidden)> showGainedHero =
        [](const std::string&, bool, const std::function<void()>& onHidden) { onHidden(); };
    /// The main role has another career; the screen where the player chose it goes on. To come from CareerLogic.
    std::function<void()> careerChanged = [] {};
};
