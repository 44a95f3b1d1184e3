/*
 * Serves the meeting ground where guild members wait for their fights. One MeetingGround, shared
 * by the request handler and the deed listener, keeps a Lobby of who is there. Requests to enter,
 * move and leave go through Answer to the lobby, which reports changes back through TellVisitor,
 * and that pushes them to the visitor's client. The residents who fill the place come from MatesOf
 * and EnemiesOf, and entering also sets the gathering's end by BeginSoon.
 */
#include "guild/competition/GCompTypes.h"
#include "guild/matchday/GroupPrepareData.h"
#include "localserver/Lobbies.h"
#include "localserver/People.h"
#include "localserver/World.h"
#include "localserver/services/CompetitionSeason.h"
#include "localserver/services/CompetitionTeams.h"
#include "localserver/services/MatchDay.h"
#include "playerdata/HeroRecords.h"
#include "playerdata/tagItemData.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "util/JsonRecord.h"
#include "util/Numbers.h"

using groupCompetition::CommonReqMsg;
using groupCompetition::CommonRspMsg;
using groupCompetition::PlayerBaseInfo;

namespace localserver
{

namespace
{

/// True at any hour of the day, also while everybody fights alone and after the end.
constexpr const char* Calls[] = {"为帮派争光！",   "对面来了不少高手啊。",   "今天来的人真多！",
                                 "大家打起精神！", "连胜的积分更高，加油！", "输赢都是一家人。"};

constexpr int32_t NotThere = 4; // a status: his client leaves too

/// Where the members of both guilds wait for their fights.
class MeetingGround
{
public:
    void Answer(Player& player, const CommonReqMsg& request, CommonRspMsg& reply);
    /// His client needn't hear of it.
    void Leave(Player& player);

private:
    void Enter(Player& player, Spot spot, CommonRspMsg& reply);
    void TellVisitor(Player& visitor, const Player& who, Spot spot, Lobby::Change change) const;

    static std::vector<Player*> Residents(Player& visitor);

