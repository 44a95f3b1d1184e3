/*
 * Shows the time left before a dismissal, offers clicks to cancel it or to close, and hides itself
 * once a sync leaves no guild or no dismissal time.
 */
#include "guild/GroupCountView.h"

#include "engine/ui/Label.h"
#include "guild/GroupBaseDataHolder.h"
#include "net/DataSynHelper.h"
#include "util/TimeUtil.h"

COMPONENT_TYPE(GroupCountView) {}

void GroupCountView::InitReactiveEvents()
{
    OnCancelDismiss = Clicks("offset/Button1");
    OnClose = Clicks("offset/Button2");
}

void GroupCountView::AfterShowView()
{
    const auto hideWhenOver = [] // another leader may have kept the guild, or it has ended
    {
        // Fetched inside the callback, so that a sync is judged by the guild as it is then.
        const auto guild = GroupBaseDataHolder::Instance().get();
        if (!guild || guild->dismissTime == 0)
        {
            GroupCountLogic::hideCountView();
        }
    };
    untilHidden += DataSynHelper::WhenSynced<GroupBaseDataHolder>(hideWhenOver);
}

void GroupCountView::UpdateDataAndUI(const GroupCountViewData& data)
{
    Find<Label>("offset/Label")->SetText(TimeUtil::GetCDTime(data.dismissLeftTime));
}
