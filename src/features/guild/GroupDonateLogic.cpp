/*
 * Handles donations to the guild, from the offer to the reply. The server's offer fills
 * GroupDonateViewData, whose list joins the configured donations with the ids that are open, and
 * the window is shown on it. A click goes through Donate to the check for money or for tokens,
 * which refuses, asks the player, or calls reqDonate. The reply updates the counts and redraws
 * both this window and the guild hall.
 */
#include "guild/GroupDonateLogic.h"

#include "core/ScriptOverride.h"
#include "guild/GroupBaseDataHolder.h"
#include "guild/GroupDonateView.h"
#include "guild/GroupMainLogic.h"
#include "guild/NetMsg_GroupPersonal.h"
#include "playerdata/GameData.h"
#include "playerdata/PrivilegeDataMgr.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "tables/Group/DonateTips.h"
#include "tables/Group/GroupCfgHelper.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgBox.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>
#include <utility>

using CONFIG_Group::DonateTips;
using CONFIG_Group::DonateTipsKey;
using groupproto::GroupPersonalCommonRspMsg;

// --- data

std::shared_ptr<DonateInfo> DonateInfo::Create(std::shared_ptr<const GroupDonateCfg> row)
{
    if (!row)
    {
        return nullptr;
    }
    const auto info = std::make_shared<DonateInfo>();
    info->donateID = row->donateId;
    // Each kind of income names, in its own configuration row, the field of the donation row that
    // holds its amount. A kind without such a row is left out, so incomeTuple can have fewer than
    // three entries, in the order given here.
    for (const auto income : {DonateIncomeType::Resource, DonateIncomeType::Exp, DonateIncomeType::DonateAddtion})
    {
        if (const auto type = GroupDonateTypeCfgHelper::Instance().GetByType(income))
        {
            info->incomeTuple.emplace_back(income, GroupDonateCfgHelper::GetByFieldName(*row, type->fieldName));
        }
    }
    // Moved last, because the loop above still reads the row.
    info->donateCfg = std::move(row);
    return info;
}

std::shared_ptr<const DonateInfo> GroupDonateViewData::Find(int32_t donateId) const
{
    const auto found = std::ranges::find(donates, donateId, [](const auto& info) { return info->donateID; });
    // Gives null for an unknown id, as it does for any id before the first offer has filled the
    // list.
    return found == donates.end() ? nullptr : *found;
}

void GroupDonateViewData::UpdateDonateMsg(const groupproto::OpenDonateViewRspMsg& offer)
{
    const auto& open = offer.opendonateid();
    // An offer without open donations changes nothing: counts and list stay as they were.
    if (open.empty())
    {
        return;
    }
    leftDonateTimes = offer.leftdonatetimes();
    privateContribution = offer.privatecontribution();
    totalDonateTimes = offer.totaldonatetimes();
    donates.clear();
    // Lists the configured donations in full and marks which are open: with rows 1, 2 and 3 and
    // open ids 1 and 3, donation 2 is listed with isEnable false.
    for (const auto& row : GroupDonateCfgHelper::Instance().getAll())
    {
        donates.push_back(DonateInfo::Create(row));
        donates.back()->isEnable = std::ranges::find(open, row->donateId) != open.end();
    }
}

// The reply to a donation carries only counts, so the list and its isEnable marks stay.
void GroupDonateViewData::UpdateDonateMsg(const groupproto::GroupDonateRspMsg& counts)
{
    leftDonateTimes = counts.leftdonatetimes();
    privateContribution = counts.privatecontribution();
    totalDonateTimes = counts.totaldonatetimes();
}

// --- the window

void GroupDonateLogic::ShowDonateView(const std::function<void()>& success, const std::function<void()>& failure)
{
    SCRIPT_OVERRIDE("GroupDonateLogic", "ShowDonateView", success, failure);
    const auto show = [](const GroupPersonalCommonRspMsg& reply)
    {
        UIMsgTips::ShowText(reply.tipmsg());
        // The data is brought up to date before the window is shown, so its first drawing has this
        // offer.
        Instance().m_data->UpdateDonateMsg(reply.opendonateviewrsp());
        GroupDonateView::Show(Instance().m_dataStream, InitDonateReactiveEvt);
    };
    NetMsg_GroupPersonal::Send(NetMsg_GroupPersonal::getCommonReqMsg(groupproto::OPEN_DONATE_VIEW_TYPE), show);
}

void GroupDonateLogic::RefreshOffer()
{
    // Sends the same request as ShowDonateView but only redraws, so no window is opened and no tip
    // shown.
    NetMsg_GroupPersonal::Send(NetMsg_GroupPersonal::getCommonReqMsg(groupproto::OPEN_DONATE_VIEW_TYPE),
                               [](const GroupPersonalCommonRspMsg& reply)
                               {
                                   Instance().m_data->UpdateDonateMsg(reply.opendonateviewrsp());
                                   Instance().fireDataUpdate();
                               });
}

void GroupDonateLogic::InitDonateReactiveEvt(GroupDonateView& view)
{
    SCRIPT_OVERRIDE("GroupDonateLogic", "InitDonateReactiveEvt", &view);
    view.OnMoneyDonateBtnClick.Subscribe([] { Instance().ChangeTab(groupproto::MONEY_DONATE); });
    view.OnTokenDonateBtnClick.Subscribe([] { Instance().ChangeTab(groupproto::TOKEN_DONATE); });
    view.OnDonateClick.Subscribe(Donate);
}

