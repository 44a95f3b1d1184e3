#include "guild/GroupCountView.h"

#include "engine/ui/Label.h"
#include "util/TimeUtil.h"

COMPONENT_TYPE(GroupCountView) {}

void GroupCountView::InitReactiveEvents()
{
    OnCancelDismiss = Clicks("offset/Button1");
    OnClose = Clicks("offset/Button2");
}

void GroupCountView::UpdateDataAndUI(const GroupCountViewData& data)
{
    Find<Label>("offset/Label")->SetText(TimeUtil::GetCDTime(data.dismissLeftTime));
}
