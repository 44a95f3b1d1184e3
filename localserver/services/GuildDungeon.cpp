/*
 * Keeps one dungeon for each guild, made of chapters that its leaders open or reset for supplies
 * and of levels whose bosses the members fight together. Requests pass through InGuild, which
 * finds the guild, runs AnswerOfficer or AnswerMember and then lets TellDungeon bring the player's
 * records up to date. DungeonOf leads to the shared state: it begins a dungeon at its first use
 * and unlocks chapters as the guild's level grows. CountDungeonHurt, RankDungeonFight and
 * EndDungeonLevel take in what a fight has done. The rankings by level are shared between guilds.
 */
#include "localserver/services/GuildDungeon.h"

#include "battle/units/MonsterTables.h"
#include "campaign/CopyCfgHelper.h"
#include "guild/dungeon/GroupCopyTables.h"
#include "localserver/Armies.h"
#include "localserver/GuildOutcome.h"
#include "localserver/Guilds.h"
#include "localserver/People.h"
#include "localserver/World.h"
#include "localserver/services/Emails.h"
#include "localserver/services/GuildLoot.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/GroupCopyAdmin/GroupCopyAdmin.pb.h"
#include "protocol/GroupCopyCmd/GroupCopyCmd.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "tables/CellParsers.h"
#include "tables/ConfigMgr.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"

#include <algorithm>
#include <fmt/format.h>
#include <utility>

using namespace GroupCopyCmd;
using GroupCopyAdmin::GroupCopyAdminComReqMsg;
using GroupCopyAdmin::GroupCopyAdminComRspMsg;

