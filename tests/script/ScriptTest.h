#pragma once

#include "script/LuaState.h"
#include "support/HostTest.h"
#include "support/LogLines.h"

#include <map>

/// A machine whose scripts are texts in the test, by path without ending.
class ScriptTest : public HostTest
{
protected:
    /// Runs a script that calls Note(...) and gives what it noted, the values parted by blanks.
    std::string Run(const std::string& source)
    {
        lua.SetGlobal("Note", ScriptValue::Function(
                                  [this](const ScriptValue::List& values) -> ScriptValue
                                  {
                                      for (const ScriptValue& value : values)
                                      {
                                          notes += (notes.empty() ? "" : " ") + TextOf(value);
                                      }
                                      return {};
                                  }));
        lua.Run("local source = ... " + source, "test");
        return TakeNotes();
    }
    std::string TakeNotes() { return std::exchange(notes, {}); }

    LogLines log;
    std::map<std::string, std::string> files;
    LuaState lua{*host, [this](const std::string& path)
                 {
                     const auto found = files.find(path);
                     return found == files.end() ? std::nullopt : std::optional(found->second);
                 }};
    std::string notes;

private:
    std::string TextOf(const ScriptValue& value) const
    {
        return lua.GetGlobal("tostring").As<ScriptValue::Function>()({value}).As<std::string>();
    }
};
