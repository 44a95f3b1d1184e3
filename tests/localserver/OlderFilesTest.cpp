#include "ServiceTest.h"

#include "localserver/People.h"
#include "localserver/services/Notices.h"
#include "playerdata/EquipDataHolder.h"
#include "protocol/DailyGif/DailyGif.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/NoticeMsg/NoticeMsg.pb.h"

using namespace localserver;

namespace
{

/// Players whose files an earlier version has written.
class OlderFiles : public ServiceTest
{
protected:
    /// Of the present world's players, by their accounts.
    static Json::Object& StatesIn(Json::Object& file, std::string_view account)
    {
        auto& accounts = file.at("accounts").as_array();
        const auto found = std::ranges::find_if(accounts, [account](const Json::Value& each)
                                                { return each.as_object().at("id").as_string() == account; });
        return found->as_object().at("players").as_array()[0].as_object().at("states").as_object();
    }
    /// He is in the game at a server that has read the file.
    Player& Load(const Json::Object& file)
    {
        later.clock.Set("2026-12-17T10:00:00");
        later.clock.Stop();
        later.Load(file);
        Player& loaded = *later.FindPlayer("a", 1);
        m_laterLine->Enter(loaded, {});
        return loaded;
    }

    World later;
    const std::shared_ptr<ServerLine> m_laterLine = std::make_shared<ServerLine>(later);
};

} // namespace

TEST_F(OlderFiles, GiveBackWhatAttachLevelsTookOnce)
{
    const std::string hero = player.id + "_201001";
    player.records.Set(DataSyn::EQUIP_ITEM, "piece",
                       EquipItem{.id = "piece", .ownerId = hero, .modelId = 700001, .level = 3, .exp = 130});
    const int64_t materials = player.Amount(804001);
    Json::Object file = world.Save();
    StatesIn(file, "a").erase("AttachState");
    // Of 100, 200 and 130 points the level still takes 30: eight materials of 50 come back.
    Player& loaded = Load(file);
    EXPECT_EQ(loaded.Amount(804001), materials + 8);
    const auto piece = loaded.records.Get<EquipItem>(DataSyn::EQUIP_ITEM, "piece");
    EXPECT_EQ(piece.level, 3);
    EXPECT_EQ(piece.exp, 0);
    loaded.Complete();
    EXPECT_EQ(loaded.Amount(804001), materials + 8);
}

TEST_F(OlderFiles, HaveCountedMoreDaysThanThereAreGifts)
{
    Json::Object file = world.Save();
    StatesIn(file, "a")["DailyGiftState"] = {{"days", 9}, {"taken", Json::Array{1, 2}}};
    Load(file);
    DailyGif::DailyGifRequest request;
    request.set_type(DailyGif::GetGif);
    request.set_count(3);
    ASSERT_EQ(m_laterLine->Ask(MsgDef::MSG_DailyGif, request), 200);
    DailyGif::DailyGifResponse gifts;
    ASSERT_TRUE(gifts.ParseFromString(m_laterLine->reply.serialized_content()));
    EXPECT_EQ(gifts.count(), 7) << "the client offers none after more days";
}

TEST_F(OlderFiles, HavePlayersWhoReadForAWeekWhatHasChanged)
{
    const auto hasNews = [](ServerLine& line)
    {
        EXPECT_EQ(line.Ask(MsgDef::MSG_NOTICE, NoticeMsg::NoticeRequest()), 200);
        NoticeMsg::NoticeResponse reply;
        reply.ParseFromString(line.reply.serialized_content());
        return std::ranges::any_of(reply.notice(), [](const auto& notice) { return notice.tagtitle() == "更新"; });
    };
    Json::Object file = world.Save();
    StatesIn(file, "a").erase("ChangesState");
    Announce(later.services);
    Load(file);
    EXPECT_TRUE(hasNews(*m_laterLine));
    later.clock.Set("2026-12-24T11:00:00");
    EXPECT_FALSE(hasNews(*m_laterLine));
    m_laterLine->Enter(later.AddPlayer(later.AddAccount("b", "1"), 1, "阿贵", 1), {});
    EXPECT_FALSE(hasNews(*m_laterLine)) << "he knows nothing else";
}

TEST_F(OlderFiles, HaveResidentsWhoCatchUp)
{
    const auto powerIn = [](World& place) { return ProfileOf(*FindPerson(place, "resident1_1")).fighting; };
    PeopleAround(player);
    const int64_t power = powerIn(world);
    Player& resident = *FindPerson(world, "resident1_1");
    for (const std::string& role : resident.records.Ids(DataSyn::ROLE_BASE_ITEM))
    {
        resident.SetHero(role, "level", 10);
    }
    ASSERT_LT(powerIn(world), power);
    Json::Object file = world.Save();
    StatesIn(file, "resident1").erase("ResidentState");
    PeopleAround(Load(file));
    EXPECT_GE(powerIn(later), power);
}
