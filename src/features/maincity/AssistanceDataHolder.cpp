/*
 * Takes the suggestions from the server's sync records and passes them on as a stream. Syn cleans
 * and publishes a new list, while refresh fires the stream with the old one, for when only the
 * ignored suggestions have changed. The end of a battle or a sweep clears those and refreshes;
 * logout publishes an empty list.
 */
#include "maincity/AssistanceDataHolder.h"

#include "battle/BattleEvents.h"
#include "campaign/CopySweepLogic.h"
#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "functional/KeepOpen.h"
#include "maincity/AssistantMgr.h"
#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"

namespace
{

const FRP::EventStream<AssistanceDataHolder::Events>& Stream()
{
    static FRP::EventStream<AssistanceDataHolder::Events> stream;
    return FRP::KeepOpen(stream);
}

/// Listeners ask the helper, who looks at the latest list: that is the new one already.
void Publish(AssistanceDataHolder::Events events)
{
    Stream().Hold(std::move(events));
    Stream().Fire();
}

void OfferAllAgain()
{
    // Cleared before the stream fires, since listeners that ask for the current suggestion would
    // still have the ignored ones skipped.
    UIMainView::AssistantMgr::ResetIgnoreEvents();
    AssistanceDataHolder::refresh();
}

} // namespace

std::string AssistantData::GetParam(Assistant::EventID event) const
{
    const auto found = extraParameters.find(event);
    return found != extraParameters.end() ? found->second : std::string();
}

void AssistanceDataHolder::Init()
{
    // This empties the stream only; the record in the holder isn't touched.
    UIEventMgr::Register(GameMainEvent::OnLogout, [] { Publish({}); });
    UIEventMgr::Register(BattleEvent::FINISH, OfferAllAgain);
    UIEventMgr::Register(CopySweepViewEnum::sweepFinish, OfferAllAgain);
}

bool AssistanceDataHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    const bool isApplied = m_holder.Syn(record);
    if (const std::shared_ptr<AssistantData> data = isApplied ? get() : nullptr)
    {
        // Has to happen before publishing: AssistantMgr uses Invaild to say that there is no
        // suggestion, so such an entry would hide the ones after it.
        data->CheckInvalid();
        Publish(data->assistantEvent);
    }
    return isApplied;
}

FRP::IEventStream<AssistanceDataHolder::Events> AssistanceDataHolder::IDStream()
{
    return Stream();
}

void AssistanceDataHolder::refresh()
{
    Stream().Fire();
}

void NetMsg_Assistance::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::ASSISTANT, DataSynHelper::WrapSynFunc<AssistanceDataHolder>());
}
