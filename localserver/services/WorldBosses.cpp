#include "localserver/People.h"
#include "localserver/World.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/WorldBoss/WorldBoss.pb.h"
#include "worldboss/WBDataHolder.h"

#include <algorithm>

using WorldBoss::CommonReqMsg;
using WorldBoss::CommonRspMsg;

namespace localserver
{

namespace
{

constexpr int64_t Second = 1000;
constexpr int64_t UntilStart = 20 * Second; // after he was announced
constexpr int64_t Stay = 15 * 60 * Second;
constexpr int64_t Rest = 60 * Second; // before the next one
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

void Announce(WorldBossFight& fight, int64_t now)
{
    const int32_t version = fight.boss.version + 1;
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
                  .monsterCfgId = "3090013",
                  .bossLevel = 30,
                  .version = version,
                  .open = true};
}

void End(WBData& boss, int64_t now)
{
    boss.state = WBState::FightEnd;
    boss.finishTime = now + Rest;
}

void Strike(WorldBossFight& fight, Player& player, int64_t damage, int64_t now)
{
    const int64_t hurt = std::min(damage, fight.boss.curLife);
    fight.hurts[player.id] += hurt;
    fight.boss.curLife -= hurt;
    if (fight.boss.curLife == 0)
    {
        const LastFightInfo killer{.userId = player.id, .userName = player.name, .time = now};
        fight.boss.lastFightInfo = std::make_shared<LastFightInfo>(killer);
        End(fight.boss, now);
    }
}

/// One of them each second.
void LetResidentsStrike(WorldBossFight& fight, const Player& player, int64_t now)
{
    constexpr int32_t Weakest = 2'000;
    constexpr int32_t Strongest = 20'000;

    std::vector<Player*> residents = PeopleAround(player);
    std::erase_if(residents, [](const Player* person) { return !IsResident(*person); });
    engine::Random& random = player.world.random;
    for (; fight.struckUntil + Second <= now && fight.boss.state == WBState::FightStart; fight.struckUntil += Second)
    {
        Player& resident = *residents[random.Range(0, static_cast<int32_t>(residents.size()))];
        Strike(fight, resident, random.Range(Weakest, Strongest), fight.struckUntil);
    }
}

/// What has happened since somebody last asked. When no boss is there, one is announced.
WorldBossFight& FightOfToday(Player& player)
{
    WorldBossFight& fight = player.world.states.Get<WorldBossFight>();
    const int64_t now = player.world.clock.Now();
    if (now >= fight.boss.finishTime)
    {
        Announce(fight, now);
    }
    if (fight.boss.state == WBState::PreStart && now >= fight.boss.startTime)
    {
        fight.boss.state = WBState::FightStart;
        fight.hurts.clear();
        fight.struckUntil = fight.boss.startTime;
    }
    LetResidentsStrike(fight, player, std::min(now, fight.boss.endTime));
    if (fight.boss.state == WBState::FightStart && now >= fight.boss.endTime)
    {
        End(fight.boss, fight.boss.endTime);
    }
    return fight;
}

WBRankInfo RankingFor(const Player& player, const WorldBossFight& fight)
{
    std::vector<WBHurtItem> ranked;
    for (const auto& [id, hurt] : fight.hurts)
    {
        const Player* const person = FindPerson(player.world, id);
        ranked.push_back({.userId = id, .userName = person ? person->name : "", .totalHurt = hurt});
    }
    std::ranges::stable_sort(ranked, std::greater(), &WBHurtItem::totalHurt);
    const auto own = std::ranges::find(ranked, player.id, &WBHurtItem::userId);
    const auto rank = own == ranked.end() ? -1 : static_cast<int32_t>(own - ranked.begin()) + 1;
    ranked.resize(std::min(ranked.size(), LongestRanking));
    return {.id = player.id, .userRank = rank, .rankList = std::move(ranked)};
}

void Answer(Player& player, const CommonReqMsg& request, CommonRspMsg& reply)
{
    reply.set_reqtype(request.reqtype());
    reply.set_issuccess(request.reqtype() == WorldBoss::Enter);
    if (!reply.issuccess())
    {
        reply.set_tipmsg("尚未开放");
        return;
    }
    const WorldBossFight& fight = FightOfToday(player);
    player.records.Set(DataSyn::WB_DATA, player.id, fight.boss);
    player.records.Set(DataSyn::WB_RANK_DATA, player.id, RankingFor(player, fight));
}

} // namespace

void AddWorldBosses(Services& services)
{
    services.Add(MsgDef::MSG_WORLD_BOSS, Answer);
}

} // namespace localserver
