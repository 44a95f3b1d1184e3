#pragma once

#include "core/ScriptValue.h"
#include "script/ScriptFields.h"

#include <memory>
#include <optional>
#include <string_view>

struct LuaCore;

/// Keeps a value of the scripts: from their garbage collection, and harmless once the machine is closed. It may be
/// dropped on any thread.
class LuaRef
{
public:
    LuaRef(std::shared_ptr<LuaCore> core, int id) : m_core(std::move(core)), m_id(id) {}
    ~LuaRef();
    LuaRef(const LuaRef&) = delete;
    LuaRef& operator=(const LuaRef&) = delete;

    LuaCore& Core() const { return *m_core; }
    int Id() const { return m_id; }

private:
    const std::shared_ptr<LuaCore> m_core;
    const int m_id;
};

/// A table of the scripts. Passed back to them, it is the same table. What fails in them is logged with its traceback.
class LuaTable
{
public:
    explicit LuaTable(std::shared_ptr<const LuaRef> ref) : m_ref(std::move(ref)) {}

    ScriptValue Get(std::string_view key) const;
    /// Calls the function of that name with exactly these arguments. Nothing when there is none or it fails, else all
    /// its results.
    std::optional<ScriptValue::List> Call(std::string_view function, const ScriptValue::List& arguments) const;

    /// The elements from 1 on, with nothing where it has nil in between.
    ScriptValue::List Items() const;
    ScriptPairs Pairs() const;

    bool IsSame(const LuaTable& other) const;
    bool HasMetatable(const LuaTable& metatable) const;

    const LuaRef& Reference() const { return *m_ref; }

private:
    std::shared_ptr<const LuaRef> m_ref;
};
