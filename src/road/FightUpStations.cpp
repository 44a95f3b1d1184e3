/*
 * Brings the player to his first title, with a detour through a skill upgrade if his power is too
 * low. The same power test chooses the detour and ends it, so the two can't disagree about what is
 * enough.
 */
#include "hero/FightPowerHelper.h"
#include "road/Station.h"
#include "welfare/growth/FightUpDataHolder.h"

using engine::Routine;

namespace
{

// The limit itself counts: 4999 is too little, 5000 is enough.
bool HasPowerForATitle()
{
    constexpr int32_t ForTheFirst = 5000;
    return FightPowerHelper::GetNormalCopyFiveRoleFightPower() >= ForTheFirst;
}

Routine EarnATitle(Traveller& player)
{
    co_await player.Click("Btn_Strong");
    co_await player.See(ViewID::FightUpMain);
    co_await player.Picture("fighting growth");
    if (!HasPowerForATitle()) // he goes one of the ways that the window lists
    {
        co_await player.Click("UI_FightUpMain/offset/FightTab/MethodScrollView/grid/FightUpPart_1/UpgradeBtn");
        co_await player.Click("UI_Role/offset/tabSkill/ScrollView/SkillList/PART_SkillCell(Clone)/upgradeHeroBtn");
        co_await player.Picture("a way to grow");
        co_await player.Click("UI_Role/offset/CloseBtn");
        // One upgrade has to close the gap, since nothing else is raised while this waits.
        co_await player.See("the power for a title", HasPowerForATitle);
    }
    co_await player.Click("UI_FightUpMain/offset/FightTab/PromotionCost/Advance");
    // Title ids are strings, so this compares with "1" and not with a number.
    co_await player.See("the new title", [] { return FightUpDataHolder::Instance().Get()->UserTitleID() == "1"; });
    co_await player.See("what it brings", [] { return Traveller::IsThere("UI_FightUpAdward/offset/Title"); });
    co_await player.Picture("new title");
    co_await player.Click("UI_FightUpAdward/ViewBg/FightUpAdward");
    co_await player.Click("UI_FightUpMain/offset/ButtonList/BtnTitle");
    co_await player.Picture("titles");
    co_await player.Click("UI_FightUpMain/offset/CloseBtn");
}

} // namespace

std::vector<Station> FightUpStations()
{
    return {{.name = "earning a title", .play = EarnATitle}};
}
