/*
 * Plays two social windows: one station looks at a recommended player and makes him a friend, the
 * other claims what a mail holds. Both note a count beforehand and wait until it has risen in the
 * data, so that a tap alone doesn't pass for success. Both tap BtnSwitch on the way in and again
 * at the end.
 */
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "road/Station.h"
#include "social/friends/FriendDataMgr.h"
#include "social/friends/UIFriendView.h"
#include "social/friends/UIOtherRoleInfoView.h"
#include "social/mail/UIEmailContentView.h"
#include "social/mail/UIEmailView.h"

using engine::Routine;

namespace
{

/// Looks at somebody whom the server recommends, and asks him.
Routine MakeAFriend(Traveller& player)
{
    const auto friends = [] { return FriendDataMgr::Instance().friendList().size(); };
    co_await player.Click("BtnSwitch");
    co_await player.Click("BtnFriend");
    co_await player.See(UIFriendView::Id);
    co_await player.Click("UI_Friend/offset/recommendToggle");
    co_await player.Picture("recommended players");
    co_await player.Click("Part_FriendItem(Clone)");
    co_await player.Click("UI_ChatRoleInfo/offset/RoleButton");
    co_await player.See(UIOtherRoleInfoView::Id);
    co_await player.Picture("another player");
    co_await player.Click("UI_OtherRoleInfo/offset/BackButton");

    // Counted before he asks: the request alone doesn't end the wait below, only a longer friend
    // list does, as from 4 to 5.
    const size_t before = friends();
    co_await player.Click("UI_Friend/offset/recommendToggle");
    co_await player.Click("search/addFriendButton");
    co_await player.See("a new friend", [=] { return friends() > before; });
    co_await player.Click("UI_Friend/offset/friendToggle");
    co_await player.Picture("friends");
    co_await player.Click("UI_Friend/offset/BackButton");
    co_await player.Click("BtnSwitch");
}

Routine ClaimAMail(Traveller& player)
{
    const int64_t coins = GameData::MainRole()->Coin();
    co_await player.Click("BtnSwitch");
    co_await player.Click("BtnEmail");
    co_await player.See(UIEmailView::Id);
    co_await player.Picture("mails");
    co_await player.Click("Part_EmailItem(Clone)");
    co_await player.See(UIEmailContentView::Id);
    co_await player.Picture("mail");
    co_await player.Click("UI_EmailContent/offset/ReceiveButton");
    co_await player.See("the coins that it holds", [coins] { return GameData::MainRole()->Coin() > coins; });
    // The coins and this window may come one after the other. The window has to be there before
    // the picture, which waits only for a time.
    co_await player.See("what the mail held", [] { return Traveller::IsThere("UI_RewardInfo/BtnReward"); });
    co_await player.Picture("what the mail held");
    co_await player.Click("UI_RewardInfo/BtnReward");
    // No step closes the mail's content itself: this tap waits until the button of the list lies
    // free.
    co_await player.Click("UI_Email/offset/BackButton");
    co_await player.Click("BtnSwitch");
}

} // namespace

std::vector<Station> SocialStations()
{
    return {
        {.name = "making a friend", .play = MakeAFriend},
        {.name = "claiming what a mail holds", .play = ClaimAMail},
    };
}
