/*
 * Drives the secret realm logic against a local server and compares three things: the requests
 * that went out, the records that came back into the data holders, and what the windows show.
 * Answers arrive while the client steps, so the tests wait with StepUntil or AwaitAnswers before
 * they look. Callbacks set local flags or counters that tell whether an operation got through. For
 * the realm screen a page of the test's own is put into the view factory, and its log shows what
 * the screen asks of a page.
 */
#include "battle/rules/HurtValue.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/EventListener.h"
#include "guild/secretrealm/GroupSecretFxController.h"
#include "guild/secretrealm/GroupSecretLogic.h"
#include "guild/secretrealm/GroupSecretUtil.h"
#include "guild/secretrealm/GroupSecretViewDataMgr.h"
#include "guild/secretrealm/GroupSecretViewFactory.h"
#include "lineup/ArmyInfo.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "secretrealm/RealmTest.h"
#include "support/UiDriver.h"
#include "util/Format.h"

using battle::HurtValue;
using UiDriver::Click;
using UiDriver::IsShown;
using UiDriver::Text;

TEST_F(RealmTest, KeysAreOfferedAtTheirPrice)
{
    AtServer(
        [](LocalServer::Player& player)
        {
            Json::Object& keys = player.records.Change(DataSyn::SECRETAREA_USER_INFO, player.id);
            keys["keyCount"] = 0;
            keys["buyKeyTimes"] = 11;
            player.Give(2, 100);
        });
    // Asks the holder anew at each call and gives a copy of the record, so the same expression can
    // be waited on before and after the purchase.
    const auto& keys = [] { return UserGroupSecretBaseDataHolder::Instance().getUserGroupSecretBaseData(); };
    StepUntil([&] { return keys().buyKeyTimes == 11; });
    SecretBaseInfoSynData realm;
    realm.cfgId = 1;
    // The check does more than answer: without a key it returns false and also opens the box that
    // offers to buy some, which the next line reads.
    EXPECT_FALSE(GroupSecretLogic::CheckIfEnoughRobKey(realm));
    EXPECT_EQ(Text("UI_MsgBox/offset/content"), "是否花费50元宝购买3把钥匙？（今日已购买11次）");
    int32_t redrawn = 0;
    GroupSecretViewDataMgr::Instance().Register([&] { ++redrawn; });
    Click("UI_MsgBox/offset/RightButton");
    // Waits for both the new keys and the redraw, as the purchase has to reach the listeners
    // registered with the data manager as well as the record.
    StepUntil([&] { return keys().keyCount == 3 && redrawn == 1; });
    EXPECT_EQ(Sent(MsgDef::MSG_GROUP_SECRET), "08 07");
    EXPECT_TRUE(GroupSecretLogic::CheckIfEnoughRobKey(realm));
    // One purchase was still possible after 11. It has now been made, so the same offer ends in a
    // tip instead of a box.
    GroupSecretLogic::ShowBuyKeyView();
    EXPECT_EQ(Text("UI_MsgTips"), "今日购买钥匙的次数已用完");
}

