/*
 * Plays a guild's secret realms from both sides: opening, defending and collecting one's own, and
 * searching for and attacking those of others. Open and Attack send line-ups, the clock makes
 * realms yield, and the records hold what the player may see of a realm, its team and his keys.
 * Moving the clock and running delayed work are separate steps: Wait does the first, LetTimePass
 * the second. Many checks ask for the main view in between, and then read the record.
 */
#include "battle/BattleEnums.h"
#include "campaign/CopyCfg.h"
#include "guild/secretrealm/GroupSecretRecords.h"
#include "localserver/Armies.h"
#include "localserver/Guilds.h"
#include "localserver/People.h"
#include "localserver/services/Lineups.h"
#include "playerdata/HeroRecords.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupSecret/groupSecret.pb.h"
#include "tests/localserver/ServiceTest.h"
#include "util/TimeUtil.h"

#include <algorithm>

using namespace groupSecret;

namespace
{

class SecretRealms : public ServiceTest
{
protected:
    SecretRealms()
    {
        localserver::PeopleAround(player); // the residents come
        player.SetHero(player.id, "level", 20);
        localserver::Join(player, *localserver::FindGuild(world, "1001"), 1);
        // Tiles beyond the first depend on the VIP level, and several tests open or join a second
        // realm.
        player.SetVip(1); // four tiles
        hero = player.AddHero(203001, 1, 20);
        weakling = player.AddHero(202001, 1, 9);
        // Set last, so the queue holds no work that the lines above may have scheduled. Later work
        // waits in it until LetTimePass.
        world.after = [this](std::chrono::milliseconds, std::function<void()> work)
        { later.push_back(std::move(work)); };
    }

    // The type of the enum picks between this and the next overload, and with it the message id.
    // Both hide the template of the base class, which is why that one is called by its full name.
    GroupSecretCommonRspMsg Ask(RequestType type, const std::function<void(GroupSecretCommonReqMsg&)>& complete = {})
    {
        GroupSecretCommonReqMsg request;
        request.set_reqtype(type);
        if (complete)
        {
            complete(request);
        }
        return ServiceTest::Ask<GroupSecretCommonRspMsg>(MsgDef::MSG_GROUP_SECRET, request);
    }
    GroupSecretMatchCommonRspMsg Ask(MatchRequestType type,
                                     const std::function<void(GroupSecretMatchCommonReqMsg&)>& complete = {})
    {
        GroupSecretMatchCommonReqMsg request;
        request.set_reqtype(type);
        if (complete)
        {
            complete(request);
        }
        return ServiceTest::Ask<GroupSecretMatchCommonRspMsg>(MsgDef::MSG_GROUP_SECRET_MATCH, request);
    }

    // A template, because the requests for opening, joining, changing and attacking each bring a
    // list of their own, and only Add, set_heroid and set_pos are needed.
    template <class Lineup>
    void Write(const std::vector<std::string>& roles, Lineup& lineup) const
    {
        for (size_t i = 0; i < roles.size(); ++i)
        {
            auto& place = *lineup.Add();
            place.set_heroid(roles[i]);
            // The place follows from the order of the ids: the first stands at 0.
            place.set_pos(static_cast<int32_t>(i));
        }
    }
    // The reply carries the new realm's id for a success and its tips for a refusal, so tests read
    // one or the other.
    GroupSecretCommonRspMsg Open(int32_t tile, const std::vector<std::string>& roles, int32_t resource = 1)
    {
        return Ask(CREATE_GROUP_SECRET,
                   [&](GroupSecretCommonReqMsg& request)
                   {
                       request.mutable_createreqmsg()->set_secretcfgid(resource);
                       request.mutable_createreqmsg()->set_mainpos(tile);
                       Write(roles, *request.mutable_createreqmsg()->mutable_teamheroid());
                   });
    }
    // Works for the owner and for a helper alike; the server pays whoever asks.
    GroupSecretCommonRspMsg Collect(const std::string& realm)
    {
        return Ask(GET_GROUP_SECRET_REWARD,
                   [&](GroupSecretCommonReqMsg& request) { request.mutable_getrewardreqmsg()->set_id(realm); });
    }

