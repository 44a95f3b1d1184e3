/*
 * Takes guild dungeon fights from the lineup to the result screen against a local server, and
 * checks both the messages sent and what the player sees. The fixture holds one reply; tests that
 * change it call Reply before the step that needs it. Most tests leave out the battle: BeginFight
 * tells the helper what life the bosses start with, and EndFight reports what is left. The last
 * test stands on the plain guild fixture and goes through a real battle.
 */
#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/hud/HurtInfoView.h"
#include "battle/rules/HurtValue.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "campaign/CopyCfgHelper.h"
#include "core/UIEventMgr.h"
#include "engine/ui/Slider.h"
#include "guild/GuildTest.h"
#include "guild/dungeon/GroupCopyBattleHelper.h"
#include "guild/dungeon/GroupCopyEmBattleLogic.h"
#include "guild/dungeon/GroupCopyMainLogic.h"
#include "guild/dungeon/GroupCopyMapLogic.h"
#include "guild/dungeon/GroupCopyRecordHolders.h"
#include "protocol/GroupCopyBattle/GroupCopyBattle.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/BattleDriver.h"
#include "support/Hex.h"
#include "support/PutAside.h"
#include "util/Format.h"

using battle::HurtValue;
using GroupCopyBattle::GroupCopyBattleComRspMsg;
using UiDriver::Click;
using UiDriver::IsShown;
using UiDriver::Text;

/// The server grants each request with what the test gives it.
class GuildDungeonFightTest : public GuildTest
{
protected:
    GuildDungeonFightTest()
    {
        // By default the request is granted, with two bosses at full life. Their ids are those
        // that BeginFight and EndFight use.
        reply.set_issuccess(true);
        for (const char* const boss : {"first", "second"})
        {
            reply.mutable_mdata()->add_monsterdata(
                FormatText(R"({"id":"{0}","totalHP":1000,"curHP":1000,"totalMP":100})", boss));
        }
        Reply();
    }
    void Reply() { server.SetReply(MsgDef::MSG_GROUP_COPY_BATTLE, reply); }

    static void OpenLineup(int32_t seconds)
    {
        GroupCopyEmBattleLogic::ShowView(CopyCfgHelper::Instance().GetCopyCfg(41001), seconds, 15);
        StepFor(0.5f);
    }
    static void BeginFight(int32_t firstLife, int32_t secondLife)
    {
        // The life given here is where the damage is counted from; totalHP is only what the
        // percentages refer to.
        GroupCopyBattleHelper::Instance().SetBattleHelper({{.id = "first", .totalHP = 1000, .curHP = firstLife},
                                                           {.id = "second", .totalHP = 1000, .curHP = secondLife}},
                                                          "41001", {"h1", "h2"});
    }
    /// Both bosses have this left.
    static void EndFight(float firstLife, float secondLife)
    {
        // Only enemies with the id of a boss may count. The first unit has a boss's id but stands
        // on the player's side, so its 7 must not be taken for the boss's life. The summoned one
        // is an enemy, but not among the bosses of BeginFight.
        const std::vector<HurtValue> units = {
            {.roleId = "first", .Hp = 7}, // one of the player's side
            {.roleId = "first", .m_Camp = ePlayerCamp::Enemy, .Hp = firstLife, .Sp = 30.9f},
            {.roleId = "second", .m_Camp = ePlayerCamp::Enemy, .Hp = secondLife},
            {.roleId = "summoned", .isDead = true, .m_Camp = ePlayerCamp::Enemy}};
        // Reported as a lost fight, yet what was done to the bosses still counts.
        GroupCopyBattleHelper::Instance().HandleBattleGroupSecretResult(false, 0, units);
    }

    GroupCopyBattleComRspMsg reply;
};

