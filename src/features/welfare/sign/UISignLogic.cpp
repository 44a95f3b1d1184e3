/*
 * Decides what a tap in the sign-in window leads to and shows what the server's answers bring. A
 * tap stores its day, then the day's state selects a request, a question to the player or the
 * tips. The stored day and the flag for the second share outlive the tap, because the confirmation
 * of a late sign-in and the display of the gain read them later. The records themselves are
 * changed by SignDataMgr, not here.
 */
#include "welfare/sign/UISignLogic.h"

#include "core/ScriptOverride.h"
#include "growth/gain/UIGainHeroScene.h"
#include "hero/RoleMgr.h"
#include "items/rewards/ShowRewardLogic.h"
#include "playerdata/GameData.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/PrivilegeDataMgr.h"
#include "playerdata/RewardText.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "protocol/SignService/SignService.pb.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "util/CodeText.h"
#include "util/Numbers.h"
#include "util/tagUserData.h"
#include "vip/VipLogic.h"
#include "welfare/sign/NetMsg_Sign.h"
#include "welfare/sign/SignCfgHelper.h"
#include "welfare/sign/SignDataMgr.h"
#include "welfare/sign/UISign.h"
#include "welfare/sign/UISignTipsLogic.h"

#include <utility>

using CONFIG_sign::sign;

namespace
{

// A limit of 3 is met from level 3 on. A limit of 0 is met as well, so whoever needs to know
// whether a day has a VIP share must also check that the limit is above 0.
bool HasVip(const sign& reward)
{
    return GameData::MainRole()->Vip() >= reward.vipLimit;
}

} // namespace

void UISignLogic::RequestShowSign()
{
    SCRIPT_OVERRIDE("UISignLogic", "RequestShowSign");
    if (OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::SIGN, true))
    {
        NetMsg_Sign::sendSignMsg(SignService::SIGNDATA_BACK);
    }
}

UISign* UISignLogic::ShowView()
{
    SCRIPT_OVERRIDE_RESULT("UISignLogic", "ShowView");
    // An open window is refreshed here; one that is opened refreshes itself in OnShowView.
    if (UIManager::Instance().IsOnShowing(UISign::Id))
    {
        RefreshSignView();
    }
    return UIManager::Instance().ShowView<UISign>();
}

void UISignLogic::RefreshSignView()
{
    SCRIPT_OVERRIDE("UISignLogic", "RefreshSignView");
    // Does nothing while the window is closed, so callers needn't check first.
    if (UIManager::Instance().IsOnShowing(UISign::Id))
    {
        UIManager::Instance().GetView<UISign>()->RefreshView();
    }
}

std::string UISignLogic::GetCurrentSignId()
{
    SCRIPT_OVERRIDE_RESULT("UISignLogic", "GetCurrentSignId");
    return Instance().m_currentSignId;
}

bool UISignLogic::IsSecondGain()
{
    SCRIPT_OVERRIDE_RESULT("UISignLogic", "IsSecondGain");
    return Instance().m_isSecondGain;
}

void UISignLogic::OnClickSignBtn(engine::SceneObject* item)
{
    SCRIPT_OVERRIDE("UISignLogic", "OnClickSignBtn", item);
    const auto* const data = item ? item->Get<tagUserData>() : nullptr;
    const auto& records = SignDataMgr::Instance().signRecords();
    // A missing cell, a cell without tagUserData and an unknown day all end as "not found", and
    // the tap is ignored.
    const auto record = data ? records.find(data->m_strValue) : records.end();
    if (record == records.end())
    {
        return;
    }
    const std::string day = record->first;
    // Must be set before the switch: SendResignMsg and UISignGainItemLogic take the day from here
    // and not as an argument.
    Instance().m_currentSignId = day;
    // Cleared on each tap, as ShowDouble only ever sets it. Otherwise the flag of an earlier day
    // would double the gain of this one.
    Instance().m_isSecondGain = false;
    RoleMgr::Instance().UpdateModeIdList(); // the day may bring a hero, who is presented as a new one
    switch (record->second)
    {
    case SignState::Today:
        // Sent whatever the VIP level. ShowDouble then just notes whether the gain counts twice,
        // without a question or a second request.
        NetMsg_Sign::sendSignMsg(SignService::SIGN, day);
        return ShowDouble(day, false);
    case SignState::SecondGain:
        return ShowDouble(day, true);
    case SignState::Missed:
        return ProcessResign(day);
    case SignState::ToCome:
    case SignState::Complete:
        UISignTipsLogic::ShowView(day);
        return;
    }
}

// With enough VIP the flag is set, and showTip also sends the request for the second share. With
// too little, showTip asks the player to charge; without showTip nothing happens.
void UISignLogic::ShowDouble(const std::string& day, bool showTip)
{
    SCRIPT_OVERRIDE("UISignLogic", "ShowDouble", day, showTip);
    const auto reward = sign::GetByKey(day);
    if (!reward)
    {
        return;
    }
    if (HasVip(*reward))
    {
        Instance().m_isSecondGain = true;
        if (showTip)
        {
            NetMsg_Sign::sendSignMsg(SignService::SIGN, day);
        }
    }
    else if (showTip)
    {
        UIMsgBox::Ask(Text(TextKey::WhenVipReaches) + std::to_string(reward->vipLimit) +
                          Text(TextKey::AskToChargeForDouble),
                      ShowVip);
    }
}

