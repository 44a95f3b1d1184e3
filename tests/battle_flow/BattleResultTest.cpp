/*
 * Follows a decided battle from its status to what the player gets to see. Settle hands the status
 * to the result manager, which records the outcome, reports it to a scripted server after a delay
 * or at once, and opens a view that depends on the kind of level. The tests also cover refusals,
 * leaving and logging out meanwhile, the gold of the fortune level, and the rows of heroes and
 * items on the result screen. Battle, hooks and kinds are shared, so what a test changes in them
 * is put back.
 */
#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/BattleHooks.h"
#include "battle/BattleKinds.h"
#include "battle/flow/BattleDataMgr.h"
#include "battle/flow/BattleEventControl.h"
#include "battle/flow/BattleResultCommonLogic.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/flow/ResultDataModes.h"
#include "battle/rules/DamageSumMgr.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/PlayerMgr.h"
#include "campaign/CopyCfgHelper.h"
#include "campaign/CopyDataMgr.h"
#include "core/LoadSceneLogic.h"
#include "core/SoundManager.h"
#include "core/TimeScale.h"
#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "hero/RoleCfgHelper.h"
#include "items/widgets/PartItemIcon.h"
#include "net/NetworkConnectorMgr.h"
#include "protocol/CopyService/CopyService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/BattleTest.h"
#include "support/ReplacedMethods.h"
#include "support/ServerTest.h"
#include "support/UiDriver.h"
#include "tables/role/RoleCfg.h"
#include "ui/UIMsgBox.h"
#include "ui/UIUtility.h"

using BattleEnums::eBattleStatus;
using InterLayer::LoadSceneLogic;

/// A battle in the first level of the campaign, which has just been decided.
class BattleResultTest : public ServerTest
{
protected:
    // Stands for a battle that ended in its last round, 2 of 2, after 60 seconds with 30 left. The
    // two views are replaced by functions that write into shown, so tests can tell which result
    // was opened, how often and with how many seconds.
    BattleResultTest()
    {
        replaced.Add("CopyBattleResultLogic", "ShowWinView", std::function([this] { shown += "win "; }));
        replaced.Add("CopyBattleResultLogic", "ShowLoseView",
                     std::function([this](int32_t seconds) { shown += "lose " + std::to_string(seconds) + " "; }));
        BattleHooks::Instance().restTime = [] { return 30; };
        battle.info.CopyID = 110101;
        battle.info.TotalRound = battle.info.CurrentRound = 2;
        battle.info.TotalCostTime = 60;
        battle.resultData.SetMode(std::make_unique<DefaultResultData>());
        for (const char* id : {"me", "h1", "h2"})
        {
            const auto role = std::make_shared<BattleRoleData>();
            role->UUID = id;
            // Comparing with a std::string compares the text; two plain literals would compare
            // their addresses.
            role->IsMainPlayer = id == std::string("me");
            battle.teams.AddRoleDataToOurTeam(0, role);
        }
        Answer(CopyService::BATTLE_CLEAR);
    }
    // Hooks and battle outlive the fixture, so both are renewed for the next test.
    ~BattleResultTest() override
    {
        BattleHooks::Instance() = {};
        Battle::Begin();
    }

    // The risen hero is part of the reply whatever the result; a test that needs a refusal calls
    // this again and replaces the answer.
    void Answer(CopyService::EResultType result)
    {
        CopyService::MsgCopyResponse reply;
        reply.set_eresulttype(result);
        reply.mutable_tagbattleclearingresult()->add_upheroid("h1");
        server.SetReply(MsgDef::MSG_CopyService, reply);
    }
    // Puts a hired hero on the player's side and takes it away again, as a death would. It has to
    // be added first, with its type set, or there would be nothing to lose.
    void LoseAHero()
    {
        auto* object = engine::SceneObject::Create("Unit");
        engine::SceneObject::Create("201001", object);
        auto& hero = *object->Add<Character>();
        hero.ModelId = 201001;
        hero.InitData(battle);
        hero.m_playerType = ePlayerType::HIRE;
        battle.units.addMePlayer(hero);
        battle.units.RemoveUnit(hero);
    }
    // With isAtOnce the wait before the report is left out.
    void Settle(eBattleStatus status, bool isAtOnce = false)
    {
        BattleResultLogicMgr::Instance().HandleBattleResult(battle, status, isAtOnce);
    }
    static int32_t State() { return CopyDataMgr::Instance().GetCopyLevelRecordByLevelID(110101)->state; }

