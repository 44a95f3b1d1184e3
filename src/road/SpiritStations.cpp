/*
 * Feeds the first spirit of one hero until it rises a level, and waits until the second is
 * unlocked. The hero is tapped by his model number, while the spirit data are asked by his UUID.
 */
#include "growth/spirits/SpriteAttachHolder.h"
#include "playerdata/GameData.h"
#include "playerdata/tagRoleData.h"
#include "road/Station.h"

using engine::Routine;

namespace
{

std::string NezhasId()
{
    // The hero has to be among the player's, as the result is used without a check.
    return GameData::Instance().GetHeroByModelID(201001)->UUID();
}

Routine FeedASpirit(Traveller& player)
{
    co_await player.Click("BtnRole");
    co_await player.Click("roleitem_201001");
    co_await player.Click("UI_Role/offset/tabEquip/ForgingBtn");
    // Awaited first, since the wait for the level reads the item through the pointer that it gets.
    co_await player.See("the unlocked spirit",
                        [] { return SpriteAttachHolder::Instance().HasSpriteAttachItemUnlock(NezhasId(), 1); });
    co_await player.Picture("spirits");
    co_await player.Click("UI_SpriteAttach/offset/Right/Bottem/BtnSpiritOf");
    co_await player.Click("UI_SpriteAttachUpgrade/offset/Button/BtnFastAdd");
    co_await player.Click("UI_SpriteAttachUpgrade/offset/Button/BtnSpiritOf");
    co_await player.Click("UI_MsgBox/offset/RightButton");
    // The spirit has to begin at level 1, so that level 2 or higher shows the feeding.
    co_await player.See("the spirit's next level",
                        [] { return SpriteAttachHolder::Instance().GetSpriteAttachItem(NezhasId(), 1)->level > 1; });
    co_await player.Picture("fed spirit");
    co_await player.Click("UI_SpriteAttachUpgrade/offset/Button/CloseBtn");
    co_await player.See("the next spirit, which this one has unlocked",
                        [] { return SpriteAttachHolder::Instance().HasSpriteAttachItemUnlock(NezhasId(), 2); });
    co_await player.Click("UI_SpriteAttach/offset/BtnBack");
    co_await player.Click("UI_Role/offset/CloseBtn");
    co_await player.Click("UI_RoleList/BackButton");
}

} // namespace

std::vector<Station> SpiritStations()
{
    return {{.name = "feeding a spirit", .play = FeedASpirit}};
}