    GroupSecretMatchCommonRspMsg Attack(int32_t index)
    {
        return Ask(ATTACK_ENEMY_START,
                   [&](GroupSecretMatchCommonReqMsg& request)
                   {
                       request.mutable_attackstartreq()->set_index(index);
                       // The player fights alone here, so one entry for his own life is enough in
                       // Report.
                       Write({player.id}, *request.mutable_attackstartreq()->mutable_herolist());
                   });
    }
    /// How much life the player and the realm's owner have left.
    GroupSecretMatchCommonRspMsg Report(int32_t own, int32_t others)
    {
        return Ask(ATTACK_ENEMY_END,
                   [&](GroupSecretMatchCommonReqMsg& request)
                   {
                       auto& end = *request.mutable_attackendreq();
                       end.set_index(MAIN);
                       end.add_myleft()->set_id(player.id);
                       end.mutable_myleft(0)->set_leftlife(own);
                       end.mutable_myleft(0)->set_leftenergy(3);
                       // The owner's id comes from the realm that was matched last. There must be
                       // one with somebody at MAIN, so this is for use after SEARCHING_ENEMY.
                       end.add_enemyleft()->set_id(Team(Keys().matchSecretId).At(MAIN)->teamInfo.userId);
                       end.mutable_enemyleft(0)->set_leftlife(others);
                       end.mutable_enemyleft(0)->set_leftenergy(0);
                   });
    }

    // Moves the clock without settling the world or running what is queued.
    void Wait(int32_t minutes) { world.clock.Set(world.clock.Now() + minutes * TimeUtil::ONE_MINUTE_MILLIS); }
    /// What the server does later on by itself.
    void LetTimePass()
    {
        // Takes the queue away before running it, so work that schedules more fills a new one for
        // the next call. The clock stays where it is, and so realms gather nothing by this.
        for (const auto& work : std::exchange(later, {}))
        {
            work();
        }
    }

    SecretBaseInfoSynData Realm(const std::string& id) const
    {
        return player.records.Get<SecretBaseInfoSynData>(DataSyn::SECRETAREA_BASE_INFO, id);
    }
    SecretTeamInfoSynData Team(const std::string& id) const
    {
        return player.records.Get<SecretTeamInfoSynData>(DataSyn::SECRETAREA_DEFEND_TEAM_INFO, id);
    }
    UserGroupSecretBaseData Keys() const
    {
        return player.records.Get<UserGroupSecretBaseData>(DataSyn::SECRETAREA_USER_INFO, player.id);
    }
    std::vector<std::string> Defending() const
    {
        return player.records.Get<UserGroupSecretTeamData>(DataSyn::SECRETAREA_TEAM_INFO, player.id).defendHeroList;
    }

    // Level 20, high enough to defend a realm.
    std::string hero;
    // Level 9, which a realm refuses.
    std::string weakling;
    std::vector<std::function<void()>> later;
};

} // namespace

