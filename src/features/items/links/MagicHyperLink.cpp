/*
 * Makes chat links for magic weapons. Encode takes the id of one weapon of the player but sends
 * its template id and level, because other players can't look up his bag. Decode and
 * OnClickHandler therefore expect a template id, which they find in the item table.
 */
#include "items/links/MagicHyperLink.h"

#include "playerdata/GameData.h"
#include "playerdata/tagItemData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/CommonTipsLogic.h"
#include "util/Numbers.h"

namespace
{

/// In the bag or in the main role's hand.
std::shared_ptr<tagItemData> FindWeapon(const std::string& id)
{
    const auto item = GameData::Instance().GetItemDataByDbId(id);
    const auto carried = GameData::MainRole()->GetMagic();
    // A find in the bag wins; otherwise the carried weapon is returned if its id matches, and null
    // if it doesn't or there is none.
    return item || !carried || carried->id != id ? item : carried;
}

} // namespace

std::optional<IHyperLink::Link> MagicHyperLink::Decode(const std::string& id, const std::string& extraInfo) const
{
    const auto row = ItemCfgHelper::GetConfig(ParseInt(id));
    return row ? HyperLinkConst::MakeLink(ChatService::Magic, id, extraInfo, row->name) : std::nullopt;
}

std::optional<ExtraInfo> MagicHyperLink::Encode(const std::string& id) const
{
    const auto weapon = FindWeapon(id);
    if (!weapon || !ItemCfgHelper::GetConfig(weapon->modelId))
    {
        return std::nullopt;
    }
    const int32_t level = ParseInt(weapon->getExtendAttr(ItemBag::Magic_Level).value_or(""));
    // A weapon of template 801001 at level 12 gives the id "801001" and the value "0:12".
    return ExtraInfo{std::to_string(weapon->modelId), "0:" + std::to_string(level)};
}

void MagicHyperLink::OnClickHandler(const std::string& id, const std::string& extraInfo) const
{
    const auto level = HyperLinkConst::ReadNumber(HyperLinkConst::ReadExtraInfo(extraInfo), "0");
    // A level that is present but no number above 0 stops the click.
    if (!extraInfo.empty() && level && ItemCfgHelper::GetConfig(ParseInt(id)))
    {
        CommonTipsLogic::ShowHyperCommonTipsView({.id = id, .level = *level, .star = 1});
    }
}
