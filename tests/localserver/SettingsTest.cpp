/*
 * Sends setting requests as the fixture's player and checks the answer along with what it leaves
 * behind: gold, the name, the stored records. Each test runs on in one world from top to bottom,
 * so later lines build on the purse, the name and the clock that earlier ones left. The clock
 * stands still, so a day passes only where a test moves it.
 */
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/FashionService/FashionService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/PlayerSetting/PlayerSetting.pb.h"
#include "tests/localserver/ServiceTest.h"

using namespace PlayerSetting;

class SettingsServiceTest : public ServiceTest
{
protected:
    MsgSettingResponse Change(eSettingRequestType what, const std::string& content)
    {
        MsgSettingRequest request;
        request.set_requesttype(what);
        request.set_content(content);
        return Ask<MsgSettingResponse>(MsgDef::MSG_SETTING, request);
    }
};

TEST_F(SettingsServiceTest, ANameIsPaidForOnceADay)
{
    constexpr int32_t Gold = 2;
    constexpr int64_t Day = 86'400'000;
    world.AddPlayer(world.AddAccount("b", "1"), 1, "阿贵", 1);
    const int64_t gold = player.Amount(Gold);
    // Refused are the empty name, one of seven characters, the name of the other player and the
    // one he bears already.
    for (const char* const bad : {"", "一二三四五六七", "阿贵", "阿福"})
    {
        EXPECT_EQ(Change(RENAME, bad).resulttype(), FAIL) << bad;
    }
    EXPECT_EQ(player.Amount(Gold), gold);
    EXPECT_EQ(Change(RENAME, "Ann").info(), "Ann");
    EXPECT_EQ(player.Amount(Gold), gold - 100);
    EXPECT_EQ(world.FindPlayerByName("Ann"), &player);

    EXPECT_GT(Change(GET_DATA, {}).timeleft(), 86'000);
    EXPECT_EQ(Change(RENAME, "Bob").resulttype(), FAIL);
    // Exactly one day after "Ann" is enough, as the clock hasn't moved since.
    world.clock.Set(world.clock.Now() + Day);
    EXPECT_EQ(Change(RENAME, "Bob").resulttype(), SUCCESS);
    // With the purse empty and another day gone by, the price alone can stand in the way.
    player.Pay(Gold, player.Amount(Gold));
    world.clock.Set(world.clock.Now() + Day);
    EXPECT_EQ(Change(RENAME, "Cid").resulttype(), FAIL) << "he is poor";
    EXPECT_EQ(player.name, "Bob");
}

TEST_F(SettingsServiceTest, OnlyWhatHeOwnsCanBeWorn)
{
    EXPECT_EQ(Change(CHANGE_HEAD, "head_201001").resulttype(), SUCCESS);
    EXPECT_EQ(Change(CHANGE_HEAD, "head_5_1").resulttype(), FAIL);
    EXPECT_EQ(Change(CHANGE_HEADBOX, "headbox_4").resulttype(), SUCCESS);
    EXPECT_EQ(Change(CHANGE_HEADBOX, "headbox_2").resulttype(), FAIL);
    EXPECT_EQ(player.records.Find(DataSyn::USER_DATA, player.id)->at("headImage"), "head_201001");
    EXPECT_EQ(player.records.Find(DataSyn::USER_GAME_DATA, player.id)->at("headFrame"), "headbox_4");
}

TEST_F(SettingsServiceTest, FramesThatAreReachedStay)
{
    player.SetVip(1);
    player.Give(2, 1'000);
    // The frame is asked for before each purchase, so none, one and two suits are too few.
    for (const int32_t suit : {900001, 900004, 900006})
    {
        EXPECT_EQ(Change(CHANGE_HEADBOX, "headbox_6").resulttype(), FAIL);
        FashionService::FashionRequest request;
        request.set_eventtype(FashionService::buy);
        request.set_fashionid(suit);
        request.set_buyrenewplanid(std::to_string(suit) + "_1");
        EXPECT_EQ(Ask<FashionService::FashionResponse>(MsgDef::MSG_FASHION, request).error(), 0);
    }
    // What earned the frames goes before they are put on, so a success means that they were kept.
    player.SetVip(0);
    world.clock.Set(world.clock.Now() + int64_t{8} * 86'400'000); // the suits are gone
    world.Settle();
    EXPECT_EQ(Change(CHANGE_HEADBOX, "headbox_3").resulttype(), SUCCESS);
    EXPECT_EQ(Change(CHANGE_HEADBOX, "headbox_6").resulttype(), SUCCESS);
}
