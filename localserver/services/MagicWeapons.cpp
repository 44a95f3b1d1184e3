/*
 * Lets players wear, level up, advance, smelt and inherit magic weapons, and gives other services
 * their composing, decomposing and attributes. Answer loads the weapon from the bag into an
 * OwnWeapon; the handlers take the price, change this copy and store it with Save. A carried
 * weapon is kept twice, in the bag and under USER_MAGIC, so changes must go through Save to reach
 * both. Level, experience and aptitude belong to the single item, while prices, limits and growth
 * come from the tables.
 */
#include "localserver/services/MagicWeapons.h"

#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/Updates.h"
#include "localserver/World.h"
#include "localserver/services/Bonds.h"
#include "localserver/services/PeakArena.h"
#include "localserver/services/Skills.h"
#include "magic/MagicUtil.h"
#include "playerdata/tagItemData.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "protocol/MagicService/MagicService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "tables/CellParsers.h"
#include "tables/ConfigMgr.h"
#include "tables/items/ItemCfg.h"
#include "tables/role/SkillCfg.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>
#include <tuple>

using MagicService::MsgMagicRequest;
using MagicService::MsgMagicResponse;

namespace localserver
{

namespace
{

void Fail(MsgMagicResponse& reply, const std::string& why)
{
    reply.set_emagicresulttype(MagicService::FAIL);
    reply.set_resulttip(why);
}

std::shared_ptr<const MagicCfg> RowOf(const Player& player, int32_t item)
{
    return player.world.tables.Get<MagicCfg>(ConfigMgr::Instance().m_MagicCfg).Find(item);
}

// The same levels hold for all weapons. The row of a level has the price for going on to the next
// one: Upgrade charges by it and UseUp pays it back.
TableRows<MagicExpCfg> LevelsOf(const Player& player)
{
    return player.world.tables.Get<MagicExpCfg>(ConfigMgr::Instance().m_MagicWeaponCfg);
}

/// One of the player's, with the row that it has in the tables.
struct OwnWeapon
{
    OwnWeapon(Player& owner, const std::string& id)
        : player(owner), item(owner.records.Get<tagItemData>(DataSyn::USER_ITEM_BAG, id)),
          row(RowOf(owner, item.modelId))
    {
    }
    // Pieces have rows in the same table as whole weapons, so a row alone isn't enough. Ask this
    // before using row or Aptitude().
    bool IsThere() const { return row && !MagicUtil::IsPiece(*row); }
    bool IsCarried() const { return item.getExtendAttr(ItemBag::Magic_State) == "1"; }
    int32_t Level() const { return MagicItemExt::GetLevel(item); }
    int32_t Aptitude() const
    {
        // A weapon without a stored aptitude has the first one of its row. That default is read
        // even when a value is stored, so row must not be null here.
        return TryParseInt(item.getExtendAttr(ItemBag::Magic_Aptitude).value_or(std::string()))
            .value_or(row->firstAptitude);
    }
    // Changes the loaded copy only; nothing is kept until Save.
    void Set(ItemBag::EItemAttributeType attribute, int32_t value)
    {
        item.SetExtendAttr(attribute, std::to_string(value));
    }
    /// The client's bag leaves the carried one out, so it has a record of its own.
    void Save() const
    {
        player.records.Set(DataSyn::USER_ITEM_BAG, item.id, item);
        if (IsCarried())
        {
            player.records.Set(DataSyn::USER_MAGIC, player.id, item);
            // Comes after both writes, because WeaponAttributesOf takes the id from USER_MAGIC but
            // the weapon itself from the bag.
            player.UpdateAttributes(player.id);
        }
    }