void GroupDonateLogic::ChangeTab(int32_t donateType) const
{
    // Only the data changes; the redraw that follows brings up the other kind of donation without
    // asking the server.
    m_data->donateType = donateType;
    fireDataUpdate();
}

// --- donating

namespace
{

void AskAndDonate(const std::string& question, int32_t donateId)
{
    UIMsgBox::Ask(question, [donateId] { GroupDonateLogic::reqDonate(donateId); });
}

std::string TipOf(DonateTipsKey key)
{
    const auto row = DonateTips::GetByKey(key);
    // A missing row gives an empty text, so the question is still asked, only without words.
    return row ? row->desc : "";
}

} // namespace

void GroupDonateLogic::Donate(int32_t donateId)
{
    const auto donation = Instance().m_data->Find(donateId);
    if (!donation)
    {
        // A donation missing from the list cannot be checked here, so the id goes to the server as
        // it is.
        return reqDonate(donateId);
    }
    const bool isMoney = donation->donateCfg->donateType == groupproto::MONEY_DONATE;
    // Whatever is not a money donation takes the token path.
    isMoney ? CheckMoneyAndDonate(*donation) : CheckTokenAndDonate(*donation);
}

void GroupDonateLogic::CheckMoneyAndDonate(const DonateInfo& donation)
{
    const GroupDonateCfg& row = *donation.donateCfg;
    // Filled by the call below, which needs a place for it; the value is not read here.
    int32_t limit = 0;
    if (!PrivilegeDataMgr::CheckCntByLeftCnt(Privilege::donateCount, Instance().m_data->leftDonateTimes, limit, false))
    {
        return UIMsgTips::Show(TextKey::NoDonationsLeft);
    }
    // As in the founding of a guild, true means that the player falls short. Here donateItemType
    // is a kind of currency, whereas the token check reads it as an item's model id.
    if (GameUtil::checkEnoughByType(static_cast<eSpecialItemId>(row.donateItemType), row.donateVal))
    {
        return;
    }
    const auto guild = GroupBaseDataHolder::Instance().get();
    const auto rules = GroupBaseCfgHelper::Instance().getBaseCfg();
    // Asks when the reward would go past a daily limit: 950 exp today and 100 more against a limit
    // of 1000 asks, while 50 more reaches it exactly and does not. The sums are made in 64 bits so
    // that two large int32_t values cannot overflow. If guild or rules are not there, the question
    // is skipped and the donation goes on.
    if (guild && rules &&
        (int64_t{guild->dayExp} + row.rewardGroupExp > rules->maxExpLimitPerDay ||
         int64_t{guild->daySupplies} + row.rewardGroupSupply > rules->maxSupplyLimitPerDay))
    {
        return AskAndDonate(TipOf(DonateTipsKey::GroupExpOrSupplyLimit), donation.donateID);
    }
    reqDonate(donation.donateID);
}

void GroupDonateLogic::CheckTokenAndDonate(const DonateInfo& donation)
{
    const GroupDonateCfg& row = *donation.donateCfg;
    // Lacking tokens is final, so this comes before the question about the limit, which the player
    // may accept.
    if (GameData::Instance().GetItemCountByModelId(row.donateItemType) < row.donateVal)
    {
        const auto item = ItemCfgHelper::GetConfig(row.donateItemType);
        UIMsgTips::ShowText(item ? FormatText(Text(TextKey::NotEnoughOfItem), item->name)
                                 : Text(TextKey::ItemIsMissing));
        return;
    }
    const auto member = UserGroupDataHolder::Instance().get();
    const auto rules = GroupBaseCfgHelper::Instance().getBaseCfg();
    // The same test for the player's own contribution, where donateVal itself is what gets added:
    // 95 today and 10 more against a limit of 100 asks first.
    if (member && rules && int64_t{member->dayContribution} + row.donateVal > rules->maxContributionLimitPerDay)
    {
        return AskAndDonate(
            FormatText(TipOf(DonateTipsKey::ContributionGetFromTokenLimit), rules->maxContributionLimitPerDay),
            donation.donateID);
    }
    reqDonate(donation.donateID);
}

void GroupDonateLogic::reqDonate(int32_t donateId)
{
    auto request = NetMsg_GroupPersonal::getCommonReqMsg(groupproto::GROUP_DONATE_TYPE);
    request.mutable_groupdonatereq()->set_donateid(donateId);
    NetMsg_GroupPersonal::Send(request,
                               [](const GroupPersonalCommonRspMsg& reply)
                               {
                                   // A reply without this part counts as no donation. Reading it
                                   // regardless would give protobuf's default message and set the
                                   // counts to zero.
                                   if (reply.has_groupdonatersp())
                                   {
                                       Instance().m_data->UpdateDonateMsg(reply.groupdonatersp());
                                       UIMsgTips::Show(TextKey::DonationSucceeded);
                                   }
                                   // Both windows are redrawn whether or not the donation went
                                   // through.
                                   Instance().fireDataUpdate();
                                   GroupMainLogic::fireDataUpdate();
                               });
}