    // Begins before the constructor's body runs, which fills this battle in.
    Battle& battle = Battle::Begin();
    ReplacedMethods replaced;
    std::string shown;
};

// The level counts as won and the speed is back to normal right away, but the report waits about
// 2.5 seconds: nothing is sent after 2.4, and 0.2 later the wait is over. The view comes with the
// server's answer, which also names the risen hero.
TEST_F(BattleResultTest, AWinIsReportedAfterAWhileAndShownWhenTheServerAgrees)
{
    LoseAHero();
    TimeScale::SetSpeed(3);
    Settle(eBattleStatus::Win);
    EXPECT_EQ(engine::Clock::TimeScale(), 1);
    EXPECT_EQ(State(), 1);
    StepFor(2.4f);
    EXPECT_EQ(Sent(MsgDef::MSG_CopyService), "");
    StepFor(0.2f);
    StepUntil([&] { return !shown.empty(); });
    EXPECT_EQ(Sent(MsgDef::MSG_CopyService),
              "08 05 1a 16 08 01 10 95 dc 06 1a 02 68 31 1a 02 68 32 20 02 28 01 30 3c 38 01");
    EXPECT_EQ(shown, "win ");
    EXPECT_EQ(battle.info.m_UpHeroID, std::vector<std::string>{"h1"});
}

TEST_F(BattleResultTest, ATimeUpIsALossAndShownAtOnce)
{
    Settle(eBattleStatus::TimesUp, true);
    EXPECT_EQ(State(), -1);
    // Read before any frame has passed: a defeat needs no consent from the server, so its view
    // opens first and the report follows. The 30 is the remaining time from the hook.
    EXPECT_EQ(shown, "lose 30 ");
    const auto& result = BattleResultLogicMgr::Instance().clearingData();
    EXPECT_EQ(result->starLevel, 3); // nobody fell
    EXPECT_EQ(result->m_nCurRound, 2);
    StepUntil([&] { return !Sent(MsgDef::MSG_CopyService).empty(); });
    EXPECT_EQ(Sent(MsgDef::MSG_CopyService),
              "08 05 1a 16 08 01 10 95 dc 06 1a 02 68 31 1a 02 68 32 20 03 28 04 30 3c 38 04");
}

TEST_F(BattleResultTest, AWinThatTheServerRefusesIsLost)
{
    Answer(CopyService::NOT_ENOUGH_TIMES);
    Settle(eBattleStatus::Win, true);
    StepUntil([&] { return !shown.empty(); });
    // The refused win ends in the other view, and with 1 second in place of the 30 that were left.
    EXPECT_EQ(shown, "lose 1 ");
}

TEST_F(BattleResultTest, WhoLeavesMeanwhileSeesNoResult)
{
    Settle(eBattleStatus::Lose);
    // The battle ends while the result is still waiting for its moment; 3 seconds are longer than
    // that wait, so a result that survived would show.
    battle.End();
    StepFor(3);
    EXPECT_EQ(shown, "");
}

// Once the session has been given up no report can be answered. The settlement must open neither a
// result nor a waiting screen, and the message about the lost session must not be pushed aside by
// a later one.
TEST_F(BattleResultTest, WhoeverWasPutOffLineSeesNoResult)
{
    NetworkConnectorMgr::Instance().GiveUpSession("somebody else plays here now");
    UIMsgBox::Show("another one takes its place");
    Settle(eBattleStatus::Lose);
    StepFor(3);
    EXPECT_EQ(shown, "") << "the server knows of none";
    EXPECT_FALSE(Views().IsOnShowing(ViewID::NewUIWaiting)) << "for an answer that can't come";
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "somebody else plays here now");
}

