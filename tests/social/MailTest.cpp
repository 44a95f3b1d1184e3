/*
 * Puts mails into the test server's mailbox, opens the mail window from the main screen and checks
 * the order of the rows, what a mail shows and how its goods are claimed. The mailbox is filled
 * before the window opens, so the list it asks for already holds the test's mails. Requests are
 * compared by their bytes, and the results are read from the screen, the player's data and the
 * mail data.
 */
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "localserver/services/Emails.h"
#include "playerdata/GameData.h"
#include "protocol/EmailProtos/EmailProtos.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/Task/Task.pb.h"
#include "social/mail/EmailDataMgr.h"
#include "social/mail/UIEmailLogic.h"
#include "support/ServerTest.h"
#include "ui/ListView.h"

using engine::SceneObject;

namespace
{

constexpr int64_t Hour = 3'600'000;

class Mails : public ServerTest
{
protected:
    void Open(std::vector<localserver::Mail> mails)
    {
        // The lambda refers to the argument and moves it away, so it has to run once and before
        // Open returns.
        AtServer([&](LocalServer::Player& player)
                 { player.states.Get<localserver::Mailbox>().mails = std::move(mails); });
        ShowMainScreen();
        UiDriver::Click("BtnSwitch");
        StepFor(0.5f);
        UiDriver::Click("BtnEmail");
        StepUntil(UIEmailLogic::IsShow);
        StepFor(0.5f);
    }
    /// Sent today at this hour.
    static localserver::Mail At(int32_t hour, bool isRead = false)
    {
        return {.id = "m" + std::to_string(hour),
                .time = Today() + hour * Hour,
                .title = std::to_string(hour),
                .content = "text",
                .isRead = isRead};
    }
    // The base is 24 hours before now, which keeps hours up to 24 out of the future: At(10) was
    // sent 14 hours ago.
    static int64_t Today()
    {
        const auto now = std::chrono::system_clock::now();
        return std::chrono::duration_cast<std::chrono::milliseconds>(now.time_since_epoch()).count() - 24 * Hour;
    }
    static const std::vector<std::shared_ptr<Cell>>& Rows()
    {
        return SceneObject::Find("UI_Email/offset/List")->Get<ListView>()->ShownCells();
    }
    // Gives the titles in the order of the rows, with a space after each one, so the expected
    // texts end in a space too.
    static std::string Titles()
    {
        std::string titles;
        for (const auto& cell : Rows())
        {
            titles += cell->Content()->FindChild("Label")->Get<engine::Label>()->Text() + " ";
        }
        return titles;
    }
};

} // namespace

TEST_F(Mails, UnreadOnesComeFirstAndThenTheLatest)
{
    Open({At(10), At(11), At(9), At(12, true)});
    EXPECT_EQ(Sent(MsgDef::MSG_EMAIL), "08 01 12 00");
    // 12 is the latest but already read, so it comes after the unread 11, 10 and 9.
    EXPECT_EQ(Titles(), "11 10 9 12 ");
    Picture("Mails");

    UiDriver::Click(*Rows()[0]->Content());
    // Opening 11 makes it a read mail. It drops behind 12, as the read ones are sorted by time as
    // well.
    EXPECT_EQ(Titles(), "10 9 12 11 ") << "he has read it";
    StepUntil([this] { return Sent(MsgDef::MSG_EMAIL) == "08 02 12 03 6d 31 31"; });
    StepFor(0.5f);
    EXPECT_EQ(UiDriver::Text("UI_EmailContent/offset/Title"), "11");
    // This mail holds no goods, so the button reads "close" and leads back to the list; with goods
    // it reads "claim", as the next test shows.
    EXPECT_EQ(UiDriver::Text("UI_EmailContent/offset/ReceiveButton"), "关闭");
    UiDriver::Click("UI_EmailContent/offset/ReceiveButton");
    StepFor(0.5f);
    EXPECT_FALSE(UiDriver::IsShown("UI_EmailContent"));
    EXPECT_TRUE(UIEmailLogic::IsShow());
}

TEST_F(Mails, WhatAMailHoldsIsClaimedOnce)
{
    localserver::Mail mail = At(10);
    mail.id = "m1";
    // Entries are split by commas, with an id and a count joined by "~". Id 1 adds to the coins,
    // and the last entry has a count of 0.
    mail.goods = "1~100,806001~5,801001~0";
    // Both amounts are read before the claim, so the checks compare the gain and don't depend on
    // what the player starts with.
    const int64_t coins = GameData::MainRole()->Coin();
    const int32_t owned = Owned(806001);
    Open({mail});
    UiDriver::Click(*Rows()[0]->Content());
    StepFor(0.5f);
    Picture("MailContent");
    const SceneObject& goods = *SceneObject::Find("UI_EmailContent/offset/Scroll View/Table/Attachment");
    // The three entries are spread over two places, one under "accessory" and two in the item
    // grid.
    EXPECT_EQ(goods.FindChild("accessory")->Children().size(), 1);
    EXPECT_EQ(goods.FindChild("itemGrid")->Children().size(), 2);
    EXPECT_EQ(UiDriver::Text("UI_EmailContent/offset/ReceiveButton"), "领取");

    UiDriver::Click("UI_EmailContent/offset/ReceiveButton");
    StepUntil([&] { return Owned(806001) == owned + 5; });
    EXPECT_EQ(Sent(MsgDef::MSG_EMAIL), "08 03 12 02 6d 31");
    EXPECT_EQ(GameData::MainRole()->Coin(), coins + 100);
    StepUntil([] { return UiDriver::IsShown("UI_RewardInfo"); });
    StepFor(3);
    Picture("MailReward");
    EXPECT_EQ(SceneObject::Find("UI_RewardInfo/Scroll View/mGrid")->Children().size(), 2);
    EXPECT_TRUE(EmailDataMgr::Instance().emailList()[0]->isreceive());
}

TEST_F(Mails, OneButtonClaimsAll)
{
    localserver::Mail mail = At(10);
    mail.goods = "1~100";
    Open({mail, At(11)});
    // The button's colour tells whether there is anything to claim: white while a mail holds
    // goods, and another colour once nothing is left.
    const auto color = []
    {
        return SceneObject::Find("UI_Email/offset/btnFastGet")
            ->Get<engine::Button>()
            ->ColorIn(engine::ButtonState::Normal);
    };
    EXPECT_EQ(color(), engine::Color::White());

    Task::OneKeyGetRewardResponse claimed;
    claimed.set_result(Task::OneKey_SUCCESS);
    server.SetReply(MsgDef::MSG_ONE_KEY_REWARD, claimed);
    // The laid-down reply does not touch the mailbox, so the mail is marked here by hand. This
    // comes before the tap, so that a list fetched afterwards shows it as claimed.
    AtServer([](LocalServer::Player& player) { player.states.Get<localserver::Mailbox>().mails[0].isClaimed = true; });
    UiDriver::Click("UI_Email/offset/btnFastGet");
    StepUntil([&] { return color() == engine::Color(1, 0, 1, 1); });
    EXPECT_EQ(Sent(MsgDef::MSG_ONE_KEY_REWARD), "08 01");
    UiDriver::Click("UI_Email/offset/btnFastGet");
    StepFor(0.2f);
    // The message says that there is no mail to claim.
    EXPECT_EQ(UiDriver::Text("LblContent"), "没有可以领取的邮件");
}
