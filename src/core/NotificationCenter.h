#pragma once

#include "core/RemovalAction.h"
#include "core/ScriptValue.h"
#include "util/EnumNames.h"

#include <functional>
#include <stdexcept>
#include <type_traits>
#include <utility>

/// What the main city and the role messages tell each other.
enum class eNotification : int32_t
{
    None,
    Update_Bag,
    Update_RoleList,
    Trigger_Store,
    Main_Scene_Switch,
    BackToMainCity,
    SlideMenuDeptyChange,
    Trigger_Guide,
    Hide_Guide,
    Update_Role,
    Guide_Click_Build,
    POWER_CHANGE,
};
ENUM_NAMES(eNotification, None, Update_Bag, Update_RoleList, Trigger_Store, Main_Scene_Switch, BackToMainCity,
           SlideMenuDeptyChange, Trigger_Guide, Hide_Guide, Update_Role, Guide_Click_Build, POWER_CHANGE)

/// Observers of notifications by number. Observers of one notification may take different arguments.
class NotificationCenter
{
public:
    /// Calls the observer at each such notification until the result is called.
    template <class F>
    static RemovalAction AddObserver(eNotification notification, F observer)
    {
        return Add(notification, Matched(std::function(std::move(observer))));
    }

    /// Calls every observer that takes exactly these arguments. The others, and those that fail, are logged.
    static void PostObserver(eNotification notification, const ScriptValue::List& arguments = {});

private:
    using Observer = std::function<void(const ScriptValue::List&)>;

    static RemovalAction Add(eNotification notification, Observer observer);

    template <class... Args>
    static Observer Matched(std::function<void(Args...)> observer)
    {
        return [observer = std::move(observer)](const ScriptValue::List& arguments)
        { Call(observer, arguments, std::index_sequence_for<Args...>()); };
    }
    template <class... Args, size_t... I>
    static void Call(const std::function<void(Args...)>& observer, const ScriptValue::List& arguments,
                     std::index_sequence<I...>)
    {
        if (arguments.size() != sizeof...(Args) || !(arguments[I].template Is<std::decay_t<Args>>() && ...))
        {
            throw std::invalid_argument("发送消息错误：参数不匹配！");
        }
        observer(arguments[I].template As<std::decay_t<Args>>()...);
    }
};
