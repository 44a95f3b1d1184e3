#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"
#include "guild/dungeon/GroupCopyRecords.h"

#include <cstdint>
#include <string>
#include <vector>

namespace battle
{
struct HurtValue;
}

/// The player's fight in the dungeon. What its bosses have left at the end is what the next member fights.
class GroupCopyBattleHelper : public PSingleton<GroupCopyBattleHelper>
{
public:
    using Monsters = std::vector<GroupCopyMonsterSynStruct>;

    GroupCopyBattleHelper();

    /// It begins: against these bosses, in this level, with these heroes beside the main role.
    void SetBattleHelper(Monsters monsterData, std::string id, std::vector<std::string> heros);

    /// It has ended, won or lost: reports it, shows what came of it, and leads back to the city if there is nothing to
    /// show.
    void HandleBattleGroupSecretResult(bool isWin, int32_t remainTime, const std::vector<battle::HurtValue>& hurtData);

private:
    void processBattleResult(const std::vector<battle::HurtValue>& hurtData);
    void SendBattleResultMsg() const;

    Monsters m_Data;
    std::string levelID;
    std::vector<std::string> heroList;
    // Of all bosses.
    float beforeHp = 0;
    float totalHp = 0;
    float currentHp = 0;
    RemovalActions m_registrations;
};
