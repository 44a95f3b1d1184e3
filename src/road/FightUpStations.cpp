#include "road/Station.h"
#include "welfare/growth/FightUpDataHolder.h"

using engine::Routine;

namespace
{

Routine EarnATitle(Traveller& player)
{
    co_await player.Click("Btn_Strong");
    co_await player.See(ViewID::FightUpMain);
    co_await player.Picture("fighting growth");
    co_await player.Click("UI_FightUpMain/offset/FightTab/PromotionCost/Advance");
    co_await player.See("the new title", [] { return FightUpDataHolder::Instance().Get()->UserTitleID() == "1"; });
    co_await player.See("what it brings", [] { return Traveller::IsThere("UI_FightUpAdward/offset/Title"); });
    co_await player.Picture("new title");
    co_await player.Click("UI_FightUpAdward/ViewBg");
    co_await player.Click("UI_FightUpMain/offset/ButtonList/BtnTitle");
    co_await player.Picture("titles");
    co_await player.Click("UI_FightUpMain/offset/CloseBtn");
}

} // namespace

std::vector<Station> FightUpStations()
{
    return {{.name = "earning a title", .play = EarnATitle}};
}