TEST_F(SecretRealms, ARealmGathersUntilItIsCollected)
{
    EXPECT_EQ(Open(1, {player.id, weakling}).tipmsg(), "英雄等级不足");
    // A line-up without the player himself isn't accepted.
    EXPECT_EQ(Open(1, {hero}).tipmsg(), "阵容无效");
    player.SetVip(0);
    // Without VIP level 1 the second tile is closed to him.
    EXPECT_EQ(Open(2, {player.id}).tipmsg(), "这个位置不能开启秘境");
    player.SetVip(1);
    EXPECT_EQ(Open(1, {player.id}, 99).tipmsg(), "没有这样的秘境");

    const std::string id = Open(2, {player.id, hero}).createrspmsg().id();
    EXPECT_EQ(Realm(id).mainPos, 2);
    EXPECT_EQ(Realm(id).myIndex, MAIN);
    EXPECT_EQ(Defending(), (std::vector<std::string>{player.id, hero}));
    EXPECT_TRUE(Team(id).At(MAIN)->teamInfo.heroBaseInfo.at(0).isMainRole);
    EXPECT_EQ(Open(2, {player.id}).tipmsg(), "这个位置不能开启秘境");
    // Tile 1 is free, but the hero already stands in the realm on tile 2.
    EXPECT_EQ(Open(1, {player.id, hero}).tipmsg(), "该英雄正在驻守其他秘境");
    EXPECT_EQ(Collect(id).tipmsg(), "秘境还没有完成");

    Wait(15);
    // The yield in the record is read after this request, since Wait alone only moves the clock.
    Ask(OPEN_MAIN_VIEW);
    EXPECT_EQ(Realm(id).getRes, 20000) << "half of what it yields at this level";
    Wait(15);
    Ask(OPEN_MAIN_VIEW);
    EXPECT_TRUE(Realm(id).isFinish);
    EXPECT_EQ(Lit(145), id + " ");
    // Four tiles less the one on which his realm lies, even though that realm is finished.
    EXPECT_EQ(Lit(164), "1 3 4 ") << "where he can open others";
    localserver::Leave(player);
    // Marks are worked out anew when the world settles; without it the check would see those from
    // before he left.
    world.Settle();
    EXPECT_FALSE(IsLit(145)) << "no way leads there";
    localserver::Join(player, *localserver::FindGuild(world, "1001"), 1);
    world.Settle();
    EXPECT_TRUE(IsLit(145));
    const int64_t coins = player.Amount(1);
    // A copy, so that what the guild gains by the collecting can be compared with it.
    const GroupBaseData before = localserver::GuildOf(player)->data;
    EXPECT_GT(Realm(id).getGS, 0);
    // Worked out beforehand, because collecting removes the realm's record along with its getGS.
    const int32_t supplies = before.supplies + Realm(id).getGS;
    EXPECT_TRUE(Collect(id).issuccess());
    EXPECT_EQ(player.Amount(1), coins + 40000);
    EXPECT_EQ(localserver::GuildOf(player)->data.supplies, supplies);
    EXPECT_GT(localserver::GuildOf(player)->data.groupExp, before.groupExp);
    EXPECT_EQ(player.Amount(806003), 0) << "it is the guild's";
    EXPECT_EQ(player.records.Find(DataSyn::SECRETAREA_BASE_INFO, id), nullptr);
    // Collecting also frees the heroes for other realms.
    EXPECT_TRUE(Defending().empty());
    EXPECT_FALSE(Collect(id).issuccess());
}

TEST_F(SecretRealms, GuildMatesHelpAndAreHelped)
{
    const std::string own = Open(1, {player.id}).createrspmsg().id();
    std::vector<std::string> mates;
    for (const auto& member : localserver::GuildOf(player)->members)
    {
        if (member->userId != player.id)
        {
            mates.push_back(member->userId);
        }
    }
    const auto invite = [&](GroupSecretCommonReqMsg& request)
    {
        request.mutable_invitereqmsg()->set_id(own);
        request.mutable_invitereqmsg()->set_message("#来帮忙");
        for (size_t i = 0; i < 3; ++i)
        {
            // at() throws if the guild has fewer than three other members, instead of inviting an
            // empty id.
            request.mutable_invitereqmsg()->add_memberid(mates.at(i));
        }
    };
    EXPECT_TRUE(Ask(INVITE_MEMBER_DEFEND, invite).issuccess());
    const auto said = Pushed<ChatService::MsgChatResponse>(MsgDef::MSG_CHAT).listmessage(0);
    EXPECT_EQ(said.attachitem(0).type(), 5);
    EXPECT_EQ(said.attachitem(0).id(), own);
    EXPECT_TRUE(said.attachitem(0).extrainfo().starts_with("0:1;1:"));
    LetTimePass(); // an attack as well
    // The player and two mates fill the three places, so one of the three invited finds none left.
    EXPECT_EQ(Team(own).map.size(), 3u) << "the third one comes too late";
    EXPECT_EQ(Realm(own).additionPct, 2500);
    EXPECT_EQ(Ask(INVITE_MEMBER_DEFEND, invite).tipmsg(), "驻守的人已经满了");

    // Each day somebody asks for help.
    Ask(OPEN_MAIN_VIEW);
    // Opening the view schedules the call for help, and it is said when the queue runs.
    LetTimePass();
    const auto call = Pushed<ChatService::MsgChatResponse>(MsgDef::MSG_CHAT).listmessage(0).attachitem(0);
    EXPECT_NE(call.id(), own);
    const auto shown = Ask(GET_INVITE_SECRET_INFO, [&](GroupSecretCommonReqMsg& request)
                           { request.mutable_invitesecretinforeqmsg()->set_id(call.id()); });
    EXPECT_EQ(shown.invitesecretinforspmsg().id(), call.id());
    const auto sent = Pushed<DataSyn::MsgDataSynList>(MsgDef::MSG_DATA_SYN);
    // He is sent two updates about the realm to look at, but his own records stay without it until
    // he joins.
    EXPECT_EQ(sent.msgdatasyn_size(), 2);
    EXPECT_EQ(sent.msgdatasyn(0).synoptype(), DataSyn::UPDATE_SINGLE);
    EXPECT_EQ(player.records.Find(DataSyn::SECRETAREA_BASE_INFO, call.id()), nullptr) << "it isn't his";

    const auto join = [&](int32_t index)
    {
        return Ask(JOIN_SECRET_DEFEND,
                   [&](GroupSecretCommonReqMsg& request)
                   {
                       request.mutable_joinreqmsg()->set_id(call.id());
                       request.mutable_joinreqmsg()->set_index(index);
                       Write({player.id, hero}, *request.mutable_joinreqmsg()->mutable_heroid());
                   });
    };
    // Puts an empty list in front of the two updates seen above. The next check can then pass only
    // if the refused request sent them again.
    player.Push(MsgDef::MSG_DATA_SYN, DataSyn::MsgDataSynList()); // something else
    EXPECT_EQ(join(MAIN).tipmsg(), "这个位置已经有人驻守");
    EXPECT_EQ(Pushed<DataSyn::MsgDataSynList>(MsgDef::MSG_DATA_SYN).msgdatasyn_size(), 2) << "he sees by whom";
    // He already stands in his own realm on tile 1, and that doesn't keep him from helping here
    // with himself and the hero.
    EXPECT_TRUE(join(RIGHT).issuccess());
    EXPECT_EQ(Realm(call.id()).myIndex, RIGHT);
    // A realm he helps to defend takes up one of his own tiles, and tile 1 is in use.
    EXPECT_EQ(Realm(call.id()).mainPos, 2) << "his first free tile";
    EXPECT_EQ(join(LEFT).tipmsg(), "你已经在驻守这个秘境");

    // Another team, without who defended before.
    const auto changed = Ask(CHANGE_DEFEND_TEAM,
                             [&](GroupSecretCommonReqMsg& request)
                             {
                                 request.mutable_changeteamreqmsg()->set_id(call.id());
                                 Write({player.id}, *request.mutable_changeteamreqmsg()->mutable_teamheroid());
                             });
    EXPECT_TRUE(changed.issuccess());
    // The hero is released. The player stands in two realms and is listed once.
    EXPECT_EQ(Defending(), std::vector<std::string>{player.id});

    // Whoever leaves the guild still gets what his realms yield.
    world.services.chatLines.at("realm")(player, {});
    localserver::Leave(player);
    EXPECT_TRUE(Collect(own).issuccess());
    EXPECT_TRUE(Collect(call.id()).issuccess());
}

