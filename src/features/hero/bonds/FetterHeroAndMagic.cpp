/*
 * Lists the main role and the weapons of the step's row as members, taking the role's model from
 * the player's data and not from the row.
 */
#include "hero/bonds/FetterHeroAndMagic.h"

#include "hero/bonds/FettersHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"

std::vector<int32_t> FetterHeroAndMagic::MagicIds() const
{
    return FettersHelper::ParseStr2List(Cfg()->itemModelId);
}

std::vector<FetterMember> FetterHeroAndMagic::Members() const
{
    // The main role must exist by now, since the pointer isn't checked.
    std::vector<FetterMember> members{{FetterMember::Kind::Hero, GameData::MainRole()->ModelID()}};
    for (const int32_t weapon : MagicIds())
    {
        members.push_back({FetterMember::Kind::MagicWeapon, weapon});
    }
    return members;
}
