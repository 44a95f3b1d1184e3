/*
 * Checks how a world brings up to date what older saves hold. A test prepares the records of the
 * fixture's player, turns the world into an older file with FileOf, lets Load read it into a new
 * world and compares what PlayerOf finds there. Files of version 0 and 1 differ only in
 * ChangesState, so loading both tells which conversions belong to which step. FileOf takes a
 * snapshot: what a test changes in the records has to be changed before the call.
 */
#include "ServiceTest.h"

#include "activity/count/ActivityCountTypeItem.h"
#include "localserver/People.h"
#include "localserver/services/Campaign.h"
#include "localserver/services/Lineups.h"
#include "localserver/services/Notices.h"
#include "localserver/services/Trials.h"
#include "localserver/services/UnendingWarFights.h"
#include "playerdata/EquipDataHolder.h"
#include "playerdata/MagicFamDataHolder.h"
#include "protocol/DailyGif/DailyGif.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/NoticeMsg/NoticeMsg.pb.h"
#include "unendingwar/MagicFamChapterDataHolder.h"

#include <memory>

using namespace localserver;

namespace
{

/// Players whose files an earlier version has written.
class OlderFiles : public ServiceTest
{
protected:
    /// The present world as version 0 or 1 has saved it.
    Json::Object FileOf(int32_t version)
    {
        Json::Object file = world.Save();
        // Neither of the older files has this entry; with it the file would look like a present
        // one.
        file.erase("version");
        for (Json::Value& account : file.at("accounts").as_array())
        {
            for (Json::Value& player : account.as_object().at("players").as_array())
            {
                auto& states = player.as_object().at("states").as_object();
                states.erase("ChangesState");
                // Version 0 has no ChangesState at all. Version 1 has one with its own number,
                // which tells the loading world that the first conversions are done.
                if (version == 1)
                {
                    states["ChangesState"] = {{"version", 1}, {"shownUntil", 0}};
                }
            }
        }
        return file;
    }
    /// By a server of the next day.
    World& Load(const Json::Object& file)
    {
        // The vector owns pointers, so a world keeps its address when a later Load makes the
        // vector grow, and references handed out before stay valid until the fixture goes.
        World& later = *m_later.emplace_back(std::make_unique<World>());
        // The clock has to be set before the file is read, because loading already settles what
        // depends on the date, such as an activity that has ended.
        later.clock.Set("2026-12-17T10:00:00");
        later.clock.Stop();
        later.Load(file);
        return later;
    }
    // Even a const World gives a Player who can be changed, as constness doesn't reach through the
    // pointer.
    static Player& PlayerOf(const World& later) { return *later.accounts.at("a").players.at(1); }
    static std::shared_ptr<ServerLine> Enter(World& later, Player& player)
    {
        auto line = std::make_shared<ServerLine>(later);
        line->Enter(player, {});
        return line;
    }

private:
    std::vector<std::unique_ptr<World>> m_later;
};

} // namespace

TEST_F(OlderFiles, GiveBackWhatAttachLevelsTookOnce)
{
    const std::string hero = player.id + "_201001";
    player.records.Set(DataSyn::EQUIP_ITEM, "piece",
                       EquipItem{.id = "piece", .ownerId = hero, .modelId = 700001, .level = 3, .exp = 130});
    const int64_t materials = player.Amount(804001);
    const auto materialsIn = [](const World& later) { return PlayerOf(later).Amount(804001); };
    // Of 100, 200 and 130 points the level still takes 30: eight materials of 50 come back.
    World& later = Load(FileOf(0));
    // The points make 100 + 200 + 130 = 430; less the 30 that stay spent they are 400, and 400 /
    // 50 = 8. The level is kept, only the points begun beyond it are emptied.
    EXPECT_EQ(materialsIn(later), materials + 8);
    const auto piece = PlayerOf(later).records.Get<EquipItem>(DataSyn::EQUIP_ITEM, "piece");
    EXPECT_EQ(piece.level, 3);
    EXPECT_EQ(piece.exp, 0);
    // The converted world saves itself as a present one, so a second load adds nothing.
    EXPECT_EQ(materialsIn(Load(later.Save())), materials + 8);
    // This file comes from the fixture's world again, not from the converted one, so the plain
    // amount is expected.
    EXPECT_EQ(materialsIn(Load(FileOf(1))), materials) << "it has come back before";
}

