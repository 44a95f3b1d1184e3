/*
 * Unlocks the spirits of a role and feeds them to higher levels. Answer finds the role by its
 * model, makes sure that the spirit belongs to it, and passes the role's spirit record on to
 * Unlock or Feed. These two change the record and call Save only after their checks have passed,
 * so a refused request costs nothing and changes nothing. SpiritAttributesOf later reads the same
 * record and turns the levels into named amounts.
 */
#include "localserver/services/Spirits.h"

#include "growth/spirits/SpriteAttachHolder.h"
#include "growth/spirits/SpriteAttachTables.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "playerdata/HeroRecords.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/SpriteAttach/SpriteAttach.pb.h"
#include "tables/ConfigMgr.h"
#include "tables/items/ItemCfg.h"
#include "tables/role/RoleQualityCfg.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"

#include <algorithm>
#include <map>
#include <optional>

using SpriteAttach::SpriteAttachRequest;
using SpriteAttach::SpriteAttachResponse;

namespace localserver
{

namespace
{

constexpr int32_t Coin = static_cast<int32_t>(eSpecialItemId::Coin);

void Fail(SpriteAttachResponse& reply, const std::string& why)
{
    reply.set_resluttype(SpriteAttach::Fail);
    reply.set_reslutvalue(why);
}

/// The main role too.
std::optional<RoleBaseInfo> RoleOf(const Player& player, int32_t model)
{
    // Requests name a role by its model, while the records are kept by id, so the ids are searched
    // for the first one with that model.
    for (const std::string& id : player.records.Ids(DataSyn::ROLE_BASE_ITEM))
    {
        if (player.records.Number(DataSyn::ROLE_BASE_ITEM, id, "modeId") == model)
        {
            return player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, id);
        }
    }
    return std::nullopt;
}

std::shared_ptr<const SpriteAttachCfg> RowOf(const Player& player, int32_t spirit)
{
    return player.world.tables.Get<SpriteAttachCfg>(ConfigMgr::Instance().m_SpriteAttachCfg).Find(spirit);
}

// A model without a row has no spirits at all.
bool HasSpirit(const Player& player, int32_t model, int32_t spirit)
{
    const auto row =
        player.world.tables.Get<SpriteAttachRoleCfg>(ConfigMgr::Instance().m_SpriteAttachRoleCfg).Find(model);
    return row && std::ranges::count(row->Spirits(), spirit) > 0;
}

/// None while it is locked.
SpriteAttachItem* Find(SpriteAttachSyn& spirits, int32_t spirit)
{
    // The pointer leads to the item held in spirits, so what is changed through it is part of what
    // Save writes.
    const auto found = std::ranges::find(spirits.items, spirit, [](const auto& item) { return item->spriteAttachId; });
    return found == spirits.items.end() ? nullptr : found->get();
}

void Save(Player& player, const SpriteAttachSyn& spirits)
{
    // Stored before the attributes are renewed, because SpiritAttributesOf reads the levels from
    // the stored record.
    player.records.Set(DataSyn::SPRITE_ATTACH_SYN, spirits.ownerId, spirits);
    player.UpdateAttributes(spirits.ownerId);
}

void Unlock(Player& player, const RoleBaseInfo& role, const SpriteAttachCfg& spirit, SpriteAttachSyn& spirits,
            SpriteAttachResponse& reply)
{
    const auto step =
        player.world.tables.Get<RoleQualityCfg>(ConfigMgr::Instance().m_RoleQualityCfg).Find(role.qualityId);
    // For the conditions a spirit that is still locked counts as level 1.
    const auto levelOf = [&](int32_t id)
    {
        const SpriteAttachItem* const item = Find(spirits, id);
        return item ? item->level : 1;
    };
    // Asked before the conditions, so a repeated request gets a result of its own and the list
    // never holds the spirit twice.
    if (Find(spirits, spirit.id))
    {
        return reply.set_resluttype(SpriteAttach::UnlockRepeat);
    }
    if (!spirit.IsOpenTo(role.level, step ? step->quality : 0, levelOf))
    {
        return Fail(reply, "尚未满足开启条件");
    }
    // Only the id is given; the other fields start from the defaults of the type.
    spirits.items.push_back(std::make_shared<SpriteAttachItem>(SpriteAttachItem{.spriteAttachId = spirit.id}));
    Save(player, spirits);
    reply.set_resluttype(SpriteAttach::Success);
}

/// How many of each; nothing when he lacks some, or when they are no food.
std::optional<std::map<int32_t, int64_t>> FoodOf(const Player& player, const SpriteAttachRequest& request)
{
    std::map<int32_t, int64_t> food;
    for (const SpriteAttach::spriteAttachMaterial& material : request.materials())
    {
        const auto item = player.world.tables.Item(material.itemmodelid());
        // Added up before the comparison, so that goods listed twice are judged by their sum: with
        // 5 owned, two entries of 3 make 6 and are refused. Counts below 1 are refused as well,
        // since a negative one would lower the sum.
        food[material.itemmodelid()] += material.count();
        if (!item || item->enchantExp < 1 || material.count() < 1 ||
            player.Amount(material.itemmodelid()) < food[material.itemmodelid()])
        {
            return std::nullopt;
        }
    }
    // A request without materials is no food either, so Feed never goes on with nothing to give.
    return food.empty() ? std::nullopt : std::optional(food);
}

void Feed(Player& player, const RoleBaseInfo& role, const SpriteAttachCfg& spirit, SpriteAttachSyn& spirits,
          const SpriteAttachRequest& request, SpriteAttachResponse& reply)
{
    SpriteAttachItem* const item = Find(spirits, spirit.id);
    const auto food = FoodOf(player, request);
    if (!item || !food)
    {
        return Fail(reply, item ? "附灵石不足" : "该灵位尚未开启");
    }
    int64_t gained = 0;
    for (const auto& [goods, count] : *food)
    {
        // For example, 3 goods worth 10 each and 2 worth 50 each give 130.
        gained += count * player.world.tables.Item(goods)->enchantExp;
    }
    const SpiritLevels levels(
        player.world.tables.Get<SpriteAttachLevelCost>(ConfigMgr::Instance().m_SpriteAttachLevelCostCfg).ToList());
    const int32_t plan = spirit.levelCostPlanId;
    const SpiritLevels::Reached reached = levels.Feed(plan, item->level, item->exp, gained);
    // Feeding 0 yields the present state in the form that IsFull takes. A spirit may not pass its
    // role's level, and food that would lift it further is refused as a whole, not taken in part.
    if (levels.IsFull(levels.Feed(plan, item->level, item->exp, 0)) || reached.level > role.level)
    {
        return Fail(reply, "附灵等级已达上限");
    }
    // The coins are the last thing that can fail, so they are paid before the food, whose amounts
    // FoodOf has already confirmed.
    if (!player.Pay(Coin, levels.Price(plan, item->level, item->exp, gained)))
    {
        return Fail(reply, "铜钱不足");
    }
    for (const auto& [goods, count] : *food)
    {
        player.Pay(goods, count);
    }
    const int64_t needed = levels.GetByPlanIdAndLv(plan, reached.level)->exp;
    item->level = reached.level;
    // What reached.needed exceeds the level's own exp by is taken off, and the rest is capped at
    // that exp. With reached.exp 250, reached.needed 400 and a row of 300, this stores 250 - 100 =
    // 150.
    item->exp = std::min(reached.exp - (reached.needed - needed), needed);
    Save(player, spirits);
    player.Did({Deed::FeedSpirit});
    reply.set_resluttype(SpriteAttach::Success);
}

void Answer(Player& player, const SpriteAttachRequest& request, SpriteAttachResponse& reply)
{
    reply.set_requesttype(request.requesttype());
    const auto role = RoleOf(player, request.heromodelid());
    const auto spirit = RowOf(player, request.spriteattachid());
    if (!role || !spirit || !HasSpirit(player, role->modeId, spirit->id))
    {
        return Fail(reply, "没有这个灵位");
    }
    auto spirits = player.records.Get<SpriteAttachSyn>(DataSyn::SPRITE_ATTACH_SYN, role->id);
    // Save uses ownerId both as the key of the record and as the role to renew, so it is set here
    // whatever the record held.
    spirits.ownerId = role->id;
    if (request.requesttype() == SpriteAttach::UnlockSpriteAttach)
    {
        Unlock(player, *role, *spirit, spirits, reply);
    }
    else
    {
        // Any type other than unlocking is treated as feeding.
        Feed(player, *role, *spirit, spirits, request, reply);
    }
}

} // namespace