TEST_F(GuildDungeonFightTest, OneTapAfterAnotherBeginsOneFight)
{
    OpenLineup(120);
    EXPECT_EQ(Text("UI_Embattle/EmbattleTipInfo"), "00:02:00");
    Click("SingleTeamOperate/AutoEmbattle");
    Picture("GuildDungeonLineup");
    // The answer is held back so that the second tap falls between the request and its answer.
    server.Add({.kind = LocalServer::Fault::Kind::Hold, .command = MsgDef::MSG_GROUP_COPY_BATTLE});
    Click("SingleTeamOperate/FuncKey");
    // Waits until the first request is out and the waiting screen is gone, so that screen can't be
    // what stops the second tap.
    StepUntil([&]
              { return !Sent(MsgDef::MSG_GROUP_COPY_BATTLE).empty() && !Views().IsOnShowing(ViewID::NewUIWaiting); });
    Click("SingleTeamOperate/FuncKey");
    StepFor(0.2f);
    server.ReleaseHeld();
    // The connection to the battle server is asked for only after the dungeon has granted the
    // fight.
    StepUntil([&] { return !Sent(MsgDef::MSG_BATTLE_SERVER).empty(); });
    EXPECT_EQ(SentInGuild(MsgDef::MSG_GROUP_COPY_BATTLE), "08 01 1a 05 34 31 30 30 31");
    EXPECT_EQ(Sent(MsgDef::MSG_BATTLE_SERVER), "08 01 10 1c 1a 10 08 a9 c0 02 12 0a 67 72 6f 75 70 5f 63 6f 70 79");
    // The second tap has sent nothing.
    EXPECT_EQ(SentCount(MsgDef::MSG_GROUP_COPY_BATTLE), 1);
}

TEST_F(GuildDungeonFightTest, ARefusedBeginLeavesTheLineupUntilItsTimeIsUp)
{
    reply.set_issuccess(false);
    reply.set_tipmsg("请重新进入");
    // Before the lineup opens, so that the first tap already meets the refusal.
    Reply();
    OpenLineup(3);
    Click("SingleTeamOperate/AutoEmbattle");
    // Twice, since a refusal must leave the button usable.
    for (int32_t i = 0; i < 2; ++i)
    {
        Click("SingleTeamOperate/FuncKey");
        StepUntil([] { return IsShown("UI_MsgTips") && !Views().IsOnShowing(ViewID::NewUIWaiting); });
        EXPECT_EQ(Text("UI_MsgTips"), "请重新进入");
        // Otherwise the second round would find the first tip still there and pass without a new
        // answer.
        Views().CloseView(ViewID::MsgTips);
    }
    // The refusals don't stop the countdown: the 3 seconds run out, the lineup closes and another
    // tip says why.
    StepFor(4);
    EXPECT_FALSE(IsShown("UI_Embattle"));
    EXPECT_EQ(Text("UI_MsgTips"), "布阵时间已到");
}

TEST_F(GuildDungeonFightTest, TheTimeForTheLineupGoesOnWhileThePhoneIsPutAside)
{
    OpenLineup(60);
    PutAside(30);
    StepFor(1.1f);
    // 60 seconds less 30 away and more than one on screen leave under 30. Comparing as text works
    // because each part of the time always has two digits.
    EXPECT_LT(Text("UI_Embattle/EmbattleTipInfo"), "00:00:30");
    // Longer than what is left, so the lineup has to close soon after the return.
    PutAside(40);
    StepFor(1.1f);
    EXPECT_FALSE(IsShown("UI_Embattle"));
}

