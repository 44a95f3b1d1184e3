/*
 * Shows the player's coins, gold and power, pulses an amount when it changes, and handles the
 * buttons beside them. UpdateWithObj has to bind the widgets before anything can be shown;
 * ToggleShowStatwByState then refreshes the bar and registers UIUpdateView for attribute updates
 * until the bar hides. Coins and gold are compared with cached values, power with the text on its
 * label. The power button tells a click from a long press through m_isShowTip, which the press
 * sets and the following click reads.
 */
#include "maincity/UIMainTopBar.h"

#include "core/UIEventMgr.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Tween.h"
#include "functional/AsynUITask.h"
#include "hero/RoleUpgradeCfg.h"
#include "maincity/UIMainPowerTips.h"
#include "playerdata/GameData.h"
#include "playerdata/PlayerEvents.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/MainService/MainService.pb.h"
#include "shop/NetMsg_Main.h"
#include "shop/market/UIGoldpointLogic.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIMsgBox.h"
#include "util/ColorUtils.h"
#include "util/StringUtils.h"
#include "vip/VipLogic.h"
#include "worldboss/WBBattleReadyViewLogic.h"

using engine::Label;
using engine::SceneObject;
using engine::TweenScale;

namespace
{

constexpr float PressSeconds = 0.2f; // from here on it is no click
constexpr float PulseSeconds = 0.4f;

void Pulse(SceneObject& object)
{
    TweenScale::Begin(object, PulseSeconds, engine::Vec3(1.5f))
        ->onFinished.Add(
            [object = engine::Ref(&object)]
            {
                // The object may have been destroyed while it grew, so the way back to normal size
                // starts only if it is still there.
                if (object)
                {
                    TweenScale::Begin(*object, PulseSeconds, engine::Vec3(1));
                }
            },
            true);
}

void ShowAmount(Label* label, int64_t amount)
{
    std::string text = StringUtils::numberToTenThousands(amount);
    // Compares the formatted texts, so a change that the format doesn't show causes neither a
    // pulse nor a new text.
    if (label && label->Text() != text)
    {
        Pulse(*label->Owner());
        label->SetText(std::move(text));
    }
}

} // namespace

UIMainTopBar& UIMainTopBar::Instance()
{
    static UIMainTopBar* const instance = new UIMainTopBar;
    return *instance;
}

void UIMainTopBar::UpdateWithObj(SceneObject& bar)
{
    Instance().OnBindViewElements(bar);
}

bool UIMainTopBar::ToggleShowStatwByState(bool isShow)
{
    if (isShow)
    {
        Instance().UIUpdateView();
        Instance().EnableEventListeners();
    }
    else
    {
        Instance().DisableEventListeners();
    }
    return true;
}

void UIMainTopBar::OnBindViewElements(SceneObject& bar)
{
    m_coinMount = UIUtility::Find<Label>(bar, "AddCoin/money/mount");
    m_diamondMount = UIUtility::Find<Label>(bar, "AddDiamond/diamond/mount");
    m_powerMount = UIUtility::Find<Label>(bar, "AddPower/chicken/Prisent_mount");
    m_maxPowerMount = UIUtility::Find<Label>(bar, "AddPower/chicken/Largest_mount");
    m_addPowerObj = UIUtility::Find(bar, "AddPower");
    // New labels don't show the old amounts. With empty caches the next UIUpdateView fills them
    // even if the player's amounts are the same.
    m_coinCache.reset();
    m_goldCache.reset();

    UIUtility::SetClick(bar, "AddCoin", [this] { TopAddCoinClick(); });
    UIUtility::SetClick(bar, "AddDiamond", [this] { TopAddDiamondClick(); });
    UIUtility::SetClick(bar, "AddPower", [this] { TopAddPowerClick(); });
    SceneObjectExtension::GetEvtListener(m_addPowerObj.Get())->onPress = [this](SceneObject&, bool isPressed)
    { TopAddPowerPress(isPressed); };
}

