/*
 * Puts gems from the bag into a role's places and takes them back out. A gem that is in is a
 * record owned by the role and naming its place; setting one goes with paying an item, removing
 * one with giving it back. Free places are not stored but worked out from those records each time,
 * through GemsOf. Answer finds the role, hands the request to a helper and then has the role's
 * attributes updated; whatever can't be done is thrown as a Refusal.
 */
#include "localserver/services/Inlays.h"

#include "equipment/inlay/InlayCfg.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "playerdata/HeroRecords.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/Inlay/Inlay.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "tables/ConfigMgr.h"
#include "tables/items/ItemCfg.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>

using Inlay::MsgInlayRequest;
using Inlay::MsgInlayResponse;

namespace localserver
{

namespace
{

constexpr int32_t Told = 503; // the status whose text the client shows
constexpr const char* NoPlace = "没有空的宝石孔";

// May be null for a model without a row. FreePlace then takes every place as open, and PutAll has
// no preferred kinds.
std::shared_ptr<const InlayCfg> RulesFor(const Player& player, const RoleBaseInfo& role)
{
    return player.world.tables.Get<InlayCfg>(ConfigMgr::Instance().m_InlayCfg).Find(role.modeId);
}

/// The first place that is open and empty; nothing when there is none.
std::optional<int32_t> FreePlace(const Player& player, const RoleBaseInfo& role)
{
    const auto rules = RulesFor(player, role);
    const std::vector<InlayItem> gems = GemsOf(player, role.id);
    for (int32_t place = 0; place < InlayMgr::Places; ++place)
    {
        // Measured by the role's own level, whereas GemFor asks for the player's. Places needn't
        // open in order: at level 15, a place that opens at 20 is passed over for a later one that
        // opens at 10.
        const bool isOpen = !rules || role.level >= rules->OpenLevelOf(place);
        if (isOpen && std::ranges::find(gems, place, &InlayItem::slotId) == gems.end())
        {
            return place;
        }
    }
    return std::nullopt;
}

/// Gems for which the player is high enough.
std::shared_ptr<const GemCfg> GemFor(const Player& player, int32_t item)
{
    const auto gem = player.world.tables.Get<GemCfg>(ConfigMgr::Instance().m_GemCfg).Find(item);
    // Null means either that the item is no gem or that the player's level is too low; callers
    // can't tell which.
    return gem && player.records.Number(DataSyn::USER_DATA, player.id, "level") >= gem->level ? gem : nullptr;
}

// Checks nothing itself: callers must have made sure that the place is free and the gem is in the
// bag.
void Put(Player& player, const RoleBaseInfo& role, int32_t gem, int32_t place)
{
    player.Pay(gem, 1);
    // Made of role and place, so role "7" has "7_gem2" for place 2, and a place has the same id
    // whichever gem is in it.
    const std::string id = role.id + "_gem" + std::to_string(place);
    player.records.Set(DataSyn::INLAY_ITEM, id,
                       InlayItem{.id = id, .ownerId = role.id, .slotId = place, .modelId = gem});
}

void PutOne(Player& player, const RoleBaseInfo& role, int32_t gem)
{
    // The place is looked for first, so a full role is told so even when the gem wouldn't fit the
    // player's level either.
    const std::optional<int32_t> place = FreePlace(player, role);
    if (!place)
    {
        throw Refusal{Told, NoPlace};
    }
    if (!GemFor(player, gem) || player.Amount(gem) < 1)
    {
        throw Refusal{Told, "等级不足，不能镶嵌这颗宝石"};
    }
    Put(player, role, gem, *place);
}

/// The best of the bag for each free place; among equals the kind that suits the role. Says why when none goes in.
void PutAll(Player& player, const RoleBaseInfo& role)
{
    // Kept to find out at the end whether anything went in.
    const size_t before = GemsOf(player, role.id).size();
    const auto rules = RulesFor(player, role);
    const std::vector<std::string> kinds = StringUtils::Split(rules ? rules->prior : "", ',');
    const auto rank = [&kinds](const std::shared_ptr<const GemCfg>& gem)
    {
        const auto kind = std::ranges::find(kinds, std::to_string(gem->gemType));
        // The smaller pair wins: the level is negated so that higher ones come first, then the
        // position in the role's list decides. With "3,1", a level 5 gem of type 3 gives (-5, 0)
        // and beats type 1 with (-5, 1), but level 6 of the unlisted type 2 gives (-6, 2) and
        // beats both.
        return std::pair(-gem->gemLevel, kind - kinds.begin());
    };
    // Each round fills the place it found, so the search moves on until no place is free or no gem
    // is left.
    while (const std::optional<int32_t> place = FreePlace(player, role))
    {
        std::shared_ptr<const GemCfg> best;
        for (const auto& row : player.world.tables.Get<GemCfg>(ConfigMgr::Instance().m_GemCfg))
        {
            // The bag is counted anew each round, since Put has just taken a gem from it. On equal
            // rank the earlier row stays.
            const bool isThere = GemFor(player, row->id) && player.Amount(row->id) > 0;
            best = isThere && (!best || rank(row) < rank(best)) ? row : best;
        }
        if (!best)
        {
            break;
        }
        Put(player, role, best->id, *place);
    }
    // Filling only some of the places is no failure. If none was filled, a place still free means
    // that the bag had nothing suitable.
    if (GemsOf(player, role.id).size() == before)
    {
        throw Refusal{Told, FreePlace(player, role) ? "没有可以镶嵌的宝石" : NoPlace};
    }
}

/// One of that item, or all for 0.
void TakeOff(Player& player, const RoleBaseInfo& role, int32_t gem)
{
    // GemsOf returns a list of its own, so records can be removed while going through it. It is
    // sorted by place: of several equal gems, the one in the lowest place comes out. If none
    // matches, nothing happens and nothing is refused.
    for (const InlayItem& inlaid : GemsOf(player, role.id))
    {
        if (gem == 0 || inlaid.modelId == gem)
        {
            player.records.Remove(DataSyn::INLAY_ITEM, inlaid.id);
            player.Give(inlaid.modelId, 1);
            if (gem != 0)
            {
                return;
            }
        }
    }
}

void Answer(Player& player, const MsgInlayRequest& request, MsgInlayResponse& reply)
{
    reply.set_type(request.type());
    reply.set_roleid(request.roleid());
    // Asked before the record is read, so that the helpers below work with a role that exists.
    if (!player.records.Find(DataSyn::ROLE_BASE_ITEM, request.roleid()))
    {
        throw Refusal{Told, "没有这个英雄"};
    }
    const auto role = player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, request.roleid());
    switch (request.type())
    {
    case Inlay::Inlay_One:
        PutOne(player, role, request.gemid());
        break;
    case Inlay::Inlay_All:
        PutAll(player, role);
        break;
    case Inlay::XieXia_All:
        TakeOff(player, role, request.gemid());
        break;
    default:
        throw Refusal{400, "no such request for gems"};
    }
    // Reached only when no helper has thrown. Refusals come before any gem has moved, so skipping
    // this then leaves no attributes out of date.
    player.UpdateAttributes(role.id);
}

} // namespace

// Sorted here so that callers needn't rely on the order of the records; TakeOff depends on it.
std::vector<InlayItem> GemsOf(const Player& player, const std::string& role)
{
    auto gems = player.records.GetOwned<InlayItem>(DataSyn::INLAY_ITEM, role);
    std::ranges::sort(gems, {}, &InlayItem::slotId);
    return gems;
}

void AddInlays(Services& services)
{
    services.Add(MsgDef::MSG_Inlay, Answer);
}

} // namespace localserver
