/*
 * Connects the fashion windows with the shared FashionData and with the server. The Show methods
 * put what a window needs into that data and then open it with an Init method, which subscribes
 * the click handlers. Handlers change the data and call FireData to have the windows redrawn. Two
 * sets are kept apart: fashionUsed is what the main role wears, and the view cache is what the
 * window's model tries on. Requests to the server carry one callback for success and, for putting
 * on and taking off, another that restores the earlier state.
 */
#include "fashion/FashionLogic.h"

#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "fashion/FashionEvents.h"
#include "fashion/FashionMgr.h"
#include "fashion/NetMsg_Fashion.h"
#include "fashion/UIFashion.h"
#include "fashion/UIFashionDetail.h"
#include "fashion/UIFashionRenew.h"
#include "playerdata/GameData.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/PrivilegeDataMgr.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/FashionService/FashionService.pb.h"
#include "protocol/FashionService/FashionUsed.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/fashion/FashionTables.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgTips.h"

#include <functional>
#include <memory>

using CONFIG_fashion::FashionCommonCfg;
using FashionData = FashionMgr::FashionData;

namespace
{

void ShowTipOf(const FashionCommonCfg& fashion, TextKey ofPet, TextKey ofOther)
{
    UIMsgTips::Show(fashion.fashionType == FashionService::Pet ? ofPet : ofOther);
}

/// Gives a set back what it has now. Once another one has taken its place, nobody sees that.
std::function<void()> PutBack(const std::shared_ptr<FashionUsed>& set)
{
    // Holds the set itself and a copy of its content, so it must be made before the change that it
    // is to undo. The empty set only fills the place when there is none.
    return [set, before = set ? *set : FashionUsed()]
    {
        if (set)
        {
            *set = before;
        }
        FashionMgr::FireData();
    };
}

/// The model never goes without a pet.
void TakeOffModel(int32_t fashionId)
{
    FashionMgr::FashData().TakeOff_UsedViewCache(fashionId);
    // When the pet was taken off, its slot is empty now and is filled again with the first pet in
    // order, which may be the same one.
    FashionLogic::InitPetItem();
}

// --- the window with one fashion

/// Dresses the model, or the main role himself when the fashion is his.
void DetailTryClick()
{
    const int32_t fashionId = FashionMgr::FashData().infoViewFashionID;
    UIFashionDetail::Close();
    const auto row = FashionCommonCfg::GetByKey(fashionId);
    // A worn fashion comes off, one that is owned but not worn goes on, and any other is only
    // tried on the model. The last two need the table row for the type; taking off does without
    // it.
    if (FashionMgr::IsHasFashion(fashionId) && FashionLogic::IsWear(fashionId))
    {
        FashionLogic::TakeOff(fashionId);
    }
    else if (row && FashionMgr::IsHasFashion(fashionId))
    {
        FashionLogic::PutOn(fashionId, row->fashionType);
    }
    else if (row)
    {
        FashionLogic::TryClick(fashionId, row->fashionType);
    }
}

void BuyWearBtnClick(bool isAllowed)
{
    const int32_t fashionId = FashionMgr::FashData().infoViewFashionID;
    const bool isOwned = FashionMgr::IsHasFashion(fashionId);
    if (!isAllowed)
    {
        UIMsgTips::Show(isOwned ? TextKey::FashionCantBeRenewed : TextKey::FashionIsNotSold);
        return;
    }
    UIFashionDetail::Close();
    // The same button renews what the player owns and buys what he does not.
    isOwned ? FashionLogic::RenewClick(fashionId) : FashionLogic::ShowBuyView(fashionId);
}

// --- the window with the prices

void ShowPlans(BuyRenewEmun state, int32_t fashionId, void (*binder)(UIFashionRenew&))
{
    if (!PrivilegeDataMgr::CheckIsEnable(Privilege::isAllowBuyFashion))
    {
        return;
    }
    FashionData& data = FashionMgr::FashData();
    // State and id go in before the window opens, because GetBuyRenewSet picks the plans by them.
    data.buyRenewState = state;
    data.curBuyRenewFashionID = fashionId;
    UIFashionRenew::Show(FashionMgr::FashDataUpdator(), binder);
}

/// Pays with the chosen plan, unless none is or the player lacks the money.
void Confirm(TextKey withoutPlan, void (*pay)(int32_t fashionId, const std::string& planId))
{
    const FashionData& data = FashionMgr::FashData();
    // The plan comes from a click in the window, see InitPlansView; before that click there is
    // none, and only the tip appears.
    if (data.curBuyRenewFashionID < 1 || !data.curPayCfg)
    {
        UIMsgTips::Show(withoutPlan);
        return;
    }
    const FashionService::PayCfg& plan = *data.curPayCfg;
    // Mind the sense of the result: the payment goes ahead when checkEnoughByType returns false.
    if (!GameUtil::checkEnoughByType(static_cast<eSpecialItemId>(plan.cointype()), plan.payment()))
    {
        pay(data.curBuyRenewFashionID, plan.planid());
    }
}

void Buy(int32_t fashionId, const std::string& planId)
{
    // Runs once the purchase is through. The id is captured, not read from the data, since hiding
    // the price window clears it there. The model puts the new fashion on before FireData, so the
    // redraw shows it.
    const auto tryOn = [fashionId]
    {
        if (const auto row = FashionCommonCfg::GetByKey(fashionId))
        {
            FashionMgr::FashData().UpdateFashionUsedViewCache(fashionId, row->fashionType);
        }
        UIFashionRenew::Close();
        FashionMgr::FireData();
    };
    NetMsg_Fashion::SendBuy(fashionId, planId, tryOn, true);
}

void Renew(int32_t fashionId, const std::string& planId)
{
    NetMsg_Fashion::Renew(fashionId, planId,
                          []
                          {
                              UIFashionRenew::Close();
                              FashionMgr::FireData();
                          });
}

void InitPlansView(UIFashionRenew& view)
{
    // Forgets fashion, state and plan when the window hides, so a plan chosen for one fashion
    // cannot be paid for the next.
    view.OnHide.Subscribe([] { FashionMgr::FashData().ClearBuyRenewData(); });
    view.OncancelBtnClick.Subscribe([] { UIFashionRenew::Close(); });
    view.BuyRenewBtnClick.Subscribe([](const FashionMgr::PayPlan& plan) { FashionMgr::FashData().curPayCfg = plan; });
}

} // namespace

