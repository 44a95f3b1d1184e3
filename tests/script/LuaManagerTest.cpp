/*
 * Checks how LuaManager finds, starts and closes the scripts, and how Lua functions replace C++
 * methods. The loading tests write bundles and a files.txt list into the data or packaged folder,
 * call InitStart and read the log or the notes; the others begin with the fixture's Start. For
 * replaced methods, a table row names a class, a Lua table and its functions, and the macros in
 * LoadGameLogic consult it on each call. Table and manager are shared by the process, so the
 * replacement test closes the manager and pushes an empty table at its end.
 */
#include "script/LuaManager.h"

#include "core/ScriptOverride.h"
#include "script/ClientFunctionToLua.h"
#include "script/ClientTest.h"
#include "script/LuaBridge.h"
#include "script/LuaLoader.h"
#include "support/TableFiles.h"
#include "tables/ConfigMgr.h"

#include <gmock/gmock.h>

class Scripts : public ClientTest
{
};

TEST_F(Scripts, StartFromTheBundlesOfTheList)
{
    PackedAssets::PackBundle(ClientFolders::Data() + "Lua/Lua_UI.assetbundle", {{"UI/Hello.lua", "Note('hello')"}});
    PackedAssets::PackBundle(ClientFolders::Data() + "Lua/Other.assetbundle", {{"Other.lua", "Note('other')"}});
    LuaManager* const manager = AddManager();
    // There is no files.txt yet, so this attempt only logs the missing file. The same manager can
    // be started again once the list exists.
    manager->InitStart();
    EXPECT_EQ(log.Count("!File.Exists: "), 1);

    // This test starts the manager without Start, so the bundle has to bring its own Note and
    // TakeNotes.
    PackedAssets::PackBundle(ClientFolders::Data() + "Lua/Lua.assetbundle", {{"Main.lua", R"(
        function Note(text) notes = (notes or "") .. text end
        function TakeNotes(take) take(notes or "") notes = nil end
        function Main() Note("main") Quillmere.LuaManager.Instance:DoFile("UI/Hello.lua") end)"}});
    // Only a line of the form path|number counts. Both lines for Other are malformed, one without
    // a number and one with a field too many, so Other.lua stays unknown although its bundle
    // exists. The empty line is skipped, and Missing is the one entry that logs an absent file.
    folder.Write("data/VUD/files.txt", "Lua/Lua.assetbundle|0\n\nLua/Other.assetbundle\nLua/Other.assetbundle|0|0\r\n"
                                       "Lua/Lua_UI.assetbundle|0\nLua/Missing.assetbundle|0\n../Lua.assetbundle|0\n");
    manager->InitStart();
    EXPECT_EQ(Notes(), "main") << "Nothing is done for others until the scripts have started";
    EXPECT_EQ(log.Count("[LuaLoader] AddBundle error, file is not exist : "), 1);
    manager->DoFile("UI/Hello.lua");
    EXPECT_EQ(Notes(), "hello");
    // Three names that must not be found: a script whose bundle was not accepted, one without its
    // folder UI, and one that climbs out of the root.
    manager->DoFile("Other.lua");
    manager->DoFile("Hello.lua");
    manager->DoFile("../Main.lua");
    EXPECT_EQ(Notes(), "");
    EXPECT_EQ(log.Count("[Lua] There is no script "), 3);

    manager->CallFunction("UIManager.DoShow", {5});
    EXPECT_EQ(log.Count("The scripts have no function UIManager.DoShow"), 1);
    manager->Close();
    // After Close these calls must still return quietly, because client code may go on calling the
    // manager when the scripts have ended.
    manager->CallFunction("Main");
    manager->DoFile("UI/Hello.lua");
    manager->LuaGC();
    EXPECT_EQ(LuaLoader::KeyOf("Lua/Lua/Lua_Common.assetbundle"), "lua_common");
}

TEST_F(Scripts, PackagedOnesTakeThePlaceOfDamagedOnes)
{
    const std::string main = "function Main() print('started') end";
    PackedAssets::PackBundle(ClientFolders::Packaged() + "Lua/Lua.assetbundle", {{"Main.lua", main}});
    folder.Write("content/files.txt", "Lua/Lua.assetbundle|0\n");
    // Both the bundle and the list in the data folder are cut short, so neither can supply
    // Main.lua. The single "started" shows that the packaged pair was used.
    folder.Write("data/VUD/Lua/Lua.assetbundle", "half a file");
    folder.Write("data/VUD/files.txt", "Lua/Lua.asse");
    AddManager()->InitStart();
    EXPECT_EQ(log.Count("started"), 1) << log.All();
}

TEST_F(Scripts, PackagedOnesAddWhatABadLineHides)
{
    PackedAssets::PackBundle(ClientFolders::Packaged() + "Lua/Lua.assetbundle", {{"Main.lua", "print('packaged')"}});
    PackedAssets::PackBundle(ClientFolders::Packaged() + "Lua/Other.assetbundle", {{"Other.lua", "print('other')"}});
    folder.Write("content/files.txt", "Lua/Lua.assetbundle|0\nLua/Other.assetbundle|0\n");
    PackedAssets::PackBundle(ClientFolders::Data() + "Lua/Lua.assetbundle", {{"Main.lua", "print('main')"}});
    PackedAssets::PackBundle(ClientFolders::Data() + "Lua/New.assetbundle", {{"New.lua", "print('new')"}});
    // The last line is cut off. The two good lines keep their data bundles, so "main" is printed
    // from there, and the packaged list only adds Other, which the bad line would have named.
    folder.Write("data/VUD/files.txt", "Lua/Lua.assetbundle|0\nLua/New.assetbundle|0\nLua/Oth\n");
    LuaManager* const manager = AddManager();
    manager->InitStart();
    manager->DoFile("New.lua");
    manager->DoFile("Other.lua");
    for (const char* line : {"main", "new", "other"})
    {
        EXPECT_EQ(log.Count(line), 1) << line << log.All();
    }
}

TEST_F(Scripts, OfDevelopersTellWhatHasBecomeOfThem)
{
    Start();
    std::string ends;
    const auto end = [&](bool isWell) { ends += isWell ? "well " : "failed "; };
    EXPECT_TRUE(RunScriptFile(scriptFolder.Write("a.lua", "WaitForSeconds(1)"), end));
    EXPECT_TRUE(RunScriptFile(scriptFolder.Write("b.lua", "WaitForFrame() error('expected')"), end));
    // A file that can't be compiled gives false at once and never calls end, so "failed" below
    // comes from b.lua alone.
    EXPECT_FALSE(RunScriptFile(scriptFolder.Write("c.lua", "this is none"), end));
    StepFor(0.5f);
    EXPECT_EQ(ends, "failed ");
    // 0.5 and 0.6 seconds make 1.1, which is past the one second that a.lua waits.
    StepFor(0.6f);
    EXPECT_EQ(ends, "failed well ");
}

TEST_F(Scripts, MayEndThemselves)
{
    Start();
    // The manager is closed while this chunk is still running on it. The chunk must reach its last
    // line, but calls through the manager do nothing and require finds no module, hence the false
    // from pcall.
    Run(R"(
        local manager = Quillmere.LuaManager.Instance
        manager:Close()
        manager:CallFunction("Note", {"never"})
        print("still here", pcall(require, "Other")))");
    EXPECT_EQ(log.Count("still here\tfalse"), 1) << log.All();
    EXPECT_EQ(Notes(), "");
    Step();
}

TEST_F(Scripts, AreCalledEveryFrame)
{
    // AddUpdate returns the function that removes the handler, and the handler calls it from
    // inside its own update. The third step therefore notes nothing. 0.25 and 0.5 are exact in
    // binary, so the comparison with 0.5 holds.
    Start({{"Main.lua", R"(function Main()
        local remove
        remove = Quillmere.LuaManager.Instance:Looper():AddUpdate(function(seconds)
            Note(seconds)
            if seconds == 0.5 then remove() end
        end)
    end)"}});
    Step(0.25f);
    Step(0.5f);
    Step(0.25f);
    EXPECT_EQ(Notes(), "0.25 0.5");
}

TEST(LuaBridge, TheFirstClickExecutorAndTheLastCollectorCount)
{
    std::string trace;
    LuaBridge::SetLuaGcEvent([&] { trace += "a"; });
    LuaBridge::SetLuaGcEvent([&] { trace += "b"; });
    LuaBridge::LuaGC();
    // An empty function takes the collector away. It also keeps LuaBridge from holding a lambda
    // that refers to the local trace after the test.
    LuaBridge::SetLuaGcEvent({});
    LuaBridge::LuaGC();
    EXPECT_EQ(trace, "b");
}

// --- replaced methods

namespace
{

/// Like the screen on which the player chooses his server.
struct LoadGameLogic
{
    std::string number = "1";
    std::string name;
    void SetServerNum(const std::string& text)
    {
        // When a script replaces the method, the macro returns from it here, so the assignment
        // below is skipped and number keeps its old value.
        SCRIPT_OVERRIDE("LoadGameLogic", "SetServerNum", text);
        number = text;
    }
    void SetServerName(const std::string& text)
    {
        SCRIPT_OVERRIDE("LoadGameLogic", "SetServerName", text);
        name = text;
    }
    bool IsReady(int32_t, bool) const
    {
        // The body would return true, so a false result shows that a script took over.
        SCRIPT_OVERRIDE_RESULT("LoadGameLogic", "IsReady", 1, true);
        return true;
    }
};

const std::string Header = "key,Remarks,path,luaFunctions\n";

void Push(const std::string& rows)
{
    PushTable("ClientToLuaFunctionCfg.csv", Header + rows);
}

} // namespace

TEST_F(Scripts, ReplaceTheMethodsThatTheTableNames)
{
    // The last part of the path, Ov, is the name of the Lua table. The list splits at the bars,
    // and the two at its end leave an empty name, which is why Check accepts "" further down.
    const TableFiles tables{{ConfigMgr::Instance().m_ClientToLuaFunctionCfg,
                             Header + "LoadGameLogic,,x/y/Ov,SetServerNum|Refresh|IsReady||\n"}};
    LoadGameLogic logic;
    logic.SetServerNum("2");
    EXPECT_EQ(logic.number, "2") << "no scripts yet";
    Start({{"Main.lua", R"(
        Ov = {SetServerNum = function(text) Note("Ov", text) end, IsReady = function(a, b) Note(a, tostring(b)) return true end}
        Ov2 = {SetServerNum = function(text) Note("Ov2", text) end}
        function Main() end)"}});

    logic.SetServerNum("5");
    logic.SetServerName("five");
    // The script returns true and still the caller gets false: the replacement's answer is not
    // passed on here.
    EXPECT_FALSE(logic.IsReady(1, true));
    EXPECT_EQ(Notes(), "Ov 5 1 true");
    EXPECT_EQ(logic.number, "2");
    EXPECT_EQ(logic.name, "five");
    EXPECT_TRUE(ClientFunctionToLua::Check("LoadGameLogic", ""));
    EXPECT_FALSE(ClientFunctionToLua::Check("Other", "SetServerNum"));
    // Refresh is in the row but not in the Lua table Ov, so the call is logged and nothing runs.
    ClientFunctionToLua::CallLuaFunction("LoadGameLogic", "Refresh", {});
    EXPECT_EQ(log.Count("The scripts have no function Ov.Refresh"), 1);

    Push("LoadGameLogic,,x/y/Ov,SetServerName\n");
    logic.SetServerNum("6");
    logic.SetServerName("six");
    EXPECT_EQ(Notes(), "Ov 6") << "the names of a path are read once";
    EXPECT_EQ(logic.name, "six");
    // A path not seen before has its names read, so from here on Ov2 answers.
    Push("LoadGameLogic,,Ov2,SetServerNum\n");
    logic.SetServerNum("7");
    EXPECT_EQ(Notes(), "Ov2 7");
    // The quote is never closed, so this table can't be read and the rows pushed before it stay in
    // force.
    Push("\"broken");
    logic.SetServerNum("8");
    EXPECT_EQ(Notes(), "Ov2 8");

    LuaManager::Instance()->Close();
    logic.SetServerNum("9");
    EXPECT_EQ(logic.number, "9");
    Push(""); // the tests that follow get a table that can be read
}

TEST(ClientFunctionToLua, ConvertsByTheNameOfTheType)
{
    const auto convert = ClientFunctionToLua::ConvertReturnValue;
    for (const char* type : {"int", "float", "double", "bool", "byte", "char", "uint", "long", "string"})
    {
        // A missing value becomes a value of the named type, while a type name that is not known,
        // such as Int32 below, leaves it as nothing.
        EXPECT_FALSE(convert({}, type).IsNothing()) << type;
    }
    EXPECT_EQ(convert("12", "int").As<int32_t>(), 12);
    EXPECT_EQ(convert(2.5, "long").As<int64_t>(), 2);
    // Too large a number stops at the type's upper limit instead of wrapping round to 44.
    EXPECT_EQ(convert(300, "byte").As<int32_t>(), 255);
    EXPECT_EQ(convert("0.5", "float").As<float>(), 0.5f);
    EXPECT_TRUE(convert("True", "bool").As<bool>());
    EXPECT_EQ(convert(7, "string").As<std::string>(), "7");
    EXPECT_EQ(convert({}, "Int32").IsNothing(), true);
    EXPECT_ANY_THROW(convert("x", "int"));
}
