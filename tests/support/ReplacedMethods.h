#pragma once

#include "core/ScriptOverride.h"

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <utility>

/// Replaces methods of controllers and views for the length of a test, as scripts do. All others stay as they are:
///
///     ReplacedMethods replaced;
///     replaced.Add("VipLogic", "ShowViewByInt", [&](int32_t tab) { opened = tab; });
///
/// The texts are those of the method's SCRIPT_OVERRIDE. Scripts that start later take its place.
class ReplacedMethods
{
public:
    ReplacedMethods()
        : m_before(ScriptOverride::SetHook(
              {[this](std::string_view className, std::string_view method) { return IsReplaced(className, method); },
               [this](std::string_view className, std::string_view method, const ScriptValue::List& arguments)
               { Call(className, method, arguments); }}))
    {
    }
    ~ReplacedMethods() { ScriptOverride::SetHook(std::move(m_before)); }
    ReplacedMethods(const ReplacedMethods&) = delete;
    ReplacedMethods& operator=(const ReplacedMethods&) = delete;

    template <class F>
    void Add(std::string className, std::string method, F function)
    {
        const ScriptValue value = std::function(std::move(function));
        m_methods[{std::move(className), std::move(method)}] = value.As<ScriptValue::Function>();
        ScriptOverride::AskAgain();
    }

private:
    using Name = std::pair<std::string, std::string>;

    bool IsReplaced(std::string_view className, std::string_view method) const
    {
        return m_methods.contains(Name(className, method)) ||
               (m_before.isReplaced && m_before.isReplaced(className, method));
    }
    void Call(std::string_view className, std::string_view method, const ScriptValue::List& arguments) const
    {
        const auto own = m_methods.find(Name(className, method));
        own != m_methods.end() ? static_cast<void>(own->second(arguments))
                               : m_before.call(className, method, arguments);
    }

    ScriptOverride::Hook m_before;
    std::map<Name, ScriptValue::Function> m_methods;
};
