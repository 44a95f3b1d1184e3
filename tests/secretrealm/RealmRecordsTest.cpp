/*
 * Checks what the client makes of the secret realm records and tables, without opening a screen.
 * Most tests feed records through Sync, each with a type, a JSON text and, where it matters, a
 * version and an action, and then ask the holders or GroupSecretUtil for the result. The action
 * decides whether a record is listed or announced, and the version is what later requests report
 * back. The rules for prices need no player and are checked on a configuration built by hand.
 */
#include "core/UIEventMgr.h"
#include "guild/secretrealm/GroupSecretHolders.h"
#include "guild/secretrealm/GroupSecretTables.h"
#include "guild/secretrealm/GroupSecretUtil.h"
#include "guild/secretrealm/GroupSecretVersionData.h"
#include "guild/secretrealm/GroupSecretViewDataMgr.h"
#include "playerdata/HeroRecords.h"
#include "support/PlayerTest.h"
#include "util/Format.h"
#include "util/Json.h"
#include "util/TimeUtil.h"

namespace
{

SecretBaseInfoSynDataHolder& Realms()
{
    return SecretBaseInfoSynDataHolder::Instance();
}

// Joins the ids in list order with a space after each, the last included, so one comparison covers
// both the members and their order.
std::string IdsOfRealms()
{
    std::string ids;
    for (const auto& realm : Realms().GetAllSecretInfo())
    {
        ids += realm->Id() + " ";
    }
    return ids;
}

} // namespace

TEST_F(PlayerTest, RealmsAreHeldByIdAndListedInTheirOrder)
{
    // Before anything arrives the list already holds one placeholder.
    EXPECT_EQ(IdsOfRealms(), "000 ");
    // The order sent differs from the order expected. The finished realm comes first, then the
    // newer before the older (20 before 10), then the enemy's and the placeholders. The one sent
    // by UPDATE_SINGLE is held by id but not listed, and the text that isn't JSON leaves no realm
    // behind.
    Sync({{DataSyn::SECRETAREA_BASE_INFO, R"({"id":"old","myIndex":1,"creatTime":10})", 1, DataSyn::ADD_SINGLE},
          {DataSyn::SECRETAREA_BASE_INFO, R"({"id":"new","myIndex":3,"creatTime":20})", 2, DataSyn::UPDATE_LIST},
          {DataSyn::SECRETAREA_BASE_INFO, R"({"id":"done","myIndex":1,"isFinish":true})", 3, DataSyn::ADD_SINGLE},
          {DataSyn::SECRETAREA_BASE_INFO, R"({"id":"enemy"})", 4, DataSyn::ADD_SINGLE},
          {DataSyn::SECRETAREA_BASE_INFO, R"({"id":"invited"})", 5, DataSyn::UPDATE_SINGLE},
          {DataSyn::SECRETAREA_BASE_INFO, "no realm", 6, DataSyn::ADD_SINGLE}});
    GroupSecretViewDataMgr::Instance().GenEmptyEnemy(4);
    EXPECT_EQ(IdsOfRealms(), "done new old enemy 001 000 ");
    // Owned are the three with a myIndex: done, new and old.
    EXPECT_EQ(Realms().CalOwnedSecret(), 3);
    EXPECT_EQ(Realms().GetEnemySecretId(), "enemy");
    EXPECT_EQ(Realms().GetSecretBaseInfoData("invited")->Owner(), GroupSecretOwner::Enemy);
    EXPECT_EQ(Realms().GetSecretBaseInfoData("new")->Owner(), GroupSecretOwner::GroupMember);
    EXPECT_EQ(Realms().GetSecretBaseInfoData("nobody's"), nullptr);

    Sync({{DataSyn::SECRETAREA_BASE_INFO, R"({"id":"enemy"})", 7, DataSyn::REMOVE_SINGLE}});
    // The invited realm is still held and has an enemy owner too, yet it doesn't move up into the
    // place of the removed one.
    EXPECT_EQ(Realms().GetEnemySecretInfo(), nullptr);
    EXPECT_EQ(Realms().GetEnemySecretId(), "");
}

