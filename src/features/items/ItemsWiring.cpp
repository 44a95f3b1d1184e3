/*
 * Connects the item code to the rest of the program by filling shared hook objects. WireItems adds
 * a login registration, gives the tables and utilities their item lookups, and hands tips and
 * screens to the views. The lookups read the tables when they are called, not while the wiring
 * runs. A second run would append the login registration and the main city callback again.
 */
#include "core/CoreHooks.h"
#include "items/CommonTipsFactory.h"
#include "items/NetMsg_ItemBag.h"
#include "items/rewards/ShowRewardLogic.h"
#include "items/rewards/UIGetReward.h"
#include "items/rewards/UIShowRewardView.h"
#include "items/screens/UIItemBagView.h"
#include "items/screens/UIItemComposeView.h"
#include "items/screens/UIItemGain.h"
#include "items/screens/UIItemTips.h"
#include "items/screens/UISellItemView.h"
#include "items/screens/UIUseTreasureBoxView.h"
#include "tables/TableHooks.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/items/RoleQualityColorCfg.h"
#include "ui/UIManager.h"
#include "ui/ViewHooks.h"
#include "util/Numbers.h"
#include "util/UtilHooks.h"

void WireItems()
{
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_ItemBag", NetMsg_ItemBag::Init});

    TableHooks::Instance().hasItem = [](int32_t itemId) { return ItemCfgHelper::GetConfig(itemId) != nullptr; };

    UtilHooks& util = UtilHooks::Instance();
    util.itemIcon = [](const std::string& itemId)
    {
        const auto row = ItemCfgHelper::GetConfig(ParseInt(itemId));
        // An empty optional marks an unknown item, so callers can tell it from a row whose icon is
        // blank.
        return row ? std::optional(UtilHooks::NamedSprite{row->icon, row->atlas}) : std::nullopt;
    };
    util.qualityFrame = [](const std::string& colour)
    {
        const auto row = RoleQualityColorCfgHelper::Instance().GetCfg(colour);
        return row ? std::optional(row->qualityBG) : std::nullopt;
    };

    ViewHooks& views = ViewHooks::Instance();
    // Appended, since this hook is a list that other code can share; the two tips hooks below are
    // assigned, so a later assignment would replace them.
    views.whenMainCityRecovered.emplace_back(
        []
        {
            ShowRewardLogic::Instance().ShowNext();
            UIManager::Instance().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow); // it may have waited for the scene
        });
    views.itemTips = CommonTipsFactory::GetTipsContent;
    views.linkTips = CommonTipsFactory::GetHyperTipsContent;
    views.Add<UIGetReward>();
    views.Add<UIItemBagView>();
    views.Add<UIItemComposeView>();
    views.Add<UIItemGain>();
    views.Add<UIItemTips>();
    views.Add<UISellItemView>();
    views.Add<UIShowRewardView>();
    views.Add<UIUseTreasureBoxView>();
}
