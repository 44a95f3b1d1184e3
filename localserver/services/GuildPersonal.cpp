/*
 * Answers what a player asks of his guild for himself: its rank, the donations on offer, making
 * one, and handing over the leadership. AnswerMember first lets AnswerSeeker try the request, and
 * only when that has no outcome does it require a guild and choose a handler. The reply starts out
 * as a success, which RefuseInGuild or a GuildOutcome may overwrite. Money donations are counted
 * in GuildDonations, which starts anew each day, while the contribution gained by other donations
 * is added up in the player's own record.
 */
#include "localserver/GuildJoining.h"
#include "localserver/Guilds.h"
#include "localserver/People.h"
#include "localserver/World.h"
#include "localserver/services/Privileges.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "tables/ConfigMgr.h"
#include "tables/Group/GroupCfgHelper.h"
#include "tables/Group/GroupDonateCfg.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"

#include <algorithm>

using namespace groupproto;

namespace localserver
{

namespace
{

struct GuildDonations
{
    // Only donations of type MONEY_DONATE count here. The others have no limit in number, but stop
    // bringing contribution at a daily sum.
    int32_t ofMoneyToday = 0;
};
RECORD_FIELDS(GuildDonations, ofMoneyToday)

constexpr auto Contribution = static_cast<int32_t>(eSpecialItemId::GuildCoin);

void RefuseInGuild(GroupPersonalCommonRspMsg& reply, const std::string& reason)
{
    reply.set_issuccess(false);
    reply.set_tipmsg(reason);
}

void TellRank(Player& player, const Guild& guild, GroupPersonalCommonRspMsg& reply)
{
    const std::vector<Guild*> guilds = AllGuilds(player.world);
    // AllGuilds has the strongest guild first, so position 0 becomes rank 1. The guild comes from
    // the same list and is found for certain.
    const auto place = std::ranges::find(guilds, &guild) - guilds.begin();
    reply.mutable_getgroupinforsp()->set_rankindex(static_cast<int32_t>(place) + 1);
}

// --- donations

template <class Counts>
void TellDonations(Player& player, Counts& counts)
{
    const int32_t allowed = PrivilegeOf(player, "donateCount");
    counts.set_totaldonatetimes(allowed);
    // With 3 allowed and 1 made, 2 are left. Should the allowance fall below what was already made
    // today, the client sees 0 and no negative number.
    counts.set_leftdonatetimes(std::max(allowed - player.states.Get<GuildDonations>().ofMoneyToday, 0));
    counts.set_privatecontribution(static_cast<int32_t>(player.Amount(Contribution)));
}

/// The guild has to have the level that the row names.
bool IsOpen(const Guild& guild, const GroupDonateCfg& donation)
{
    return guild.data.groupLevel >= ParseInt(donation.unlockStr);
}

auto DonationsOf(World& world)
{
    return world.tables.Get<GroupDonateCfg>(ConfigMgr::Instance().m_GroupDonateCfg);
}

void OfferDonations(Player& player, const Guild& guild, OpenDonateViewRspMsg& offer)
{
    TellDonations(player, offer);
    for (const auto& row : DonationsOf(player.world))
    {
        if (IsOpen(guild, *row))
        {
            offer.add_opendonateid(row->donateId);
        }
    }
}

/// Returns why not; empty when he has donated.
std::string PayDonation(Player& player, const Guild& guild, const GroupDonateCfg* donation, const GroupBaseCfg& rules)
{
    // The player has to be a member, as his entry is read unchecked. The time is in milliseconds,
    // and the cooling time below is in seconds.
    const int64_t since = player.world.clock.Now() - guild.Find(player.id)->joinTime;
    const bool isMoney = donation && donation->donateType == MONEY_DONATE;
    if (!donation || !IsOpen(guild, *donation))
    {
        return "该捐献尚未开放";
    }
    if (since < int64_t{1000} * rules.canDonateCoolingTime)
    {
        return "刚加入帮派，请稍后再捐献";
    }
    if (isMoney && player.states.Get<GuildDonations>().ofMoneyToday >= PrivilegeOf(player, "donateCount"))
    {
        return "今日捐献次数已用完";
    }
    const Player::Price price{{donation->donateItemType, donation->donateVal}};
    // Paying comes last, because nothing after it may refuse: what he has paid isn't given back.
    // Donate takes an empty text to mean that the price has been paid.
    return player.Pay(price) ? std::string() : player.WhyNotPay(price);
}

void Donate(Player& player, Guild& guild, int32_t id, GroupPersonalCommonRspMsg& reply)
{
    // The id comes from the client, so the row may be null. PayDonation refuses that case, and the
    // row is used only after it has agreed.
    const auto donation = DonationsOf(player.world).Find(id);
    const auto rules = GuildRules(player.world);
    if (const std::string reason = PayDonation(player, guild, donation.get(), *rules); !reason.empty())
    {
        return RefuseInGuild(reply, reason);
    }
    // The guild's gain is cut at its daily limits inside GainForGuild, while the member's own
    // contribution below has a separate rule.
    GainForGuild(player.world, guild, donation->rewardGroupExp, donation->rewardGroupSupply);
    int32_t contribution = donation->rewardContribution;
    if (donation->donateType == MONEY_DONATE)
    {
        ++player.states.Get<GuildDonations>().ofMoneyToday;
    }
    else
    {
        guild.data.token += donation->donateVal;
        const int64_t today = player.records.Number(DataSyn::UserGroupAttributeData, player.id, "dayContribution");
        // The limit is compared with the sum before this donation. At a limit of 100, with 90
        // today and 20 to gain, he gets all 20 and stands at 110; the next donation brings him 0,
        // though the guild still gains from it.
        contribution = today < rules->maxContributionLimitPerDay ? contribution : 0; // up to there nobody is asked
        player.records.Change(DataSyn::UserGroupAttributeData, player.id)["dayContribution"] = today + contribution;
    }
    player.Give(Contribution, contribution);
    TellMembers(player.world, guild);
    // Filled in after Give and the count above, so that the reply shows the new contribution and
    // the donations left.
    TellDonations(player, *reply.mutable_groupdonatersp());
}

GuildOutcome HandOver(const Player& player, Guild& guild, const std::string& heir)
{
    // The heir has to be a member already, and not the player himself, who would otherwise end up
    // as a plain member of a guild without a leader.
    if (!guild.Find(heir) || heir == player.id || !MayUse(player, TRANSFER_LEADER_POST))
    {
        return GuildOutcome::Refused("你不能转让帮主");
    }
    MakeLeader(guild, heir);
    // MakeLeader has just made him assistant leader, and this lowers him further.
    guild.Find(player.id)->post = MEMBER; // so that he may go
    Note(player.world, guild,
         {.name = FindPerson(player.world, heir)->name, .logType = LOG_LEADER_TRANSFER, .opName = player.name});
    TellMembers(player.world, guild);
    return {.tip = "帮主已转让"};
}

void AnswerMember(Player& player, const GroupPersonalCommonReqMsg& request, GroupPersonalCommonRspMsg& reply)
{
    reply.set_reqtype(request.reqtype());
    reply.set_issuccess(true);
    // Comes before the search for a guild, so that players without one can get an answer too.
    if (const auto outcome = AnswerSeeker(player, request, reply))
    {
        return outcome->WriteTo(reply);
    }
    Guild* const guild = GuildOf(player);
    if (!guild)
    {
        return RefuseInGuild(reply, "你还没有加入帮派");
    }
    switch (request.reqtype())
    {
    case GET_GROUP_INFO_TYPE:
        return TellRank(player, *guild, reply);
    case OPEN_DONATE_VIEW_TYPE:
        return OfferDonations(player, *guild, *reply.mutable_opendonateviewrsp());
    case TRANSFER_LEADER_POST_TYPE:
        return HandOver(player, *guild, request.transferleaderpostreq().memberid()).WriteTo(reply);
    case GROUP_DONATE_TYPE:
        return Donate(player, *guild, request.groupdonatereq().donateid(), reply);
    default:
        return RefuseInGuild(reply, "");
    }
}

} // namespace

void AddGuildPersonal(Services& services)
{
    services.Add(MsgDef::MSG_GROUP_PERSONAL, AnswerMember);
    services.forEveryPlayer.push_back(AwaitAnswers);
    // The count is kept per player, so each one's is cleared on his own new day.
    services.onNewDay.push_back([](Player& player) { player.states.Get<GuildDonations>() = {}; });
}

} // namespace localserver