TEST_F(PlayerTest, RequestsTellWhatIsKnownOfTheRealms)
{
    Sync({{DataSyn::SECRETAREA_DEFEND_TEAM_INFO, R"({"id":"r1","version":3})", 1, DataSyn::ADD_SINGLE},
          {DataSyn::SECRETAREA_DEFEND_TEAM_INFO,
           R"({"id":"r9","version":2,"map":{"2":{"index":2,"isBeat":true,"teamInfo":{"name":"甲",
           "heroBaseInfo":[{"id":"h1","pos":4,"heroLeftInfo":{"life":5,"maxLife":10}}]}}}})",
           2, DataSyn::ADD_SINGLE}});
    // Builds the request's versions anew at each call, so the same lambda shows them before and
    // after a Sync.
    const auto versions = [] { return *Json::ParseObject(GroupSecretVersionData::getVersionAsJson()); };
    EXPECT_EQ(versions().at("enemyVersion"), 0);
    // r1, r9 and the guild's members. No realm is matched yet, so r9 counts as an ordinary one and
    // enemyVersion is 0.
    EXPECT_EQ(versions().at("map").as_object().size(), 3u);

    // Once r9 is the matched realm, its version 2 moves from the map to enemyVersion, and the map
    // shrinks from three entries to two.
    Sync({{DataSyn::SECRETAREA_USER_INFO, R"({"matchSecretId":"r9"})"},
          {DataSyn::SECRETAREA_DEF_RECORD, R"({"id":0})", 5, DataSyn::ADD_SINGLE}});
    EXPECT_EQ(versions().at("enemyVersion"), 2);
    EXPECT_EQ(versions().at("map").as_object().size(), 2u) << "r1 and the guild's members";
    EXPECT_EQ(versions().at("defendRecordVersion"), 5);

    const auto team = SecretTeamInfoSynDataHolder::Instance().GetSecretTeamInfoData("r9");
    // Only place 2 was sent. An empty place gives null, so callers have to check before they use
    // it.
    EXPECT_EQ(team->At(1), nullptr);
    EXPECT_TRUE(team->At(2)->isBeat);
    EXPECT_EQ(team->At(2)->teamInfo.heroBaseInfo.at(0).heroLeftInfo->life, 5);
    EXPECT_EQ(team->At(2)->teamInfo.GetHeroPosition().at("h1"), 4);
    EXPECT_EQ(GroupSecretUtil::GetPower(team.get()), 0) << "nobody stands in the owner's place";
}

TEST_F(PlayerTest, OnlyAWholeListOfAttacksIsNews)
{
    int32_t heard = 0;
    RemovalActions listening;
    listening += UIEventMgr::Register(DefendRecordEvent::REOCRD_UPDATE, [&heard] { ++heard; });
    // A reference to the holder's list, so the later check sees what the second Sync has put
    // there.
    const auto& attacks = GroupSecretDefendRecordDataHolder::Instance().GetRecordList();
    // A single record is neither announced nor listed. The same id sent as a list afterwards does
    // both.
    Sync({{DataSyn::SECRETAREA_DEF_RECORD, R"({"id":7})", 2, DataSyn::ADD_SINGLE}});
    EXPECT_EQ(std::pair(heard, attacks.size()), std::pair(0, size_t{0}));
    Sync({{DataSyn::SECRETAREA_DEF_RECORD,
           R"({"id":7,"zoneId":3,"zoneName":"东海","groupName":"蓬莱","robTime":1700000000000,"hasKey":true})", 3,
           DataSyn::UPDATE_LIST}});
    EXPECT_EQ(std::pair(heard, attacks.size()), std::pair(1, size_t{1}));
    const auto attack = GroupSecretDefendRecordDataHolder::Instance().GetDefendRecord(7);
    EXPECT_EQ(attack->ServerInfoAndGroupName(), "3服 东海 蓬莱");
    // Milliseconds since 1970 don't fit into 32 bits, so the value must stay 64 bits wide from the
    // JSON to the field.
    EXPECT_EQ(attack->robTime, 1'700'000'000'000);
}

TEST_F(PlayerTest, HeroesAreFreeOrDefendOrHaveFought)
{
    Sync({{DataSyn::USER_DATA, R"({"userId":"me"})"},
          {DataSyn::USER_HEROS, R"({"userId":"me","heroIds":["me","a","b","c","d"]})"},
          Base("me", 100001, 20),
          Base("a", 301001, 10),
          Base("b", 301002, 9),
          Base("c", 301003, 20),
          Base("d", 301004, 20)});
    // Level 10 is just enough and 9 is not: of the five, the player, a, c and d count.
    EXPECT_EQ(GroupSecretUtil::GetLessHeroCount(), 4) << "b is too weak";
    Sync({{DataSyn::SECRETAREA_TEAM_INFO,
           R"({"userId":"me","defendHeroList":["me","a","c"],"useHeroMap":{"d":{"life":12,"energy":3,"maxLife":40,
           "maxEnergy":1000}}})"}});
    // Two fewer than before, which is as many as the heroes a and c who now defend. The player is
    // in the defenders' list as well.
    EXPECT_EQ(GroupSecretUtil::GetLessHeroCount(), 2);
    const UserGroupSecretTeamDataHolder& holder = UserGroupSecretTeamDataHolder::Instance();
    EXPECT_EQ(holder.GetTeamData().DefendHeroListNoUserID(), (std::vector<std::string>{"a", "c"}));
    // Leaves out the player and those passed in, here c, so only a remains.
    EXPECT_EQ(holder.GetTeamData().DefendHeroListNoCurSecret({"c"}), std::vector<std::string>{"a"});
    // Defending leaves no wounds: a has no entry, while d, who has fought, has one.
    EXPECT_EQ(holder.GetHeroLeftInfo("a"), nullptr);
    EXPECT_EQ(holder.GetAllHeroLeftInfo().at("d")->curLife, 12);

    // The list is copied, because the filter shortens the one it is given.
    auto heroes = GameData::Instance().getAllHeroList();
    GroupSecretUtil::FilerHeroList(heroes);
    EXPECT_EQ(heroes.size(), 3u);
}