namespace localserver
{

namespace
{

// In a std::map the elements stay put when others are added, which matters because DungeonOf and
// RankingOf hand out references to them.
struct GuildDungeons
{
    std::map<std::string, GuildDungeon> byGuild;
    std::map<std::string, ServerGroupCopyDamageRecord> rankings; // by level, of all guilds
};
RECORD_FIELDS(GuildDungeons, byGuild, rankings)

struct DungeonVisits
{
    std::string guild;                   // whose dungeon he knows
    // Outlasts a change of guild: TellDungeon clears the guild but not this, so joining another
    // one brings no new fights on the same day.
    std::map<std::string, int32_t> used; // today's fights, by chapter
};
RECORD_FIELDS(DungeonVisits, guild, used)

auto ChapterRows(World& world)
{
    return world.tables.Get<GroupCopyMapCfg>(ConfigMgr::Instance().m_GroupCopyMapCfg);
}

auto LevelRows(World& world)
{
    return world.tables.Get<GroupCopyLevelCfg>(ConfigMgr::Instance().m_GroupCopyLevelCfg);
}

// --- chapters

std::vector<GroupCopyMonsterSynStruct> BossesOf(World& world, const std::string& level)
{
    std::vector<GroupCopyMonsterSynStruct> bosses;
    // The level must have a row here. An id that no monster has is left out, so a level can have
    // fewer than three bosses.
    const auto row = world.tables.Get<EnemyCfg>("Assets/Config/copy/Enemys.csv").Find(level);
    const auto monsters = world.tables.Get<CONFIG_battle::Monster>("Assets/Config/battle/monster.csv");
    for (const std::string& id : {row->enemy1, row->enemy2, row->enemy3})
    {
        if (const auto monster = monsters.Find(id))
        {
            const auto life = static_cast<int32_t>(monster->life);
            bosses.push_back({.id = id, .totalHP = life, .curHP = life, .totalMP = monster->energy});
        }
    }
    return bosses;
}

// Sums the bosses anew instead of adjusting the old totals, so it has to run after each change to
// mDatas.
void CountLevel(GroupCopyProgress& progress)
{
    progress.totalHp = progress.currentHp = 0;
    for (const GroupCopyMonsterSynStruct& boss : progress.mDatas)
    {
        progress.totalHp += boss.totalHP;
        progress.currentHp += boss.curHP;
    }
    // Bosses of 300 and 100 with 100 and 0 left give 1 - 100 / 400 = 0.75. The 1 in max avoids a
    // division by zero for a level without any life, which then counts as fully done.
    progress.progress = 1 - static_cast<double>(progress.currentHp) / std::max(progress.totalHp, 1);
}

void CountChapter(World& world, GuildDungeon& dungeon, const std::string& chapter)
{
    double sum = 0;
    int32_t count = 0;
    for (const auto& row : LevelRows(world))
    {
        if (row->chaterID == chapter)
        {
            sum += dungeon.levels[row->id].record.Process();
            ++count;
        }
    }
    // Each level weighs the same, however much life its bosses have: levels at 1, 0.5 and 0 make
    // 0.5.
    dungeon.chapters[chapter].record.progress = sum / count;
}

// Serves a first opening and a reset alike. It neither checks nor charges anything: ChangeChapter
// does that beforehand, and BeginDungeon opens the first chapter for free.
void OpenChapter(World& world, GuildDungeon& dungeon, const GroupCopyMapCfg& row)
{
    DungeonChapter& chapter = dungeon.chapters[row.id];
    // Damage from before a reset moves to earlier: 500 there and 200 in hurts become 700, and
    // hurts is left empty. DamageOf adds the two up, while ChangeChapter takes an empty hurts to
    // mean that nobody has fought since the opening.
    for (const auto& [userId, hurt] : std::exchange(chapter.hurts, {}))
    {
        chapter.earlier[userId] += hurt.damage;
    }
    chapter.record.status = ONGOING;
    chapter.record.curLevelID = std::to_string(row.startLvID);
    chapter.record.rewardTime = world.clock.Now() + row.extraRewardTime * TimeUtil::ONE_HOUR_MILLIS;
    for (const auto& levelRow : LevelRows(world))
    {
        if (levelRow->chaterID != row.id)
        {
            continue;
        }
        // A fresh level replaces the old one, so the bosses have their full life again, and
        // donated buffs and the hold are gone.
        DungeonLevel level{.record = {.id = levelRow->id, .levelID = levelRow->id}};
        level.record.buffInfo = std::make_shared<CopyBuffInfo>();
        level.record.progress = std::make_shared<GroupCopyProgress>();
        level.record.progress->mDatas = BossesOf(world, levelRow->id);
        // Has to follow the line that fills mDatas, and CountChapter below has to wait until the
        // loop has set up the levels.
        CountLevel(*level.record.progress);
        dungeon.levels[levelRow->id] = std::move(level);
    }
    CountChapter(world, dungeon, row.id);
}

/// The first chapter is under way already, and something has been found.
void BeginDungeon(World& world, const Guild& guild, GuildDungeon& dungeon)
{
    // Each chapter gets its entry here, opened or not. That makes chapters non-empty, by which
    // DungeonOf knows that the dungeon has begun.
    for (const auto& row : ChapterRows(world))
    {
        DungeonChapter& chapter = dungeon.chapters[row->id];
        chapter.record.id = chapter.record.chaterID = row->id;
    }
    const auto first = ChapterRows(world)[0];
    OpenChapter(world, dungeon, *first);
    // One piece of the first item in the rewardItems cell.
    AddLoot(world, guild, first->id, ParseInt(SplitCell(first->rewardItems, ',').front()), 1);
    DungeonChapter& chapter = dungeon.chapters[first->id];
    for (Player* const member : MembersOf(world, guild))
    {
        if (IsResident(*member))
        {
            constexpr int32_t Weakest = 5'000;
            constexpr int32_t Strongest = 60'000;
            // These numbers only fill the list of damage. The bosses keep their full life, as
            // mDatas isn't touched.
            chapter.hurts[member->id] = {world.random.Range(Weakest, Strongest), world.clock.Now()};
        }
    }
}

// --- the fights of all guilds

TeamHero TeamHeroOf(const Player& player, const std::string& role)
{
    // A modeId of 100 with 3 stars gives the templateId "100_3".
    const auto base = player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, role);
    return {.templateId = std::to_string(base.modeId) + "_" + std::to_string(base.starLevel),
            .modeId = base.modeId,
            .level = base.level,
            .starLevel = base.starLevel,
            .qualityId = base.qualityId};
}

GroupCopyTeamInfo TeamOf(Player& player, const Places& places)
{
    const Profile profile = ProfileOf(player);
    GroupCopyTeamInfo team{.player = std::make_shared<TeamHero>(TeamHeroOf(player, player.id)),
                           .armyMagic = ArmyOf(player, places).armyMagic,
                           .playerName = profile.userName,
                           .playerHeadImage = profile.headImage,
                           .playerHeadFrame = profile.headbox,
                           .guildName = profile.groupName};
    for (const EmbattleHeroPosition& place : places)
    {
        // The player can have a place in the lineup himself; he is in team.player already and
        // mustn't appear among the heroes again.
        if (place.id != player.id)
        {
            team.heroList.push_back(TeamHeroOf(player, place.id));
        }
    }
    return team;
}

/// Residents of other guilds were there first.
ServerGroupCopyDamageRecord& RankingOf(Player& player, const std::string& level)
{
    ServerGroupCopyDamageRecord& ranking = player.world.states.Get<GuildDungeons>().rankings[level];
    // An empty id means that this level's ranking is new. The id is set before the loop and
    // whether or not a resident qualifies, so the filling happens just once.
    if (!ranking.id.empty())
    {
        return ranking;
    }
    ranking.id = ranking.levelID = level;
    for (Player* const person : PeopleAround(player))
    {
        const Guild* const guild = IsResident(*person) ? GuildOf(*person) : nullptr;
        if (guild && guild->data.id != "1001")
        {
            constexpr int32_t Weakest = 30'000;
            constexpr int32_t Strongest = 120'000;
            // Each entry lies an hour further back than the one before: the first is from now, the
            // third from two hours ago.
            const int64_t time = player.world.clock.Now() - std::ssize(ranking.records) * TimeUtil::ONE_HOUR_MILLIS;
            ranking.records.push_back({.playerID = person->id,
                                       .army = TeamOf(*person, StoredLineup(*person, "default")),
                                       .time = time,
                                       .damage = player.world.random.Range(Weakest, Strongest)});
        }
    }
    return ranking;
}

// --- members

/// For the lineup or the fight. Residents don't mind when theirs ends, and whoever asks has left his own.
bool IsHeldByOther(const Player& player, const GuildDungeon& dungeon, const std::string& level)
{
    // A chapter that hasn't been opened has no levels yet, so nobody can hold one.
    const auto found = dungeon.levels.find(level);
    if (found == dungeon.levels.end())
    {
        return false;
    }
    const Player* const holder = FindPerson(player.world, found->second.hold.userId);
    return holder && holder != &player && !IsResident(*holder);
}

GuildOutcome ChangeChapter(Player& player, Guild& guild, const std::string& id, bool isReset)
{
    GuildDungeon& dungeon = DungeonOf(player.world, guild);
    const auto row = ChapterRows(player.world).Find(id);
    // A greater number is a lower post.
    if (guild.Find(player.id)->post > groupproto::ASSISTANT_LEADER)
    {
        return GuildOutcome::Refused("只有帮主和副帮主可以开启或重置副本");
    }
    // A chapter without a row counts as locked and is refused below, so the code after that can
    // rely on row.
    const int32_t status = row ? dungeon.chapters[id].record.status : LOCKING;
    // Opening needs NOTSTART, a reset needs a chapter that has been opened. Resetting one in
    // NOTSTART makes both sides true, opening one in ONGOING makes both false, and equal sides
    // mean a refusal.
    if (status == LOCKING || (status == NOTSTART) == isReset)
    {
        return GuildOutcome::Refused("副本的状态已经改变");
    }
    if (IsHeldByOther(player, dungeon, dungeon.chapters[id].record.curLevelID))
    {
        return GuildOutcome::Refused("有帮众正在布阵或战斗，请稍后再重置");
    }
    // Else two leaders pay for the same. Later on a reset brings back the time for the extra reward.
    const DungeonChapter& chapter = dungeon.chapters[id];
    if (status == ONGOING && chapter.hurts.empty() && player.world.clock.Now() < chapter.record.rewardTime)
    {
        return GuildOutcome::Refused("副本开启后还没有人挑战过");
    }
    // The guild's supplies pay for this, not the player, and they go down only after this last
    // refusal.
    if (guild.data.supplies < row->openCost)
    {
        return GuildOutcome::Refused("帮派物资不足");
    }
    guild.data.supplies -= row->openCost;
    OpenChapter(player.world, dungeon, *row);
    TellMembers(player.world, guild);
    return {};
}

/// Before the last reset, too.
int64_t DamageOf(GuildDungeon& dungeon, const std::string& chapter, const std::string& userId)
{
    const DungeonChapter& fought = dungeon.chapters[chapter];
    // Looked up with find, so that asking leaves no entry in hurts, which ChangeChapter would take
    // for a fight.
    const auto hurt = fought.hurts.find(userId);
    const auto earlier = fought.earlier.find(userId);
    return (hurt == fought.hurts.end() ? 0 : hurt->second.damage) +
           (earlier == fought.earlier.end() ? 0 : earlier->second);
}

GuildOutcome AnswerOfficer(Player& player, Guild& guild, const GroupCopyAdminComReqMsg& request,
                           GroupCopyAdminComRspMsg& reply)
{
    switch (request.reqtype())
    {
    case GroupCopyAdmin::OPEN_COPY:
        return ChangeChapter(player, guild, request.openreqmsg().mapid(), false);
    case GroupCopyAdmin::RESET_COPY:
        return ChangeChapter(player, guild, request.resetreqmsg().mapid(), true);
    default:
        const auto damageOf = [&](const std::string& chapter, const std::string& userId)
        { return DamageOf(DungeonOf(player.world, guild), chapter, userId); };
        // Other requests go on to AnswerDistributor; when it returns no value, the answer is a
        // refusal without a text.
        return AnswerDistributor(player, guild, damageOf, request, reply).value_or(GuildOutcome::Refused(""));
    }
}

GuildOutcome Donate(Player& player, GuildDungeon& dungeon, const GroupCopyDonateData& donation)
{
    constexpr int32_t Most = 100;
    const auto row = player.world.tables.Get<GroupCopyDonateCfg>(ConfigMgr::Instance().m_GroupCopyDonate)
                         .Find(donation.donatetime());
    // The levels of a chapter are there from its opening on, so members can donate for a later
    // level before the current one is beaten.
    const auto level = dungeon.levels.find(donation.level());
    if (!row || level == dungeon.levels.end())
    {
        return GuildOutcome::Refused("该关卡尚未开放");
    }
    if (level->second.record.progress->currentHp == 0) // a mate was faster
    {
        return GuildOutcome::Refused("该关卡已经通关");
    }
    CopyBuffInfo& buff = *level->second.record.buffInfo;
    // The limit itself can be reached: 90 + 10 passes, while 95 + 10 is refused as a whole and not
    // cut down to 100. This comes before Pay, so the refusal costs nothing.
    if (buff.totalBuff + row->increValue > Most)
    {
        return GuildOutcome::Refused("加成已达上限");
    }
    if (!player.Pay(static_cast<int32_t>(eSpecialItemId::Gold), row->gold))
    {
        return GuildOutcome::Refused("元宝不足");
    }
    buff.totalBuff += row->increValue;
    buff.buffMap[player.name] += row->increValue;
    player.Give(static_cast<int32_t>(eSpecialItemId::GuildCoin), row->contribution);
    return {.tip = "捐献成功"};
}

void TellHurts(World& world, const DungeonChapter& chapter, GroupCopyHurtRank& ranking)
{
    // Whoever FindPerson doesn't find is left out. The entries keep the order of hurts and aren't
    // sorted by damage here.
    for (const auto& [id, hurt] : chapter.hurts)
    {
        if (Player* const member = FindPerson(world, id))
        {
            const Profile profile = ProfileOf(*member);
            ArmyHurtStruct& entry = *ranking.add_rankdata();
            entry.set_headicon(profile.headImage);
            entry.set_headframe(profile.headbox);
            entry.set_rolename(profile.userName);
            entry.set_lv(profile.level);
            entry.set_killtime(hurt.time);
            entry.set_damage(hurt.damage);
        }
    }
}

GuildOutcome AnswerMember(Player& player, const Guild& guild, const GroupCopyCmdReqMsg& request,
                          GroupCopyCmdRspMsg& reply)
{
    GuildDungeon& dungeon = DungeonOf(player.world, guild);
    // From now on TellDungeon writes the dungeon into this player's records; until this is set it
    // returns without doing anything.
    player.states.Get<DungeonVisits>().guild = guild.data.id;
    switch (request.reqtype())
    {
    case GET_INFO: // the records tell it
        return {};
    case BUFF_DONATE:
        return Donate(player, dungeon, request.donatedata());
    case GET_GROUP_HURT_RANK:
        // Checked against the table first, since chapters[...] further down would create an entry
        // for whatever id the request has.
        if (!ChapterRows(player.world).Find(request.id()))
        {
            return GuildOutcome::Refused("没有这一章");
        }
        TellHurts(player.world, dungeon.chapters[request.id()], *reply.mutable_hurtrank());
        return {};
    case APPLY_SERVER_RANK:
        // For the same reason as above: RankingOf would create and fill a ranking for an unknown
        // level.
        if (!LevelRows(player.world).Find(request.id()))
        {
            return GuildOutcome::Refused("没有这一关");
        }
        player.records.SetIfNew(DataSyn::GROUP_COPY_SERVER_RANK, request.id(), RankingOf(player, request.id()));
        return {};
    default:
        return AnswerApplicant(player, guild, request).value_or(GuildOutcome::Refused(""));
    }
}

/// Players without a guild have no dungeon.
template <class Request, class Reply, class AnyGuild>
std::function<void(Player&, const Request&, Reply&)> InGuild(GuildOutcome (*answer)(Player&, AnyGuild&, const Request&,
                                                                                    Reply&))
{
    // AnyGuild becomes Guild for AnswerOfficer and const Guild for AnswerMember, so one wrapper
    // serves both.
    return [answer](Player& player, const Request& request, Reply& reply)
    {
        Guild* const guild = GuildOf(player);
        reply.set_reqtype(request.reqtype());
        (guild ? answer(player, *guild, request, reply) : GuildOutcome::Refused("你还没有加入帮派")).WriteTo(reply);
        // Comes after the answer, so that the records show what it changed. It runs without a
        // guild too, as the records of a former one have to go then.
        TellDungeon(player);
    };
}

} // namespace

