/*
 * Keeps the armies of both sides in a team battle and marks each as finished once its units have
 * died. Deaths arrive one by one, by the unit's id, and go into a list for each side. After each
 * death the army fighting at that moment is checked against the whole list, so SetViewData has to
 * come before the first one.
 */
#include "teambattle/TeamBattleBattleViewData.h"

#include "battle/Battle.h"
#include "battle/units/BattleMonsterControl.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/MonsterTables.h"
#include "lineup/ArmyInfo.h"

#include <algorithm>
#include <utility>

namespace
{

/// The army that was made last; none before the first.
template <class T>
T* FightingNow(std::vector<T>& armies, int32_t madeSoFar)
{
    // The counter is one ahead of the index: when 2 of 3 armies have been made, armies[1] is
    // fighting.
    const bool isThere = madeSoFar > 0 && madeSoFar <= static_cast<int32_t>(armies.size());
    return isThere ? &armies[madeSoFar - 1] : nullptr;
}

/// Nobody is dead too.
bool IsGone(const std::string& id, const std::vector<std::string>& dead)
{
    return id.empty() || std::ranges::count(dead, id) > 0;
}

} // namespace

void TeamBattleBattleViewData::SetViewData(std::vector<OwnArmy> own, std::vector<MonsterInfo> opponents)
{
    ownerArmy = std::move(own);
    opponentArmy = std::move(opponents);
}

void TeamBattleBattleViewData::AddDeadEnermy(const std::string& userId)
{
    opponentDead.push_back(userId);
    MonsterInfo* const team = FightingNow(opponentArmy, Battle::Current().waves.GetMonsterTeamIndex());
    if (!team || !team->battleInfo)
    {
        return;
    }
    const CONFIG_battle::Battle& row = *team->battleInfo;
    const std::string* const places[] = {&row.Enemy_1, &row.Enemy_2, &row.Enemy_3,
                                         &row.Enemy_4, &row.Enemy_5, &row.Enemy_6};
    // A finished team stays finished. Empty places count as gone, so a row with just Enemy_1 and
    // Enemy_2 is done after two deaths.
    team->dead =
        team->dead || std::ranges::all_of(places, [&](const std::string* id) { return IsGone(*id, opponentDead); });
}

void TeamBattleBattleViewData::AddDeadSelf(const std::string& userId)
{
    ownerDead.push_back(userId);
    OwnArmy* const own = FightingNow(ownerArmy, Battle::Current().teams.GetOurTeamIndex());
    const auto isDead = [&](const std::shared_ptr<ArmyHero>& hero)
    { return !hero || !hero->roleBaseInfo || IsGone(hero->roleBaseInfo->id, ownerDead); };
    // The main role is checked apart from heroList. If that list is empty, his death alone
    // finishes the army.
    if (own && own->army && isDead(own->army->player))
    {
        own->dead = std::ranges::all_of(own->army->heroList, isDead);
    }
}
