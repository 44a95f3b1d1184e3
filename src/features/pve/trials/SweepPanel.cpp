/*
 * Lets the player sweep a trial's level once or for all tries left, paying with tickets or with
 * gold. SetData brings the tries and the level, a tap goes through OnBtnClick, which picks the way
 * to pay, and Request sends it. A successful reply passes the new number of tries to the trial
 * windows and then shows the rewards. The panel itself doesn't count down its tries on a tap.
 */
#include "pve/trials/SweepPanel.h"

#include "campaign/CopyDataMgr.h"
#include "core/CommonConst.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "items/rewards/ShowRewardLogic.h"
#include "net/RequestSender.h"
#include "playerdata/GameData.h"
#include "playerdata/RewardText.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/CopyService/CopyService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "pve/hub/PVETrialIntroLogic.h"
#include "pve/trials/PVETrialLogic.h"
#include "pve/trials/PVETrialScLogic.h"
#include "pve/trials/UIPVECelesTialIntroLogic.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Numbers.h"

#include <algorithm>

using CopyService::MsgCopyResponse;

namespace
{

int32_t SweepTickets()
{
    return GameData::Instance().GetItemCountByModelId(CommonConst::ITEM_SWEEP_TICKET);
}

/// In all windows that show them.
void ShowTriesLeft(int32_t triesLeft)
{
    PVETrialIntroLogic::RefreshData(triesLeft);
    UIPVECelesTialIntroLogic::RefreshData(triesLeft);
    PVETrialScLogic::UpdateCopyCount(triesLeft);
    PVETrialLogic::UpdateCopyCount(triesLeft);
}

void ShowRewards(const MsgCopyResponse& reply)
{
    // There is one list for each sweep; they are joined so that the reward window opens once, not
    // once per sweep.
    std::vector<TagItemInfo> rewards;
    for (const std::vector<TagItemInfo>& sweep : CopyDataMgr::UpdateSweep(reply))
    {
        rewards.insert(rewards.end(), sweep.begin(), sweep.end());
    }
    ShowRewardLogic::ShowRewardView(ShowRewardLogic::RewardID::Common, MergeRewards(rewards), {.isButtonShow = true});
}

} // namespace

COMPONENT_TYPE(SweepPanel) {}

bool SweepPanel::CanPay()
{
    return SweepTickets() > 0 || GameData::MainRole()->Vip() > 0;
}

void SweepPanel::OnWake()
{
    m_LblTicketsNum = UIUtility::Find<engine::Label>(*Owner(), "TicketsNum");
    UIUtility::SetClick(*Owner(), "BtnSweepOne", [this] { OnBtnClick(1); });
    // The number of tries is read when the button is tapped, so it follows later calls of SetData.
    UIUtility::SetClick(*Owner(), "BtnSweepMulti", [this] { OnBtnClick(m_CopyCount); });
    updateTicketNum();
}

void SweepPanel::updateTicketNum()
{
    m_LblTicketsNum->SetText(std::to_string(SweepTickets()));
    // Before Setdata's first call the tries are 0, so the buttons stay enabled here.
    const bool isInVain = m_CopyCount > 0 && !CanPay(); // without tries a tap says so
    for (const char* const button : {"BtnSweepOne", "BtnSweepMulti"})
    {
        GameUtil::DisableButton(UIUtility::Find<engine::Button>(*Owner(), button), isInVain);
    }
}

void SweepPanel::SetData(int32_t triesLeft, const std::string& levelId)
{
    // The tries have to be stored before updateTicketNum, which reads them to enable or disable
    // the buttons.
    m_CopyCount = triesLeft;
    m_LevelID = ParseInt(levelId);
    UIUtility::SetText(*Owner(), "BtnSweepMulti/SweepLabel",
                       triesLeft < 1 ? Text(CommonConst::COPY_TIPS_NOT_SWEEP)
                                     : Text(TextKey::Sweep) + std::to_string(triesLeft) + Text(TextKey::SweepUnit));
    updateTicketNum();
}

// Tickets and gold are never mixed in one request. With 2 tickets and 3 tries, a single sweep is
// paid with a ticket, while the multiple one only brings up the box about missing tickets. Gold
// comes into question at 0 tickets, for VIPs, and after they agree.
void SweepPanel::OnBtnClick(int32_t sweeps)
{
    if (m_CopyCount < 1)
    {
        UIMsgTips::Show(TextKey::NoTriesLeftToday);
        return;
    }
    const int32_t tickets = SweepTickets();
    if (tickets >= sweeps)
    {
        return Request(CopyService::SWEEP_LEVEL_TICKET, m_LevelID, sweeps);
    }
    if (tickets > 0)
    {
        UIMsgBox::Show(Text(TextKey::NotEnoughSweepTickets));
        return;
    }
    if (!CanPay())
    {
        return;
    }
    // Level and number are copied into the answer's callback, so what was asked is what is sent,
    // even if SetData changes the panel while the box is open.
    UIMsgBox::Ask(Text(TextKey::AskToSweepForGold) + std::to_string(sweeps) + Text(TextKey::SweepsForGold),
                  [level = m_LevelID, sweeps] { Request(CopyService::SWEEP_LEVEL_DIAMOND, level, sweeps); });
}

void SweepPanel::Request(int32_t requestType, int32_t levelId, int32_t sweeps)
{
    CopyService::MsgCopyRequest request;
    request.set_requesttype(requestType);
    request.set_levelid(levelId);
    request.mutable_tagbattledata()->set_levelid(levelId);
    // This field carries the number of sweeps.
    request.mutable_tagbattledata()->set_battleclearingtime(sweeps);
    // The callback holds no pointer to the panel, so a reply may arrive after its window has gone.
    // Without a reply, or with another result, neither the tries nor the rewards are touched.
    const auto onReply = [](const std::shared_ptr<MsgCopyResponse>& reply)
    {
        if (reply && reply->eresulttype() == CopyService::SWEEP_SUCCESS)
        {
            // The number comes from the reply and isn't worked out here.
            ShowTriesLeft(reply->copycount());
            ShowRewards(*reply);
        }
    };
    RequestSender::SendMessage<MsgCopyResponse>(MsgDef::MSG_CopyService, request, onReply);
}
