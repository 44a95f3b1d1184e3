/*
 * Fills the VIP window: progress towards the next level on top, and below it one of two tabs,
 * drawn by PartPrivilege and PartRecharge. InitData stores which tab was asked for; RefreshView
 * does the drawing when the window shows and again at each ChargeInfoSyn, and ends in UpdateTab.
 * m_tab decides which part is active, whether the bottom background shows and what the option
 * button says, so a change to it has to be followed by UpdateTab.
 */
#include "vip/VipView.h"

#include "core/UIEventMgr.h"
#include "engine/base/Log.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "script/LuaViewAdapter.h"
#include "startup/charge/BaseChargeHandler.h"
#include "startup/charge/ChargeInfoHolder.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "util/CodeText.h"
#include "vip/PartPrivilege.h"
#include "vip/PartRecharge.h"
#include "vip/VipTables.h"

#include <algorithm>
#include <fmt/format.h>

COMPONENT_TYPE(VipView) {}

VipView::VipView() = default;
VipView::~VipView() = default;

int32_t VipView::MAX_VIP()
{
    // Without a table the limit is INT32_MAX, so the player still counts as having a next level;
    // ShowProgress then stops at the row it can't find.
    const auto highest = VipCfgHelper::Instance().GetMaxVipCfg();
    return highest ? highest->vip : INT32_MAX;
}

void VipView::OnBindViewElements()
{
    m_privilege = std::make_unique<PartPrivilege>(*Find("offset/Privilege"), *Find("offset/Bg_bottem"));
    m_recharge = std::make_unique<PartRecharge>(*Find("offset/recharge"));
    OnClick("offset/BtnClose", [this] { Close(); });
    OnClick("offset/BtnOption", [this] { OptionClick(); });
    // The payment itself asks who takes the money; nothing is behind these two.
    OnClick("offset/PayType/BtnPayA", [] { engine::Log::Error("PayAClick"); });
    OnClick("offset/PayType/BtnPayB", [] { engine::Log::Error("PayBClick"); });
}

void VipView::InitData(const ViewData& data)
{
    m_tab = Read<Data>(data);
    if (Owner()->IsActive()) // else it is filled once it shows: item icons begin anew then
    {
        RefreshView();
    }
}

void VipView::OnShowView()
{
    untilHidden += UIEventMgr::Register(ChargeEvent::ChargeInfoSyn, [this] { RefreshView(); });
    untilHidden += UIEventMgr::Register(ChargeEvent::ShowPayType, ShowPayType);
    RefreshView();
}

void VipView::ViewWillDestroy()
{
    GameUtil::DeleteAllChildrenToCommonPool(Find("offset/Bg_bottem/Table"));
}

void VipView::RefreshView()
{
    const int32_t vip = GameData::MainRole()->Vip();
    const bool hasNext = vip < MAX_VIP();
    Find("offset/Label")->SetActive(hasNext);
    Find("offset/Progress Bar")->SetActive(hasNext);
    if (hasNext)
    {
        ShowProgress(vip);
    }
    Find<Label>("offset/current_vip/Label")->SetText(std::to_string(vip));
    UpdateTab();
}

void VipView::ShowProgress(int32_t vip) const
{
    const auto next = VipCfgHelper::Instance().GetCfg(vip + 1);
    if (!next)
    {
        return;
    }
    // Until there is charge info, the player counts as having charged 0.
    const auto state = ChargeInfoHolder::Instance().get();
    const int32_t charged = state ? state->totalChargeGold : 0;
    Find<Label>("offset/Label/vip/Label")->SetText(std::to_string(next->vip));
    // With 500 gold needed and 300 charged this shows 200, the bar stands at 0.6 and its text
    // reads "300/500". When more is charged than needed, the rest stays at 0 instead of turning
    // negative.
    Find<Label>("offset/Label/Label")->SetText(std::to_string(std::max(0, next->rechargeCount - charged)));
    Find<ProgressBar>("offset/Progress Bar")
        ->SetValue(static_cast<float>(charged) / static_cast<float>(next->rechargeCount));
    Find<Label>("offset/Progress Bar/Label")->SetText(fmt::format("{}/{}", charged, next->rechargeCount));
}

void VipView::SwitchTab(eTabVip tabType)
{
    // Being static, it looks up the window through UIManager; with none found the call does
    // nothing and the wanted tab isn't remembered.
    if (auto* view = UIManager::Instance().GetView<VipView>())
    {
        view->m_tab = tabType;
        view->UpdateTab();
    }
}

void VipView::ShowPrivilege(int32_t vipLevel)
{
    // The tab comes first: UpdateTab makes the privilege part active and fills it, and only then
    // is it moved to the wanted level.
    SwitchTab(eTabVip::Privilege);
    m_privilege->SetVipIndexAndShow(vipLevel);
}

void VipView::UpdateTab()
{
    const bool isPrivilege = m_tab == eTabVip::Privilege;
    m_privilege->Active(isPrivilege);
    m_recharge->Active(!isPrivilege);
    Find("offset/Bg_bottem")->SetActive(isPrivilege);
    // The button names the other tab.
    Find<Label>("offset/BtnOption/Label")->SetText(Text(isPrivilege ? TextKey::Charge : TextKey::Privileges));
    if (isPrivilege)
    {
        m_privilege->UpdateUI();
    }
    else
    {
        m_recharge->UpdateUI();
    }
}

void VipView::OptionClick()
{
    SwitchTab(m_tab == eTabVip::Privilege ? eTabVip::Recharge : eTabVip::Privilege);
}

void VipView::ShowPayType()
{
    UIManager::Instance().ShowView<LuaViewAdapter>(ViewID::UI_PAYTYPE);
}
