/*
 * Drives the friends window through taps and checks its rows, labels and requests. Answers come
 * from two sources: another player connected to the same test server, or a reply laid down with
 * SetReply before the tap that asks for it. Most checks wait with StepUntil, because the window
 * changes after the answer has arrived and not at the tap. Rows are found by the name they print,
 * so a player has to be on the open tab and in sight before he can be tapped.
 */
#include "engine/ui/Label.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/Toggle.h"
#include "net/MessageMonitor.h"
#include "playerdata/GameData.h"
#include "protocol/FriendService/FriendService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "social/friends/FriendDataMgr.h"
#include "social/friends/UIFriendLogic.h"
#include "social/friends/UIFriendPopupView.h"
#include "support/GameEntry.h"
#include "support/ServerTest.h"
#include "ui/ListView.h"

using namespace FriendService;
using engine::SceneObject;

namespace
{

FriendResponse Success(EFriendRequestType type)
{
    FriendResponse reply;
    reply.set_requesttype(type);
    reply.set_resulttype(SUCCESS);
    return reply;
}

// The name carries a "[u]" in front, and RowOf compares printed text, so a test that looks for
// "[u]u2" also requires the label to print those characters instead of swallowing them as markup.
FriendInfo Person(const std::string& id, bool canGive = true)
{
    FriendInfo info;
    info.set_userid(id);
    info.set_username("[u]" + id);
    info.set_headimage("head_1_0");
    info.set_headbox("headbox_1");
    info.set_career(1);
    info.set_level(20);
    info.set_vip(3);
    info.set_fighting(1234);
    info.set_lastlogintip("在线");
    info.set_givestate(canGive);
    return info;
}

class FriendsWindow : public ServerTest
{
protected:
    static void Open()
    {
        UIFriendLogic::Show();
        StepUntil(UIFriendLogic::IsShow);
        StepFor(0.5f);
    }
    static void Tap(const std::string& button)
    {
        UiDriver::Click("UI_Friend/offset/" + button);
        StepFor(0.2f);
    }
    // Looked up afresh at every call, so no test keeps a list from a window that has since been
    // closed.
    static ListView& List() { return *SceneObject::Find("UI_Friend/offset/List")->Get<ListView>(); }
    /// The row of a player; none when he isn't in sight.
    static SceneObject* RowOf(const std::string& name)
    {
        for (const auto& cell : List().ShownCells())
        {
            if (cell->Content()->FindChild("info/name")->Get<engine::Label>()->PrintedText() == name)
            {
                return cell->Content();
            }
        }
        return nullptr;
    }
    // ASSERT_TRUE leaves just this helper when the row is missing; the calling test carries on,
    // and its next wait or check has to notice that nothing was tapped.
    static void TapAt(const std::string& player, const std::string& button)
    {
        SceneObject* const row = RowOf(player);
        ASSERT_TRUE(row) << player;
        UiDriver::Click(*row->FindChild(button));
    }
};

} // namespace

TEST_F(FriendsWindow, TwoPlayersBecomeFriends)
{
    OtherPlayer ann(server, "u2", "[u]Ann");
    FriendRequest wish;
    wish.set_requesttype(REQUEST_ADD_FRIEND);
    wish.set_otheruserid(GameData::MainRole()->UUID());
    // Ann asks before the window is open, so her request is already waiting when the player first
    // looks; the hot point on the tab is the sign of it.
    ann.Ask<FriendResponse>(MsgDef::MSG_FRIEND, wish);

    Open();
    StepUntil([] { return SceneObject::Find("UI_Friend/offset/addToggle/HotPoint"); });
    Tap("addToggle");
    TapAt("[u]Ann", "request/consentButton");
    // The account is "u2", but the friend data knows her role as "u2_1".
    StepUntil([] { return UIFriendLogic::IsMyFriend("u2_1"); });
    EXPECT_FALSE(RowOf("[u]Ann")) << "he asks no more";
    FriendResponse news;
    // Ann's connection may still hold a friend list, which is not the news looked for. The loop
    // reads on until a message of another type comes.
    do
    {
        news.ParseFromString(ann.Await(MsgDef::MSG_FRIEND).serialized_content());
    } while (news.requesttype() == FRIEND_LIST); // the one after the login
    EXPECT_EQ(news.requesttype(), CONSENT_ADD_FRIEND);
    ASSERT_EQ(news.updatelist_size(), 1);
    EXPECT_EQ(news.updatelist(0).username(), "阿福");

    Tap("friendToggle");
    // One friend out of a limit of 100.
    EXPECT_EQ(UiDriver::Text("UI_Friend/offset/operation/friend/Label/Label"), "1/100");
    // A tap on the row itself, not on one of its buttons, opens the role window. Its button reads
    // "delete friend", which shows that the window knows the two are friends by now.
    UiDriver::Click(*RowOf("[u]Ann"));
    StepFor(0.5f);
    EXPECT_EQ(UiDriver::Text("UI_ChatRoleInfo/offset/FriendButton"), "删除好友");
}

