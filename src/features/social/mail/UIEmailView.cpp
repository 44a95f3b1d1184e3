/*
 * Draws the mail window from the list in EmailDataMgr, without a copy of its own. UpdateEmailList
 * works out whether some mail still has goods, then sets the claim button by it and refreshes the
 * list view, which asks back for the row count, the height and each cell.
 */
#include "social/mail/UIEmailView.h"

#include "engine/ui/Button.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/EmailProtos/EmailProtos.pb.h"
#include "protocol/Task/Task.pb.h"
#include "social/mail/EmailDataMgr.h"
#include "social/mail/NetMsg_Email.h"
#include "social/mail/UIEmailItem.h"
#include "tables/PublicData/PublicDataCfgHelper.h"
#include "ui/UIMsgTips.h"
#include "ui/UIPoolManager.h"
#include "welfare/tasks/NetMsg_OneKeyReward.h"

#include <algorithm>

using engine::ButtonState;
using engine::Color;

COMPONENT_TYPE(UIEmailView) {}

namespace
{

constexpr const char* Row = "Assets/Prefab/UI/MainCity/Email/Part_EmailItem.prefab";
constexpr float RowHeight = 134;
constexpr Color NothingToClaim{1, 0, 1, 1};

// Attachments stay on a mail after they were claimed, so isreceive has to be checked as well.
bool CheckEmailGetReward(const EmailDataMgr::Email& email)
{
    return !email->emailattachment().empty() && !email->isreceive();
}

} // namespace

void UIEmailView::OnBindViewElements()
{
    OnClick("offset/BackButton", [this] { Close(); });
    OnClick("offset/btnFastGet", [this] { ClickFastGetEvent(); });
    Find<ListView>("offset/List")->Init(*this);
}

void UIEmailView::UpdateEmailList()
{
    const EmailDataMgr::List& emails = EmailDataMgr::Instance().emailList();
    // Must come before CheckOneKeyOpen, which colours the button by this flag. An empty list gives
    // false.
    haveFinish = std::ranges::any_of(emails, CheckEmailGetReward);
    Find("offset/PART_ShowText")->SetActive(emails.empty());
    CheckOneKeyOpen();
    Find<ListView>("offset/List")->Refresh();
}

void UIEmailView::CheckOneKeyOpen() const
{
    const int32_t level = PublicDataCfgHelper::Instance().GetPublicDataValueById(PublicData::ONEKEYREWARD_EMAIL);
    auto* const button = Find<Button>("offset/btnFastGet");
    // The configured level itself is enough: the button is there from that level on.
    button->Owner()->SetActive(GameData::MainRole()->Level() >= level);
    // All three states get the same tint, or the button would change its meaning under the
    // pointer.
    for (const ButtonState state : {ButtonState::Normal, ButtonState::Hover, ButtonState::Pressed})
    {
        button->SetColor(state, haveFinish ? Color::White() : NothingToClaim);
    }
}

void UIEmailView::ClickFastGetEvent() const
{
    // The tinted button can still be clicked, so the player gets a tip instead of a useless
    // request.
    if (!haveFinish)
    {
        return UIMsgTips::Show(TextKey::NoMailToTake);
    }
    // The list is asked for again after the claim, because the mails held here still count as
    // unclaimed.
    NetMsg_OneKeyReward::SendOneKeyRewardMsg(Task::EMAIL, [] { NetMsg_Email::SendEmailMsg(EmailProtos::Email_List); });
}

uint32_t UIEmailView::CountOfRows(ListView&)
{
    return static_cast<uint32_t>(EmailDataMgr::Instance().emailList().size());
}

float UIEmailView::SpacingForRow(ListView&, int32_t)
{
    return RowHeight;
}

std::shared_ptr<Cell> UIEmailView::CellForRow(ListView& list, int32_t row)
{
    auto cell = list.GetCell("PART_emailItem", [] { return UIPoolManager::Instance().GetUITemplate(Row, Id); });
    if (cell)
    {
        // A recycled cell already has its UIEmailItem and is just filled anew. The row indexes the
        // list directly, so it must be below what CountOfRows returned.
        cell->Content()->GetOrAdd<UIEmailItem>()->UpdateItem(EmailDataMgr::Instance().emailList()[row]);
    }
    return cell;
}
