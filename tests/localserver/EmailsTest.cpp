/*
 * Follows mails from their arrival to their expiry and checks who counts as a resident. The
 * fixture's Mails asks the service as a client does; it hides ServiceTest::Mails, which shows the
 * goods a player has under a title and so is named in full. Where the clock has been moved, the
 * list is asked for first and the mailbox looked at afterwards.
 */
#include "localserver/services/Emails.h"
#include "localserver/People.h"
#include "protocol/EmailProtos/EmailProtos.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "tests/localserver/ServiceTest.h"

using namespace EmailProtos;

namespace
{

class Emails : public ServiceTest
{
protected:
    EmailResponse Mails(EmailRequestType type, const std::string& id = {})
    {
        EmailRequest request;
        request.set_requesttype(type);
        request.set_emailid(id);
        return Ask<EmailResponse>(MsgDef::MSG_EMAIL, request);
    }
};

} // namespace

TEST_F(Emails, GoodsCanBeClaimedOnceAndMailsEndAfterAMonth)
{
    const EmailResponse all = Mails(Email_List);
    ASSERT_EQ(all.emaillist_size(), 2);
    const std::string gift = all.emaillist(0).emailid();
    const int64_t gold = player.Amount(2);
    EXPECT_EQ(Mails(Email_GetAttachment, gift).resulttype(), SUCCESS);
    EXPECT_EQ(player.Amount(2), gold + 100);
    EXPECT_EQ(Mails(Email_GetAttachment, gift).resulttype(), FAIL);
    EXPECT_EQ(player.Amount(2), gold + 100);
    std::map<int32_t, int32_t> sum;
    // Collects what is left to claim; nothing is, since the one gift has been taken.
    localserver::TakeMailGoods(player, sum);
    EXPECT_TRUE(sum.empty());

    world.clock.Set("2099-01-01T00:00:00");
    Mails(Email_List);
    EXPECT_EQ(ServiceTest::Mails(player, "新手礼包"), "");
}

TEST_F(Emails, APlayerMayCallHimselfAResident)
{
    localserver::Player& other = world.AddPlayer(world.AddAccount("resident24", "1"), 1, "阿寿", 1);
    world.AddAccount("resident1", "1"); // and has no role yet
    localserver::SendMail(other, {.title = "奖励", .goods = "2~100"});
    EXPECT_EQ(ServiceTest::Mails(other, "奖励"), "2~100 ");
    const auto people = localserver::PeopleAround(player);
    EXPECT_EQ(std::ranges::count_if(people, [](const auto* person) { return IsResident(*person); }), 22);
    EXPECT_FALSE(world.FindPlayer("resident1", 1));
}

TEST_F(Emails, WhatCameWhileHeWasAwayWaitsForAMonth)
{
    const std::string prize = "奖励";
    const auto pass = [this](int64_t days)
    {
        world.clock.Set(world.clock.Now() + days * 24 * 60 * 60'000);
        world.Settle();
    };
    PlayAs(world.AddPlayer(world.AddAccount("b", "1"), 1, "阿寿", 1));
    localserver::SendMail(player, {.title = prize, .goods = "2~100"});
    // 45 days pass while another plays, longer than a mail lasts. The term begins only when the
    // player is back: he is shown 30 days, still has the mail after 29 and has lost it one day
    // later.
    pass(45);
    PlayAs(player);
    EXPECT_EQ(Mails(Email_List).emaillist().rbegin()->expirationtime(), "30天后过期");
    pass(29);
    Mails(Email_List);
    EXPECT_EQ(ServiceTest::Mails(player, prize), "2~100 ");
    pass(1);
    Mails(Email_List);
    EXPECT_EQ(ServiceTest::Mails(player, prize), "");
}