TEST_F(BattleResultTest, WithoutAScreenThePlayerIsBackInTheCity)
{
    battle.info.CopyID = 194001; // the guild competition
    const BattleKind kind = BattleKinds::Of(CopyType::COPY_TYPE_GROUP_COMPETITION);
    // An empty entry takes the result screen from this kind of level. The one before was copied
    // above and is put back right after the settlement, because the list of kinds is shared.
    BattleKinds::Enter(CopyType::COPY_TYPE_GROUP_COMPETITION, {});
    Settle(eBattleStatus::Win, true);
    BattleKinds::Enter(CopyType::COPY_TYPE_GROUP_COMPETITION, kind);
    EXPECT_EQ(log.Count("type = 30结算界面不存在！"), 1);
    EXPECT_EQ(LoadSceneLogic::Loading(), SceneType::MainCity);
    // The error was expected and has been counted.
    log.Clear();
}

TEST_F(BattleResultTest, ScriptsEndAnyKindByItsName)
{
    // The handler is found by its name, so a script can end a kind of level by itself. It gets the
    // outcome and the remaining seconds: true and 30 are written as "1" and "30", which gives
    // "script 130". The player isn't sent to the city then.
    replaced.Add("BattleResultLogicMgr", "HandlerBattleGroupCompetitionResult",
                 std::function([this](bool isWin, int32_t seconds)
                               { shown += "script " + std::to_string(isWin) + std::to_string(seconds); }));
    battle.info.CopyID = 194001;
    Settle(eBattleStatus::Win, true);
    EXPECT_EQ(shown, "script 130");
    EXPECT_EQ(LoadSceneLogic::Loading(), "");
}

TEST_F(BattleResultTest, SomeKindsHaveAnotherIdeaOfAWin)
{
    struct Case
    {
        int32_t levelType;
        bool isWin;
        int32_t restTime;
        const char* music;
    };
    // A celestial level is won only with time left: 1 second plays the music of a win, 0 that of a
    // defeat. The random boss plays the winning music even when the fight was lost.
    const Case cases[] = {{CopyType::COPY_TYPE_NORMAL, true, 0, "bg_win"},
                          {CopyType::COPY_TYPE_NORMAL, false, 9, "bg_lose"},
                          {CopyType::COPY_TYPE_CELESTIAL, true, 1, "bg_win"},
                          {CopyType::COPY_TYPE_CELESTIAL, true, 0, "bg_lose"},
                          {CopyType::COPY_RANDOM_BOSS, false, 0, "bg_win"}};
    for (const Case& sample : cases)
    {
        CopyCfg level;
        level.levelType = sample.levelType;
        BattleResultLogicMgr::Instance().PlaySound(level, sample.isWin, sample.restTime);
        StepFor(2); // the one before fades out
        // The names of all sources still playing are joined, so two pieces sounding at once would
        // fail as well.
        std::string playing;
        for (const auto* source : SoundManager::Instance().Owner()->GetAllInSubtree<engine::AudioSource>())
        {
            playing += source->IsPlaying() ? source->Clip()->Name() : "";
        }
        EXPECT_EQ(playing, sample.music) << sample.levelType;
    }
    // The view follows the same idea as the music: a win with no time left is shown as a defeat
    // with 0 seconds.
    battle.info.CopyID = 150101;
    BattleHooks::Instance().restTime = [] { return 0; };
    Settle(eBattleStatus::Win, true);
    EXPECT_EQ(shown, "lose 0 ");
}

TEST_F(BattleResultTest, TheNextPlayerSeesNothingOfTheLastOne)
{
    Settle(eBattleStatus::Lose, true);
    EXPECT_TRUE(BattleResultLogicMgr::Instance().clearingData());
    // The result is kept beyond the settlement, so logging out has to drop it.
    Logout();
    EXPECT_FALSE(BattleResultLogicMgr::Instance().clearingData());
}