TEST(SecretRealmRules, PricesGoOnWithTheLastOne)
{
    // The count of earlier purchases picks the entry: 0 gives 100, 2 gives 500, and 3 is past the
    // end and stays with 500. A negative count gives 0.
    const GroupSecretBaseCfg rules{.matchPrice = "100,200,500", .buyKeyPrice = "10,20,50", .buyKeyAdd = "1,2,3"};
    const int32_t expected[][4] = {{0, 100, 10, 1}, {2, 500, 50, 3}, {3, 500, 50, 3}, {-1, 0, 0, 0}};
    for (const auto& [count, match, price, keys] : expected)
    {
        EXPECT_EQ(rules.CalMatchPriceByCount(count), match) << count;
        EXPECT_EQ(rules.CalBuyKeyCost(count), price) << count;
        EXPECT_EQ(rules.CalBuyKeyAdd(count), keys) << count;
    }
    EXPECT_TRUE(rules.CanBuyKey(3)) << "once more than there are prices";
    EXPECT_FALSE(rules.CanBuyKey(4));
    // Without any prices the same limit holds: a count of 0 is still allowed, and the cost is 0.
    EXPECT_TRUE(GroupSecretBaseCfg().CanBuyKey(0));
    EXPECT_EQ(GroupSecretBaseCfg().CalBuyKeyCost(0), 0);
}

TEST_F(PlayerTest, ARealmYieldsByItsRowAndThePlayersLevel)
{
    Sync({{DataSyn::USER_DATA, R"({"userId":"me"})"}, Base("me", 100001, 25)});
    const auto resource = GroupSecretUtil::GetCfgByResTypeAndGrid(GroupSecretResType::Exp, GroupSecretResGrid::Two);
    // The row is dereferenced next, so the test must stop here if it is missing.
    ASSERT_TRUE(resource);
    EXPECT_EQ(resource->id, 5);
    // The player's level 25 needs no row of its own; the row for level 20 serves.
    EXPECT_EQ(GroupSecretUtil::GetLevelGetResCfg(*resource)->level, 20);
    EXPECT_EQ(GroupSecretUtil::GetCfgByResTypeAndGrid(GroupSecretResType::None, GroupSecretResGrid::One), nullptr);
    EXPECT_EQ(GroupSecretResourceCfgHelper::Instance().GetCfgMatchType(3)->id, 7);
    // An unknown match type gives a row with id 0, whereas the lookup by type and grid gives null.
    // Callers must test for the right one.
    EXPECT_EQ(GroupSecretResourceCfgHelper::Instance().GetCfgMatchType(9)->id, 0);
    EXPECT_EQ(GroupSecretMemberAdditionCfgHelper::Instance().GetAddtionString(3), "25%");
    EXPECT_EQ(GroupSecretMemberAdditionCfgHelper::Instance().GetAddtionString(4), "");
    EXPECT_EQ(GroupSecretViewTypeCfgHelper::Instance().GetCfgMatchType(3)->className, "");
}

TEST_F(PlayerTest, TheTipSaysWhenKeysCome)
{
    EXPECT_EQ(GroupSecretUtil::GetTimeStr(3725), "01:02:05");
    // 90,000 seconds are 25 hours. The whole day is dropped and one hour remains.
    EXPECT_EQ(GroupSecretUtil::GetTimeStr(90000), "01:00:00");

    // One comes each half hour, up to five.
    const auto player = [](int32_t keys, int64_t minutesAgo)
    {
        // The time is counted back from the server's clock, so the waits come out the same
        // whenever the test runs. Doubled braces stand for single ones in the format.
        return Record{DataSyn::SECRETAREA_USER_INFO,
                      FormatText(R"({{"keyCount":{0},"buyKeyTimes":2,"lastRecoveryTime":{1}}})", keys,
                                 TimeUtil::GetServerTime() - minutesAgo * TimeUtil::ONE_MINUTE_MILLIS)};
    };
    // Ten minutes of thirty are over, so the next key comes in 20. Two are missing to five, and
    // the last comes 30 minutes later, in 50.
    Sync({player(3, 10)});
    const std::string waiting = GroupSecretUtil::GetTips();
    EXPECT_NE(waiting.find("00:20:00"), std::string::npos) << waiting;
    EXPECT_NE(waiting.find("00:50:00"), std::string::npos) << waiting;
    EXPECT_NE(waiting.find("2/12"), std::string::npos) << waiting;
    // Forty minutes are more than one interval. The wait stops at zero and doesn't turn negative.
    Sync({player(3, 40)});
    EXPECT_NE(GroupSecretUtil::GetTips().find("00:00:00"), std::string::npos) << "overdue";
    // With all five keys there is nothing to wait for, so the countdown must be gone.
    Sync({player(5, 10)});
    EXPECT_EQ(GroupSecretUtil::GetTips().find("00:20:00"), std::string::npos);
}
