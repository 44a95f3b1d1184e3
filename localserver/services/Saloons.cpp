/*
 * Keeps one lobby in front of the world boss and shows the people in it to each other. A request
 * goes through Answer to the Lobby, which calls TellVisitor back with who came, moved or left and
 * whom to tell. TellVisitor turns that into two sync records in the visitor's own store, one for
 * the looks and one for the place. The lobby is made anew at start, so records left from an
 * earlier session are cleared for the players, and whoever enters the game is first taken out of
 * the lobby.
 */
#include "lobby/SaloonDataHolder.h"
#include "localserver/Lobbies.h"
#include "localserver/People.h"
#include "localserver/World.h"
#include "playerdata/HeroRecords.h"
#include "playerdata/tagItemData.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/saloonService/saloonService.pb.h"

using saloonService::CommonReqMsg;
using saloonService::CommonRspMsg;

namespace localserver
{

namespace
{

constexpr Ground BeforeTheBoss{{38, -10}, {45, 8}};
// Clearing, removing and the choice of sync form loop over this list, so a type added here is
// covered there; the Came case of TellVisitor has to add it by hand.
constexpr int32_t Records[] = {DataSyn::SaloonPlayer, DataSyn::SaloonPosition}; // a figure needs the player first

// The role record under the player's own id is that of his main role, and his weapon is kept under
// the same id.
SaloonPlayer AsSeen(Player& player)
{
    const Profile profile = ProfileOf(player);
    const auto role = player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, player.id);
    const auto weapon = player.records.Get<tagItemData>(DataSyn::USER_MAGIC, player.id);
    return {.id = player.id,
            .userName = profile.userName,
            .level = profile.level,
            .imageId = profile.headImage,
            .career = profile.career,
            .sex = profile.sex,
            .fightingAll = static_cast<int32_t>(profile.fighting),
            .modelId = role.modeId,
            .starLevel = role.starLevel,
            .qualityId = role.qualityId,
            .playerFashion = {.wingId = profile.wingId, .suitId = profile.suitId, .petId = profile.petId},
            .magic = {.modelId = weapon.modelId}};
}

template <Record T>
Json::Object Values(const T& record)
{
    return JsonRecord::WriteValues(RecordTypeOf<T>(), &record);
}

void TellVisitor(Player& visitor, Player& who, Spot spot, Lobby::Change change)
{
    // The records belong to the visitor but are keyed by who.id, so he holds one pair for each
    // figure that he sees.
    SyncRecords& records = visitor.records;
    const Json::Object position = Values(SaloonPosition{.id = who.id, .px = spot.x, .pz = spot.z});
    switch (change)
    {
    case Lobby::Change::Came: // an update would make no figure
        records.Add(DataSyn::SaloonPlayer, who.id) = Values(AsSeen(who));
        records.Add(DataSyn::SaloonPosition, who.id) = position;
        break;
    case Lobby::Change::Moved:
        // The player record stays as it was when he came: a new level or suit shows only after the
        // next Came.
        records.Change(DataSyn::SaloonPosition, who.id) = position;
        break;
    case Lobby::Change::Left:
        for (const int32_t type : Records)
        {
            records.Remove(type, who.id);
        }
        break;
    }
}

void Answer(Lobby& lobby, Player& player, const CommonReqMsg& request, CommonRspMsg& reply)
{
    const Spot spot{request.position().x(), request.position().y()};
    reply.set_reqtype(request.reqtype());
    // The branches for entering, moving and leaving run only for the world boss; the request type
    // is echoed in either case.
    reply.set_success(request.saloontype() == saloonService::WorldBoss);
    if (!reply.success())
    {
        reply.set_tipmsg("此处尚未开放");
    }
    else if (request.reqtype() == saloonService::Enter)
    {
        lobby.Enter(player, spot);
    }
    else if (request.reqtype() == saloonService::UpdatePosition)
    {
        lobby.Move(player, spot);
    }
    else if (request.reqtype() == saloonService::Leave)
    {
        lobby.Leave(player);
    }
}

} // namespace

void AddSaloons(Services& services)
{
    // Both handlers hold the pointer by value, so they share this one lobby and keep it alive
    // after the function has returned.
    const auto lobby = std::make_shared<Lobby>(BeforeTheBoss, TellVisitor);
    services.Add(MsgDef::MSG_SALOON, [lobby](Player& player, const CommonReqMsg& request, CommonRspMsg& reply)
                 { Answer(*lobby, player, request, reply); });
    services.onDeed.push_back(
        [lobby](Player& player, const Deed& deed)
        {
            if (deed.kind == Deed::EnterGame) // his client begins in the city
            {
                lobby->Leave(player);
            }
        });
    services.forEveryPlayer.push_back(
        [](Player& player) // the lobby that he was saved in is empty now
        {
            for (const int32_t type : Records)
            {
                for (const std::string& id : player.records.Ids(type))
                {
                    player.records.Remove(type, id);
                }
            }
        });
    for (const int32_t type : Records)
    {
        services.syncForms[type] = SyncForm::ListAtLogin;
    }
}

} // namespace localserver
