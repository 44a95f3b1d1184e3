/*
 * Puts one chat row on the screen and hands it message after message, so each case also shows that
 * the row drops what the one before has left. Which parts are active, the printed name and the
 * text are compared. The three click actions write into one string, which at the end tells which
 * part of the row leads to which action.
 */
#include "chat/rows/ChatMessagePartView.h"
#include "engine/ui/Label.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "support/PlayerTest.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"

using ChatService::ChatMessageData;
using engine::SceneObject;

TEST_F(PlayerTest, AMessageSaysToWhomItWent)
{
    // The row compares users with the player's own id, so "me" has to be known before the first
    // message.
    Sync({{DataSyn::USER_DATA, R"({"userId":"me","userName":"阿福"})"}, Base("me", 100001, 20)});
    SceneObject& row =
        *UIUtility::AddChildToTarget(Views().Roots().Of(UIViewType::Normal),
                                     UIPoolManager::Instance().GetUITemplate(ChatMessagePartView::partChatMessage));
    auto& view = *row.Add<ChatMessagePartView>();
    std::string taps;
    view.SetButtonClickAction([&](const ChatMessage& message) { taps += "row " + message->message() + ","; });
    view.SetHeadClickAction([&](const ChatMessage& message) { taps += "head " + message->message() + ","; });
    view.SetDefendSecretClickAction([&](const ChatMessage& message) { taps += "realm " + message->treasureid(); });

    // For the player's own words the row names the receiver instead of the sender: "me" to "u3"
    // prints "name of u3" and turns LblSendTo on. Names in the marks column follow the order in
    // which the parts are asked below.
    const struct
    {
        const char* sender;
        const char* receiver; // none: for all
        const char* name;
        const char* marks;
    } cases[] = {
        {"u2", "", "name of u2", "Info "},
        {"u2", "me", "name of u2", "Info LblToMe "},
        {"me", "u3", "name of u3", "LblSendTo "},
    };
    for (const auto& test : cases)
    {
        const auto message = std::make_shared<ChatMessageData>();
        message->set_message("[u]hi");
        message->mutable_sendmessageuserinfo()->set_userid(test.sender);
        message->mutable_sendmessageuserinfo()->set_username(std::string("name of ") + test.sender);
        message->mutable_sendmessageuserinfo()->set_headimage("head_1_0");
        message->mutable_sendmessageuserinfo()->set_headbox("headbox_1");
        if (*test.receiver)
        {
            message->mutable_receivemessageuserinfo()->set_userid(test.receiver);
            message->mutable_receivemessageuserinfo()->set_username(std::string("name of ") + test.receiver);
        }
        view.SetData(message);
        std::string marks;
        for (const char* part : {"Info", "LblToMe", "LblSendTo", "FangShou"})
        {
            marks += row.FindChild(part)->IsActive() ? std::string(part) + " " : "";
        }
        EXPECT_EQ(marks, test.marks) << test.sender;
        EXPECT_EQ(row.FindChild("PlayerName")->Get<engine::Label>()->PrintedText(), test.name);
        // The mark is printed as typed; it must not underline what a player writes.
        EXPECT_EQ(row.FindChild("LblMessage")->Get<engine::Label>()->PrintedText(), "[u]hi");
        Picture("ChatMessage " + std::string(test.marks));
    }

    // With a treasureid the row shows the FangShou part in place of the text. The 3 in the
    // expected label is the treasuredefnum.
    const auto call = std::make_shared<ChatMessageData>();
    call->set_message("help");
    call->mutable_sendmessageuserinfo()->set_headimage("head_1_0");
    call->mutable_sendmessageuserinfo()->set_headbox("headbox_1");
    call->set_treasureid("t7");
    call->set_treasuretype(2);
    call->set_treasuredefnum(3);
    view.SetData(call);
    EXPECT_FALSE(row.FindChild("LblMessage")->IsActive());
    Step();
    EXPECT_EQ(UiDriver::Text("FangShou/Label2"), "中金矿需要3人防守");
    Picture("ChatMessage realm");
    // A tap at the name falls through to the row, one on Info counts as the head, and one on
    // FangShou passes the treasureid. Each must call its own action and no other.
    UiDriver::ClickAt(UiDriver::PointOf(*row.FindChild("PlayerName")));
    UiDriver::Click(*row.FindChild("Info"));
    UiDriver::Click(*row.FindChild("FangShou"));
    EXPECT_EQ(taps, "row help,head help,realm t7");
    // Goes before the locals do, since the row's actions hold references to taps.
    row.DestroyAtOnce();
}
