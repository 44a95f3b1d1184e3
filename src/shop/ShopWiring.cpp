/*
 * Makes the shop known to the rest of the client by filling shared lists and hooks: login
 * registrations, feature entries, navigation targets and views. Nothing is opened or sent here;
 * the functions are stored for later.
 */
#include "shop/ShopWiring.h"

#include "core/CoreHooks.h"
#include "maincity/FeatureHooks.h"
#include "navigation/GotoUtil.h"
#include "shop/NetMsg_Main.h"
#include "shop/draws/GambleCity.h"
#include "shop/draws/NetMsg_Gamble.h"
#include "shop/draws/UIGamble.h"
#include "shop/draws/UIGamblePreview.h"
#include "shop/draws/UIGambleReward.h"
#include "shop/market/NetMsg_PrecisionMarket.h"
#include "shop/market/TargetSellRecord.h"
#include "shop/store/BuyGoodsView.h"
#include "shop/store/FragmentBuyView.h"
#include "shop/store/NetMsg_Store.h"
#include "shop/store/StoreMgr.h"
#include "shop/store/StoreWatchView.h"
#include "shop/store/UIAutoSell.h"
#include "shop/store/UISecretTip.h"
#include "shop/store/UIStoreDetial.h"
#include "shop/store/UIStoreView.h"
#include "shop/store/WakenPieceExchangeView.h"
#include "ui/ViewHooks.h"

void WireShop()
{
    CoreHooks& core = CoreHooks::Instance();
    // Init is passed, not called. Each registration is meant to run once per login, and the string
    // beside it names the step.
    core.loginRegistrations.push_back({"NetMsg_Gamble", NetMsg_Gamble::Init});
    core.loginRegistrations.push_back({"NetMsg_Main", NetMsg_Main::Init});
    core.loginRegistrations.push_back({"NetMsg_PrecisionMarket", NetMsg_PrecisionMarket::Init});
    core.loginRegistrations.push_back({"NetMsg_Store", NetMsg_Store::Init});

    FeatureHooks& features = FeatureHooks::Instance();
    features.showGamble = GambleCity::Show;
    // Wrapped in a lambda so that the state is asked for at each call, not fixed while wiring.
    features.hasPrecisionMarket = [] { return TargetSellRecordHolder::Instance().GetBtnState(); };

    // Shares its function with showGamble above, so both ways lead to the same place. The two
    // stores need lambdas to bind their type.
    GotoUtil::Add(GoToType::TO_GAMBLE, GambleCity::Show);
    GotoUtil::Add(GoToType::TO_SECRET_STORE, [] { StoreMgr::ShowStoreView(eStoreType::Secret, true); });
    GotoUtil::Add(GoToType::TO_TOWER_STORE, [] { StoreMgr::ShowStoreView(eStoreType::Tower, true); });

    ViewHooks& views = ViewHooks::Instance();
    // A new shop view needs its line here as well.
    views.Add<BuyGoodsView>();
    views.Add<FragmentBuyView>();
    views.Add<StoreWatchView>();
    views.Add<UIAutoSell>();
    views.Add<UIGamble>();
    views.Add<UIGamblePreview>();
    views.Add<UIGambleReward>();
    views.Add<UISecretTip>();
    views.Add<UIStoreDetial>();
    views.Add<UIStoreView>();
    views.Add<WakenPieceExchangeView>();
}
