/*
 * Counts down, second by second, to the moment a guild is dismissed. showView puts the remaining
 * seconds into the stream in DismissCount, starts a timer on DismissTimeCnt and opens the window
 * on that stream; each tick then fires a new value for the window to draw. The timer's removal
 * sits in eachSecond, and closing the window, hiding it or reaching zero runs it.
 */
#include "guild/GroupCountLogic.h"

#include "core/PSingleton.h"
#include "core/ScriptOverride.h"
#include "functional/RealTimeCounter.h"
#include "guild/GroupBaseDataHolder.h"
#include "guild/GroupCountView.h"
#include "guild/GroupMainLogic.h"
#include "guild/NetMsg_GroupBase.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "ui/UIMsgTips.h"
#include "util/TimeUtil.h"

namespace
{

struct DismissCount
{
    FRP::EventStream<GroupCountViewData> data;
    RemovalActions eachSecond;
};

DismissCount& Count()
{
    return DefaultSingletonPool::Get<DismissCount>();
}

void InitCountView(GroupCountView& view)
{
    view.OnCancelDismiss.Subscribe(GroupCountLogic::reqCancelDismiss);
    view.OnClose.Subscribe(
        []
        {
            Count().eachSecond.Run();
            GroupMainLogic::HideGroupView();
        });
}

} // namespace

void GroupCountLogic::showView()
{
    SCRIPT_OVERRIDE("GroupCountLogic", "showView");
    const auto guild = GroupBaseDataHolder::Instance().get();
    const int64_t left = guild ? guild->DismissLeftTime() / TimeUtil::ONE_SECOND_MILLIS : 0;
    Count().data.Hold({static_cast<int32_t>(left)});
    // Showing twice would otherwise leave two timers, both taking seconds off the same value.
    Count().eachSecond.Run();
    Count().eachSecond += MultiTasks::RealTimeCounter::Subscribe(DismissTimeCnt, TimeUtil::ONE_SECOND_MILLIS);
    // The first tick comes at once, and after the subscription, so that a count already over can
    // stop the timer: 90500 ms are held as 90 and first fired as 89.
    DismissTimeCnt();
    GroupCountView::Show(Count().data, InitCountView);
}

void GroupCountLogic::hideCountView()
{
    Count().eachSecond.Run();
    GroupCountView::Close();
}

void GroupCountLogic::DismissTimeCnt()
{
    SCRIPT_OVERRIDE("GroupCountLogic", "DismissTimeCnt");
    const int32_t left = Count().data.Sample().dismissLeftTime - 1;
    Count().data.Fire({left});
    if (left < 1)
    {
        Count().eachSecond.Run();
    }
}

void GroupCountLogic::reqCancelDismiss()
{
    NetMsg_GroupBase::Send(NetMsg_GroupBase::getCommonReqMsg(groupproto::CANCEL_DISMISS_THE_GROUP_TYPE),
                           [](const groupproto::GroupBaseMgrCommonRspMsg& reply)
                           {
                               UIMsgTips::ShowText(reply.tipmsg());
                               hideCountView();
                           });
}
