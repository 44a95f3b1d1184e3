/*
 * Checks what the client keeps of the guild dungeon's records: chapters, levels and damage
 * rankings. JSON records go in through Sync after Login, and the tests read them back from the
 * holders, some joined with the configuration tables. A list update drops the chapters it doesn't
 * name but leaves known levels alone. The versions received are reported by GroupCopyDataVersion,
 * and Logout puts them back to zero.
 */
#include "campaign/CopyCfg.h"
#include "guild/dungeon/GroupCopyDataVersion.h"
#include "guild/dungeon/GroupCopyRecordHolders.h"
#include "guild/dungeon/GroupCopyTables.h"
#include "protocol/GroupCopyCmd/GroupCopyCmd.pb.h"
#include "support/PlayerTest.h"

namespace
{

GroupCopyMapRecordHolder& Chapters()
{
    return GroupCopyMapRecordHolder::Instance();
}

// A space follows each id, so one comparison checks members, order and number. An empty list gives
// an empty string.
std::string IdsOf(const GroupCopyMapRecordHolder::List& chapters)
{
    std::string ids;
    for (const auto& chapter : chapters)
    {
        ids += chapter->chaterID + " ";
    }
    return ids;
}

} // namespace

TEST_F(PlayerTest, ChaptersAreWhatTheServerAndTheTableSay)
{
    Login();
    EXPECT_EQ(Chapters().GetRecordWithCfg("401"), nullptr);
    Sync({{DataSyn::GROUP_COPY_MAP, R"({"id":"b","chaterID":"10","status":1})"},
          {DataSyn::GROUP_COPY_MAP, R"({"id":"a","chaterID":"9","status":1})"},
          {DataSyn::GROUP_COPY_MAP, R"({"id":"c","chaterID":"401","status":2,"progress":0.25,"curLevelID":"41002"})"}});

    // The order is by number: as text, 10 and 401 would come before 9. 402 has no record and is
    // added from the table, as locked and with its unlock level.
    EXPECT_EQ(IdsOf(Chapters().GetRecordListWithCfg()), "9 10 401 402 ");
    EXPECT_EQ(IdsOf(Chapters().GetRecordList()), "401 ");
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 2u) << "of the other two";
    const auto closed = Chapters().GetRecordListWithCfg().back();
    EXPECT_EQ(closed->status, GroupCopyCmd::LOCKING);
    EXPECT_EQ(closed->unlockLv, 2);

    const auto chapter = Chapters().GetRecordWithCfg("401");
    // The joined record carries the chapter's id in place of the record's own, which is "c". Start
    // level and drops come from the table, progress from the server.
    EXPECT_EQ(chapter->id, "401");
    EXPECT_EQ(chapter->progress, 0.25);
    EXPECT_EQ(chapter->startLvID, 41001);
    EXPECT_EQ(chapter->DropItems().size(), 4u);
    chapter->progress = 1;
    EXPECT_EQ(Chapters().GetRecord("401")->progress, 0.25) << "it was a copy";
    EXPECT_EQ(Chapters().GetRecord("401")->id, "c");

    // The list names only chapter 9, so 401 is gone from the holder.
    Sync({{DataSyn::GROUP_COPY_MAP, R"({"id":"a","chaterID":"9"})", 3, DataSyn::UPDATE_LIST}});
    EXPECT_EQ(Chapters().GetRecord("401"), nullptr);

    std::string levels;
    for (const auto& level : GroupCopyMapCfgHelper::levelIds("401"))
    {
        levels += level->name + " ";
    }
    EXPECT_EQ(levels, "天绝阵 地烈阵 ");
    // The next level may lie in the next chapter: 41002 leads into 402. After 42001, the last one,
    // there is null.
    EXPECT_EQ(GroupCopyLevelCfgHelper::Instance().GetNextCfg("41002")->chaterID, "402");
    EXPECT_EQ(GroupCopyLevelCfgHelper::Instance().GetNextCfg("42001"), nullptr);
}

TEST_F(PlayerTest, LevelsAreRememberedAndTheirRankingIsSorted)
{
    Login();
    const std::string nothingKnown = GroupCopyDataVersion::getVersionAsJson();
    EXPECT_EQ(nothingKnown, R"({"groupCopyLevelData":0,"groupCopyMapData":0,"groupCopyRewardData":0,)"
                            R"("groupCopyDropApplyData":0,"serverCopyDamageRankData":0})");
    Sync({{DataSyn::GROUP_COPY_LEVEL,
           R"({"id":"1","levelID":"41001","buffInfo":{"totalBuff":15,"buffMap":{"B":10,"A":5}},
           "progress":{"progress":0.5,"mDatas":[{"id":"3010017","totalHP":100,"curHP":50}]}})",
           4},
          {DataSyn::GROUP_COPY_LEVEL, R"({"id":"2","levelID":"41002"})", 5},
          {DataSyn::GROUP_COPY_SERVER_RANK, R"({"id":"1","levelID":"41001","records":[
           {"playerID":"late","damage":900,"time":20},{"playerID":"early","damage":900,"time":10},
           {"playerID":"best","damage":5000000000,"time":30,"army":{"playerName":"甲","player":{"level":9}}}]})",
           6}});

    const auto level = GroupCopyLevelRecordHolder::Instance().getRecord("41001");
    EXPECT_EQ(level->GetTotalBuffCount(), 15);
    // B was sent before A and stays first; a map sorted by key would turn them round.
    EXPECT_EQ(level->BuffMap()->begin()->first, "B") << "in the server's order";
    EXPECT_EQ(level->MDatas()->front().curHP, 50);
    const auto bare = GroupCopyLevelRecordHolder::Instance().getRecord("41002");
    // A record without buffInfo gives a null map, so callers must test it, while missing progress
    // simply counts as 0.
    EXPECT_EQ(bare->BuffMap(), nullptr);
    EXPECT_EQ(bare->Process(), 0);
    Sync({{DataSyn::GROUP_COPY_LEVEL, R"({"id":"2","levelID":"41002"})", 7, DataSyn::UPDATE_LIST}});
    // Unlike chapters, a level that the list leaves out stays, and it is even the same object as
    // before.
    EXPECT_EQ(GroupCopyLevelRecordHolder::Instance().getRecord("41001"), level) << "until the logout";

    const auto ranking = ServerCopyDamageRecordHolder::Instance().GetRecord("41001")->records;
    // The entries are read by index below, so a wrong size has to end the test here. 5,000,000,000
    // doesn't fit into 32 bits and must still come first; the two with 900 are ordered by the
    // earlier time.
    ASSERT_EQ(ranking.size(), 3u);
    EXPECT_EQ(ranking[0].army.player->level, 9);
    EXPECT_EQ(ranking[1].playerID, "early");
    EXPECT_NE(GroupCopyDataVersion::getVersionAsJson(), nothingKnown);

    Logout();
    EXPECT_EQ(GroupCopyDataVersion::getVersionAsJson(), nothingKnown);
    EXPECT_EQ(GroupCopyLevelRecordHolder::Instance().getRecord("41001"), nullptr);
}
