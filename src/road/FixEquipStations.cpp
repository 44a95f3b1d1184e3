/*
 * Raises one hero's fix-equips in each way the window offers here: level, quality, star, and
 * feeding. Two holders keep the two sorts of pieces, and one template reads the first piece of
 * either. Each click that changes a piece is followed by a wait on its data, because the next step
 * builds on the result.
 */
#include "equipment/FixNormEquipDataItemHolder.h"
#include "playerdata/GameData.h"
#include "playerdata/tagRoleData.h"
#include "road/Station.h"

using engine::Routine;

namespace
{

/// The first one of the hero's pieces that rise for coins, or that eat.
template <class Holder>
auto HisFirst()
{
    // Needs the hero in the roster and at least one piece in the holder, since neither is checked.
    // The item is looked up again on each call, so a condition sees the current data.
    return Holder::Instance().getItemList(GameData::Instance().GetHeroByModelID(201001)->UUID()).front();
}
using Rising = FixNormEquipDataItemHolder;
using Eating = FixExpEquipDataItemHolder;

Routine GrowFixEquips(Traveller& player)
{
    const std::string right = "UI_FixEquip/offset/Right/";
    co_await player.Click("BtnRole");
    co_await player.Click("roleitem_201001");
    co_await player.Click("UI_Role/offset/tabEquip/Fixeuip");
    co_await player.See(ViewID::UIFixEquip);
    co_await player.Picture("fix-equips");
    co_await player.Click(right + "Strengthen/Intensify/Btn_OneKey");
    // The level must be exactly 20, and the piece is advanced after that.
    co_await player.See("the highest level", [] { return HisFirst<Rising>()->level == 20; });
    co_await player.Picture("raised fix-equip");

    co_await player.Click(right + "Strengthen/SpeciaAdvanced/Btn_SpeciaAdvanced");
    co_await player.Click("UI_FixAdvancePopup/offset/Btn_Challenge");
    co_await player.See("the next quality", [] { return HisFirst<Rising>()->quality == 1; });

    co_await player.Click(right + "Btn_Awaken");
    co_await player.Click(right + "Awaken/AwakenSpeed/Btn_Awaken");
    co_await player.Click("UI_FixAwakenPopup/offset/Btn_Challenge");
    // Quality and star are compared with 1, so the piece has to start below both.
    co_await player.See("the first star", [] { return HisFirst<Rising>()->star == 1; });
    co_await player.Picture("awakened fix-equip");

    co_await player.Click(right + "Btn_Strengthen");
    co_await player.Click(right + "Artifact/Table/4");
    co_await player.Click(right + "Strengthen/SpeciaStrengthen/bottem/Btn_FastAdd");
    co_await player.Picture("feeding a fix-equip");
    // How far feeding raises the piece isn't fixed here, so any gain over this level counts: from
    // 3, both 4 and 7 pass. It has to be read before the click.
    const int32_t before = HisFirst<Eating>()->level;
    co_await player.Click(right + "Strengthen/SpeciaStrengthen/bottem/Btn_Strengthen");
    co_await player.See("a higher level", [before] { return HisFirst<Eating>()->level > before; });

    co_await player.Click("UI_FixEquip/offset/Btn_back");
    co_await player.Click("UI_Role/offset/CloseBtn");
    co_await player.Click("UI_RoleList/BackButton");
}

} // namespace

std::vector<Station> FixEquipStations()
{
    return {{.name = "growing fix-equips", .play = GrowFixEquips}};
}