TEST_F(BattleResultTest, TheFortuneLevelReportsItsGold)
{
    battle.info.CopyID = 140101;
    auto purse = std::make_unique<FortuneResultData>(battle);
    purse->AddDropItemData(1, 1500);
    purse->AddDropItemData(1, -300);
    // The battle owns the purse from the next line on; this pointer is kept to show later that the
    // very same purse is reported, not a copy.
    const FortuneResultData* gold = purse.get();
    battle.resultData.SetMode(std::move(purse));
    const FortuneResultData* shownGold = nullptr;
    // Even a defeat opens the winning screen of the fortune level, because what counts there is
    // the gold: 1500 - 300 = 1200.
    Settle(eBattleStatus::Lose, true);
    StepUntil([] { return Views().IsOnShowing(ViewID::UI_Win_Fortune); });
    BattleResultLogicMgr::ReportFortune([&](const FortuneResultData& data) { shownGold = &data; });
    // The callback may come some frames later and writes to a local variable, so the test waits
    // for it here.
    StepUntil([&] { return shownGold != nullptr; });
    EXPECT_EQ(shownGold, gold);
    EXPECT_EQ(gold->gradeImage, "grade_b");
    EXPECT_EQ(BattleResultLogicMgr::Instance().clearingData()->tagDropGoods.back().itemNum, 1200);
    EXPECT_EQ(Sent(MsgDef::MSG_CopyService), "08 05 1a 27 08 01 10 c5 c6 08 1a 02 68 31 1a 02 68 32 20 03 28 01 30 3c "
                                             "38 01 42 0f 08 b0 09 15 cd cc cc 3e 18 00 20 00 28 ac 02");
}

TEST_F(BattleResultTest, AFortuneLevelWithoutAPurseLetsThePlayerGo)
{
    battle.info.CopyID = 140101;
    // The purse of this level was never set and the default data of the fixture is still in place.
    // The result can't be shown, so one error is logged and the player goes back to the city.
    Settle(eBattleStatus::Win, true);
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1u);
    EXPECT_EQ(LoadSceneLogic::Loading(), SceneType::MainCity);
}

TEST(FortunePurse, LosesNoMoreThanItHolds)
{
    Battle battle;
    FortuneResultData purse(battle);
    struct Case
    {
        int32_t held;
        float share;
        int32_t count;
        int32_t change;
        int32_t left;
    };
    // A share is taken of what is held and cut to whole coins: half of 7 is 3, which leaves 10 or
    // 4. A loss stops at zero, so 9 from 5 takes 5. The change is reported without its sign.
    const Case cases[] = {{7, 0.5f, 0, 3, 10}, {7, -0.5f, 0, 3, 4}, {0, -1, 0, 0, 0}, {5, 0, -5, 5, 0},
                          {5, 0, -9, 5, 0},    {5, 0, -4, 4, 1},    {5, 0, 6, 6, 11}};
    for (const Case& sample : cases)
    {
        purse.gainGoldCount = sample.held;
        // The type of the second argument chooses the overload: a float is a share, an integer a
        // number of coins.
        const auto change =
            sample.share != 0 ? purse.AddDropItemData(1, sample.share) : purse.AddDropItemData(1, sample.count);
        EXPECT_EQ(change.realCount, sample.change) << sample.held << " " << sample.share << " " << sample.count;
        EXPECT_EQ(change.totalCount, sample.left);
    }
    // The same purse serves all cases, so the losses add up, each by what was really taken; the
    // gains of 3 and 6 leave the sum alone.
    EXPECT_EQ(purse.deductGoldCount, 3 + 5 + 5 + 4);
}

using FortuneLevelTest = BattleTest;

TEST_F(FortuneLevelTest, EnemiesLeaveWhatTheirRowSays)
{
    std::string dropped;
    BattleHooks::Instance().dropText = [&](Character&, const std::string& drop) { dropped += drop + " "; };
    // The purse is made before anybody dies, so that it can count the kills.
    FortuneResultData purse(battle);
    AddHero().Force().level = 10;
    Character& runner = AddUnit(ePlayerCamp::Enemy, ePlayerType::SUMMON_ANIMAL, 0, 301001);
    runner.Force().level = 10;
    // Every unit in the battle is reported dead, yet one drop and one kill come out, both from the
    // enemy.
    for (Character* unit : battle.units.GetAllUnitList())
    {
        BattleEventControl::MemberDead(*unit);
    }
    EXPECT_EQ(dropped, "2|2|1|100 ");
    EXPECT_EQ(purse.killMonsterCount, 1);
    // The function refers to a local string and must not stay in the shared hooks after the test.
    BattleHooks::Instance().dropText = {};
}

