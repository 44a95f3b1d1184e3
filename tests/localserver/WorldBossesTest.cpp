/*
 * Plays the world boss against the server, with requests sent as a player and the results read
 * from his records. Time passes when a test moves the world's clock, and After follows such a move
 * with an Enter request before it reads the boss. He goes through PreStart, FightStart, FightEnd
 * and SendAward, and then the next one is announced. A player's fight runs from FightBegin over
 * reports of damage to FightEnd; it brings coins, and the rank brings mails.
 */
#include "lineup/ArmyInfo.h"
#include "localserver/services/Emails.h"
#include "protocol/CommonMsg/CommonMsg.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/WorldBoss/WorldBoss.pb.h"
#include "tests/localserver/ServiceTest.h"
#include "util/GameTypes.h"
#include "util/TimeUtil.h"
#include "worldboss/WBDataHolder.h"

#include <gmock/gmock.h>

using testing::HasSubstr;
using WorldBoss::CommonReqMsg;
using WorldBoss::CommonRspMsg;

namespace
{

class WorldBosses : public ServiceTest
{
protected:
    CommonRspMsg Do(CommonReqMsg request) { return Ask<CommonRspMsg>(MsgDef::MSG_WORLD_BOSS, request); }
    CommonRspMsg Do(WorldBoss::RequestType type)
    {
        CommonReqMsg request;
        request.set_reqtype(type);
        return Do(request);
    }
    // The total is what the player has done since his fight began, not his last blow, and it
    // travels as text in vcode. The expected results follow this total; the hurt field holds the
    // same large number throughout.
    CommonRspMsg TellDamage(int64_t total)
    {
        CommonReqMsg request;
        request.set_reqtype(WorldBoss::FightUpdate);
        request.mutable_fightupdateparam()->set_hurt(100'000'000);
        request.mutable_fightupdateparam()->set_vcode(std::to_string(total));
        return Do(request);
    }
    CommonRspMsg Inspire(const std::string& id)
    {
        CommonReqMsg request;
        request.set_reqtype(WorldBoss::BuyBuff);
        request.mutable_buybuffparam()->set_cfgid(id);
        return Do(request);
    }
    /// As the player hears of him so many seconds later.
    WBData After(int32_t seconds)
    {
        world.clock.Set(world.clock.Now() + int64_t{1000} * seconds);
        EXPECT_TRUE(Do(WorldBoss::Enter).issuccess());
        return Boss();
    }
    WBData Boss() { return player.records.Get<WBData>(DataSyn::WB_DATA, player.id); }
    WBUserData Deeds() { return player.records.Get<WBUserData>(DataSyn::WB_USER_DATA, player.id); }
    WBRankInfo Ranking() { return player.records.Get<WBRankInfo>(DataSyn::WB_RANK_DATA, player.id); }
    WBBroatCastData News() { return player.records.Get<WBBroatCastData>(DataSyn::WB_Broatcast, player.id); }
    int64_t Gold() const { return player.Amount(static_cast<int32_t>(eSpecialItemId::Gold)); }
};

} // namespace

TEST_F(WorldBosses, OneIsAnnouncedWhenSomebodyAsks)
{
    // This first request starts the countdown, so the moments below are 19, 79, 924, 939 and 999
    // seconds after it. The fight is open by second 20 and over fifteen minutes later, so 924 lies
    // just behind its end.
    const WBData announced = After(0);
    EXPECT_EQ(announced.state, WBState::PreStart);
    EXPECT_EQ(After(19).state, WBState::PreStart);
    EXPECT_TRUE(Ranking().rankList.empty());

    const WBData fought = After(60);
    EXPECT_EQ(fought.state, WBState::FightStart);
    int64_t damage = 0;
    for (const WBHurtItem& item : Ranking().rankList)
    {
        damage += item.totalHurt;
    }
    EXPECT_GT(damage, 0) << "residents strike too";
    // The ranking holds the residents' blows too, so its sum must account for the whole loss of
    // life.
    EXPECT_EQ(fought.curLife, fought.maxLife - damage);
    EXPECT_EQ(Ranking().userRank, -1);

    const WBData gone = After(15 * 60 - 55);
    EXPECT_EQ(gone.state, WBState::FightEnd);
    EXPECT_EQ(gone.version, announced.version);
    EXPECT_EQ(After(15).state, WBState::SendAward);
    const WBData next = After(60);
    EXPECT_EQ(next.state, WBState::PreStart);
    EXPECT_EQ(next.version, announced.version + 1);
    EXPECT_FALSE(Ranking().rankList.empty()) << "still that of the last one";
}

