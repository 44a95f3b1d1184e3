/*
 * Exchanges common souls for soul stones at a rate that the config table sets for each stone.
 * Exchange looks up the rate, takes the payment and then gives the stones, while a record written
 * for every player tells clients which kinds of exchange are open.
 */
#include "growth/souls/CommonSoulLogic.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "protocol/CommonSoulService/CommonSoulService.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "tables/ConfigMgr.h"

using CommonSoulService::CommonSoulRequest;
using CommonSoulService::CommonSoulResponse;

namespace localserver
{

namespace
{

int32_t RateOf(const Player& player, int32_t soulStone)
{
    // Stays 0 for a stone without a row, which Exchange refuses. If a stone has several rows, the
    // last one counts.
    int32_t rate = 0;
    for (const auto& row : player.world.tables.Get<ExchangeRate>(ConfigMgr::Instance().m_CommonSoulExchangeRateCfg))
    {
        rate = row->targetSoulItemId == soulStone ? row->exchangeRate : rate;
    }
    return rate;
}

void Exchange(Player& player, const CommonSoulRequest& request, CommonSoulResponse& reply)
{
    const auto stone = static_cast<int32_t>(request.soulitemid());
    const int64_t count = request.exchangecount();
    const int32_t rate = RateOf(player, stone);
    reply.set_requesttype(request.requesttype());
    // Pay comes last, so nothing is taken for an unknown stone or a count below 1. At a rate of 5,
    // a count of 3 costs 15. The product is computed in 64 bits, since count has that width.
    if (rate == 0 || count < 1 || !player.Pay(CommonSoulLogic::CommonSoulId, rate * count))
    {
        reply.set_resulttype(CommonSoulService::fail);
        reply.set_tips("万能魂石不足");
        return;
    }
    player.Give(stone, count);
    reply.set_resulttype(CommonSoulService::success);
    reply.set_resultcount(request.exchangecount());
}

void AllowExchange(Player& player)
{
    player.records.Change(DataSyn::CommonSoulConfig, "CommonSoulConfigSyn") = {
        {"canExchangeMainRoleSoul", false}, {"canExchangeOwnedHeroSoul", true}, {"canExchangeNotOwnedHeroSoul", true}};
}

} // namespace

void AddCommonSouls(Services& services)
{
    services.Add(MsgDef::MSG_COMMON_SOUL, Exchange);
    services.forEveryPlayer.push_back(AllowExchange);
}

} // namespace localserver