/// The main role and two heroes come back; one of them has risen.
class HeroRowsTest : public PlayerTest
{
protected:
    // The player's data has both heroes at level 12, while the battle keeps the levels they went
    // in with, 11 and 12. The difference is what marks h1 as risen.
    HeroRowsTest()
    {
        Sync({Base("h1", 201001, 12, 2), Base("h2", 202001, 12)});
        for (const auto& [id, level] : {std::pair("201001_2", 11), std::pair("202001_1", 12)})
        {
            const auto role = std::make_shared<BattleRoleData>(*RoleCfgHelper::GetCfg(id), false, 1, nullptr, nullptr);
            role->m_FightForce->level = level;
            battle.teams.AddRoleDataToOurTeam(0, role);
        }
    }
    ~HeroRowsTest() override { Battle::Begin(); }

    static battle::HurtValue Record(const char* role, const char* id, ePlayerType type = ePlayerType::HIRE,
                                    ePlayerCamp camp = ePlayerCamp::Me)
    {
        battle::HurtValue record;
        record.roleId = role;
        record.uuid = id;
        record.m_PlayerType = type;
        record.m_Camp = camp;
        return record;
    }

    Battle& battle = Battle::Begin();
};

TEST_F(HeroRowsTest, EachHeroWhoFoughtHasARow)
{
    BattleClearingData result;
    // Five records make two rows. The main role, the enemy with the same id as h1 and the hero
    // whom the player doesn't have are passed over; h1 and h2 remain in this order.
    result.hurtValues = {Record("100002_1", "me", ePlayerType::MAINPLAYER), Record("201001_2", "h1"),
                         Record("201001_2", "h1", ePlayerType::HIRE, ePlayerCamp::Enemy), Record("203001_1", "gone"),
                         Record("202001_1", "h2")};
    auto* rows = engine::SceneObject::Create("Rows", Views().Roots().Of(UIViewType::Normal));
    rows->SetLayerOfSubtree(rows->Parent()->GetLayer());
    rows->Add<engine::Grid>()->cellWidth = 140;
    BattleResultCommonLogic::AddHerosToScrollView(*CopyCfgHelper::Instance().GetCopyCfg(110101), result, *rows);
    Step();
    ASSERT_EQ(rows->ChildCount(), 2);
    const auto text = [&](int row, const char* label)
    { return UIUtility::Find<engine::Label>(*rows->Child(row), label)->Text(); };
    const auto hasRisen = [&](int row)
    { return UIUtility::Find(*rows->Child(row), "fx_Hero_ExpItem_LevelUp")->IsActive(); };
    EXPECT_EQ(text(0, "Level") + text(0, "ExpNum"), "12+55");
    EXPECT_TRUE(hasRisen(0));
    EXPECT_FALSE(hasRisen(1));
    Picture("HeroRows");
}

TEST_F(HeroRowsTest, ItemsWaitForTheirMoment)
{
    // Each entry holds an item and its number, so the first icon has to count 2.
    BattleDataMgr::Instance().SetBattleItem({"801001,2", "802001,1"});
    auto* items = engine::SceneObject::Create("Items", Views().Roots().Of(UIViewType::Normal));
    // With false the icons are created but stay inactive until somebody reveals them; each is
    // named after its place in the row, starting from 0.
    BattleResultCommonLogic::AddItemsToScrollView({}, {}, *items, false);
    ASSERT_EQ(items->ChildCount(), 2);
    EXPECT_EQ(items->Child(1)->Name(), "1");
    EXPECT_FALSE(items->Child(1)->IsActive());
    EXPECT_EQ(items->Child(0)->Get<PartItemIcon>()->Count(), 2);
}
