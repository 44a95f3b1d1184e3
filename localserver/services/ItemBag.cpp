#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/AllServices.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "tables/items/ItemCfg.h"
#include "util/GameTypes.h"

using ItemBag::MsgItemBagRequest;
using ItemBag::MsgItemBagResponse;

namespace localserver
{

namespace
{

void Fail(MsgItemBagResponse& reply, const std::string& why)
{
    reply.mutable_rspinfo()->set_success(false);
    reply.mutable_rspinfo()->set_tipmsg(why);
}

/// Whatever is still there of what the player wants to sell.
void Sell(Player& player, const MsgItemBagRequest& request, MsgItemBagResponse& reply)
{
    bool isSold = false;
    for (const ItemBag::TagItemData& item : request.itemupdatedata())
    {
        if (const std::optional<int32_t> model = player.TakeFromStack(item.dbid(), item.count()))
        {
            const auto row = player.world.tables.Item(*model);
            const int64_t price = row ? row->sellPrice : 0;
            player.Give(static_cast<int32_t>(eSpecialItemId::Coin), price * item.count());
            isSold = true;
        }
    }
    if (!isSold)
    {
        Fail(reply, "物品数量不足");
    }
}

void Answer(Player& player, const MsgItemBagRequest& request, MsgItemBagResponse& reply)
{
    reply.set_eventtype(request.requesttype());
    switch (request.requesttype())
    {
    case ItemBag::ItemBag_Sell:
        return Sell(player, request, reply);
    default:
        return Fail(reply, "暂未开放");
    }
}

} // namespace

void AddItemBag(Services& services)
{
    services.Add(MsgDef::MSG_ItemBag, Answer);
}

} // namespace localserver
