/*
 * Drives the challenge screen with made-up player records, without a battle. A test usually syncs
 * a chapter 2 record, calls Enter, lets the entrance play out, and then clicks enemies, buttons or
 * the chest. Results are read from the visible interface and from the UnendingWarLogic and
 * UIMagicFamChallengeLogic singletons. The JSON helpers build on one another: Dungeon makes one
 * enemy, ThreeDungeons joins three, and Chapter wraps them in a record.
 */
#include "core/LoadSceneLogic.h"
#include "engine/input/Input.h"
#include "engine/scene/Camera.h"
#include "engine/scene/SceneObject.h"
#include "support/LogLines.h"
#include "support/PlayerTest.h"
#include "support/ReplacedMethods.h"
#include "support/TableFiles.h"
#include "support/UiDriver.h"
#include "tables/TableText.h"
#include "unendingwar/UIMagicFamChallengeLogic.h"
#include "unendingwar/UIMagicFamChallengeView.h"
#include "unendingwar/UnendingWarLogic.h"

#include <fmt/format.h>

using engine::SceneObject;

namespace
{

/// Before the third stage of the second chapter, or another one.
class ChallengeScreenTest : public PlayerTest
{
protected:
    // Chapter 2 is left out on purpose of these common records, so a test can supply it with the
    // dungeons and choices it needs.
    ChallengeScreenTest()
    {
        Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"me"})"},
              {DataSyn::USER_DATA, R"({"userId":"me","userName":"阿福","sex":1})"},
              Base("me", 100001, 30),
              {DataSyn::MagicSecretData, R"({"userId":"me","todayScore":85,"secretGold":120,"maxStageID":"202_1"})"},
              Chapter(1, "")});
    }

    // An empty hero leaves out the whole enemy team, not just its hero list. The doubled braces
    // are fmt's way of writing a single one.
    static std::string Dungeon(const std::string& key, const std::string& hero, int32_t fighting)
    {
        const std::string team = fmt::format(
            R"(,"enimyTeam":{{"name":"云中子","teamFighting":{},"hero":[{{"baseInfo":{{"tmpId":"{}"}}}}]}})", fighting,
            hero);
        return fmt::format(R"({{"dungeonKey":"{}","monsterBuff":[1]{}}})", key, hero.empty() ? "" : team);
    }
    static std::string ThreeDungeons()
    {
        return Dungeon("203_1", "201001_2", 21000) + "," + Dungeon("203_2", "202001_3", 34500) + "," +
               Dungeon("203_3", "309001_1", 52000);
    }
    // The text in more is spliced in right after the dungeon array, so it must bring its own
    // leading comma, as in ,"selectedBuff":[1,2,4]. A test that passes selectedDungeonIndex this
    // way writes that key a second time and relies on the later value winning over -1.
    static Record Chapter(int32_t id, const std::string& dungeons, const std::string& more = {})
    {
        return {DataSyn::MagicChapterData,
                fmt::format(R"({{"id":"c{0}","chapterId":"{0}","userId":"me","starCount":7,"selectedDungeonIndex":-1,
                    "selectableDungeons":[{1}]{2}}})",
                            id, dungeons, more)};
    }
    // The chapter has to be set before show, which takes no argument. On return loading is over
    // but the entrance is not: the buttons are still hidden, which is why tests step on for some
    // seconds.
    static void Enter()
    {
        UnendingWarLogic::Instance().entryChpterId = 2;
        UIMagicFamChallengeLogic::show();
        StepUntil([] { return Views().IsOnShowing(UIMagicFamChallengeView::Id); });
        StepUntil([] { return InterLayer::LoadSceneLogic::Loading().empty(); });
    }
    static std::string Item(int32_t i, const std::string& path)
    {
        return fmt::format("UI_MagicFamChallenge/offset/Table/Part_MagicItems_{}/{}", i, path);
    }
    // Enemies stand in the scene and are not widgets, so the click goes through the main camera to
    // a point one unit above the slot's origin. A failed ASSERT leaves only this helper; the
    // calling test goes on.
    static void ClickEnemy(const char* slot)
    {
        const SceneObject* const place = SceneObject::Find(slot);
        ASSERT_TRUE(place) << slot;
        const engine::Vec3 point = engine::Camera::Main()->WorldToScreen(place->Position() + engine::Vec3(0, 1, 0));
        UiDriver::ClickAt({point.x, point.y});
    }
};

} // namespace

