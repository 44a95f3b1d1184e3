/*
 * Checks the tables behind the game modes: closing times, hidden teams, chests, helping heroes,
 * plots in battle and the lists of modes. Each test puts its rows into a TableFiles and unloads
 * the static table, so that the next lookup reads them. Many rows are broken or doubled on
 * purpose, to fix which are refused and which win. Clock and hooks are global as well, so the
 * tests that change them set them back at the end.
 */
#include "engine/time/Clock.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "support/LogLines.h"
#include "support/TableFiles.h"
#include "tables/Group/DonateTips.h"
#include "tables/PeakArena/PeakArenaTables.h"
#include "tables/TableHooks.h"
#include "tables/battleTower/BattleTowerTables.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/plot/PlotTables.h"
#include "tables/pve/CopyInfoCfgHelper.h"
#include "util/TimeUtil.h"

#include <gtest/gtest.h>

namespace
{

// Sets the clock to this time on a fixed day and leaves it there; the caller has to reset it.
bool IsClosedAt(int32_t hour, int32_t minute)
{
    const int64_t stamp = TimeUtil::GetTimeStamp({.year = 2026, .month = 5, .day = 4, .hour = hour, .minute = minute});
    engine::Clock::DriveByHand(std::chrono::system_clock::time_point(std::chrono::milliseconds(stamp)));
    return CONFIG_PeakArena::PeakArenaCloseCfg::isCloseTime();
}

} // namespace

TEST(ModeTables, ThePeakArenaClosesEveryDay)
{
    using Time = std::pair<int32_t, int32_t>;
    // Both ends belong to the closed time, and only the first row counts, or 1:30 would be closed
    // in the first case. An end before the start runs over midnight: 23:30 to 0:15 holds 0:00 but
    // not 12:00. A time without minutes or with letters, a row without times and an empty table
    // close nothing.
    const struct
    {
        const char* rows;
        std::vector<Time> closed;
        std::vector<Time> open;
    } cases[] = {
        {"1,,22:00,23:59\n2,,1:00,2:00\n", {{22, 0}, {22, 30}, {23, 59}}, {{21, 59}, {0, 0}, {1, 30}}},
        {"1,,12:00,14:30\n", {{12, 0}, {13, 15}, {14, 30}}, {{11, 59}, {14, 31}}},
        {"1,,14:30,14:45\n", {{14, 40}}, {{14, 15}, {14, 50}}},
        {"1,,23:30,0:15\n", {{23, 30}, {0, 0}, {0, 15}}, {{23, 29}, {0, 16}, {12, 0}}},
        {"1,,22,23:00\n", {}, {{22, 0}, {0, 0}}},
        {"1,,x:0,23:00\n", {}, {{22, 0}, {0, 0}}},
        {"1\n", {}, {{0, 0}}},
        {"", {}, {{0, 0}}},
    };
    TableFiles files{{"Assets/Config/chineseString/ChineseString.csv",
                      "id,Remarks,cnKey,value\nPeakArenaNotOpenTip,,,closed from {0} to {1}\n"}};
    CONFIG_chineseString::ChineseString::UnLoad();
    for (const auto& [rows, closed, open] : cases)
    {
        SCOPED_TRACE(rows);
        files["Assets/Config/PeakArena/PeakArenaCloseCfg.csv"] = std::string("key,remarks,startTime,endTime\n") + rows;
        // Without this the rows of the case before would stay.
        CONFIG_PeakArena::PeakArenaCloseCfg::UnLoad();
        for (const auto& [hour, minute] : closed)
        {
            EXPECT_TRUE(IsClosedAt(hour, minute)) << hour << ":" << minute;
        }
        for (const auto& [hour, minute] : open)
        {
            EXPECT_FALSE(IsClosedAt(hour, minute)) << hour << ":" << minute;
        }
    }
    // Relies on the last case, which left the table without rows.
    EXPECT_EQ(CONFIG_PeakArena::PeakArenaCloseCfg::CloseTip(), "");
    files["Assets/Config/PeakArena/PeakArenaCloseCfg.csv"] = "key,remarks,startTime,endTime\n1,,22:00,24:10\n";
    CONFIG_PeakArena::PeakArenaCloseCfg::UnLoad();
    // The texts are put in as they stand, so 24:10 need not be an hour of the clock.
    EXPECT_EQ(CONFIG_PeakArena::PeakArenaCloseCfg::CloseTip(), "closed from 22:00 to 24:10");
    CONFIG_chineseString::ChineseString::UnLoad();
    CONFIG_PeakArena::PeakArenaCloseCfg::UnLoad();
    engine::Clock::Reset();
}

