/*
 * Runs a tower that is climbed in groups of three floors, with sweeps over floors passed before,
 * bosses that stay for a while, chests opened with keys, and rankings. Handle picks the action by
 * the request's type and works on the state from TowerOf, which first settles what time has
 * changed. A fight for floors passes through StartFloors, which notes the group, TowerBattle,
 * which gives an army only for what was noted, and EndFloors, which spends the note and pays;
 * bosses take the same three steps. A thrown Refusal becomes a failed reply in Answer.
 */
#include "localserver/services/BattleTower.h"

#include "battle/BattleEnums.h"
#include "campaign/CopyCfg.h"
#include "lineup/EmbattleFormationLogic.h"
#include "localserver/Armies.h"
#include "localserver/Days.h"
#include "localserver/People.h"
#include "localserver/Prizes.h"
#include "localserver/World.h"
#include "localserver/services/Friends.h"
#include "localserver/services/Privileges.h"
#include "playerdata/HeroRecords.h"
#include "playerdata/tagItemData.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "tables/CellParsers.h"
#include "tables/battleTower/BattleTowerTables.h"
#include "tables/role/RoleCfg.h"
#include "util/Numbers.h"

#include <algorithm>

using namespace BattleTowerServer;
using namespace CONFIG_battleTower;

namespace localserver
{

// A boss that waits for one player. The id is counted up in lastBoss, so two bosses from the same
// table row stay apart; cfgId is the row's bossId and also the level in which he is fought.
struct TowerBoss
{
    int32_t id = 0;
    int32_t cfgId = 0;
    int32_t floor = 0;
    // In milliseconds of the world's clock. From that moment on, TowerOf removes him.
    int64_t until = 0;
};
RECORD_FIELDS(TowerBoss, id, cfgId, floor, until)

struct TowerReward
{
    int32_t item = 0;
    int32_t count = 0;
};
RECORD_FIELDS(TowerReward, item, count)

struct BattleTowerState
{
    // A reset leaves it alone. It decides whether a group still pays its first reward and how far
    // a sweep goes.
    int32_t highest = 0;
    int32_t floor = 0; // the last one passed since the reset
    int32_t resets = 0;
    int32_t fights = 0;
    bool isBreak = false;
    int64_t sweepEnd = 0; // 0: no sweep
    std::map<int32_t, int32_t> keys;
    std::vector<TowerBoss> bosses;
    // Raised before use, so ids begin at 1 and a 0 in the field boss can mean that no boss is
    // being fought.
    int32_t lastBoss = 0;
    std::vector<TowerReward> unseen; // he has them, but hasn't been shown them
    // The fights that he may report.
    int32_t group = 0;
    int32_t boss = 0;
};
RECORD_FIELDS(BattleTowerState, highest, floor, resets, fights, isBreak, sweepEnd, keys, bosses, lastBoss, unseen,
              group, boss)

namespace
{

using Rewards = std::vector<TowerReward>;
using RewardList = google::protobuf::RepeatedPtrField<RewardInfoMsg>;

constexpr int32_t FloorsPerGroup = 3;
// Levels follow the groups one by one: group 1 is 180001, group 4 is 180004.
constexpr int32_t FirstLevel = 180'001; // of the first group
constexpr int32_t MostKeys = 5;         // at once
constexpr size_t MostBosses = 3;

std::shared_ptr<const BattleTowerConfigCfg> SettingsOf(const Player& player)
{
    return player.world.tables.Get<BattleTowerConfigCfg>()[0];
}

int32_t CountFloors(const Player& player)
{
    return static_cast<int32_t>(player.world.tables.Get<BattleTowerFloorCfg>().size());
}

// Groups count from 1: floors 1 to 3 give (3 - 1) / 3 + 1 = 1 at most, floor 4 gives 2. For the
// group that comes next, callers pass the last passed floor plus one.
int32_t GroupOf(int32_t floor)
{
    return (floor - 1) / FloorsPerGroup + 1;
}

// --- what floors bring

Rewards RewardsOf(const Player& player, int32_t group, bool isFirst)
{
    const auto row = player.world.tables.Get<BattleTowerRewardCfg>().Find(group);
    Rewards rewards;
    for (const auto& [item, count] :
         ParserExtesion::ParsePairIntList(isFirst ? row->firstReward : row->unfirstReward, ',', '_'))
    {
        rewards.push_back({item, count});
    }
    return rewards;
}

void GiveTowerRewards(Player& player, const Rewards& rewards)
{
    for (const TowerReward& reward : rewards)
    {
        player.Give(reward.item, reward.count);
    }
}

void WriteTowerRewards(const Rewards& rewards, RewardList& list)
{
    for (const TowerReward& reward : rewards)
    {
        RewardInfoMsg& written = *list.Add();
        written.set_type(reward.item);
        written.set_count(reward.count);
    }
}

// Brings nobody while three are waiting, without telling the caller, who has to compare the number
// of bosses before and after. Groups beyond the table's end start over: with 4 rows, group 5 takes
// (5 - 1) % 4 = 0, the first row again. bossShowTime is in seconds, the clock in milliseconds.
void BringBoss(const Player& player, BattleTowerState& tower, int32_t group)
{
    const auto rows = player.world.tables.Get<BattleTowerBossCfg>();
    if (tower.bosses.size() < MostBosses)
    {
        tower.bosses.push_back({.id = ++tower.lastBoss,
                                .cfgId = rows[(group - 1) % rows.size()]->bossId,
                                .floor = group * FloorsPerGroup,
                                .until = player.world.clock.Now() + SettingsOf(player)->bossShowTime * 1000});
    }
}

// The time left is cut down to whole seconds: 1999 ms are sent as 1.
void WriteBosses(const Player& player, const std::vector<TowerBoss>& bosses,
                 google::protobuf::RepeatedPtrField<BossInfoMsg>& list)
{
    for (const TowerBoss& boss : bosses)
    {
        BossInfoMsg& written = *list.Add();
        written.set_bossid(boss.id);
        written.set_bosscfgid(boss.cfgId);
        written.set_bossremaintime((boss.until - player.world.clock.Now()) / 1000);
        written.set_bossinfloor(boss.floor);
    }
}

/// Passes the floors of a group, each with its own kind of key. The rewards are given already.
Rewards PassGroup(Player& player, BattleTowerState& tower, int32_t group)
{
    const int32_t top = group * FloorsPerGroup;
    for (const int32_t key : {KEY_COPPER, KEY_SILVER, KEY_GOLD})
    {
        ++tower.keys[key];
    }
    // Has to be asked before highest is raised below, or no group would ever count as new. With
    // highest at 6, group 3 has its top at 9 and pays the first reward; after a reset 9 > 9 is
    // false, and it pays the other one.
    const Rewards rewards = RewardsOf(player, group, top > tower.highest);
    GiveTowerRewards(player, rewards);
    tower.floor = top;
    tower.highest = std::max(tower.highest, top);
    return rewards;
}

/// His tower as it is now: sweeps have ended and bosses have left in the meantime.
BattleTowerState& TowerOf(Player& player)
{
    BattleTowerState& tower = player.states.Get<BattleTowerState>();
    const int64_t now = player.world.clock.Now();
    std::erase_if(tower.bosses, [now](const TowerBoss& boss) { return boss.until <= now; });
    // Nothing happens at the very moment a sweep ends: the next call to this function settles it,
    // whoever makes it. Clearing sweepEnd makes sure that it is paid once.
    if (tower.sweepEnd != 0 && tower.sweepEnd <= now)
    {
        tower.sweepEnd = 0;
        // Each pass lifts floor to the top of its group, and highest is such a top too, so the
        // loop ends exactly there: from 3 with highest at 9, groups 2 and 3 are passed. PassGroup
        // has already given the rewards; unseen keeps them just for showing.
        while (tower.floor < tower.highest)
        {
            const Rewards rewards = PassGroup(player, tower, GroupOf(tower.floor + 1));
            tower.unseen.insert(tower.unseen.end(), rewards.begin(), rewards.end());
        }
    }
    return tower;
}

// --- the main window and the next group

/// The friend next above him.
void WriteFriendAhead(Player& player, OpenMainViewRspMsg& view)
{
    Player* ahead = nullptr;
    for (Player* const other : PeopleAround(player))
    {
        const int32_t floor = HighestFloorOf(*other);
        // The lowest of those strictly above him, and the first found among equals. If he is at 6
        // and friends are at 12, 9 and 9, the first 9 is taken and the gap is 3. With nobody above
        // him the message stays unset.
        if (IsFriend(player, other->id) && floor > HighestFloorOf(player) && (!ahead || floor < HighestFloorOf(*ahead)))
        {
            ahead = other;
        }
    }
    if (ahead)
    {
        WriteProfile(ProfileOf(*ahead), *view.mutable_overfriendinfomsg());
        view.mutable_overfriendinfomsg()->set_floorgap(HighestFloorOf(*ahead) - HighestFloorOf(player));
    }
}

OpenMainViewRspMsg MainView(Player& player, BattleTowerState& tower)
{
    OpenMainViewRspMsg view;
    WriteFriendAhead(player, view);
    view.set_leftresettimes(TowerResetsLeft(player));
    view.set_highestfloor(tower.highest);
    view.set_sweepfloor(tower.floor);
    WriteBosses(player, tower.bosses, *view.mutable_bossinfomsg());
    // The exchange empties the list, so these rewards are shown once, either here or in EndSweep,
    // whichever is asked first.
    WriteTowerRewards(std::exchange(tower.unseen, {}), *view.mutable_rewardinfomsg());
    view.set_openboxtip("每次最多使用{0}把钥匙");
    view.set_usekeycount(MostKeys);
    if (tower.sweepEnd != 0)
    {
        const int32_t each = SettingsOf(player)->theSweepTime4PerFloor;
        const int32_t left = SecondsUntil(tower.sweepEnd, player.world.clock.Now());
        view.set_sweeplefttotaltime(left);
        // The - 1 lets a floor begin with its full time instead of 0. With 30 seconds a floor and
        // highest at 9, 60 seconds left give 59 % 30 + 1 = 30 for this floor and 9 - 59 / 30 = 8
        // as the floor; 61 left give 1 second and floor 7.
        view.set_sweepfloorlefttime((left - 1) % each + 1);
        view.set_sweepfloor(tower.highest - (left - 1) / each);
    }
    return view;
}

OpenChallengeViewRspMsg ChallengeView(const Player& player, const BattleTowerState& tower)
{
    OpenChallengeViewRspMsg view;
    if (tower.floor >= CountFloors(player))
    {
        // -1 stands for the top of the tower. StartFloors relies on it to refuse another fight.
        view.set_groupid(-1);
        return view;
    }
    const int32_t group = GroupOf(tower.floor + 1);
    view.set_groupid(group);
    // Agrees with the test in PassGroup, because floor and highest are both tops of groups: what
    // the window promises is what a victory pays.
    view.set_isfirst(tower.floor >= tower.highest);
    WriteTowerRewards(RewardsOf(player, group, view.isfirst()), *view.mutable_rewardinfomsg());
    view.set_copyid(FirstLevel + group - 1);
    view.set_isbreak(tower.isBreak);
    return view;
}

ResetRspMsg ResetTower(Player& player, BattleTowerState& tower)
{
    // A sweep's time was reckoned from the floor where it began. Starting again from 0 in the
    // middle would let its end pass, and pay, all the floors below as well.
    Require(tower.sweepEnd == 0, "扫荡中不能重置");
    Require(TowerResetsLeft(player) > 0, "今日重置次数已用完");
    Require(tower.floor > 0, "已经在第一层");
    ++tower.resets;
    // Drops a fight that was begun before the reset; its victory would otherwise lift him straight
    // back to that group's top. Keys, bosses and the highest floor stay.
    tower.group = 0;
    tower.floor = 0;
    tower.isBreak = false;
    return {};
}

// --- sweeps

SweepStartRspMsg StartSweep(const Player& player, BattleTowerState& tower, int32_t floor)
{
    Require(tower.sweepEnd == 0, "正在扫荡");
    Require(floor == tower.floor + 1 && floor <= tower.highest, "没有可以扫荡的层数");
    tower.group = 0; // a fight that he has left would count, and lead him back down to where he can sweep again
    // From floor 3 to 9 at 30 seconds a floor, this is 6 * 30 = 180 seconds.
    const int32_t seconds = (tower.highest - tower.floor) * SettingsOf(player)->theSweepTime4PerFloor;
    tower.sweepEnd = player.world.clock.Now() + seconds * 1000;
    // Bosses come when the sweep starts, not when it ends: the passes in TowerOf bring none. As
    // BringBoss stops at three, a long sweep brings those of its lowest groups. The old size marks
    // where the new ones begin, and just these are sent.
    const size_t before = tower.bosses.size();
    for (int32_t group = GroupOf(floor); group <= GroupOf(tower.highest); ++group)
    {
        BringBoss(player, tower, group);
    }
    SweepStartRspMsg reply;
    reply.set_totalneedseconds(seconds);
    WriteBosses(player, {tower.bosses.begin() + static_cast<ptrdiff_t>(before), tower.bosses.end()},
                *reply.mutable_bossinfomsg());
    return reply;
}

SweepEndRspMsg EndSweep(BattleTowerState& tower)
{
    // Handle has called TowerOf before, so a sweep whose time is up is already settled and its
    // rewards lie in unseen. Without any to show, the reply is simply empty.
    Require(tower.sweepEnd == 0, "扫荡还没有结束");
    SweepEndRspMsg reply;
    WriteTowerRewards(std::exchange(tower.unseen, {}), *reply.mutable_rewardinfomsg());
    return reply;
}

// --- fights

ChallengeStartRspMsg StartFloors(const Player& player, BattleTowerState& tower, const ChallengeStartReqMsg& request)
{
    // The same view that the window shows, so the group, the level and the end of the tower are
    // decided in one place.
    const OpenChallengeViewRspMsg next = ChallengeView(player, tower);
    Require(tower.sweepEnd == 0, "正在扫荡");
    Require(next.groupid() > 0, "已经到达最高层");
    // Turns away a client whose window is out of date, for instance after a sweep or a reset has
    // moved him.
    Require(request.floor() == tower.floor + 1, "请重新打开通天塔");
    tower.group = next.groupid();
    ChallengeStartRspMsg reply;
    // Sent only to correct a client that named another level. TowerBattle gives an army just for
    // the level that belongs to the noted group.
    if (request.copyid() != next.copyid())
    {
        reply.set_copyid(next.copyid());
    }
    return reply;
}

ChallengeEndRspMsg EndFloors(Player& player, BattleTowerState& tower, const ChallengeEndReqMsg& request)
{
    // Taken before the checks, so the note is spent even if the report is then refused: one start
    // allows one report.
    const int32_t group = std::exchange(tower.group, 0);
    Require(group > 0, "没有正在进行的挑战");
    // A victory must name the top of the group, 6 for group 2. For a defeat the floor doesn't
    // matter.
    Require(!request.result() || request.floor() == group * FloorsPerGroup, "挑战结果无效");
    ++tower.fights;
    tower.isBreak = !request.result();
    ChallengeEndRspMsg reply;
    if (request.result())
    {
        WriteTowerRewards(PassGroup(player, tower, group), *reply.mutable_rewardinfomsg());
        const size_t before = tower.bosses.size();
        BringBoss(player, tower, group);
        WriteBosses(player, {tower.bosses.begin() + static_cast<ptrdiff_t>(before), tower.bosses.end()},
                    *reply.mutable_bossinfomsg());
        // After the last group the view has no level, and the field gets its default of 0.
        reply.set_copyid(ChallengeView(player, tower).copyid());
    }
    player.Did({Deed::Fight, CopyType::COPY_TYPE_BATTLETOWER, request.result() ? 1 : 0});
    return reply;
}

// The iterator holds until the list of bosses next changes. Those whose time is up were removed by
// TowerOf and are refused here.
auto FindBoss(BattleTowerState& tower, int32_t id)
{
    const auto boss = std::ranges::find(tower.bosses, id, &TowerBoss::id);
    Require(boss != tower.bosses.end(), "首领已经离开");
    return boss;
}

/// He doesn't leave while he is fought.
void StartBoss(const Player& player, BattleTowerState& tower, const ChallengeBossStartReqMsg& request)
{
    constexpr int64_t longestFight = 600'000;
    const auto boss = FindBoss(tower, request.bossid());
    // Lengthens his stay to at least ten minutes from now and doesn't shorten a longer one.
    // Without this, TowerOf could remove him during the fight, and the victory would find no boss
    // to pay for.
    boss->until = std::max(boss->until, player.world.clock.Now() + longestFight);
    tower.boss = boss->id;
}

ChallengeBossEndRspMsg EndBoss(Player& player, BattleTowerState& tower, const ChallengeBossEndReqMsg& request)
{
    // The 0 has to be turned away first: tower.boss is 0 while no fight is on and would match it.
    // The exchange spends the fight even when the ids differ.
    Require(request.bossid() != 0 && std::exchange(tower.boss, 0) == request.bossid(), "没有正在进行的挑战");
    ChallengeBossEndRspMsg reply;
    if (request.result())
    {
        const auto boss = FindBoss(tower, request.bossid());
        const auto rows = player.world.tables.Get<BattleTowerBossCfg>();
        const auto row = std::ranges::find_if(rows, [&](const auto& each) { return each->bossId == boss->cfgId; });
        Rewards rewards;
        for (const auto& [item, count] : ParserExtesion::ParsePairIntList((*row)->rewardInfo, ',', '_'))
        {
            rewards.push_back({item, count});
        }
        GiveTowerRewards(player, rewards);
        WriteTowerRewards(rewards, *reply.mutable_rewardinfomsg());
        // Comes last, since the row was looked up through this iterator and erasing ends its use.
        // After a defeat the boss stays, and can be fought again until his time is up.
        tower.bosses.erase(boss);
    }
    player.Did({Deed::Fight, CopyType::COPY_TYPE_BattleTower_Boss, request.result() ? 1 : 0});
    return reply;
}

/// Only what the tower has let begin. The table has the monsters.
BattleSides TowerBattle(Player& player, const CopyCfg& level, const BattleServer::BattleServerPara&)
{
    const BattleTowerState& tower = TowerOf(player);
    const auto boss = std::ranges::find(tower.bosses, tower.boss, &TowerBoss::id);
    // While group 2 is noted, only level 180002 passes. For a boss the level must be his cfgId; if
    // none was begun, tower.boss is 0 and finds nobody. The empty sides returned below make the
    // caller refuse the battle.
    const bool isBegun = level.levelType == CopyType::COPY_TYPE_BATTLETOWER
                             ? tower.group > 0 && level.levelID == FirstLevel + tower.group - 1
                             : boss != tower.bosses.end() && level.levelID == boss->cfgId;
    if (!isBegun)
    {
        return {};
    }
    const std::string key(EmBattlePositionKey::posBattleTower);
    return {.type = BattleSceneType::PVE_NORMAL_LOCAL,
            .ours = {ArmyOf(player, StoredLineup(player, key, BattleCommon::TowerBattle))},
            .enemies = {}};
}

// --- chests

UseLuckyKeyRspMsg OpenChests(Player& player, BattleTowerState& tower, const UseLuckyKeyReqMsg& request)
{
    static const std::map<int32_t, const char*> chests = {{KEY_COPPER, "1~1000~5;804001~2~5"},
                                                          {KEY_SILVER, "805001~3~7;805002~2~3"},
                                                          {KEY_GOLD, "806588~1~6;806588~2~1"}};
    const auto chest = chests.find(request.keytype());
    const int32_t count = request.usenum();
    // The lower bound matters as much as the upper: a negative number would pass the check for
    // enough keys and then add keys in the subtraction.
    Require(chest != chests.end() && count > 0 && count <= MostKeys, "不能使用");
    Require(tower.keys[request.keytype()] >= count, "钥匙不足");
    tower.keys[request.keytype()] -= count;

    // Prizes are drawn chest by chest but added up by item, so 2 and 5 of the same item are given
    // and shown as one reward of 7.
    std::map<int32_t, int32_t> sums;
    for (int32_t i = 0; i < count; ++i)
    {
        const Prize prize = ChoosePrize(ReadPrizes(chest->second, ';'), player.world.random);
        sums[prize.item] += prize.count;
    }
    Rewards rewards;
    for (const auto& [item, sum] : sums)
    {
        rewards.push_back({item, sum});
    }
    GiveTowerRewards(player, rewards);
    UseLuckyKeyRspMsg reply;
    WriteTowerRewards(rewards, *reply.mutable_rewardinfomsg());
    return reply;
}

OpenTryLuckViewRspMsg KeysOf(BattleTowerState& tower)
{
    OpenTryLuckViewRspMsg reply;
    reply.set_copperkeynum(tower.keys[KEY_COPPER]);
    reply.set_silverkeynum(tower.keys[KEY_SILVER]);
    reply.set_goldkeynum(tower.keys[KEY_GOLD]);
    return reply;
}

// --- other players

void WriteFighter(const Player& player, const std::string& role, RankingHeroInfoMsg& fighter)
{
    const auto base = player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, role);
    const auto row = player.world.tables.Get<CONFIG_role::RoleCfg>().Find(base.TemplateId());
    fighter.set_heroid(row ? row->battleIcon : std::string());
    fighter.set_starnum(base.starLevel);
    fighter.set_level(base.level);
    // The main role's record is kept under the player's own id, which tells it apart from his
    // heroes.
    fighter.set_ismainrole(role == player.id);
    fighter.set_herouuid(role);
    fighter.set_qualityid(base.qualityId);
}

void WriteClimber(Player& player, RankingRoleInfoMsg& climber)
{
    WriteProfile(ProfileOf(player), climber);
    climber.set_highestfloor(HighestFloorOf(player));
    const auto weapon = player.records.Get<tagItemData>(DataSyn::USER_MAGIC, player.id);
    climber.set_magicicon(std::to_string(weapon.modelId));
    // A weapon without a stored level counts as level 1.
    climber.set_magiclevel(ParseInt(weapon.getExtendAttr(ItemBag::Magic_Level).value_or("1")));
    WriteFighter(player, player.id, *climber.add_rankingheroinfomsg());
    for (const std::string& hero : BestHeroes(player))
    {
        WriteFighter(player, hero, *climber.add_rankingheroinfomsg());
    }
}

/// Everybody who has climbed at all, the highest first.
std::vector<Player*> Climbers(const Player& player)
{
    std::vector<Player*> people = PeopleAround(player);
    std::erase_if(people, [](Player* person) { return HighestFloorOf(*person) == 0; });
    // Stable, so people on the same floor keep the order in which PeopleAround gave them, and
    // pages asked for one after another fit together as long as that order holds.
    std::ranges::stable_sort(people, std::greater(), [](Player* person) { return HighestFloorOf(*person); });
    return people;
}

GetFriendBattleTowerRankInfoRspMsg RankPage(const Player& player, int32_t page)
{
    constexpr int32_t rows = 10;
    const std::vector<Player*> people = Climbers(player);
    const auto size = static_cast<int32_t>(people.size());
    // Rounds up: 23 climbers make (23 + 9) / 10 = 3 pages, the last with places 21 to 23. With no
    // climbers, page 1 is still valid and comes back empty.
    Require(page >= 1 && page <= std::max((size + rows - 1) / rows, 1));
    const int32_t first = (page - 1) * rows;
    GetFriendBattleTowerRankInfoRspMsg reply;
    reply.set_pageindex(page);
    reply.set_friendsize(size);
    for (int32_t i = first; i < std::min(first + rows, size); ++i)
    {
        RankingRoleInfoMsg& climber = *reply.add_rankingroleinfomsg();
        WriteClimber(*people[i], climber);
        climber.set_rankindex(i + 1);
        climber.set_ismyself(people[i] == &player);
    }
    return reply;
}

/// The weakest who have been there show best how to do it.
GetStrategyListRspMsg Strategies(const Player& player, int32_t floor)
{
    constexpr size_t most = 5;
    std::vector<Player*> people = Climbers(player);
    std::erase_if(people, [&](Player* person) { return person == &player || HighestFloorOf(*person) < floor; });
    std::ranges::stable_sort(people, {}, [](Player* person) { return ProfileOf(*person).fighting; });
    // Cut after sorting, so that the five kept are the weakest. The min is needed because resize
    // would otherwise fill a shorter list with null pointers.
    people.resize(std::min(people.size(), most));
    GetStrategyListRspMsg reply;
    for (Player* const person : people)
    {
        WriteClimber(*person, *reply.add_rankingroleinfomsg());
    }
    return reply;
}

// --- requests

template <class Body>
Body BodyOf(const BattleTowerCommonReqMsg& request)
{
    const auto body = ProtobufHelper::DeSerialize<Body>(request.reqbody());
    Require(body != nullptr, "请求无效");
    return *body;
}

std::string Handle(Player& player, const BattleTowerCommonReqMsg& request)
{
    // Before any request is looked at, so the handlers can take sweepEnd != 0 to mean a sweep that
    // is still running.
    BattleTowerState& tower = TowerOf(player);
    const auto text = [](const google::protobuf::Message& reply) { return ProtobufHelper::Serialize(reply); };
    switch (request.reqtype())
    {
    case OPEN_MAIN_VIEW:
        return text(MainView(player, tower));
    case OPEN_CHALLENGE_VIEW:
        return text(ChallengeView(player, tower));
    case GET_FRIEND_RANK_LIST:
        return text(RankPage(player, BodyOf<GetFriendBattleTowerRankInfoReqMsg>(request).pageindex()));
    case GET_STRATEGY_LIST:
        return text(Strategies(player, BodyOf<GetStrategyListReqMsg>(request).floor()));
    case OPEN_TRY_LUCK_VIEW:
        return text(KeysOf(tower));
    case SWEEP_START:
        return text(StartSweep(player, tower, BodyOf<SweepStartReqMsg>(request).floor()));
    case SWEEP_END:
        return text(EndSweep(tower));
    case USE_LUCKY_KEY:
        return text(OpenChests(player, tower, BodyOf<UseLuckyKeyReqMsg>(request)));
    case RESET_BATTLE_TOWER_DATA:
        return text(ResetTower(player, tower));
    case CHALLENGE_START:
        return text(StartFloors(player, tower, BodyOf<ChallengeStartReqMsg>(request)));
    case CHALLENGE_END:
        return text(EndFloors(player, tower, BodyOf<ChallengeEndReqMsg>(request)));
    case CHALLENGE_BOSS_START:
        StartBoss(player, tower, BodyOf<ChallengeBossStartReqMsg>(request));
        // There is nothing to tell: the success state that Answer sets is the whole reply.
        return {};
    case CHALLENGE_BOSS_END:
        return text(EndBoss(player, tower, BodyOf<ChallengeBossEndReqMsg>(request)));
    default:
        throw Refusal{.text = "请求无效"};
    }
}

void Answer(Player& player, const BattleTowerCommonReqMsg& request, BattleTowerCommonRspMsg& reply)
{
    reply.set_reqtype(request.reqtype());
    // Set outside the try, so the client gets the time per floor with a refusal as well.
    reply.mutable_config()->set_everyfloorsweeptime(SettingsOf(player)->theSweepTime4PerFloor);
    try
    {
        reply.set_rspbody(Handle(player, request));
        reply.set_rspstate(RSP_SUCESS);
    }
    catch (const Refusal& refusal)
    {
        reply.set_rspstate(RSP_FAIL);
        reply.set_tips(refusal.text);
    }
}

void LightTower(Player& player)
{
    constexpr int32_t canOpenChest = 136;
    constexpr int32_t hasSwept = 148;
    const BattleTowerState& tower = TowerOf(player);
    // The amounts have to be looked at, since a kind stays in the map with 0 once its keys are
    // used up or merely asked for.
    player.SetRedPoint(canOpenChest, std::ranges::any_of(tower.keys, [](const auto& key) { return key.second > 0; }));
    player.SetRedPoint(hasSwept, !tower.unseen.empty());
}

} // namespace