// --- the window with all fashions

void FashionLogic::ShowFashionView()
{
    SCRIPT_OVERRIDE("FashionLogic", "ShowFashionView");
    if (!OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::FASHION, true))
    {
        return;
    }
    if (GameData::MainRole()->Career() == eCareerType::None)
    {
        UIMsgTips::Show(TextKey::ChooseCareerForFashion);
        return;
    }
    FashionData& data = FashionMgr::FashData();
    // Each opening starts from what the main role wears, so nothing tried on earlier is left.
    // InitPetItem must follow, as it fills the pet slot of this new set.
    data.usedCache = FashionUsed::Create(data.fashionUsed.get());
    InitPetItem();
    FashionMgr::SetFashViewTab(FashTab::Suit);
    UIFashion::Show(FashionMgr::FashDataUpdator(), InitFashView);
}

void FashionLogic::InitPetItem()
{
    FashionData& data = FashionMgr::FashData();
    const std::shared_ptr<FashionUsed>& tried = data.FashionUsedViewCache();
    // These are all pets of the catalogue, and FashSorter puts those not owned first. The model
    // may therefore show a pet that the player has yet to buy.
    const FashionItems pets = data.PetItemSet(FashionItem::FashSorter);
    if (tried && !tried->PetId && !pets.empty())
    {
        data.UpdateFashionUsedViewCache(pets.front()->fashionId, FashionService::Pet);
    }
}

void FashionLogic::InitFashView(UIFashion& view)
{
    SCRIPT_OVERRIDE("FashionLogic", "InitFashView", &view);
    view.OncloseBtnClick.Subscribe(
        []
        {
            // Drops what was tried on; the next use of the view cache makes a new one from the
            // worn set.
            FashionMgr::FashData().usedCache = nullptr;
            // While the window was showing, changes of the worn set raised no event for the
            // models, so the notice is given again on closing.
            NoticeToChangeMainRoleModel();
        });
    for (const auto& [clicks, tab] : {std::pair(view.OnSuitToggleClick, FashTab::Suit),
                                      {view.OnWingToggleClick, FashTab::Wing},
                                      {view.OnPetToggleClick, FashTab::Pet},
                                      {view.OnOwnedToggleClick, FashTab::Owned}})
    {
        clicks.Subscribe(
            [tab = tab]
            {
                // The tab is stored before FireData, as the redraw works from the data.
                FashionMgr::SetFashViewTab(tab);
                FashionMgr::FireData();
            });
    }
    view.FashionPartTryClick.Subscribe([](const auto& item) { TryClick(item->fashionId, item->type); });
    view.FashionPartWearClick.Subscribe([](const auto& item) { PutOn(item->fashionId, item->type); });
    view.FashionPartTakeOffClick.Subscribe(TakeOff);
    view.FashionPartBuyClick.Subscribe(ShowBuyView);
    view.FashionPartRenewClick.Subscribe(RenewClick);
    view.FashionPartClick.Subscribe(ShowFashionInfoView);
}

