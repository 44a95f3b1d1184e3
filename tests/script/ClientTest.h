#pragma once

#include "core/AppFacade.h"
#include "core/ClientFolders.h"
#include "core/CoreHooks.h"
#include "script/ClientTypes.h"
#include "script/LuaManager.h"
#include "script/ScriptType.h"
#include "support/HostTest.h"
#include "support/LogLines.h"
#include "support/PackedAssets.h"
#include "support/TestFolder.h"

#include <utility>

/// The client's scripts with their manager. What they write with Note(...) is kept, the values parted by blanks.
class ClientTest : public HostTest
{
protected:
    ClientTest()
    {
        CoreHooks::Instance() = CoreHooks(); // the list of scripts is in clear
        ScriptTypes::Describe({DescribeEngine, DescribeWidgets, DescribeCore, DescribeViews, DescribeScriptLayer});
    }

    /// Puts the scripts into a bundle of the data folder and starts "Main.lua" from there.
    void Start(PackedAssets::Files scripts = {})
    {
        if (scripts.empty() || scripts.front().first != "Main.lua")
        {
            scripts.insert(scripts.begin(), {"Main.lua", "function Main() end"});
        }
        scripts.front().second = "function Note(...) notes = (notes and notes .. ' ' or '') .. "
                                 "table.concat({...}, ' ') end "
                                 "function TakeNotes(take) take(notes or '') notes = nil end " +
                                 scripts.front().second;
        PackedAssets::PackBundle(ClientFolders::Data() + "Lua/Lua.assetbundle", scripts);
        folder.Write("data/VUD/files.txt", "Lua/Lua.assetbundle|0\n");
        AddManager()->InitStart();
    }
    static LuaManager* AddManager()
    {
        return GameFramework::AppFacade::Instance().AddManager<LuaManager>(GameFramework::ManagerName::Lua);
    }

    /// Runs a script as the developers' ones run, and gives the notes.
    std::string Run(const std::string& source)
    {
        RunScriptFile(scriptFolder.Write("test.lua", source));
        return Notes();
    }
    std::string Notes()
    {
        std::string notes;
        LuaManager::Instance()->CallFunction(
            "TakeNotes", {std::function<void(std::string)>([&](const std::string& text) { notes = text; })});
        return notes;
    }

    LogLines log;
    const TestFolder scriptFolder;
};
