/*
 * Goes through the screens of the secret realms as a player would: choosing and opening a realm,
 * watching it gather, collecting the yield, claiming rewards for attacks and looking at teams.
 * Paths name the widgets to tap and read, and changes made on the local server are waited for
 * until they show. Several tests also check the last request sent, so that a screen asks for the
 * right thing and doesn't go on asking after it is closed.
 */
#include "engine/ui/EventListener.h"
#include "guild/secretrealm/GroupSecretLogic.h"
#include "guild/secretrealm/GroupSecretRecordLogic.h"
#include "guild/secretrealm/GroupSecretResLogic.h"
#include "guild/secretrealm/GroupSecretTeamLogic.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "secretrealm/RealmTest.h"
#include "support/UiDriver.h"

using UiDriver::Click;
using UiDriver::IsShown;
using UiDriver::Text;

namespace
{

// The page's path ends without a slash and the team window's with one, while the defender's part
// begins with one. Joining them otherwise gives a path that finds nothing.
const std::string DefencePage = "UI_GroupSecretMain/offset/TagViews/TagDefen";
const std::string TeamWindow = "UI_GroupSecretTeam/offset/";
const std::string PlaceOfDefender = "/Part_GroupSecretDropHead(Clone)";

} // namespace

TEST_F(RealmTest, ARealmIsChosenAndOpened)
{
    // The position passed here has to survive the whole way through the screens and comes back at
    // the end as the new realm's mainPos.
    GroupSecretResLogic::ShowResView(2);
    StepFor(0.5f);
    Picture("SecretRealmKinds");
    // Going back once and choosing another kind shows that the first choice isn't kept.
    Click("UI_GroupSecretRes/offset/TagRes/btn_liandan");
    Click("UI_GroupSecretRes/offset/TagTime/Btn_Back");
    Click("UI_GroupSecretRes/offset/TagRes/btn_zhaoyu");
    StepFor(0.2f);
    EXPECT_EQ(Text("TagTime/btn_two/gold/num"), "30");
    EXPECT_EQ(Text("TagTime/btn_three/gold/num"), "100");
    Picture("SecretRealmTimes");
    // The shortest time is picked and then left again from the lineup, which must lead back to the
    // times and open no realm.
    Click("UI_GroupSecretRes/offset/TagTime/btn_one");
    StepFor(0.5f);
    Click("UI_Embattle/FanHui");
    StepFor(1);
    EXPECT_TRUE(IsShown("TagTime/btn_two")) << "he can think better of it";
    Click("UI_GroupSecretRes/offset/TagTime/btn_two");
    StepFor(0.5f);
    // Nobody was placed, so the question about too few defenders comes up and is answered with
    // yes.
    Click("SingleTeamOperate/FuncKey");
    StepFor(0.3f);
    Click("UI_MsgBox/offset/RightButton"); // he defends it alone
    StepUntil([] { return IsShown("UI_GroupSecretMain"); });
    EXPECT_FALSE(IsShown("UI_GroupSecretRes"));
    const auto realm = SecretBaseInfoSynDataHolder::Instance().GetAllSecretInfo().front();
    EXPECT_EQ(realm->cfgId, 8);
    EXPECT_EQ(realm->mainPos, 2);
}