void FashionLogic::TryClick(int32_t fashionId, int32_t type)
{
    // False when the model already has this fashion on; then there is nothing to redraw.
    if (FashionMgr::FashData().UpdateFashionUsedViewCache(fashionId, type))
    {
        FashionMgr::FireData();
    }
}

void FashionLogic::PutOn(int32_t fashionId, int32_t type)
{
    FashionData& data = FashionMgr::FashData();
    // Taken before UpdateFashionUsed, which changes the same set in place. With wing 5 worn and 7
    // put on, the set holds 7 at once, and a refusal brings 5 back.
    const std::function<void()> putBack = PutBack(data.fashionUsed);
    // Also false when the id is below 1 or the type has no slot. In each of these cases nothing is
    // sent.
    if (!data.UpdateFashionUsed(fashionId, type))
    {
        UIMsgTips::ShowText(CONFIG_chineseString::ChineseString::GetWithDefault("FASHION_SAME", ""));
        return;
    }
    const auto succeed = [fashionId, type]
    {
        // The model follows only after success, unlike the worn set, which has changed already.
        FashionMgr::FashData().UpdateFashionUsedViewCache(fashionId, type);
        FashionMgr::FireData();
        if (const auto row = FashionCommonCfg::GetByKey(fashionId))
        {
            ShowTipOf(*row, TextKey::PetCalledOut, TextKey::FashionPutOn);
            UIEventMgr::Raise(FashionChangedEvent::FashionChanged);
        }
    };
    NetMsg_Fashion::SendOn(fashionId, succeed, putBack);
}

void FashionLogic::TakeOff(int32_t fashionId)
{
    // Here the undo is for the model's set. The worn set is not touched by this method; it changes
    // when the server sends a new one.
    const std::function<void()> putBack = PutBack(FashionMgr::FashData().FashionUsedViewCache());
    const auto succeed = [fashionId]
    {
        TakeOffModel(fashionId); // it may have failed at first
        FashionMgr::FireData();
        if (const auto row = FashionCommonCfg::GetByKey(fashionId))
        {
            ShowTipOf(*row, TextKey::PetPutAway, TextKey::FashionTakenOff);
        }
    };
    // Done before the answer comes, so the model's set is already changed while the request is
    // under way.
    TakeOffModel(fashionId);
    NetMsg_Fashion::SendOff(fashionId, succeed, putBack);
}

bool FashionLogic::IsWear(int32_t fashionId)
{
    SCRIPT_OVERRIDE_RESULT("FashionLogic", "IsWear", fashionId);
    // Asks the worn set, not the view cache, so a fashion that is merely tried on does not count.
    return FashionUsed::IsWearFashion(FashionMgr::FashData().fashionUsed.get(), fashionId);
}

void FashionLogic::NoticeToChangeMainRoleModel()
{
    SCRIPT_OVERRIDE("FashionLogic", "NoticeToChangeMainRoleModel");
    if (!UIManager::Instance().IsOnShowing(ViewID::Fashion))
    {
        UIEventMgr::Raise(PlayerModuleEvents::PlayerModuleUpdate);
    }
}

// --- the window with one of them

void FashionLogic::ShowFashionInfoView(int32_t fashionId)
{
    SCRIPT_OVERRIDE("FashionLogic", "ShowFashionInfoView", fashionId);
    // The handlers of the detail window get no id with the click; they read it from here.
    FashionMgr::FashData().infoViewFashionID = fashionId;
    UIFashionDetail::Show(FashionMgr::FashDataUpdator(), InitFashDetailView);
}

void FashionLogic::InitFashDetailView(UIFashionDetail& view)
{
    view.OntryBtnClick.Subscribe(DetailTryClick);
    view.OnbuyWearBtnClick.Subscribe(BuyWearBtnClick);
}

// --- the window with its prices

void FashionLogic::ShowBuyView(int32_t fashionId)
{
    // Buying and renewing share one window. They differ in the state, which selects the plans, and
    // in the binder, which decides what confirming does.
    ShowPlans(BuyRenewEmun::Buy, fashionId, InitFashBuyView);
}

void FashionLogic::InitFashBuyView(UIFashionRenew& view)
{
    InitPlansView(view);
    // Confirm sees to plan and money first, and calls Buy only when both are there.
    view.OnconfirmBtnClick.Subscribe([] { Confirm(TextKey::ChoosePurchasePlan, Buy); });
}

void FashionLogic::RenewClick(int32_t fashionId)
{
    ShowPlans(BuyRenewEmun::Renew, fashionId, InitFashRenewView);
}

void FashionLogic::InitFashRenewView(UIFashionRenew& view)
{
    InitPlansView(view);
    view.OnconfirmBtnClick.Subscribe([] { Confirm(TextKey::ChooseRenewalPlan, Renew); });
}