void UIMainTopBar::UIUpdateView()
{
    // One label stands for all of them, as they are bound together. The main role must exist
    // before it is dereferenced below.
    if (!GameData::IsMainRoleCreated() || !m_coinMount)
    {
        return;
    }
    const tagPlayerData& player = *GameData::MainRole();
    // An empty cache differs from any amount, so the first pass after a reset goes through.
    if (m_coinCache != player.Coin())
    {
        m_coinCache = player.Coin();
        UpdateCoin(player.Coin());
    }
    if (m_goldCache != player.Gold())
    {
        m_goldCache = player.Gold();
        UpdateDiamond(player.Gold());
    }
    UpdatePower(player.Power());

    const auto row = RoleUpgradeCfgHelper::GetConfig(player.Level());
    // Without a row for the level the maximum reads \"/0\", and the power turns green from 0 on.
    const int32_t maxPower = row ? row->maxPower : 0;
    m_maxPowerMount->SetText("/" + std::to_string(maxPower));
    // Full power is green too: 119 of 120 is white, 120 of 120 and 130 of 120 are green.
    m_powerMount->SetColor(player.Power() < maxPower ? engine::Color::White() : MyColor::Green);
}

void UIMainTopBar::ResetView()
{
    m_coinCache.reset();
    m_goldCache.reset();
    UIUpdateView();
}

void UIMainTopBar::UpdateCoin(int64_t coin)
{
    ShowAmount(m_coinMount.Get(), coin);
}

void UIMainTopBar::UpdateDiamond(int64_t gold)
{
    ShowAmount(m_diamondMount.Get(), gold);
}

void UIMainTopBar::UpdatePower(int64_t power)
{
    if (!m_powerMount)
    {
        return;
    }
    // There is no cache for power; the shown text is turned back into a number. Only a different
    // number pulses, though the text is set each time.
    if (StringUtils::thousandthToNumber(m_powerMount->Text()) != power)
    {
        Pulse(*m_powerMount->Owner());
    }
    m_powerMount->SetText(StringUtils::numberToThousands(power));
}

void UIMainTopBar::EnableEventListeners()
{
    // The bar may be shown twice without hiding in between. Removing the earlier registration
    // first keeps it to a single one.
    DisableEventListeners();
    m_cancel = UIEventMgr::Register(PlayerUpdateEvents::AttrUpdate, [this] { UIUpdateView(); });
}

void UIMainTopBar::Clear()
{
    m_coinCache.reset();
    m_goldCache.reset();
    DisableEventListeners();
    // A press may still be waiting to open the tip under a button that is about to go.
    m_cancelPress();
}

void UIMainTopBar::ShowPromoteVip(const std::string& content)
{
    UIMsgBox::Ask(content, [] { VipLogic::ShowView(eChargeEntranceType::Tips); });
}

void UIMainTopBar::ShowPowerTipView()
{
    UIMainPowerTips::showTip(m_addPowerObj.Get());
}

void UIMainTopBar::HidePowerTipView()
{
    UIMainPowerTips::ClearTip();
}

void UIMainTopBar::TopAddCoinClick()
{
    WBBattleReadyViewLogic::Instance().CancelAutoFight();
    UIGoldpointLogic::Show();
}

void UIMainTopBar::TopAddDiamondClick()
{
    WBBattleReadyViewLogic::Instance().CancelAutoFight();
    VipLogic::ShowView(eChargeEntranceType::Tips);
}

void UIMainTopBar::TopAddPowerClick()
{
    WBBattleReadyViewLogic::Instance().CancelAutoFight();
    // A press that opened the tip was meant for reading it, so its click buys nothing.
    if (!m_isShowTip)
    {
        NetMsg_Main::sendMainMsg(MainService::TO_BUY_POWER);
    }
}

void UIMainTopBar::TopAddPowerPress(bool isPressed)
{
    m_cancelPress();
    if (!isPressed)
    {
        HidePowerTipView(); // the click comes after this and sees that there was a tip
        return;
    }
    // Cleared on press and not on release, because the click still has to read it.
    m_isShowTip = false;
    // Without power info no tip can open, so even a long press counts as a click.
    if (GameData::Instance().GetPowerInfo())
    {
        m_cancelPress = MultiTasks::AsynUITask::Run(PressSeconds,
                                                    [this]
                                                    {
                                                        ShowPowerTipView();
                                                        m_isShowTip = true;
                                                    });
    }
}