TEST_F(GuildDungeonFightTest, TheResultTellsWhatTheFightDidToTheBosses)
{
    // A reference into the reply, so the changes to it further down need another Reply.
    auto& drop = *reply.mutable_dropinfo();
    drop.set_gold(1200);
    drop.set_finalhitprice(2000);
    for (auto* const items : {drop.mutable_drop(), drop.mutable_personalreward()})
    {
        items->Add()->set_itemid(801001);
        // The list was empty before, so the new item is at 0.
        items->at(0).set_count(2);
    }
    Reply();
    BeginFight(1000, 1000);
    EndFight(52, 448);
    StepUntil([] { return IsShown("UI_GroupCopyFindItem"); });
    const std::string sent = SentInGuild(MsgDef::MSG_GROUP_COPY_BATTLE);
    EXPECT_TRUE(sent.starts_with("08 02 1a 05 34 31 30 30 31 22")) << sent;
    EXPECT_TRUE(sent.ends_with("2a 08 0a 02 68 31 0a 02 68 32")) << "the heroes";
    // 30.9 is sent as 30, cut and not rounded. The total of 0 comes from BeginFight, which gives
    // none.
    EXPECT_NE(Bytes(sent).find(R"("id":"first","totalHP":"1000","curHP":"52","totalMP":"0","curMP":"30"})"),
              std::string::npos)
        << Bytes(sent);
    StepFor(0.5f);
    Picture("GuildDungeonFound");
    // The items found are shown first; the result is read after they are closed.
    Click("UI_GroupCopyFindItem/offset/BtnClose");
    StepFor(0.5f);

    const std::string result = "UI_GroupCopyBattleExit/offset/";
    const auto bar = [&](const char* name)
    { return UiDriver::Find(result + "Process/" + name)->Get<engine::ProgressBar>()->Value(); };
    // The bosses began with 2000 together and have 52 + 448 = 500 left, so the damage is 1500,
    // which is 75% of their full life.
    EXPECT_EQ(Text(result + "Damage/Value"), "1500");
    EXPECT_EQ(Text(result + "Process/Value"), "75.00%");
    EXPECT_EQ(Text(result + "Damage/Price"), "1200");
    EXPECT_EQ(Text(result + "GroupExp/value"), "50");
    // B shows the share that was already gone before this fight and A the share gone after it.
    EXPECT_EQ(bar("ExProgressB"), 0);
    EXPECT_EQ(bar("ExProgressA"), 0.75f);
    Picture("GuildDungeonResult");

    // The next one begins with what they had left.
    drop.clear_finalhitprice();
    // The personal reward stays in the reply, yet no screen of found items is expected below: that
    // depends on what was cleared here.
    drop.clear_drop();
    Reply();
    BeginFight(52, 448);
    EndFight(0, 400);
    // Waits for the number itself, as the result of the first fight may still be on screen. 500 at
    // the start less 400 is 100, or 5% of the full 2000, and the bars move from 0.75 to 0.8.
    StepUntil([&] { return Text(result + "Damage/Value") == "100"; });
    EXPECT_EQ(Text(result + "Process/Value"), "5.00%");
    EXPECT_EQ(bar("ExProgressB"), 0.75f);
    EXPECT_EQ(bar("ExProgressA"), 0.8f);
    EXPECT_FALSE(IsShown(result + "Label"));
    EXPECT_FALSE(IsShown(result + "GroupExp"));
    EXPECT_FALSE(IsShown("UI_GroupCopyFindItem"));
}

TEST_F(GuildDungeonFightTest, ARefusedReportLeadsHome)
{
    int32_t left = 0;
    // Declared after the counter that its handler writes to, so it is destroyed first.
    const RemovalActions leaving = [&]
    {
        RemovalActions actions;
        actions += UIEventMgr::Register("BattleEnd", [&left] { ++left; });
        return actions;
    }();
    const std::string refusal = "这场战斗已经结束";
    // Each kind of failure must end in the same way: a message, and the battle is left only when
    // the player has confirmed it.
    const auto report = [&](const std::string& answer)
    {
        const int32_t before = left;
        BeginFight(1000, 1000);
        EndFight(1000, 1000);
        StepUntil([] { return IsShown("UI_MsgBox"); });
        StepFor(0.5f);
        EXPECT_EQ(Text("UI_MsgBox/offset/content"), answer);
        // The message alone must not end the battle.
        EXPECT_EQ(left, before);
        Click("UI_MsgBox/offset/MiddleButton");
        StepUntil([&] { return left > before; });
        StepFor(1);
    };
    reply.set_issuccess(false);
    reply.set_tipmsg(refusal);
    Reply();
    report(refusal);
    // Now the server refuses the request as such, with a text of its own, instead of answering
    // with a reply that says no. The player sees the same.
    server.Add({.kind = LocalServer::Fault::Kind::Refuse, .command = MsgDef::MSG_GROUP_COPY_BATTLE, .text = refusal});
    report(refusal);
    // An answer that can't be read as a reply has no text for the player, so the general message
    // about the connection appears. This comes last because the answerer stays in place.
    server.Run([](LocalServer::World& world)
               { world.services.AddAnswerer(MsgDef::MSG_GROUP_COPY_BATTLE, [](auto&&...) { return "no message"; }); });
    report("网络连接失败，请稍后重试");
    log.Clear(); // the last two have left lines there
}

