/*
 * Fights against the bosses of a guild's dungeon, from a member's claim on a level to the counting
 * of his damage. AnswerFighter accepts a request only for the level its chapter has reached, then
 * passes it to Enter, BeginFight or EndFight, which a player goes through in that order. The
 * level's DungeonHold carries the state between them and keeps others out. During a fight
 * AgainstBosses sets up the battle from the same hold and the bosses' remaining life.
 * EndDungeonHolds clears holds that have run out, and that is also when a resident's fight takes
 * effect.
 */
#include "battle/BattleEnums.h"
#include "campaign/CopyCfgHelper.h"
#include "guild/dungeon/GroupCopyTables.h"
#include "localserver/Armies.h"
#include "localserver/GuildOutcome.h"
#include "localserver/Guilds.h"
#include "localserver/People.h"
#include "localserver/World.h"
#include "localserver/services/GuildDungeon.h"
#include "localserver/services/GuildLoot.h"
#include "net/DataSynHelper.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/GroupCopyBattle/GroupCopyBattle.pb.h"
#include "protocol/GroupCopyCmd/GroupCopyCmd.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "tables/CellParsers.h"
#include "tables/ConfigMgr.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"

#include <algorithm>

using namespace GroupCopyBattle;
using TimeUtil::ONE_MINUTE_MILLIS;
using TimeUtil::ONE_SECOND_MILLIS;

namespace localserver
{

namespace
{

// How long a hold lasts once a fight has begun. If EndDungeonHolds has cleared it by the time the
// report comes, EndFight refuses the report, though the fight has been used up.
constexpr int64_t LongestFight = 5 * ONE_MINUTE_MILLIS;
// A resident's fight isn't played out: he keeps the level for this long, and his damage is dealt
// in one go when the hold ends.
constexpr int64_t ResidentsFight = 20 * ONE_SECOND_MILLIS;

/// A level that a member wants to fight in.
struct Place
{
    // References, so a Place must not outlive the request it was made for.
    Guild& guild;
    GuildDungeon& dungeon;
    std::string level;
    std::string chapter;

