/*
 * Sends the player's bag actions to the server and reacts to the answers. The public request
 * methods fill a message with the small builders and mostly hand it to Send, which attaches
 * HandleReply. That drops refusals, shows rewards and passes the event on to Handle. Messages that
 * the server sends unasked reach Handle directly, through the listener that Init registers.
 * Results go out as events, refreshed views and tips.
 */
#include "items/NetMsg_ItemBag.h"

#include "core/UIEventMgr.h"
#include "items/rewards/ShowRewardLogic.h"
#include "magic/bag/MagicWeaponForgeLogic.h"
#include "magic/bag/MagicWeaponLogic.h"
#include "net/MessageMonitor.h"
#include "net/RequestSender.h"
#include "playerdata/ItemEvents.h"
#include "playerdata/tagItemData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIMsgTips.h"
#include "util/Numbers.h"

using ItemBag::MsgItemBagRequest;
using ItemBag::MsgItemBagResponse;

namespace
{

/// Shows what the server says of it; false for a refusal.
bool Accept(const MsgItemBagResponse& response)
{
    // A reply without this part counts as accepted; reading success() from the unset part would
    // give its default value instead.
    if (!response.has_rspinfo())
    {
        return true;
    }
    // The tip is shown for successes and refusals alike.
    if (!response.rspinfo().tipmsg().empty())
    {
        UIMsgTips::Show(response.rspinfo().tipmsg());
    }
    return response.rspinfo().success();
}

void ShowRewards(const MsgItemBagResponse& response)
{
    ShowRewardLogic::List rewards;
    for (const ItemBag::RewardInfo& reward : response.rewardinfo())
    {
        const auto item = TryParseInt(reward.rewardid());
        // Entries whose id is no number or whose count isn't positive are left out: "801001" with
        // 2 is kept, with 0 it isn't.
        if (item && reward.rewardcount() > 0)
        {
            rewards.push_back({.itemID = *item, .itemNum = reward.rewardcount()});
        }
    }
    ShowRewardLogic::ShowRewardView(ShowRewardLogic::RewardID::Common, rewards,
                                    {.isButtonShow = true, .clickShowTip = true, .showTip = true, .showAtOnce = false});
}

/// Of a reply, and of what the server sends unasked.
void Handle(int32_t event)
{
    // Events without a branch here have no effect. UseItem is one of them: HandleReply raises its
    // event, so an unasked message doesn't.
    if (event == ItemBag::ItemBag_Buy)
    {
        UIEventMgr::Raise(ItemEventType::BUY_ITEM);
        MagicWeaponForgeLogic::RefreshStrengthenView();
    }
    else if (event == ItemBag::ItemBag_Sell)
    {
        NetMsg_ItemBag::SellItemSuccessfull();
    }
    else if (event == ItemBag::ItemBag_MagicWeapon_Decompose)
    {
        MagicWeaponLogic::RefreshMagicView();
    }
}

void HandleReply(const std::shared_ptr<MsgItemBagResponse>& response)
{
    // The null test has to come first because Accept gets a reference. Accept also shows the
    // server's tip, so a refusal still tells the player something before everything else is
    // skipped.
    if (!response || !Accept(*response))
    {
        return;
    }
    if (response->eventtype() == ItemBag::UseItem)
    {
        UIEventMgr::Raise(ItemEventType::USE_ITEM);
    }
    // Rewards are shown for each accepted reply that carries them, whatever its event. Those in an
    // unasked message are not, as only its event type is passed on.
    if (!response->rewardinfo().empty())
    {
        ShowRewards(*response);
    }
    Handle(response->eventtype());
}

// The way out for requests that need no callback of their own.
void Send(const MsgItemBagRequest& request)
{
    RequestSender::SendMessage<MsgItemBagResponse>(MsgDef::MSG_ItemBag, request, HandleReply);
}

MsgItemBagRequest Request(ItemBag::EItemBagEventType event)
{
    MsgItemBagRequest request;
    request.set_requesttype(event);
    return request;
}

void AddStack(MsgItemBagRequest& request, int32_t item, int32_t count, const std::string& stack)
{
    // Each call appends an entry and fills it in place, so calling this repeatedly gathers many
    // stacks in one request.
    ItemBag::TagItemData& data = *request.add_itemupdatedata();
    data.set_modelid(item);
    data.set_count(count);
    data.set_dbid(stack);
}

MsgItemBagRequest UseRequest(ItemBag::EItemBagEventType event, const std::string& stack, int32_t count)
{
    MsgItemBagRequest request = Request(event);
    // The first mutable call creates the part and the second returns the same one, so both values
    // end up together.
    request.mutable_useiteminfo()->set_dbid(stack);
    request.mutable_useiteminfo()->set_count(count);
    return request;
}

// Buying shares the compose fields: the item goes in as the `mateid` and the amount as the
// `composecount`.
MsgItemBagRequest ComposeRequestFor(ItemBag::EItemBagEventType event, int32_t item, int32_t count)
{
    MsgItemBagRequest request = Request(event);
    ItemBag::TagCompose& compose = *request.add_compose();
    compose.set_mateid(item);
    compose.set_composecount(count);
    return request;
}

} // namespace