TEST_F(RealmTest, ARealmTellsHowItGetsOnUntilItIsCollected)
{
    const auto realm = OpenRealm();
    GroupSecretLogic::ShowView(realm, false);
    StepUntil([] { return IsShown(DefencePage); });
    // Changes a copy of the server's record and stores it again. It returns without waiting for
    // the client, so a caller has to step until the new values are on screen.
    const auto change = [&](const std::function<void(SecretBaseInfoSynData&)>& work)
    {
        AtServer(
            [&](LocalServer::Player& player)
            {
                auto record = player.records.Get<SecretBaseInfoSynData>(DataSyn::SECRETAREA_BASE_INFO, realm->id);
                work(record);
                player.records.Add(DataSyn::SECRETAREA_BASE_INFO, realm->id);
                player.records.Set(DataSyn::SECRETAREA_BASE_INFO, realm->id, record);
            });
    };
    change(
        [](SecretBaseInfoSynData& record)
        {
            // Hundredths of a percent: 1550 is 15.5% and is shown as 15%, with the rest cut off.
            record.additionPct = 1550;
            record.getRes = 345;
            record.robTimes = 2;
            record.robRes = 67;
        });
    StepUntil([] { return Text(DefencePage + "/bg_topright/SpeedNum") == "15%"; });
    EXPECT_EQ(Text(DefencePage + "/bg_topright/CurResNum"), "1");
    // This compares text, which works because the time has a fixed width. With 29 minutes and any
    // seconds it is longer than the bare prefix and therefore greater.
    EXPECT_GT(Text(DefencePage + "/bg_topright/TimeEndDesc"), "00:29:");
    EXPECT_EQ(Text(DefencePage + "/Display/Resources/num"), "345");
    // The message shows only while the yield is held down, so press and release are sent
    // separately. A click would be over before the text could be read.
    engine::EventListener& yield = engine::EventListener::Get(*UiDriver::Find(DefencePage + "/Display/bg"));
    yield.onPress(*yield.Owner(), true);
    EXPECT_EQ(Text(DefencePage + "/Display/TagMessage/tips"), "已被掠夺2次，损失如下");
    StepFor(0.1f);
    Picture("SecretRealmGathers");
    yield.onPress(*yield.Owner(), false);
    EXPECT_FALSE(IsShown(DefencePage + "/Display/TagMessage"));
    Click(DefencePage + "/LeftPoint" + PlaceOfDefender);
    StepFor(0.5f);
    EXPECT_TRUE(IsShown("UI_GroupSecretInvite")) << "a free place";
    Views().CloseView(ViewID::UI_GroupSecretInvite);
    Click(DefencePage + "/MidPoint" + PlaceOfDefender);
    StepFor(0.5f);
    EXPECT_EQ(Text(TeamWindow + "Title"), "我方阵容");
    Click(TeamWindow + "Btn_Close");

    // At place 2 the player is no longer the owner. The free place on the left disappears instead
    // of offering an invitation.
    change([](SecretBaseInfoSynData& record) { record.myIndex = 2; });
    StepUntil([] { return !IsShown(DefencePage + "/LeftPoint" + PlaceOfDefender); });
    EXPECT_TRUE(IsShown(DefencePage + "/MidPoint" + PlaceOfDefender)) << "a guild mate can't invite others";

    // The server's own chat command finishes the realm at once, so the test needn't step through
    // the half hour.
    AtServer([](LocalServer::Player& player) { player.world.services.chatLines.at("realm")(player, {}); });
    const std::string receive = "UI_GroupSecretMain/offset/TagViews/TagReward/Rewards/Receive";
    StepUntil([&] { return IsShown(receive); });
    EXPECT_FALSE(IsShown(DefencePage));
    Picture("SecretRealmIsFinished");
    Collect(receive);
    EXPECT_FALSE(IsShown("UI_GroupSecretMain"));
}

TEST_F(RealmTest, ARealmWhoseScreenIsClosedAsksForNothing)
{
    const auto realm = OpenRealm();
    GroupSecretLogic::ShowView(realm, false);
    StepUntil([] { return IsShown(DefencePage); });
    // The realm is finished and collected only after its screen is gone, so nothing that the
    // screen started may still act on it.
    Click("UI_GroupSecretMain/offset/Base/Btn_Close");
    AtServer([](LocalServer::Player& player) { player.world.services.chatLines.at("realm")(player, {}); });
    GroupSecretLogic::GainReward(realm->id, {});
    StepUntil([] { return SecretBaseInfoSynDataHolder::Instance().CalOwnedSecret() == 0; });
    // Half an hour and ten seconds. Had the closed screen kept a countdown, it would run out in
    // this time and send another request, and the last one would no longer be of type 3.
    StepFor(1810); // as long as it would have gathered
    AwaitAnswers();
    EXPECT_TRUE(SentForRealms().starts_with("reqType: 3")) << SentForRealms();
}

