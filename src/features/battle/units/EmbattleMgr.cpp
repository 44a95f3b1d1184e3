/*
 * Turns lineup offsets in grid steps into scene positions and notes each in the unit's
 * embattleControl. A team is placed with the main role first, then the heroes, while TeamLength,
 * FrontUnitRadius and m_preXP are gathered for it. The setups for two armies place both sides
 * first and shift everybody last, since placing sets absolute positions and would undo a shift.
 * Shifts move only the scene object and leave PositionOffset as it was.
 */
#include "battle/units/EmbattleMgr.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/units/BattleOffsetUtil.h"
#include "battle/units/BattlePositionHelper.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"

#include <algorithm>
#include <cmath>

using engine::Vec3;

static void Move(const Character& unit, Vec3 offset)
{
    unit.Owner()->SetPosition(unit.Position() + offset);
}

// --- a team

void EmbattleMgr::EmbattleUnitPosition(UnitList units, float startX, float startZ)
{
    // Reset before the early return, so that a team without offsets counts as length 0.
    TeamLength = 0;
    // Whoever has come back to life is the last one of the list.
    std::ranges::stable_partition(units,
                                  [](const Character* unit) { return unit->m_playerType == ePlayerType::MAINPLAYER; });
    Character* player = nullptr;
    UnitList heroes;
    for (Character* unit : units)
    {
        if (unit->m_playerType == ePlayerType::MAINPLAYER)
        {
            player = unit;
        }
        else
        {
            heroes.push_back(unit);
        }
    }
    // The list is sorted by now, so the first offset is for the main role if there is one: hero A,
    // main role M and hero B have become M, A, B.
    std::vector<BattleOffset> offsets = BattleOffsetUtil::GetRoleBattleOffset(units);
    if (offsets.empty())
    {
        return;
    }
    const BattleOffset start = getBattleOffSet(startX, startZ);
    for (BattleOffset& offset : offsets)
    {
        offset.m_xp += start.m_xp;
        offset.m_zp += start.m_zp;
    }
    EmbattleMainPlayer(player, offsets.front());
    EmbattleHeroList(player, heroes, std::move(offsets));
}

void EmbattleMgr::EmbattleMainPlayer(Character* player, BattleOffset offset)
{
    if (player)
    {
        Place(*player, offset);
        FrontUnitRadius = player->Force().volumeRadius;
        // The heroes are compared with this value, so the main role has to be placed before them.
        m_preXP = offset.m_xp;
    }
}

void EmbattleMgr::EmbattleHeroList(const Character* player, const UnitList& heroes, std::vector<BattleOffset> offsets)
{
    const float first = offsets.empty() ? 0 : offsets.front().m_xp;
    // With a main role, hero 0 takes offset 1; without one, offset 0. Heroes beyond the end of the
    // offsets stay where they are.
    const size_t taken = player ? 1 : 0; // by the main role
    for (size_t i = 0; i < heroes.size() && i + taken < offsets.size(); ++i)
    {
        const BattleOffset offset = offsets[i + taken];
        Place(*heroes[i], offset);
        TeamLength = std::max(TeamLength, std::abs(BattlePositionHelper::GetRange(first - offset.m_xp)));
        if (offset.m_xp > m_preXP)
        {
            FrontUnitRadius = heroes[i]->Force().volumeRadius;
            m_preXP = offset.m_xp;
        }
    }
}

void EmbattleMgr::Place(Character& unit, BattleOffset offset)
{
    unit.Owner()->SetPosition(BattlePositionHelper::GetPosition(offset.m_xp, offset.m_zp));
    if (unit.embattleControl)
    {
        unit.embattleControl->PositionOffset = offset;
    }
}

BattleOffset EmbattleMgr::getBattleOffSet(float x, float z)
{
    return {BattlePositionHelper::TransferToBattleXp(x), BattlePositionHelper::TransferToBattleZp(z)};
}

// --- the player's team

void EmbattleMgr::EmbattlePlayerPosition()
{
    EmbattleUnitPosition(m_battle.units.GetUnitListByCamp(ePlayerCamp::Me, false),
                         BattleHooks::Instance().enterStartPosX(), 0);
}

void EmbattleMgr::EmbattleOurTeamPositionWithOffset(Vec3 offset)
{
    const UnitList units = m_battle.units.GetUnitListByCamp(ePlayerCamp::Me, false);
    EmbattleUnitPosition(units, 0, 0);
    EmbattleUnitWithOffset(units, offset);
}

void EmbattleMgr::EmbattleUnitWithOffset(const UnitList& units, Vec3 offset)
{
    std::ranges::for_each(units, [&](const Character* unit) { Move(*unit, offset); });
}

// --- enemies

void EmbattleMgr::EmbattleEnemyPosition()
{
    for (Character* enemy : m_battle.units.GetUnitListByCamp(ePlayerCamp::Enemy, false))
    {
        // The offset is read without a check, so each enemy needs an embattleControl here, unlike
        // in Place.
        Place(*enemy, enemy->embattleControl->PositionOffset);
    }
}

void EmbattleMgr::EmbattleNpc(Character& monster, float x, float z)
{
    // x and z go in as grid steps, without the conversion that startX and startZ get in
    // EmbattleUnitPosition.
    Place(monster, {x, z});
}

void EmbattleMgr::EmbattlePvPEnemy()
{
    const UnitList enemies = m_battle.units.GetUnitListByCamp(ePlayerCamp::Enemy, false);
    EmbattleUnitPosition(enemies, 0, 0);
    for (const Character* enemy : enemies)
    {
        // The shift depends on where the unit stands, so it is worked out per unit and after
        // placing.
        Move(*enemy, BattlePositionHelper::GetXMirrorDiff(enemy->Position()));
    }
}

// --- both armies

void EmbattleMgr::moveAllPVPUnit(Vec3 offset)
{
    EmbattleUnitWithOffset(m_battle.units.GetAllUnitList(), offset);
}

void EmbattleMgr::EmbattleServerPVP()
{
    EmbattlePlayerPosition();
    // The enemies are placed second, so TeamLength ends up as theirs.
    EmbattlePvPEnemy();
    moveAllPVPUnit(BattlePositionHelper::GetPVPMiddleOffset());
}

void EmbattleMgr::EmbattleLocalPVP()
{
    EmbattlePlayerPosition();
    // This doesn't touch TeamLength or FrontUnitRadius, which stay as the player's team left them.
    EmbattleEnemyPosition();
    moveAllPVPUnit(BattlePositionHelper::GetPVPMiddleOffset());
}
