#include "platform/notify/LocalMessage.h"

#include "core/SafeRun.h"
#include "engine/phone/Phone.h"
#include "tables/Notifications/NotificationCfg.h"

#include <utility>

namespace
{

void CallAlarms(std::string_view method, engine::Phone::Arguments arguments)
{
    SafeRun("setting the phone's reminders",
            [&] { engine::Phone::Call("com.quillmere.AlarmSetter", method, std::move(arguments)); });
}

} // namespace

COMPONENT_TYPE(LocalMessage) {}

void LocalMessage::OnWake()
{
    m_reminders = CONFIG_Notifications::NotificationCfg::CorrectCfg();
    CancelAll(); // what the last run has left
}

void LocalMessage::OnApplicationPaused(bool paused)
{
    paused ? NotifyAll() : CancelAll();
}

void LocalMessage::NotifyAll() const
{
    for (const auto& row : m_reminders)
    {
        CallAlarms("ShowNotification", {row->id, row->Hour, row->Min, row->Sec, row->title, row->content, true});
    }
}

void LocalMessage::CancelAll() const
{
    for (const auto& row : m_reminders)
    {
        CallAlarms("ClearNotification", {row->id});
    }
}