GuildDungeon& DungeonOf(World& world, const Guild& guild)
{
    GuildDungeon& dungeon = world.states.Get<GuildDungeons>().byGuild[guild.data.id];
    if (dungeon.chapters.empty())
    {
        BeginDungeon(world, guild, dungeon);
    }
    for (const auto& row : ChapterRows(world))
    {
        int32_t& status = dungeon.chapters[row->id].record.status;
        // Tested at each call, so a guild that has risen finds its new chapters at the next
        // access. Only LOCKING changes here; chapters under way or finished keep their status.
        if (status == LOCKING && guild.data.groupLevel >= row->unlockLv)
        {
            status = NOTSTART;
        }
    }
    EndDungeonHolds(world, guild, dungeon);
    return dungeon;
}

// Opens chapters that haven't started and resets finished ones, but leaves those under way alone.
// ChangeChapter applies its usual checks to the leader and the supplies. Its outcome is ignored
// here, so a chapter that it refuses just stays as it is.
void OpenChapters(Player& leader, Guild& guild)
{
    for (const auto& row : ChapterRows(leader.world))
    {
        const int32_t status = DungeonOf(leader.world, guild).chapters[row->id].record.status;
        if (status == NOTSTART || status == FINISH)
        {
            ChangeChapter(leader, guild, row->id, status == FINISH);
        }
    }
}

