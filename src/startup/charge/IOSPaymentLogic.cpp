/*
 * Opens the payment window and ties each of its two buttons to a charge of the same product, so
 * that the iOSPayment value is all that differs when the charge reaches BaseChargeHandler.
 */
#include "startup/charge/IOSPaymentLogic.h"

#include "startup/charge/BaseChargeHandler.h"
#include "startup/charge/ChargeCfgDataManager.h"
#include "startup/charge/IOSPaymentView.h"
#include "ui/UIManager.h"

void IOSPaymentLogic::Show(const ChargeCfg& product)
{
    const auto buy = [&product](IOSPaymentType payment)
    {
        // The inner lambda owns this copy, because the caller's product may be gone by the time a
        // button is clicked.
        ChargeCfg chosen = product;
        chosen.iOSPayment = static_cast<int32_t>(payment);
        return [chosen] { BaseChargeHandler::Instance().DoCharge(chosen); };
    };
    if (auto* view = UIManager::Instance().ShowView<IOSPaymentView>())
    {
        view->SetApplyPaymentCallback(buy(IOSPaymentType::IAP_TYPE));
        view->SetOtherPaymentCallback(buy(IOSPaymentType::SDK_TYPE));
    }
}