void NetMsg_ItemBag::Init()
{
    MessageMonitor::AddMessageEvent(MsgDef::MSG_ItemBag,
                                    [](int32_t, std::string_view message)
                                    {
                                        // What can't be read is dropped. Accept isn't asked here,
                                        // so neither a tip nor a refusal inside the message is
                                        // looked at.
                                        if (const auto push = ProtobufHelper::DeSerialize<MsgItemBagResponse>(message))
                                        {
                                            Handle(push->eventtype());
                                        }
                                    });
}

void NetMsg_ItemBag::SellItemRequest(int32_t item, int32_t count, const std::string& stack)
{
    MsgItemBagRequest request = Request(ItemBag::ItemBag_Sell);
    AddStack(request, item, count, stack);
    Send(request);
}

// Sells whole stacks, each with its full count, in a single request, so one reply answers for all
// of them. An empty list still sends a request, without entries.
void NetMsg_ItemBag::SellItemsRequest(const std::vector<std::shared_ptr<tagItemData>>& stacks)
{
    MsgItemBagRequest request = Request(ItemBag::ItemBag_Sell);
    for (const auto& stack : stacks)
    {
        AddStack(request, stack->modelId, stack->count, stack->id);
    }
    Send(request);
}

void NetMsg_ItemBag::UseItemRequest(const std::string& stack, int32_t count)
{
    Send(UseRequest(ItemBag::UseItem, stack, count));
}

void NetMsg_ItemBag::BuyItemRequset(int32_t item, int32_t count)
{
    Send(ComposeRequestFor(ItemBag::ItemBag_Buy, item, count));
}

void NetMsg_ItemBag::ComposeRequest(int32_t piece, std::function<void()> whenMade)
{
    // This goes round Send because the reply has to run `whenMade`. HandleReply therefore doesn't
    // see it: no rewards are shown and no event is raised from here, and the caller's action must
    // do what is needed. On a refusal or a null reply the action isn't run. It is moved into the
    // callback, which is kept until the reply comes.
    RequestSender::SendMessage<MsgItemBagResponse>(
        MsgDef::MSG_ItemBag, ComposeRequestFor(ItemBag::ItemBag_Compose, piece, 1),
        [whenMade = std::move(whenMade)](const std::shared_ptr<MsgItemBagResponse>& response)
        {
            if (response && Accept(*response))
            {
                whenMade();
            }
        });
}

void NetMsg_ItemBag::DecomposeMagic(const std::string& stack, int32_t count)
{
    Send(UseRequest(ItemBag::ItemBag_MagicWeapon_Decompose, stack, count));
}

void NetMsg_ItemBag::BuyMagic(int32_t item, int32_t count)
{
    MsgItemBagRequest request = Request(ItemBag::ItemBag_MagicForgeMat_Buy);
    // This part of the message takes the item's id as text, unlike the compose fields that
    // BuyItemRequset uses.
    request.mutable_buyiteminfo()->set_modelid(std::to_string(item));
    request.mutable_buyiteminfo()->set_count(count);
    Send(request);
}

// Handle calls this for replies and for unasked messages, so the tip and the event come in both
// cases.
void NetMsg_ItemBag::SellItemSuccessfull()
{
    UIMsgTips::Show(ChineseCfgHelper::Instance().GetString("SELL_ITEM_SUCCESS"));
    UIEventMgr::Raise(SellItemEvent::SellItem);
}
