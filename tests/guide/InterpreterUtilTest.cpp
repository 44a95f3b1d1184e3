/*
 * Asks the two interpreters of the guide, one for conditions and one for commands, about a player
 * whose data arrives as sync messages. Ask and Do run a text and turn the value into a string. A
 * text that fails and one without a value both give "none", so these tests can't tell them apart.
 * Much of the state lies in singletons, such as the campaign records, the server time and the
 * battle hooks, and tests that change the last two put them back.
 */
#include "guide/InterpreterUtil.h"

#include "battle/BattleHooks.h"
#include "campaign/CopyDataMgr.h"
#include "engine/time/Clock.h"
#include "guide/AllPlayData.h"
#include "maincity/MainViewNewLogic.h"
#include "support/PlayerTest.h"
#include "support/ReplacedMethods.h"
#include "ui/SceneObjectExtension.h"
#include "util/TimeUtil.h"

#include <gmock/gmock.h>

using namespace GuideExp;
using testing::ElementsAre;

namespace
{

/// The main role at level 19 with two heroes.
class GuideTexts : public PlayerTest
{
protected:
    GuideTexts()
    {
        // The coins are more than an int32_t can hold: the language shows them as 2147483647, held
        // at the limit instead of wrapped. "me" ties the messages of the main role together.
        Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"me","rookieFlag":1,"peakArenaScore":7})"},
              {DataSyn::MajorData, R"({"id":"me","coin":3000000000})"},
              Base("me", 100001, 19, 2),
              Base("h1", 201001, 12),
              Base("h2", 202001, 5),
              Power("me", 4321)});
    }

    static std::string Text(const ValuePtr& value) { return value ? value->ToString() : "none"; }
    std::string Ask(const std::string& condition) const { return Text(m_conditions.Run(condition)); }
    std::string Do(const std::string& command) const { return Text(m_commands.Run(command)); }

    struct Example
    {
        const char* condition;
        const char* value;
    };
    void Expect(std::initializer_list<Example> examples) const
    {
        for (const Example& example : examples)
        {
            EXPECT_EQ(Ask(example.condition), example.value) << example.condition;
        }
    }

    // Both are built before the constructor's body syncs the data. That works because a text reads
    // the data when it is run.
    Interpreter m_conditions = InterpreterUtil::CreateGuideIntp();
    Interpreter m_commands = InterpreterUtil::CreateGuideCmdIntp();
};

// if_then_else reads only the branch it takes, so the unknown name in the other one does no harm,
// but its condition must be a Boolean. & reads both sides and fails. isCheckpointComplete wants a
// text, so a bare number gives no value, and "<-" in the line after it is read as an arrow, not as
// less than minus one.
TEST_F(GuideTexts, TheLanguageAtLevel19)
{
    Expect({{"2147483647 + 1 = -2147483647 - 1", "True"},
            {"5 / 0 = 0 & 5 % 0 = 5 & -7 / 2 = -3", "True"},
            {"1 = 1.0 | player.nothing = 3", "False"},
            {"if_then_else(player.level < 20, 7 % -2, nope)", "1"},
            {"if_then_else(1, true, true)", "none"},
            {"false & nope", "none"},
            {"isCheckpointComplete(110101)", "none"},
            {"player.level<-1", "none"},
            {"f(1)(2)", "none"}});
}

TEST_F(GuideTexts, ThePlayer)
{
    Expect({{"player.level", "19"},
            {"player.starLevel", "2"},
            {"player.quality", "0"},
            {"player.power", "4321"},
            {"player.coinCount", "2147483647"},
            {"player.peakArenaScore", "7"},
            {"player.mapType = 3 & !isEliteMap()", "True"},
            {"isCareerSelected()", "False"}}); // he had to choose at level 10
    // The same text gives a new answer after the sync: what is kept for a text is its compiled
    // form, not its result.
    Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"me","rookieFlag":2})"}});
    Expect({{"isCareerSelected()", "True"}});
}