TEST_F(SecretRealms, ARealmPaysForTheTimeThatOneWasThere)
{
    const std::string realm = Open(1, {player.id}).createrspmsg().id(); // 40,000 coins in half an hour
    localserver::Player& mate = world.AddPlayer(world.AddAccount("b", "1"), 1, "阿宁", 0, 20);
    localserver::Join(mate, *localserver::FindGuild(world, "1001"), 4);
    // The requests that follow come from the mate, until PlayAs changes it again.
    PlayAs(mate);
    // Half of the realm's 30 minutes pass before the mate joins, so he is there for the other
    // half.
    Wait(15);
    const auto joined = Ask(JOIN_SECRET_DEFEND,
                            [&](GroupSecretCommonReqMsg& request)
                            {
                                request.mutable_joinreqmsg()->set_id(realm);
                                request.mutable_joinreqmsg()->set_index(LEFT);
                                auto& place = *request.mutable_joinreqmsg()->add_heroid();
                                place.set_heroid(mate.id);
                                place.set_pos(0);
                            });
    EXPECT_TRUE(joined.issuccess()) << joined.tipmsg();
    Wait(15);
    // With a helper the 40,000 coins grow by a tenth to 44,000 for the owner, and the mate gets
    // half of that, 22,000. His 2 gold are half of 5 without the fraction. The mate collects
    // first, which must leave the realm in place for its owner.
    for (const auto& [defender, coins, gold] : {std::tuple(&mate, 22'000, 2), {&player, 44'000, 5}})
    {
        PlayAs(*defender);
        const std::pair before(defender->Amount(1), defender->Amount(2));
        EXPECT_TRUE(Collect(realm).issuccess());
        EXPECT_EQ(defender->Amount(1), before.first + coins);
        EXPECT_EQ(defender->Amount(2), before.second + gold);
    }
}

