#pragma once

#include "ui/UIBaseView.h"
#include "vip/VipLogic.h"

#include <cstdint>
#include <memory>

class PartPrivilege;
class PartRecharge;

/// The player's VIP level and how far the next one is; below that what the server sells for money, or what each level
/// gives. Opened by VipLogic.
class VipView : public UIBaseView
{
    COMPONENT(VipView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::Vip;
    using Data = eTabVip;

    VipView();
    ~VipView() override;

    /// The highest VIP level.
    static int32_t MAX_VIP();

    void RefreshView();
    /// In the open window.
    static void SwitchTab(eTabVip tabType);
    void ShowPrivilege(int32_t vipLevel);

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
    void OnShowView() override;
    void ViewWillDestroy() override;

    void ShowProgress(int32_t vip) const;
    void UpdateTab();
    void OptionClick();
    static void ShowPayType();

    eTabVip m_tab = eTabVip::Recharge;
    std::unique_ptr<PartPrivilege> m_privilege;
    std::unique_ptr<PartRecharge> m_recharge;
};
