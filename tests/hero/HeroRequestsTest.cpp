/*
 * Checks the requests for heroes, skills and equipment without their screens: the bytes that go
 * out and what each answer sets off. A case sets a canned reply, sends, and then waits, since
 * neither the request nor the answer is there at once. Windows are replaced by small functions
 * that note when they are called, so a success can be told from a failure, which shows as a tip.
 * Replies are often changed and set again within a case, and fields not touched keep their values.
 */
#include "equipment/NetMsg_Equip.h"
#include "hero/NetMsg_Hero.h"
#include "hero/NetMsg_Skill.h"
#include "hero/UpgradeSkillBufferData.h"
#include "playerdata/PlayerHooks.h"
#include "protocol/EquipService/EquipService.pb.h"
#include "protocol/ErrorService/ErrorService.pb.h"
#include "protocol/HeroService/HeroService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/SkillService/SkillService.pb.h"
#include "support/ReplacedMethods.h"
#include "support/ServerTest.h"
#include "support/UiDriver.h"
#include "util/CodeText.h"

using MsgDef::MSG_EQUIP;
using MsgDef::MSG_Hero;
using MsgDef::MSG_SKILL;

class HeroRequests : public ServerTest
{
protected:
    /// What the server got of it.
    std::string Request(int32_t command, const std::function<void()>& send)
    {
        send();
        std::string sent;
        // The text is kept in the same step that tests it, so what is returned is what ended the
        // wait.
        StepUntil([&] { return !(sent = Sent(command)).empty(); });
        return sent;
    }
    static std::string NextTip()
    {
        StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); });
        std::string tip = UiDriver::Text("LblContent");
        // Closed here, so that the next call waits for a new tip and does not read this one again.
        Views().CloseViewOnly(ViewID::MsgTips);
        return tip;
    }
};

TEST_F(HeroRequests, SummonedHeroesArePresented)
{
    HeroService::MsgHeroResponse reply;
    reply.set_eheroresulttype(HeroService::ADD_HERO);
    reply.set_moderid("202001");
    server.SetReply(MSG_Hero, reply);
    std::string gained;
    // Only the hero's id is noted; the generic rest takes whatever else the hook is given.
    PlayerHooks::Instance().showGainedHero = [&](const std::string& hero, auto&&...) { gained += hero; };
    // After the event type, "3a 06" opens a text of six bytes, which are the characters of
    // "202001". The zero at the end is sent although it is the default.
    EXPECT_EQ(Request(MSG_Hero, [] { NetMsg_Hero::SendSummonHero("202001"); }), "08 04 3a 06 32 30 32 30 30 31 48 00");
    StepUntil([&] { return !gained.empty(); });
    EXPECT_EQ(gained, "202001");

    reply.set_eheroresulttype(HeroService::NOT_ENOUGH_SOULSTONE);
    server.SetReply(MSG_Hero, reply);
    NetMsg_Hero::SendSummonHero("202001");
    EXPECT_EQ(NextTip(), Text(TextKey::NotEnoughSoulStones));
    // Still a single id: the refusal has added none.
    EXPECT_EQ(gained, "202001");
}

TEST_F(HeroRequests, ExperienceCountsOnlyOnceItIsHad)
{
    HeroService::MsgHeroResponse reply;
    reply.set_eheroresulttype(HeroService::HERO_EXP_FULL);
    server.SetReply(MSG_Hero, reply);
    std::string fed;
    ReplacedMethods replaced;
    replaced.Add("HeroExpConsumeLogic", "ResponseSuccessUseExp", [&](const std::string& hero) { fed += hero; });
    // Both windows write to one text, so "h1!" at the end proves that each was told once and in
    // this order.
    replaced.Add("FastUpgradeLogic", "ResponseSuccessUseExp", [&] { fed += "!"; });
    const auto feed = [] { NetMsg_Hero::UseExp("h1", 801001, 3, true); };
    feed();
    EXPECT_EQ(NextTip(), Text(TextKey::HeroExperienceIsFull));
    // The tip has been shown by now, so a call to either window would have left its mark.
    EXPECT_EQ(fed, "");
    reply.set_eheroresulttype(HeroService::SUCCESS);
    reply.set_moderid("h1");
    server.SetReply(MSG_Hero, reply);
    feed();
    StepUntil([&] { return !fed.empty(); });
    EXPECT_EQ(fed, "h1!");
}

TEST_F(HeroRequests, LevelsOfSkillsAreSentTogether)
{
    SkillService::SkillResponse reply;
    server.SetReply(MSG_SKILL, reply);
    auto& buffer = UpgradeSkillBufferData::Instance();
    const int64_t coins = Player().Coin();
    for (int tap = 0; tap < 3; ++tap)
    {
        // Three taps at 300 set 900 aside in the buffer, while the player's own coins stay as they
        // are.
        buffer.UpgradeSkillOnce("h1", 1001, 300);
    }
    EXPECT_EQ(buffer.GetRestCoin(), coins - 900);
    bool isDone = false;
    // The three taps travel as one entry: "68 31" is the hero "h1", "e9 07" is 105 + 7 x 128 =
    // 1001 for the skill, and "10 03" is the count of levels.
    EXPECT_EQ(Request(MSG_SKILL, [&] { NetMsg_Skill::SendUpgradeSkill([&] { isDone = true; }); }),
              "08 01 12 02 68 31 1a 05 08 e9 07 10 03");
    // Sending empties the buffer, so nothing is set aside any more. The canned reply charges
    // nothing, and the full amount is back.
    EXPECT_FALSE(buffer.HasUpgradeSkillListToSend());
    EXPECT_EQ(buffer.GetRestCoin(), coins);
    StepUntil([&] { return isDone; });

    // A batch that fails is followed by a question for what holds
    server.Add({.kind = LocalServer::Fault::Kind::Refuse, .command = MSG_SKILL, .status = 501, .text = "技能点不足"});
    buffer.UpgradeSkillOnce("h1", 1001, 300);
    NetMsg_Skill::SendUpgradeSkill();
    StepUntil([&] { return Sent(MSG_SKILL) == "08 03"; });
    // The refusal leaves exactly one error, taken out here as it was expected.
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1u);
}

TEST_F(HeroRequests, EquipmentTellsItsWindow)
{
    EquipService::EquipResponse reply;
    reply.set_eventtype(EquipService::Wear_Equip);
    reply.set_equipindex(3);
    server.SetReply(MSG_EQUIP, reply);
    int32_t worn = 0;
    ReplacedMethods replaced;
    replaced.Add("EquipInfoLogic", "SucceedWear", [&] { ++worn; });
    NetMsg_Equip::SendWearEquipment("h1", 3);
    StepUntil([&] { return worn != 0; });

    // Event type and place stay from before, so only the error decides that this is no success.
    reply.set_error(ErrorService::NOT_EQUIP);
    server.SetReply(MSG_EQUIP, reply);
    NetMsg_Equip::SendWearEquipment("h1", 3);
    EXPECT_EQ(NextTip(), "装备不存在");

    reply.set_eventtype(EquipService::Advance);
    // The error is still set too, but a text sent along goes before the one that belongs to the
    // error.
    reply.set_tipmsg("还差两件装备");
    server.SetReply(MSG_EQUIP, reply);
    NetMsg_Equip::SendAdvance("h1");
    EXPECT_EQ(NextTip(), "还差两件装备") << "the server's own words";
    // Neither failure has reached the window.
    EXPECT_EQ(worn, 1);
}
