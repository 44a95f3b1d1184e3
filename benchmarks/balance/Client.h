#pragma once

#include "support/PlayerTest.h"

#include <cstdint>
#include <string>
#include <vector>

enum class BattleSceneType : int32_t;

namespace balance
{

/// How a fight has ended.
struct Outcome
{
    struct Unit
    {
        std::string id;
        int64_t life;
        int32_t energy;
    };
    std::vector<Unit> ours, enemies; // as they are at the end
    bool isWon = false;
    int32_t stars = 1;
    float seconds = 0;
};

/// One for each round, as the server writes them.
using Armies = std::vector<std::string>;

/// The game's client without screens, for its fights. There is one at a time.
class Client : public PlayerTest
{
public:
    ~Client() override;

    /// Monsters below or above the player's level resist less or more.
    static void SetPlayer(const std::string& id, int32_t model, int32_t level);
    /// Both sides are left to their AI. Without enemies it is against the level's monsters.
    Outcome Fight(int32_t levelId, BattleSceneType type, const Armies& ours, const Armies& enemies);

private:
    void TestBody() override {}
};

} // namespace balance
