/*
 * Serves what a player asks of his bag: selling, using, composing, decomposing and buying goods.
 * Answer is registered for the bag's message and picks a handler by the request type, and a
 * handler that refuses writes the reason into the reply through Fail. Requests are checked first,
 * then the price is taken, and goods are given only once that has succeeded. Pieces and weapons
 * are passed on to the magic weapon functions, whose results are turned into a reply here.
 */
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/MagicWeapons.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "tables/CellParsers.h"
#include "tables/ConfigMgr.h"
#include "tables/ItemUseEffect/ItemUseEffectCfg.h"
#include "tables/items/ItemCfg.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"

#include <algorithm>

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

/// Whatever is still there of what the player wants to sell, and has a price.
void Sell(Player& player, const MsgItemBagRequest& request, MsgItemBagResponse& reply)
{
    // One stack sold is enough for the request to count as a success. A refusal goes out only when
    // nothing was sold at all, and then the text of an item without a price wins over the one
    // about numbers.
    bool isSold = false;
    const char* refusal = "物品数量不足";
    for (const ItemBag::TagItemData& item : request.itemupdatedata())
    {
        // The kind of item is read from the player's own record and not from the request, so the
        // price belongs to what the stack really holds.
        const auto model = static_cast<int32_t>(player.records.Number(DataSyn::USER_ITEM_BAG, item.dbid(), "modelId"));
        const auto row = player.world.tables.Item(model);
        if (row && row->sellPrice < 1)
        {
            refusal = "该物品不能出售";
        }
        else if (row && player.TakeFromStack(item.dbid(), item.count()))
        {
            // Widened before the multiplication, so that a large stack at a high price doesn't
            // overflow 32 bits.
            player.Give(static_cast<int32_t>(eSpecialItemId::Coin), int64_t{row->sellPrice} * item.count());
            isSold = true;
        }
    }
    if (!isSold)
    {
        Fail(reply, refusal);
    }
}

// Gives the goods and lists them in the reply as well. Compose, Buy and Sell call Give directly,
// so their replies carry no such list.
void Reward(Player& player, MsgItemBagResponse& reply, int32_t item, int32_t count)
{
    player.Give(item, count);
    ItemBag::RewardInfo& reward = *reply.add_rewardinfo();
    reward.set_rewardid(std::to_string(item));
    reward.set_rewardcount(count);
}

// A box may have several rows, one for each kind of goods, so the loop goes on after a match. Two
// boxes of 802001 give 600 of item 1 and 4 of item 801001; a box without a row gives nothing.
void OpenBoxes(Player& player, int32_t box, int32_t count, MsgItemBagResponse& reply)
{
    constexpr struct
    {
        int32_t box;
        int32_t item;
        int32_t count;
    } contents[] = {{802001, 1, 300}, {802001, 801001, 2}, {802002, 800001, 1}, {802002, 801001, 10}};
    for (const auto& content : contents)
    {
        if (content.box == box)
        {
            Reward(player, reply, content.item, content.count * count);
        }
    }
}

void Use(Player& player, const ItemBag::UseItemInfo& use, MsgItemBagResponse& reply)
{
    const int64_t owned = player.records.Number(DataSyn::USER_ITEM_BAG, use.dbid(), "count");
    const auto item = static_cast<int32_t>(player.records.Number(DataSyn::USER_ITEM_BAG, use.dbid(), "modelId"));
    const auto row = player.world.tables.Get<ConsumeCfg>(ConfigMgr::Instance().m_ConsumeCfg).Find(item);
    // An item that has no consumable row is refused here with the same words as a count below one
    // or above what the stack holds.
    if (!row || use.count() < 1 || use.count() > owned)
    {
        return Fail(reply, "物品数量不足");
    }
    const bool isBox = row->consumeType == static_cast<int32_t>(ConsumeType::CONSUME_TYPE_TREASURE_BOX);
    const bool isPower = row->consumeType == static_cast<int32_t>(ConsumeType::CONSUME_TYPE_POWER);
    if (!isBox && !isPower)
    {
        return Fail(reply, "该物品不能直接使用");
    }
    // Some items use up other goods along with themselves, written as item_count pairs with
    // semicolons between them. Without a row the list of costs is empty.
    const auto effect = player.world.tables.Get<CONFIG_ItemUseEffect::ItemUseEffectCfg>().Find(item);
    const Player::Costs costs =
        effect ? ParserExtesion::ParsePairIntList(effect->combineUse, ';', '_') : Player::Costs();
    // The extra goods are paid for each piece used, and before the stack is touched, so that
    // lacking them doesn't cost him the item.
    if (!player.PayAll(costs, use.count()))
    {
        return Fail(reply, player.WhyNotPay(Player::Sum(costs, use.count())));
    }
    player.TakeFromStack(use.dbid(), use.count());
    player.Did({Deed::Spend, item, use.count()});
    if (isBox)
    {
        OpenBoxes(player, item, use.count(), reply);
    }
    else
    {
        // The row's value is for one piece: a value of 20 and a count of 3 give 60.
        Reward(player, reply, static_cast<int32_t>(eSpecialItemId::Power), row->value * use.count());
    }
}

