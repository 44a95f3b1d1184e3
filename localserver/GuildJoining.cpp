/*
 * Answers players who look for a guild or leave theirs: AnswerSeeker picks the function by the
 * type of the request, and the outcome says whether it was done and what the player reads. An
 * application is either accepted at once or stored, and a guild led by a resident answers it after
 * a wait. All such waits start in AnswerSoon, which looks at the state anew when the time is up,
 * because guild and application may have changed by then.
 */
#include "localserver/GuildJoining.h"

#include "localserver/Guilds.h"
#include "localserver/People.h"
#include "localserver/World.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "tables/ConfigMgr.h"
#include "tables/Group/GroupCfgHelper.h"

#include <algorithm>

using namespace groupproto;

namespace localserver
{

namespace
{

/// By power; -1 beyond the ranking.
int32_t RankOf(World& world, const Guild& guild)
{
    const std::vector<Guild*> guilds = AllGuilds(world);
    // Compares addresses, so it must be the world's own guild and not a copy, which would come out
    // one place behind the last. The first guild has place 1.
    const auto place = static_cast<int32_t>(std::ranges::find(guilds, &guild) - guilds.begin()) + 1;
    return place <= GuildRules(world)->groupRankSize ? place : -1;
}

void WriteGuild(World& world, const Guild& guild, GroupSimpleInfo& info)
{
    info.set_groupid(guild.data.id);
    info.set_groupname(guild.data.groupName);
    info.set_headicon(guild.data.iconId);
    info.set_grouplevel(guild.data.groupLevel);
    info.set_groupmembernum(static_cast<int32_t>(guild.members.size()));
    info.set_groupdeclaration(guild.data.declaration);
    info.set_rankindex(RankOf(world, guild));
}

GuildOutcome Recommend(World& world, int32_t type, GroupRecommentRspMsg& offer)
{
    std::vector<Guild*> guilds = AllGuilds(world);
    if (type == RANDOM_RECOMMENT)
    {
        // A Fisher-Yates shuffle: each guild changes places with one at or before its own index,
        // and the + 1 lets it stay where it is. Without the shuffle the guilds keep their order by
        // power, so the strongest are recommended.
        for (size_t i = 1; i < guilds.size(); ++i)
        {
            std::swap(guilds[i], guilds[world.random.Range(0, static_cast<int32_t>(i) + 1)]);
        }
    }
    const auto count = std::min(guilds.size(), static_cast<size_t>(GuildRules(world)->recommendSize));
    for (size_t i = 0; i < count; ++i)
    {
        WriteGuild(world, *guilds[i], *offer.add_groupsimpleinfo());
    }
    return {};
}

GuildOutcome TellRanking(Player& player, GetGroupRankRspMsg& ranking)
{
    const Guild* const own = GuildOf(player);
    // 0 stands for a player without a guild, while RankOf gives -1 for a guild beyond the ranking.
    ranking.set_rankindex(own ? RankOf(player.world, *own) : 0);
    for (const Guild* const guild : AllGuilds(player.world))
    {
        if (ranking.grouprankentryinfo_size() == GuildRules(player.world)->uiShowRankGroupSize)
        {
            break;
        }
        GroupRankEntryInfo& entry = *ranking.add_grouprankentryinfo();
        // The entry has been added already, so the size is its own place, counted from 1.
        entry.set_rankindex(ranking.grouprankentryinfo_size());
        entry.set_groupicon(guild->data.iconId);
        entry.set_groupname(guild->data.groupName);
        entry.set_grouplevel(guild->data.groupLevel);
        entry.set_groupexp(guild->data.groupExp);
        entry.set_groupmembernum(static_cast<int32_t>(guild->members.size()));
    }
    return {};
}

// --- joining

const char* WhyNotJoin(Player& player, const Guild* guild)
{
    World& world = player.world;
    const auto rules = GuildRules(world);
    // In milliseconds, while the cooling time of the rules is in seconds: with 3600 of them, one
    // who quit at 10,000,000 may apply again from 13,600,000 on.
    const int64_t quit = player.records.Number(DataSyn::UserGroupAttributeData, player.id, "quitGroupTime");
    // Counts the guilds at which he is an applicant now, so an application that has been answered
    // makes room for another.
    const int64_t applications =
        std::ranges::count_if(AllGuilds(world), [&player](const Guild* each) { return HasApplied(player, *each); });
    // The first reason that holds is the one he reads. The test for no guild must stay in front,
    // as later ones dereference it. A null result means that nothing speaks against him.
    return !guild                                             ? "没有这个帮派"
           : GuildOf(player)                                  ? "你已经加入了帮派"
           : HasApplied(player, *guild)                       ? "你已经申请过了"
           : guild->data.validateType == JOIN_REFUSED         ? "该帮派暂不招收成员"
           : ProfileOf(player).level < guild->data.applyLevel ? "你的等级不符合该帮派的要求"
           : IsFull(world, *guild)                            ? "该帮派已经满员"
           : applications >= rules->perDayMaxApplyGroupSize   ? "申请的帮派太多，请等待答复"
           : quit + int64_t{1000} * rules->joinGroupCoolingTime > world.clock.Now() ? "退出帮派不久，请稍后再申请"
                                                                                    : nullptr;
}

/// Guilds without a player at their head have an answer for everybody.
void AnswerSoon(Player& player, const std::string& guildId)
{
    const Guild* const appliedTo = FindGuild(player.world, guildId);
    if (!appliedTo || !IsLedByResident(player.world, *appliedTo))
    {
        return;
    }
    // Only the id is kept, since the guild may end during the wait; the player is kept by
    // reference and has to outlive it. If the application is gone by then, nothing happens, so a
    // second wait for the same one does no harm.
    player.world.after(std::chrono::seconds(10),
                       [&player, guildId]
                       {
                           Guild* const guild = FindGuild(player.world, guildId);
                           if (guild && HasApplied(player, *guild))
                           {
                               IsFull(player.world, *guild) ? EndApplication(player, *guild) : Accept(player, *guild);
                               player.world.Settle();
                           }
                       });
}

// --- leaving

GuildOutcome Quit(Player& player)
{
    Guild* const guild = GuildOf(player);
    if (!guild)
    {
        return GuildOutcome::Refused("你还没有加入帮派");
    }
    if (guild->members.size() == 1)
    {
        // The last member doesn't leave here: the guild only gets its time of dismissal, and he
        // stays in it for now.
        guild->data.dismissTime = player.world.clock.Now();
        TellMembers(player.world, *guild);
        return {.tip = "你是最后一名成员，帮派即将解散"};
    }
    // Has to be read before Leave, after which he is no longer found among the members.
    const bool hasLed = guild->Find(player.id)->post == LEADER;
    Leave(player);
    if (hasLed)
    {
        // Leave has already put the next one in rank at the head, so this is the successor. There
        // is one, because a sole member has returned above.
        const std::string heir = guild->Leader()->userId;
        Note(player.world, *guild,
             {.name = FindPerson(player.world, heir)->name, .logType = LOG_LEADER_QUIT, .opName = player.name});
    }
    else
    {
        Note(player.world, *guild, {.name = player.name, .logType = QUIT_GROUP});
    }
    return {.tip = "你已退出帮派"};
}

} // namespace

GuildOutcome ApplyFor(Player& player, Guild* guild)
{
    // The guild may be null, as when an unknown id was searched: WhyNotJoin has a reason for that,
    // so the lines below can dereference it.
    if (const char* const reason = WhyNotJoin(player, guild))
    {
        return GuildOutcome::Refused(reason);
    }
    if (guild->data.validateType == NON_VALIDATE)
    {
        Accept(player, *guild);
        return {};
    }
    Apply(player, *guild);
    AnswerSoon(player, guild->data.id);
    return {.tip = "申请已发送，请等待答复"};
}

void AnswerApplicants(World& world, const Guild& guild)
{
    // A copy, so that the loop doesn't depend on the guild's own list staying as it is.
    const std::vector<std::shared_ptr<GuildApplicant>> applicants = guild.applicants;
    for (const auto& applicant : applicants)
    {
        AnswerSoon(*FindPerson(world, applicant->userId), guild.data.id);
    }
}

void AwaitAnswers(Player& player)
{
    const auto own = player.records.Get<UserGroupData>(DataSyn::UserGroupAttributeData, player.id);
    // His record may name guilds that have ended or that a player leads; AnswerSoon passes over
    // both. For the others the full wait begins again.
    for (const std::string& guild : own.applyGroupIdList)
    {
        AnswerSoon(player, guild);
    }
}

std::optional<GuildOutcome> AnswerSeeker(Player& player, const GroupPersonalCommonReqMsg& request,
                                         GroupPersonalCommonRspMsg& reply)
{
    World& world = player.world;
    switch (request.reqtype())
    {
    case GROUP_RECOMMENT_TYPE:
        return Recommend(world, request.grouprecommentreq().recommenttype(), *reply.mutable_grouprecommentrsp());
    case GET_GROUP_RANK_INFO_TYPE:
        return TellRanking(player, *reply.mutable_getgrouprankrsp());
    case FIND_GROUP_TYPE:
        if (const Guild* const guild = FindGuild(world, request.findgroupreq().groupid()))
        {
            WriteGuild(world, *guild, *reply.mutable_findgrouprsp()->mutable_groupsimpleinfo());
            return GuildOutcome{};
        }
        return GuildOutcome::Refused("没有这个帮派");
    case APPLY_JOIN_GROUP_TYPE:
        return ApplyFor(player, FindGuild(world, request.applyjoingroupreq().groupid()));
    case QUIT_GROUP_TYPE:
        return Quit(player);
    default:
        // Not a refusal, which would be an answer: the caller learns that the request is none of
        // these.
        return std::nullopt;
    }
}

} // namespace localserver