TEST_F(GuildDungeonFightTest, OnlyItsOwnFightsShowThatTheTimeIsUp)
{
    BeginFight(1000, 1000);
    // The other kind of fight comes first: after the right one the tip would be on screen already,
    // and the check would prove nothing.
    UIEventMgr::Raise(BattleEvent::TIME_UP, CopyType::COPY_TYPE_TOWER);
    StepFor(0.2f);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UI_BattleTip));
    UIEventMgr::Raise(BattleEvent::TIME_UP, CopyType::COPY_TYPE_GROUP_BOSS);
    StepFor(0.2f);
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UI_BattleTip));
}

TEST_F(GuildTest, ALostFightWoundsTheBosses)
{
    ShowMainScreen();
    GroupCopyMainLogic::ShowGroupCopyUI(); // asks for the records
    StepUntil([] { return IsShown("UI_GroupCopyMain"); });
    GroupCopyMapLogic::Show("401");
    // Each tap first waits until no request is pending on screen, then gives the new view half a
    // second to settle.
    const auto tap = [](const std::string& path)
    {
        StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
        StepFor(0.5f);
        Click(path);
    };
    tap("StagePart_41001/Button/Down");
    tap("UI_GroupCopyDetails/EnterMercConfig");
    StepUntil([] { return Views().IsOnShowing(ViewID::EmbattleView); });
    tap("SingleTeamOperate/AutoEmbattle");
    tap("SingleTeamOperate/FuncKey");
    StepUntil([] { return Views().IsOnShowing(ViewID::BattleNormalView); }, Frame);
    StepFor(2);

    const auto& bosses = Battle::Current().units.GetMonsterList();
    // An ASSERT, since the next line would read past the end of an empty list.
    ASSERT_EQ(bosses.size(), 2u);
    // Wounds the boss by hand, so the fight has done damage however the heroes fare; then the
    // player's own side is felled and the fight is lost.
    bosses[0]->Force().curLife = 5000;
    BattleDriver::Fell(ePlayerCamp::Me);
    StepUntil([] { return IsShown("UI_GroupCopyFindItem"); }, Frame);
    const auto level = GroupCopyLevelRecordHolder::Instance().getRecord("41001");
    // The record has taken over the wound from the report. It may be lower than 5000, because the
    // heroes can strike before they fall.
    EXPECT_LE(level->MDatas()->front().curHP, 5000);
    StepFor(0.5f);
    Click("UI_GroupCopyFindItem/offset/Sure");
    StepFor(0.5f);
    Click("UI_GroupCopyBattleExit/offset/Shuju");
    StepFor(0.5f);
    Picture("GuildDungeonHurt");
    EXPECT_TRUE(Views().IsOnShowing(HurtInfoView::Id));
    HurtInfoLogic::CloseCallback();
    StepFor(0.5f);
    // Leaving the result leads back to the dungeon's map, where the fight was begun.
    Click("UI_GroupCopyBattleExit/ToIndex");
    StepUntil([] { return IsShown("UI_GroupCopyMap"); }, Frame);
}
