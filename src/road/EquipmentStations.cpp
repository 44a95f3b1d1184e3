/*
 * Dresses the main role, strengthens what he wears and sets gems, all in one visit to his panel.
 * The two helpers read the player data, so the steps wait for changed data and not just for a
 * window.
 */
#include "playerdata/EquipDataHolder.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "road/Station.h"

using engine::Routine;

namespace
{

// Null as long as the main role has no equipment of model 700001, so a caller checks it before
// reading a field.
std::shared_ptr<EquipItem> HisSword()
{
    return GameData::MainRole()->GetEquipCopyByModelID(700001);
}

size_t HisGems()
{
    return GameData::Instance().GetInlayDataList(GameData::MainRole()->UUID()).size();
}

Routine EquipTheMainRole(Traveller& player)
{
    co_await player.Click("BtnRole");
    co_await player.Click("roleitem_player");
    co_await player.See(ViewID::Role);
    co_await player.Click("UI_Role/offset/tabEquip/Equip/equip_700001");
    co_await player.Picture("piece of equipment");
    co_await player.Click("UI_EquipInfo/offset/EquipBtn");
    co_await player.See("the sword that he wears", [] { return HisSword() != nullptr; });

    co_await player.Click("UI_Role/offset/tabEquip/EquipAttach");
    co_await player.Click("UI_EquipAttach/offset/EquipList/equip_700001");
    co_await player.Click("UI_EquipAttach/offset/Scroll View/Grid/Part_GoodsItem(Clone)");
    co_await player.Click("UI_EquipAttach/offset/StrengthBtn");
    // The sword is fetched anew at each check and tested for null before its exp is read. It has
    // to start with no exp, or this would pass before anything was attached.
    co_await player.See("what was attached", [] { return HisSword() && HisSword()->exp > 0; });
    co_await player.Picture("attached equipment");
    co_await player.Click("UI_EquipAttach/offset/BackBtn");

    co_await player.Click("UI_Role/offset/tabEquip/BaoShi");
    co_await player.Click("UI_Inlay/offset/XiangQian");
    // One gem isn't enough: with 1 in the list this goes on waiting, with 2 it passes.
    co_await player.See("his gems", [] { return HisGems() > 1; });
    co_await player.Picture("gems");
    co_await player.Click("UI_Inlay/offset/FanHui");
    co_await player.Click("UI_Role/offset/CloseBtn");
    co_await player.Click("UI_RoleList/BackButton");
}

} // namespace

std::vector<Station> EquipmentStations()
{
    return {{.name = "equipping the main role", .play = EquipTheMainRole}};
}
