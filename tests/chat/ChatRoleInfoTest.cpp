/*
 * Opens the card of another player and goes through its buttons: praise, friendship, guild and
 * report. Replies are laid out at the server beforehand, and a test step then taps a button and
 * checks the bytes sent or the text shown. It is one long story: friendship, guild and the earlier
 * praise carry over from step to step, so the order matters.
 */
#include "chat/ChatRoleInfoLogic.h"
#include "chat/PrivateChatData.h"
#include "engine/ui/Pictures.h"
#include "localserver/Guilds.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/FriendService/FriendService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/PraiseService/PraiseService.pb.h"
#include "protocol/QuestionService/QuestionService.pb.h"
#include "social/friends/FriendDataMgr.h"
#include "support/ServerTest.h"

namespace
{

class ChatRoleInfo : public ServerTest
{
protected:
    static void Open(const ChatRoleInfoData& player)
    {
        ChatRoleInfoLogic::ShowChatRoleInfoView(player);
        StepFor(0.5f);
    }
    static void Tap(const std::string& button) { UiDriver::Click("UI_ChatRoleInfo/offset/" + button); }
    // Null while the card has no picture to show.
    static const engine::Texture* Face()
    {
        return UiDriver::Find("UI_ChatRoleInfo/offset/Head")->Get<engine::Picture>()->MainTexture();
    }
    static std::string Text(const std::string& label) { return UiDriver::Text("UI_ChatRoleInfo/offset/" + label); }
};

} // namespace

TEST_F(ChatRoleInfo, ACardLeadsToWhatTwoPlayersCanDo)
{
    // The replies have to be in place before the card opens, as it asks for the praise by itself.
    PraiseService::PraiseCommonRspMsg praise;
    praise.set_reqtype(PraiseService::GET_PRAISE_TYPE);
    praise.set_issuccess(true);
    praise.mutable_getpraiserspmsg()->set_praisenum(41);
    praise.mutable_getpraiserspmsg()->set_rank(3);
    server.SetReply(MsgDef::MSG_PRAISE, praise);

    FriendService::FriendResponse asked;
    asked.set_requesttype(FriendService::REQUEST_ADD_FRIEND);
    asked.set_resulttype(FriendService::SUCCESS);
    server.SetReply(MsgDef::MSG_FRIEND, asked);
    QuestionService::MsgSubmitQuestionResponse reported;
    reported.set_requesttype(QuestionService::REPORT);
    reported.mutable_reportresponse()->set_result("谢谢");
    server.SetReply(MsgDef::MSG_FEEDBACK, reported);

    const ChatRoleInfoData ann = {.userId = "u5",
                                  .userName = "[u]Ann",
                                  .level = 33,
                                  .groupId = "7",
                                  .groupName = "蓬莱",
                                  .headImage = "head_1_0",
                                  .headbox = "headbox_1",
                                  .reportMsg = "bad words",
                                  .vipLv = 4,
                                  .power = 123456};
    Open(ann);
    StepUntil([] { return Text("Popularity") == "41"; });
    EXPECT_EQ(Text("Info/Name"), "[u]Ann") << "names are no marks";
    EXPECT_TRUE(Face());
    Picture("ChatRoleInfo");

    Tap("LikeButton");
    // The reply laid out above still says 41, so the 42 is counted by the client after the tap.
    StepUntil([] { return Text("Popularity") == "42"; });
    EXPECT_EQ(UiDriver::Text("LblContent"), "你赞了[u]Ann");
    Tap("LikeButton");
    StepFor(0.2f);
    EXPECT_EQ(UiDriver::Text("LblContent"), "你已经赞过对方了");

    Tap("FriendButton");
    StepUntil([this] { return Sent(MsgDef::MSG_FRIEND) == "08 09 12 02 75 35"; });

    // Gives the news straight to the client's friend data, as if the other side had acted; the
    // server takes no part.
    const auto hear = [](FriendService::EFriendRequestType news)
    {
        FriendService::FriendResponse change;
        change.set_requesttype(news);
        change.set_otheruserid("u5");
        change.add_updatelist()->set_userid("u5");
        FriendDataMgr::Instance().Apply(change);
    };
    hear(FriendService::CONSENT_ADD_FRIEND);
    // Opened anew, because the button's label is looked at for a card that knows of the
    // friendship.
    Open(ann);
    EXPECT_EQ(Text("FriendButton/Label"), "删除好友");
    // The card stays open and still offers to delete. The tap must send that deletion, not turn
    // into a request to add her just because she is no friend any more.
    hear(FriendService::REMOVE_FRIEND);
    Tap("FriendButton");
    StepFor(0.5f);
    EXPECT_EQ(Sent(MsgDef::MSG_FRIEND), "08 0a 12 02 75 35") << "she was quicker, but this is no request";

    // No headImage is given, and the card was showing Ann before; a picture left over from her
    // would be wrong here.
    Open({.userId = "u6"});
    EXPECT_FALSE(Face()) << "nobody knows his, and it isn't Ann's";
    Tap("CloseButton");

    Open(ann);
    // While the player has a guild, the tap only brings a hint that names it.
    Tap("JoinButton");
    StepFor(0.5f);
    EXPECT_EQ(UiDriver::Text("LblContent"), "你已经加入帮派昆仑");
    AtServer([](LocalServer::Player& player) { localserver::Leave(player); });
    // The client hears of it some steps later; a tap before that would bring the hint again.
    StepUntil([] { return !UserGroupDataHolder::Instance().hasGroup(); });
    Open(ann);
    Tap("JoinButton");
    // Only the end of the request is compared.
    StepUntil([this] { return Sent(MsgDef::MSG_GROUP_PERSONAL).ends_with("22 03 0a 01 37"); });

    Open(ann);
    Tap("ReportButton");
    StepFor(0.5f);
    // Nothing is reported until the player confirms in the message box.
    UiDriver::Click("UI_MsgBox/offset/RightButton");
    StepUntil([this] { return !Sent(MsgDef::MSG_FEEDBACK).empty(); });
    // Time for the answer to arrive after the report has gone out; its text then stands in the
    // box.
    StepFor(0.5f);
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "谢谢");
}
