#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_Notifications
{

enum class NotificationType : int32_t
{
    Client = 0,
    Server = 1, // never scheduled by the client
};
ENUM_NAMES(NotificationType, Client, Server)

/// A daily notification that the client puts on the phone's schedule.
struct NotificationCfg : GeneratedTable<NotificationCfg, int32_t>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/Notifications/NotificationCfg.csv", .capacity = 6, .key = "id"};
    int32_t id = 0;
    NotificationType notifyType{};
    std::string alarmTime;
    std::string content;
    int32_t priority = 0;
    std::string title;

    /// Time of day of the alarm; zeros when there is none.
    int32_t Hour = 0;
    int32_t Min = 0;
    int32_t Sec = 0;
    /// Whether the client schedules the row.
    bool IsValid = false;

    /// The rows to schedule: of those with the same alarm text only the ones of the smallest priority number.
    static std::vector<Pointer> CorrectCfg();

    void WhenConstructed();

private:
    bool ParseTime();
};
RECORD_FIELDS(NotificationCfg, id, notifyType, alarmTime, content, priority, title)

} // namespace CONFIG_Notifications
