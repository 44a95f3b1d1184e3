/*
 * Shows one trial of a list with its difficulty cards and its tries, and lets the player buy the
 * tries back. BindList finds the parts and wires the clicks, so it has to run before ShowTrial,
 * which picks the trial and fills the cards. Later changes come in through UpdateCopyCount and
 * UpdateData, which write into the stored records and refresh the counter. Buying goes from
 * ShowReset through a question to ResetCopyCount, which sends the request and leaves the tries as
 * they are.
 */
#include "pve/trials/TrialListView.h"

#include "campaign/CopyCfg.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "playerdata/GameData.h"
#include "playerdata/PrivilegeDataMgr.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/CopyTrialService/CopyTrialService.pb.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "pve/hub/NetMsg_Trial.h"
#include "pve/trials/PveCardItem.h"
#include "tables/CellParsers.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/pve/CopyInfoCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgBox.h"
#include "util/Format.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"
#include "vip/VipLogic.h"

#include <algorithm>

namespace
{

constexpr std::string_view CardName = "PART_Degree";

// Each kind has its own privilege for resets; kinds not named here share the one for experience
// trials.
Privilege::PvePrivilegeNames ResetsOf(int32_t copyType)
{
    switch (copyType)
    {
    case CopyType::COPY_TYPE_FORTUNE:
        return Privilege::treasureResetCnt;
    case CopyType::COPY_TYPE_CELESTIAL:
        return Privilege::survivalResetCnt;
    default:
        return Privilege::expResetCnt;
    }
}

std::string ListText(const char* key)
{
    return ChineseCfgHelper::Instance().GetString(key);
}

} // namespace

COMPONENT_TYPE(TrialListView) {}

void TrialListView::InitViewProperty()
{
    SetNormalViewProperty();
    Property().showMode = UIViewShowMode::NoNeedBackgroundView;
}

void TrialListView::BindList(const Click& onCard, const Click& onButton)
{
    constexpr int32_t Cards = 5;

    m_LblCount = Find<Label>("offset/LblCount");
    m_BtnReset = Find("offset/BtnReset");
    Find<ScrollView>("offset/Scroll View")->SetEnabled(false); // all cards fit in
    for (const char* button : {"offset/BtnBack", "offset/BtnReset"})
    {
        UIUtility::SetSceneObjectClickEvent(Find(button), onButton);
    }
    // The cards are numbered from 1 in the prefab and from 0 in the list: "PART_Degree1" becomes
    // cardItemList[0].
    for (int32_t i = 1; i <= Cards; ++i)
    {
        auto* const card =
            Find<PveCardItemNormal>("offset/Scroll View/NanDu/" + std::string(CardName) + std::to_string(i));
        cardItemList.emplace_back(card);
        UIUtility::SetSceneObjectClickEvent(card->Owner(), onCard);
    }
}

PveCardItemNormal* TrialListView::CardOn(const SceneObject& object)
{
    return object.Get<PveCardItemNormal>();
}

int32_t TrialListView::NumberOf(const SceneObject& card)
{
    const std::string_view name = card.Name();
    // The numbers start at 1, so 0 stands for an object that isn't a card.
    return name.starts_with(CardName) ? ParseInt(name.substr(CardName.size())) : 0;
}

// --- the trial that is shown

TrialRecord TrialListView::RecordOf(int32_t trial) const
{
    const auto found =
        std::ranges::find_if(m_ListTrialData, [trial](const TrialRecord& record) { return record->infoid() == trial; });
    return found == m_ListTrialData.end() ? nullptr : *found;
}

bool TrialListView::IsOpenToday(const CONFIG_pve::copyInfo& trial)
{
    // The day is looked for as text anywhere in the cell, so what separates the days doesn't
    // matter.
    return trial.time.find(TimeUtil::GetDayOfWeek()) != std::string::npos;
}

bool TrialListView::ShowTrial(const TrialRecord& record)
{
    // The row is looked up before any member changes, so a failure leaves the trial shown before
    // as it was. The record itself must not be null.
    const auto row = CopyInfoCfgHelper::Instance().GetCopyInfoCfg(record->infoid());
    if (!row)
    {
        return false;
    }
    m_TrialData = record;
    m_CopyInfoCfg = row;
    updateUICopyCount();
    InitItems();
    return true;
}

