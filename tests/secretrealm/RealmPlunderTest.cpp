/*
 * Plays through the plunder of a found realm: who is left to beat, the attack, the way back from
 * the battle, the search for another realm, the time limit and the reward. The fixture finds a
 * realm and opens its window before each test. Changes are made to the server's RealmPlunder and
 * then told to the client, so the screen is reached by the same path as in play. As a change takes
 * time to arrive, the tests wait for a visible sign of it before they tap or compare.
 */
#include "battle/hud/UIBattleMgr.h"
#include "battle/rules/HurtValue.h"
#include "guild/secretrealm/GroupSecretEnermyLogic.h"
#include "guild/secretrealm/GroupSecretEntryLogic.h"
#include "guild/secretrealm/GroupSecretLogic.h"
#include "localserver/services/SecretRealms.h"
#include "secretrealm/RealmTest.h"
#include "support/BattleDriver.h"
#include "support/UiDriver.h"

#include <string>

using localserver::RealmPlunder;
using UiDriver::Click;
using UiDriver::IsShown;
using UiDriver::Text;

namespace
{

const std::string Enemies = "UI_GroupSecretEnermy/offset/TagViews/TagEnemy/";
const std::string SearchAgain = Enemies + "Display/again/Btn_again";
const std::string TimeLeft = Enemies + "Display/again/TimeEndDesc";
const std::string Receive = "UI_GroupSecretEnermy/offset/TagViews/TagReward/Rewards/Receive";

/// Before the realm that the player has found.
class RealmPlunderTest : public RealmTest
{
protected:
    RealmPlunderTest()
    {
        // The realm has to be found first, since the window shows the one that the client holds.
        FindEnemy();
        GroupSecretEnermyLogic::Show();
        StepFor(0.5f);
    }

    /// What the server does with the realm reaches the screen.
    template <class Change>
    void ChangePlunder(Change change) const
    {
        // Changing the state alone would stay on the server. TellRealms sends it on, but this
        // doesn't wait for the client, so callers must step until the change can be seen.
        AtServer(
            [&](LocalServer::Player& player)
            {
                change(player.states.Get<RealmPlunder>());
                localserver::TellRealms(player);
            });
    }
    // Takes the life of everyone in each lineup, whatever places are filled, and returns once the
    // reward can be received.
    void BeatAll() const
    {
        ChangePlunder(
            [](RealmPlunder& plunder)
            {
                for (auto& [index, defender] : plunder.defenders)
                {
                    for (const auto& place : defender.lineup)
                    {
                        // Those who haven't been wounded yet may have no entry, and the index
                        // creates it.
                        defender.wounds.left[place.id].curLife = 0;
                    }
                }
            });
        StepUntil([] { return IsShown(Receive); });
    }
    // The count is written through the captured reference, which works because AtServer has run
    // the lambda before it returns.
    int32_t Searches() const
    {
        int32_t searches = 0;
        AtServer([&](LocalServer::Player& player) { searches = player.states.Get<RealmPlunder>().searches; });
        return searches;
    }
};

} // namespace

TEST_F(RealmPlunderTest, ShowsWhoIsLeftToBeat)
{
    ChangePlunder(
        [](RealmPlunder& plunder)
        {
            auto& first = plunder.defenders.at(groupSecret::MAIN);
            // The copy has to come before the wound. The other way round, the left defender would
            // be beaten as well and nobody would be left to attack.
            plunder.defenders[groupSecret::LEFT] = first;
            first.wounds.left[first.lineup.front().id].curLife = 0;
        });
    StepUntil([] { return IsShown(Enemies + "LeftPoint/Part_GroupSecretDropHead(Clone)"); });
    const std::string beaten = Enemies + "MidPoint/Part_GroupSecretDropHead(Clone)/";
    const std::string left = Enemies + "LeftPoint/Part_GroupSecretDropHead(Clone)/";
    EXPECT_TRUE(IsShown(beaten + "YiXiaoMie"));
    EXPECT_FALSE(IsShown(beaten + "SpriteBack"));
    EXPECT_TRUE(IsShown(left + "fx_tiaozhan"));
    EXPECT_FALSE(IsShown(left + "YiXiaoMie"));
    EXPECT_FALSE(IsShown(Enemies + "RightPoint/Part_GroupSecretDropHead(Clone)"));
    EXPECT_EQ(Text("UI_GroupSecretEnermy/offset/Base/Title"), "小金矿");
    EXPECT_EQ(Text("UI_GroupSecretEnermy/offset/Base/icon_fire"), "5/5");
    EXPECT_EQ(Text(Enemies + "Display/Resources/num"), "8000");
    Picture("SecretRealmEnemy");
}