std::vector<std::pair<std::string, int32_t>> SpiritAttributesOf(const Player& player, const std::string& role)
{
    const auto rows = player.world.tables.Get<SpriteAttachAttrCfg>(ConfigMgr::Instance().m_SpriteAttachAttrCfg);
    std::vector<std::pair<std::string, int32_t>> attributes;
    for (const auto& item : player.records.Get<SpriteAttachSyn>(DataSyn::SPRITE_ATTACH_SYN, role).items)
    {
        const auto spirit = RowOf(player, item->spriteAttachId);
        // The attributes follow levelPlanId, while the cost of feeding follows levelCostPlanId. A
        // spirit or level without a row adds nothing.
        const auto row = spirit ? rows.Find(SpriteAttachAttrCfg::KeyOf(spirit->levelPlanId, item->level)) : nullptr;
        for (const auto& [name, amount] : row ? row->ParseAttr2() : SpriteAttachAttrCfg::Lines())
        {
            // Amounts aren't merged: two spirits that raise the same attribute give two entries
            // with the same name.
            attributes.emplace_back(name, ParseInt(amount));
        }
    }
    return attributes;
}

void AddSpirits(Services& services)
{
    services.Add(MsgDef::MSG_SPRITE_ATTACH_UPGRADE, Answer);
}

} // namespace localserver