    Player& player;
    // Must stay declared before row: members are initialised in this order, and the row is looked
    // up by the item's modelId.
    tagItemData item;
    std::shared_ptr<const MagicCfg> row;
};

void Upgrade(OwnWeapon& weapon, MsgMagicResponse& reply)
{
    const auto levels = LevelsOf(weapon.player);
    const int32_t level = weapon.Level();
    // With a player of level 30, a weapon of 29 can still rise to 30, but one of 30 has to wait.
    if (level >= weapon.player.records.Number(DataSyn::USER_DATA, weapon.player.id, "level"))
    {
        return Fail(reply, "法宝等级不能超过主角等级");
    }
    // The highest level is the one that has no row after it.
    if (!levels.Find(level + 1))
    {
        return Fail(reply, "法宝已达到最高等级");
    }
    // The price stands in the row of the level he leaves, not of the one he reaches.
    if (!weapon.player.PayAll(ParserExtesion::ParsePairIntList(levels.Find(level)->goodsId, ';', '_')))
    {
        return Fail(reply, "材料不足");
    }
    weapon.Set(ItemBag::Magic_Level, level + 1);
    weapon.Save();
}

/// Others of its kind that he can do without, the least grown first: what levels have cost comes back, aptitude
/// doesn't.
std::vector<std::string> SpareCopiesOf(const OwnWeapon& weapon)
{
    Player& player = weapon.player;
    std::vector<std::string> copies = player.records.Ids(DataSyn::USER_ITEM_BAG);
    std::erase_if(copies,
                  [&](const std::string& id)
                  {
                      const OwnWeapon copy(player, id);
                      // Left out are other models, the weapon that is to advance, the carried one
                      // and those in the peak arena team, since the copies found here are
                      // destroyed.
                      return copy.item.modelId != weapon.item.modelId || id == weapon.item.id || copy.IsCarried() ||
                             IsInPeakTeam(player, id);
                  });
    std::ranges::stable_sort(copies, {},
                             [&player](const std::string& id)
                             {
                                 const OwnWeapon copy(player, id);
                                 // Aptitude counts first, then level, then experience: a copy with
                                 // aptitude 3 and level 20 is used up before one with aptitude 4
                                 // and level 1.
                                 return std::tuple(copy.Aptitude(), copy.Level(),
                                                   MagicItemExt::GetCurrentExp(copy.item));
                             });
    return copies;
}

/// What its levels have cost comes back.
void UseUp(const OwnWeapon& copy)
{
    Player& player = copy.player;
    Player::Costs paid;
    // A weapon starts at level 1, so one of level 4 gets back the prices of rows 1, 2 and 3.
    for (int32_t level = 1; level < copy.Level(); ++level)
    {
        std::ranges::copy(ParserExtesion::ParsePairIntList(LevelsOf(player).Find(level)->goodsId, ';', '_'),
                          std::back_inserter(paid));
    }
    // The copy was loaded before, so its name and level can still be read once the stack is gone.
    player.TakeFromStack(copy.item.id, 1);
    std::string told;
    // Sum merges the same goods from different levels, so each is given and named once.
    for (const auto& [item, count] : Player::Sum(paid))
    {
        player.Give(item, count);
        told += fmt::format("{}{}{}个", told.empty() ? "" : "、", player.world.tables.Item(item)->name, count);
    }
    if (!told.empty())
    {
        player.PushTip(fmt::format("被消耗的{}升过级，已返还{}", copy.row->name, told));
    }
}

void Advance(OwnWeapon& weapon, MsgMagicResponse& reply)
{
    Player& player = weapon.player;
    const MagicCfg& row = *weapon.row;
    const int32_t next = ParseInt(row.upMagic);
    // The last model of a line leads to no further row, and that ends its advancing.
    if (!RowOf(player, next))
    {
        return Fail(reply, "该法宝不能进阶");
    }
    Player::Price price = Player::Sum(ParserExtesion::ParsePairIntList(row.goods, ',', '_'));
    // The money is added to whatever the goods already ask of the same item, so both end up in a
    // single payment.
    price[row.upMagicMoneyType] += row.upMagicCost;
    // The weapon's own model may be among the goods. Its number is taken out of the price and set
    // to 0 there, because Pay wouldn't know which copies to spare; they are chosen by
    // SpareCopiesOf instead.
    const auto needed = static_cast<size_t>(std::exchange(price[row.id], 0)); // copies of the weapon itself
    const std::vector<std::string> copies = SpareCopiesOf(weapon);
    // Checked before paying, so that a lack of copies costs him nothing.
    if (copies.size() < needed)
    {
        return Fail(reply, row.name + "不足，巅峰竞技场队伍中的请先换下");
    }
    if (!player.Pay(price))
    {
        return Fail(reply, player.WhyNotPay(price));
    }
    for (size_t i = 0; i < needed; ++i)
    {
        UseUp(OwnWeapon(player, copies[i]));
    }
    // Only the model changes; id, level and aptitude stay with the item. The row loaded with the
    // weapon is still that of the old model from here on.
    weapon.item.modelId = next;
    weapon.Save();
    reply.set_newmagicmodelid(next);
}

void Smelt(OwnWeapon& weapon, MsgMagicResponse& reply)
{
    const int32_t aptitude = weapon.Aptitude();
    const auto prices =
        weapon.player.world.tables.Get<MagicSmeltMaterial>(ConfigMgr::Instance().m_MagicSmeltMaterialCfg);
    // The price depends on the present aptitude, and one without a price can't be smelted any
    // further.
    const auto price = std::ranges::find(prices, aptitude, [](const auto& each) { return each->aptitude; });
    if (price == prices.end())
    {
        return Fail(reply, "资质已达到最高");
    }
    if (!weapon.player.PayAll(ParserExtesion::ParsePairIntList((*price)->goods, ';', '_')))
    {
        return Fail(reply, "材料不足");
    }
    const int32_t change = weapon.player.world.random.Range(-1, 4);
    // The change may be negative, so smelting can also make a weapon worse. The clamp keeps it
    // within bounds: aptitude 1 with a change of -1 stays at 1.
    weapon.Set(ItemBag::Magic_Aptitude, std::clamp(aptitude + change, 1, MagicAptitudeHelper::GetHighestAptitude()));
    weapon.Save();
}

void Inherit(Player& player, const MagicService::MagicInheritReqMsg& wanted, MsgMagicResponse& reply)
{
    OwnWeapon source(player, wanted.id());
    OwnWeapon target(player, wanted.toid());
    // The source must have the higher level. This also refuses a weapon that is to inherit from
    // itself, as its levels are equal.
    if (!source.IsThere() || !target.IsThere() || source.Level() <= target.Level())
    {
        return Fail(reply, "该法宝不能继承");
    }
    const auto inherited = MagicUtil::GetInheritCost(LevelsOf(player), source.Level(), target.Level());
    const Player::Price price{{inherited.cost.itemID, inherited.cost.itemNum}};
    if (!player.Pay(price))
    {
        return Fail(reply, player.WhyNotPay(price));
    }
    // Only the level passes over; the target keeps its own aptitude.
    target.Set(ItemBag::Magic_Level, inherited.targetToLevel);
    target.Save();
    // The source stays in the bag but begins anew, with level 1, no experience and the first
    // aptitude of its model.
    source.Set(ItemBag::Magic_Level, 1);
    source.Set(ItemBag::Magic_Exp, 0);
    source.Set(ItemBag::Magic_Aptitude, source.row->firstAptitude);
    source.Save();
}

/// How many of its goods the weapon's experience turns into.
int32_t ConvertedGoods(const OwnWeapon& weapon)
{
    const auto goods = weapon.player.world.tables.Get<ConsumeCfg>(ConfigMgr::Instance().m_ConsumeCfg)
                           .Find(ParseInt(weapon.row->conversionGoods));
    // The value is divided by below, so goods worth nothing have to be sorted out first.
    if (!goods || goods->value < 1)
    {
        return 0;
    }
    int64_t experience = MagicItemExt::GetCurrentExp(weapon.item);
    const auto levels = LevelsOf(weapon.player);
    // The item stores just the experience within its present level, so that of the levels already
    // passed is added: for level 3, rows 1 and 2.
    for (int32_t level = 1; level < weapon.Level(); ++level)
    {
        experience += levels.Find(level)->exp;
    }
    // Rounded down: 950 experience with a coefficient of 0.5 and goods worth 100 make 4.75, so 4
    // are given.
    return ToInt(
        std::floor(static_cast<float>(experience) * weapon.row->coefficient / static_cast<float>(goods->value)));
}

void Answer(Player& player, const MsgMagicRequest& request, MsgMagicResponse& reply)
{
    reply.set_magictype(request.magictype());
    // Inheriting names two weapons in a message of its own, so it branches off before the single
    // weapon is loaded.
    if (request.magictype() == MagicService::Magic_Inherit)
    {
        return Inherit(player, request.inheritreqmsg(), reply);
    }
    OwnWeapon weapon(player, request.id());
    if (!weapon.IsThere())
    {
        return Fail(reply, "没有这件法宝");
    }
    switch (request.magictype())
    {
    case MagicService::Magic_TAKE:
        return player.WearMagicWeapon(request.id());
    case MagicService::Magic_Upgrade:
        return Upgrade(weapon, reply);
    case MagicService::Magic_Evolution:
        return Advance(weapon, reply);
    case MagicService::Magic_Smelt:
        return Smelt(weapon, reply);
    default:
        return Fail(reply, "暂未开放");
    }
}

} // namespace

std::vector<std::pair<std::string, int32_t>> WeaponAttributesOf(Player& player)
{
    // USER_MAGIC only tells which weapon is carried; its level and aptitude are read from the bag.
    const OwnWeapon weapon(player, player.records.Get<tagItemData>(DataSyn::USER_MAGIC, player.id).id);
    if (!weapon.IsThere())
    {
        return {};
    }
    const auto skills = SkillRows(player);
    const auto growth = player.world.tables.Get<MagicAptitude>(ConfigMgr::Instance().m_MagicAptitudeCfg);
    std::vector<std::pair<std::string, int32_t>> attributes;
    for (const std::string_view id : SplitCell(weapon.row->skillId_passive, ','))
    {
        // Skills have a row for each level: id 5 on a weapon of level 12 is looked up as 5_12. A
        // skill without a row for this level adds nothing.
        if (const auto skill = skills.Find(fmt::format("{}_{}", id, weapon.Level())))
        {
            const auto row = growth.Find(fmt::format("{}_{}", skill->skillEffectId, weapon.Aptitude()));
            attributes.emplace_back(skill->name, MagicAptitudeHelper::GetSkillPlus(*skill, row.get(), weapon.Level()));
        }
    }
    return attributes;
}

// Null both for an item unknown to the weapon table and for a whole weapon, so the bag's Compose
// goes on to the general recipes with either.
std::shared_ptr<const MagicCfg> WeaponPiece(const Player& player, int32_t item)
{
    const auto row = RowOf(player, item);
    return row && MagicUtil::IsPiece(*row) ? row : nullptr;
}

std::string ComposeWeapon(Player& player, const MagicCfg& piece, int32_t count)
{
    const Player::Costs costs{{static_cast<int32_t>(eSpecialItemId::Coin), piece.composeCostCoin},
                              {piece.id, piece.composeNeedNum}};
    if (count < 1)
    {
        return "请选择数量";
    }
    if (!player.PayAll(costs, count))
    {
        return player.WhyNotPay(Player::Sum(costs, count));
    }
    player.Give(piece.composeItemID, count);
    // The bag's messages don't pass through the handler registered below, so the bonds have to be
    // brought up to date here.
    UpdateBondsWithSteps(player);
    return {};
}

std::vector<std::pair<int32_t, int32_t>> DecomposeWeapon(Player& player, const std::string& stack, int32_t count)
{
    const OwnWeapon weapon(player, stack);
    // Taking the stack comes last in the condition, so nothing is lost when the weapon has no
    // goods to give. What was loaded above stays readable for ConvertedGoods afterwards.
    if (!weapon.row || weapon.row->decomposeGoods.empty() || !player.TakeFromStack(stack, count))
    {
        return {};
    }
    Player::Costs goods = ParserExtesion::ParsePairIntList(weapon.row->decomposeGoods, ',', '_');
    if (const int32_t converted = ConvertedGoods(weapon); converted > 0)
    {
        const int32_t item = ParseInt(weapon.row->conversionGoods);
        const auto listed = std::ranges::find(goods, item, &Player::Costs::value_type::first);
        // Converted goods are added to an entry of the same item if there is one, so the item
        // isn't listed twice.
        listed != goods.end() ? void(listed->second += converted) : void(goods.emplace_back(item, converted));
    }
    for (auto& [item, number] : goods)
    {
        // Up to here the numbers are for one weapon: 3 listed and 4 converted make 7, and for two
        // weapons 14.
        number *= count;
    }
    return goods;
}

/// Those of 番天印 could make nothing under their old number.
void RenumberPieces(Player& player)
{
    for (const std::string& stack : player.records.Ids(DataSyn::USER_ITEM_BAG))
    {
        if (player.records.Number(DataSyn::USER_ITEM_BAG, stack, "modelId") == 703001)
        {
            // Only the model is changed, so the stack keeps its id and its number of pieces.
            player.records.Change(DataSyn::USER_ITEM_BAG, stack)["modelId"] = 604005;
        }
    }
}

void AddMagicWeapons(Services& services)
{
    services.Add(MsgDef::MSG_MAGIC,
                 [](Player& player, const MsgMagicRequest& request, MsgMagicResponse& reply)
                 {
                     Answer(player, request, reply);
                     // Done here and not in the handlers, since Answer returns from many places;
                     // so it also runs after a refusal.
                     UpdateBondsWithSteps(player);
                 });
}

} // namespace localserver