TEST_F(RealmTest, AFightIsReportedWithWhatIsLeft)
{
    const auto enemy = FindEnemy();
    const std::string holder = DefenderOf(enemy->id)->teamInfo.userId;
    const std::string own = Player().UUID();
    bool hasArmy = false;
    // Asks for the army at one place of the enemy realm. The callback gets null where nobody
    // defends, which leaves hasArmy false.
    const auto begin = [&](groupSecret::GroupSecretIndex index)
    {
        GroupSecretLogic::RequestAttackEnemy(index, {GameData::MainRole()},
                                             [&](const auto& army) { hasArmy = army != nullptr; });
    };
    begin(groupSecret::MAIN);
    StepUntil([&] { return hasArmy; });
    EXPECT_EQ(SentForPlunder(),
              FormatText(R"(reqType: 2 attackStartReq {{ index: 1 heroList {{ heroId: "{0}" pos: 0 }} }})", own));

    // One unit for each case of the report. Life and energy lose their fractions, so 12.9 and 3.2
    // become 12 and 3. The dead defender is reported with 0 and 0, and the summoned unit of the
    // camp Other counts among the enemies, not with the player's own.
    const std::vector<HurtValue> units = {
        {.uuid = own, .Hp = 12.9f, .Sp = 3.2f},
        {.uuid = holder, .isDead = true, .m_Camp = ePlayerCamp::Enemy},
        {.uuid = "summoned", .m_Camp = ePlayerCamp::Other, .Hp = 7},
    };
    bool isReported = false;
    // The place isn't passed along: the report takes index 1 from the attack that was begun
    // before.
    GroupSecretLogic::RequestAttackEnemyEnd([&] { isReported = true; }, units, 20);
    StepUntil([&] { return isReported; });
    EXPECT_EQ(SentForPlunder(), FormatText(R"(reqType: 3 attackEndReq {{ index: 1 )"
                                           R"(myLeft {{ id: "{0}" leftLife: 12 leftEnergy: 3 }} )"
                                           R"(enemyLeft {{ id: "{1}" leftLife: 0 leftEnergy: 0 }} )"
                                           R"(enemyLeft {{ id: "summoned" leftLife: 7 leftEnergy: 0 }} }})",
                                           own, holder));
    // With the defender beaten, the realm is finished too, and the 12 life left to the player's
    // hero is kept for him.
    EXPECT_TRUE(DefenderOf(enemy->id)->isBeat);
    EXPECT_TRUE(SecretBaseInfoSynDataHolder::Instance().GetEnemySecretInfo()->isFinish);
    EXPECT_EQ(UserGroupSecretTeamDataHolder::Instance().GetHeroLeftInfo(own)->curLife, 12);

    // Where nobody stands the realms are brought up to date, and the next report names that place.
    hasArmy = false;
    int32_t redrawn = 0;
    GroupSecretViewDataMgr::Instance().Register([&] { ++redrawn; });
    begin(groupSecret::RIGHT);
    // Waiting for hasArmy would never end here, since the callback brings no army; the redraw is
    // the sign that the answer has come.
    StepUntil([&] { return redrawn == 1; });
    EXPECT_FALSE(hasArmy);
    EXPECT_EQ(SentForRealms(), "reqType: 1");
    // The same units as before, but with 0 where the first report passed 20: now the player's own
    // hero is reported with 0 life and 0 energy in spite of his 12.9. The callback is left empty,
    // so AwaitAnswers has to do the waiting.
    GroupSecretLogic::RequestAttackEnemyEnd({}, units, 0);
    AwaitAnswers();
    EXPECT_TRUE(SentForPlunder().starts_with(
        FormatText(R"(reqType: 3 attackEndReq {{ index: 3 myLeft {{ id: "{0}" leftLife: 0 leftEnergy: 0 }})", own)))
        << SentForPlunder();

    bool isCollected = false;
    GroupSecretLogic::RequestGainedBeatEnemyReward([&] { isCollected = true; });
    StepUntil([&] { return isCollected; });
    // Once its reward is collected the enemy realm is gone from the holder, so code that asks for
    // it has to expect null.
    EXPECT_EQ(SecretBaseInfoSynDataHolder::Instance().GetEnemySecretInfo(), nullptr);
}

TEST_F(RealmTest, ARealmIsFinishedAndCollected)
{
    const auto realm = OpenRealm();
    ASSERT_TRUE(realm);
    int32_t collected = 0;
    // Too early to collect: the player gets a tip, and the callback is meant for a collection that
    // worked.
    GroupSecretLogic::GainReward(realm->id, [&] { ++collected; });
    StepUntil([] { return IsShown("UI_MsgTips"); });
    EXPECT_EQ(Text("UI_MsgTips"), "秘境还没有完成");
    // Calls the server's handler for the chat line "realm" directly, which finishes the realm
    // without waiting for its time. The client learns of it later, hence the wait for isFinish.
    AtServer([](LocalServer::Player& player) { player.world.services.chatLines.at("realm")(player, {}); });
    StepUntil([&] { return SecretBaseInfoSynDataHolder::Instance().GetSecretBaseInfoData(realm->id)->isFinish; });
    GroupSecretLogic::GainReward(realm->id, [&] { ++collected; });
    StepUntil([&] { return collected == 1; });
    EXPECT_EQ(SecretBaseInfoSynDataHolder::Instance().CalOwnedSecret(), 0);
}

TEST_F(RealmTest, TheRulesCanBeRead)
{
    GroupSecretLogic::ShowRuleView();
    StepFor(0.5f);
    Picture("SecretRealmRules");
    Click("UI_GroupSecretRule/offset/Btn_Close");
    EXPECT_FALSE(IsShown("UI_GroupSecretRule"));
}

namespace
{

/// Stands in for the page of a realm's state.
class Page : public IGroupSecretTagView
{
public:
    // Keeps a plain pointer to the scene object, so the page must not be used after that object is
    // gone.
    explicit Page(engine::SceneObject& root) : m_root(&root) {}
    void UpdateData(const std::shared_ptr<const SecretBaseInfoSynData>& realm) override { s_log += realm->Id(); }
    void UpdateView() override { m_root->SetActive(true); }
    void Hide() override { m_root->SetActive(false); }
    std::string ViewName() const override { return "金矿"; }
    std::string GetBg() const override { return "GroupSecret/bg_coin"; }
    void HeadDropAnimation(bool isOn) override { s_log += isOn ? "+" : "-"; }

    // The factory builds the page itself and the test has no hold on it, so the log is shared by
    // the class. It has to be cleared before use, or entries of an earlier page would remain.
    static inline std::string s_log;

private:
    engine::SceneObject* m_root;
};

} // namespace

