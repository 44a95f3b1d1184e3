#include "equipment/FixNormEquipDataItemHolder.h"
#include "playerdata/GameData.h"
#include "playerdata/tagRoleData.h"
#include "road/Station.h"

using engine::Routine;

namespace
{

int32_t LevelOfHisFirstPiece()
{
    return FixNormEquipDataItemHolder::Instance()
        .getItemList(GameData::Instance().GetHeroByModelID(201001)->UUID())
        .front()
        ->level;
}

Routine RaiseAFixEquip(Traveller& player)
{
    co_await player.Click("BtnRole");
    co_await player.Click("roleitem_201001");
    co_await player.Click("UI_Role/offset/tabEquip/Fixeuip");
    co_await player.See(ViewID::UIFixEquip);
    co_await player.Picture("fix-equips");
    co_await player.Click("UI_FixEquip/offset/Right/Strengthen/Intensify/Btn_OneKey");
    co_await player.See("the highest level", [] { return LevelOfHisFirstPiece() == 20; });
    co_await player.Picture("raised fix-equip");
    co_await player.Click("UI_FixEquip/offset/Btn_back");
    co_await player.Click("UI_Role/offset/CloseBtn");
    co_await player.Click("UI_RoleList/BackButton");
}

} // namespace

std::vector<Station> FixEquipStations()
{
    return {{.name = "raising a fix-equip", .play = RaiseAFixEquip}};
}