TEST_F(OlderFiles, BringTheGoldThatGiftsForDrawsPromised)
{
    player.Did({Deed::Recruit, 1, 25});
    auto draws = player.records.Get<ActivityCountTypeItem>(DataSyn::ActivityCountType, "1002");
    // The first gift counts as taken. The record has to be set again afterwards, as the typed
    // object is separate from the stored one.
    draws.subItemList.front()->taken = true;
    player.records.Set(DataSyn::ActivityCountType, "1002", draws);
    World& later = Load(FileOf(0));
    // Mails lists item~count, with a space after each mail. The 160 come from the conversion,
    // since the load of version 1 below lacks just them; the other mail comes in both versions.
    EXPECT_EQ(Mails(PlayerOf(later), "召唤有礼"), "2~160 2~40,801001~10,805001~2 ") << "the activity has ended, too";
    EXPECT_EQ(Mails(PlayerOf(Load(later.Save())), "召唤有礼"), "2~160 2~40,801001~10,805001~2 ");
    EXPECT_EQ(Mails(PlayerOf(Load(FileOf(1))), "召唤有礼"), "2~40,801001~10,805001~2 ");
}

TEST_F(OlderFiles, PayForContestsByWhatEverybodyHad)
{
    for (Player* const person : PeopleAround(player))
    {
        Json::Object& totals = person->records.Change(DataSyn::USER_GLOBAL_DATA_SYN, person->id);
        // One point more makes him first in the contest of strength, whichever version the file
        // has, while fightingAll is the same for everybody.
        totals["fightingTeam"] = person == &player ? 101 : 100;
        totals["fightingAll"] = 4000; // 100 points of the war, and 51 in later versions
    }
    // His 75 lie between the two values that 4000 is worth: against 100 points he is only 25th in
    // a file of version 0, against 51 he is first in version 1.
    player.records.Change(DataSyn::MagicSecretData, player.id)["todayScore"] = 75;
    for (const auto& [version, place] : {std::pair(0, "25"), {1, "1"}})
    {
        Player& loaded = PlayerOf(Load(FileOf(version)));
        EXPECT_EQ(Mails(loaded, "战力比拼排名奖励", &Mail::content), "活动结束了，你获得了第1名，请收下奖励。 ");
        EXPECT_EQ(Mails(loaded, "无尽战火排名奖励", &Mail::content),
                  "你在无尽战火中排名第" + std::string(place) + "，这是你的奖励。 ");
    }
}

TEST_F(OlderFiles, HaveResidentsAndStagesOfToday)
{
    const auto chapterOf = [](const Player& owner)
    { return owner.records.Get<MagicChapterInfo>(DataSyn::MagicChapterData, owner.id + "_1"); };
    const auto powerOf = [](const std::vector<MSDungeonInfo>& dungeons)
    {
        std::vector<int64_t> power;
        std::ranges::transform(dungeons, std::back_inserter(power),
                               [](const MSDungeonInfo& dungeon) { return dungeon.enimyTeam->teamFighting; });
        return power;
    };
    player.Give(4, 10'000'000);
    world.Settle();
    // What a load of the present file offers on the next day is the measure for the old file, so
    // both sides have the same date and level.
    const std::vector<int64_t> today = powerOf(WarDungeonsAt(PlayerOf(Load(world.Save())), 1, 1));

    MagicChapterInfo chapter = chapterOf(player);
    // He has chosen a stage and has stars: the conversion is to drop the choice and keep the
    // stars.
    chapter.selectedDungeonIndex = 1;
    chapter.starCount = 3;
    player.records.Set(DataSyn::MagicChapterData, chapter.id, chapter);
    // Stronger residents would show in the stages if these still came from the saved heroes; equal
    // strengths below mean that they don't.
    for (Player* const person : PeopleAround(player))
    {
        if (IsResident(*person))
        {
            person->AddHero(202001, 7, 60); // whom weak ones don't have today
            StoreBestHeroes(*person);
        }
    }
    World& later = Load(FileOf(1));
    Player& loaded = PlayerOf(later);
    chapter = chapterOf(loaded);
    EXPECT_EQ(powerOf(chapter.selectableDungeons), today);
    EXPECT_EQ(chapter.selectedDungeonIndex, -1) << "he may choose again";
    EXPECT_EQ(chapter.starCount, 3);

    // An index chosen after the conversion outlives saving and loading, since the new file isn't
    // taken for an old one.
    chapter.selectedDungeonIndex = 2;
    loaded.records.Set(DataSyn::MagicChapterData, chapter.id, chapter);
    EXPECT_EQ(chapterOf(PlayerOf(Load(later.Save()))).selectedDungeonIndex, 2) << "but only once";
}

