/*
 * Plays a secret realm through the guild's window: one station opens it, waits until it has been
 * attacked and claims the key for that, the other collects what it has gathered. Taps go through
 * the screen, while the waits read the player's data and the holders, so a result counts once the
 * data has changed. CollectARealm takes up the realm that HoldARealm leaves behind, so their order
 * matters.
 */
#include "guild/secretrealm/GroupSecretHolders.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "road/Station.h"

#include <algorithm>

using engine::Routine;

namespace
{

int32_t OwnRealms()
{
    return SecretBaseInfoSynDataHolder::Instance().CalOwnedSecret();
}

int32_t KeysForDefence()
{
    return UserGroupSecretBaseDataHolder::Instance().getUserGroupSecretBaseData().keyCount;
}

/// Somebody comes for it after ten seconds.
Routine HoldARealm(Traveller& player)
{
    co_await player.Click("BtnSwitch");
    co_await player.Click("BtnGroup");
    co_await player.Click("UI_GuildMain/offset/RightPanel/BtnList/BtnSecret");
    co_await player.Click("Part_InvitationItems0/Scroll View/Explore");
    co_await player.Click("UI_GroupSecretRes/offset/TagRes/btn_jinkuang");
    co_await player.Click("UI_GroupSecretRes/offset/TagTime/btn_one");
    co_await player.Click("SingleTeamOperate/AutoEmbattle");
    co_await player.Click("SingleTeamOperate/FuncKey");
    // He has to come without a realm of his own: the count must be exactly 1, so with an older one
    // it would be 2 and the wait would go on.
    co_await player.See("a realm of his own", [] { return OwnRealms() == 1; });
    co_await player.Picture("secret realm of the player");
    co_await player.Click("UI_GroupSecretMain/offset/Base/Btn_Close");

    const auto& attacks = GroupSecretDefendRecordDataHolder::Instance().GetRecordList();
    co_await player.See("an attack", [&attacks] { return std::ranges::any_of(attacks, &DefendRecord::hasKey); });
    // Saved at once, unlike with Picture(), which first lets the screen come to rest.
    player.SaveScreen("secret realms");
    // Read before the reward is claimed, since the wait below wants exactly one more: with 3 keys
    // now it ends at 4.
    const int32_t keys = KeysForDefence();
    co_await player.Click("UI_GroupSecretEntry/offset/bottom/btn_fangshoujilu");
    co_await player.Picture("secret realm attacks");
    co_await player.Click("UI_GroupSecretRecord/offset/btn_yijianlingqu");
    co_await player.See("a key for it", [keys] { return KeysForDefence() == keys + 1; });
    co_await player.Click("Part_GroupSecretReward/offset/Bg/Bg/btn_queren");
    co_await player.Click("UI_GroupSecretRecord/offset/btn_close");
    co_await player.Click("UI_GroupSecretEntry/offset/Base/Btn_Close");
    co_await player.Click("UI_GuildMain/offset/BtnClose");
    co_await player.Click("BtnSwitch");
}

Routine CollectARealm(Traveller& player)
{
    co_await player.Say("* realm");
    // Say() leaves the chat open, so it has to be closed before he goes on from the main screen.
    co_await player.Click("UI_Chat/Content/OutBackground");
    co_await player.Click("BtnSwitch");
    co_await player.Click("BtnGroup");
    co_await player.Click("UI_GuildMain/offset/RightPanel/BtnList/BtnSecret");
    // Read before the tap on Receive, or the new coins might already be in it and the wait would
    // look for still more.
    const int64_t coins = GameData::MainRole()->Coin();
    co_await player.Click("Part_InvitationItems0/Scroll View/Receive");
    co_await player.See("what it has gathered", [coins] { return GameData::MainRole()->Coin() > coins; });
    co_await player.Picture("secret realm reward");
    co_await player.Click("UI_RewardInfo/BtnReward");
    co_await player.Click("Part_InvitationItems0/Scroll View/Explore");
    co_await player.Click("UI_GroupSecretRes/offset/TagRes/Btn_Close");
    co_await player.Click("UI_GroupSecretEntry/offset/Base/Btn_Close");
    co_await player.Click("UI_GuildMain/offset/BtnClose");
    co_await player.Click("BtnSwitch");
}

} // namespace

std::vector<Station> SecretRealmStations()
{
    return {{.name = "a secret realm opened, and a reward from its log", .play = HoldARealm},
            {.name = "a secret realm finished and collected", .play = CollectARealm}};
}