TEST_F(RealmTest, AttacksAreRewardedOnce)
{
    AtServer(
        [](LocalServer::Player& player)
        {
            // Nine attacks, of which the first four (ids 0 to 3) carry a key to claim. The other
            // five show that records without one are passed over.
            for (int32_t id = 0; id < 9; ++id)
            {
                player.records.Set(DataSyn::SECRETAREA_DEF_RECORD, std::to_string(id),
                                   DefendRecord{.id = id,
                                                .name = "[u]李四",
                                                .zoneId = 2,
                                                .zoneName = "封神台",
                                                .groupName = "万仙阵",
                                                .defenceTimes = 1,
                                                .secretId = 4,
                                                .robTime = player.world.clock.Now() - 90'000,
                                                .robRes = 12,
                                                .robGS = 3,
                                                .robGE = 1,
                                                .hasKey = id < 4});
            }
        });
    // The window is opened only when all nine have arrived, so that its list is complete.
    StepUntil([] { return GroupSecretDefendRecordDataHolder::Instance().GetRecordList().size() == 9; });
    GroupSecretRecordLogic::ShowView();
    StepFor(0.5f);
    Picture("SecretRealmAttacks");
    const std::string log = "UI_GroupSecretRecord/offset/";
    // The version depends on what the client has received so far. It is cleared before the bytes
    // are compared, which leaves only what the request asks for.
    const auto bytes = [this]
    {
        groupSecret::GroupSecretCommonReqMsg request;
        request.ParsePartialFromString(Bytes(Sent(MsgDef::MSG_GROUP_SECRET)));
        request.clear_version();
        return Hex(request.SerializeAsString());
    };
    // All rows have the same name, so this path doesn't pin down one particular record.
    const std::string first = log + "Scroll View/ContentView/Part_GroupSecretDefenseRecord(Clone)/";
    // The name contains what looks like text markup and must appear as it was written.
    EXPECT_EQ(Text(first + "PlayerName"), "[u]李四");
    EXPECT_EQ(Text(first + "time"), "1分钟前，小丹房被掠夺");
    Click(first + "btn_jiangli");
    StepUntil([] { return IsShown("Part_GroupSecretReward"); });
    EXPECT_EQ(bytes(), "08 06 42 02 08 00");
    EXPECT_EQ(Text("Part_GroupSecretReward/offset/Label"), "遭遇掠夺1次");
    StepFor(0.3f);
    Click("Part_GroupSecretReward/offset/Bg/Bg/btn_queren");
    StepFor(0.3f);
    EXPECT_TRUE(IsShown(first + "btn_jiangli")) << "three are left";

    Click(log + "btn_yijianlingqu");
    StepUntil([] { return IsShown("Part_GroupSecretReward"); });
    EXPECT_EQ(bytes(), "08 06 42 00");
    StepFor(0.5f);
    Picture("SecretRealmDefenceReward");
    EXPECT_EQ(Text("Part_GroupSecretReward/offset/Bg/Sprite"), "X 3");
    EXPECT_FALSE(IsShown(first + "btn_jiangli"));
    // Five keys at first, one from the single claim and three from claiming the rest make nine.
    // Rewards may go beyond the five at which keys stop coming by themselves.
    EXPECT_EQ(UserGroupSecretBaseDataHolder::Instance().getUserGroupSecretBaseData().keyCount, 9);
}

TEST_F(RealmTest, ADefenderCanBeAttackedOrChanged)
{
    const auto enemy = FindEnemy();
    GroupSecretTeamLogic::ShowEnemyTeamView(enemy->id, groupSecret::MAIN);
    StepFor(0.5f);
    Picture("SecretRealmEnemyTeam");
    EXPECT_EQ(Text(TeamWindow + "Title"), "敌方阵容");
    EXPECT_FALSE(IsShown(TeamWindow + "top/BtnChangeTeam"));
    // Sets the keys on the server and waits for the client to know, because the attack button
    // decides by the client's count.
    const auto setKeys = [this](int32_t count)
    {
        AtServer([count](LocalServer::Player& player)
                 { player.records.Change(DataSyn::SECRETAREA_USER_INFO, player.id)["keyCount"] = count; });
        StepUntil([count]
                  { return UserGroupSecretBaseDataHolder::Instance().getUserGroupSecretBaseData().keyCount == count; });
    };
    setKeys(0);
    Click(TeamWindow + "top/BtnBattle");
    StepFor(0.3f);
    EXPECT_TRUE(Text("UI_MsgBox/offset/content").starts_with("是否花费10元宝购买1把钥匙"));
    // Saying no to the purchase must end the attack, so the lineup screen doesn't open.
    Click("UI_MsgBox/offset/LeftButton");
    EXPECT_FALSE(IsShown("UI_Embattle"));
    setKeys(5);
    Click(TeamWindow + "top/BtnBattle");
    StepFor(0.5f);
    EXPECT_TRUE(IsShown("UI_Embattle"));
    // Leaves the lineup screen, so that the second half starts without it in the way.
    Views().ReturnView();

    const auto realm = OpenRealm();
    // The team window still belongs to the enemy's realm. It is hidden before it is shown for the
    // player's own.
    GroupSecretTeamLogic::HideView();
    GroupSecretTeamLogic::ShowTeamView(realm->id, groupSecret::MAIN);
    StepFor(0.5f);
    EXPECT_EQ(Text(TeamWindow + "Title"), "我方阵容");
    EXPECT_FALSE(IsShown(TeamWindow + "top/BtnBattle"));
    EXPECT_FALSE(IsShown(TeamWindow + "top/BattleInfo"));
    Click(TeamWindow + "top/BtnChangeTeam");
    StepFor(0.5f);
    Click("SingleTeamOperate/AutoEmbattle");
    Click("SingleTeamOperate/FuncKey");
    // The icon appears only after the server has taken the new team, so this shows that the open
    // window follows the change.
    StepUntil([] { return IsShown(TeamWindow + "Enemy/Grid/PartRoleHeadIcon_1"); });
    StepFor(0.3f);
    Picture("SecretRealmOwnTeam");
}
