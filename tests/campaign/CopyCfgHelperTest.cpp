/*
 * Feeds short tables to the helpers that read levels and chapters, and checks how cells become
 * lists of drops, enemies and levels. The rows hold blanks, zeros and ids without a level on
 * purpose, as much of the tests is about how these are treated.
 */
#include "campaign/CopyCfgHelper.h"

#include "campaign/CopyDataMgr.h"
#include "campaign/WorldMapCfgHelper.h"
#include "core/CoreHooks.h"
#include "support/LogLines.h"
#include "support/TableFiles.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::IsEmpty;

namespace
{

class Levels : public testing::Test
{
protected:
    // Must stay declared before m_levels, so that the tables are in place when the helper is built
    // and until it is destroyed.
    TableFiles m_files{{"Assets/Config/copy/copy.csv", "key,Remarks,levelID,levelType,monsterInfo\n"
                                                       "1,,110203,0,110101\n"
                                                       "2,,110101,0,\n"
                                                       "3,,160001,6,\n"},
                       {"Assets/Config/copy/ItemsShow.csv", "key,Remarks,id,item1,item2,item3,firstDrop\n"
                                                            "1,,110203,801001~2,0,600001,801001_2|802001_1\n"
                                                            "2,,110101,,,,0\n"},
                       {"Assets/Config/copy/Enemys.csv", "key,Remarks,id,copyID,enemy1,enemy2,enemy3\n"
                                                         "1,,1,110203,3010011,,3020011\n"
                                                         "2,,2,110101,3030011,,\n"}};
    CopyCfgHelper m_levels;
};

TEST_F(Levels, DropsAreListsOfItemAndCount)
{
    // The cell 801001~2 becomes item and count, 0 is skipped, and 600001 stays without a count.
    // First drops come from a column of their own, split at | and then at _; a 0 there, like an
    // unknown level, gives an empty list.
    EXPECT_THAT(m_levels.GetCopyItems(110203, false), ElementsAre(ElementsAre("801001", "2"), ElementsAre("600001")));
    EXPECT_THAT(m_levels.GetCopyItems(110203, true),
                ElementsAre(ElementsAre("801001", "2"), ElementsAre("802001", "1")));
    EXPECT_THAT(m_levels.GetCopyItems(110101, false), IsEmpty());
    EXPECT_THAT(m_levels.GetCopyItems(110101, true), IsEmpty());
    EXPECT_THAT(m_levels.GetCopyItems(1, true), IsEmpty());
}

TEST_F(Levels, OtherEnemiesStandThereUntilTheFirstWin)
{
    // The monsterInfo of 110203 names 110101, whose enemy stands in until the first win. After it
    // the level's own row counts, with the blank enemy2 left out.
    EXPECT_THAT(m_levels.GetCopyEnemys(110203), ElementsAre("3030011"));
    CopyDataMgr::Instance().GetCopyLevelRecordByLevelID(110203)->passStar = 1;
    EXPECT_THAT(m_levels.GetCopyEnemys(110203), ElementsAre("3010011", "3020011"));
}

TEST_F(Levels, AChapterTakesThoseThatThereAreAndTellsOfTheOthers)
{
    // Chapter 1 lacks three of its four ids, which makes three boxes. Chapter 2 starts at 0
    // because of its blank cell and gets ten boxes, for 0 to 9, hence 13 in all. The ids from 10
    // on share one log line: 2147483638 of them, less the three in the table, leaves 2147483635.
    m_files["Assets/Config/copy/map.csv"] = "key,Remarks,id,levelType,startLevelId,endLevelId\n"
                                            "1,,1,0,110201,110204\n"
                                            "2,,2,0,,2147483647\n";
    std::vector<std::string> boxes;
    const auto showBox = std::exchange(CoreHooks::Instance().showBox,
                                       [&](const std::string& text, const auto&) { boxes.push_back(text); });
    const LogLines log;
    TableText::BeginEdition();
    const auto levels = WorldMapCfgHelper::Instance().GetCfg(1)->list;
    const auto most = WorldMapCfgHelper::Instance().GetCfg(2)->list;
    // Put back before the first ASSERT, which could leave the test early while the hook still
    // refers to the local boxes.
    CoreHooks::Instance().showBox = showBox;
    ASSERT_EQ(levels.size(), 1U);
    EXPECT_EQ(levels[0]->levelID, 110203);
    EXPECT_EQ(most.size(), 2U) << "the third one is of another kind";
    ASSERT_EQ(boxes.size(), 13U);
    EXPECT_EQ(boxes[2], "配置错误：CopyCfg 无关卡ID=110204");
    EXPECT_EQ(boxes[12], "配置错误：CopyCfg 无关卡ID=9");
    EXPECT_EQ(log.Count("不存在副本id: 110204"), 1);
    EXPECT_EQ(log.Count("不存在副本id: 10 - 2147483647 (2147483635个)"), 1) << "one line for all the rest";
}

} // namespace
