#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/AllServices.h"
#include "localserver/web/Web.h"
#include "protocol/ChargeVerify/ChargeVerify.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/chargeProto/chargeProto.pb.h"
#include "util/Base64.h"
#include "util/GameTypes.h"

#include <algorithm>
#include <fmt/format.h>

using namespace chargeProto;
using ChargeVerify::ChargeVerifyReqMsg;
using ChargeVerify::ChargeVerifyRspMsg;

namespace localserver
{

namespace
{

struct Product
{
    const char* id;
    int32_t type; // 1: gold, 2: a month card, 3: a card for life
    const char* title;
    int32_t gold;
    int32_t extraGold;
    int32_t money; // in hundredths
};
constexpr Product Products[] = {
    {"1", 1, "新手礼包", 60, 60, 600}, // the SDK's own offer
    {"card1", 2, "月卡", 300, 0, 3000},       {"card2", 3, "终身卡", 880, 0, 8800},
    {"p1", 1, "60元宝", 60, 0, 600},          {"p2", 1, "300元宝", 300, 30, 3000},
    {"p3", 1, "980元宝", 980, 110, 9800},     {"p4", 1, "1980元宝", 1980, 260, 19800},
    {"p5", 1, "6480元宝", 6480, 1100, 64800},
};

void FillProducts(ChargeServiceCommonRspMsg& reply)
{
    int32_t slot = 0;
    for (const Product& product : Products)
    {
        ++slot;
        ChargeCfgData& entry = *reply.add_allchargecfgs();
        entry.set_key(product.id);
        entry.set_id(product.id);
        entry.set_chargetype(product.type);
        entry.set_slotwithcard(slot);
        entry.set_slotwithoutcard(slot);
        entry.set_icon("icon_gold");
        entry.set_title(product.title);
        entry.set_productname(product.title);
        entry.set_desc(product.extraGold > 0 ? fmt::format("额外赠送{}元宝", product.extraGold) : std::string());
        entry.set_productdesc(product.title);
        entry.set_goldcount(product.gold);
        entry.set_extragive(product.extraGold);
        entry.set_vipexp(product.gold);
        entry.set_moneycount(product.money);
        entry.set_channelitemid(slot);
        entry.set_displaymoney(fmt::format("{}元", product.money / 100));
    }
}

void Answer(Player&, const ChargeServiceCommonReqMsg& request, ChargeServiceCommonRspMsg& reply)
{
    reply.set_reqtype(request.reqtype());
    reply.set_issuccess(request.reqtype() == GetChargeCfg);
    if (reply.issuccess())
    {
        FillProducts(reply);
    }
    else
    {
        reply.set_tipmsg("暂未开放");
    }
}

void AnswerOrder(Player& player, const ChargeVerifyReqMsg& request, ChargeVerifyRspMsg& reply)
{
    reply.set_reqtype(request.reqtype());
    if (request.reqtype() != ChargeVerify::GET_ORDER)
    {
        throw Refusal{500, "这里没有应用商店"};
    }
    World& world = player.world;
    const std::string order = fmt::format("order{}", ++world.lastOrder);
    world.orders[order] = &player;
    reply.mutable_generateorderrsp()->set_orderid(order);
}

void Deliver(Player& player, const Product& product)
{
    const int32_t gold = product.gold + product.extraGold;
    player.Give(static_cast<int32_t>(eSpecialItemId::Gold), gold);
    Json::Object& state = player.records.Change(DataSyn::Charge, player.id);
    state["count"] = NumberIn(state, "count") + 1;
    state["lastCharge"] = product.money;
    state["lastChargeTime"] = player.world.clock.Now();
    state["totalChargeMoney"] = NumberIn(state, "totalChargeMoney") + product.money;
    state["totalChargeGold"] = NumberIn(state, "totalChargeGold") + gold;
    Json::Value& bought = state["alreadyChargeIds"];
    if (!bought.is_array())
    {
        bought = Json::Array();
    }
    bought.get_array().emplace_back(product.id);
    player.Did({Deed::Charge, product.money, gold});
}

} // namespace

WebAnswer AnswerPayment(World& world, const std::string& body)
{
    const Json::Object payment = Json::ParseObject(body).value_or(Json::Object());
    const auto text = [](const Json::Object& object, const char* field)
    {
        const Json::Value* value = object.if_contains(field);
        return value && value->is_string() ? std::string(value->get_string()) : std::string();
    };
    const auto order = world.orders.find(text(payment, "orderId"));
    const auto purchase = Json::ParseObject(Base64::Decode(text(payment, "privateField")));
    const std::string id = purchase ? text(*purchase, "productId") : std::string();
    const auto product =
        std::find_if(std::begin(Products), std::end(Products), [&](const Product& each) { return each.id == id; });
    if (order == world.orders.end() || product == std::end(Products))
    {
        return {.status = 400};
    }
    Player& player = *order->second;
    world.orders.erase(order);
    Deliver(player, *product);
    world.Settle();
    player.Push(MsgDef::MSG_CHARGE_NOTIFY, ChargeServiceCommonRspMsg());
    return {};
}

void AddCharge(Services& services)
{
    services.Add(MsgDef::MSG_CHARGE, Answer);
    services.Add(MsgDef::MSG_CHARGE_VERIFY, AnswerOrder);
}

} // namespace localserver
