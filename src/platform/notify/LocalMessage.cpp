#include "platform/notify/LocalMessage.h"

#include "core/SafeRun.h"
#include "engine/phone/Phone.h"
#include "tables/Notifications/NotificationCfg.h"

#include <utility>

namespace
{

using Reminder = CONFIG_Notifications::NotificationCfg;

void CallAlarms(std::string_view method, engine::Phone::Arguments arguments)
{
    SafeRun("setting the phone's reminders",
            [&] { engine::Phone::Call("com.quillmere.AlarmSetter", method, std::move(arguments)); });
}

} // namespace

COMPONENT_TYPE(LocalMessage) {}

void LocalMessage::OnWake()
{
    CancelAll(); // what the last run has left
}

void LocalMessage::OnApplicationPaused(bool paused)
{
    paused ? NotifyAll() : CancelAll();
}

void LocalMessage::NotifyAll()
{
    for (const auto& row : Reminder::CorrectCfg())
    {
        CallAlarms("ShowNotification", {row->id, row->Hour, row->Min, row->Sec, row->title, row->content, true});
    }
}

void LocalMessage::CancelAll()
{
    for (const auto& row : Reminder::CorrectCfg())
    {
        CallAlarms("ClearNotification", {row->id});
    }
}
