#include "magic/MagicMainView.h"
#include "magic/MagicUtil.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "road/Station.h"

using engine::Routine;

namespace
{

int32_t LevelOfTheCarriedWeapon()
{
    return MagicItemExt::GetLevel(*GameData::MainRole()->GetMagic());
}

Routine StrengthenAWeapon(Traveller& player)
{
    const int32_t level = LevelOfTheCarriedWeapon();
    co_await player.Click("BtnSwitch");
    co_await player.Click("BtnMagic");
    co_await player.See(MagicMainView::Id);
    co_await player.Picture("magic weapons");
    co_await player.Click("UI_MagicNew/offset/RightViewRoot/Upgrade/RightPanel/Goods/BtnStrong");
    co_await player.See("the weapon's next level", [level] { return LevelOfTheCarriedWeapon() == level + 1; });
    co_await player.Click("UI_MagicNew/offset/CloseBtn");
    co_await player.Click("BtnSwitch");
}

} // namespace

std::vector<Station> MagicStations()
{
    return {{.name = "strengthening a magic weapon", .play = StrengthenAWeapon}};
}