TEST_F(ChallengeScreenTest, ThreeEnemiesComeAndOneIsChosen)
{
    Sync({Chapter(2, ThreeDungeons(), R"(,"selectedBuff":[1,2,4])")});
    int32_t previews = 0;
    ReplacedMethods replaced;
    // With the preview replaced by a counter, no window opens over the scene and the three enemies
    // can be clicked in a row. The counter is declared before the replacement and so outlives it.
    replaced.Add("UIMagicFamChallengeLogic", "showDifficultyPreView",
                 [&](const UIMagicFamChallengeViewData&) { ++previews; });
    Enter();
    EXPECT_FALSE(UiDriver::IsShown(Item(0, "Btn_Challenge")));
    EXPECT_FALSE(UiDriver::IsShown("UI_MagicFamChallenge/offset/Btn_Back"));
    StepFor(5);
    Picture("UnendingWarChallenge");
    EXPECT_EQ(UiDriver::Text("UI_MagicFamChallenge/offset/Btn_Back/Label"), "寒冰阵:3/8");
    EXPECT_EQ(UiDriver::Text(Item(1, "zhanli")), "34500");
    EXPECT_EQ(UiDriver::Text(Item(2, "Integral")), "40");

    for (const char* const slot : {"jiandan", "kunnan", "fengkuang"})
    {
        ClickEnemy(slot);
    }
    EXPECT_EQ(previews, 3);
    // Each click overrides the one before; "fengkuang" comes last and stands for 3.
    EXPECT_EQ(UIMagicFamChallengeLogic::Instance().GetCurrentChapterData().selectDifficulty, 3);

    // The list is visible only while the button is held, so its text is read between press and
    // release.
    engine::Input::PushPointer(UiDriver::PointOf("ability/icon"));
    engine::Input::PushButton(true);
    Step();
    Picture("UnendingWarBuffs");
    EXPECT_EQ(UiDriver::Text("ability/bufflist/bg/des"), "攻击:30%\n防御:30%");
    engine::Input::PushButton(false);
    Step();
    EXPECT_FALSE(UiDriver::IsShown("ability/bufflist"));
}

TEST_F(ChallengeScreenTest, AFaultyBuffIsOnlyLogged)
{
    const std::string packaged = *TableText::Read("Assets/Config/UnendingWar/buffBonus.csv");
    // Row 3 has its number behind the percent sign and must still read as 20%. Row 2 has no number
    // at all and is the faulty one.
    PushTable("buffBonus.csv", "key,Remarks,nameIcon,desc,id,icon,buffDec,cost,buffId\n"
                               "1,,,,1,,攻击+10%,2,1\n2,,,,2,,攻击,2,2\n3,,,,3,,防御%20,2,3\n");
    TableText::BeginEdition();
    // There is no chapter 2 record from this test yet; each press below syncs one with its own
    // buffs.
    Enter();
    StepFor(5);
    // Returns the list's text, "a message" if a tip came up instead, or nothing if neither did.
    // The button is let go before returning, so that the next press starts afresh.
    const auto press = [](const std::string& chosen)
    {
        Sync({Chapter(2, ThreeDungeons(), R"(,"selectedBuff":[)" + chosen + "]")});
        engine::Input::PushPointer(UiDriver::PointOf("ability/icon"));
        engine::Input::PushButton(true);
        StepFor(0.3f);
        const std::string shown = UiDriver::IsShown("ability/bufflist") ? UiDriver::Text("ability/bufflist/bg/des")
                                  : UiDriver::IsShown("UI_MsgTips")     ? "a message"
                                                                        : "";
        engine::Input::PushButton(false);
        Step();
        return shown;
    };
    LogLines log;
    EXPECT_EQ(press("1,3"), "攻击:10%\n防御:20%");
    // One unreadable row suppresses the whole list, although buff 1 alone would be fine.
    EXPECT_EQ(press("1,2"), "");
    EXPECT_EQ(log.Count("buffBouns table error,buffDes is not *_*,buffid is :2"), 1);
    EXPECT_EQ(press(""), "a message");
    // Puts the packaged table back so the altered rows do not reach later tests. The checks above
    // are EXPECTs, so a failing one does not skip this.
    PushTable("buffBonus.csv", packaged);
    TableText::BeginEdition();
}

