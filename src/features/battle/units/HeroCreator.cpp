/*
 * Makes hero units through BaseUnitCreator and hands its null on when it makes none. Our own
 * heroes get their AI and player type here and then join the battle's list, while PVP units leave
 * all that to EnterPVP.
 */
#include "battle/units/HeroCreator.h"

#include "battle/Battle.h"
#include "battle/ai/RoleAI.h"
#include "battle/units/BaseUnitCreator.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"

static Character* CreateOurs(Battle& battle, const BattleRoleData& role, ePlayerType type)
{
    Character* unit = BaseUnitCreator::create(battle, role, true);
    if (unit)
    {
        unit->Owner()->Add<RoleAI>();
        unit->m_playerType = type;
        // Comes last, so the unit already has its AI and type when it joins the list.
        battle.units.addMePlayer(*unit);
    }
    return unit;
}

namespace HeroCreator
{

Character* create(Battle& battle, const BattleRoleData& role)
{
    return CreateOurs(battle, role, ePlayerType::HIRE);
}

Character* createAssist(Battle& battle, const BattleRoleData& role)
{
    return CreateOurs(battle, role, ePlayerType::HIRE_ASSIST);
}

Character* createPVP(Battle& battle, const BattleRoleData& role, bool isSelf)
{
    Character* unit = BaseUnitCreator::create(battle, role, isSelf);
    if (unit)
    {
        BaseUnitCreator::EnterPVP(*unit, ePlayerType::HIRE, isSelf);
    }
    return unit;
}

} // namespace HeroCreator
