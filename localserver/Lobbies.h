#pragma once

#include "localserver/Player.h"

#include <chrono>
#include <cstdint>
#include <functional>
#include <map>
#include <span>
#include <string>

namespace ChatService
{
enum eChatType : int;
}

namespace localserver
{

/// A point of a scene's ground.
struct Spot
{
    float x = 0;
    float z = 0;
};

/// Where residents stroll, and where they are heard.
struct Ground
{
    Spot from;
    Spot to;
    ChatService::eChatType channel{1};       // the world's
    std::chrono::milliseconds pause{1500};   // until the next one sets out
    std::span<const char* const> lines = {}; // what they say; without any, what fits anywhere
};

/// Who stands where, in a place where players meet. Some residents stroll about and talk there while a client is in it.
class Lobby
{
public:
    enum class Change
    {
        Came,
        Moved,
        Left,
    };
    /// Tells a visitor's client of somebody: of himself too, and at his own coming and leaving of all who are there.
    using Tell = std::function<void(Player& visitor, Player& who, Spot spot, Change change)>;

    /// Who is there when the first visitor comes.
    using Regulars = std::function<std::vector<Player*>(Player& visitor)>;

    /// Without others, some of his zone's residents are there.
    Lobby(Ground ground, Tell tell, Regulars regulars = {});

    /// Whoever is there already only moves.
    void Enter(Player& player, Spot spot);
    /// Nothing for whoever isn't there.
    void Move(Player& player, Spot spot);
    void Leave(Player& player);

    bool Has(const Player& player) const { return m_guests.contains(player.id); }
    std::vector<Player*> Guests() const;

private:
    struct Guest
    {
        Player* player;
        Spot spot;
        int32_t missed = 0; // strolls since his client was last there
    };

    void Admit(Player& player, Spot spot);
    void TellVisitors(Player& who, Change change);
    std::vector<Player*> Visitors() const;
    Spot AnySpot(World& world) const;
    /// Again and again, as long as somebody sees it.
    void StrollLater(World& world);
    void Stroll(World& world);
    /// Whose client hasn't come back for a while.
    void DismissAbsent();

    Ground m_ground;
    Tell m_tell;
    Regulars m_regulars;
    std::map<std::string, Guest> m_guests; // by the player's id
    bool m_isStrolling = false;
};

} // namespace localserver