TEST_F(GuideTexts, HeroesAndWhatTheyWear)
{
    // The skills arrive in reverse order. A skill is found by a part of its id, and "20100" fits
    // both, so the one with order 1 answers with level 3. Where nothing fits the level is 0.
    Sync({{DataSyn::SKILL_ITEM, R"({"id":"s2","ownerId":"h1","skillId":"2010012","level":4,"order":2})"},
          {DataSyn::SKILL_ITEM, R"({"id":"s1","ownerId":"h1","skillId":"2010011","level":3,"order":1})"},
          Worn("h1", 0, 700001)});
    // The main role has a level but doesn't count as a hero for hasHero. A hero the player lacks
    // has quality -1, which keeps it apart from a hero of quality 0. The functions about equipment
    // are asked with "_1" after the role's id.
    Expect(
        {{R"(getHeroLevel("201001") = 12 & getHeroLevel("100001") = 19 & getHeroLevel("x") = 0)", "True"},
         {R"(hasHero("201001", "") & !hasHero("100001", "") & !hasHero("203001", ""))", "True"},
         {"GetRoleQuality(201001) = 0 & GetRoleQuality(203001) = -1", "True"},
         {R"(getSkillLevel("201001", "0012"))", "4"},
         {R"(getSkillLevel("201001", "20100"))", "3"}, // the first one in their order
         {R"(getSkillLevel("201001", "999") + getSkillLevel("203001", "2"))", "0"},
         {R"(isEquipWith("201001_1", "700001") & !isEquipWith("201001_1", "700002"))", "True"},
         {R"(canWearEquip("201001_1", "700001"))", "False"}, // he does
         {R"(canWearEquip("201001_1", "700002"))", "True"},
         {R"(canWearEquip("202001_1", "700002") & !canWearEquip("202001_1", "700003"))", "True"}, // for levels above 5
         {R"(canWearEquip("201001_1", "x") | canWearEquip("nobody", "700002"))", "False"}});

    // Asks before each new piece, so none to five pieces must all answer False; only after the
    // sixth is the hero fully dressed.
    for (int32_t slot = 0; slot < 6; ++slot)
    {
        EXPECT_EQ(Ask(R"(isAllWear("202001_1"))"), "False");
        Sync({Worn("h2", slot, 700001 + slot)});
    }
    EXPECT_EQ(Ask(R"(isAllWear("202001_1"))"), "True");
}

TEST_F(GuideTexts, TheBag)
{
    // The 30 pieces of 704001 are what getSoulCount finds for hero 201001.
    Sync({Stack(704001, 30), Stack(602001, 1), Stack(801001, 99)});
    // Spaces around an id are ignored, but letters after it aren't: "801001x" doesn't pass as
    // 801001. Being in the bag isn't enough for hasMagicItem, which says no to 801001.
    Expect({{R"(hasItem(" 801001 ") & !hasItem("801002") & !hasItem("801001x"))", "True"},
            {R"(getItemCount("801001"))", "1"}, // stacks
            {R"(getSoulCount("201001") = 30 & getSoulCount("1") = 0)", "True"},
            {R"(hasMagicItem("602001") & !hasMagicItem("602002") & !hasMagicItem("801001"))", "True"}});
}

TEST_F(GuideTexts, TheCampaign)
{
    // The record is changed in place, and the conditions read the same one.
    const auto won = CopyDataMgr::Instance().GetCopyLevelRecordByLevelID(110101);
    won->passStar = 2;
    won->state = -1; // the last time he lost
    CopyDataMgr::Instance().GetCopyLevelRecordByLevelID(110102)->state = -1;
    // Stars decide whether a checkpoint is complete, the state decides how the last battle went.
    // So 110101 is complete and lost at once. getBattleState gives the stars where there are some,
    // 2 here, and otherwise the state: -1 for 110102 and 0 for the untouched 110103. The current
    // checkpoint is the one after the last that was passed.
    Expect(
        {{R"(isCheckpointComplete(" 110101 ") & !isCheckpointComplete("110102") & !isCheckpointComplete("x"))", "True"},
         {R"(getCheckpointStarNum("110101"))", "2"},
         {R"(getBattleState("110101"))", "2"},
         {R"(getBattleState("110102"))", "-1"},
         {R"(getBattleState("110103"))", "0"},
         {R"(isBattleLose("110101") & !isBattleWin("110101"))", "True"},
         {R"(isCurrentCheckpoint("110102", "0") & !isCurrentCheckpoint("110101", "0"))", "True"},
         {"isEliteOpen()", "True"}});
    Sync({Base("me", 100001, 9)});
    Expect({{"isEliteOpen()", "False"}}); // its first chapter takes level 10
}

TEST_F(GuideTexts, TasksLineupAndScreens)
{
    // Only the task with drawState 1 counts as complete; an unknown task is simply not complete.
    Sync({{DataSyn::TASK_DATA, R"({"id":"t1","taskId":101,"drawState":1})"},
          {DataSyn::TASK_DATA, R"({"id":"t2","taskId":102,"drawState":0})"},
          {DataSyn::EmbattleInfo,
           R"({"type":5,"posInfo":[{"key":"copy","pos":[{"id":"me","pos":0},{"id":"h1","pos":1}]}]})"}});
    // isInBattle needs a name with "Hero_" in front of the id: the bare 201001 isn't found
    // although that hero stands in the lineup. Without a battle isBossDie answers True.
    Expect({{R"(isTaskComplete("101") & !isTaskComplete("102") & !isTaskComplete("103"))", "True"},
            {R"(isInBattle("UI_Hero_201001", ""))", "True"},
            {R"(isInBattle("Hero_202001", "") | isInBattle("201001", ""))", "False"},
            {R"(IsVisible("uimsgtips") | IsVisible("nothing"))", "False"},
            {"isBossDie()", "True"}});
}

