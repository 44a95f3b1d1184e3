/*
 * Starts fashion's events and manager with the static initialization and its messages at login,
 * and fills the hooks through which others ask what is worn or owned.
 */
#include "fashion/FashionWiring.h"

#include "core/CoreHooks.h"
#include "fashion/FashionMgr.h"
#include "fashion/NetMsg_Fashion.h"
#include "maincity/FeatureHooks.h"
#include "playerdata/PlayerHooks.h"
#include "tables/items/ItemCfgHelper.h"

void WireFashion()
{
    CoreHooks& core = CoreHooks::Instance();
    core.staticInitialization.push_back({"NetMsg_Fashion", NetMsg_Fashion::registerEvents});
    core.staticInitialization.push_back({"FashionMgr", FashionMgr::Init});
    core.loginRegistrations.push_back({"NetMsg_Fashion", NetMsg_Fashion::Init});

    FeatureHooks::Instance().fashionInUse = FashionMgr::GetFashionUsed;
    PlayerHooks::Instance().ownsFashion = [](int32_t item)
    {
        // The hook gets an item id, which must first be turned into a fashion id; other items
        // count as not owned.
        const auto term = ItemCfgHelper::parseFashionSpecialItem(item);
        return term && FashionMgr::IsHasFashion(term->fashionId);
    };
}
