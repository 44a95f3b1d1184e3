#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace CONFIG_battle
{
struct Battle;
}
struct ArmyInfo;

/// A team of monsters in a team battle.
struct MonsterInfo
{
    std::string monsterName;
    std::string imageName;
    int32_t monsterLevel = 0;
    std::string qualityId;
    std::shared_ptr<const CONFIG_battle::Battle> battleInfo;
    bool dead = false;
};

/// Both sides of the player's team battle, whose armies fight one after the other, and who of them is finished.
class TeamBattleBattleViewData : public PSingleton<TeamBattleBattleViewData>
{
public:
    struct OwnArmy
    {
        std::shared_ptr<ArmyInfo> army;
        std::string userID = {}; // whose it is, also when he has left the team
        bool dead = false;
    };

    void SetViewData(std::vector<OwnArmy> own, std::vector<MonsterInfo> opponents);
    void Clear() { *this = {}; }
    const std::vector<OwnArmy>& OwnerArmy() const { return ownerArmy; }
    const std::vector<MonsterInfo>& OpponentArmy() const { return opponentArmy; }

    // By the unit's id. The army that fights now is finished when all of it have died.

    void AddDeadEnermy(const std::string& userId);
    void AddDeadSelf(const std::string& userId);

private:
    std::vector<OwnArmy> ownerArmy; // in the order in which they fight
    std::vector<MonsterInfo> opponentArmy;
    std::vector<std::string> ownerDead;
    std::vector<std::string> opponentDead;
};
