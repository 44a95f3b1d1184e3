/*
 * Handles the guild requests that come with MSG_GROUP: founding, renaming, announcement, settings,
 * dismissal and the log. AnswerGuild picks the path, and for changes to a guild ChangeGuild asks
 * MayUse for the player's right before it calls the function for that change. These functions
 * check the whole wish before they pay or write, and return a GuildOutcome that WriteTo puts into
 * the reply. After ChangeGuild the members are told, whether the change was made or refused.
 */
#include "localserver/GuildOutcome.h"
#include "localserver/Guilds.h"
#include "localserver/Player.h"
#include "localserver/World.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "tables/ConfigMgr.h"
#include "tables/Group/GroupCfgHelper.h"
#include "tables/Group/GroupIconCfg.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>

using namespace groupproto;

namespace localserver
{

namespace
{

bool PayPrice(Player& player, const std::string& cell)
{
    // The cell holds the currency as well as the amount.
    const auto [currency, price] = GroupCfgHelper::ReadPrice(cell);
    return player.Pay(static_cast<int32_t>(currency), price);
}

bool IsLonger(const std::string& text, int32_t limit)
{
    // Cuts the text to limit characters and sees whether something got lost. With a limit of 6, a
    // name of 6 comes back whole and fits, one of 7 doesn't.
    return StringUtils::Characters(text, 0, limit) != text;
}

const char* WhyNotGuildName(World& world, const std::string& name)
{
    const std::vector<Guild*> guilds = AllGuilds(world);
    // Length is tested first, then whether a guild has the name. A guild that is being renamed
    // gets no exception for the name it bears.
    return name.empty() || IsLonger(name, GuildRules(world)->groupNameCharLimit) ? "帮派名称太长或太短"
           : std::ranges::any_of(guilds, [&name](const Guild* each) { return each->data.groupName == name; })
               ? "这个名称已经有人用了"
               : nullptr;
}

bool IsIcon(World& world, const std::string& icon)
{
    // The request has the icon as text, while the table is searched by number.
    return world.tables.Get<GroupIconCfg>(ConfigMgr::Instance().m_GroupIconCfg, "id").Find(ParseInt(icon)) != nullptr;
}

GuildOutcome FoundGuild(Player& player, const CreateGroupReqMsg& wish)
{
    World& world = player.world;
    if (GuildOf(player))
    {
        return GuildOutcome::Refused("你已经加入了帮派");
    }
    if (const char* const reason = WhyNotGuildName(world, wish.groupname()))
    {
        return GuildOutcome::Refused(reason);
    }
    if (!IsIcon(world, wish.icon()))
    {
        return GuildOutcome::Refused("没有这个标志");
    }
    // Paying comes after the other reasons to refuse, so a refused wish costs nothing.
    if (!PayPrice(player, GuildRules(world)->createGroupPrice))
    {
        return GuildOutcome::Refused("元宝不足");
    }
    Join(player, NewGuild(world, wish.groupname(), wish.icon()), LEADER);
    return {};
}

GuildOutcome RenameGuild(Player& player, Guild& guild, const std::string& name)
{
    if (const char* const reason = WhyNotGuildName(player.world, name))
    {
        return GuildOutcome::Refused(reason);
    }
    if (!PayPrice(player, GuildRules(player.world)->renamePrice))
    {
        return GuildOutcome::Refused("元宝不足");
    }
    guild.data.groupName = name;
    return {.tip = "帮派已改名"};
}

GuildOutcome AnnounceToGuild(World& world, Guild& guild, const std::string& announcement)
{
    if (IsLonger(announcement, GuildRules(world)->announcementCharLimit))
    {
        return GuildOutcome::Refused("公告太长");
    }
    guild.data.announcement = announcement;
    return {.tip = "公告已修改"};
}

/// What the request lacks stays.
GuildOutcome ChangeSettings(World& world, Guild& guild, const GroupSettingReqMsg& wish)
{
    const auto rules = GuildRules(world);
    const std::vector<std::string> levels = StringUtils::Split(rules->groupApplyLevelLimit, ',');
    // The cell lists the levels one can choose, it isn't a range: with "10,20" a wish for 15 is no
    // option. The result matters only if the request has a level.
    const bool isLevel = std::ranges::find(levels, std::to_string(wish.applylevel())) != levels.end();
    if (IsLonger(wish.declaration(), rules->declarationCharLimit))
    {
        return GuildOutcome::Refused("宣言太长");
    }
    // Checked before the first write below, so a refused wish leaves all settings as they were,
    // even if just one of its parts was wrong.
    if ((wish.has_applylevel() && !isLevel) || (wish.has_groupicon() && !IsIcon(world, wish.groupicon())) ||
        (wish.has_validatetype() && (wish.validatetype() < FIRST_VALIDATE || wish.validatetype() > JOIN_REFUSED)))
    {
        return GuildOutcome::Refused("没有这个选项");
    }
    GroupBaseData& data = guild.data;
    data.iconId = wish.has_groupicon() ? wish.groupicon() : data.iconId;
    data.declaration = wish.has_declaration() ? wish.declaration() : data.declaration;
    data.validateType = wish.has_validatetype() ? wish.validatetype() : data.validateType;
    data.applyLevel = wish.has_applylevel() ? wish.applylevel() : data.applyLevel;
    return {.tip = "设置已保存"};
}

GuildOutcome ChangeGuild(Player& player, Guild& guild, const GroupBaseMgrCommonReqMsg& request)
{
    const auto may = [&player](GroupFunction function) { return MayUse(player, function); };
    const GuildOutcome forbidden = GuildOutcome::Refused("你的职位没有这个权限");
    World& world = player.world;
    switch (request.reqtype())
    {
    case MODIFY_GROUP_NAME_TYPE:
        return may(MODIFY_GROUP_NAME) ? RenameGuild(player, guild, request.modifygroupnamereq().groupname())
                                      : forbidden;
    case MODIFY_ANNOUNCEMENT_TYPE:
        return may(MODIFY_ANNOUNCEMENT) ? AnnounceToGuild(world, guild, request.modifyannouncementreq().announcement())
                                        : forbidden;
    case GROUP_SETTING_TYPE:
        return may(GROUP_SETTING) ? ChangeSettings(world, guild, request.groupsettingreq()) : forbidden;
    case DISMISS_THE_GROUP_TYPE:
        // dismissTime is when the dismissal was asked for, and 0 means that there is none. Asking
        // again gets the same answer but doesn't move the time.
        if (may(DISMISS_THE_GROUP) && guild.data.dismissTime == 0)
        {
            guild.data.dismissTime = world.clock.Now();
        }
        return may(DISMISS_THE_GROUP) ? GuildOutcome{.tip = "帮派即将解散"} : forbidden;
    case CANCEL_DISMISS_THE_GROUP_TYPE:
        if (may(CANCEL_DISMISS_THE_GROUP))
        {
            guild.data.dismissTime = 0;
            return {.tip = "帮派不再解散"};
        }
        return forbidden;
    default:
        return GuildOutcome::Refused("");
    }
}

void AnswerGuild(Player& player, const GroupBaseMgrCommonReqMsg& request, GroupBaseMgrCommonRspMsg& reply)
{
    reply.set_reqtype(request.reqtype());
    Guild* const guild = GuildOf(player);
    // Founding comes before the test for a guild, as the founder has none yet; FoundGuild itself
    // refuses a player who has one.
    if (request.reqtype() == CREATE_GROUP_TYPE)
    {
        FoundGuild(player, request.creategroupreq()).WriteTo(reply);
    }
    else if (!guild)
    {
        GuildOutcome::Refused("你还没有加入帮派").WriteTo(reply);
    }
    else if (request.reqtype() == THE_LOG_OF_GROUP_TYPE)
    {
        TellLog(player, *guild);
        GuildOutcome{}.WriteTo(reply);
    }
    else
    {
        ChangeGuild(player, *guild, request).WriteTo(reply);
        TellMembers(player.world, *guild);
    }
}

} // namespace

void AddGuildBase(Services& services)
{
    services.Add(MsgDef::MSG_GROUP, AnswerGuild);
}

} // namespace localserver