void UISignLogic::ProcessResign(const std::string& day)
{
    // If the privilege is refused, no request is sent and no price is asked.
    if (PrivilegeDataMgr::CheckIsEnable(Privilege::isAllowReplenish))
    {
        ShowReSign(day);
    }
}

void UISignLogic::ShowReSign(const std::string& day)
{
    SCRIPT_OVERRIDE("UISignLogic", "ShowReSign", day);
    const int32_t soFar = SignDataMgr::Instance().reSignCount();
    // The price goes by the number of the coming late sign-in: after 2 of them row "3" applies.
    // Without such a row there is no question and so no late sign-in.
    if (const auto price = CONFIG_sign::reSign::GetByKey(std::to_string(soFar + 1)))
    {
        UIMsgBox::Ask(Text(TextKey::SignedLateThisMonth) + std::to_string(soFar) + Text(TextKey::AskToSignLateFor) +
                          std::to_string(price->diamondNum) + Text(TextKey::GoldForSigningLate),
                      SendResignMsg);
    }
}

void UISignLogic::SendResignMsg()
{
    // The same request as for today, with the day stored at the time of the confirmation.
    NetMsg_Sign::sendSignMsg(SignService::SIGN, Instance().m_currentSignId);
}

void UISignLogic::ShowNotEnoughDiamond()
{
    SCRIPT_OVERRIDE("UISignLogic", "ShowNotEnoughDiamond");
    GameUtil::ShowBuyTipByType(eSpecialItemId::Gold, Text(TextKey::AskToChargeForSign));
}

void UISignLogic::ShowVip()
{
    VipLogic::ShowView(eChargeEntranceType::Tips);
}

void UISignLogic::ShowError()
{
    SCRIPT_OVERRIDE("UISignLogic", "ShowError");
    NetMsg_Sign::sendSignMsg(SignService::SIGNDATA_BACK);
}

bool UISignLogic::IsEmptyAgain(bool isEmpty)
{
    // The exchange has to stand on the left, so that this answer is stored even when it isn't
    // empty. The answers empty, empty, full, empty give false, true, false, false.
    return std::exchange(Instance().m_wasAnswerEmpty, isEmpty) && isEmpty;
}

void UISignLogic::OnClickSignRewardBtn()
{
    SCRIPT_OVERRIDE("UISignLogic", "OnClickSignRewardBtn");
    NetMsg_Sign::sendSignMsg(SignService::SIGN_REWARD);
}

void UISignGainItemLogic::ShowView(bool showDouble)
{
    SCRIPT_OVERRIDE("UISignGainItemLogic", "ShowView", showDouble);
    const auto reward = sign::GetByKey(UISignLogic::GetCurrentSignId());
    if (!reward)
    {
        return;
    }
    const auto item = TryParseInt(reward->itemID);
    // An ID that isn't a number means a hero, who gets a scene of his own. An empty ID goes on as
    // item 0.
    if (!item && !reward->itemID.empty())
    {
        UIGainHeroScene::Show(reward->itemID);
        return UISignLogic::RefreshSignView();
    }
    const bool hasVipGain = reward->vipLimit > 0;
    // All four must hold: the day has a VIP share, the caller wants it shown, the tap found it due
    // and the level still suffices. With a limit of 3, level 2 gives a single reward and the hint
    // at VIP; level 3 can give two and the other hint.
    const bool isDouble = hasVipGain && showDouble && UISignLogic::IsSecondGain() && HasVip(*reward);
    const TagItemInfo gain{.itemID = item.value_or(0), .itemNum = reward->itemNum};
    ShowRewardLogic::ShowRewardView(ShowRewardLogic::RewardID::Sign, ShowRewardLogic::List(isDouble ? 2 : 1, gain),
                                    {.isButtonShow = true,
                                     .clickShowTip = true,
                                     .showTip = hasVipGain && !isDouble,
                                     .useBackTip = isDouble,
                                     .arr = {std::to_string(reward->vipLimit)}});
    UISignLogic::RefreshSignView();
}

void UISignGainItemLogic::ShowSignRewardView(const std::string& rewardId)
{
    SCRIPT_OVERRIDE("UISignGainItemLogic", "ShowSignRewardView", rewardId);
    // An unknown row shows nothing.
    if (const auto row = SignStatisticsCfgHelper::GetSignStatisticsCfgById(rewardId))
    {
        ShowRewardLogic::ShowRewardView(ShowRewardLogic::RewardID::Sign, ParseRewards(row->reward, ';', ','),
                                        {.isButtonShow = true, .clickShowTip = true});
    }
}
