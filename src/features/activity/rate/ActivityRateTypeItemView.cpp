/*
 * Fills the page for one announcement of better rates. OnBind does once what does not depend on
 * the row's texts: it hides the time line and wires the button. Refresh then writes the row's
 * texts and sprites into the title and the content. The button asks for the row again at the click
 * instead of keeping the one last shown.
 */
#include "activity/rate/ActivityRateTypeItemView.h"

#include "activity/centre/ActivityHead.h"
#include "activity/centre/ActivityModifyDataHolder.h"
#include "engine/ui/Pictures.h"
#include "navigation/GotoUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"

using UIUtility::Find;
using UIUtility::SetText;

ActivityRateTypeItemView::ActivityRateTypeItemView()
    : ActivityItemView(ActivityUtil::commonTitleTemplatePath, ActivityUtil::PartRateTypeItemTemplatePath)
{
}

void ActivityRateTypeItemView::OnBind()
{
    Find(Title(), "bg_time/time")->SetActive(false); // it says whether it is the time, not how long it lasts
    UIUtility::SetClick(Content(), "offset/Btn_Go",
                        [this]
                        {
                            if (const auto row = baseItem->Cfg()) // the server may have taken it from the table
                            {
                                GotoUtil::GoToView(row->goToType);
                            }
                        });
}

void ActivityRateTypeItemView::Refresh()
{
    const auto row = baseItem->Cfg();
    ActivityHead::Show(Title(), *row);
    SetText(Title(), "bg_time/Label", row->IsTruelyOpen() ? row->openDesc : row->closeDesc);

    Find<engine::Sprite>(Content(), "offset/Icon_X2")->SetSpriteName(row->iconZt);
    Find<engine::Sprite>(Content(), "offset/Zt_X2")->SetSpriteName(row->zt1);
    SetText(Content(), "offset/di_X2/ActivityDetails", row->desc);
    const std::string changed = ActivityModifyDataHolder::Instance().GetActivityDes(row->id, row->version);
    // A time text held for this id and version goes before the table's; an empty one means that
    // timeDesc is shown.
    SetText(Content(), "offset/di_X2/ActivityTime/Label", changed.empty() ? row->timeDesc : changed);
}