TEST_F(GuideTexts, TheTimeOfDay)
{
    const auto at = [](int32_t hour, int32_t second)
    { TimeUtil::SetServerTime(TimeUtil::GetTimeStamp({.year = 2026, .hour = hour, .second = second})); };
    // The bounds are minutes of the day: 600 is 10:00 and 660 is 11:00. Both ends belong to the
    // period, and one second after 11:00 is outside.
    const std::string query = "isInAPeriodOfTime(600, 660)";
    at(10, 0);
    EXPECT_EQ(Ask(query), "True");
    at(11, 0);
    EXPECT_EQ(Ask(query), "True");
    at(11, 1);
    EXPECT_EQ(Ask(query), "False");
    at(10, 0);
    // A period that ends before it begins isn't taken to run over midnight.
    EXPECT_EQ(Ask("isInAPeriodOfTime(660, 600)"), "False");
    // The server time is shared, so it has to go back to the real one. A failed EXPECT doesn't end
    // the test, so this line is still reached.
    TimeUtil::SetServerTime(engine::Clock::NowMilliseconds());
}

/// Puts what others may have filled in back.
class GuideCommands : public GuideTexts
{
protected:
    // A hook set by a test holds references to that test's local variables and must not stay in
    // the singleton. The copy below is taken while the fixture is built, before a test can change
    // anything.
    ~GuideCommands() override { BattleHooks::Instance() = m_battle; }
    const BattleHooks m_battle = BattleHooks::Instance();
};

TEST_F(GuideCommands, DoWhatTheySay)
{
    std::vector<std::string> done;
    BattleHooks::Instance().startPlot = [&](const std::string& plot)
    {
        done.push_back(plot);
        return true;
    };
    // The command answers False although the hook returned true. An argument of the wrong type
    // gives no value, and the hook isn't called for it.
    EXPECT_EQ(Do(R"(startPlot("110103_help"))"), "False");
    EXPECT_EQ(Do("startPlot(4)"), "none");
    EXPECT_EQ(Ask(R"(startPlot("110104_help"))"), "none"); // no word for a condition
    EXPECT_THAT(done, ElementsAre("110103_help"));
}

TEST_F(GuideCommands, TakeTheClickWhenTheyShowTheMainScreen)
{
    std::vector<MainViewNewOpenStateEnum> shown;
    ReplacedMethods replaced;
    replaced.Add("MainViewNewLogic", "ShowMainView", [&](MainViewNewOpenStateEnum state) { shown.push_back(state); });
    // Only the branch taken is run: ShowMainView is recorded once, and its True is the answer of
    // the whole text.
    EXPECT_EQ(Do("if_then_else(player.level > 10, ShowMainView(), ContinueBattling())"), "True");
    EXPECT_EQ(Do("ShowMainViewSmallGrid()"), "True");
    EXPECT_THAT(shown, ElementsAre(MainViewNewOpenStateEnum::Normal, MainViewNewOpenStateEnum::OpenSmallGrid));
    // Without a battle or a target there is nothing to do.
    for (const char* command : {"ContinueBattling()", "FullMagicEnergy()", "FullCharacterEnergyMe(201001)",
                                "HitTarget()", "OpenMapReward()", "AddTeamBattleRobot()"})
    {
        EXPECT_EQ(Do(command), "False") << command;
    }
    // This command returns the unit value, so it shows as "VUnit" and not as a Boolean or "none".
    EXPECT_EQ(Do("HideBattlePauseButton()"), "VUnit");
    // All the commands above together may leave just this one error.
    EXPECT_THAT(log.Take(engine::LogKind::Error), ElementsAre(testing::HasSubstr("The MainPlayer is Die or is Null")));
}

TEST_F(GuideCommands, HitTheTarget)
{
    engine::SceneObject* target = engine::SceneObject::Create("BtnRole");
    int32_t clicks = 0;
    SceneObjectExtension::SetOnClick(target, [&](engine::SceneObject&) { ++clicks; });
    AllPlayData::Instance().GuideTarget = target;
    // The click is carried out, but the command still answers False, unlike those that show the
    // main screen.
    EXPECT_EQ(Do("HitTarget()"), "False");
    EXPECT_EQ(clicks, 1);
    // Also needed after the test, since the singleton would keep pointing at this test's object.
    // With no target the command does nothing, and the count stays at 1.
    AllPlayData::Instance().GuideTarget = {};
    Do("HitTarget()");
    EXPECT_EQ(clicks, 1);
}

} // namespace
