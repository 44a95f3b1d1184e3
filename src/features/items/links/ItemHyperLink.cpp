/*
 * Makes chat links for items from the table alone: a row for the id is all that Encode, Decode and
 * OnClickHandler ask for, so the player needn't own the item.
 */
#include "items/links/ItemHyperLink.h"

#include "protocol/ChatService/ChatService.pb.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/CommonTipsLogic.h"
#include "util/Numbers.h"

std::optional<IHyperLink::Link> ItemHyperLink::Decode(const std::string& id, const std::string& extraInfo) const
{
    const auto row = ItemCfgHelper::GetConfig(ParseInt(id));
    return row ? HyperLinkConst::MakeLink(ChatService::Item, id, extraInfo, row->name) : std::nullopt;
}

std::optional<ExtraInfo> ItemHyperLink::Encode(const std::string& id) const
{
    // The value stays empty, since the id is enough to find the item again.
    return ItemCfgHelper::GetConfig(ParseInt(id)) ? std::optional(ExtraInfo{id, {}}) : std::nullopt;
}

void ItemHyperLink::OnClickHandler(const std::string& id, const std::string&) const
{
    if (ItemCfgHelper::GetConfig(ParseInt(id)))
    {
        CommonTipsLogic::ShowHyperCommonTipsView({.id = id, .star = 1});
    }
}
