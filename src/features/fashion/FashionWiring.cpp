/*
 * Plugs the fashion feature into the game's registries: script events, start-up and login
 * callbacks, the ownership query, navigation and the views. The callbacks stored here do their
 * work later, when the owners of the hooks call them.
 */
#include "core/CoreHooks.h"
#include "fashion/FashionEvents.h"
#include "fashion/FashionLogic.h"
#include "fashion/FashionMgr.h"
#include "fashion/NetMsg_Fashion.h"
#include "fashion/PartFashionItemTip.h"
#include "fashion/UIFashion.h"
#include "fashion/UIFashionDetail.h"
#include "fashion/UIFashionRenew.h"
#include "navigation/GotoUtil.h"
#include "playerdata/PlayerHooks.h"
#include "script/ScriptType.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/ViewHooks.h"

void WireFashion()
{
    ScriptTypes::AddEvents<FashionChangedEvent, FashionEvents, PlayerModuleEvents>();
    CoreHooks& core = CoreHooks::Instance();
    core.staticInitialization.push_back({"NetMsg_Fashion", NetMsg_Fashion::registerEvents});
    core.staticInitialization.push_back({"FashionMgr", FashionMgr::Init});
    core.loginRegistrations.push_back({"NetMsg_Fashion", NetMsg_Fashion::Init});

    PlayerHooks::Instance().ownsFashion = [](int32_t item)
    {
        // Items that don't parse as a fashion term answer false before FashionMgr is asked; the
        // check also guards the read of term->fashionId.
        const auto term = ItemCfgHelper::parseFashionSpecialItem(item);
        return term && FashionMgr::IsHasFashion(term->fashionId);
    };
    GotoUtil::Add(GoToType::TO_FASHION, FashionLogic::ShowFashionView);

    ViewHooks& views = ViewHooks::Instance();
    views.Add<PartFashionItemTip>();
    views.Add<UIFashion>();
    views.Add<UIFashionDetail>();
    views.Add<UIFashionRenew>();
}
