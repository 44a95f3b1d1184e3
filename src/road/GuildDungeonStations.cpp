/*
 * Sends the player through the guild's dungeon twice: first to fight a boss, then to apply for
 * loot and hand out an item as leader. Both stations take the same way in, through the guild
 * window and the first chapter. They judge success by records in the holders, comparing a value
 * kept from before with the current one.
 */
#include "guild/dungeon/GroupCopyRecordHolders.h"
#include "road/Station.h"

#include <string>

using engine::Routine;

// The player leads a guild that has a chapter under way and something in its loot.

namespace
{

// Both prefixes end with a slash, as names of buttons are appended. They live outside the
// routines, so a lambda can use them without capturing them.
const std::string FirstChapter = "UI_GroupCopyMain/offset/Scroll View/Table/GroupCopyMapItem_0/";
const std::string FirstItem = "UI_GroupCopyApplyItem/Scroll View/Grid/Widget_0/item/";

// Life left to the boss of level 41001, or 0 if there is no record or no progress in it.
int32_t BossLife()
{
    const auto level = GroupCopyLevelRecordHolder::Instance().getRecord("41001");
    return level && level->progress ? level->progress->currentHp : 0;
}

/// Bosses have life for several fights, so it doesn't matter how this one ends.
Routine FightInTheDungeon(Traveller& player)
{
    co_await player.Click("BtnSwitch");
    co_await player.Click("BtnGroup");
    co_await player.Click("UI_GuildMain/offset/RightPanel/BtnList/BtnCopy");
    co_await player.Picture("guild-dungeon");
    co_await player.Click(FirstChapter + "Button");
    co_await player.Click("UI_GroupCopyGoOrReset/offset/Button1");
    co_await player.Picture("guild-dungeon-map");
    co_await player.Click("StagePart_41001/Button/Down");
    co_await player.Picture("guild-dungeon-level");
    // Kept before the fight starts, to compare with afterwards. It must be above 0, since life
    // can't fall below that.
    const int32_t life = BossLife();
    co_await player.Click("UI_GroupCopyDetails/EnterMercConfig");
    co_await player.Click("SingleTeamOperate/AutoEmbattle");
    co_await player.Picture("guild-dungeon-lineup");
    co_await player.Click("SingleTeamOperate/FuncKey");

    co_await player.See(ViewID::BattleNormalView);
    co_await player.Click("RateBg");
    co_await player.Click("RateBg");
    // A fixed pause lets the fight get going before the screen is saved, as there is no condition
    // to wait for at this point.
    co_await engine::Seconds(3);
    player.SaveScreen("guild-dungeon-fight");
    co_await player.Click("UI_GroupCopyFindItem/offset/Sure");
    // Any damage will do: from 900, both 650 and 0 pass. A record that is gone reads as 0 and
    // counts as less too.
    co_await player.See("less life for the next one", [life] { return BossLife() < life; });
    co_await player.Picture("guild-dungeon-result");
    co_await player.Click("UI_GroupCopyBattleExit/ToIndex");

    co_await player.Click("UI_GroupCopyMap/BackPanel/BackBtn");
    co_await player.Click("UI_GroupCopyMain/offset/Exit");
    co_await player.Click("UI_GuildMain/offset/BtnClose");
}

// Entries in the distribution log; it grows when an item is handed out.
size_t HandedOut()
{
    return GroupCopyDistRewardLogHolder::Instance().getList().size();
}

/// He has fought for it, or he would get nothing.
Routine TakeLoot(Traveller& player)
{
    co_await player.Click("BtnSwitch");
    co_await player.Click("BtnGroup");
    co_await player.Click("UI_GuildMain/offset/RightPanel/BtnList/BtnCopy");
    co_await player.Click(FirstChapter + "Button");
    co_await player.Click("UI_GroupCopyGoOrReset/offset/Button1");
    co_await player.Click("UI_GroupCopyMap/bangpaifuben/zhanliping");
    co_await player.Click(FirstItem + "Btn_UnApply");
    // The item swaps its buttons: Btn_UnApply is clicked to apply, and Btn_Apply shows up once the
    // application stands.
    co_await player.See("his application", [] { return Traveller::IsThere(FirstItem + "Btn_Apply"); });
    co_await player.Picture("guild-loot");
    co_await player.Click("UI_GroupCopyApplyItem/closeBtn");
    co_await player.Click("UI_GroupCopyMap/bangpaifuben/paiming");
    co_await player.Picture("guild-hurt-list");
    co_await player.Click("UI_GroupCopyHarmRank/offset/Exit");
    co_await player.Click("UI_GroupCopyMap/BackPanel/BackBtn");

    // Read before the handing out begins. The check below wants exactly one entry more, so 3 must
    // become 4.
    const size_t before = HandedOut();
    co_await player.Click("UI_GroupCopyMain/offset/WarPrice");
    co_await player.Picture("guild-distribution");
    co_await player.Click("UI_GroupCopyRewardDist/Scroll View/Table/Widget_0/Grid/Widget_0/item/Btn_Detail");
    co_await player.Picture("guild-distribution-members");
    // The first member in the list gets the item, and the message box has to be confirmed before
    // anything is sent out.
    co_await player.Click("ItemContainTable/Apply/Table/ChoseDistMemberItem_0");
    co_await player.Click("UI_MsgBox/offset/RightButton");
    co_await player.See("one item handed out", [before] { return HandedOut() == before + 1; });
    co_await player.Click("UI_GroupCopyPriceApply/closeBtn");
    co_await player.Click("UI_GroupCopyRewardDist/closeBtn");
    co_await player.Click("UI_GroupCopyMain/offset/Button3");
    co_await player.Picture("guild-distribution-log");
    co_await player.Click("UI_GroupCopyRewardDistLog/offset/Exit");
    co_await player.Click("UI_GroupCopyMain/offset/Exit");
    co_await player.Click("UI_GuildMain/offset/BtnClose");
    co_await player.Click("BtnSwitch");
}

} // namespace

std::vector<Station> GuildDungeonStations()
{
    // The fight is listed before the loot, which depends on having fought. It also sets its own
    // longest, while the loot keeps the default.
    return {{.name = "a fight in the guild's dungeon", .play = FightInTheDungeon, .longest = 150},
            {.name = "the guild's loot", .play = TakeLoot}};
}