TEST_F(OlderFiles, HavePlayersWhoRiseOnceALevelTakesLess)
{
    Json::Object& role = player.records.Change(DataSyn::ROLE_BASE_ITEM, player.id);
    // The numbers are written straight into the record, because Give would raise the level by
    // itself. He has all that level 11 takes and 7 more, so loading makes him 12 with 7 left.
    role["level"] = 11;
    role["exp"] = player.ExperienceFor(11) + 7;
    const int64_t stamina = player.Amount(3);
    const Player& loaded = PlayerOf(Load(FileOf(1)));
    EXPECT_EQ(loaded.records.Number(DataSyn::ROLE_BASE_ITEM, loaded.id, "level"), 12);
    EXPECT_EQ(loaded.records.Number(DataSyn::ROLE_BASE_ITEM, loaded.id, "exp"), 7);
    // upgradeExp lies in another record and has to follow the level; the stamina that a level
    // brings is given too.
    EXPECT_EQ(loaded.records.Number(DataSyn::USER_GAME_DATA, loaded.id, "upgradeExp"), loaded.ExperienceFor(12));
    EXPECT_GT(loaded.Amount(3), stamina);
}

TEST_F(OlderFiles, ChangeWeaponsThatACareerCantUse)
{
    Json::Object& role = player.records.Change(DataSyn::ROLE_BASE_ITEM, player.id);
    role["modeId"] = 100003; // a magician, who has never been given another one
    role["careerType"] = 3;
    const auto carriedIn = [](const World& later)
    { return PlayerOf(later).records.Number(DataSyn::USER_MAGIC, PlayerOf(later).id, "modelId"); };
    // Only the step from version 0 swaps the weapon; in version 1 the same career with 602001 is
    // left alone.
    EXPECT_EQ(carriedIn(Load(FileOf(0))), 602002);
    EXPECT_EQ(carriedIn(Load(FileOf(1))), 602001) << "by then it is his own choice";
}

TEST_F(OlderFiles, KnowWhichFortuneLevelsWereWon)
{
    for (const int32_t level : {140101, 140103})
    {
        SetLevelRecord(player, {.levelId = level, .passStar = 1});
    }
    constexpr int32_t Fortune = 2;
    // Both levels have been passed, but coins are noted for the first one only. Loading fills in
    // 12,000 for 140103 and leaves the 1500 of 140101 as they are.
    TrialOf(player, Fortune).coins = {{140101, 1500}};
    const std::map<int32_t, int32_t> won{{140101, 1500}, {140103, 12'000}};
    EXPECT_EQ(TrialOf(PlayerOf(Load(FileOf(1))), Fortune).coins, won);
}

TEST_F(OlderFiles, HavePiecesThatMadeNothingUnderTheirOldNumber)
{
    player.Give(703001, 7);
    // The pieces move one for one to the other number, and none may stay behind, or he would have
    // them twice.
    const World& later = Load(FileOf(1));
    EXPECT_EQ(PlayerOf(later).Amount(604005), 7);
    EXPECT_EQ(PlayerOf(later).Amount(703001), 0);
}

TEST_F(OlderFiles, HaveCountedMoreDaysThanThereAreGifts)
{
    // Nine days are more than the seven that the reply may show. Gifts 1 and 2 are taken, so the
    // request asks for the third.
    player.states.Load({{"DailyGiftState", {{"days", 9}, {"taken", Json::Array{1, 2}}}}});
    World& later = Load(FileOf(0));
    const auto line = Enter(later, PlayerOf(later));
    DailyGif::DailyGifRequest request;
    request.set_type(DailyGif::GetGif);
    request.set_count(3);
    ASSERT_EQ(line->Ask(MsgDef::MSG_DailyGif, request), 200);
    DailyGif::DailyGifResponse gifts;
    ASSERT_TRUE(gifts.ParseFromString(line->reply.serialized_content()));
    EXPECT_EQ(gifts.count(), 7) << "the client offers none after more days";
}

TEST_F(OlderFiles, HavePlayersWhoReadForAWeekWhatHasChanged)
{
    const auto hasNews = [](ServerLine& line)
    {
        EXPECT_EQ(line.Ask(MsgDef::MSG_NOTICE, NoticeMsg::NoticeRequest()), 200);
        NoticeMsg::NoticeResponse reply;
        reply.ParseFromString(line.reply.serialized_content());
        // Other notices may be in the list, so only the title decides.
        return std::ranges::any_of(reply.notice(), [](const auto& notice) { return notice.tagtitle() == "更新"; });
    };
    World& later = Load(FileOf(0));
    Announce(later.services);
    const auto line = Enter(later, PlayerOf(later));
    EXPECT_TRUE(hasNews(*line));
    // Loaded on the 17th at 10:00, he has the notice for seven days; this is an hour beyond them.
    later.clock.Set("2026-12-24T11:00:00");
    EXPECT_FALSE(hasNews(*line));
    // A player made now would have a whole week before him if the week began with entering. He
    // sees nothing, since he comes from no older file.
    line->Enter(later.AddPlayer(later.AddAccount("b", "1"), 1, "阿贵", 1), {});
    EXPECT_FALSE(hasNews(*line)) << "he knows nothing else";
}