TEST_F(SecretRealms, AttacksBringKeys)
{
    const std::string first = Open(1, {player.id}, 4).createrspmsg().id();
    // The realm is finished before the queued work runs, so an attack scheduled at its opening
    // finds nothing to rob.
    Wait(30);
    EXPECT_EQ(Keys().keyCount, 5);
    LetTimePass();
    EXPECT_TRUE(player.records.Ids(DataSyn::SECRETAREA_DEF_RECORD).empty()) << "it was over";
    // This one is still running when the queue runs, and so it is attacked.
    Open(2, {player.id}, 6);
    LetTimePass();
    Ask(OPEN_MAIN_VIEW);
    // Attacks are kept under their place in the list, with the latest at "0".
    const auto attack = player.records.Get<DefendRecord>(DataSyn::SECRETAREA_DEF_RECORD, "0");
    EXPECT_TRUE(attack.hasKey);
    EXPECT_EQ(attack.secretId, 6);
    EXPECT_GT(attack.robRes, 0);
    const auto collect = [&](GroupSecretCommonReqMsg& request) { request.mutable_getdefendrewardreqmsg()->set_id(0); };
    EXPECT_EQ(Ask(GET_DEFEDN_REWARD, collect).getdefendrewardrspmsg().getdefendrewardkeynum(), 1);
    EXPECT_EQ(Keys().keyCount, 6);
    // The id is left at its default of 0, which is the same attack; its key has been taken
    // already.
    EXPECT_FALSE(Ask(GET_DEFEDN_REWARD, [](auto& request) { request.mutable_getdefendrewardreqmsg(); }).issuccess());
    // Tile 1 has to be free before another realm can be opened on it.
    Collect(first);
    Open(1, {player.id}, 5);
    LetTimePass();
    std::vector<int32_t> attacked;
    for (const std::string& place : player.records.Ids(DataSyn::SECRETAREA_DEF_RECORD))
    {
        attacked.push_back(player.records.Get<DefendRecord>(DataSyn::SECRETAREA_DEF_RECORD, place).secretId);
    }
    // The new attack took place 0 and moved the earlier one behind it.
    EXPECT_EQ(attacked, (std::vector<int32_t>{5, 6})) << "the latest first, and he can still read of the other one";

    player.Give(2, 1000);
    const int64_t gold = player.Amount(2);
    for (int32_t time = 1; time <= 12; ++time) // as the window says
    {
        EXPECT_TRUE(Ask(BUY_SECRET_KEY).issuccess()) << time;
    }
    // The first purchase costs 10, the second 20 and the other ten 50 each: 530 gold.
    EXPECT_EQ(player.Amount(2), gold - 10 - 20 - 10 * 50);
    // The twelve purchases bring 1, 2 and ten times 3 keys: 33 on top of the 6 he had.
    EXPECT_EQ(Keys().keyCount, 6 + 1 + 2 + 10 * 3);
    EXPECT_FALSE(Ask(BUY_SECRET_KEY).issuccess());
    Wait(24 * 60);
    Ask(OPEN_MAIN_VIEW);
    // The next day begins the twelve purchases again.
    EXPECT_EQ(Keys().buyKeyTimes, 0);
}

