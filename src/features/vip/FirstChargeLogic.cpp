/*
 * Runs the window for the first charge's reward, with one button whose effect depends on the
 * player's state. The state is read afresh from ChargeInfoHolder each time: it sends him to the
 * charge window, asks the server for the reward, or tells him that he has had it. Once the
 * request's callback runs, the open window is refreshed and the items are shown.
 */
#include "vip/FirstChargeLogic.h"

#include "core/ScriptOverride.h"
#include "items/rewards/ShowRewardLogic.h"
#include "protocol/chargeProto/chargeProto.pb.h"
#include "startup/charge/ChargeInfoHolder.h"
#include "startup/charge/NetMsg_Charge.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "vip/ComGiftCfg.h"
#include "vip/FirstChargeView.h"
#include "vip/VipLogic.h"

namespace
{

// A temporary object will do, since ChargeStatus reads ChargeInfoHolder and nothing of its own.
FirstChargeStatus Status()
{
    return FirstChargeViewData().ChargeStatus();
}

} // namespace

FirstChargeStatus FirstChargeViewData::ChargeStatus() const
{
    const auto state = ChargeInfoHolder::Instance().get();
    // As long as no state is there, he counts as one who hasn't charged, so the button leads to
    // charging and no reward is asked for.
    if (!state || state->count < 1)
    {
        return FirstChargeStatus::NotCharge;
    }
    return state->isFirstAwardTaken ? FirstChargeStatus::RewardGained : FirstChargeStatus::NotGainReward;
}

void FirstChargeViewData::Register(const std::function<void(const FirstChargeViewData&)>& update)
{
    // A fresh monitor drops the action registered before; without this, each Register would add
    // one more listener.
    m_Monitor = {};
    // The action keeps a bare this, so the object must outlive its monitor's use and must not be
    // moved or copied after registering.
    m_Monitor.regAction([this, update] { update(*this); });
}

void FirstChargeLogic::ShowView()
{
    SCRIPT_OVERRIDE("FirstChargeLogic", "ShowView");
    UIManager::Instance().OpenView<FirstChargeView>(InitView);
}

void FirstChargeLogic::InitView(FirstChargeView& view)
{
    SCRIPT_OVERRIDE("FirstChargeLogic", "InitView", view);
    view.CloseView(HideView);
    view.ViewBtnClick(OnViewBtnClick);
}

void FirstChargeLogic::HideView()
{
    SCRIPT_OVERRIDE("FirstChargeLogic", "HideView");
    UIManager::Instance().CloseView<FirstChargeView>();
}

std::shared_ptr<FirstChargeViewData> FirstChargeLogic::GetViewData()
{
    SCRIPT_OVERRIDE_RESULT("FirstChargeLogic", "GetViewData");
    // Made at the first call and shared from then on, so whoever registers and whoever fires meet
    // at the same monitor.
    static const auto viewData = std::make_shared<FirstChargeViewData>();
    return viewData;
}

void FirstChargeLogic::UpdateView()
{
    // The window may have been closed while the request was under way; then there is nothing to
    // refresh.
    if (const auto* view = UIManager::Instance().GetView<FirstChargeView>())
    {
        view->UpdateView();
    }
}

bool FirstChargeLogic::HasFirstChargeFinish()
{
    SCRIPT_OVERRIDE_RESULT("FirstChargeLogic", "HasFirstChargeFinish");
    return Status() == FirstChargeStatus::RewardGained;
}

FirstChargeCfgHelper::Pointer FirstChargeLogic::GetCfg()
{
    // The whole feature goes by this single row, so the window and the reward popup agree.
    return FirstChargeCfgHelper::Instance().GetCfg("1001");
}

void FirstChargeLogic::OnViewBtnClick()
{
    SCRIPT_OVERRIDE("FirstChargeLogic", "OnViewBtnClick");
    switch (Status())
    {
    case FirstChargeStatus::NotCharge:
        return GoToCharge();
    case FirstChargeStatus::NotGainReward:
        return GainFirstChargeReward();
    case FirstChargeStatus::RewardGained:
        UIMsgTips::Show(TextKey::FirstChargeIsTaken);
        break;
    }
}

void FirstChargeLogic::GoToCharge()
{
    SCRIPT_OVERRIDE("FirstChargeLogic", "GoToCharge");
    VipLogic::ShowView(eChargeEntranceType::FirstCharge);
}

void FirstChargeLogic::GainFirstChargeReward()
{
    SCRIPT_OVERRIDE("FirstChargeLogic", "GainFirstChargeReward");
    NetMsg_Charge::Request request;
    request.set_reqtype(chargeProto::FirstChargeReward);
    request.set_chargeitemid("");
    // The popup waits for this callback, so items aren't shown at the mere press of the button.
    // The window is refreshed first, behind the popup.
    NetMsg_Charge::Send(request, std::function<void()>(
                                     []
                                     {
                                         UpdateView();
                                         ShowRewardListPopUpView();
                                     }));
}

void FirstChargeLogic::ShowRewardListPopUpView()
{
    const auto row = GetCfg();
    // HideView as the popup's button action closes the first charge window, which has nothing more
    // to give.
    ShowRewardLogic::ShowRewardView(
        ShowRewardLogic::RewardID::DailyGift, ComGiftCfgHelper::ItemsOf(row ? row->reward : std::string()),
        {.isButtonShow = true, .btnClick = HideView, .clickShowTip = true, .titleArr = {"首充奖励"}, .showTip = true});
}
