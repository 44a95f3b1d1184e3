/*
 * Shows the items of a chest above a receive button whose caption and greying follow the chest's
 * state. The elements are bound first, and the setters rely on them. The three state setters all
 * go through SetButton, while the title, the items and the actions of both buttons come from the
 * caller.
 */
#include "campaign/CopyBoxView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "items/widgets/PartItemIcon.h"
#include "ui/GameUtil.h"
#include "util/CodeText.h"
#include "util/Numbers.h"
#include "vip/ComGiftCfg.h"

COMPONENT_TYPE(CopyBoxView) {}

void CopyBoxView::OnBindViewElements()
{
    m_CloseBtn = Find<Button>("offset/BtnClose");
    m_ReceiveBtn = Find<Button>("offset/BtnReceive");
    m_TipsLabel = Find<Label>("offset/Tips");
    m_Container = Find<Grid>("offset/Table");
    m_Received = Find("offset/HasReceive");
    m_Received->SetActive(false);
}

void CopyBoxView::SetTitle(const std::string& title)
{
    m_TipsLabel->SetText(title);
}

void CopyBoxView::UpdateView(const std::vector<GiftCount>& items)
{
    // The old icons go back to the pool first, so a second call replaces the items instead of
    // adding to them.
    GameUtil::DeleteAllChildrenToCommonPool(m_Container->Owner());
    for (const GiftCount& item : items)
    {
        PartItemIcon* icon = PartItemIcon::GetItemIcon(m_Container->Owner());
        icon->bPressShowTip = true;
        icon->SetData(ParseInt(item.giftId), item.count);
    }
    m_Container->LayOutNow();
}

void CopyBoxView::SetCopyBoxCanTake()
{
    SetButton(TextKey::Take, false);
}

void CopyBoxView::SetCopyBoxTaken()
{
    SetButton(TextKey::Take, true);
}

void CopyBoxView::SetCopyBoxClose()
{
    SetButton(TextKey::Close, false);
}

void CopyBoxView::SetButton(TextKey caption, bool isTaken)
{
    // The mark and the greying are set for both values, so nothing lingers from a state set
    // earlier.
    m_Received->SetActive(isTaken);
    Find<Label>("offset/BtnReceive/Label")->SetText(Text(caption));
    GameUtil::GrayBtn(m_ReceiveBtn.Get(), isTaken);
}

void CopyBoxView::SetCloseBtnDelegate(std::function<void()> onClick)
{
    UIUtility::SetButtonEventDelegate(m_CloseBtn.Get(), std::move(onClick));
}

void CopyBoxView::SetReceiveBtnDelegate(std::function<void()> onClick)
{
    UIUtility::SetButtonEventDelegate(m_ReceiveBtn.Get(), std::move(onClick));
}