TEST_F(WorldBosses, APlayerFightsFallsAndPaysForHisRevival)
{
    player.Give(static_cast<int32_t>(eSpecialItemId::Gold), 1000);
    After(0);
    EXPECT_FALSE(Do(WorldBoss::FightBegin).issuccess()) << "he isn't there yet";
    const auto attack = [](const CommonRspMsg& reply)
    { return ArmyInfo::fromJson(reply.fightbeginrep().selfarmy())->player->attrData->Attack(); };
    After(20);
    const int32_t plain = attack(Do(WorldBoss::FightBegin));
    const int64_t gold = Gold();
    EXPECT_TRUE(Inspire("2").issuccess());
    EXPECT_TRUE(Inspire("2").issuccess());
    EXPECT_FALSE(Inspire("7").issuccess());
    // The two inspirations cost 100 gold together, and the refused one costs nothing. They raise
    // the attack by a tenth in whole numbers: 1005 would become 1105.
    EXPECT_EQ(Gold(), gold - 100);
    const CommonRspMsg armies = Do(WorldBoss::FightBegin);
    EXPECT_EQ(attack(armies), plain + plain / 10);
    const auto boss = ArmyInfo::fromJson(armies.fightbeginrep().bossarmy());
    EXPECT_EQ(boss->player->curAttrData->curLife, Boss().curLife);

    const int64_t life = Boss().curLife;
    TellDamage(1000);
    TellDamage(1500);
    TellDamage(1200); // an old one comes late
    // Of the totals 1000, 1500 and 1200 the highest counts: the second adds 500, the late third
    // nothing.
    EXPECT_EQ(Boss().curLife, life - 1500);
    const CommonRspMsg end = Do(WorldBoss::FightEnd);
    EXPECT_EQ(end.reward().curharm(), 1500);
    EXPECT_EQ(Deeds().totalHurt, 1500);
    EXPECT_FALSE(Do(WorldBoss::FightEnd).issuccess()) << "it is paid once";

    EXPECT_FALSE(Do(WorldBoss::FightBegin).issuccess()) << "he is dead";
    EXPECT_TRUE(Do(WorldBoss::BuyCD).issuccess());
    EXPECT_EQ(Gold(), gold - 110);
    EXPECT_TRUE(Do(WorldBoss::FightBegin).issuccess());
}