    // The first callback keeps this, so a MeetingGround must not be copied or moved;
    // AddMatchDayGround makes one on the heap and shares it.
    Lobby m_lobby{{{-0.7f, -6}, {11.5f, -1}, ChatService::CHANNEL_GROUP, std::chrono::milliseconds(600), Calls},
                  [this](Player& visitor, Player& who, Spot spot, Lobby::Change change)
                  { TellVisitor(visitor, who, spot, change); },
                  Residents};
    // Set only while Leave runs, and compared by address, so that TellVisitor can keep quiet
    // towards the one who goes.
    const Player* m_leaving = nullptr;
};

/// On such a day residents come in their best clothes.
void Dress(const Player& resident, FashionService::FashionUsed& fashion)
{
    constexpr int32_t Suits[] = {900001, 900004, 900006, 900007, 0};
    constexpr int32_t Wings[] = {0, 0, 900002, 0, 900008, 0, 900009};
    constexpr int32_t Pets[] = {0, 0, 0, 900003, 0, 900005};

    // The account must be "resident" followed by a number. The three lists have 5, 7 and 6
    // entries, which share no divisor, so the same outfit comes back only after 210 residents.
    // Number 11 gets suit 900004 (11 % 5 = 1), wing 900008 (11 % 7 = 4) and pet 900005 (11 % 6 =
    // 5).
    const int32_t number = ParseInt(resident.start.account.substr(std::string_view("resident").size()));
    fashion.set_suitid(Suits[number % std::size(Suits)]);
    fashion.set_wingid(Wings[number % std::size(Wings)]);
    fashion.set_petid(Pets[number % std::size(Pets)]);
}

void Describe(Player& player, PlayerBaseInfo& info)
{
    const auto role = player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, player.id);
    const auto weapon = player.records.Get<tagItemData>(DataSyn::USER_MAGIC, player.id);
    WriteProfile(ProfileOf(player), info);
    if (IsResident(player))
    {
        // Has to follow WriteProfile, so that these clothes replace whatever the profile has put
        // there. Only the message is changed, not the resident's records.
        Dress(player, *info.mutable_fashionusage());
    }
    info.set_modelid(role.modeId);
    info.set_starlevel(role.starLevel);
    info.set_qualityid(role.qualityId);
    info.mutable_magic()->set_modelid(weapon.modelId);
}

/// It is worth something at this moment alone, so it isn't one of the player's own records.
void Tell(Player& visitor, const GroupPrepaerInfo& news)
{
    DataSyn::MsgDataSynList list;
    DataSyn::MsgDataSyn& record = *list.add_msgdatasyn();
    record.set_syntype(DataSyn::GC_PREPARE_POSITION);
    record.set_synoptype(DataSyn::UPDATE_SINGLE);
    record.set_version(1);
    DataSyn::SynData& data = *record.add_syndata();
    data.set_id(visitor.id);
    // The record is written straight into the message, under the visitor's own id, whoever the
    // news is about.
    data.set_jsondata(Json::Write(JsonRecord::WriteValues(RecordTypeOf<GroupPrepaerInfo>(), &news)));
    visitor.Push(MsgDef::MSG_DATA_SYN, list);
}

// MatesOf counts online players among its nine and puts them first, so they take places from
// residents: with 3 players of the guild online, at most 6 resident mates are left, besides up to
// 10 enemies.
std::vector<Player*> MeetingGround::Residents(Player& visitor)
{
    std::vector<Player*> residents = MatesOf(visitor);
    std::erase_if(residents, [](const Player* mate) { return !IsResident(*mate); });
    const std::vector<Player*> enemies = EnemiesOf(visitor);
    residents.insert(residents.end(), enemies.begin(), enemies.end());
    return residents;
}

/// Whoever comes in himself hears by the reply who they are.
void MeetingGround::TellVisitor(Player& visitor, const Player& who, Spot spot, Lobby::Change change) const
{
    if (&visitor == m_leaving)
    {
        return;
    }
    GroupPrepaerInfo news{.id = visitor.id};
    if (change == Lobby::Change::Left)
    {
        news.removeMembers = {who.id};
    }
    else
    {
        // Goes out for every change but Left, so newcomers have a position as well as those who
        // move.
        news.synData[who.id] = {spot.x, spot.z};
    }
    // A visitor who isn't in the lobby yet gets positions only; naming the guests here too would
    // repeat the list in the reply of Enter.
    if (change == Lobby::Change::Came && &visitor != &who && m_lobby.Has(visitor))
    {
        news.addMembers = {who.id};
    }
    Tell(visitor, news);
}

// The match is checked before anything changes, so a refused player neither joins the lobby nor
// starts the countdown. The guests are listed after he has joined, and each comes with his full
// description, which the pushed news lacks.
void MeetingGround::Enter(Player& player, Spot spot, CommonRspMsg& reply)
{
    if (!OwnMatchOf(player))
    {
        reply.set_rsttype(groupCompetition::DATA_ERROR);
        reply.set_tipmsg("你的帮派现在没有比赛");
        return;
    }
    m_lobby.Enter(player, spot);
    BeginSoon(player.world);
    LetSettleIn(player);
    for (Player* const guest : m_lobby.Guests())
    {
        Describe(*guest, *reply.add_players());
    }
}

void MeetingGround::Leave(Player& player)
{
    // The mark must be set before the lobby reports the change and cleared after it, or he would
    // miss the news of his next visit.
    m_leaving = &player;
    m_lobby.Leave(player);
    m_leaving = nullptr;
}

void MeetingGround::Answer(Player& player, const CommonReqMsg& request, CommonRspMsg& reply)
{
    const Spot spot{request.position().x(), request.position().y()};
    // Success is the default; the branches below overwrite it when they refuse.
    reply.set_rsttype(groupCompetition::SUCCESS);
    switch (request.reqtype())
    {
    case groupCompetition::EnterPrepareArea:
        Enter(player, spot, reply);
        break;
    case groupCompetition::LeavePrepareArea:
        Leave(player);
        break;
    case groupCompetition::InformPreparePosition:
        // He may have been taken off the ground while his client still shows it. The refusal makes
        // the client leave, where a silent answer would let it go on sending positions.
        if (!m_lobby.Has(player))
        {
            throw Refusal{NotThere};
        }
        m_lobby.Move(player, spot);
        break;
    case groupCompetition::GetPlayersBaseInfo:
        for (const std::string& id : request.playersidlist())
        {
            // Unknown ids are skipped, so the reply can hold fewer people than were asked for and
            // still be a success.
            if (Player* const person = FindPerson(player.world, id))
            {
                Describe(*person, *reply.add_players());
            }
        }
        break;
    case groupCompetition::InPrepareArea:
        break;
    default:
        reply.set_rsttype(groupCompetition::DATA_ERROR);
        reply.set_tipmsg("未知请求");
        break;
    }
}

} // namespace

// Both lambdas hold the same ground, which lives as long as one of them does.
void AddMatchDayGround(Services& services)
{
    const auto ground = std::make_shared<MeetingGround>();
    services.Add(MsgDef::MSG_GROUP_COMPETITION,
                 [ground](Player& player, const CommonReqMsg& request, CommonRspMsg& reply)
                 { ground->Answer(player, request, reply); });
    services.onDeed.push_back(
        [ground](Player& player, const Deed& deed)
        {
            // Whoever was on the ground when his last game broke off would otherwise still stand
            // there for the others.
            if (deed.kind == Deed::EnterGame) // his client begins in the city
            {
                ground->Leave(player);
            }
        });
}

} // namespace localserver
