/*
 * Serves team battles: founding and joining teams, invitations, lineups, fights against the team's
 * next wave, bought challenges and the exchange of score. Handlers check with Require or throw a
 * Refusal, and Answer turns either into the reply; a handler that returns has succeeded. The team
 * holds how many waves are won, while each player's TeamFight state remembers which wave he went
 * to fight. Comparing the two tells whether his fight still counts when the result arrives, as
 * mates may fight the same wave at once and a member may be removed meanwhile.
 */
#include "battle/BattleEnums.h"
#include "campaign/CopyCfg.h"
#include "localserver/Armies.h"
#include "localserver/Gifts.h"
#include "localserver/OpenLevels.h"
#include "localserver/People.h"
#include "localserver/World.h"
#include "localserver/services/Chat.h"
#include "localserver/services/Emails.h"
#include "localserver/services/Privileges.h"
#include "localserver/services/TeamBattleTeams.h"
#include "playerdata/RewardText.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "protocol/teamBattle/teamBattle.pb.h"
#include "tables/ConfigMgr.h"
#include "teambattle/TeamBattleTables.h"

#include <algorithm>
#include <boost/algorithm/string/replace.hpp>
#include <fmt/format.h>
#include <optional>
#include <set>

using namespace teamBattle;

namespace localserver
{

namespace
{

// The item in which score is kept: RewardOf grants it and Exchange takes it as payment.
constexpr int32_t Score = 14;

/// The wave that a player has gone to fight.
struct TeamFight
{
    std::string team;
    // Counted from 1, so 0 means that he isn't fighting.
    int32_t wave = 0;
    // The day on which the fight began; a result that comes on a later day is charged differently.
    int32_t day = 0;
    std::string promised; // its reward, once he is removed from the team
    std::string costs;    // the difficulty of which a challenge pays for that; none when leaving has cost one
};
RECORD_FIELDS(TeamFight, team, wave, day, promised, costs)

BattleTeam& OwnTeam(const Player& player)
{
    // Throws for a player without a team, so callers can use the result without a test.
    BattleTeam* const team = TeamOf(player);
    return team ? *team : throw Refusal{.text = "你还没有队伍"};
}

// --- founding and joining

void RequireEntry(const Player& player, const std::string& hardId)
{
    const auto row = player.world.tables.Get<TeamBattleTeamCfg>(ConfigMgr::Instance().m_TeamBattleTeamCfg).Find(hardId);
    // Must come first, since the next check reads the row.
    Require(row != nullptr, "请选择挑战目标");
    Require(IsOpen(player, eOpenLevelType::TEAM_BATTLE) &&
                player.records.Number(DataSyn::ROLE_BASE_ITEM, player.id, "level") >= row->level,
            "等级不足");
    Require(!TeamOf(player), "你已经在队伍中");
    Require(ChallengesLeft(player, hardId) > 0, "今日挑战次数已用完");
}

void Enter(Player& player, BattleTeam* team)
{
    // Callers pass on a team that wasn't found, so that the player hears here that it is gone.
    Require(team != nullptr, "队伍已经解散");
    // The difficulty is the team's own, whatever the request named.
    RequireEntry(player, team->hardID);
    Require(team->members.size() < FullTeam, "队伍已满");
    JoinTeam(player, *team);
}

void EnterOpenTeam(Player& player, const std::string& teamId)
{
    BattleTeam* const team = FindTeam(player.world, teamId);
    // A missing team passes this check and is refused in Enter with the fitting text.
    Require(!team || team->isFree, "该队伍不能自由加入");
    Enter(player, team);
}

bool IsInvited(const BattleTeam& team, const std::string& id)
{
    return std::ranges::count(team.invited, id) > 0;
}

void AcceptInvitation(Player& player, const std::string& teamId)
{
    BattleTeam* const team = FindTeam(player.world, teamId);
    // An open team needs no invitation; otherwise his id must still be on the list, from which
    // RemoveMember strikes it.
    Require(!team || team->isFree || IsInvited(*team, player.id), "该队伍没有邀请你");
    Enter(player, team);
}

void EnterAnyTeam(Player& player, const std::string& hardId)
{
    // Enter would check this too, but only after the search, and he could hear that there are no
    // teams instead.
    Require(!TeamOf(player), "你已经在队伍中");
    std::vector<BattleTeam*> teams = OpenTeams(player, hardId);
    // The listed teams may differ in difficulty, so each is checked against the challenges left
    // for its own.
    std::erase_if(teams, [&](const BattleTeam* team) { return ChallengesLeft(player, team->hardID) < 1; });
    Require(!teams.empty(), "暂时没有可以加入的队伍");
    // The fullest team is preferred, as it is the soonest complete.
    Enter(player, *std::ranges::max_element(teams, {}, [](const BattleTeam* team) { return team->members.size(); }));
}

void ListTeams(Player& player, const std::string& hardId, TeamBattleRspMsg& reply)
{
    for (const BattleTeam* const team : OpenTeams(player, hardId))
    {
        TeamItem& item = *reply.add_canjointeams();
        item.set_teamid(team->id);
        item.set_hardid(team->hardID);
        for (const std::string& id : team->members)
        {
            Player& person = *FindPerson(player.world, id);
            // Name, picture and values come from the army that he has set up for the team.
            const ArmyInfo army = TeamArmyOf(person);
            TBMember& member = *item.add_members();
            member.set_userid(id);
            member.set_username(army.playerName);
            member.set_isrobot(std::ranges::count(team->robots, id) > 0);
            member.set_state(static_cast<int32_t>(TBMemberState::Ready));
            member.set_playerheadimage(army.playerHeadImage);
            // One entry for each member, the player's own figure; his heroes aren't listed.
            teamBattle::HeroSimple& role = *member.add_heros();
            role.set_modeid(army.player->roleBaseInfo->modeId);
            role.set_level(army.player->roleBaseInfo->level);
            role.set_starlevel(army.player->roleBaseInfo->starLevel);
            role.set_qualityid(army.player->roleBaseInfo->qualityId);
        }
    }
}

// --- who comes to the player's team

void NoteInvitation(BattleTeam& team, const std::string& id)
{
    // Each id is kept once, so repeated invitations don't lengthen the list.
    if (!IsInvited(team, id))
    {
        team.invited.push_back(id);
    }
}

/// After a moment, unless somebody else was faster or he has been removed meanwhile.
void LetResidentJoin(World& world, BattleTeam& invitingTeam, const std::string& residentId)
{
    NoteInvitation(invitingTeam, residentId);
    // The team is captured by its id and looked up again, because it may be dissolved before the
    // delay ends and a reference would then dangle.
    world.after(std::chrono::seconds(world.random.Range(2, 5)),
                [&world, teamId = invitingTeam.id, residentId]
                {
                    BattleTeam* const team = FindTeam(world, teamId);
                    // All is checked anew, as the team may have filled up in the meantime. The
                    // invitation noted above is the sign that he is still wanted, and RemoveMember
                    // erases it.
                    if (team && team->members.size() < FullTeam && !team->Has(residentId) &&
                        IsInvited(*team, residentId))
                    {
                        JoinTeam(*FindPerson(world, residentId), *team);
                        world.Settle(); // the members see it at once
                    }
                });
}

void SendInvitation(Player& from, Player& to, BattleTeam& team, int32_t type, const std::string& text)
{
    // Noted before the message goes out, since AcceptInvitation looks for it.
    NoteInvitation(team, to.id);
    // There is no next wave once all are won; the link then carries an empty name.
    const auto wave = NextWave(from.world, team);
    // The # at the end is the place of the link, whose data are the sender's name, the wave and
    // the kind of invitation.
    Invite(from, to, ChatService::CHAT_TEAM, text + " #",
           {{ChatService::Team, team.id, fmt::format("{}_{}_{}", from.name, wave ? wave->name : "", type)}});
}

void InvitePlayers(Player& player, const TeamBattleReqMsg& request)
{
    constexpr int32_t ToTheWorld = 1;

    BattleTeam& team = OwnTeam(player);
    Require(team.members.size() < FullTeam, "队伍已满");
    if (request.invitetype() == ToTheWorld)
    {
        // A "#" stands for a link.
        const std::string text = boost::replace_all_copy(request.invitecontent(), "#", "＃");
        for (Player* const other : PeopleAround(player))
        {
            // Residents don't get the message; one of them is picked below to join instead.
            if (!IsResident(*other))
            {
                SendInvitation(player, *other, team, ToTheWorld, text);
            }
        }
        return LetResidentJoin(player.world, team, ResidentsFor(player, team).front()->id);
    }
    for (const std::string& id : request.inviteusers())
    {
        Player* const other = FindPerson(player.world, id);
        // A bad id ends the request here, but those named before it have already been invited.
        Require(other && !team.Has(id), "无法邀请该玩家");
        if (IsResident(*other))
        {
            LetResidentJoin(player.world, team, id);
        }
        else
        {
            SendInvitation(player, *other, team, request.invitetype(), "一起来组队挑战吧");
        }
    }
}

void AddRobot(Player& player)
{
    BattleTeam& team = OwnTeam(player);
    Require(team.members.size() < FullTeam, "队伍已满");
    // Joins at once and marked as a robot, unlike a resident who answers an invitation after some
    // seconds.
    JoinTeam(*ResidentsFor(player, team).front(), team, true);
}

/// Some resident asks the player into his team.
void LetResidentInviteToTeam(Player& player)
{
    for (BattleTeam* const team : OpenTeams(player, {}))
    {
        // The first member is the leader. The first team led by a resident is taken, and without
        // one nothing happens.
        if (Player* const leader = FindPerson(player.world, team->members.front()); leader && IsResident(*leader))
        {
            return SendInvitation(*leader, player, *team, 3, "还差一人，快来组队");
        }
    }
}

// --- fights

/// As clients write it: what is in the object are texts, the list of heroes too.
std::optional<TBArmyHerosInfo> ReadTeamArmy(const std::string& text)
{
    // Text that isn't an object is treated as an empty one, and the missing list of heroes then
    // makes the result empty.
    const Json::Object members = Json::ParseObject(text).value_or(Json::Object());
    const auto textOf = [&members](std::string_view name)
    {
        const Json::Value* const member = members.if_contains(name);
        return member ? Json::TextOf(*member).value_or("") : "";
    };
    // The list is parsed a second time because it is a text inside the object:
    // {"heroIDs":"[\"a\",\"b\"]"} gives the heroes a and b.
    const auto heroes = Json::Parse(textOf("heroIDs"));
    if (!heroes || !heroes->is_array())
    {
        return std::nullopt;
    }
    TBArmyHerosInfo army{.magicID = textOf("magicID")};
    for (const Json::Value& hero : heroes->get_array())
    {
        army.heroIDs.push_back(Json::TextOf(hero).value_or(""));
    }
    return army;
}

void SaveArmy(Player& player, const TeamBattleReqMsg& request)
{
    constexpr size_t Heroes = 4;

    const std::optional<TBArmyHerosInfo> read = ReadTeamArmy(request.armyheros());
    Require(read.has_value(), "阵容无效");
    const TBArmyHerosInfo& army = *read;
    // The player fights anyway and may not be named among his heroes.
    const auto isOwn = [&](const std::string& hero)
    { return hero != player.id && player.records.Find(DataSyn::ROLE_BASE_ITEM, hero); };
    // The set shows duplicates: four ids with one named twice leave three, and the sizes differ.
    // An empty list is accepted, and so is a lineup without magic.
    const std::set<std::string> heroes(army.heroIDs.begin(), army.heroIDs.end());
    Require(army.heroIDs.size() <= Heroes && heroes.size() == army.heroIDs.size() &&
                std::ranges::all_of(heroes, isOwn) &&
                (army.magicID.empty() || player.records.Find(DataSyn::USER_ITEM_BAG, army.magicID)),
            "阵容无效");
    // The lineup says for which fight, and begins with whoever stands at the last place. The room does neither.
    SetTeamArmy(player, army, request.has_teamid());
    if (const BattleTeam* const team = TeamOf(player))
    {
        // The mates see the new lineup, as it will stand beside theirs in a fight.
        TellTeam(player.world, *team);
    }
}

// In the order of the members, so the leader's army comes first.
std::vector<ArmyInfo> ArmiesOf(World& world, const BattleTeam& team)
{
    std::vector<ArmyInfo> armies;
    for (const std::string& id : team.members)
    {
        armies.push_back(TeamArmyOf(*FindPerson(world, id)));
    }
    return armies;
}

void BeginFight(Player& player, const TeamBattleReqMsg& request, TeamBattleRspMsg& reply)
{
    const BattleTeam& team = OwnTeam(player);
    const auto wave = NextWave(player.world, team);
    Require(team.members.size() == FullTeam, "队伍人数不足");
    // The request must name the wave that is next now: with 2 won, battletime has to be 3. A
    // client that hasn't heard of a mate's victory is refused here.
    Require(team.id == request.teamid() && wave && wave->id == request.loopid() &&
                team.wavesWon + 1 == request.battletime(),
            "这一战已经结束");
    // Replaces whatever fight was noted before, with its promise. Nothing is promised yet, since a
    // member is paid through his team.
    player.states.Get<TeamFight>() = {team.id, team.wavesWon + 1, player.world.clock.Today(), {}};
    for (const ArmyInfo& army : ArmiesOf(player.world, team))
    {
        reply.add_armyinfo(TextOf(army));
    }
}

/// The wave that he fights, while it isn't won; none before he has begun.
std::shared_ptr<const TBMonsterCombinationCfg> WaveFoughtBy(const Player& player, const TeamFight& fight)
{
    const BattleTeam* const team = TeamOf(player);
    // Once anybody wins the wave, wavesWon moves on and the numbers no longer match: a fight for
    // wave 3 is open while 2 are won and over when 3 are. Leaving the team closes it too.
    const bool isOpen = team && team->id == fight.team && team->wavesWon + 1 == fight.wave;
    return isOpen ? NextWave(player.world, *team) : nullptr;
}

BattleSides AgainstTheWave(Player& player, const CopyCfg& level, const BattleServer::BattleServerPara&)
{
    const auto wave = WaveFoughtBy(player, player.states.Get<TeamFight>());
    // Without an open fight, or for another level than the wave's, there are no sides to fight.
    if (!wave || wave->copyId != level.levelID)
    {
        return {};
    }
    // With enemies only the first of their armies would be fought.
    return {.type = BattleSceneType::PVP_NORMAL_LOCAL, .ours = ArmiesOf(player.world, *TeamOf(player)), .enemies = {}};
}

/// What the result tells whoever has won it.
std::string RewardOf(const TBMonsterCombinationCfg& wave)
{
    // The score is added as one more item: a reward of 3_200 with a gain of 5 becomes 3_200;14_5.
    return fmt::format("{};{}_{}", wave.reward, Score, wave.scoreGain);
}

void RemoveMember(Player& leader, const std::string& id)
{
    BattleTeam& team = OwnTeam(leader);
    Require(team.members.front() == leader.id, "只有队长可以移除队员");
    Require(id != leader.id && team.Has(id), "该玩家不在队伍中");
    std::erase(team.invited, id); // else he comes back at once
    team.removed.push_back(id);
    Player& member = *FindPerson(leader.world, id);
    TeamFight& fight = member.states.Get<TeamFight>();
    // Settled before LeaveTeam, because WaveFoughtBy finds nothing once he is out of the team.
    if (const auto wave = WaveFoughtBy(member, fight))
    {
        fight.promised = RewardOf(*wave);
        // A member who has already won a wave here is charged for leaving, so winning this fight
        // must not cost a second challenge.
        fight.costs = std::ranges::count(team.winners, id) > 0 ? "" : team.hardID;
    }
    LeaveTeam(member, team);
}

void PayWave(Player& player, const BattleTeam& team, const TBMonsterCombinationCfg& wave)
{
    // The winner gets the full reward directly, his mates get theirs by mail.
    GiveAll(player, ParseRewards(RewardOf(wave), ';', '_'));
    for (const std::string& id : team.members)
    {
        // People are compared by address, so the winner isn't paid twice.
        if (Player& mate = *FindPerson(player.world, id); &mate != &player)
        {
            // Whoever is fighting it too has been promised all of it.
            const bool isFighting = WaveFoughtBy(mate, mate.states.Get<TeamFight>()) != nullptr;
            SendMail(mate,
                     {.title = "组队战", .content = wave.mail, .goods = isFighting ? RewardOf(wave) : wave.mailReward});
        }
    }
}

void EndFight(Player& player, bool isWon)
{
    // Cleared at once, so one fight gives one result: a second report finds wave 0 and is refused.
    const TeamFight fight = std::exchange(player.states.Get<TeamFight>(), {});
    Require(fight.wave > 0, "没有正在进行的战斗");
    // Counts as a fight whether it was won or lost.
    player.Did({Deed::Fight, CopyType::COPY_TEAM_BATTLE, isWon ? 1 : 0});
    if (!isWon)
    {
        return;
    }
    // Filled in only for somebody who was removed during the fight; for others it is empty.
    GiveAll(player, ParseRewards(fight.promised, ';', '_'));
    // If the day has changed since the fight began, today's challenges aren't touched.
    if (!fight.costs.empty() && fight.day == player.world.clock.Today())
    {
        UserTeamBattleData fighter = TeamFighterOf(player);
        ++fighter.finishedHardMap[fight.costs].finishTimes;
        StoreTeamFighter(player, fighter);
    }
    // A mate may have won the wave meanwhile: then he has been paid by mail.
    if (const auto wave = WaveFoughtBy(player, fight))
    {
        BattleTeam& team = *TeamOf(player);
        // Must come before WinWave, which moves the team on and so closes the fights of the mates
        // who are to be paid.
        PayWave(player, team, *wave);
        WinWave(player.world, team, fight.day == player.world.clock.Today());
    }
}

// --- challenges and score

void BuyChallenge(Player& player, const std::string& hardId)
{
    UserTeamBattleData fighter = TeamFighterOf(player);
    const auto today = fighter.finishedHardMap.find(hardId);
    // His record must already know this difficulty; otherwise there is nothing to which a purchase
    // could be added.
    Require(today != fighter.finishedHardMap.end(), "请选择挑战目标");
    if (ChallengesLeft(player, hardId) > 0)
    {
        return; // a new day has brought them since he was asked
    }
    // The privilege is the number of purchases allowed: with 2, the purchase is open while
    // buyTimes is 0 or 1.
    if (today->second.buyTimes >= PrivilegeOf(player, Privilege::teamBattleTimes))
    {
        throw Refusal{VIP_NOT_ENOUGH};
    }
    // Raised in the record read above but not stored yet, so any refusal below leaves the
    // purchases as they were.
    const int32_t purchase = ++today->second.buyTimes;
    const auto price = player.world.tables.Get<TeamBattleCostCfg>(ConfigMgr::Instance().m_TeamBattleCostCfg)
                           .Find(fmt::format("{}_{}", hardId, purchase));
    const std::vector<TagItemInfo> cost = ParseRewards(price ? price->cost : "", ';', '_');
    Require(!cost.empty(), "无法购买");
    // The first item of the cost is what is paid.
    if (!player.Pay(cost.front().itemID, cost.front().itemNum))
    {
        throw Refusal{DIAMOND_NOT_ENOUGH};
    }
    StoreTeamFighter(player, fighter);
}

void Exchange(Player& player, const std::string& id, int32_t count)
{
    constexpr int32_t Most = 99;
    const auto goods = player.world.tables.Get<TeamStoreCfg>(ConfigMgr::Instance().m_TeamBattleStoreCfg).Find(id);
    Require(goods && count >= 1 && count <= Most, "没有这件商品");
    // The condition itself takes the score, so it has to follow the check of goods and count.
    Require(player.Pay(Score, int64_t{goods->score} * count), "积分不足");
    player.Give(goods->goodsId, int64_t{goods->goodsNumber} * count);
}

// --- requests

void SavePositions(Player& player, const std::string& positions)
{
    constexpr size_t Longest = 300;
    UserTeamBattleData fighter = TeamFighterOf(player);
    // The text is kept as the client wrote it; only its length in bytes is limited.
    Require(positions.size() <= Longest, "阵容无效");
    fighter.memPos = positions;
    StoreTeamFighter(player, fighter);
}

void HandleTeamBattle(Player& player, const TeamBattleReqMsg& request, TeamBattleRspMsg& reply)
{
    switch (request.reqtype())
    {
    case SYN_TEAM_BATTLE: // the records come by themselves, whether he looks at them or not
    case NON_SYN_TEAM_BATTLE:
        return;
    case SAVE_TEAM_INFO:
        return SaveArmy(player, request);
    case CREATE_TEAM:
        // Joining checks this within Enter; a founder has to be checked here.
        RequireEntry(player, request.hardid());
        FoundTeam(player, request.hardid());
        return;
    case JOIN_TEAM:
        return EnterAnyTeam(player, request.hardid());
    case LEAVE_TEAM:
        return LeaveTeam(player, OwnTeam(player));
    case ACCEPT_INVITE:
        return AcceptInvitation(player, request.teamid());
    case SET_TEAM_FREE_JION:
    {
        BattleTeam& team = OwnTeam(player);
        Require(team.members.front() == player.id, "只有队长可以设置");
        // The request names no wanted state: each one switches to the opposite, and the reply
        // tells which it is now.
        team.isFree = !team.isFree;
        reply.set_freejoin(team.isFree);
        return TellTeam(player.world, team);
    }
    case KICK_OFF_MEMBER:
        return RemoveMember(player, request.userid());
    case INVITE_PLAYER:
        return InvitePlayers(player, request);
    case START_FIGHT:
        return BeginFight(player, request, reply);
    case INFORM_FIGHT_RESULT:
        return EndFight(player, request.fightresult() == 1);
    case SCORE_EXCHANGE:
        return Exchange(player, request.rewardid(), request.count());
    case SAVE_MEMBER_POSITION:
        return SavePositions(player, request.mempos());
    case BUY_TIMES:
        return BuyChallenge(player, request.hardid());
    case ADD_ROBOT:
        return AddRobot(player);
    case GET_CAN_JION_TEAMS:
        return ListTeams(player, request.hardid(), reply);
    case JION_TEAM_SINGLE_HARD:
    case JION_TEAM_ALL_HARD:
        return EnterOpenTeam(player, request.teamid());
    default:
        throw Refusal{.text = "请求无效"};
    }
}

void Answer(Player& player, const TeamBattleReqMsg& request, TeamBattleRspMsg& reply)
{
    try
    {
        HandleTeamBattle(player, request, reply);
        // Reached only if nothing was refused.
        reply.set_rsttype(SUCCESS);
    }
    catch (const Refusal& refusal)
    {
        // Refusals that carry just a text may have a status that isn't a result type, and they are
        // sent as DATA_ERROR.
        reply.set_rsttype(TBResultType_IsValid(refusal.status) ? refusal.status : DATA_ERROR);
        reply.set_tipmsg(refusal.text);
        // Whoever chose a team from the list sees those that are left.
        if (request.reqtype() == JION_TEAM_SINGLE_HARD || request.reqtype() == JION_TEAM_ALL_HARD)
        {
            reply.set_refreshjoinable(true);
            // An empty difficulty lists the teams of all of them, as the player's list did.
            ListTeams(player, request.reqtype() == JION_TEAM_SINGLE_HARD ? request.hardid() : "", reply);
        }
    }
}

} // namespace

void AddTeamBattle(Services& services)
{
    services.Add(MsgDef::MSG_TEAM_BATTLE, Answer);
    // Battles of this type get their armies from the team and not from the request.
    services.battles[CopyType::COPY_TEAM_BATTLE] = AgainstTheWave;
    // Lets a chat line bring an invitation, which the player can then accept like any other.
    services.chatLines["team"] = [](Player& player, const Words&) { LetResidentInviteToTeam(player); };
}

} // namespace localserver