void Compose(Player& player, const ItemBag::TagCompose& wanted, MsgItemBagResponse& reply)
{
    // Weapon pieces have their recipe in their own weapon row, so they are sorted out before the
    // general recipes are searched.
    if (const auto piece = WeaponPiece(player, wanted.mateid()))
    {
        const std::string why = ComposeWeapon(player, *piece, wanted.composecount());
        // An empty text means success. The void() gives both branches of the conditional the same
        // type.
        return why.empty() ? void() : Fail(reply, why);
    }
    const auto recipes = player.world.tables.Get<ComposeCfg>(ConfigMgr::Instance().m_EquipComposeCfg);
    // The client names the material and not the product, so the first row of type 0 that starts
    // from this material is taken.
    const auto recipe = std::ranges::find_if(recipes, [&](const auto& row)
                                             { return row->composeType == 0 && row->mate1Id == wanted.mateid(); });
    if (recipe == recipes.end() || wanted.composecount() < 1)
    {
        return Fail(reply, "该物品不能合成");
    }
    const ComposeCfg& row = **recipe;
    if (player.records.Number(DataSyn::USER_DATA, player.id, "level") < row.composeLevel)
    {
        return Fail(reply, "等级不足");
    }
    // The costs of one product. With a cost of 100 and 5 pieces, composing 3 takes 300 coins and
    // 15 pieces.
    const Player::Costs costs{{static_cast<int32_t>(eSpecialItemId::Coin), row.cost}, {row.mate1Id, row.mate1Count}};
    if (!player.PayAll(costs, wanted.composecount()))
    {
        return Fail(reply, player.WhyNotPay(Player::Sum(costs, wanted.composecount())));
    }
    player.Give(row.id, wanted.composecount());
}

void Decompose(Player& player, const ItemBag::UseItemInfo& wanted, MsgItemBagResponse& reply)
{
    // The weapons are already taken when the goods come back, but the goods are not yet given;
    // that is done below. An empty list stands for a refusal.
    const auto goods = DecomposeWeapon(player, wanted.dbid(), wanted.count());
    if (goods.empty())
    {
        return Fail(reply, "该法宝不能分解");
    }
    for (const auto& [item, count] : goods)
    {
        Reward(player, reply, item, count);
    }
}

/// The client goes by the event of the reply, which is the same for all that is bought.
void Buy(Player& player, int32_t item, int32_t count, MsgItemBagResponse& reply)
{
    reply.set_eventtype(ItemBag::ItemBag_Buy);
    const auto row = player.world.tables.Get<ConsumeCfg>(ConfigMgr::Instance().m_ConsumeCfg).Find(item);
    // A cost below 1 marks an item that isn't for sale; without this test it would be given away
    // for nothing.
    if (!row || row->cost < 1 || count < 1)
    {
        return Fail(reply, "该物品不出售");
    }
    const Player::Price price{{row->moneyType, int64_t{row->cost} * count}};
    if (!player.Pay(price))
    {
        return Fail(reply, player.WhyNotPay(price));
    }
    player.Give(item, count);
}

void Answer(Player& player, const MsgItemBagRequest& request, MsgItemBagResponse& reply)
{
    reply.set_eventtype(request.requesttype());
    switch (request.requesttype())
    {
    case ItemBag::ItemBag_Sell:
        return Sell(player, request, reply);
    case ItemBag::UseItem:
        return Use(player, request.useiteminfo(), reply);
    case ItemBag::ItemBag_Compose:
        // A request may come without an entry; a default one stands in for it, so that an empty
        // list is never indexed.
        return Compose(player, request.compose_size() > 0 ? request.compose(0) : ItemBag::TagCompose(), reply);
    case ItemBag::ItemBag_MagicWeapon_Decompose:
        return Decompose(player, request.useiteminfo(), reply);
    case ItemBag::ItemBag_Buy:
        return request.compose_size() > 0
                   ? Buy(player, request.compose(0).mateid(), request.compose(0).composecount(), reply)
                   : Fail(reply, "请选择物品");
    // This request carries the model id as text, unlike the plain purchase above, hence the
    // parsing.
    case ItemBag::ItemBag_MagicForgeMat_Buy:
        return Buy(player, ParseInt(request.buyiteminfo().modelid()), request.buyiteminfo().count(), reply);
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
