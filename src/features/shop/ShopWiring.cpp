/*
 * Connects the shop to the rest of the game, with coins, power, draws, market and stores. WireShop
 * fills shared hooks with functions that others call later: at login, from scripts, from general
 * helpers, from jumps to a place and on the return to the main city. It sends nothing and opens no
 * window itself, so it has to run before the first of these hooks is used.
 */
#include "core/CoreHooks.h"
#include "navigation/GotoUtil.h"
#include "protocol/MainService/MainService.pb.h"
#include "script/ScriptClass.h"
#include "script/ScriptType.h"
#include "shop/NetMsg_Main.h"
#include "shop/draws/GambleCity.h"
#include "shop/draws/NetMsg_Gamble.h"
#include "shop/draws/UIGamble.h"
#include "shop/draws/UIGamblePreview.h"
#include "shop/draws/UIGambleReward.h"
#include "shop/market/NetMsg_PrecisionMarket.h"
#include "shop/market/PrecisionMarketMainLogic.h"
#include "shop/market/PrecisionMarketMainView.h"
#include "shop/market/PrecisionMarketRuleView.h"
#include "shop/market/UIContinuousGoldpointView.h"
#include "shop/market/UIGoldpointLogic.h"
#include "shop/market/UIGoldpointView.h"
#include "shop/store/BuyGoodsView.h"
#include "shop/store/FragmentBuyView.h"
#include "shop/store/NetMsg_Store.h"
#include "shop/store/StoreEvents.h"
#include "shop/store/StoreMgr.h"
#include "shop/store/StoreWatchView.h"
#include "shop/store/UIAutoSell.h"
#include "shop/store/UISecretTip.h"
#include "shop/store/UISecretTipLogic.h"
#include "shop/store/UIStoreDetial.h"
#include "shop/store/UIStoreView.h"
#include "shop/store/WakenPieceExchangeView.h"
#include "ui/ViewHooks.h"
#include "util/UtilHooks.h"

// Gives scripts the gold hand under the names they look up, so the strings are part of the
// interface. The methods behind them are static: each lambda takes the instance that a script
// calls on and ignores it.
static void DescribeGoldHand()
{
    ScriptClass<UIGoldpointLogic>("Quillmere.UIGoldpointLogic")
        .Instance("instance", &UIGoldpointLogic::Instance)
        .Method("Show", [](const UIGoldpointLogic&) { UIGoldpointLogic::Show(); })
        .Method("ShowPopup", [](const UIGoldpointLogic&, const UIGoldpointLogic::Callback& callback)
                { UIGoldpointLogic::ShowPopup(callback); })
        .Method("IsShow", [](const UIGoldpointLogic&) { return UIGoldpointLogic::IsShow(); })
        .Method("Hide", [](const UIGoldpointLogic&) { UIGoldpointLogic::Hide(); });
}

void WireShop()
{
    CoreHooks& core = CoreHooks::Instance();
    // The Init functions are only stored here, each with its name; calling them is left to the
    // login.
    core.loginRegistrations.push_back({"NetMsg_Gamble", NetMsg_Gamble::Init});
    core.loginRegistrations.push_back({"NetMsg_Main", NetMsg_Main::Init});
    core.loginRegistrations.push_back({"NetMsg_PrecisionMarket", NetMsg_PrecisionMarket::Init});
    core.loginRegistrations.push_back({"NetMsg_Store", NetMsg_Store::Init});

    // The function itself is handed over, not its result; the description is made when ScriptTypes
    // calls it.
    ScriptTypes::Describe({DescribeGoldHand});
    ScriptTypes::AddEvents<PrecisionMarketState, StoreEvents>();

    // Shared by the helper hook and the jump below, so that both ask for the offer first. Only
    // buyPower sends the purchase itself.
    const auto askForPower = [] { NetMsg_Main::sendMainMsg(MainService::TO_BUY_POWER); };
    UtilHooks& util = UtilHooks::Instance();
    // Wrapped in a lambda because the hook passes no callback, while ShowPopup can take one.
    util.showGoldHand = [] { UIGoldpointLogic::ShowPopup(); };
    util.askForPowerOffer = askForPower;
    util.buyPower = [] { NetMsg_Main::sendMainMsg(MainService::BUY_POWER); };

    GotoUtil::Add(GoToType::TO_BUYPOWER, askForPower);
    GotoUtil::Add(GoToType::TO_GAMBLE, GambleCity::Show);
    GotoUtil::Add(GoToType::TO_SECRET_STORE, [] { StoreMgr::ShowStoreView(eStoreType::Secret, true); });
    GotoUtil::Add(GoToType::TO_TOWER_STORE, [] { StoreMgr::ShowStoreView(eStoreType::Tower, true); });

    ViewHooks& views = ViewHooks::Instance();
    // The instance is fetched when the city is back, not while wiring.
    views.whenMainCityRecovered.emplace_back([] { UISecretTipLogic::Instance().ShowIfUnseen(); });
    views.Add<BuyGoodsView>();
    views.Add<FragmentBuyView>();
    views.Add<PrecisionMarketMainView>();
    views.Add<PrecisionMarketRuleView>();
    views.Add<StoreWatchView>();
    views.Add<UIAutoSell>();
    views.Add<UIContinuousGoldpointView>();
    views.Add<UIGamble>();
    views.Add<UIGamblePreview>();
    views.Add<UIGambleReward>();
    views.Add<UIGoldpointView>();
    views.Add<UISecretTip>();
    views.Add<UIStoreDetial>();
    views.Add<UIStoreView>();
    views.Add<WakenPieceExchangeView>();
}
