/*
 * Keeps the guilds of a world, the changes to them, and the copies of them in the members'
 * records. The guilds live in one GuildWorld, reached through GuildsOf, which makes the first four
 * when it is first asked. Join, Leave, Apply and EndApplication tell the members themselves by
 * TellMembers, but after MakeLeader or GainForGuild the caller has to. Begin puts a player into
 * his starting guild once, Follow catches up on what time has brought, such as ended guilds and
 * absent leaders, and BeginGuildDay clears the daily gains.
 */
#include "localserver/Guilds.h"

#include "engine/ui/Label.h"
#include "guild/GroupMemberDataHolder.h"
#include "localserver/GuildJoining.h"
#include "localserver/People.h"
#include "localserver/World.h"
#include "localserver/services/CompetitionTeams.h"
#include "localserver/services/Emails.h"
#include "localserver/services/GuildDungeon.h"
#include "localserver/services/GuildSkills.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "tables/ConfigMgr.h"
#include "tables/Group/GroupCfgHelper.h"
#include "tables/Group/GroupFunctionCfg.h"
#include "tables/Group/GroupSkillCfg.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <fmt/format.h>

using namespace groupproto;

namespace localserver
{

namespace
{

constexpr auto GuildCoin = static_cast<int32_t>(eSpecialItemId::GuildCoin);

// One for the whole world. The order of the guilds has a meaning: residents are spread over the
// first four by position.
struct GuildWorld
{
    std::vector<std::shared_ptr<Guild>> guilds;
    // Still 1000 means that the first guilds haven't been made. The first of them gets 1001, the
    // id by which it is looked up later.
    int32_t lastId = 1000;
    int32_t day = 0; // to which the day's gains belong
};
RECORD_FIELDS(GuildWorld, guilds, lastId, day)

struct GuildLife
{
    bool hasBegun = false; // he has been asked whether he is in a guild from the start
    int64_t lastSeen = 0;
    // What he has ever gained; spending doesn't lower it, unlike the amount that he holds.
    int32_t totalContribution = 0;
};
RECORD_FIELDS(GuildLife, hasBegun, lastSeen, totalContribution)

Guild& Make(GuildWorld& state, const std::string& name, const std::string& icon)
{
    Guild& guild = *state.guilds.emplace_back(std::make_shared<Guild>());
    // Ids only count up, so the id of a guild that has ended isn't given to another one.
    guild.data = {.id = std::to_string(++state.lastId),
                  .groupLevel = 1,
                  .groupName = name,
                  .iconId = icon,
                  .announcement = "欢迎来到" + name + "，捐献和挑战副本都能让帮派壮大！",
                  .declaration = "欢迎加入" + name,
                  .validateType = FIRST_VALIDATE,
                  .applyLevel = 10};
    return guild;
}

/// The first ones are there from the beginning.
GuildWorld& GuildsOf(World& world)
{
    GuildWorld& state = world.states.Get<GuildWorld>();
    // Asks the counter and not whether the list is empty, so that first guilds which have ended
    // don't come back.
    if (state.lastId > 1000)
    {
        return state;
    }
    // Without this, the first BeginGuildDay would take the day on which the guilds were made for a
    // new one.
    state.day = world.clock.Today();
    struct First
    {
        const char* name;
        const char* icon;
        int32_t level;
        GroupValidateType applications;
        const char* declaration;
    };
    for (const First& first : {First{"昆仑", "1", 1, FIRST_VALIDATE, "昆仑之巅，共问仙道"},
                               First{"蓬莱", "2", 3, NON_VALIDATE, "来者皆是客"},
                               First{"碧游", "3", 2, FIRST_VALIDATE, "有教无类，稍候便答"},
                               First{"玉虚", "4", 2, JOIN_REFUSED, "闭门清修，概不收徒"}})
    {
        GroupBaseData& guild = Make(state, first.name, first.icon).data;
        guild.groupLevel = first.level;
        guild.groupExp = 200;
        guild.supplies = 1000;
        guild.validateType = first.applications;
        guild.declaration = first.declaration;
    }
    return state;
}

// --- what the clients show

/// In the player's own record of that type.
void SetField(Player& player, int32_t type, std::string_view field, const Json::Value& value)
{
    const Json::Object* const record = player.records.Find(type, player.id);
    const Json::Value* const known = record ? record->if_contains(field) : nullptr;
    // Written only when the field is missing or differs, so that telling a player the same thing
    // again changes nothing.
    if (!known || *known != value)
    {
        player.records.Change(type, player.id)[field] = value;
    }
}

int64_t LastSeen(Player& player)
{
    // Before Follow has run for him, lastSeen is 0 and the time of his start counts instead.
    return std::max(player.states.Get<GuildLife>().lastSeen, player.start.time);
}

// The post and the join time come from the membership, all else from the player. Applicants are
// described with an empty membership, so those two fields say nothing about them.
GroupMemberData Describe(Player& player, const GuildMember& member)
{
    const Profile profile = ProfileOf(player);
    const auto role = [&player](std::string_view field)
    { return std::to_string(player.records.Number(DataSyn::ROLE_BASE_ITEM, player.id, field)); };
    const GuildLife& life = player.states.Get<GuildLife>();
    return {.id = player.id,
            .userId = player.id,
            .post = member.post,
            .logoutTime = IsOnline(player) ? 0 : LastSeen(player),
            .name = profile.userName,
            .level = profile.level,
            .headId = profile.headImage,
            .headbox = profile.headbox,
            .vipLevel = profile.vip,
            .contribution = static_cast<int32_t>(player.Amount(GuildCoin)),
            .templateId = role("modeId") + "_" + role("starLevel"),
            .fighting = static_cast<int32_t>(profile.fighting),
            .receiveTime = member.joinTime,
            .totalContribution = life.totalContribution,
            .armyFashion = {.career = profile.career,
                            .gender = profile.sex,
                            .suitId = profile.suitId,
                            .wingId = profile.wingId,
                            .petId = profile.petId}};
}

/// Residents have no client that would show it.
std::vector<Player*> ReadersOf(World& world, const Guild& guild)
{
    std::vector<Player*> readers = MembersOf(world, guild);
    std::erase_if(readers, [](const Player* member) { return IsResident(*member); });
    return readers;
}

void TellApplicants(Player& reader, const Guild& guild)
{
    // Those who no longer apply are taken out first, then the present ones are written. An
    // applicant who isn't found is left out, but an entry that the reader already has for him
    // stays.
    for (const std::string& known : reader.records.Ids(DataSyn::GroupApplyMemberData))
    {
        if (std::ranges::find(guild.applicants, known, [](const auto& each) { return each->userId; }) ==
            guild.applicants.end())
        {
            reader.records.Remove(DataSyn::GroupApplyMemberData, known);
        }
    }
    for (const auto& applicant : guild.applicants)
    {
        if (Player* const player = FindPerson(reader.world, applicant->userId))
        {
            GroupMemberData data = Describe(*player, {});
            data.applyTime = applicant->time;
            reader.records.SetIfNew(DataSyn::GroupApplyMemberData, player->id, data);
        }
    }
}

/// All that there are, since the client offers no others.
void TellSkills(Player& reader, const Guild& guild)
{
    for (const auto& row : reader.world.tables.Get<GroupSkillCfg>(ConfigMgr::Instance().m_GroupSkillCfg))
    {
        const std::string id = std::to_string(row->skillId);
        const auto researched = guild.skills.find(id);
        // Skills without research are sent as level 0.
        const int32_t level = researched == guild.skills.end() ? 0 : researched->second;
        reader.records.SetIfNew(DataSyn::GroupResearchSkill, id, GroupSkillItem{id, level});
    }
}

void TellOf(Player& player, const GuildMember& member, const std::vector<Player*>& readers)
{
    GroupMemberData data = Describe(player, member);
    for (Player* const reader : readers)
    {
        // A copy for each reader, because the logout time differs: the player sees 0 for himself,
        // the others see the real one.
        GroupMemberData seen = data;
        seen.logoutTime = reader == &player ? 0 : data.logoutTime; // whoever looks is there
        reader->records.SetIfNew(DataSyn::GroupMemberData, player.id, seen);
    }
}

// Without a guild, the ids and names become empty and the join time 0. Leave uses this to clear
// what the client shows.
void TellHimself(Player& player, const Guild* guild)
{
    const GuildMember* const member = guild ? guild->Find(player.id) : nullptr;
    const std::string id = guild ? guild->data.id : "";
    const std::string name = guild ? guild->data.groupName : "";
    SetField(player, DataSyn::USER_GAME_DATA, "guildId", Json::Value(id));
    SetField(player, DataSyn::USER_GAME_DATA, "guildName", Json::Value(name));
    SetField(player, DataSyn::UserGroupAttributeData, "groupId", Json::Value(id));
    SetField(player, DataSyn::UserGroupAttributeData, "groupName", Json::Value(name));
    SetField(player, DataSyn::UserGroupAttributeData, "joinTime", member ? member->joinTime : 0);
}

// The list is built anew from all guilds, so it has to be called after the applicants have
// changed.
void TellApplications(Player& player)
{
    Json::Array ids;
    for (const auto& guild : GuildsOf(player.world).guilds)
    {
        if (HasApplied(player, *guild))
        {
            ids.emplace_back(guild->data.id);
        }
    }
    SetField(player, DataSyn::UserGroupAttributeData, "applyGroupIdList", ids);
}

// Asks neither for room nor for another membership. The player has to be out of other guilds
// before, since GuildOf stops at the first one that lists him.
void Enter(Player& player, Guild& guild, int32_t post, int64_t joinTime)
{
    guild.members.push_back(std::make_shared<GuildMember>(GuildMember{player.id, post, joinTime}));
    TellMembers(player.world, guild);
}

} // namespace

// --- for other services

GuildMember* Guild::Find(const std::string& userId) const
{
    // The entry belongs to the guild, so the pointer holds only until the member is removed.
    const auto found = std::ranges::find(members, userId, [](const auto& member) { return member->userId; });
    return found == members.end() ? nullptr : found->get();
}

const GuildMember* Guild::Leader() const
{
    const auto found = std::ranges::find(members, LEADER, [](const auto& member) { return member->post; });
    return found == members.end() ? nullptr : found->get();
}

// Membership is known only from the guilds' member lists; the guild's id in a player's record is a
// copy for his client.
Guild* GuildOf(const Player& player)
{
    for (const auto& guild : GuildsOf(player.world).guilds)
    {
        if (guild->Find(player.id))
        {
            return guild.get();
        }
    }
    return nullptr;
}

Guild* FindGuild(World& world, const std::string& id)
{
    for (const auto& guild : GuildsOf(world).guilds)
    {
        if (guild->data.id == id)
        {
            return guild.get();
        }
    }
    return nullptr;
}

std::vector<Guild*> AllGuilds(World& world)
{
    std::vector<std::pair<int64_t, Guild*>> ranked;
    for (const auto& guild : GuildsOf(world).guilds)
    {
        // The power is added up once for each guild before sorting, as it takes a walk through all
        // members. Guilds of equal power keep their order: with 50, 90 and 90, the second comes
        // first, then the third, then the first.
        ranked.emplace_back(PowerOf(world, *guild), guild.get());
    }
    std::ranges::stable_sort(ranked, std::greater(), &std::pair<int64_t, Guild*>::first);
    std::vector<Guild*> guilds;
    std::ranges::transform(ranked, std::back_inserter(guilds), &std::pair<int64_t, Guild*>::second);
    return guilds;
}

std::vector<Player*> MembersOf(World& world, const Guild& guild)
{
    std::vector<Player*> members;
    for (const auto& member : guild.members)
    {
        if (Player* const player = FindPerson(world, member->userId))
        {
            members.push_back(player);
        }
    }
    return members;
}

// All general rules are in row 1. Callers use the result without a test, so the table has to have
// that row.
std::shared_ptr<const GroupBaseCfg> GuildRules(World& world)
{
    return world.tables.Get<GroupBaseCfg>(ConfigMgr::Instance().m_GroupBaseCfg).Find(1);
}

bool IsLedByResident(World& world, const Guild& guild)
{
    const GuildMember* const leader = guild.Leader();
    // A guild in which nobody leads counts as led by a resident, so a player who begins there may
    // take it over.
    return !leader || IsResident(*FindPerson(world, leader->userId));
}

bool MayUse(const Player& player, int32_t function)
{
    const Guild* const guild = GuildOf(player);
    const auto row = player.world.tables.Get<GroupFunctionCfg>(ConfigMgr::Instance().m_GroupFunctionCfg).Find(function);
    // A function without a row in the table is open to every member. Without a guild the answer is
    // no, and the member's post isn't looked up.
    return guild && (!row || row->Allows(guild->Find(player.id)->post));
}

int64_t PowerOf(World& world, const Guild& guild)
{
    int64_t power = 0;
    for (Player* const member : MembersOf(world, guild))
    {
        power += ProfileOf(*member).fighting;
    }
    return power;
}

Guild& NewGuild(World& world, const std::string& name, const std::string& icon)
{
    return Make(GuildsOf(world), name, icon);
}

// Goes from the members' own fields to what concerns the whole guild, and last to the members
// themselves. Residents get only the first part, as they have no client. It doesn't send the log,
// which Note does.
void TellMembers(World& world, const Guild& guild)
{
    for (Player* const member : MembersOf(world, guild))
    {
        TellHimself(*member, &guild);
    }
    const std::vector<Player*> readers = ReadersOf(world, guild);
    for (Player* const reader : readers)
    {
        reader->records.SetIfNew(DataSyn::GroupBaseData, reader->id, guild.data);
        TellSkills(*reader, guild);
        TellApplicants(*reader, guild);
        // Takes out those who have left the guild; the loop below only adds and updates.
        for (const std::string& known : reader->records.Ids(DataSyn::GroupMemberData))
        {
            if (!guild.Find(known))
            {
                reader->records.Remove(DataSyn::GroupMemberData, known);
            }
        }
    }
    for (const auto& member : guild.members)
    {
        if (Player* const player = FindPerson(world, member->userId))
        {
            TellOf(*player, *member, readers);
        }
    }
}

void Join(Player& player, Guild& guild, int32_t post)
{
    // Leaving comes first, so that he is never in two guilds, and because it may remove his old
    // guild from the list that the next loop walks through.
    Leave(player);
    for (const auto& other : GuildsOf(player.world).guilds)
    {
        // This also ends his application to the guild that he is joining. Whoever walks through
        // its applicants and calls this needs a copy of the list.
        EndApplication(player, *other);
    }
    Enter(player, guild, post, player.world.clock.Now());
}

void Leave(Player& player)
{
    Guild* const guild = GuildOf(player);
    if (!guild)
    {
        return;
    }
    // Read before his entry is erased, as his post can't be found afterwards.
    const bool hasLed = guild->Find(player.id)->post == LEADER;
    std::erase_if(guild->members, [&player](const auto& member) { return member->userId == player.id; });

    TellHimself(player, nullptr);
    player.records.Change(DataSyn::UserGroupAttributeData, player.id)["quitGroupTime"] = player.world.clock.Now();
    // TellMembers no longer reaches him, so all guild records that he has are removed here.
    for (const int32_t type : {DataSyn::GroupBaseData, DataSyn::GroupMemberData, DataSyn::GroupApplyMemberData,
                               DataSyn::GroupLog, DataSyn::GroupResearchSkill})
    {
        for (const std::string& id : player.records.Ids(type))
        {
            player.records.Remove(type, id);
        }
    }
    LeaveTeamWithGuild(player);

    // A guild ends with its last member. Erasing it may destroy it, so nothing may use the pointer
    // after that.
    if (guild->members.empty())
    {
        std::erase_if(GuildsOf(player.world).guilds, [guild](const auto& other) { return other.get() == guild; });
        return;
    }
    // The one with the lowest post number takes over, and among equals the one who stands first in
    // the list. An assistant leader thus comes before an officeholder who joined earlier.
    if (hasLed)
    {
        (*std::ranges::min_element(guild->members, {}, [](const auto& member) { return member->post; }))->post = LEADER;
    }
    TellMembers(player.world, *guild);
}

void RaiseLevel(World& world, Guild& raised)
{
    GroupBaseData& guild = raised.data;
    const auto levels = world.tables.Get<GroupLevelCfg>(ConfigMgr::Instance().m_GroupLevelCfg);
    // One gain can bring several levels. If level 1 needs 100 and level 2 needs 300, a guild at
    // level 1 with 450 reaches level 3 and keeps 50. At the highest level there is no next row,
    // and the experience just piles up.
    while (levels.Find(guild.groupLevel + 1) && guild.groupExp >= levels.Find(guild.groupLevel)->needExp)
    {
        // The experience needed is that of the old level, as the level is raised only after it has
        // been used for the lookup.
        guild.groupExp -= levels.Find(guild.groupLevel++)->needExp;
        Note(world, raised, {.groupLevel = guild.groupLevel, .logType = GROUP_UPGRADE});
    }
}

void GainForGuild(World& world, Guild& guild, int32_t experience, int32_t supplies)
{
    const auto gain = [](int32_t& today, int32_t& sum, int32_t more, int32_t limit)
    {
        // Only what still fits under the day's limit counts. At a limit of 100, with 90 today and
        // 30 more, 10 are added to both sums; once the limit is reached, 0. The gain must not be
        // negative, since clamp needs its upper bound to be no less than 0.
        const int32_t counted = std::clamp(limit - today, 0, more);
        today += counted;
        sum += counted;
    };
    const auto rules = GuildRules(world);
    gain(guild.data.dayExp, guild.data.groupExp, experience, rules->maxExpLimitPerDay);
    gain(guild.data.daySupplies, guild.data.supplies, supplies, rules->maxSupplyLimitPerDay);
    RaiseLevel(world, guild);
}

void MakeLeader(Guild& guild, const std::string& userId)
{
    // Keeps the rule that only one member leads: the former leader becomes assistant leader in the
    // same pass. The new one has to be a member, or nobody would lead afterwards.
    for (const auto& member : guild.members)
    {
        member->post = member->userId == userId ? LEADER : member->post == LEADER ? ASSISTANT_LEADER : member->post;
    }
}

bool IsFull(World& world, const Guild& guild)
{
    const auto level =
        world.tables.Get<GroupLevelCfg>(ConfigMgr::Instance().m_GroupLevelCfg).Find(guild.data.groupLevel);
    // A level without a row in the table sets no limit.
    return level && static_cast<int32_t>(guild.members.size()) >= level->maxMemberLimit;
}

bool HasApplied(const Player& player, const Guild& guild)
{
    return std::ranges::any_of(guild.applicants, [&player](const auto& each) { return each->userId == player.id; });
}

// Only enters the application. Whether he meets the conditions or has applied already is for the
// caller to ask.
void Apply(Player& player, Guild& guild)
{
    guild.applicants.push_back(std::make_shared<GuildApplicant>(GuildApplicant{player.id, player.world.clock.Now()}));
    TellApplications(player);
    TellMembers(player.world, guild);
}

// The caller checks for room with IsFull before this. Note follows Join, so that the new member
// finds the line about himself in his log.
void Accept(Player& player, Guild& guild)
{
    player.PushTip("你已加入帮派" + engine::Label::Escape(guild.data.groupName));
    Join(player, guild, MEMBER);
    Note(player.world, guild, {.name = player.name, .logType = NEW_JOIN_GROUP});
}

void EndApplication(Player& player, Guild& guild)
{
    // Join calls this for every guild, so members are told only where an application was really
    // erased.
    if (std::erase_if(guild.applicants, [&player](const auto& each) { return each->userId == player.id; }) > 0)
    {
        TellApplications(player);
        TellMembers(player.world, guild);
    }
}

void Note(World& world, Guild& guild, GroupLogData line)
{
    // The time is set here, so callers leave it out.
    line.time = world.clock.Now();
    guild.log.push_back(std::make_shared<GroupLogData>(std::move(line)));
    // One line comes in at a time, so taking out the oldest one is enough to keep the size.
    if (guild.log.size() > static_cast<size_t>(GuildRules(world)->groupLogCacheSize))
    {
        guild.log.erase(guild.log.begin());
    }
    for (Player* const reader : ReadersOf(world, guild))
    {
        TellLog(*reader, guild);
    }
}

/// The latest comes first.
void TellLog(Player& reader, const Guild& guild)
{
    // The ids are places and not names of entries: 1 is the latest line, so each new line moves
    // all the others down by one and their records are written again.
    int32_t line = 0;
    for (auto entry = guild.log.rbegin(); entry != guild.log.rend(); ++entry)
    {
        reader.records.SetIfNew(DataSyn::GroupLog, std::to_string(++line), **entry);
    }
}

namespace
{

// --- who is in a guild from the start

/// Long enough that he may do whatever members have to wait for.
void BeginIn(Guild& guild, Player& player, int32_t post)
{
    Enter(player, guild, post, player.start.time - TimeUtil::ONE_DAY_MILLIS);
}

/// A dozen residents are in the first guild, some in the others. The last ones look for one.
void BeginAsResident(Player& player, GuildWorld& state)
{
    // The account is the word resident with a number after it. Numbers up to 12 go to the first
    // guild, 13 to 15 to the second, 16 to 18 to the third, 19 and 20 to the fourth, and higher
    // ones to none. So resident14 belongs to the second guild.
    const int32_t number = ParseInt(player.start.account.substr(std::string_view("resident").size()));
    const size_t home = number <= 12 ? 0 : number <= 15 ? 1 : number <= 18 ? 2 : 3;
    // The guild at that position may be missing when some have ended.
    if (number > 20 || home >= state.guilds.size())
    {
        return;
    }
    constexpr GroupPost Posts[] = {LEADER, ASSISTANT_LEADER, OFFICEHOLDER, OFFICEHOLDER};
    Guild& guild = *state.guilds[home];
    // Posts go by the order in which residents arrive, not by their numbers: the first to come
    // leads, the second assists, the next two are officeholders.
    const size_t place = guild.members.size();
    const int32_t contribution = 20 * player.start.level;
    player.Give(GuildCoin, contribution);
    // Assigned after Give, so the sum is right whether or not that gift was counted. A resident of
    // level 20 holds 400 and has gained 2000 in all.
    player.states.Get<GuildLife>().totalContribution = 5 * contribution;
    BeginIn(guild, player, place < std::size(Posts) ? Posts[place] : MEMBER);
}

/// Players with some experience are in the first guild. The first of them leads it, in a resident's place.
void BeginAsPlayer(Player& player)
{
    constexpr int32_t LowestLevel = 10;
    PeopleAround(player); // the residents have to be there before him
    Guild* const guild = FindGuild(player.world, "1001");
    if (player.start.level < LowestLevel || !guild)
    {
        return TellHimself(player, nullptr);
    }
    const bool isLedByPlayer = !IsLedByResident(player.world, *guild);
    BeginIn(*guild, player, MEMBER);
    // Enter has told the members already, but with the resident still leading, so they have to be
    // told again.
    if (!isLedByPlayer)
    {
        MakeLeader(*guild, player.id);
        TellMembers(player.world, *guild);
    }
}

/// "* guild": back to the first guild, as its leader.
void TakeBack(Player& player, const Words&)
{
    Guild* const first = FindGuild(player.world, "1001");
    if (!first)
    {
        // Thrown before Leave, so that a player whose request fails keeps the guild he is in.
        throw Refusal{404, "that guild has ended"};
    }
    Leave(player);
    BeginIn(*first, player, MEMBER);
    MakeLeader(*first, player.id);
    TellMembers(player.world, *first);
}

void Begin(Player& player)
{
    // The mark is set before the work, so that he begins only once even if this is reached again
    // meanwhile.
    if (!std::exchange(player.states.Get<GuildLife>().hasBegun, true))
    {
        GuildWorld& state = GuildsOf(player.world);
        IsResident(player) ? BeginAsResident(player, state) : BeginAsPlayer(player);
    }
}

// --- what happens meanwhile

void EndDismissedGuilds(World& world)
{
    const int64_t last = world.clock.Now() - int64_t{1000} * GuildRules(world)->dismissCoolingTime;
    // A copy, because the last Leave removes the guild from the list. It also keeps the guild
    // alive, whose name is still needed for the mail.
    const std::vector<std::shared_ptr<Guild>> guilds = GuildsOf(world).guilds;
    for (const auto& guild : guilds)
    {
        // A dismissTime of 0 means that nobody has dismissed the guild.
        if (guild->data.dismissTime > 0 && guild->data.dismissTime <= last)
        {
            const int64_t end = guild->data.dismissTime + int64_t{1000} * GuildRules(world)->dismissCoolingTime;
            for (Player* const member : MembersOf(world, *guild))
            {
                Leave(*member);
                // Leave has put in the present time, but this runs only when some player settles,
                // perhaps days after the guild was due to end. The time when it was due counts, so
                // nobody has to wait longer for that.
                member->records.Change(DataSyn::UserGroupAttributeData, member->id)["quitGroupTime"] = end;
                SendMail(*member, {.title = "帮派通知",
                                   .content = "帮派" + engine::Label::Escape(guild->data.groupName) + "已经解散。"});
            }
        }
    }
}

/// The next in rank leads when a player who does hasn't come for a week. Whoever is away as long is passed over.
void ReplaceAbsentLeader(World& world, Guild& guild)
{
    const int32_t days = GuildRules(world)->autoTransGroupLeaderDay;
    const int64_t last = world.clock.Now() - days * TimeUtil::ONE_DAY_MILLIS;
    // Online now, or seen within the allowed days. Every member has to be among the people, as the
    // result of the search is used unchecked.
    const auto isThere = [&](const GuildMember& member)
    {
        Player& player = *FindPerson(world, member.userId);
        return IsOnline(player) || LastSeen(player) > last;
    };
    const GuildMember* const leader = guild.Leader();
    if (!leader || isThere(*leader))
    {
        return;
    }
    const GuildMember* heir = nullptr;
    for (const auto& member : guild.members)
    {
        // The absent leader fails isThere himself and can't be his own heir. Among members of
        // equal rank, the one who comes first in the list wins.
        heir = isThere(*member) && (!heir || member->post < heir->post) ? member.get() : heir;
    }
    // When everybody is away, the leader stays, and the question comes up again at the next
    // Follow.
    if (!heir)
    {
        return;
    }
    Player& former = *FindPerson(world, leader->userId);
    const std::string& name = FindPerson(world, heir->userId)->name;
    MakeLeader(guild, heir->userId);
    Note(world, guild, {.name = name, .logType = LOG_LEADER_TIMEOUT_TRANSFER, .opName = former.name});
    SendMail(former,
             {.title = "帮派通知",
              .content = fmt::format("你已超过{}天没有上线，帮派{}由{}接任帮主，你成为副帮主。", days,
                                     engine::Label::Escape(guild.data.groupName), engine::Label::Escape(name))});
    TellMembers(world, guild);
    AnswerApplicants(world, guild);
}

/// Each day two residents without a guild want to join a player's, if its conditions allow it.
void SendApplicants(const Player& leader, Guild& guild)
{
    // The day is noted before anybody applies, so there is one attempt a day, even if no resident
    // meets the conditions.
    if (std::exchange(guild.lastApplication, leader.world.clock.Today()) == leader.world.clock.Today())
    {
        return;
    }
    int32_t count = 0;
    for (Player* const other : PeopleAround(leader))
    {
        // The count is asked before ApplyFor, so that no third application is made. Residents who
        // are refused don't count, and the next one gets a try.
        if (IsResident(*other) && count < 2 && ApplyFor(*other, &guild).isDone)
        {
            ++count;
        }
    }
}

/// Residents donate each day where one of them leads, and he spends it. A player's guild is left to him.
void LeadAsResident(World& world, Guild& guild)
{
    const int32_t today = world.clock.Today();
    if (guild.lastLed == 0) // all days since they are there count
    {
        // If the leader joined five and a half days ago, lastLed becomes the day five days back,
        // and those five days are made up for below.
        const int64_t time = world.clock.Now() - guild.Leader()->joinTime;
        guild.lastLed = today - static_cast<int32_t>(time / TimeUtil::ONE_DAY_MILLIS);
    }
    // The day is moved on even when a player leads. Should a resident take over later, the days
    // under the player bring nothing.
    const int32_t days = today - std::exchange(guild.lastLed, today);
    if (days < 1 || !IsLedByResident(world, guild))
    {
        return;
    }
    constexpr int32_t Experience = 30; // of each of them in a day: three donations of coins
    constexpr int32_t Supplies = 60;
    constexpr int32_t Fewest = 12; // who bring supplies, in a smaller guild too: the dungeon costs all the same
    const std::vector<Player*> members = MembersOf(world, guild);
    const auto residents =
        static_cast<int32_t>(std::ranges::count_if(members, [](const Player* member) { return IsResident(*member); }));
    // For 2 days and 5 residents, this adds 300 experience, and 1440 supplies because 12 are
    // counted there. It goes past GainForGuild, whose limits are for a single day, while this may
    // cover many.
    guild.data.groupExp += days * residents * Experience;
    guild.data.supplies += days * std::max(residents, Fewest) * Supplies;
    // The level is raised first, because research can't go beyond it. ResearchSkills spends until
    // it is refused, so whatever came after it would find few supplies left.
    RaiseLevel(world, guild);
    Player& leader = *FindPerson(world, guild.Leader()->userId);
    OpenChapters(leader, guild);
    ResearchSkills(leader, guild);
    TellMembers(world, guild);
    AnswerApplicants(world, guild);
}

/// Members see each other as they are now. Only players change without one of the functions above.
void Follow(Player& player)
{
    player.states.Get<GuildLife>().lastSeen = player.world.clock.Now();
    // This may end the player's own guild, so GuildOf is asked only afterwards.
    EndDismissedGuilds(player.world);
    // A copy, so that the walk doesn't depend on what happens to the list meanwhile.
    const std::vector<std::shared_ptr<Guild>> guilds = GuildsOf(player.world).guilds;
    for (const auto& each : guilds)
    {
        ReplaceAbsentLeader(player.world, *each);
    }
    Guild* const guild = GuildOf(player);
    if (guild)
    {
        LeadAsResident(player.world, *guild);
        if (guild->Find(player.id)->post == LEADER)
        {
            SendApplicants(player, *guild);
        }
        const std::vector<Player*> players = ReadersOf(player.world, *guild);
        for (Player* const member : players)
        {
            // The readers were taken from this guild's members, so the entry is always found.
            TellOf(*member, *guild->Find(member->id), players);
        }
    }
    player.SetRedPoint(133, guild && !guild->applicants.empty() && MayUse(player, MEMBER_RECEIVE));
}

void CountContribution(Player& player, const Deed& deed)
{
    // Only gains are added, so spending contribution on skills leaves the total as it is.
    if (deed.kind == Deed::Gain && deed.what == GuildCoin)
    {
        player.states.Get<GuildLife>().totalContribution += static_cast<int32_t>(deed.count);
    }
}

void BeginGuildDay(Player& player)
{
    SetField(player, DataSyn::UserGroupAttributeData, "dayContribution", 0);
    GuildWorld& state = GuildsOf(player.world);
    // The player's own sum above is cleared for each one, but the guilds' only once a day: the
    // first player to come moves the day on, and those after him find it moved and stop here.
    if (std::exchange(state.day, player.world.clock.Today()) == player.world.clock.Today())
    {
        return;
    }
    for (const auto& guild : state.guilds)
    {
        guild->data.dayExp = 0;
        guild->data.daySupplies = 0;
        TellMembers(player.world, *guild);
    }
}

} // namespace

void AddGuilds(Services& services)
{
    services.syncForms[DataSyn::GroupMemberData] = SyncForm::ListAtLogin;
    services.syncForms[DataSyn::GroupApplyMemberData] = SyncForm::ListAtLogin;
    services.syncForms[DataSyn::GroupResearchSkill] = SyncForm::ListAtLogin;
    services.syncForms[DataSyn::GroupLog] = SyncForm::AlwaysAsList;
    services.chatLines["guild"] = TakeBack;
    services.forEveryPlayer.push_back(Begin);
    services.onNewDay.push_back(BeginGuildDay);
    services.onDeed.push_back(CountContribution);
    services.onSettle.push_back(Follow);
}

} // namespace localserver