TEST_F(WorldBosses, WhoKillsHimIsToldWithHisReport)
{
    // The first call announces the boss, because the clock had moved before anybody asked; the
    // second brings the fight.
    After(20);
    After(20);
    Do(WorldBoss::FightBegin);
    const int64_t life = Boss().curLife;
    // Residents may have struck already, so this can be more than he has left; the harm is cut to
    // the life read before.
    TellDamage(Boss().maxLife);
    EXPECT_EQ(News().killBossRole, player.id);
    EXPECT_EQ(Boss().state, WBState::FightEnd);
    EXPECT_EQ(Boss().lastFightInfo->userId, player.id);
    EXPECT_EQ(Do(WorldBoss::FightEnd).reward().curharm(), life) << "no more than he had left";
    EXPECT_EQ(Deeds().lastHurt, life);
    EXPECT_EQ(Deeds().lastAwardCoin, 500'000) << "as much as a day brings";
    player.Give(static_cast<int32_t>(eSpecialItemId::Gold), 1000);
    const int64_t gold = Gold();
    EXPECT_FALSE(Inspire("2").issuccess()) << "nobody can be fought with it";
    EXPECT_FALSE(Do(WorldBoss::BuyCD).issuccess());
    EXPECT_EQ(Gold(), gold);
    const size_t mails = player.states.Get<localserver::Mailbox>().mails.size();
    After(15);
    EXPECT_EQ(player.states.Get<localserver::Mailbox>().mails.size(), mails + 1) << "the first rank is rewarded";

    After(60);
    After(20);
    Do(WorldBoss::FightBegin);
    After(15 * 60);
    EXPECT_TRUE(News().bossLeave);
    EXPECT_EQ(Deeds().GetBuyCount(), 0);
}

TEST_F(WorldBosses, ADayBringsSoManyCoinsForDamageWhicheverWayFightsEnd)
{
    After(0);
    // Both reports belong to one running total, so the damage counts once. With isLeft the player
    // goes without FightEnd; the coins are counted after the refused FightBegin, by which time
    // either way of ending has been settled.
    const auto fight = [this](int64_t damage, bool isLeft)
    {
        After(40);
        EXPECT_TRUE(Do(WorldBoss::FightBegin).issuccess());
        const int64_t coins = player.Amount(1);
        TellDamage(damage / 2);
        TellDamage(damage);
        if (!isLeft)
        {
            EXPECT_TRUE(Do(WorldBoss::FightEnd).issuccess());
        }
        EXPECT_FALSE(Do(WorldBoss::FightBegin).issuccess()) << "he has to wait";
        EXPECT_EQ(Deeds().lastAwardCoin, player.Amount(1) - coins);
        return player.Amount(1) - coins;
    };
    // Five damage bring one coin, up to 500,000 a day. So 2,000,000 gives 400,000; the next fight
    // would give 200,000 but finds 100,000 left, the third finds nothing, and the next day starts
    // afresh.
    EXPECT_EQ(fight(2'000'000, true), 400'000);
    EXPECT_EQ(fight(1'000'000, false), 100'000);
    EXPECT_EQ(fight(1'000'000, true), 0);
    world.clock.Set(world.clock.Now() + TimeUtil::ONE_DAY_MILLIS);
    After(0);
    EXPECT_EQ(fight(1'000'000, false), 200'000);
}

TEST_F(WorldBosses, ADayPaysForTheBestPlaceOnly)
{
    localserver::Player& rival = world.AddPlayer(world.AddAccount("b", "1"), 1, "阿宁", 0);
    const auto meetNext = [&](int64_t own, int64_t rivals)
    {
        After(60);
        After(20);
        // The player comes after his rival, so the requests below are his again.
        for (const auto& [fighter, damage] : {std::pair(&rival, rivals), {&player, own}})
        {
            PlayAs(*fighter);
            EXPECT_TRUE(Do(WorldBoss::FightBegin).issuccess());
            TellDamage(damage);
        }
        After(15 * 60);
        After(15);
        return Mails(player, "世界首领排名奖励");
    };
    const std::string second = "1~80000,2~150,801003~4 ";
    // First place is worth the second's reward plus this: 80000 + 19000 of item 1, 150 + 50 of
    // item 2 and 4 + 1 of item 801003.
    const std::string more = "1~19000,2~50,801003~1 ";
    EXPECT_EQ(meetNext(3'000'000, 4'000'000), second);
    EXPECT_EQ(meetNext(4'000'000, 3'000'000), second + more) << "what the first one has more";
    // Mails lists those of the earlier fights too, so the text grows. A repeated first place adds
    // no mail, though a message still tells of the rank; on the next day even the second place is
    // paid in full again.
    EXPECT_EQ(meetNext(4'000'000, 3'000'000), second + more);
    EXPECT_THAT(Pushed<CommonMsg::CommonMsgResponse>(MsgDef::MSG_COMMON_MESSAGE).message(), HasSubstr("第1名"));
    world.clock.Set(world.clock.Now() + TimeUtil::ONE_DAY_MILLIS);
    EXPECT_EQ(meetNext(3'000'000, 4'000'000), second + more + second);
}
