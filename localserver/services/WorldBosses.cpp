/*
 * Keeps one boss for the whole world and lets the players fight him together with the residents.
 * No timer drives him: FightOfToday makes up for the time that has passed whenever a player sends
 * a request or is settled, and moves him from PreStart through FightStart and FightEnd to
 * SendAward and on to the next boss. The fight is shared in the world's state, while a player's
 * current battle and daily pay are in his own. Answer has to bring the fight up to date before
 * Serve acts on it, and then copies boss and ranking into the player's records, after a refusal
 * too.
 */
#include "campaign/CopyCfg.h"
#include "localserver/Armies.h"
#include "localserver/Days.h"
#include "localserver/Gifts.h"
#include "localserver/People.h"
#include "localserver/World.h"
#include "localserver/services/Emails.h"
#include "localserver/services/Privileges.h"
#include "playerdata/RewardText.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "protocol/WorldBoss/WorldBoss.pb.h"
#include "tables/ConfigMgr.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"
#include "worldboss/WBDataHolder.h"
#include "worldboss/WBTables.h"

#include <algorithm>
#include <utility>

using WorldBoss::CommonReqMsg;
using WorldBoss::CommonRspMsg;

namespace localserver
{

namespace
{

using TimeUtil::ONE_MINUTE_MILLIS;
using TimeUtil::ONE_SECOND_MILLIS;

// With these times a boss that nobody kills makes room for the next one 16 minutes and 20 seconds
// after he was announced.
constexpr int64_t UntilStart = 20 * ONE_SECOND_MILLIS; // after he was announced
constexpr int64_t Stay = 15 * ONE_MINUTE_MILLIS;
constexpr int64_t Rest = ONE_MINUTE_MILLIS;             // before the next one
// Has to stay shorter than Rest: otherwise the next boss could replace this one before the awards
// are sent.
constexpr int64_t UntilAwards = 10 * ONE_SECOND_MILLIS; // after the end
constexpr int64_t Life = 10'000'000;
constexpr size_t LongestRanking = 50;

/// The present boss, or the last one.
struct WorldBossFight
{
    WBData boss;
    std::map<std::string, int64_t> hurts; // by user; of the last fight until the next one begins
    int64_t struckUntil = 0;              // residents have done their part up to then
};
RECORD_FIELDS(WorldBossFight, boss, hurts, struckUntil)

/// What a player does against him now.
struct WorldBossBattle
{
    bool isOn = false;
    // Kept as a total, so that Update can work out what is new in the next report.
    int64_t damage = 0; // that his client has told of
    int64_t struck = 0; // what the boss has lost by it: no more than he had
    int32_t coins = 0;  // that it has brought
};
RECORD_FIELDS(WorldBossBattle, isOn, damage, struck, coins)

/// For what a player was paid on a day: bosses come all day long.
struct WorldBossPay
{
    int64_t day = 0;   // when it began
    int32_t rank = 0;  // his best place
    int64_t coins = 0; // for what he has struck
};
RECORD_FIELDS(WorldBossPay, day, rank, coins)

WorldBossPay& PaidOn(Player& player, int64_t day)
{
    // Only a later day clears the entry. Awards for a fight that ended before midnight may come
    // after coins of the new day were paid, and must not wipe those out.
    WorldBossPay& paid = player.states.Get<WorldBossPay>();
    if (paid.day < day)
    {
        paid = {.day = day};
    }
    return paid;
}

void Announce(WorldBossFight& fight, int64_t now)
{
    const int32_t version = fight.boss.version + 1;
    // Replaces the whole record, so the killer of the last boss is gone from it. The hurts stay
    // until the fight starts, which keeps the old ranking on show. The version also ties the
    // players' deeds to this boss.
    fight.boss = {.id = std::to_string(version),
                  .wbcfgId = "1",
                  .rankBossHP = Life,
                  .preStartTime = now,
                  .startTime = now + UntilStart,
                  .endTime = now + UntilStart + Stay,
                  .finishTime = now + UntilStart + Stay + Rest,
                  .curLife = Life,
                  .maxLife = Life,
                  .state = WBState::PreStart,
                  .monsterCfgId = "3090015",
                  .bossLevel = 30,
                  .version = version,
                  .open = true};
}

/// All who are in a fight with him hear of it.
void End(const Player& player, WBData& boss, int64_t now, const WBBroatCastData& news)
{
    boss.state = WBState::FightEnd;
    boss.endTime = now;
    // Counted from the actual end: a kill brings the next boss forward, while a boss who leaves in
    // time keeps the finish that Announce had set.
    boss.finishTime = now + Rest;
    for (Player* const other : PeopleAround(player))
    {
        if (other->states.Get<WorldBossBattle>().isOn)
        {
            other->records.Set(DataSyn::WB_Broatcast, other->id, news);
        }
    }
}

/// What he has lost by it.
int64_t Strike(WorldBossFight& fight, Player& player, int64_t damage, int64_t now)
{
    // Never more than he has left: a blow of 7000 against a life of 5000 counts as 5000. So his
    // life can't fall below zero, and the hurts add up to what he has lost.
    const int64_t hurt = std::min(damage, fight.boss.curLife);
    fight.hurts[player.id] += hurt;
    fight.boss.curLife -= hurt;
    // Callers strike only in FightStart, and End leaves that state, so a boss dies once.
    if (fight.boss.curLife == 0)
    {
        const LastFightInfo killer{.userId = player.id, .userName = player.name, .time = now};
        fight.boss.lastFightInfo = std::make_shared<LastFightInfo>(killer);
        End(player, fight.boss, now, {.killBossRole = player.id, .killBossRoleName = player.name});
    }
    return hurt;
}

/// One of them each second.
void LetResidentsStrike(WorldBossFight& fight, const Player& player, int64_t now)
{
    constexpr int32_t Weakest = 1'000;
    // 15 minutes make 900 blows, at most 9'000'000 against a life of 10'000'000. Changing Stay,
    // Life or this number needs the same sum again.
    constexpr int32_t Strongest = 10'000; // alone they don't kill him

    if (fight.boss.state != WBState::FightStart || fight.struckUntil + ONE_SECOND_MILLIS > now)
    {
        return;
    }
    std::vector<Player*> residents = PeopleAround(player);
    std::erase_if(residents, [](const Player* person) { return !IsResident(*person); });
    engine::Random& random = player.world.random;
    // Catches up on all seconds since the last call: from 5000 to 8400 ms there are blows at 5000,
    // 6000 and 7000, and the remaining 400 ms wait for the next call. The state is checked again
    // each time, because a blow may have killed him. Each blow bears the time when it was due, so
    // a kill is dated to then and not to when somebody asked.
    for (; fight.struckUntil + ONE_SECOND_MILLIS <= now && fight.boss.state == WBState::FightStart;
         fight.struckUntil += ONE_SECOND_MILLIS)
    {
        Player& resident = *residents[random.Range(0, static_cast<int32_t>(residents.size()))];
        Strike(fight, resident, random.Range(Weakest, Strongest), fight.struckUntil);
    }
}

/// Who has hurt him, the strongest first.
std::vector<WBHurtItem> Ranking(World& world, const WorldBossFight& fight)
{
    std::vector<WBHurtItem> ranked;
    for (const auto& [id, hurt] : fight.hurts)
    {
        const Player* const person = FindPerson(world, id);
        // Somebody who can't be found keeps his place, without a name, so that those behind him
        // don't move up.
        ranked.push_back({.userId = id, .userName = person ? person->name : "", .totalHurt = hurt});
    }
    // The map is ordered by user id and the sort is stable, so equal hurts come out in the same
    // order at each call.
    std::ranges::stable_sort(ranked, std::greater(), &WBHurtItem::totalHurt);
    return ranked;
}

/// Each day pays for one place: a better one brings what it has more than that before.
void PayForPlace(Player& player, int32_t rank, int64_t day)
{
    const auto table = player.world.tables.Get<WBRankAwardCfg>(ConfigMgr::Instance().m_WBRankAwardCfg);
    const std::vector<std::shared_ptr<const WBRankAwardCfg>> rows(table.begin(), table.end());
    const auto awardFor = [&rows](int32_t place)
    { return ParseRewards(WBRankAwardCfg::AwardOf(rows, place), ',', '~'); };
    const std::vector<TagItemInfo> award = awardFor(rank);
    // A place without an award leaves the day's best place untouched.
    if (award.empty())
    {
        return;
    }
    int32_t& paid = PaidOn(player, day).rank;
    const int32_t before = paid;
    // A smaller number is the better place, and 0 means that nothing was paid yet.
    if (before != 0 && before <= rank)
    {
        return player.PushTip("世界首领的排名奖励每天按最好名次发放，今天已领取第" + std::to_string(before) +
                              "名的奖励");
    }
    paid = rank;
    std::map<int32_t, int32_t> goods;
    for (const TagItemInfo& item : award)
    {
        goods[item.itemID] += item.itemNum;
    }
    // If place 8 brought 100 of an item and place 3 brings 250, the mail holds 150. Items of which
    // the better place gives no more are dropped below, so nothing is taken back.
    for (const TagItemInfo& item : awardFor(before))
    {
        goods[item.itemID] -= item.itemNum;
    }
    std::erase_if(goods, [](const auto& item) { return item.second <= 0; });
    const std::string place = "你对世界首领的伤害排名第" + std::to_string(rank);
    SendMail(player,
             {.title = "世界首领排名奖励",
              .content = place + (before == 0 ? "，请收下奖励。" : "，超过了今天之前的名次，请收下补发的奖励。"),
              .goods = GoodsOf(goods)});
}

void SendAwards(World& world, const WorldBossFight& fight)
{
    int32_t rank = 0;
    for (const WBHurtItem& item : Ranking(world, fight))
    {
        // Residents take up places too, though they get no mail: a player behind two of them is
        // paid for the third place.
        ++rank;
        if (Player* const player = FindPerson(world, item.userId); player && !IsResident(*player))
        {
            // The day on which the fight ended, even when the awards go out after midnight.
            PayForPlace(*player, rank, Midnight(fight.boss.endTime));
        }
    }
}

/// What has happened since somebody last asked. When no boss is there, one is announced.
WorldBossFight& FightOfToday(const Player& player)
{
    World& world = player.world;
    WorldBossFight& fight = world.states.Get<WorldBossFight>();
    WBData& boss = fight.boss;
    const int64_t now = world.clock.Now();
    // The steps follow the course of a fight, and after a long pause one call may run through all
    // of them. Their order matters: each relies on the state that the one before has left.
    if (boss.state == WBState::PreStart && now >= boss.startTime)
    {
        boss.state = WBState::FightStart;
        // Cleared here and not in Announce, because until now they were the ranking of the last
        // fight.
        fight.hurts.clear();
        fight.struckUntil = boss.startTime;
    }
    // Up to his end at the latest, and before the check for it: if a resident has killed him in
    // the meantime, he must not be said to have left.
    LetResidentsStrike(fight, player, std::min(now, boss.endTime));
    if (boss.state == WBState::FightStart && now >= boss.endTime)
    {
        End(player, boss, boss.endTime, {.bossLeave = true});
    }
    if (boss.state == WBState::FightEnd && now >= boss.endTime + UntilAwards)
    {
        // Set before the awards are sent, which makes this step run once for each boss.
        boss.state = WBState::SendAward;
        SendAwards(world, fight);
    }
    if (now >= boss.finishTime)
    {
        // Starts from the present time: bosses who would have come during a long pause are not
        // made up for.
        Announce(fight, now);
    }
    return fight;
}

WBRankInfo RankingFor(const Player& player, const WorldBossFight& fight)
{
    std::vector<WBHurtItem> ranked = Ranking(player.world, fight);
    // Looked up before the list is cut, so a player in place 80 learns his place although the list
    // ends at 50. Without any hurt it is -1.
    const auto own = std::ranges::find(ranked, player.id, &WBHurtItem::userId);
    const auto rank = own == ranked.end() ? -1 : static_cast<int32_t>(own - ranked.begin()) + 1;
    ranked.resize(std::min(ranked.size(), LongestRanking));
    return {.id = player.id, .userRank = rank, .rankList = std::move(ranked)};
}

// --- what a player does

std::shared_ptr<const WBSettingCfg> SettingsOf(const Player& player)
{
    return player.world.tables.Get<WBSettingCfg>(ConfigMgr::Instance().m_WBSettingCfg).Find(1);
}

/// What he has done to this boss, nothing as yet to a new one.
WBUserData DeedsOf(const Player& player, const WBData& boss)
{
    const auto known = player.records.Get<WBUserData>(DataSyn::WB_USER_DATA, player.id);
    // The version decides: with a new boss, inspirations, waiting time and the number of purchases
    // start over.
    return known.bossVersion == boss.version ? known : WBUserData{.userId = player.id, .bossVersion = boss.version};
}

auto InspirationsOf(const Player& player)
{
    return player.world.tables.Get<WBBuyBuffCfg>(ConfigMgr::Instance().m_WBBuyBuffCfg);
}

void Begin(Player& player, const WBData& boss, const WBUserData& deeds, WorldBoss::FightBeginRep& armies)
{
    Require(boss.state == WBState::FightStart, "现在不能挑战首领");
    Require(deeds.fightCdTime <= player.world.clock.Now(), "复活后才能再次挑战");
    int32_t bonus = 0;
    for (const std::string& id : deeds.buffCfgIdList)
    {
        // Inspire stores only ids that it has found in the table, and this relies on it. An id
        // that was bought twice counts twice.
        bonus += InspirationsOf(player).Find(id)->buffValue;
    }
    ArmyInfo own = ArmyOf(player, StoredLineup(player, "world_boss", BattleCommon::WorldBoss));
    Strengthen(own, {.physiqueAttack = bonus, .spiritAttack = bonus});
    armies.set_selfarmy(TextOf(std::move(own)));
    // He enters with the life that he has left in the shared fight, not with his full one.
    armies.set_bossarmy(TextOf(ArmyOf(player.world, {{boss.monsterCfgId, boss.curLife}})));
    // Replaces a battle that was never finished, so the client's damage is counted from zero
    // again.
    player.states.Get<WorldBossBattle>() = {.isOn = true};
}

constexpr int32_t Coin = static_cast<int32_t>(eSpecialItemId::Coin);

/// After each blow, as if it were the last one: nobody tells when he leaves the fight.
void Settle(Player& player, WorldBossBattle& battle, WBUserData& deeds)
{
    constexpr int64_t DamagePerCoin = 5;
    constexpr int64_t MostCoins = 500'000; // of a day

    const int64_t now = player.world.clock.Now();
    int64_t& paid = PaidOn(player, Midnight(now)).coins;
    // Worked out from the total and not from the single blow, so that remainders aren't lost: two
    // blows of 4 bring one coin. With 1000 struck and 150 coins brought, 50 are due; if 499'980
    // were already paid today, it is 20.
    const int64_t due = std::min(battle.struck / DamagePerCoin - battle.coins, MostCoins - paid);
    paid += due;
    battle.coins += static_cast<int32_t>(due);
    player.Give(Coin, due);
    deeds.lastFightTime = now;
    // Each blow pushes the waiting time on, so that it runs from the last one even if the client
    // never reports the end.
    deeds.fightCdTime = now + SettingsOf(player)->cdInSecond * ONE_SECOND_MILLIS;
    deeds.lastHurt = battle.struck;
    deeds.lastAwardCoin = battle.coins;
}

/// The client tells what the whole fight has done so far.
void Update(Player& player, WorldBossFight& fight, int64_t damage, WBUserData& deeds)
{
    WorldBossBattle& battle = player.states.Get<WorldBossBattle>();
    // A total that is repeated or smaller than the last one changes nothing, nor does a blow after
    // the boss has gone.
    if (battle.isOn && fight.boss.state == WBState::FightStart && damage > battle.damage)
    {
        // A total of 500 after one of 300 makes a blow of 200.
        const int64_t more = damage - std::exchange(battle.damage, damage);
        battle.struck += Strike(fight, player, more, player.world.clock.Now());
        Settle(player, battle, deeds);
    }
}

void Finish(Player& player, const WorldBossFight& fight, WBUserData& deeds, WorldBoss::FightEndReward& reward)
{
    // The state is emptied first, so a second request to end the same fight is refused. From here
    // on the copy is used.
    WorldBossBattle battle = std::exchange(player.states.Get<WorldBossBattle>(), {});
    Require(battle.isOn, "战斗已经结束");
    Settle(player, battle, deeds);
    // Empty while he lives and when he left unbeaten; then the deed counts as a fight without a
    // win.
    const auto killer = fight.boss.lastFightInfo;
    player.Did({Deed::Fight, CopyType::COPY_TYPE_WORLDBOSS, killer && killer->userId == player.id ? 1 : 0});

    const auto total = fight.hurts.find(player.id);
    // From all fights of this player against this boss, whereas the harm below is from this one
    // alone.
    reward.set_totalharm(total == fight.hurts.end() ? 0 : total->second);
    reward.set_curharm(battle.struck);
    RandomBoss::ItemInfo& coins = *reward.add_itemlist();
    coins.set_itemid(Coin);
    // For display: Settle has already given these coins.
    coins.set_count(deeds.lastAwardCoin);
}

/// Else he would pay for a fight that nobody can begin any more.
void RequirePresence(const WBData& boss)
{
    Require(boss.IsThere(), "首领已经离开");
}

void Inspire(Player& player, const std::string& id, WBUserData& deeds)
{
    const auto offer = InspirationsOf(player).Find(id);
    Require(offer != nullptr, "没有这种鼓舞");
    Require(deeds.GetBuyCount() < SettingsOf(player)->buyBuffLimit, "鼓舞次数已经用完");
    const Player::Price price{{static_cast<int32_t>(offer->costType), offer->costCount}};
    // A refusal here leaves Serve before it stores the deeds, so the inspiration is noted only
    // when it was paid for.
    if (!player.Pay(price))
    {
        throw Refusal{.text = player.WhyNotPay(price)};
    }
    deeds.buffCfgIdList.push_back(id);
}

void Revive(Player& player, WBUserData& deeds)
{
    Require(deeds.fightCdTime > player.world.clock.Now(), "你已经复活");
    // The price depends on how often he has already bought himself free from this boss.
    const int32_t price = SettingsOf(player)->CdCost(deeds.cdBuyCount);
    Require(player.Pay(static_cast<int32_t>(eSpecialItemId::Gold), price), "元宝不足");
    // Zero lies before any present time, so Begin lets him in at once.
    deeds.fightCdTime = 0;
    ++deeds.cdBuyCount;
}

void Serve(Player& player, WorldBossFight& fight, const CommonReqMsg& request, CommonRspMsg& reply)
{
    // A copy that is stored at the end. Whatever refuses the request on the way leaves the record
    // as it was.
    WBUserData deeds = DeedsOf(player, fight.boss);
    switch (request.reqtype())
    {
    // Nothing to do here: Answer sends the boss and the ranking after each request.
    case WorldBoss::Enter:
    case WorldBoss::SynData:
        break;
    case WorldBoss::FightBegin:
        Begin(player, fight.boss, deeds, *reply.mutable_fightbeginrep());
        break;
    case WorldBoss::FightUpdate:
        Update(player, fight, ParseLong(request.fightupdateparam().vcode()), deeds);
        break;
    case WorldBoss::FightEnd:
        Finish(player, fight, deeds, *reply.mutable_reward());
        break;
    case WorldBoss::BuyBuff:
        RequirePresence(fight.boss);
        Inspire(player, request.buybuffparam().cfgid(), deeds);
        break;
    case WorldBoss::BuyCD:
        RequirePresence(fight.boss);
        Revive(player, deeds);
        break;
    case WorldBoss::ApplyAutoFight:
        Require(PrivilegeOf(player, Privilege::worldBossAutoPlay) > 0, "提升VIP等级后开启世界首领自动战斗");
        break;
    default:
        throw Refusal{.text = "未知请求"};
    }
    const auto total = fight.hurts.find(player.id);
    // Before the start the hurts still belong to the last boss and must not be credited against
    // the new one.
    deeds.totalHurt = total == fight.hurts.end() || fight.boss.state == WBState::PreStart ? 0 : total->second;
    player.records.Set(DataSyn::WB_USER_DATA, player.id, deeds);
}

void Answer(Player& player, const CommonReqMsg& request, CommonRspMsg& reply)
{
    WorldBossFight& fight = FightOfToday(player);
    reply.set_reqtype(request.reqtype());
    reply.set_issuccess(true);
    try
    {
        Serve(player, fight, request, reply);
    }
    catch (const Refusal& refusal)
    {
        // Serve may have filled in a part before it refused, so the reply is built again from
        // nothing.
        reply.Clear();
        reply.set_reqtype(request.reqtype());
        reply.set_issuccess(false);
        reply.set_tipmsg(refusal.text);
    }
    player.records.Set(DataSyn::WB_DATA, player.id, fight.boss);
    player.records.Set(DataSyn::WB_RANK_DATA, player.id, RankingFor(player, fight));
}

} // namespace

void AddWorldBosses(Services& services)
{
    services.Add(MsgDef::MSG_WORLD_BOSS, Answer);
    services.onSettle.push_back(
        [](Player& player) // his main screen shows the way while there is a boss
        {
            const WBData& boss = FightOfToday(player).boss;
            const auto known = player.records.Get<WBData>(DataSyn::WB_DATA, player.id);
            // Compares version and state but not his life: otherwise each blow of a resident would
            // write the record again. This call also keeps the fight moving when nobody sends a
            // request about it.
            if (known.version != boss.version || known.state != boss.state)
            {
                player.records.Set(DataSyn::WB_DATA, player.id, boss);
            }
        });
}

} // namespace localserver