std::shared_ptr<const GroupCopyLevelCfg> DungeonLevelRow(World& world, const std::string& level)
{
    return LevelRows(world).Find(level);
}

// With an enterCount of 3 and one fight used, 2 are left; a chapter without an entry in used still
// has all of them. The chapter must have a row.
int32_t DungeonFightsLeft(Player& player, const std::string& chapter)
{
    const auto& used = player.states.Get<DungeonVisits>().used;
    const auto today = used.find(chapter);
    return ChapterRows(player.world).Find(chapter)->enterCount - (today == used.end() ? 0 : today->second);
}

// Doesn't look at the limit; that is for the caller to check with DungeonFightsLeft beforehand.
void UseDungeonFight(Player& player, const std::string& chapter)
{
    ++player.states.Get<DungeonVisits>().used[chapter];
}

// Notes the damage but doesn't take it from the bosses: their new curHP has to be in mDatas before
// the call, or CountLevel arrives at the old progress again.
void CountDungeonHurt(World& world, GuildDungeon& dungeon, const std::string& level, const std::string& userId,
                      int64_t damage)
{
    const std::string& chapter = LevelRows(world).Find(level)->chaterID;
    DungeonHurt& hurt = dungeon.chapters[chapter].hurts[userId];
    // Adds up over the member's fights since the chapter was last opened, while time is that of
    // the latest one.
    hurt.damage += damage;
    hurt.time = world.clock.Now();
    // The level comes first, as the chapter's progress is the mean of its levels.
    CountLevel(*dungeon.levels[level].record.progress);
    CountChapter(world, dungeon, chapter);
}

