#pragma once

#include "engine/base/Object.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace CONFIG_FuncUnlock
{
struct ShowEntryCfg;
struct UnlockCfg;
} // namespace CONFIG_FuncUnlock
namespace engine
{
class SceneObject;
}
class tagPlayerData;

/// The features that the main screen announces when they open, and which of them are open. None ever closes again.
class UnlockFuncData
{
public:
    using Row = std::shared_ptr<const CONFIG_FuncUnlock::UnlockCfg>;

    UnlockFuncData();

    /// Unlocks what is open to the player now; without him, only what a new checkpoint has opened. True when there was
    /// anything.
    bool update(const tagPlayerData* player);

    std::vector<Row> unlockList() const;
    int32_t unlockListCount() const;
    /// The most important one that is open, or none.
    Row HighestUnlock() const;
    /// The one to look forward to; none when all are open.
    Row lockHighestPriority() const;

    /// A feature that has just opened, and its button on the main screen.
    struct Effect
    {
        engine::Ref<engine::SceneObject> target;
        Row row;
    };
    /// What the tip shows; without it, the feature to look forward to.
    std::optional<Effect> ShowUnlockEffect;

private:
    struct Feature
    {
        Row row;
        bool isUnlocked;
    };
    static bool isPassCheckPoint(const std::string& checkpoint);
    bool updateMap(Feature& feature, bool value);
    Row MostImportant(bool isUnlocked) const;

    std::vector<Feature> m_features;
    int32_t m_level = 0; // the highest that were seen
    int32_t m_vipLevel = 0;
};

/// Which icons the main screen has for the player.
class HideIconData
{
public:
    HideIconData();

    /// True when there are more than before.
    bool update(const tagPlayerData& player);

    std::vector<std::string> hideIconPathList() const { return Targets(false); }
    std::vector<std::string> showIconPathList() const { return Targets(true); }

private:
    struct Entry
    {
        std::shared_ptr<const CONFIG_FuncUnlock::ShowEntryCfg> row;
        bool isShown;
    };
    std::vector<std::string> Targets(bool isShown) const;

    std::vector<Entry> m_entries;
};

namespace UnlockCfgHelper
{
/// What to tell the player about at a new level: the feature that has just opened or is the next to do so.
UnlockFuncData::Row Search(int32_t level);
} // namespace UnlockCfgHelper
