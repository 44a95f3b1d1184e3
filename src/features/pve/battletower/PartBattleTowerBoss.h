#pragma once

#include "engine/scene/SceneObject.h"
#include "protocol/BattleTowerServer/BattleTowerReplies.h"

#include <cstdint>
#include <functional>
#include <string>

enum class ViewID : int32_t;

/// A boss on the tower's main screen: who he is, how long he stays, and a button for the fight.
class PartBattleTowerBoss : public engine::Component
{
    COMPONENT(PartBattleTowerBoss, engine::Component)

public:
    static constexpr const char* bossRoot = "UI/MainCity/BattleTower/PART_BT_Boss";
    static std::string getBossRootTemplate() { return bossRoot; }

    // Without data nothing changes.

    void UpdateBossView(BattleTowerServer::IBossInfoMsg* boss);
    void UpdateBossRemainTime(BattleTowerServer::IBossInfoMsg* boss);

    /// Gets the level in which he is fought and the id of his appearance.
    std::function<void(int32_t copyId, int32_t uuid)> chanllengeBoss;

    void OnWake() override;

private:
    int32_t bossCopyID = -1;
    int32_t bossUUID = -1;
};
