#pragma once

#include "engine/scene/Component.h"
#include "util/ViewID.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

namespace CONFIG_battle
{
struct Monster;
}
struct WBCfg;
struct WBData;
struct WBHurtItem;

/// The boss that the server tells of, with his rows in the tables.
struct PresentWorldBoss
{
    std::shared_ptr<const WBData> data;
    std::shared_ptr<const CONFIG_battle::Monster> monster;
    std::shared_ptr<const WBCfg> row;

    /// None, and a line in the log, when something of it is missing.
    static std::optional<PresentWorldBoss> Get();
};

/// What the window in the city and the screen of the lobby show alike.
namespace WBBossPanels
{
/// His head, his name and his life, in "offset/BossInfo".
void ShowBoss(engine::SceneObject& view, const PresentWorldBoss& boss);
/// Who has hurt him most, in "offset/Rank".
void ShowRanking(engine::SceneObject& view, ViewID id, const WBData& boss);
} // namespace WBBossPanels

/// A row of the ranking.
class PartWBRank : public engine::Component
{
    COMPONENT(PartWBRank, engine::Component)

public:
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/WorldBoss/Part_WBRank.prefab";

    void UpdateItem(const WBHurtItem& item, int32_t index, int64_t bossLife) const;
    /// "1.2万(12.50%)"
    static std::string DamageText(int64_t damage, int64_t bossLife);
};