TEST_F(RealmPlunderTest, WhoeverIsTappedIsAttacked)
{
    ChangePlunder([](RealmPlunder& plunder)
                  { plunder.defenders[groupSecret::LEFT] = plunder.defenders.at(groupSecret::MAIN); });
    const std::string left = Enemies + "LeftPoint/Part_GroupSecretDropHead(Clone)";
    StepUntil([&] { return IsShown(left); });
    Click(left);
    StepFor(0.5f);
    Click("UI_GroupSecretTeam/offset/top/BtnBattle");
    StepFor(0.5f);
    Click("SingleTeamOperate/AutoEmbattle");
    // Two taps in a row must start one attack. Of five keys four are left; paying twice would
    // leave three.
    UiDriver::Click("SingleTeamOperate/FuncKey");
    UiDriver::ClickAgain();
    StepUntil([&] { return !Sent(MsgDef::MSG_BATTLE_SERVER).empty(); });
    EXPECT_TRUE(SentForPlunder().starts_with("reqType: 2 attackStartReq { index: 2 heroList"));
    EXPECT_EQ(Sent(MsgDef::MSG_BATTLE_SERVER), "08 01 10 1a 1a 10 08 b4 cc 0b 12 07 64 65 66 61 75 6c 74 32 01 32");
    const auto& keys = UserGroupSecretBaseDataHolder::Instance().getUserGroupSecretBaseData();
    EXPECT_EQ(keys.keyCount, 4) << "they are paid once";
}

TEST_F(RealmPlunderTest, AFightLeadsBackToThoseWhoAreLeft)
{
    // The main screen and the entry are opened first, so that closing the realm's window at the
    // end has a screen to return to.
    ShowMainScreen();
    GroupSecretEntryLogic::Show();
    StepUntil([] { return IsShown("UI_GroupSecretEntry"); });
    GroupSecretEnermyLogic::Show();
    ChangePlunder([](RealmPlunder& plunder)
                  { plunder.defenders[groupSecret::LEFT] = plunder.defenders.at(groupSecret::MAIN); });
    const std::string left = Enemies + "LeftPoint/Part_GroupSecretDropHead(Clone)";
    StepUntil([&] { return IsShown(left); });
    // A tap while the waiting window is up would be lost or hit the wrong thing, so this waits for
    // it to go and for the target to appear. It steps by the battle's frame because the same
    // helper is used up to and after the fight.
    const auto tap = [](const std::string& path)
    {
        StepUntil([&] { return !Views().IsOnShowing(ViewID::NewUIWaiting) && IsShown(path); }, BattleDriver::Frame);
        StepFor(0.5f);
        Click(path);
    };
    tap(left);
    tap("UI_GroupSecretTeam/offset/top/BtnBattle");
    tap("SingleTeamOperate/AutoEmbattle");
    tap("SingleTeamOperate/FuncKey");
    StepUntil([] { return Views().IsOnShowing(ViewID::BattleNormalView); }, BattleDriver::Frame);
    StepFor(3);
    // One second is left and half of it passes before the enemy falls, so the win comes just
    // before time runs out.
    UIBattleMgr::Instance().SetRestTime(1);
    StepFor(0.5f); // the last blow falls just in time
    BattleDriver::Fell(ePlayerCamp::Enemy);
    tap("UI_BattleResult/ToIndex");
    StepUntil([&] { return IsShown(left + "/YiXiaoMie"); });
    StepFor(1);
    // The way back leads to the realm itself, not to the team window from which the attack was
    // started.
    EXPECT_FALSE(IsShown("UI_GroupSecretTeam"));

    GroupSecretLogic::GainReward({}, {}); // no overview
    Click("UI_GroupSecretEnermy/offset/Base/Btn_Close");
    StepUntil([&] { return SentForRealms() == "reqType: 1"; });
    EXPECT_TRUE(IsShown("UI_GroupSecretEntry"));
}

