/*
 * All three creators return a null Character for any role data, so callers must check before use.
 */
#include "battle/units/HeroCreator.h"

namespace HeroCreator
{

Character* create(Battle&, const BattleRoleData&)
{
    return {};
}

Character* createAssist(Battle&, const BattleRoleData&)
{
    return {};
}

Character* createPVP(Battle&, const BattleRoleData&, bool)
{
    return {};
}

} // namespace HeroCreator
