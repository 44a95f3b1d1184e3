/*
 * Both creators return null, whatever the owner, place, camp or time given.
 */
#include "battle/units/NpcCreator.h"

namespace NpcCreator
{

NpcCharacter* CreateInvisible(Character&, ePlayerCamp, float)
{
    return {};
}

NpcCharacter* CreateFixInvisible(Battle&, engine::Vec3, ePlayerCamp, float)
{
    return {};
}

} // namespace NpcCreator