TEST_F(RealmPlunderTest, WhoIsBeatenIsMarkedAndWoundsStay)
{
    ChangePlunder([](RealmPlunder& plunder)
                  { plunder.defenders[groupSecret::LEFT] = plunder.defenders.at(groupSecret::MAIN); });
    const std::string left = Enemies + "LeftPoint/Part_GroupSecretDropHead(Clone)/";
    StepUntil([&] { return IsShown(left + "fx_tiaozhan"); });
    const std::string own = Player().UUID();
    const std::string enemy = DefenderOf(GroupSecretEnermyLogic::Instance().SecretData()->id)->teamInfo.userId;
    // The attack is begun and ended by direct calls, without a battle. The beginning names the
    // place, and the end carries only the fighters' state.
    GroupSecretLogic::RequestAttackEnemy(groupSecret::LEFT, {GameData::MainRole()}, {});
    // Both places hold the same defender after the copy, so the same id lies in both lineups. Only
    // the attacked place may be marked; the middle one must stay open to attack.
    GroupSecretLogic::RequestAttackEnemyEnd(
        {}, {{.uuid = own, .Hp = 12.9f, .Sp = 3.2f}, {.uuid = enemy, .isDead = true, .m_Camp = ePlayerCamp::Enemy}},
        20);
    StepUntil([&] { return IsShown(left + "YiXiaoMie"); });
    EXPECT_TRUE(IsShown(Enemies + "MidPoint/Part_GroupSecretDropHead(Clone)/fx_tiaozhan"));
    // The fraction is dropped, not rounded: 12.9 becomes 12.
    EXPECT_EQ(UserGroupSecretTeamDataHolder::Instance().GetHeroLeftInfo(own)->curLife, 12);
}

TEST_F(RealmPlunderTest, AnotherRealmIsSearchedOnce)
{
    // Leaves exactly 199, one less than the search costs.
    AtServer([](LocalServer::Player& player) { player.Pay(1, player.Amount(1) - 199); });
    // A copy of the id, as the data behind it is replaced when another realm is found.
    const std::string before = GroupSecretEnermyLogic::Instance().SecretData()->id;
    const auto tapTwice = []
    {
        UiDriver::Click(SearchAgain);
        UiDriver::ClickAgain();
    };
    tapTwice();
    StepFor(2.6f);
    StepUntil([] { return IsShown("UI_MsgTips"); });
    EXPECT_EQ(Text("UI_MsgTips"), "铜钱不足") << "the second one costs 200";
    EXPECT_EQ(GroupSecretEnermyLogic::Instance().SecretData()->id, before);
    StepFor(2);

    // 199 and 10,001 make 10,200, and one search for 200 leaves 10,000. The two taps may therefore
    // pay only once.
    AtServer([](LocalServer::Player& player) { player.Give(1, 10'001); });
    tapTwice();
    StepFor(2.6f);
    StepUntil([&] { return GroupSecretEnermyLogic::Instance().SecretData()->id != before; });
    StepFor(2);
    AwaitAnswers();
    // The first search was the fixture's own. The refused one isn't counted, nor is the second
    // tap.
    EXPECT_EQ(Searches(), 2);
    AtServer([](LocalServer::Player& player) { EXPECT_EQ(player.Amount(1), 10'000); });
    EXPECT_TRUE(Click("UI_GroupSecretEnermy/offset/Base/Btn_Close")) << "nothing lies in the way any more";
}

TEST_F(RealmPlunderTest, WhoIsTooSlowLosesTheRealm)
{
    // The length is in bytes: four characters of three bytes in UTF-8, a space and two digits make
    // 15. That covers the minutes and leaves the seconds open.
    EXPECT_EQ(Text(TimeLeft).substr(0, 15), "剩余时间 20");
    // Moves the finding back by 1,198 of the 1,200 seconds, so about two remain. The four seconds
    // stepped later go past the end with the team window still open, and both windows must close.
    ChangePlunder([](RealmPlunder& plunder) { plunder.found -= 19 * 60'000 + 58'000; });
    StepUntil([] { return Text(TimeLeft).starts_with("剩余时间 00:0"); });
    Click(Enemies + "MidPoint/Part_GroupSecretDropHead(Clone)");
    EXPECT_TRUE(IsShown("UI_GroupSecretTeam"));
    StepFor(4);
    EXPECT_FALSE(IsShown("UI_GroupSecretTeam"));
    EXPECT_FALSE(IsShown("UI_GroupSecretEnermy"));
    EXPECT_EQ(Text("UI_MsgTips"), "搜索时间已到");
}

TEST_F(RealmPlunderTest, ThePlunderOfABeatenRealmIsCollectedOnce)
{
    BeatAll();
    EXPECT_FALSE(IsShown(Enemies + "MidPoint"));
    Picture("SecretRealmPlunder");
    // 1,300 seconds are more than the twenty minutes of the search, which no longer count once the
    // realm is beaten.
    StepFor(1300); // it waits for him
    Collect(Receive);
    EXPECT_FALSE(IsShown("UI_GroupSecretEnermy"));
}
