/*
 * Plays both sides of the guild's secret realms: one station joins the defence of a guild mate's
 * realm, the other attacks an enemy's and collects the plunder. Each notes a number from the
 * game's data before it acts and then waits for it to change by exactly one, so a window that
 * merely opens proves nothing. Both start from the second set of buttons and switch back to the
 * first.
 */
#include "guild/secretrealm/GroupSecretHolders.h"
#include "road/Station.h"

using engine::Routine;

namespace
{

int32_t DefendedRealms()
{
    return SecretBaseInfoSynDataHolder::Instance().CalOwnedSecret();
}

int32_t KeysForPlunder()
{
    return UserGroupSecretBaseDataHolder::Instance().getUserGroupSecretBaseData().keyCount;
}

// No enemy realm in the data means nothing left to collect; PlunderAnEnemy waits for that after
// taking the reward.
bool HasPlunder()
{
    return SecretBaseInfoSynDataHolder::Instance().GetEnemySecretInfo() != nullptr;
}

/// A guild mate calls in the chat, soon after the player has looked at the realms.
Routine AnswerACall(Traveller& player)
{
    // This visit to the realms changes nothing itself; it is what brings the guild mate's call
    // into the chat, so it has to come first.
    co_await player.Click("BtnSwitch");
    co_await player.Click("BtnGroup");
    co_await player.Click("UI_GuildMain/offset/RightPanel/BtnList/BtnSecret");
    co_await player.Click("UI_GroupSecretEntry/offset/Base/Btn_Close");
    co_await player.Click("UI_GuildMain/offset/BtnClose");
    co_await player.Click("BtnSwitch");

    co_await player.Click("UI_FixLayer/MinChatView/bg");
    co_await player.Click("UI_Chat/Content/BtnFamily");
    co_await player.Click("UI_Chat/Content/ChatItemScrollView/ChatItemTable/Part_ChatItem(Clone)/msg/LblMessage");
    co_await player.Picture("secret realm of a guild mate");
    // Counted before he joins: with 2 realms defended, the wait after the lineup ends at 3.
    const int32_t before = DefendedRealms();
    co_await player.Click("UI_GroupSecretAcceptInvite/offset/TagDefen/LeftPoint/Part_GroupSecretDropHead(Clone)");
    co_await player.Click("SingleTeamOperate/AutoEmbattle");
    co_await player.Click("SingleTeamOperate/FuncKey");
    co_await player.See("a realm more to defend", [before] { return DefendedRealms() == before + 1; });
    co_await player.Picture("secret realm with one more defender");
    co_await player.Click("UI_GroupSecretAcceptInvite/offset/Base/Btn_Close");
}

/// The first realm has one weak defender.
Routine PlunderAnEnemy(Traveller& player)
{
    co_await player.Click("BtnSwitch");
    co_await player.Click("BtnGroup");
    co_await player.Click("UI_GuildMain/offset/RightPanel/BtnList/BtnSecret");
    co_await player.Click("UI_GroupSecretEntry/offset/bottom/btn_plunder");
    co_await player.See(ViewID::UI_GroupSecretEnermy);
    co_await player.Picture("secret realm of an enemy");
    // Noted before the attack, since the fight costs a key: from 5 keys the wait below ends at 4.
    const int32_t keys = KeysForPlunder();
    co_await player.Click("UI_GroupSecretEnermy/offset/TagViews/TagEnemy/MidPoint/Part_GroupSecretDropHead(Clone)");
    co_await player.Picture("secret realm defender");
    co_await player.Click("UI_GroupSecretTeam/offset/top/BtnBattle");
    co_await player.Click("SingleTeamOperate/AutoEmbattle");
    co_await player.Click("SingleTeamOperate/FuncKey");
    co_await player.See(ViewID::BattleNormalView);
    co_await player.Picture("secret realm fight");
    // The key is awaited before the result is closed, so the station goes on only when the attack
    // has been counted.
    co_await player.See("a key less", [keys] { return KeysForPlunder() == keys - 1; });
    co_await player.Click("UI_BattleResult/ToIndex");

    // The reward belongs to the enemy's realm and is taken after the fight, on the same window.
    co_await player.Click("UI_GroupSecretEnermy/offset/TagViews/TagReward/Rewards/Receive");
    // The data has to confirm the collection before the reward window is pictured and closed.
    co_await player.See("that it is collected", [] { return !HasPlunder(); });
    co_await player.Picture("secret realm plunder");
    co_await player.Click("UI_RewardInfo/BtnReward");
    co_await player.Click("UI_GroupSecretEntry/offset/Base/Btn_Close");
    co_await player.Click("UI_GuildMain/offset/BtnClose");
    co_await player.Click("BtnSwitch");
}

} // namespace

std::vector<Station> SecretPlunderStations()
{
    // The plunder contains a whole battle and therefore has a limit of its own, 150 seconds;
    // answering a call ends with the lineup and keeps the default.
    return {
        {.name = "a call for help with a secret realm answered", .play = AnswerACall},
        {.name = "a secret realm plundered, from the search to its reward", .play = PlunderAnEnemy, .longest = 150}};
}
