#pragma once

#include "core/ScriptValue.h"
#include "engine/scene/Routine.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace engine
{
class Component;
}
struct LuaCore;

/// The scripts' machine with its modules. Scripts find every described type under its namespace path, such as
/// engine.Label, and these functions:
///
///     print(...)                      writes to the log
///     StartCoroutine(function, ...)   runs a function that may wait; gives an engine.RoutineHandle
///     WaitForSeconds(seconds), WaitForFrame(), WaitUntil(condition)
///     IsNil(value)                    whether it is nil or an object that is gone
///
/// They have neither files nor other programs: what they keep goes through the client. What fails in a script is logged
/// with its traceback, and the game goes on.
class LuaState
{
public:
    /// The source of a script by its path without the ending; nothing when there is none.
    using Loader = std::function<std::optional<std::string>(const std::string& path)>;

    /// Functions that wait run as routines of the host.
    LuaState(engine::Component& host, Loader loader);
    ~LuaState();

    /// Runs a script that the loader finds. False when it is missing or fails.
    bool DoFile(const std::string& name);
    bool Run(std::string_view source, const std::string& name);
    /// Told whether all went well.
    using Ended = std::function<void(bool)>;
    /// The same for one that may wait; false when it can't be read as a script.
    bool RunAsRoutine(std::string_view source, const std::string& name, Ended ended = {});

    /// By its name, or by a path through tables: "UIManager.DoShow". Nothing when there is none.
    ScriptValue GetGlobal(std::string_view path) const;
    void SetGlobal(const std::string& name, const ScriptValue& value);
    /// Calls such a function; a missing one is logged.
    void CallFunction(std::string_view path, const ScriptValue::List& arguments);

    void CollectGarbage();

    /// Drops the value, usually the last pointer to this machine, once no script runs any more.
    void DropWhenIdle(std::shared_ptr<void> value);

private:
    void OpenModules();
    void PublishTypes();
    ScriptValue Compile(std::string_view source, const std::string& name);
    engine::RoutineHandle StartRoutine(const ScriptValue& function, const ScriptValue::List& arguments,
                                       Ended ended = {});

    const std::shared_ptr<LuaCore> m_core;
    const engine::Ref<engine::Component> m_host;
    const Loader m_loader;
};
