#include "localserver/services/Lineups.h"

#include "localserver/Player.h"
#include "localserver/Services.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

#include <algorithm>
#include <set>

using BattleCommon::BattleCommonReqMsg;
using BattleCommon::BattleCommonRspMsg;

namespace localserver
{

namespace
{

/// Everybody is the player's own and has a place of his own, and the main role is among them.
bool IsLineup(const Player& player, const BattleCommonReqMsg& request)
{
    constexpr int32_t LastPosition = 4;
    std::set<std::string> roles;
    std::set<int32_t> positions;
    for (const auto& place : request.battleheroposition())
    {
        if (!player.records.Find(DataSyn::ROLE_BASE_ITEM, place.heroid()) || place.pos() < 0 ||
            place.pos() > LastPosition || !roles.insert(place.heroid()).second || !positions.insert(place.pos()).second)
        {
            return false;
        }
    }
    return roles.contains(player.id);
}

std::shared_ptr<EmbattlePositionInfo> LineupOf(const BattleCommonReqMsg& request)
{
    auto lineup = std::make_shared<EmbattlePositionInfo>();
    lineup->key = request.recordkey();
    for (const auto& place : request.battleheroposition())
    {
        lineup->pos.push_back({place.heroid(), place.pos()});
    }
    return lineup;
}

void Answer(Player& player, const BattleCommonReqMsg& request, BattleCommonRspMsg& reply)
{
    reply.set_reqtype(request.reqtype());
    reply.set_issuccess(IsLineup(player, request));
    if (!reply.issuccess())
    {
        return;
    }
    const std::string id = std::to_string(request.positiontype());
    EmbattleInfo info = player.records.Get<EmbattleInfo>(DataSyn::EmbattleInfo, id);
    info.type = request.positiontype();
    std::erase_if(info.posInfo, [&](const auto& lineup) { return lineup->key == request.recordkey(); });
    info.posInfo.push_back(LineupOf(request));
    player.records.Set(DataSyn::EmbattleInfo, id, info);
    player.UpdateTotals();
}

} // namespace

std::vector<EmbattleHeroPosition> StoredLineup(const Player& player, const std::string& key)
{
    const auto stored = player.records.Get<EmbattleInfo>(DataSyn::EmbattleInfo, std::to_string(BattleCommon::Normal));
    const auto lineup = std::ranges::find(stored.posInfo, key, &EmbattlePositionInfo::key);
    return lineup == stored.posInfo.end() ? std::vector<EmbattleHeroPosition>{{player.id, 0}} : (*lineup)->pos;
}

void AddLineups(Services& services)
{
    services.Add(MsgDef::MSG_BATTLE_COMMON, Answer);
}

} // namespace localserver