TEST_F(ChallengeScreenTest, WhoHasChosenStaysWithIt)
{
    Sync({Chapter(2, ThreeDungeons(), R"(,"selectedDungeonIndex":1)")});
    Enter();
    StepFor(5);
    Picture("UnendingWarChosen");
    // Index 1 is already chosen, so the button of item 0 must have no effect and entryDungeon
    // stays 0.
    UiDriver::Click(Item(0, "Btn_Challenge"));
    StepFor(0.2f);
    EXPECT_EQ(UnendingWarLogic::Instance().entryDungeon, 0);
    UiDriver::Click(Item(1, "Btn_Challenge"));
    EXPECT_EQ(UnendingWarLogic::Instance().GetCurDungeonKey(), "203_2");
}

TEST_F(ChallengeScreenTest, AnEnemyIsLookedAtBeforeTheFight)
{
    // Heroes count from 0 and get level 20 + i and star i + 1, so hero 1 has two stars. That is
    // why Own_1 shows star2 but not star3 below.
    const auto team = [](const char* key, int32_t heroes)
    {
        std::string list;
        for (int32_t i = 0; i < heroes; ++i)
        {
            list += fmt::format(R"({}{{"baseInfo":{{"tmpId":"{}","quality":"{}","level":{},"star":{}}}}})",
                                i == 0 ? "" : ",", i % 2 == 0 ? "201001_2" : "202001_3", "3", 20 + i, i + 1);
        }
        return fmt::format(R"({{"dungeonKey":"{}","monsterBuff":[1],"enimyTeam":{{"teamFighting":345,"hero":[{}]}}}})",
                           key, list);
    };
    Sync({Chapter(2, team("203_1", 5) + "," + team("203_2", 3) + "," + team("999_3", 1),
                  R"(,"selectedDungeonIndex":1)")});
    Enter();
    StepFor(5);
    UIMagicFamChallengeLogic::Instance().OnClickJiandan();
    StepFor(0.5f);
    Picture("UnendingWarEnemy");
    EXPECT_TRUE(UiDriver::IsShown("Own_4"));
    EXPECT_TRUE(UiDriver::IsShown("Own_1/Grid/star2"));
    EXPECT_FALSE(UiDriver::IsShown("Own_1/Grid/star3"));
    EXPECT_EQ(UiDriver::Text("UI_PlayerMessage/offset/Information/Rank"), "积分：20");
    // Another enemy may be looked at after a choice was made, but fighting it is refused with a
    // message.
    UiDriver::Click("UI_PlayerMessage/offset/EnterMercConfig");
    StepFor(0.3f);
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "请继续挑战已经选择的关卡");
    UiDriver::Click("UI_PlayerMessage/offset/CloseBtn");

    UIMagicFamChallengeLogic::Instance().OnClickFengkuang();
    StepFor(0.5f);
    // For the key 999_3 the score falls back to the team's fighting value, 345, where the first
    // enemy showed 20.
    EXPECT_EQ(UiDriver::Text("UI_PlayerMessage/offset/Information/Rank"), "积分：345") << "the tables lack it";
    UiDriver::Click("UI_PlayerMessage/offset/CloseBtn");

    UIMagicFamChallengeLogic::Instance().OnClickKunnan();
    StepFor(0.5f);
    EXPECT_TRUE(UiDriver::IsShown("Own_2"));
    // The five-hero team shown earlier filled Own_3, so this also proves that leftover places are
    // hidden for a team of three.
    EXPECT_FALSE(UiDriver::IsShown("Own_3"));
    UiDriver::Click("UI_PlayerMessage/offset/EnterMercConfig");
    EXPECT_EQ(UnendingWarLogic::Instance().GetCurDungeonKey(), "203_2");
}

TEST_F(ChallengeScreenTest, ANewDayLeadsToTheFirstStage)
{
    Sync({Chapter(2, ThreeDungeons())});
    Enter();
    StepFor(5);
    ClickEnemy("kunnan");
    StepFor(0.5f);
    // The record changes from stage 203 to 201 while the preview of an old enemy is open. Pressing
    // fight then has to reload the screen at the first stage instead of opening the lineup.
    Sync({Chapter(2, Dungeon("201_1", "201001_2", 21000) + "," + Dungeon("201_2", "202001_3", 34500) + "," +
                         Dungeon("201_3", "309001_1", 52000))});
    UiDriver::Click("UI_PlayerMessage/offset/EnterMercConfig");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::EmbattleView)) << "the server would refuse the fight";
    StepUntil([] { return InterLayer::LoadSceneLogic::Loading().empty(); });
    StepFor(5);
    EXPECT_FALSE(UiDriver::IsShown("UI_PlayerMessage"));
    EXPECT_EQ(UiDriver::Text("UI_MagicFamChallenge/offset/Btn_Back/Label"), "寒冰阵:1/8");
    UiDriver::Click(Item(1, "Btn_Challenge"));
    EXPECT_EQ(UnendingWarLogic::Instance().GetCurDungeonKey(), "201_2");
}

