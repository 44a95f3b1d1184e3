/*
 * Keeps the guests of a meeting place, residents and players with clients alike, and tells the
 * clients who comes, moves and leaves. The first visitor brings the regulars in with him, and the
 * last one's leaving empties the place. Between these a stroll comes round after each pause: it
 * dismisses whoever stayed away too long, moves one resident and plans the next, until no resident
 * is left. Guests are kept as pointers, so the players must outlive their stay.
 */
#include "localserver/Lobbies.h"

#include "localserver/People.h"
#include "localserver/World.h"
#include "localserver/services/Chat.h"

namespace localserver
{

namespace
{

constexpr size_t MostResidents = 11;
constexpr std::chrono::minutes LongestAbsence(1); // then he won't come back
constexpr int32_t StrollsForEachLine = 5;
constexpr const char* Lines[] = {"道友们都准备好了吗？", "谁的阵容还缺治疗？", "这次我一定要进前三！",
                                 "站近一点，人多力量大。", "听说今天的奖励不错。"};

std::vector<Player*> SomeResidents(Player& visitor)
{
    std::vector<Player*> residents = PeopleAround(visitor);
    std::erase_if(residents, [](const Player* person) { return !IsResident(*person); });
    // Takes the smaller number, since a plain resize to 11 would fill a short list up with null
    // pointers.
    residents.resize(std::min(residents.size(), MostResidents));
    return residents;
}

} // namespace

Lobby::Lobby(Ground ground, Tell tell, Regulars regulars)
    : m_ground(ground), m_tell(std::move(tell)), m_regulars(regulars ? std::move(regulars) : SomeResidents)
{
    if (m_ground.lines.empty())
    {
        // The span owns nothing, so lines given by a caller must last as long as the lobby; these
        // have static storage.
        m_ground.lines = Lines;
    }
}

std::vector<Player*> Lobby::Guests() const
{
    std::vector<Player*> guests;
    for (const auto& [id, guest] : m_guests)
    {
        guests.push_back(guest.player);
    }
    return guests;
}

std::vector<Player*> Lobby::Visitors() const
{
    std::vector<Player*> visitors = Guests();
    std::erase_if(visitors, [](const Player* guest) { return IsResident(*guest); });
    return visitors;
}

void Lobby::TellVisitors(Player& who, Change change)
{
    for (Player* const visitor : Visitors())
    {
        m_tell(*visitor, who, m_guests.at(who.id).spot, change);
    }
}

Spot Lobby::AnySpot(World& world) const
{
    return {world.random.Range(m_ground.from.x, m_ground.to.x), world.random.Range(m_ground.from.z, m_ground.to.z)};
}

void Lobby::Admit(Player& player, Spot spot)
{
    m_guests[player.id] = {&player, spot};
    TellVisitors(player, Change::Came);
}

void Lobby::Enter(Player& player, Spot spot)
{
    if (Has(player))
    {
        return Move(player, spot);
    }
    if (Visitors().empty())
    {
        for (Player* const person : m_regulars(player))
        {
            Admit(*person, AnySpot(player.world));
        }
    }
    // Runs before he is admitted himself; his own coming then reaches him through Admit, so he
    // hears of everybody once.
    for (const auto& [id, guest] : m_guests)
    {
        m_tell(player, *guest.player, guest.spot, Change::Came);
    }
    Admit(player, spot);
    StrollLater(player.world);
}

void Lobby::Move(Player& player, Spot spot)
{
    if (const auto found = m_guests.find(player.id); found != m_guests.end())
    {
        found->second.spot = spot;
        TellVisitors(player, Change::Moved);
    }
}

void Lobby::Leave(Player& player)
{
    if (!Has(player))
    {
        return;
    }
    for (const auto& [id, guest] : m_guests)
    {
        m_tell(player, *guest.player, guest.spot, Change::Left);
    }
    // His entry must still be there, as TellVisitors looks his spot up with at, which throws for a
    // missing id.
    TellVisitors(player, Change::Left);
    m_guests.erase(player.id);
    if (Visitors().empty())
    {
        m_guests.clear();
    }
}

void Lobby::StrollLater(World& world)
{
    // One wait at a time: whoever enters meanwhile is served by the stroll already planned. The
    // flag falls before Stroll runs, or the next wait would not be planned.
    if (std::exchange(m_isStrolling, true))
    {
        return;
    }
    world.Later(m_ground.pause,
                [this, &world]
                {
                    m_isStrolling = false;
                    Stroll(world);
                });
}

void Lobby::Stroll(World& world)
{
    DismissAbsent();
    std::vector<Player*> residents = Guests();
    std::erase_if(residents, [](const Player* guest) { return !IsResident(*guest); });
    if (residents.empty())
    {
        return;
    }
    Player& resident = *residents[world.random.Range(0, static_cast<int32_t>(residents.size()))];
    Move(resident, AnySpot(world));
    if (world.random.Range(0, StrollsForEachLine) == 0)
    {
        Say(resident, m_ground.channel,
            m_ground.lines[world.random.Range(0, static_cast<int32_t>(m_ground.lines.size()))]);
    }
    for (Player* const visitor : Visitors())
    {
        visitor->PushChanges();
    }
    StrollLater(world);
}

void Lobby::DismissAbsent()
{
    for (Player* const visitor : Visitors())
    {
        int32_t& missed = m_guests.at(visitor->id).missed;
        missed = visitor->session.expired() ? missed + 1 : 0;
        // With a pause of 1500 ms, 40 missed strolls make just 60 seconds and he stays; the 41st
        // makes 61.5 and he leaves. One stroll with his client back sets the count to 0.
        if (missed * m_ground.pause > LongestAbsence)
        {
            Leave(*visitor);
        }
    }
}

} // namespace localserver