TEST_F(SecretRealms, PlunderKeepsItsWounds)
{
    player.Give(1, 10'000);
    const int64_t coins = player.Amount(1);
    const std::string enemy = Ask(SEARCHING_ENEMY).searchingrspmsg().id();
    // The first search costs 100 coins.
    EXPECT_EQ(player.Amount(1), coins - 100);
    EXPECT_EQ(Keys().matchSecretId, enemy);
    // 0 tells that he holds no place in this realm, unlike in one he defends.
    EXPECT_EQ(Realm(enemy).myIndex, 0);
    ASSERT_EQ(Team(enemy).map.size(), 1u) << "the first one is easy";
    // A copy of the team before the fights, to compare the battle's fighter with.
    const DefendTeamInfoSynData holder = Team(enemy).At(MAIN)->teamInfo;
    EXPECT_EQ(holder.heroBaseInfo.size(), 1u);
    EXPECT_NE(holder.groupName, localserver::GuildOf(player)->data.groupName);

    const auto sides = [&](const std::string& index)
    {
        BattleServer::BattleServerPara battle;
        battle.set_postypekey("default");
        // The battle gets the place as text, and "1" is the one that Attack(MAIN) opens.
        battle.set_optpara(index);
        return world.services.battles.at(CopyType::COPY_TYPE_GROUP_SECRET)(player, CopyCfg(), battle);
    };
    EXPECT_FALSE(Attack(LEFT).issuccess()) << "nobody stands there";
    EXPECT_TRUE(sides("1").ours.empty()) << "he hasn't begun";
    EXPECT_TRUE(Attack(MAIN).has_attackstartrsp());
    // An attack costs one key; the refused one on the empty place cost none.
    EXPECT_EQ(Keys().keyCount, 4);
    const auto fighter = sides("1").enemies.at(0).player;
    EXPECT_EQ(fighter->roleBaseInfo->id, holder.userId);
    // The first opponent enters the battle with less than half of his life.
    EXPECT_LT(fighter->curAttrData->curLife, fighter->attrData->life / 2) << "beginners beat him";
    EXPECT_TRUE(Report(12, 7).issuccess());
    // Each report needs a begun attack. This one comes without, so it is refused and the 7 life
    // from the report before stay.
    EXPECT_FALSE(Report(500, 0).issuccess()) << "that fight is over";
    EXPECT_EQ(Team(enemy).At(MAIN)->teamInfo.heroBaseInfo.at(0).heroLeftInfo->life, 7);

    EXPECT_TRUE(Attack(MAIN).issuccess());
    // His own wounds are kept between attacks as well: he comes back with the 12 that were
    // reported.
    EXPECT_EQ(sides("1").ours.at(0).player->curAttrData->curLife, 12);
    EXPECT_EQ(Ask(GET_REWARD).tipmsg(), "没有可以领取的奖励");
    // He lives and the owner doesn't, so the place is beaten. It was the only one, and thus the
    // whole realm is finished.
    EXPECT_TRUE(Report(5, 0).issuccess());
    EXPECT_TRUE(Team(enemy).At(MAIN)->isBeat);
    EXPECT_TRUE(Realm(enemy).isFinish);
    EXPECT_EQ(Realm(enemy).creatTime, 0) << "the plunder waits";
    // A new search would replace the matched realm, so it has to wait until the plunder is taken.
    EXPECT_EQ(Ask(SEARCHING_ENEMY).tipmsg(), "请先领取奖励");
    const int64_t before = player.Amount(1);
    // Read before the reward is asked for, because that request removes the record.
    const int32_t plunder = Realm(enemy).getRes;
    EXPECT_GT(plunder, 0);
    EXPECT_TRUE(Ask(GET_REWARD).issuccess());
    EXPECT_EQ(player.Amount(1), before + plunder);
    EXPECT_EQ(player.records.Find(DataSyn::SECRETAREA_BASE_INFO, enemy), nullptr);

    const std::string next = Ask(SEARCHING_ENEMY).searchingrspmsg().id();
    // This search cost 200 coins, after 100 for the first.
    EXPECT_EQ(player.Amount(1), before + plunder - 200) << "each one costs more";
    const auto heroes = player.records.Get<UserGroupSecretTeamData>(DataSyn::SECRETAREA_TEAM_INFO, player.id);
    EXPECT_TRUE(heroes.useHeroMap.empty()) << "everybody has recovered";
    Wait(60);
    // An hour after the search the realm can no longer be attacked, though it is still in his
    // records until he searches again.
    EXPECT_EQ(Attack(MAIN).tipmsg(), "搜索时间已到");
    Ask(SEARCHING_ENEMY);
    EXPECT_EQ(player.records.Find(DataSyn::SECRETAREA_BASE_INFO, next), nullptr);
}

TEST_F(SecretRealms, AnAttackThatRunsOutOfTimeHasFailed)
{
    player.Give(1, 10'000);
    const std::string enemy = Ask(SEARCHING_ENEMY).searchingrspmsg().id();
    ASSERT_TRUE(Attack(MAIN).issuccess());
    // Nobody has life left in this report. The same 0 for the owner was a win in
    // PlunderKeepsItsWounds, where the player still had 5, so a win needs a survivor of his own.
    EXPECT_TRUE(Report(0, 0).issuccess()) << "that is what the client tells then";
    EXPECT_FALSE(Team(enemy).At(MAIN)->isBeat);
    EXPECT_FALSE(Realm(enemy).isFinish);
    // The reported 0 counts as his death, so he can't attack again in this state.
    EXPECT_EQ(Attack(MAIN).tipmsg(), "阵亡的英雄不能出战");
}