TEST_F(RealmTest, ARealmsScreenShowsThePageOfItsState)
{
    GroupSecretViewFactory& factory = GroupSecretViewFactory::Instance();
    EXPECT_EQ(factory.GetView(GroupSecretViewType::Defen), nullptr) << "the screen isn't there";
    // The name is written with odd capitals on purpose of the check: the page still has to turn up
    // as the one for Defen.
    factory.Add<Page>("grouPsecretTagDEFEN");
    Page::s_log.clear();

    const auto realm = OpenRealm();
    GroupSecretLogic::ShowView(realm, true);
    StepUntil([] { return IsShown("UI_GroupSecretMain"); });
    StepFor(0.5f);
    // First the page gets its data, which logs the realm's id, then the head is told to fall,
    // which logs the plus. The true passed to ShowView asks for that fall.
    EXPECT_EQ(Page::s_log, realm->id + "+");
    EXPECT_TRUE(IsShown("TagViews/TagDefen"));
    EXPECT_EQ(Text("UI_GroupSecretMain/offset/Base/icon_fire"), "5/5");
    EXPECT_EQ(Text("UI_GroupSecretMain/offset/Base/Title"), "金矿");
    GroupSecretLogic::FireData();
    EXPECT_EQ(Page::s_log, realm->id + "+" + realm->id) << "drawn anew, but nothing falls";
    engine::EventListener& keys = engine::EventListener::Get(*UiDriver::Find("Base/icon_fire"));
    // The tip is there for as long as the icon is held, so press and release are sent separately,
    // with the picture taken between them.
    keys.onPress(*keys.Owner(), true);
    EXPECT_NE(Text("Base/Tips").find("钥匙已满"), std::string::npos);
    Picture("SecretRealm");
    keys.onPress(*keys.Owner(), false);
    EXPECT_FALSE(IsShown("Base/Tips"));
    Click("UI_GroupSecretMain/offset/Base/Btn_Close");
    // Closing the screen has to switch the falling head off, which the page logs as a minus.
    EXPECT_TRUE(Page::s_log.ends_with("-"));
}

TEST_F(RealmTest, ASearchEndsWithItsScreen)
{
    // The controller belongs to the screen: without one there is null, so it is fetched only after
    // the screen is shown.
    EXPECT_EQ(GroupSecretLogic::GetFxController(), nullptr);
    const auto realm = OpenRealm();
    GroupSecretLogic::ShowView(realm, false);
    StepUntil([] { return IsShown("UI_GroupSecretMain"); });
    GroupSecretFxController& search = *GroupSecretLogic::GetFxController();
    bool isFound = false;
    search.MatchStart([&] { isFound = true; });
    // The search takes a while before it calls back: nothing yet after 1.3 seconds, done after
    // 2.6. All that time the blocker lies over the screen, and it goes away only after MatchEnd.
    StepFor(1.3f);
    Picture("SecretRealmSearch");
    const std::string blocker = "Fx_Forge_Magnifying/Sprite";
    EXPECT_TRUE(IsShown(blocker));
    EXPECT_FALSE(isFound);
    StepFor(1.3f);
    EXPECT_TRUE(isFound);
    search.MatchEnd();
    StepFor(1.8f);
    EXPECT_FALSE(IsShown(blocker));

    isFound = false;
    search.MatchStart([&] { isFound = true; });
    StepFor(0.6f);
    // Closes the screen 0.6 seconds into a new search. The 3 seconds that follow are longer than a
    // search takes, so a callback that outlived its screen would have set isFound by then.
    Views().CloseView(ViewID::UI_GroupSecretMain);
    StepFor(3);
    GroupSecretLogic::ShowView(realm, false);
    StepUntil([] { return IsShown("UI_GroupSecretMain"); });
    EXPECT_FALSE(IsShown(blocker));
    EXPECT_FALSE(isFound);
}

TEST_F(PlayerTest, ARealmsRewardLeavesOutWhatThereIsNothingOf)
{
    SecretBaseInfoSynData realm;
    // The fields that aren't set here stay at their defaults and must not get a tile: the 5
    // diamonds and the 20 pills make the two children counted below.
    realm.cfgId = 4; // pills
    realm.dropDiamond = 5;
    realm.getRes = 20;
    bool isClosed = false;
    GroupSecretUtil::ShowRewardNumbers(realm, [&] { isClosed = true; });
    StepFor(2);
    EXPECT_EQ(UiDriver::Find("UI_RewardInfo/Scroll View/mGrid")->Children().size(), 2u);
    Picture("SecretRealmReward");
    // The callback belongs to the button, not to the end of the animation, so after 2 seconds it
    // still hasn't run.
    EXPECT_FALSE(isClosed);
    Click("UI_RewardInfo/BtnReward");
    StepFor(0.5f);
    EXPECT_TRUE(isClosed);
}
