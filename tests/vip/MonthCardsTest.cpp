/*
 * Opens the window for giving month cards to friends with replies set by the test, clicks in its
 * rows and compares what would have been bought. Show() hands the server a friend list and a plain
 * charge reply, opens the window and returns once it is on screen. The fixture puts a function
 * that writes to bought in place of the purchase request, so the order and kind of the requests
 * can be read there.
 */
#include "activity/monthcard/ActivityTimeCardTypeItem.h"
#include "engine/scene/SceneObject.h"
#include "protocol/FriendService/FriendService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/chargeProto/chargeProto.pb.h"
#include "support/ReplacedMethods.h"
#include "support/ServerTest.h"
#include "vip/cards/FriendMonthCardInfo.h"
#include "vip/cards/SendCardFriendLogic.h"

class MonthCards : public ServerTest
{
protected:
    MonthCards()
    {
        // One request adds the kind, a colon, the friend's id and a space, so giving kind 2 to f0
        // leaves "2:f0 " behind.
        replaced.Add("ActivityMainLogic", "BuyMonthCardReq",
                     [this](int32_t kind, const std::string& friendId)
                     { bought += std::to_string(kind) + ":" + friendId + " "; });
    }

    /// He has so many friends, "f0" and so on.
    void Show(int32_t friends)
    {
        FriendService::FriendResponse reply;
        for (int32_t i = 0; i < friends; ++i)
        {
            FriendService::FriendInfo& mate = *reply.add_list();
            mate.set_userid("f" + std::to_string(i));
            mate.set_username("阿寿");
            mate.set_headimage("head_1_1");
            mate.set_headbox("headbox_1");
            mate.set_level(20 + i);
        }
        server.SetReply(MsgDef::MSG_FRIEND, reply);
        chargeProto::ChargeServiceCommonRspMsg cards; // whose records are the test's own
        cards.set_issuccess(true);
        server.SetReply(MsgDef::MSG_CHARGE, cards);
        SendCardFriendLogic::Show(std::make_shared<ActivityTimeCardTypeItem>());
        StepUntil([] { return Views().IsOnShowing(ViewID::UI_GiveMonthCard); });
        StepFor(0.5f);
    }

    std::string bought;
    // Declared after bought and so destroyed before it, since the function it was given writes to
    // bought.
    ReplacedMethods replaced;
};

TEST_F(MonthCards, AreGivenToFriendsWhoCanHaveMore)
{
    Show(3);
    // f1 has reached his limit: kind 3 still goes out for him, while BtnGive answers with a tip
    // and adds nothing to bought.
    Sync({{DataSyn::FriendMonthCardInfo, R"({"id":"f1","isMonthCardMax":true})", 99, DataSyn::ADD_SINGLE}});
    Picture("GiveMonthCard");
    const std::string rows = "UI_GiveMonthCard/offset/Scroll View/Grid/SendCardFriendPartItem_";
    EXPECT_EQ(UiDriver::Text(rows + "1/Head/Name"), "玩家：阿寿");
    EXPECT_EQ(UiDriver::Text(rows + "1/Head/Level"), "Lv.21");
    UiDriver::Click(rows + "0/BtnGive");
    UiDriver::Click(rows + "1/BtnGiveExtreme");
    EXPECT_EQ(bought, "2:f0 3:f1 ");
    UiDriver::Click(rows + "1/BtnGive");
    EXPECT_EQ(bought, "2:f0 3:f1 ");
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "对方的月卡已达上限");

    UiDriver::Click("UI_GiveMonthCard/offset/Btn_Close");
    StepFor(0.5f);
    Show(1);
    EXPECT_TRUE(UiDriver::IsShown(rows + "0"));
    EXPECT_FALSE(UiDriver::IsShown(rows + "1")) << "left from the longer list";

    UiDriver::Click("UI_GiveMonthCard/offset/Btn_Close");
    StepFor(0.5f);
    Show(0);
    Picture("GiveMonthCardToNobody");
    EXPECT_TRUE(UiDriver::IsShown("UI_GiveMonthCard/offset/NoFriends"));
}