TEST(ModeTables, RivalsHideTeamsByTheirPlace)
{
    using CONFIG_PeakArena::peakArenaHideRule;
    // Row 1 covers 3 to 10 and its third number is ignored, since 11 finds nothing. A single
    // number is one place, so 12 belongs to row 4, while 7 goes to row 1, which stands before row
    // 3. An empty range answers for place 0 and not for all places.
    TableFiles files{{"Assets/Config/PeakArena/peakArenaHideRule.csv",
                      "key,remarks,range,hideEnemy1,hideEnemy2,hideEnemy3\n"
                      "1,,3~10~99,1,TRUE,false\n"
                      "2,,5~x\n"
                      "3,,7\n"
                      "4,,12\n"
                      "5\n"
                      "6,,\n"}};
    peakArenaHideRule::UnLoad();
    LogLines log;
    const auto ruleOf = [](int32_t place)
    {
        const auto rule = peakArenaHideRule::GetByLevel(place);
        return rule ? rule->key : -1;
    };
    EXPECT_EQ(ruleOf(2), -1);
    EXPECT_EQ(ruleOf(3), 1);
    EXPECT_EQ(ruleOf(7), 1);
    EXPECT_EQ(ruleOf(10), 1);
    EXPECT_EQ(ruleOf(11), -1);
    EXPECT_EQ(ruleOf(12), 4);
    EXPECT_EQ(ruleOf(0), 6);
    EXPECT_EQ(log.Count("invalid range:5~x of key=2"), 1) << log.All();
    EXPECT_EQ(peakArenaHideRule::GetByKey(5), nullptr);
    const auto rule = peakArenaHideRule::GetByKey(1);
    // 1 is not read as true, but TRUE in capitals is.
    EXPECT_FALSE(rule->hideEnemy1);
    EXPECT_TRUE(rule->hideEnemy2);
}

TEST(ModeTables, KeysAndChestsByName)
{
    TableFiles files{{"Assets/Config/battleTower/BattleTowerChestCfg.csv",
                      "key,Remarks,Id,Icon,NameIcon,Quality,Name,Desc,chestType\n"
                      "a,,1,,,,,,KEY_GOLD\nb,,2,,,,,,2\nc,,3,,,,,,key_gold\nd,,4\n"},
                     {"Assets/Config/Group/DonateTips.csv", "keyField,Remarks,desc\n"
                                                            "groupLevel,,lower\n3,,by number\nGroupExp,,first\n"
                                                            "GroupExp,,second\n"}};
    using CONFIG_battleTower::BattleTowerChestCfg;
    BattleTowerChestCfg::UnLoad();
    // c is refused for its small letters and d for its missing chestType; a number such as b's 2
    // will do.
    EXPECT_EQ(BattleTowerChestCfg::Keys(), (std::vector<std::string>{"a", "b"}));
    EXPECT_EQ(static_cast<int>(BattleTowerChestCfg::GetByKey("a")->chestType), 3);

    using CONFIG_Group::DonateTips;
    DonateTips::UnLoad();
    EXPECT_EQ(DonateTips::GetByKey(DonateTips::key::DayGroupExpLimit)->desc, "by number");
    EXPECT_EQ(DonateTips::GetByKey(DonateTips::key::GroupExp)->desc, "first");
    // The row with 3 is taken by number, groupLevel is not taken, and of the two rows for GroupExp
    // the first stays.
    EXPECT_EQ(DonateTips::Keys().size(), 2u);
}