int32_t HighestFloorOf(Player& player)
{
    // A resident's floor follows from his level: level 45 gives 45 / 10 = 4 groups, floor 12, and
    // below level 10 it is still one group, floor 3. For others this goes through TowerOf, so
    // asking may settle an ended sweep and pay for it.
    if (!IsResident(player))
    {
        return TowerOf(player).highest;
    }
    // They have come the further the stronger they are.
    constexpr int32_t LevelsForGroup = 10;
    const int32_t group = std::max(player.start.level / LevelsForGroup, 1);
    return std::min(group * FloorsPerGroup, CountFloors(player));
}

int32_t CountTowerFights(Player& player)
{
    return player.states.Get<BattleTowerState>().fights;
}

int32_t TowerResetsLeft(Player& player)
{
    // Held at 0 in case the privilege allows fewer resets than he has already used.
    return std::max(PrivilegeOf(player, Privilege::maxResetCount) - player.states.Get<BattleTowerState>().resets, 0);
}

void AddBattleTower(Services& services)
{
    services.Add(MsgDef::MSG_BATTLE_TOWER, Answer);
    services.battles[CopyType::COPY_TYPE_BATTLETOWER] = TowerBattle;
    services.battles[CopyType::COPY_TYPE_BattleTower_Boss] = TowerBattle;
    // A new day gives back the resets alone; his floor, keys and bosses carry over.
    services.onNewDay.push_back([](Player& player) { player.states.Get<BattleTowerState>().resets = 0; });
    services.onSettle.push_back(LightTower);
}

} // namespace localserver