void TrialListView::updateUICopyCount()
{
    const int32_t triesLeft = m_TrialData->copycount();
    // With 0 tries and passstar 0 the counter is a red "0", and the reset button shows if the
    // trial is open today. With 0 tries and passstar -1 it is a plain "0" without the button.
    const bool isUsedUp = triesLeft == 0 && m_TrialData->passstar() != -1; // else it is closed today
    m_LblCount->SetText((isUsedUp ? "[FF0000]" : "") + std::to_string(triesLeft));
    m_BtnReset->SetActive(isUsedUp && IsOpenToday(*m_CopyInfoCfg));
}

void TrialListView::InitItems()
{
    const auto difficulties = SplitCell(m_CopyInfoCfg->degreeID, ',');
    // The shorter of both lists sets the end. Cards beyond the trial's difficulties, or whose row
    // is missing, aren't updated and keep what they showed.
    for (size_t i = 0; i < std::min(difficulties.size(), cardItemList.size()); ++i)
    {
        if (const auto row = CopyInfoCfgHelper::Instance().GetcopyLevel(std::string(difficulties[i])))
        {
            cardItemList[i]->UpdateItem(m_TrialData, row);
        }
    }
}

// --- its tries

void TrialListView::UpdateCopyCount(int32_t triesLeft)
{
    // Before the first ShowTrial there is no record to write to, and the call does nothing.
    if (m_TrialData)
    {
        m_TrialData->set_copycount(triesLeft);
        updateUICopyCount();
    }
}

bool TrialListView::UpdateData(const TrialRecord& record)
{
    // The record passed in is only a message: its values are copied into the list's own record,
    // which the view goes on using. One for a trial that isn't in the list changes nothing and
    // gives false.
    const TrialRecord own = record ? RecordOf(record->infoid()) : nullptr;
    if (!own)
    {
        return false;
    }
    const bool wasOpen = own->passstar() >= 0;
    // A message without passstar leaves the old value, so it can't make the trial open or close.
    own->set_passstar(record->has_passstar() ? record->passstar() : own->passstar());
    own->set_copycount(record->copycount());
    own->set_resetcount(record->resetcount());
    if (own == m_TrialData)
    {
        updateUICopyCount();
    }
    // Only a change of sign counts: from -1 to 0 gives true, from 2 to 3 gives false. The cards
    // aren't refilled here; the result lets the caller do that.
    return wasOpen != (own->passstar() >= 0);
}

void TrialListView::ShowReset()
{
    int32_t most = 0;
    // The row is read only after the record was checked, as ShowTrial sets both together. When
    // CheckCnt refuses, the question isn't asked.
    if (!m_TrialData || !PrivilegeDataMgr::CheckCnt(ResetsOf(m_CopyInfoCfg->type), m_TrialData->resetcount(), most))
    {
        return;
    }
    UIMsgBox::Ask(FormatText(ListText("PVERestTip3"), m_CopyInfoCfg->cost, m_TrialData->resetcount()),
                  [self = Ref(this)]
                  {
                      if (self)
                      {
                          self->ResetCopyCount();
                      }
                  });
}

void TrialListView::ResetCopyCount()
{
    // Gold that just equals the cost is enough: with a cost of 50, a player with 50 sends the
    // request and one with 49 gets the tip for buying gold.
    if (GameData::MainRole()->Gold() >= m_CopyInfoCfg->cost)
    {
        NetMsg_Trial::SendMsgResetTrialData(m_CopyInfoCfg->id);
        return;
    }
    GameUtil::ShowBuyTipByType(eSpecialItemId::Gold, ListText("PVERestTip4"));
}

void TrialListView::ShowVipNotEnourgh(eMsgBoxType answer)
{
    if (answer == eMsgBoxType::MB_NO)
    {
        VipLogic::ShowView(eTabVip::Privilege);
    }
}
