/*
 * Handles what a guild's officers do with its people: answering applications, giving and
 * cancelling posts, expelling members and mailing all of them. AnswerLeader finds the sender's
 * guild, Command picks the action by request type, and the action checks the sender's right with
 * MayUse before it changes the shared Guild. Its GuildOutcome is then written into the reply.
 * Posts are compared as numbers, and a lower number is a higher rank. Once a request has been
 * handled, refused or not, TellMembers brings the members' records up to date.
 */
#include "engine/ui/Label.h"
#include "localserver/GuildOutcome.h"
#include "localserver/Guilds.h"
#include "localserver/People.h"
#include "localserver/World.h"
#include "localserver/services/Emails.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "tables/Group/GroupCfgHelper.h"

using namespace groupproto;
using engine::Label;

namespace localserver
{

namespace
{

/// One applicant, or all of them.
GuildOutcome Receive(const Player& player, Guild& guild, const GroupMemberReceiveReqMsg& wish,
                     GroupMemberReceiveRspMsg& answered)
{
    World& world = player.world;
    // A copy, because Accept and EndApplication erase entries from guild.applicants while this
    // loop runs. The shared pointers also keep each applicant's userId alive for the line that
    // adds it to the reply.
    const std::vector<std::shared_ptr<GuildApplicant>> applicants = guild.applicants;
    for (const auto& applicant : applicants)
    {
        // An applicant who isn't found among the people is passed over and stays in the list.
        // Without an applymemberid in the request, all the others are handled.
        Player* const other = FindPerson(world, applicant->userId);
        if (!other || (wish.has_applymemberid() && wish.applymemberid() != applicant->userId))
        {
            continue;
        }
        // Asked again for each applicant, since each Accept takes a place. With two places and
        // five applicants, two join, the third ends the loop, and three applications remain open.
        if (wish.isreceive() && IsFull(world, guild))
        {
            return answered.removememberid().empty() ? GuildOutcome::Refused("帮派已经满员")
                                                     : GuildOutcome{.tip = "已接受部分申请，帮派已经满员"};
        }
        wish.isreceive() ? Accept(*other, guild) : EndApplication(*other, guild);
        answered.add_removememberid(applicant->userId);
    }
    // The ids in the reply also tell whether anything was done: none means that no applicant
    // matched.
    return answered.removememberid().empty() ? GuildOutcome::Refused("没有这个申请")
                                             : GuildOutcome{.tip = wish.isreceive() ? "已接受申请" : "已拒绝申请"};
}

/// Nothing for those whom he can't command.
GuildMember* FindBelow(const Player& player, const Guild& guild, const std::string& userId)
{
    // The player himself has to be in the guild, as his own entry is used unchecked. The
    // comparison is strict, so an equal in rank gives null, and so does the player's own id.
    GuildMember* const member = guild.Find(userId);
    return member && member->post > guild.Find(player.id)->post ? member : nullptr;
}

// Only assistant leader and officeholder can be given here, and each needs its own right.
// Leadership passes through MakeLeader instead, which takes the post from the former leader at the
// same time.
GuildOutcome Nominate(const Player& player, Guild& guild, const GroupNominatePostReqMsg& wish)
{
    const bool isAssistant = wish.post() == ASSISTANT_LEADER;
    GuildMember* const member = FindBelow(player, guild, wish.memberid());
    if ((!isAssistant && wish.post() != OFFICEHOLDER) || !member ||
        !MayUse(player, isAssistant ? NOMINATE_ASSISTANT_LEADER : NOMINATE_OFFICEHOLDER))
    {
        return GuildOutcome::Refused("你不能这样任命");
    }
    member->post = wish.post();
    Note(player.world, guild,
         {.name = FindPerson(player.world, member->userId)->name,
          .post = member->post,
          .logType = CHANGE_POST,
          .opName = player.name});
    return {.tip = "任命成功"};
}

/// An assistant leader gives up his own too: before that he can't leave.
GuildOutcome CancelPost(const Player& player, Guild& guild, const std::string& userId)
{
    GuildMember* const own = guild.Find(player.id);
    // FindBelow would refuse his own id, so his own entry is taken directly. A leader who names
    // himself still goes to FindBelow and gets null: he has to hand the guild over instead.
    GuildMember* const member = userId == player.id && own->post != LEADER ? own : FindBelow(player, guild, userId);
    if (!member || member->post == MEMBER || !MayUse(player, CANCEL_NOMINATE))
    {
        return GuildOutcome::Refused("你不能撤销他的职位");
    }
    member->post = MEMBER;
    Note(player.world, guild,
         {.name = FindPerson(player.world, userId)->name, .logType = LOG_CANCEL_NOMINATE, .opName = player.name});
    return {.tip = "已撤销职位"};
}

// The target has to be below the sender, so nobody can expel himself and the guild keeps at least
// the one who asked.
GuildOutcome Kick(const Player& player, Guild& guild, const std::string& userId)
{
    if (!FindBelow(player, guild, userId) || !MayUse(player, KICK_OF_GROUP))
    {
        return GuildOutcome::Refused("你不能将他请出帮派");
    }
    Player& other = *FindPerson(player.world, userId);
    // Leave comes before Note, so that the one expelled is no longer among the readers and gets no
    // new log line after his guild records were cleared.
    Leave(other);
    Note(player.world, guild, {.name = other.name, .logType = LOG_KICK_GROUP, .opName = player.name});
    SendMail(other, {.title = "帮派通知",
                     .content = Label::Escape(player.name) + "已将你请出帮派" + Label::Escape(guild.data.groupName) +
                                "。"}); // else he would only see its windows close
    return {.tip = "已请出帮派"};
}

// The cooling time is in seconds and the clock in milliseconds. After a mail at 5000000 with a
// cooling time of 60, the next is allowed from 5060000 on. The time belongs to the sender, not to
// the guild.
GuildOutcome WriteToAll(Player& player, const Guild& guild, const GroupEmailForAllReqMsg& wish)
{
    const auto rules = GuildRules(player.world);
    const int64_t now = player.world.clock.Now();
    const int64_t last = player.records.Number(DataSyn::UserGroupAttributeData, player.id, "sendEmailTime");
    if (!MayUse(player, GROUP_EMAIL_ALL) || last + int64_t{1000} * rules->groupEmailCoolingTime > now)
    {
        return GuildOutcome::Refused("现在不能群发邮件");
    }
    if (wish.emailtitle().empty()) // by which members find it in their boxes
    {
        return GuildOutcome::Refused("请填写标题");
    }
    // Set only when nothing can refuse any more, so a missing title doesn't start the cooling
    // time.
    player.records.Change(DataSyn::UserGroupAttributeData, player.id)["sendEmailTime"] = now;
    const Mail mail{.title = Label::Escape(wish.emailtitle()),
                    .content = Label::Escape(wish.emailcontent()),
                    .sender = Label::Escape(guild.data.groupName + " " + player.name)};
    // The sender is a member too and gets his own mail.
    for (Player* const member : MembersOf(player.world, guild))
    {
        SendMail(*member, mail);
    }
    return {.tip = "邮件已发送"};
}

GuildOutcome Command(Player& player, Guild& guild, const GroupMemberMgrCommonReqMsg& request,
                     GroupMemberMgrCommonRspMsg& reply)
{
    switch (request.reqtype())
    {
    case GROUP_MEMBER_RECEIVE_TYPE:
        // The right to answer applications is checked here, since Receive doesn't ask for it. The
        // other actions check theirs themselves.
        return MayUse(player, MEMBER_RECEIVE)
                   ? Receive(player, guild, request.groupmemberreceivereq(), *reply.mutable_groupmemberreceiversp())
                   : GuildOutcome::Refused("你不能处理申请");
    case NOMINATE_POST_TYPE:
        return Nominate(player, guild, request.groupnominatepostreq());
    case CANCEL_NOMINATE_TYPE:
        return CancelPost(player, guild, request.groupcancelnominatepostreq().memberid());
    case KICK_MEMBER_TYPE:
        return Kick(player, guild, request.kickmemberreq().memberid());
    case GROUP_EMAIL_FOR_ALL_TYPE:
        return WriteToAll(player, guild, request.groupemailforallreq());
    default:
        return GuildOutcome::Refused("");
    }
}

void AnswerLeader(Player& player, const GroupMemberMgrCommonReqMsg& request, GroupMemberMgrCommonRspMsg& reply)
{
    reply.set_reqtype(request.reqtype());
    Guild* const guild = GuildOf(player);
    if (!guild)
    {
        return GuildOutcome::Refused("你还没有加入帮派").WriteTo(reply);
    }
    Command(player, *guild, request, reply).WriteTo(reply);
    // Told after a refusal as well. Expelling can't hit the sender, so his guild still has a
    // member and the pointer holds.
    TellMembers(player.world, *guild);
}

} // namespace

void AddGuildMembers(Services& services)
{
    services.Add(MsgDef::MSG_GROUP_MEMBER_MANAGER, AnswerLeader);
}

} // namespace localserver
