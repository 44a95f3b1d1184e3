/*
 * Sells fashions for a number of days, lets the player wear them and takes them away when their
 * term ends. What he owns is in the FASHION_ITEM records, and what he wears is in WornFashions,
 * one id for each kind. The two are kept in step: putting one on asks for ownership, and EndTerms
 * clears the place of a fashion it removes. Answer makes the change first and then reports what is
 * worn, so the reply shows the new state.
 */
#include "localserver/services/Fashions.h"

#include "fashion/FashionItem.h"
#include "lineup/ArmyInfo.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "playerdata/HeroRecords.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/ErrorService/ErrorService.pb.h"
#include "protocol/FashionService/FashionService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "tables/fashion/FashionTables.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <map>

using CONFIG_fashion::FashionCommonCfg;
using FashionService::FashionRequest;
using FashionService::FashionResponse;

namespace localserver
{

namespace
{

/// A price, as the client's table has it for the server alone.
struct FashionPlan
{
    int32_t id = 0;      // of the fashion
    int32_t payType = 0; // 1 to buy, 2 to renew
    // How many days a payment adds to the term.
    int32_t Day = 0;
    // The item that is paid with, in the amount of Num.
    int32_t CoinType = 0;
    int32_t Num = 0;
};
RECORD_FIELDS(FashionPlan, id, payType, Day, CoinType, Num)
constexpr int32_t ToBuy = 1;
constexpr int32_t ToRenew = 2;

/// 0 for none.
struct WornFashions
{
    int32_t suit = 0;
    int32_t wing = 0;
    int32_t pet = 0;
};
RECORD_FIELDS(WornFashions, suit, wing, pet)

TableRows<FashionPlan> Plans(const Player& player)
{
    return player.world.tables.Get<FashionPlan>("Assets/Config/fashion/FashionBuyRenewCfg.csv");
}

// Returns a reference into the player's state, so assigning to it changes what he wears. The
// fashion must have a row in the table. Whatever is neither suit nor wing goes to the pet's place.
int32_t& PlaceOf(Player& player, int32_t fashionId)
{
    WornFashions& worn = player.states.Get<WornFashions>();
    const auto row = player.world.tables.Get<FashionCommonCfg>().Find(fashionId);
    return row->fashionType == FashionService::Suit   ? worn.suit
           : row->fashionType == FashionService::Wing ? worn.wing
                                                      : worn.pet;
}

bool Owns(const Player& player, int32_t fashionId)
{
    return player.records.Find(DataSyn::FASHION_ITEM, std::to_string(fashionId)) != nullptr;
}

void TellWorn(Player& player, FashionResponse& reply)
{
    const WornFashions& worn = player.states.Get<WornFashions>();
    FashionService::FashionUsed& used = *reply.mutable_fashioncommon()->mutable_usedfashion();
    // An empty place is left out of the message instead of being sent as 0. The message for worn
    // fashions itself is there even if he wears none.
    if (worn.suit != 0)
    {
        used.set_suitid(worn.suit);
    }
    if (worn.wing != 0)
    {
        used.set_wingid(worn.wing);
    }
    if (worn.pet != 0)
    {
        used.set_petid(worn.pet);
    }
}

void TellPlans(const Player& player, FashionResponse& reply)
{
    // The table has a row per plan, but the client gets an entry per fashion with its plans
    // inside. The map gathers them, wherever the rows stand, and puts the fashions in the order of
    // their ids.
    std::map<int32_t, FashionService::FashionBuyRenew> byFashion;
    const auto plans = Plans(player);
    for (size_t i = 0; i < plans.size(); ++i)
    {
        const auto row = plans[i];
        FashionService::FashionBuyRenew& fashion = byFashion[row->id];
        fashion.set_fashionid(row->id);
        FashionService::PayCfg& plan = row->payType == ToBuy ? *fashion.add_buycfg() : *fashion.add_renewplan();
        plan.set_day(row->Day);
        plan.set_payment(row->Num);
        plan.set_cointype(row->CoinType);
        // The row's key goes to the client as the plan's id and comes back in the request, where
        // PayFor finds the row by it.
        plan.set_planid(plans.KeyAt(i));
    }
    for (const auto& [id, fashion] : byFashion)
    {
        *reply.mutable_fashioncommon()->mutable_buyrenewcfg()->add_buyrenewlist() = fashion;
    }
}

/// Buys or renews. An error's number, or 0.
int32_t PayFor(Player& player, const FashionRequest& request, int32_t payType)
{
    const int32_t fashionId = request.fashionid();
    const auto plan = Plans(player).Find(request.buyrenewplanid());
    // The plan must be for this very fashion and this kind of payment, or the price of one could
    // be paid for another. Owning it has to match the payment too: buying needs a fashion he
    // doesn't have, renewing one he has.
    if (!plan || plan->id != fashionId || plan->payType != payType || Owns(player, fashionId) != (payType == ToRenew))
    {
        return ErrorService::FAIL;
    }
    if (!player.Pay(plan->CoinType, plan->Num))
    {
        return ErrorService::NOT_ENOUGH_GOLD;
    }
    const std::string id = std::to_string(fashionId);
    auto item = player.records.Get<FashionItem>(DataSyn::FASHION_ITEM, id);
    item.id = id;
    item.fashionId = fashionId;
    item.type = player.world.tables.Get<FashionCommonCfg>().Find(fashionId)->fashionType;
    // Time that is left isn't lost: with 3 days to go, a plan of 7 days leads to 10 from now. If
    // the old term lies in the past, the new one counts from now.
    item.expiredTime = std::max(item.expiredTime, player.world.clock.Now()) + plan->Day * TimeUtil::ONE_DAY_MILLIS;
    item.isBrought = true;
    // Only a purchase needs a new record. A renewal has one already, as the check of ownership
    // above has made sure.
    if (payType == ToBuy)
    {
        player.records.Add(DataSyn::FASHION_ITEM, id);
    }
    player.records.Set(DataSyn::FASHION_ITEM, id, item);
    player.UpdateAttributes(player.id);
    return 0;
}

int32_t Do(Player& player, const FashionRequest& request)
{
    const int32_t fashionId = request.fashionid();
    switch (request.eventtype())
    {
    case FashionService::getFashiondata:
        return 0;
    case FashionService::buy:
    {
        const int32_t error = PayFor(player, request, ToBuy);
        // Wearing at once depends on the payment; a refused purchase leaves what he wears
        // untouched.
        if (error == 0 && request.wearnow())
        {
            PlaceOf(player, fashionId) = fashionId;
        }
        return error;
    }
    case FashionService::renew:
        return PayFor(player, request, ToRenew);
    case FashionService::on:
    case FashionService::off:
        // Asked for both putting on and taking off, before PlaceOf looks the fashion up in the
        // table.
        if (!Owns(player, fashionId))
        {
            return ErrorService::FAIL;
        }
        // Putting one on replaces what was worn of the same kind, since each kind has a single
        // place.
        PlaceOf(player, fashionId) = request.eventtype() == FashionService::on ? fashionId : 0;
        return 0;
    default:
        throw Refusal{400, "no such request for a fashion"};
    }
}

void Answer(Player& player, const FashionRequest& request, FashionResponse& reply)
{
    reply.set_eventtype(request.eventtype());
    reply.set_fashionid(request.fashionid());
    reply.set_error(Do(player, request));
    TellWorn(player, reply);
    if (request.eventtype() == FashionService::getFashiondata)
    {
        TellPlans(player, reply);
    }
}

/// What was bought for a term goes when that ends, worn or not.
void EndTerms(Player& player)
{
    bool hasEnded = false;
    for (const std::string& id : player.records.Ids(DataSyn::FASHION_ITEM))
    {
        const auto item = player.records.Get<FashionItem>(DataSyn::FASHION_ITEM, id);
        // A negative time marks a fashion without an end. Otherwise the term is over as soon as
        // the clock reaches it, not only after it.
        if (item.expiredTime < 0 || item.expiredTime > player.world.clock.Now())
        {
            continue;
        }
        int32_t& place = PlaceOf(player, item.fashionId);
        // Another fashion of the same kind may be worn by now, and that one has to stay.
        place = place == item.fashionId ? 0 : place;
        player.records.Remove(DataSyn::FASHION_ITEM, id);
        hasEnded = true;
    }
    // Several terms can end at once, so attributes and news wait for the end of the loop. The
    // client made no request here and has to be told what is still worn.
    if (hasEnded)
    {
        player.UpdateAttributes(player.id);
        FashionResponse news;
        news.set_error(0);
        TellWorn(player, news);
        player.Push(MsgDef::MSG_FASHION, news);
    }
}

} // namespace

// A snapshot of the looks for an army: later changes of clothes don't reach it. The career comes
// from the role that shares the player's id, and a place with nothing worn is passed on as 0.
std::shared_ptr<ArmyFashion> WornFashion(Player& player)
{
    const WornFashions& worn = player.states.Get<WornFashions>();
    const auto role = player.records.Get<RoleBaseInfo>(DataSyn::ROLE_BASE_ITEM, player.id);
    return std::make_shared<ArmyFashion>(
        ArmyFashion{.career = static_cast<int32_t>(role.careerType),
                    .gender = static_cast<int32_t>(player.records.Number(DataSyn::USER_DATA, player.id, "sex")),
                    .suitId = worn.suit,
                    .wingId = worn.wing,
                    .petId = worn.pet});
}

// Counts the suits he owns, worn or not, by the type that PayFor has stored in the record. One
// that has run out still counts until EndTerms removes it.
int32_t SuitsOf(const Player& player)
{
    const std::vector<std::string> fashions = player.records.Ids(DataSyn::FASHION_ITEM);
    return static_cast<int32_t>(std::ranges::count_if(
        fashions, [&player](const std::string& id)
        { return player.records.Number(DataSyn::FASHION_ITEM, id, "type") == FashionService::Suit; }));
}

void AddFashions(Services& services)
{
    services.Add(MsgDef::MSG_FASHION, Answer);
    services.syncForms[DataSyn::FASHION_ITEM] = SyncForm::ListAtLogin;
    // Terms are looked at when the player is settled, so a fashion can outlast its term until
    // then.
    services.onSettle.push_back(EndTerms);
}

} // namespace localserver