    // The subscript would add an empty level if there were none. AnswerFighter therefore checks
    // that the level is its chapter's current one before it lets a request use this.
    DungeonHold& Hold() const { return dungeon.levels[level].hold; }
    std::vector<GroupCopyMonsterSynStruct>& Bosses() const { return dungeon.levels[level].record.progress->mDatas; }
    bool IsHeldBy(const Player& player) const { return Hold().userId == player.id; }
};

/// A twentieth of each boss's full life, but never his last point.
int64_t StrikeAsResident(std::vector<GroupCopyMonsterSynStruct>& bosses)
{
    constexpr int32_t Share = 20;
    int64_t damage = 0;
    for (GroupCopyMonsterSynStruct& boss : bosses)
    {
        // With 1,000 points of full life the share is 50. A boss with 400 left drops to 350, one
        // with 30 left loses 29 and keeps 1, and one already at 0 stays there, because the inner
        // max gives 0.
        const int32_t hurt = std::min(boss.totalHP / Share, std::max(boss.curHP - 1, 0));
        boss.curHP -= hurt;
        damage += hurt;
    }
    return damage;
}

// Follows a member's fight that didn't beat the level. A random resident of the guild gets the
// hold as if he were fighting; without residents the level stays free. The bosses lose nothing
// yet, since the strike comes in EndDungeonHolds.
void BeginResidentsFight(World& world, const Place& place)
{
    std::vector<Player*> residents = MembersOf(world, place.guild);
    std::erase_if(residents, [](const Player* member) { return !IsResident(*member); });
    if (!residents.empty())
    {
        Player& resident = *residents[world.random.Range(0, static_cast<int32_t>(residents.size()))];
        place.Hold() = {resident.id, world.clock.Now() + ResidentsFight, true};
    }
}

// The hold must belong to somebody who can be found. Enter calls this only when there is a holder.
void TellHolder(World& world, const DungeonHold& hold, CopyBattleRoleStruct& holder)
{
    const Profile profile = ProfileOf(*FindPerson(world, hold.userId));
    holder.set_roleid(hold.userId);
    holder.set_rolename(profile.userName);
    holder.set_roleicon(profile.headImage);
    holder.set_lv(profile.level);
    holder.set_state(hold.isFighting ? "战斗中" : "布阵中");
    // Whole seconds, rounded down: 1,999 ms are told as 1.
    holder.set_lefttime(static_cast<int32_t>((hold.until - world.clock.Now()) / ONE_SECOND_MILLIS));
}

// --- requests

GuildOutcome Enter(Player& player, const Place& place, GroupCopyBattleComRspMsg& reply)
{
    DungeonHold& hold = place.Hold();
    const bool isOpen = place.IsHeldBy(player) && !hold.isFighting; // he has left the lineup
    // A free level passes, and so does one where the player himself is still marked as fighting:
    // he may enter anew, but the fight he began stays used up. His own open lineup and anybody
    // else's hold are refused, and the reply tells who has the level.
    if (isOpen || (!hold.userId.empty() && !place.IsHeldBy(player)))
    {
        TellHolder(player.world, hold, *reply.mutable_battlerole());
        return GuildOutcome::Refused(isOpen ? "请继续布阵" : "其他帮众正在挑战该关卡");
    }
    if (DungeonFightsLeft(player, place.chapter) < 1)
    {
        return GuildOutcome::Refused("本章挑战次数已用完");
    }
    // In seconds, while the hold counts milliseconds: 60 would put its end 60,000 ms from now.
    const int32_t seconds = DungeonLevelRow(player.world, place.level)->readyTime;
    hold = {player.id, player.world.clock.Now() + seconds * ONE_SECOND_MILLIS, false};
    return {};
}

/// It counts, even if he breaks it off.
GuildOutcome BeginFight(Player& player, const Place& place, GroupCopyBattleComRspMsg& reply)
{
    // Since Enter the hold may have been cleared or given to somebody else, so everything is asked
    // again.
    if (!place.IsHeldBy(player) || place.Hold().isFighting || DungeonFightsLeft(player, place.chapter) < 1)
    {
        return GuildOutcome::Refused("布阵时间已过，请重新进入");
    }
    UseDungeonFight(player, place.chapter);
    // A full new term replaces what was left of the lineup's time. AgainstBosses and EndFight both
    // insist on isFighting.
    place.Hold() = {player.id, player.world.clock.Now() + LongestFight, true};
    for (const GroupCopyMonsterSynStruct& boss : place.Bosses())
    {
        reply.mutable_mdata()->add_monsterdata(DataSynHelper::ToJson(boss));
    }
    return {};
}

/// Takes over what a boss has left; a report never heals him.
int64_t TakeReport(std::vector<GroupCopyMonsterSynStruct>& bosses, const std::string& report)
{
    const auto reported = DataSynHelper::ToObject<GroupCopyMonsterSynStruct>(report);
    const auto boss = std::ranges::find(bosses, reported ? reported->id : "", &GroupCopyMonsterSynStruct::id);
    if (boss == bosses.end())
    {
        // A boss that isn't in this level adds nothing, and the rest of the report still counts.
        return 0;
    }
    // With 800 left, a report of 300 makes 500 damage, one of 900 is cut to 800 and makes none,
    // and a negative one counts as 0 left.
    const int32_t left = std::clamp(reported->curHP, 0, boss->curHP);
    const int64_t damage = boss->curHP - left;
    boss->curHP = left;
    // Bounded by the full amount and not by what was left, so curMP, unlike curHP, may rise again.
    boss->curMP = std::clamp(reported->curMP, 0, boss->totalMP);
    return damage;
}

void AddReward(google::protobuf::RepeatedPtrField<CopyRewardStruct>& rewards, int32_t item, int32_t count)
{
    CopyRewardStruct& reward = *rewards.Add();
    reward.set_itemid(item);
    reward.set_count(count);
}

/// One thing falls to the guild for each fight, and one more for the last blow.
void Reward(Player& player, const Place& place, int64_t damage, bool hasBeaten, CopyRewardInfo& reward)
{
    constexpr int32_t CoinsForFight = 500;
    constexpr int32_t DamageForCoin = 20;
    constexpr int32_t CoinsForLastBlow = 2000;
    constexpr int32_t Pill = 801001;

    // The division drops the remainder: 12,345 damage gives 500 + 617 = 1,117 coins. The last
    // blow's coins have a field of their own, but both are paid out together.
    reward.set_gold(CoinsForFight + static_cast<int32_t>(damage) / DamageForCoin);
    reward.set_finalhitprice(hasBeaten ? CoinsForLastBlow : 0);
    player.Give(static_cast<int32_t>(eSpecialItemId::Coin), reward.gold() + reward.finalhitprice());
    // The reply only shows the reward and Give hands it over, so the two must name the same item
    // and count.
    AddReward(*reward.mutable_personalreward(), Pill, 2);
    player.Give(Pill, 2);

    const auto row =
        player.world.tables.Get<GroupCopyMapCfg>(ConfigMgr::Instance().m_GroupCopyMapCfg).Find(place.chapter);
    const auto items = SplitCell(row->rewardItems, ',');
    // Each draw stands alone, so a last blow may bring the same item twice. AddLoot puts it into
    // the guild's stock; the player himself only sees it in the reply.
    for (int32_t i = 0; i < (hasBeaten ? 2 : 1); ++i)
    {
        const int32_t item = ParseInt(items[player.world.random.Range(0, static_cast<int32_t>(items.size()))]);
        AddLoot(player.world, place.guild, place.chapter, item, 1);
        AddReward(*reward.mutable_drop(), item, 1);
    }
}

GuildOutcome EndFight(Player& player, const Place& place, const GroupCopyMonsterData& report,
                      GroupCopyBattleComRspMsg& reply)
{
    if (!place.IsHeldBy(player) || !place.Hold().isFighting)
    {
        return GuildOutcome::Refused("这场战斗已经结束");
    }
    int64_t damage = 0;
    for (const std::string& boss : report.monsterdata())
    {
        damage += TakeReport(place.Bosses(), boss);
    }
    // Asks the level's own bosses and not the report, so a boss the report leaves out counts with
    // the life it had before.
    const bool hasBeaten = std::ranges::all_of(place.Bosses(), [](const auto& boss) { return boss.curHP == 0; });
    CountDungeonHurt(player.world, place.dungeon, place.level, player.id, damage);
    RankDungeonFight(player, place.level, damage, hasBeaten);
    Reward(player, place, damage, hasBeaten, *reply.mutable_dropinfo());
    // Emptied before the next step, because BeginResidentsFight may fill the hold at once; emptied
    // later, it would throw the resident out again.
    place.Hold() = {};
    if (hasBeaten)
    {
        EndDungeonLevel(player.world, place.guild, place.dungeon, place.level);
    }
    else
    {
        BeginResidentsFight(player.world, place);
    }
    player.Did({Deed::Fight, CopyType::COPY_TYPE_GROUP_BOSS, hasBeaten});
    return {};
}

void AnswerFighter(Player& player, const GroupCopyBattleComReqMsg& request, GroupCopyBattleComRspMsg& reply)
{
    reply.set_reqtype(request.reqtype());
    Guild* const guild = GuildOf(player);
    const auto row = DungeonLevelRow(player.world, request.level());
    // Stands unless the level proves to be the one under way, so an unknown level gets the same
    // answer as one that isn't open.
    GuildOutcome outcome = GuildOutcome::Refused(guild ? "该关卡尚未开放" : "你还没有加入帮派");
    if (guild && row)
    {
        const Place place{*guild, DungeonOf(player.world, *guild), row->id, row->chaterID};
        const GroupCopyMapRecord& chapter = place.dungeon.chapters[row->chaterID].record;
        if (chapter.status == GroupCopyCmd::ONGOING && chapter.curLevelID == row->id)
        {
            // Whatever is neither an entry nor a beginning is taken for the end of a fight, and
            // EndFight refuses it if the player has none under way.
            outcome = request.reqtype() == ENTER_APPLY   ? Enter(player, place, reply)
                      : request.reqtype() == FIGHT_BEGIN ? BeginFight(player, place, reply)
                                                         : EndFight(player, place, request.mdata(), reply);
        }
    }
    outcome.WriteTo(reply);
    // Also after a refusal, when the player's picture of the level may be out of date.
    TellDungeon(player);
}

/// What was donated makes them stronger.
BattleSides AgainstBosses(Player& player, const CopyCfg& level, const BattleServer::BattleServerPara& battle)
{
    const ArmyVector3 Places[] = {Boss().place, {34, 0, 3}, {38, 0, 9}};
    constexpr int32_t Percent = 100; // of 10,000

    Guild* const guild = GuildOf(player);
    if (!guild)
    {
        return {};
    }
    const auto& levels = DungeonOf(player.world, *guild).levels;
    const auto found = levels.find(std::to_string(level.levelID));
    // Only the holder of a fight that has begun gets a battle here, so BeginFight has to come
    // first.
    if (found == levels.end() || found->second.hold.userId != player.id || !found->second.hold.isFighting)
    {
        return {};
    }
    const DungeonLevel& place = found->second;
    ArmyInfo army = ArmyOf(player, StoredLineup(player, battle.postypekey(), BattleCommon::GroupCopy));
    // Five buffs make 500 of 10,000, which is 5 percent more life and attack of both kinds.
    const int32_t bonus = place.record.GetTotalBuffCount() * Percent;
    Strengthen(army, {.life = bonus, .physiqueAttack = bonus, .spiritAttack = bonus});
    std::vector<Boss> bosses;
    for (const GroupCopyMonsterSynStruct& boss : place.record.progress->mDatas)
    {
        // The dead are left out, and the living come with the life that earlier fights have left
        // them. Places go by the number already added, so a dead boss leaves no gap, and a fourth
        // living one would share the first place.
        if (boss.curHP > 0)
        {
            bosses.push_back({boss.id, boss.curHP, Places[bosses.size() % std::size(Places)]});
        }
    }
    return {.type = BattleSceneType::PVE_NORMAL_SERVER, .ours = {army}, .enemies = {ArmyOf(player.world, bosses)}};
}

} // namespace

void EndDungeonHolds(World& world, const Guild& guild, GuildDungeon& dungeon)
{
    for (auto& [id, level] : dungeon.levels)
    {
        const DungeonHold& hold = level.hold;
        // A hold stays while its end lies ahead and its holder is in the guild. At the exact
        // millisecond of its end it is over.
        if (hold.userId.empty() || (hold.until > world.clock.Now() && guild.Find(hold.userId)))
        {
            continue;
        }
        // The name is taken out as the hold is emptied, since the reference above sees the same
        // object and would be blank afterwards.
        const std::string holder = std::exchange(level.hold, {}).userId;
        const Player* const person = FindPerson(world, holder);
        if (person && IsResident(*person))
        {
            // A strike leaves each living boss at least one point, so no level is beaten here and
            // EndDungeonLevel isn't needed. When the holder is no resident, the bosses stay as
            // they were.
            CountDungeonHurt(world, dungeon, id, holder, StrikeAsResident(level.record.progress->mDatas));
        }
    }
}

// Both entries are needed: the message brings requests and reports, while the armies are asked for
// by copy type.
void AddGuildDungeonFights(Services& services)
{
    services.Add(MsgDef::MSG_GROUP_COPY_BATTLE, AnswerFighter);
    services.battles[CopyType::COPY_TYPE_GROUP_BOSS] = AgainstBosses;
}

} // namespace localserver