TEST(ModeTables, HeroesWhoHelpInABattle)
{
    using CONFIG_plot::AssistHeroInfo;
    const std::string header =
        "key,Remarks,levelId,assistRound,continueRound,heroModelId,assistType,damage,initEnergy,battlePosIndex\n";
    TableFiles files;
    // Bound to the entry in files, so the assignment near the end changes the table.
    std::string& file = files["Assets/Config/plot/AssistHeroInfo.csv"];
    file = header + "always,,7,1,-1,100,\"2,x\",-1_500;100_1,,1_2;2_4\n"
                    "later,,7,3,5,100,\"0,1\",2_300;2_900;55_40;x_1,,\n"
                    "never,,7,3,2,100\n"
                    "other,,7,4,4,200\n"
                    "other,,7,4,4,300\n"                  // refused for its key
                    "careerTwice,,7,6,6,400,,,,1_2;1_4\n" // refused as well
                    "noAmount,,7,1,-1,500,,5_10;\n";
    AssistHeroInfo::UnLoad();
    AssistHeroInfo::BeforeLoad();
    // With the table loaded this would be true, as the row "always" covers round 1; Keys() then
    // does the loading.
    EXPECT_FALSE(AssistHeroInfo::CheckHasAssistHero(7, 1, 100)); // does not load
    EXPECT_EQ(AssistHeroInfo::Keys(), (std::vector<std::string>{"always", "later", "never", "other"}));

    const auto roundOf = [](int32_t round, int32_t hero)
    {
        const auto row = AssistHeroInfo::GetAssistHeroInfo(7, round, hero);
        return row ? row->assistRound : 0;
    };
    // continueRound is the last round and not a number of rounds: "later" runs from 3 to 5, so at
    // 6 "always" is back. -1 has no end, and 3 to 2 fits no round. In round 4 both "always" and
    // "later" fit, and "later" wins.
    EXPECT_EQ(roundOf(2, 100), 1);
    EXPECT_EQ(roundOf(4, 100), 3);
    EXPECT_EQ(roundOf(6, 100), 1);
    EXPECT_EQ(roundOf(4, 200), 4);
    EXPECT_EQ(roundOf(5, 200), 0);
    // Refused for its key, the row is still found by level, and so is careerTwice; noAmount is not
    // found at all.
    EXPECT_TRUE(AssistHeroInfo::CheckHasAssistHero(7, 4, 300));
    EXPECT_FALSE(AssistHeroInfo::CheckHasAssistHero(7, 1, 500));
    EXPECT_EQ(AssistHeroInfo::GetAssistHeroInfoList(7, 4).size(), 4u);
    EXPECT_TRUE(AssistHeroInfo::GetAssistHeroInfoList(8, 4).empty());
    EXPECT_EQ(AssistHeroInfo::GetAssistHeroInfo(7, 6, 400)->GetHeroBattlePosIndex(1), 2);

    const auto always = AssistHeroInfo::GetByKey("always");
    const auto later = AssistHeroInfo::GetByKey("later");
    EXPECT_TRUE(always->NeedHideHero());
    EXPECT_FALSE(later->NeedHideHero());
    // A monster's own number does not decide: 55 gets the 300 under 2, the first of two such
    // entries, and not the 40 that a hired 55 gets. A hired hero without an entry gets -1.
    EXPECT_EQ(always->GetDamage(BattleCommon::MONSTER, 100), 500);
    EXPECT_EQ(later->GetDamage(BattleCommon::MONSTER, 55), 300);
    EXPECT_EQ(later->GetDamage(BattleCommon::HIRE, 55), 40);
    EXPECT_EQ(later->GetDamage(BattleCommon::HIRE, 56), -1);
    EXPECT_EQ(always->GetHeroBattlePosIndex(2), 4);
    EXPECT_EQ(always->GetHeroBattlePosIndex(5), 3);

    file = header + "new,,7,1,-1,600\n";
    AssistHeroInfo::UnLoad();
    AssistHeroInfo::Load();
    // Loading drops the old lists by level, refused rows included.
    EXPECT_EQ(AssistHeroInfo::GetAssistHeroInfoList(7, 4).size(), 1u);
}