TEST_F(FriendsWindow, WhoWithdrawsHisRequestByBlockingIsNoLongerListed)
{
    OtherPlayer ann(server, "u2", "Ann");
    const auto send = [&ann](EFriendRequestType type)
    {
        FriendRequest request;
        request.set_requesttype(type);
        request.set_otheruserid(GameData::MainRole()->UUID());
        ann.Ask<FriendResponse>(MsgDef::MSG_FRIEND, request);
    };
    Open();
    // The tab is open before Ann sends anything, so both changes have to reach a list that is
    // already on screen.
    Tap("addToggle");
    send(REQUEST_ADD_FRIEND);
    StepUntil([] { return RowOf("Ann") != nullptr; });
    send(ADD_BLACK);
    StepUntil([] { return RowOf("Ann") == nullptr; });
}

TEST_F(FriendsWindow, PowerForOneKeepsPageAndPlace)
{
    FriendResponse all = Success(ALL_LIST);
    // 21 friends make three pages of ten, ten and one. The 15th is u2, which puts him on page 2 at
    // row 4, counted from 0; that is the row scrolled to below.
    for (int32_t i = 1; i <= 21; ++i)
    {
        *all.mutable_alllist()->add_friendlist() = Person(i == 15 ? "u2" : "a" + std::to_string(i));
    }
    server.SetReply(MsgDef::MSG_FRIEND, all);
    Open();
    Picture("Friends");
    Tap("page/rightButton");
    EXPECT_EQ(UiDriver::Text("UI_Friend/offset/page/pageLabel"), "2/3");
    List().ScrollToRow(4);
    StepFor(0.2f);
    // Taken after scrolling and before the gift, so a list that jumps back to its top when it is
    // refreshed would fail the comparison further down.
    const float place = RowOf("[u]u2")->Position().y;

    FriendResponse given = Success(GIVE_POWER);
    *given.add_updatelist() = Person("u2", false);
    server.SetReply(MsgDef::MSG_FRIEND, given);
    TapAt("[u]u2", "friend/giveButton");
    // The update says that u2 can't be given power again, and his button goes away for that
    // reason. The row is looked up anew at each step, as a refresh may hand it another cell.
    StepUntil([] { return !RowOf("[u]u2")->FindChild("friend/giveButton")->IsActive(); });
    EXPECT_EQ(Sent(MsgDef::MSG_FRIEND), "08 05 12 02 75 32");
    EXPECT_EQ(UiDriver::Text("UI_Friend/offset/page/pageLabel"), "2/3");
    EXPECT_FLOAT_EQ(RowOf("[u]u2")->Position().y, place);

    // From page 2 the first tap leads to page 1 and the second one round to page 3, where just the
    // 21st friend is left.
    Tap("page/leftButton");
    Tap("page/leftButton");
    EXPECT_EQ(UiDriver::Text("UI_Friend/offset/page/pageLabel"), "3/3") << "it turns round at the ends";
    EXPECT_EQ(List().ShownCells().size(), 1);
}