void RankDungeonFight(Player& player, const std::string& level, int64_t damage, bool hasBeaten)
{
    constexpr size_t Longest = 10;
    ServerGroupCopyDamageRecord& ranking = RankingOf(player, level);
    const GroupCopyArmyDamageInfo fight{.playerID = player.id,
                                        .army =
                                            TeamOf(player, StoredLineup(player, "group_copy", BattleCommon::GroupCopy)),
                                        .time = player.world.clock.Now(),
                                        .damage = damage};
    // Set once and then kept, even when that fight drops out of the best ten.
    if (hasBeaten && !ranking.firstKillInfo)
    {
        ranking.firstKillInfo = std::make_shared<GroupCopyArmyDamageInfo>(fight);
    }
    // A player has one entry, his best fight: after 800, one of 700 or another 800 changes
    // nothing, and one of 900 takes its place.
    const auto best = std::ranges::find(ranking.records, player.id, &GroupCopyArmyDamageInfo::playerID);
    if (best == ranking.records.end())
    {
        ranking.records.push_back(fight);
    }
    else if (best->damage < damage)
    {
        *best = fight;
    }
    // Greatest damage first. The sort is stable, so a newcomer, who was added at the end, ranks
    // behind others with equal damage. What lies past the tenth place is then cut off, which can
    // be the fight just added.
    std::ranges::stable_sort(ranking.records, std::greater(), &GroupCopyArmyDamageInfo::damage);
    ranking.records.resize(std::min(ranking.records.size(), Longest));
}

