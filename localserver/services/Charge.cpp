/*
 * Sells gold and month cards for real money, and answers for what hangs on such purchases: the
 * price list, VIP packs, the reward for the first charge and the cards of friends. AnswerOrder
 * opens an order under a new id and saves it. AnswerPayment later receives the payment's notice
 * from the web, finds order and product, and has Deliver hand the goods out once, to the payer or
 * to a friend. The orders lie in the world's state, not the player's, as the notice comes outside
 * any request of his.
 */
#include "engine/ui/Label.h"
#include "localserver/Gifts.h"
#include "localserver/People.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Emails.h"
#include "localserver/services/MonthCards.h"
#include "localserver/web/Web.h"
#include "protocol/ChargeVerify/ChargeVerify.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/chargeProto/chargeProto.pb.h"
#include "startup/charge/ChargeCfgDataManager.h"
#include "util/Base64.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"
#include "vip/VipTables.h"

#include <algorithm>
#include <fmt/format.h>

using namespace chargeProto;
using ChargeVerify::ChargeVerifyReqMsg;
using ChargeVerify::ChargeVerifyRspMsg;

namespace localserver
{

namespace
{

/// Players who haven't paid yet may do so after the server's next start; whoever has paid gets it once.
struct Order
{
    // The id of whoever ordered. Who receives the goods is known only from the payment, which may
    // name a friend.
    std::string player;
    // Set by the first notice that fits; further ones for the same order find it set and deliver
    // nothing.
    bool isPaid = false;
};
RECORD_FIELDS(Order, player, isPaid)

struct Orders
{
    // The number of the newest order. It's kept with them, so that a restart doesn't give out an
    // id twice.
    int32_t last = 0;
    std::map<std::string, Order> byId;
};
RECORD_FIELDS(Orders, last, byId)

constexpr int32_t MonthCard = static_cast<int32_t>(ChargeType::MonthCard);
constexpr int32_t CardForLife = static_cast<int32_t>(ChargeType::MonthCardLiftLong);

struct Product
{
    // Deliver keeps these ids in the player's record to tell a first purchase from later ones.
    // Under a changed id, the extra gold would be due once more.
    const char* id;
    int32_t type; // 1: gold
    const char* title;
    const char* icon;
    int32_t gold;
    int32_t extraGold;
    int32_t money; // in hundredths
};
constexpr Product Products[] = {
    {"1", 1, "新手礼包", "gold_2", 60, 60, 600}, // the SDK's own offer
    {"card1", MonthCard, "月卡", "month_card", 300, 0, 3000},
    {"card2", CardForLife, "至尊月卡", "life_card", 880, 0, 8800},
    {"p1", 1, "60元宝", "gold_1", 60, 0, 600},
    {"p2", 1, "300元宝", "gold_2", 300, 30, 3000},
    {"p3", 1, "980元宝", "gold_3", 980, 110, 9800},
    {"p4", 1, "1980元宝", "gold_3", 1980, 260, 19800},
    {"p5", 1, "6480元宝", "gold_4", 6480, 1100, 64800},
};

std::string LineOf(const Product& product)
{
    switch (product.type)
    {
    case MonthCard:
        return "有效期30天";
    case CardForLife:
        return "永久有效";
    default:
        return product.extraGold > 0 ? fmt::format("额外赠送{}元宝", product.extraGold) : std::string();
    }
}

void FillProducts(ChargeServiceCommonRspMsg& reply)
{
    int32_t slot = 0;
    for (const Product& product : Products)
    {
        // The slots count from 1 in the table's order, so moving a row changes its place and its
        // channelitemid.
        ++slot;
        ChargeCfgData& entry = *reply.add_allchargecfgs();
        entry.set_key(product.id);
        entry.set_id(product.id);
        entry.set_chargetype(product.type);
        entry.set_slotwithcard(slot);
        entry.set_slotwithoutcard(slot);
        entry.set_icon(fmt::format("Charge/{}", product.icon));
        entry.set_title(product.title);
        entry.set_productname(product.title);
        entry.set_desc(LineOf(product));
        // Recommended is what doubles the gold: 60 with 60 extra is, 300 with 30 extra isn't.
        entry.set_recommend(product.extraGold == product.gold ? 1 : 0);
        entry.set_productdesc(product.title);
        entry.set_goldcount(product.gold);
        entry.set_extragive(product.extraGold);
        entry.set_vipexp(product.gold);
        entry.set_moneycount(product.money);
        entry.set_channelitemid(slot);
        // The prices are in hundredths, so 600 shows as 6. The division drops any remainder, which
        // fits only prices in whole units.
        entry.set_displaymoney(fmt::format("{}元", product.money / 100));
    }
}

/// Each level's pack once. Returns why not; nothing when he has it now.
const char* BuyVipGiftOf(Player& player, const std::string& level)
{
    const auto pack = player.world.tables.Get<VipGiftCfg>(ConfigMgr::Instance().m_VipGiftCfg).Find(level);
    if (!pack || player.records.Number(DataSyn::USER_DATA, player.id, "vip") < pack->vipLv)
    {
        return "VIP等级不足";
    }
    Json::Object& state = player.records.Change(DataSyn::VIP_DATA, player.id);
    state["userId"] = player.id;
    Json::Value& taken = state["vipGiftTaken"];
    // Before the first pack there is no such object, and get_object below needs one.
    if (!taken.is_object())
    {
        taken = Json::Object();
    }
    if (taken.get_object().contains(level))
    {
        return "已购买";
    }
    // Comes after the other checks, so gold is taken only for a pack that he then gets, and the
    // pack is marked as taken only once it's paid for.
    if (!player.Pay(static_cast<int32_t>(eSpecialItemId::Gold), pack->curCost))
    {
        return "元宝不足";
    }
    taken.get_object()[level] = true;
    GiveGift(player, pack->gift);
    return nullptr;
}

const char* TakeFirstChargeReward(Player& player)
{
    Json::Object& state = player.records.Change(DataSyn::Charge, player.id);
    const Json::Value* taken = state.if_contains("isFirstAwardTaken");
    // Deliver raises the count with each purchase, so one is enough. A missing mark means that the
    // reward hasn't been taken.
    if (NumberIn(state, "count") < 1 || (taken && *taken == true))
    {
        return "不能领取";
    }
    state["isFirstAwardTaken"] = true;
    const auto row = player.world.tables.Get<FirstChargeCfg>(ConfigMgr::Instance().m_FirstChargeCfg).Find("1001");
    GiveGift(player, row ? row->reward : std::string());
    return nullptr;
}

void TellMonthCards(Player& player, Player& mate)
{
    // Written into the asking player's records about the mate. That such a record exists also
    // tells TellGivers who has asked before.
    player.records.Change(DataSyn::FriendMonthCardInfo, mate.id) = {
        {"id", mate.id},
        {"isMonthCardMax", HasAllDays(mate, MonthCard)},
        {"isEternalCardMax", HasAllDays(mate, CardForLife)},
    };
}

/// Whoever has asked for his cards hears of new ones, or he would pay for one in vain.
void TellGivers(Player& owner)
{
    for (Player* const other : PeopleAround(owner))
    {
        if (other->records.Find(DataSyn::FriendMonthCardInfo, owner.id))
        {
            TellMonthCards(*other, owner);
        }
    }
}

void Answer(Player& player, const ChargeServiceCommonReqMsg& request, ChargeServiceCommonRspMsg& reply)
{
    // Stays null on success; otherwise it's both the sign of failure and the tip that the client
    // gets.
    const char* refusal = nullptr;
    switch (request.reqtype())
    {
    case GetChargeCfg:
        FillProducts(reply);
        break;
    case BuyVipGift:
        refusal = BuyVipGiftOf(player, request.chargeitemid());
        break;
    case FirstChargeReward:
        refusal = TakeFirstChargeReward(player);
        break;
    case GetFriendMonthCardInfo:
        for (Player* const mate : PeopleAround(player)) // his friends are among them
        {
            TellMonthCards(player, *mate);
        }
        break;
    default:
        refusal = "暂未开放";
    }
    reply.set_reqtype(request.reqtype());
    reply.set_issuccess(!refusal);
    reply.set_tipmsg(refusal ? refusal : "");
}

void AnswerOrder(Player& player, const ChargeVerifyReqMsg& request, ChargeVerifyRspMsg& reply)
{
    reply.set_reqtype(request.reqtype());
    if (request.reqtype() != ChargeVerify::GET_ORDER)
    {
        throw Refusal{500, "这里没有应用商店"};
    }
    Orders& orders = player.world.states.Get<Orders>();
    const std::string id = fmt::format("order{}", ++orders.last);
    orders.byId[id].player = player.id;
    // Saved before he learns the id, since the payment may come after a restart and must find its
    // order then. If saving fails, he gets a refusal and no id to pay for.
    if (!player.world.save())
    {
        throw Refusal{500, "服务器无法保存订单"};
    }
    reply.mutable_generateorderrsp()->set_orderid(id);
}

void Deliver(Player& player, const Product& product)
{
    Json::Object& state = player.records.Change(DataSyn::Charge, player.id);
    Json::Value& bought = state["alreadyChargeIds"];
    if (!bought.is_array())
    {
        bought = Json::Array();
    }
    // Counted before this purchase joins the list, or it would never be the first. The first p3
    // brings 980 + 110 = 1090 gold, the next one 980.
    const bool isFirst = std::ranges::count(bought.get_array(), Json::Value(product.id)) == 0;
    bought.get_array().emplace_back(product.id);
    const int32_t gold = product.gold + (isFirst ? product.extraGold : 0);
    player.Give(static_cast<int32_t>(eSpecialItemId::Gold), gold);
    state["count"] = NumberIn(state, "count") + 1;
    state["lastCharge"] = product.money;
    state["lastChargeTime"] = player.world.clock.Now();
    state["totalChargeMoney"] = NumberIn(state, "totalChargeMoney") + product.money;
    AddCardDays(player, product.type);
    // After the new days are added, so that his friends hear of the cards as they are now.
    TellGivers(player);
    // The total includes the extra gold of first purchases, as the gold handed out does.
    player.SetChargedGold(NumberIn(state, "totalChargeGold") + gold);
    player.Did({Deed::Charge, product.money, gold});
}

} // namespace

WebAnswer AnswerPayment(World& world, const std::string& body)
{
    // A body that can't be read becomes an empty object. It then matches no order and ends in the
    // 400 below, like any other unknown order.
    const Json::Object payment = Json::ParseObject(body).value_or(Json::Object());
    const auto text = [](const Json::Object& object, const char* field)
    {
        const Json::Value* value = object.if_contains(field);
        return value && value->is_string() ? std::string(value->get_string()) : std::string();
    };
    auto& orders = world.states.Get<Orders>().byId;
    const auto order = orders.find(text(payment, "orderId"));
    // The field holds Base64 of a JSON object, from which productId and, for a present, friendId
    // are read.
    const auto purchase = Json::ParseObject(Base64::Decode(text(payment, "privateField")));
    const std::string id = purchase ? text(*purchase, "productId") : std::string();
    const auto product =
        std::find_if(std::begin(Products), std::end(Products), [&](const Product& each) { return each.id == id; });
    Player* const player = order == orders.end() ? nullptr : FindPerson(world, order->second.player);
    // Past this check the purchase must have been read, as no product is found without it; so it
    // can be dereferenced below.
    if (!player || product == std::end(Products))
    {
        return {.status = 400};
    }
    // Marks the order and learns in one step whether it was paid before. This has to precede the
    // delivery and the saving, so that the mark and the goods are saved together.
    const bool isNew = !std::exchange(order->second.isPaid, true);
    if (isNew)
    {
        // If no friend is named, or none is found under that id, the payer gets the goods himself.
        Player* const mate = FindPerson(world, text(*purchase, "friendId"));
        Deliver(mate ? *mate : *player, *product);
        if (mate) // nothing else tells the two
        {
            player->PushTip(fmt::format("已将{}赠送给{}", product->title, engine::Label::Escape(mate->name)));
            SendMail(*mate, {.title = "好友的礼物",
                             .content = fmt::format("{}将{}赠送给了你。", engine::Label::Escape(player->name),
                                                    product->title)});
        }
    }
    // Saves for a repeated notice too. When the first attempt delivered but couldn't save, the
    // answer was 500; the next notice delivers nothing, saves again and can end in 200.
    const bool isSaved = world.save();
    if (isNew)
    {
        world.Settle();
        // Goes to the payer, even when the goods went to a friend.
        player->Push(MsgDef::MSG_CHARGE_NOTIFY, ChargeServiceCommonRspMsg());
    }
    return {.status = isSaved ? 200 : 500}; // the publisher asks again
}

void AddCharge(Services& services)
{
    services.Add(MsgDef::MSG_CHARGE, Answer);
    services.Add(MsgDef::MSG_CHARGE_VERIFY, AnswerOrder);
    services.syncForms[DataSyn::FriendMonthCardInfo] = SyncForm::AlwaysAsList;
}

} // namespace localserver