TEST(ModeTables, PlotsThatStartInTrouble)
{
    using CONFIG_plot::AssistInFightingPlot;
    using CONFIG_plot::TriggerType;
    TableFiles files{{"Assets/Config/plot/AssistInFightingPlot.csv",
                      "key,Remarks,levelId,triggerType,triggerHeroModelId,triggerValue,triggerRound,triggerPlotId\n"
                      "1,,7,1,1,0.3,1,main\n"
                      "2,,7,1,2,0.3,1,others\n"
                      "3,,7,1,2,0.3,1,others2\n"
                      "4,,7,2,100,0.5,1,enemy\n"
                      "5,,7,3,0,2,1,fallen\n"
                      "6,,7,3,0,2,2,fallenLater\n"}};
    AssistInFightingPlot::UnLoad();
    std::string started;
    // Holds a reference to started, so the hook must be gone before the test returns.
    TableHooks::Instance().isPlotPending = [&](const std::string& plot) { return plot != started; };
    // For the own side triggerHeroModelId 1 means the main role and 2 the others, whatever the
    // hero's number; for an enemy it is the number itself. Health fires at or below the value,
    // deaths at or above it, and the round must be the same: 3 deaths in round 1 give fallen, 2 in
    // round 2 give fallenLater.
    const struct
    {
        TriggerType type;
        bool isMainRole;
        int32_t hero;
        float value;
        int32_t round;
        const char* plot;
    } cases[] = {
        {TriggerType::MINE_HP_LOW_LIMIT, true, 5, 0.3f, 1, "main"},
        {TriggerType::MINE_HP_LOW_LIMIT, true, 5, 0.31f, 1, ""},
        {TriggerType::MINE_HP_LOW_LIMIT, true, 5, 0.3f, 2, ""},
        {TriggerType::MINE_HP_LOW_LIMIT, false, 5, 0.1f, 1, "others"},
        {TriggerType::ENEMY_HP_LOW_LIMIT, false, 100, 0.5f, 1, "enemy"},
        {TriggerType::ENEMY_HP_LOW_LIMIT, false, 101, 0.5f, 1, ""},
        {TriggerType::MINE_TEAM_DIE_NUM, false, 0, 3, 1, "fallen"},
        {TriggerType::MINE_TEAM_DIE_NUM, false, 0, 2, 2, "fallenLater"},
        {TriggerType::MINE_TEAM_DIE_NUM, false, 0, 1, 1, ""},
    };
    for (const auto& each : cases)
    {
        const auto row = AssistInFightingPlot::GetAssistInFightingPlot(each.type, each.isMainRole, each.hero,
                                                                       each.value, 7, each.round);
        EXPECT_EQ(row ? row->triggerPlotId : "", each.plot) << each.value << " of " << each.hero;
    }
    started = "others";
    // others has started and is passed over for the next row that fits.
    EXPECT_EQ(AssistInFightingPlot::GetAssistInFightingPlot(TriggerType::MINE_HP_LOW_LIMIT, false, 5, 0.1f, 7, 1)
                  ->triggerPlotId,
              "others2");
    EXPECT_EQ(AssistInFightingPlot::GetAssistInFightingPlotList(7).size(), 6u);
    EXPECT_TRUE(AssistInFightingPlot::GetAssistInFightingPlotList(8).empty());
    TableHooks::Instance() = {};
}

TEST(ModeTables, ModesAgainstMonstersAndPlayersHaveListsOfTheirOwn)
{
    TableFiles files{{"Assets/Config/pve/copyEntry.csv", "key,remarks,copyType,sortNum\n"
                                                         "a,,21,1\nb,,10,1\nc,,20,1\nd,,22,0\ne,,2,9\nf,,11,1\n"},
                     {"Assets/Config/pve/copyInfo.csv", "key,remarks,id,type\n3,,3,4\n1,,1,2\n2,,2,4\n"}};
    CONFIG_pve::copyEntry::UnLoad();
    CONFIG_pve::copyInfo::UnLoad();
    const CopyInfoCfgHelper& helper = CopyInfoCfgHelper::Instance();
    const auto numbers = [](const auto& rows, auto field)
    {
        std::vector<int32_t> found;
        std::ranges::transform(rows, std::back_inserter(found), [&](const auto& row) { return (*row).*field; });
        return found;
    };
    using Numbers = std::vector<int32_t>;
    // 20 and 11 belong to neither list, and the order is not that of the file, where 10 stands
    // before 2.
    EXPECT_EQ(numbers(helper.GetPVECopyEntryList(), &CONFIG_pve::copyEntry::copyType), Numbers({2, 10}));
    EXPECT_EQ(numbers(helper.GetPVPCopyEntryList(), &CONFIG_pve::copyEntry::copyType), Numbers({21, 22}));
    // Here the rows keep the order of the file.
    EXPECT_EQ(numbers(helper.GetCopyInfoByType(4), &CONFIG_pve::copyInfo::id), Numbers({3, 2}));
    EXPECT_TRUE(helper.GetCopyInfoByType(3).empty());
    EXPECT_EQ(helper.GetCopyInfoCfg(2)->type, 4);
    EXPECT_FALSE(helper.GetCopyInfoCfg(9));
    CONFIG_pve::copyEntry::UnLoad();
    CONFIG_pve::copyInfo::UnLoad();
}
