/*
 * Wraps one team message, lets the lineup editor change it and hands out plain values for the
 * views. The lineup stands in three lists of the message: hero ids, positions and full heroes.
 * Adding and removing touch ids and positions alone, so the full heroes lag behind until
 * CheckPosition brings all three in line. An editor would work on a team from Create, test it with
 * Compare and bring it back with ShallowCopy.
 */
#include "protocol/PeakArenaService/TeamRecord.h"

#include "protocol/BattleCommon/BattleHeroPosition.h"
#include "protocol/PeakArenaService/HeroRecord.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"

#include <algorithm>

namespace PeakArenaService
{
namespace
{

/// Whether the lists are equally long and each entry of the first stands in the second.
template <class List, class Equal>
bool HoldSame(const List& left, const List& right, Equal equal)
{
    // One direction is enough because the sizes match and the entries are taken to be unique: 3, 5
    // against 5, 3 holds, while 3, 5 against 3, 7 fails at 5. Two empty lists are the same.
    return left.size() == right.size() &&
           std::all_of(left.begin(), left.end(),
                       [&](const auto& entry) {
                           return std::any_of(right.begin(), right.end(),
                                              [&](const auto& other) { return equal(entry, other); });
                       });
}

template <class List, class Condition>
void RemoveIf(List& list, Condition condition)
{
    list.erase(std::remove_if(list.begin(), list.end(), condition), list.end());
}

} // namespace

// Both constructors allocate a message, which is why the other methods use m_message without a
// null check.
TeamRecord::TeamRecord() : m_message(std::make_unique<TeamInfo>()) {}
TeamRecord::TeamRecord(const TeamInfo& message) : m_message(std::make_unique<TeamInfo>(message)) {}
// Defined here because the header only declares TeamInfo, and unique_ptr needs the complete type
// to delete it.
TeamRecord::~TeamRecord() = default;

std::shared_ptr<TeamRecord> TeamRecord::Create(const TeamRecord* source)
{
    if (!source)
    {
        return nullptr;
    }
    // The constructor takes the message alone, so m_hideByRule starts as false in the copy.
    auto team = std::make_shared<TeamRecord>(*source->m_message);
    team->m_message->clear_armyinfo();
    team->m_message->mutable_unknown_fields()->Clear();
    return team;
}

void TeamRecord::ShallowCopy(TeamRecord* target, const TeamRecord* source)
{
    // A team copied onto itself must stop here: the clearing below would wipe the weapon and main
    // role before they are read.
    if (!target || !source || target == source)
    {
        return;
    }
    TeamInfo& to = *target->m_message;
    const TeamInfo& from = *source->m_message;
    to.set_teamid(from.teamid());
    *to.mutable_heros() = from.heros();
    *to.mutable_heroids() = from.heroids();
    *to.mutable_heropositions() = from.heropositions();
    // Cleared first so that a field the source has not set ends up unset in the target too,
    // instead of keeping its old value.
    to.clear_magicid();
    to.clear_magiclevel();
    to.clear_player();
    if (from.has_magicid())
    {
        to.set_magicid(from.magicid());
    }
    if (from.has_magiclevel())
    {
        to.set_magiclevel(from.magiclevel());
    }
    if (from.has_player())
    {
        *to.mutable_player() = from.player();
    }
}

bool TeamRecord::Compare(const TeamRecord* left, const TeamRecord* right)
{
    if (!left || !right)
    {
        return false;
    }
    const TeamInfo& a = *left->m_message;
    const TeamInfo& b = *right->m_message;
    // Full heroes and the main role don't count here. An unset weapon reads as its default, so it
    // equals one set to that default.
    return a.teamid() == b.teamid() && a.magicid() == b.magicid() && a.magiclevel() == b.magiclevel() &&
           HoldSame(a.heroids(), b.heroids(), std::equal_to<>()) &&
           HoldSame(a.heropositions(), b.heropositions(),
                    [](const auto& x, const auto& y) { return x.heroid() == y.heroid() && x.pos() == y.pos(); });
}

void TeamRecord::CheckPosition()
{
    auto& ids = *m_message->mutable_heroids();
    // The ids must be rebuilt before the heroes are filtered, as the filter looks them up. With
    // positions for A and B and heroes A and C, the ids become A, B and only hero A stays.
    ids.Clear();
    for (const auto& position : m_message->heropositions())
    {
        ids.Add()->assign(position.heroid());
    }
    RemoveIf(*m_message->mutable_heros(),
             [&](const HeroData& hero) { return std::find(ids.begin(), ids.end(), hero.heroid()) == ids.end(); });
}

void TeamRecord::AddHeroIdAndPosition(const BattleCommon::HeroEmbattleInfo& hero)
{
    m_message->add_heroids(hero.id);
    *m_message->add_heropositions() = BattleCommon::CreateBattleHeroPosition(hero.id, hero.pos);
}

void TeamRecord::RemoveHeroById(std::string_view heroId)
{
    auto& ids = *m_message->mutable_heroids();
    // An unknown id is no error; the check keeps erase away from the end iterator.
    if (const auto found = std::find(ids.begin(), ids.end(), heroId); found != ids.end())
    {
        ids.erase(found);
    }
    RemoveIf(*m_message->mutable_heropositions(), [&](const auto& position) { return position.heroid() == heroId; });
}

int32_t TeamRecord::TeamID() const
{
    return m_message->teamid();
}

std::vector<std::shared_ptr<const IHeroData>> TeamRecord::Heros() const
{
    std::vector<std::shared_ptr<const IHeroData>> heros;
    for (const auto& hero : m_message->heros())
    {
        // New objects on every call, so compare heroes by UUID and not by pointer.
        heros.push_back(std::make_shared<HeroRecord>(hero));
    }
    return heros;
}

std::vector<std::string> TeamRecord::HeroIds() const
{
    return {m_message->heroids().begin(), m_message->heroids().end()};
}

std::string TeamRecord::MagicId() const
{
    return m_message->magicid();
}
int32_t TeamRecord::EnemyMagicModelId() const
{
    return m_message->enemymagicmodelid();
}
int32_t TeamRecord::MagicLevel() const
{
    return m_message->magiclevel();
}

std::shared_ptr<const IHeroData> TeamRecord::Player() const
{
    // An unset player would read as a default message and pass for a real hero, hence the null.
    return m_message->has_player() ? std::make_shared<HeroRecord>(m_message->player()) : nullptr;
}

int32_t TeamRecord::EnemyHeroCnt() const
{
    return m_message->heros_size();
}
int32_t TeamRecord::HeroCnt() const
{
    return m_message->heroids_size();
}

} // namespace PeakArenaService
