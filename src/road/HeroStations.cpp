/*
 * Summons one hero and raises another by star, equipment, quality and skill. Some waits look at
 * the player data and others at a window that announces the result; such a window has to be closed
 * before the next click can go on. The two heroes are different, so raising doesn't depend on the
 * summoning.
 */
#include "playerdata/EquipDataHolder.h"
#include "playerdata/GameData.h"
#include "playerdata/tagRoleData.h"
#include "road/Station.h"

using engine::Routine;

namespace
{

// Looked up on every call, so conditions see his current data. Callers use the result unchecked,
// which means he must be in the roster from the start.
std::shared_ptr<tagRoleData> Nezha()
{
    return GameData::Instance().GetHeroByModelID(201001);
}

// Level of the first skill in his list, which must not be empty.
int32_t LevelOfHisFirstSkill()
{
    return GameData::Instance().GetHeroSkillList(Nezha()->UUID()).front()->level;
}

Routine SummonAHero(Traveller& player)
{
    co_await player.Click("BtnRole");
    co_await player.See(ViewID::RoleList);
    co_await player.Picture("roster");
    co_await player.Click("roleitem_202001");
    // Null until he is summoned, so the account must not own him yet. The data and the scene are
    // waited for separately, as one may come before the other.
    co_await player.See("the summoned hero", [] { return GameData::Instance().GetHeroByModelID(202001) != nullptr; });
    co_await player.See("what he can", [] { return Traveller::IsThere("UI_GainHeroScene/SureButton"); });
    co_await player.Picture("summoned hero");
    co_await player.Click("UI_GainHeroScene/SureButton");
    co_await player.See("the bonds that he opens", [] { return Traveller::IsThere("UI_FetterActive"); });
    co_await player.Picture("bonds of the summoned hero");
    co_await player.Click("UI_FetterActive/closeBt");
    co_await player.Click("UI_RoleList/BackButton");
}

Routine RaiseAHero(Traveller& player)
{
    co_await player.Click("BtnRole");
    co_await player.Click("roleitem_201001");
    co_await player.See(ViewID::Role);
    co_await player.Picture("hero panel");

    co_await player.Click("UI_Role/offset/tabEquip/Progress Bar/AddStoneBtn");
    co_await player.Click("UI_MsgBox/offset/RightButton");
    co_await player.See("the second star", [] { return Traveller::IsThere("UI_UpgradeStar/offset"); });
    co_await player.Picture("star");
    co_await player.Click("UI_UpgradeStar/offset/CloseButton");

    co_await player.Click("UI_Role/offset/tabEquip/SmeltingBtn");
    // The same button does two things: the first click puts on his equipment, the second raises
    // his quality. The second is made once all six pieces are on, or it would only equip him
    // again.
    co_await player.See("his equipment", [] { return Nezha()->GetEquipNum() == 6; });
    co_await player.Picture("equipment");
    co_await player.Click("UI_Role/offset/tabEquip/SmeltingBtn");
    co_await player.See("the next quality", [] { return Traveller::IsThere("UI_AdvancedSuccess/offset/CloseButton"); });
    co_await player.Picture("quality");
    co_await player.Click("UI_AdvancedSuccess/offset/CloseButton");

    co_await player.Click("UI_Role/offset/skillBtn");
    co_await player.Click("UI_Role/offset/tabSkill/ScrollView/SkillList/PART_SkillCell(Clone)/upgradeHeroBtn");
    co_await player.Picture("skills");
    co_await player.Click("UI_Role/offset/CloseBtn");
    // The panel may be closed before the new level arrives, since this reads the data. The skill
    // has to start at level 1.
    co_await player.See("the skill's second level", [] { return LevelOfHisFirstSkill() == 2; });
    co_await player.Click("UI_RoleList/BackButton");
}

} // namespace

std::vector<Station> HeroStations()
{
    return {
        {.name = "summoning a hero", .play = SummonAHero},
        {.name = "raising a hero", .play = RaiseAHero},
    };
}