// To be called once the level is beaten; it doesn't look at the bosses' life itself.
void EndDungeonLevel(World& world, Guild& guild, GuildDungeon& dungeon, const std::string& level)
{
    const auto row = LevelRows(world).Find(level);
    const auto chapterRow = ChapterRows(world).Find(row->chaterID);
    GroupCopyMapRecord& chapter = dungeon.chapters[row->chaterID].record;
    // endLvID is a number and the level's id is text, hence the conversion. Before the last level
    // just curLevelID moves on; the last one finishes the chapter.
    if (level != std::to_string(chapterRow->endLvID))
    {
        chapter.curLevelID = row->nextLevelID;
    }
    else
    {
        chapter.status = FINISH;
        const bool isInTime = world.clock.Now() < chapter.rewardTime;
        // The mail goes to the guild's members whether they fought or not. From rewardTime on the
        // list is empty and nobody gets one.
        for (Player* const member : isInTime ? MembersOf(world, guild) : std::vector<Player*>())
        {
            SendMail(*member, {.title = "帮派副本奖励",
                               .content = "你的帮派在限时内通关了" + chapterRow->name + "，请收下额外的帮贡。",
                               .goods = fmt::format("{}~{}", static_cast<int32_t>(eSpecialItemId::GuildCoin),
                                                    chapterRow->extraReward)});
        }
    }
    // Each beaten level brings experience, the last one of a chapter too. It is added before
    // RaiseLevel runs, so that it counts at once.
    guild.data.groupExp += row->groupExp;
    RaiseLevel(world, guild);
    TellMembers(world, guild);
}

// A player who hasn't asked for the dungeon gets nothing. While he is in the guild he asked in,
// his records are brought up to date. Once he has left or changed it they are removed, and
// clearing visits.guild keeps that from being repeated until he asks anew.
void TellDungeon(Player& player)
{
    DungeonVisits& visits = player.states.Get<DungeonVisits>();
    const Guild* const guild = visits.guild.empty() ? nullptr : GuildOf(player);
    if (guild && guild->data.id == visits.guild)
    {
        const GuildDungeon& dungeon = DungeonOf(player.world, *guild);
        for (const auto& [id, chapter] : dungeon.chapters)
        {
            player.records.SetIfNew(DataSyn::GROUP_COPY_MAP, id, chapter.record);
            player.records.SetIfNew(DataSyn::USE_GROUP_COPY_DATA, id,
                                    UserGroupCopyMapRecord{id, DungeonFightsLeft(player, id), id});
        }
        for (const auto& [id, level] : dungeon.levels)
        {
            player.records.SetIfNew(DataSyn::GROUP_COPY_LEVEL, id, level.record);
        }
    }
    else if (!visits.guild.empty())
    {
        visits.guild.clear();
        for (const int32_t type : {DataSyn::GROUP_COPY_MAP, DataSyn::USE_GROUP_COPY_DATA, DataSyn::GROUP_COPY_LEVEL})
        {
            for (const std::string& id : player.records.Ids(type))
            {
                player.records.Remove(type, id);
            }
        }
    }
}

void AddGuildDungeon(Services& services)
{
    services.Add(MsgDef::MSG_GROUP_COPY_ADMIN, InGuild(AnswerOfficer));
    services.Add(MsgDef::MSG_GROUP_COPY_CMD, InGuild(AnswerMember));
    services.onNewDay.push_back([](Player& player) { player.states.Get<DungeonVisits>().used.clear(); });
    // Mates change the dungeon too, so telling a player only after his own requests wouldn't be
    // enough.
    services.onSettle.push_back(TellDungeon);
}

} // namespace localserver