TEST_F(FriendsWindow, RecommendedPlayersAreFoundAndAskedOnce)
{
    FriendResponse all = Success(ALL_LIST);
    *all.mutable_alllist()->add_recommandlist() = Person("u2");
    *all.mutable_alllist()->add_blacklist() = Person("u3");
    server.SetReply(MsgDef::MSG_FRIEND, all);
    Open();
    Tap("recommendToggle");
    Picture("FriendsRecommended");
    // Suggested players can be asked but not blocked from this row.
    EXPECT_FALSE(RowOf("[u]u2")->FindChild("search/addBlackButton")->IsActive());
    // The answer names no player, so the button has to vanish because of the request's success
    // alone.
    server.SetReply(MsgDef::MSG_FRIEND, Success(REQUEST_ADD_FRIEND));
    TapAt("[u]u2", "search/addFriendButton");
    StepUntil([] { return !RowOf("[u]u2")->FindChild("search/addFriendButton")->IsActive(); });

    FriendResponse none = Success(SEARCH_FRIEND);
    server.SetReply(MsgDef::MSG_FRIEND, none);
    UiDriver::Click("UI_Friend/offset/operation/recommend/Input");
    UiDriver::Type(" ab ");
    Tap("operation/recommend/searchButton");
    // Suggestions and search results share one list, so a search that finds nobody also clears u2
    // away. That leaves nobody for the button that adds everyone.
    StepUntil([] { return FriendDataMgr::Instance().searchList().empty(); });
    EXPECT_EQ(Sent(MsgDef::MSG_FRIEND), "08 04 1a 02 61 62");
    Tap("operation/recommend/addAllButton");
    EXPECT_EQ(UiDriver::Text("LblContent"), "没有可以添加的玩家");
    // Sent still gives the search, so no later friend request has gone out.
    EXPECT_EQ(Sent(MsgDef::MSG_FRIEND), "08 04 1a 02 61 62") << "nobody is asked";

    Tap("blackToggle");
    EXPECT_EQ(UiDriver::Text("UI_Friend/offset/operation/black/Label/Label"), "1/30");
    // Checked in the hierarchy, because the button shows just when its parent group "black" is
    // switched on as well.
    EXPECT_TRUE(RowOf("[u]u3")->FindChild("black/removeBlackButton")->IsActiveInHierarchy());

    Views().ShowView(ViewID::UIFixEquip); // any other screen
    Views().ReturnView();
    StepFor(0.3f);
    // u3 is on the blocked list alone, so finding his row proves that the window came back on that
    // tab.
    EXPECT_TRUE(RowOf("[u]u3")) << "the tab stays";
}

TEST_F(FriendsWindow, NewsOfFriendsLeaveWhatIsTyped)
{
    Open();
    Tap("recommendToggle");
    auto* const input = SceneObject::Find("UI_Friend/offset/operation/recommend/Input")->Get<engine::TextInput>();
    input->SetValue("小");
    FriendResponse news = Success(GIVE_POWER);
    *news.add_updatelist() = Person("u2");
    // Handed directly to the message handler, as if the server had sent it unasked. The refresh it
    // causes must not touch the input; changing tabs, further down, is what empties it.
    MessageMonitor::ExecuteMessageEvent(MsgDef::MSG_FRIEND, ProtobufHelper::Serialize(news));
    EXPECT_EQ(input->Value(), "小");
    Tap("friendToggle");
    Tap("recommendToggle");
    EXPECT_EQ(input->Value(), "");
}

TEST_F(FriendsWindow, ThePopUpOffersWhatFitsTheList)
{
    const std::pair<eFriendListType, const char*> offers[] = {
        {eFriendListType::Friend, "privateChat removeFriend addBlack "},
        {eFriendListType::Request, "privateChat consentAddFriend addBlack "},
        {eFriendListType::Search, "privateChat addFriend addBlack "},
        {eFriendListType::Black, "addFriend removeBlack "},
        {eFriendListType::Recommend, ""}};
    for (const auto& [list, buttons] : offers)
    {
        // The popup picks its buttons by the current list type, so this has to be set before it is
        // shown.
        FriendDataMgr::Instance().SetCurrentListType(list);
        UIFriendPopupView* const popup = UIFriendPopupView::Show(std::make_shared<FriendInfo>(Person("u2")));
        std::string offered;
        for (const SceneObject* button : popup->Owner()->FindChild("buttons")->Children())
        {
            // Cuts the six letters of "Button" off the name: "removeFriendButton" is noted as
            // "removeFriend". Hidden buttons add nothing, so the text for the recommended list
            // stays empty.
            offered += button->IsActive() ? button->Name().substr(0, button->Name().size() - 6) + " " : "";
        }
        EXPECT_EQ(offered, buttons);
        StepFor(0.3f);
        if (list == eFriendListType::Friend)
        {
            Picture("FriendPopup");
            bool isAsked = false;
            // The tap has to arrive at the callback that the popup's owner sets.
            popup->OnRemoveFriendClick = [&isAsked] { isAsked = true; };
            UiDriver::Click("UI_FriendPopup/buttons/removeFriendButton");
            EXPECT_TRUE(isAsked);
        }
        Views().CloseView<UIFriendPopupView>();
    }
}
