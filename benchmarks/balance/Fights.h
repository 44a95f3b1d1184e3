#pragma once

#include "Client.h"

#include <cstdint>
#include <optional>
#include <set>
#include <string>

namespace balance
{
class Game;

/// Fights the player's battles in his client, and remembers them.
class Fights
{
public:
    Fights(Client& client, Game& game) : game(game), m_client(client) {}

    Game& game;

    /// Between these sides.
    Outcome Fight(int32_t level, BattleSceneType type, const Armies& ours, const Armies& enemies);
    /// Between those that the server gives. Nothing when it refuses, which is told: he only goes where he may fight.
    /// `more` are further fields of BattleServerPara.
    std::optional<Outcome> FightAt(int32_t level, const std::string& more = {}, const std::string& lineup = "copy");

    /// Tells what he wins for the first time, and remembers where he needn't try again today.
    void Note(const std::string& what, bool isWon);
    bool MayTry(const std::string& what) const;

private:
    Client& m_client;
    std::set<std::string> m_won;
    std::set<std::pair<int32_t, std::string>> m_lost; // with the day
};

} // namespace balance