TEST_F(ChallengeScreenTest, WhoWasInTheLineupWhenTheBoatCameFindsTheWayBack)
{
    Sync({Chapter(2, ThreeDungeons())});
    Enter();
    // Shorter than the 4 or 5 seconds other tests wait, so the lineup opens while the entrance is
    // still under way. The buttons must be there after the return even so.
    StepFor(1.5f);
    ClickEnemy("kunnan");
    UiDriver::Click("UI_PlayerMessage/offset/EnterMercConfig");
    StepFor(0.5f);
    ASSERT_TRUE(Views().IsOnShowing(ViewID::EmbattleView));
    Views().ReturnView();
    StepFor(3);
    EXPECT_TRUE(UiDriver::IsShown("UI_MagicFamChallenge/offset/Btn_Back"));
    EXPECT_TRUE(UiDriver::IsShown(Item(1, "Btn_Challenge")));
}

TEST_F(ChallengeScreenTest, TheLastOneStandsAlone)
{
    // A single dungeon takes the middle place, item 1 and "kunnan", even though its key ends in 3.
    Sync({Chapter(2, Dungeon("208_3", "309001_1", 60000))});
    Enter();
    StepFor(5);
    Picture("UnendingWarLast");
    EXPECT_FALSE(UiDriver::IsShown(Item(0, "Btn_Challenge")));
    EXPECT_TRUE(UiDriver::IsShown(Item(1, "Btn_Challenge")));
    EXPECT_FALSE(UiDriver::IsShown(Item(1, "Btn_Challenge/value")));
    EXPECT_EQ(UiDriver::Text(Item(1, "Star/des")), "最后一关");
    EXPECT_FALSE(UiDriver::IsShown("jiandan/dizuo_jiandan"));
    EXPECT_TRUE(UiDriver::IsShown("kunnan/dizuo_kunnan"));
}

TEST_F(ChallengeScreenTest, AChestComesBeforeTheEnemies)
{
    int32_t chests = 0;
    ReplacedMethods replaced;
    replaced.Add("UIMagicFamChallengeLogic", "OnClickBox", [&] { ++chests; });
    Sync({Chapter(2, ThreeDungeons(), R"(,"canOpenBoxes":[{"itemID":1,"itemNum":1},{"itemID":2,"itemNum":1}])")});
    Enter();
    StepFor(4);
    Picture("UnendingWarBox");
    EXPECT_FALSE(UiDriver::IsShown(Item(0, "Btn_Challenge")));
    UiDriver::Click("OpenNotice/shou");
    // Both calls come from the one click, not from the two entries in canOpenBoxes.
    EXPECT_EQ(chests, 2) << "when it is pressed and when it is let go";
    // The replaced OnClickBox does nothing but count, so the test itself starts the enemies'
    // entrance that follows the chest.
    UIMagicFamChallengeLogic::showCameraAnimator();
    StepFor(5);
    EXPECT_TRUE(UiDriver::IsShown(Item(0, "Btn_Challenge")));
    EXPECT_FALSE(UiDriver::IsShown("OpenNotice"));
}

TEST_F(ChallengeScreenTest, AChestStandsAloneInAFirstStage)
{
    Sync({Chapter(2, ThreeDungeons(), R"(,"canOpenBoxes":[{"itemID":1,"itemNum":1},{"itemID":2,"itemNum":1}])")});
    UnendingWarLogic::Instance().entryDungeon = 201; // asks for the enemies as well
    Enter();
    StepFor(4);
    // The chest wins over the request for enemies: it stands there while the enemy's platform
    // stays hidden.
    EXPECT_TRUE(UiDriver::IsShown("xiangzi/box"));
    EXPECT_FALSE(UiDriver::IsShown("kunnan/dizuo_kunnan"));
}
