/*
 * Exercises the bridge between C++ values and Lua on a bare LuaState, without the client around
 * it. The types below are described to ScriptTypes once, before the tests run; after that a test
 * puts values into globals or calls a Lua function, and Run returns what the chunk noted. Errors
 * in a chunk don't reach the test as exceptions but end up in the log, so many tests count log
 * lines. The later tests cover coroutines, modules, Protocol Buffers messages and the guards
 * against endless recursion and endless loops.
 */
#include "script/LuaState.h"

#include "engine/scene/SceneObject.h"
#include "script/ClientTypes.h"
#include "script/LuaWatch.h"
#include "script/Protobuf.h"
#include "script/ScriptClass.h"
#include "script/ScriptTest.h"

#include <atomic>
#include <gtest/gtest.h>
#include <utility>

using engine::SceneObject;

namespace
{

struct Item
{
    std::string id = "602001";
    int64_t experience = 0;
    std::vector<int32_t> stars;
};
RECORD_FIELDS(Item, id, experience, stars)

struct Hero
{
    std::string name = "哪吒";
    float power = 1.5f;
    std::optional<std::string> title;
    // Shared pointers let a script change the very item that C++ holds; the test of records relies
    // on it.
    std::vector<std::shared_ptr<Item>> items{std::make_shared<Item>()};
    std::map<int32_t, std::string> slots{{1, "weapon"}};
};
RECORD_FIELDS(Hero, name, power, title, items, slots)

/// Can't be copied, so scripts have it only while it is lent to them.
struct Battle
{
    Battle() = default;
    Battle(const Battle&) = delete;
    int32_t Round() const { return round; }
    int32_t round = 3;
};

struct Counter
{
    static Counter& Instance()
    {
        // Never deleted, so a reference held by a script can't outlive it. Its count also lasts
        // from test to test, and the 5 expected below needs a counter that nobody else has added
        // to.
        static Counter* counter = new Counter;
        return *counter;
    }
    int32_t count = 0;
    int32_t Add(int32_t by) { return count += by; }
    std::string Add(const std::string& text, const std::vector<int32_t>& list) const
    {
        return text + std::to_string(list.size());
    }
    void Fail() const { throw std::runtime_error("no such counter"); }
};

void DescribeTestTypes()
{
    ScriptClass<Battle>("Quillmere.Battle").Method("Round", &Battle::Round);
    ScriptClass<Counter>("Quillmere.Counter")
        .Instance("Instance", &Counter::Instance)
        .Constructor<>()
        .Field("count", &Counter::count)
        .Method("Add", static_cast<int32_t (Counter::*)(int32_t)>(&Counter::Add))
        .Method("Add", static_cast<std::string (Counter::*)(const std::string&, const std::vector<int32_t>&) const>(
                           &Counter::Add))
        .Method("Fail", &Counter::Fail);
}

// The comma expression turns the call into the initial value of a constant, so the types are
// described while the program loads, before a test needs them.
const bool described = (ScriptTypes::Describe({DescribeEngine, DescribeProtobuf, DescribeTestTypes}), true);

} // namespace

class Lua : public ScriptTest
{
};

TEST_F(Lua, ReadsAndChangesRecords)
{
    const auto hero = std::make_shared<Hero>();
    lua.SetGlobal("hero", hero);
    // Lua counts lists from 1, so items[1] is element 0 of the vector, while slots[1] is the map's
    // own key 1. The empty optional reads as nil.
    EXPECT_EQ(Run("Note(hero.name, hero.power, hero.title, hero.items[1].id, hero.slots[1])"),
              "哪吒 1.5 nil 602001 weapon");
    // Assigning a Lua table replaces the whole map: the entry for key 1 is gone afterwards and
    // only 3 remains.
    Run("hero.title = 'prince'; hero.power = 2; hero.slots = {[3] = 'ring'} hero.items[1].stars = {1, 2}");
    EXPECT_EQ(hero->title, "prince");
    EXPECT_EQ(hero->power, 2);
    EXPECT_EQ(hero->slots, (std::map<int32_t, std::string>{{3, "ring"}}));
    EXPECT_EQ(hero->items[0]->stars, (std::vector<int32_t>{1, 2})) << "the same item, not a copy";

    // The same hero through a pointer to const: reading works, while setting a field is refused
    // and logged.
    lua.SetGlobal("row", std::shared_ptr<const Hero>(hero));
    EXPECT_EQ(Run("Note(row.name) row.name = 'x'"), "哪吒");
    EXPECT_EQ(hero->name, "哪吒") << "a row of a table";
    EXPECT_EQ(log.Count("name can't take this value"), 1);
    EXPECT_EQ(Run("hero.nmae = 'x'"), "");
    EXPECT_EQ(log.Count("Quillmere.Hero has no nmae that can be set"), 1) << log.All();
}

TEST_F(Lua, KeepsWhatPassesThroughTheClient)
{
    std::vector<ScriptValue> kept;
    lua.SetGlobal("Keep", ScriptValue::Function(
                              [&](const ScriptValue::List& values) -> ScriptValue
                              {
                                  kept.insert(kept.end(), values.begin(), values.end());
                                  return {};
                              }));
    // 9007199254740993 is 2^53 + 1, which a double can't hold; passing through one would give
    // ...992. The LL suffix makes it a 64-bit integer in LuaJIT, and it has to come back as one.
    Run("table1, function1 = {a = 1}, function() return 7 end Keep(table1, function1, 9007199254740993LL, nil)");
    lua.SetGlobal("table2", kept[0]);
    lua.SetGlobal("function2", kept[1]);
    lua.SetGlobal("long", kept[2]);
    EXPECT_EQ(Run("Note(table1 == table2, function1 == function2, long)"), "true true 9007199254740993LL");
    EXPECT_EQ(kept[1].As<std::function<int32_t()>>()(), 7);
    EXPECT_EQ(kept[2].As<int64_t>(), 9007199254740993);

    SceneObject* const button = SceneObject::Create("Button");
    lua.SetGlobal("a", button);
    lua.SetGlobal("b", button);
    // Two globals set from one pointer must be the same key in a Lua table, or t[b] would be nil.
    EXPECT_EQ(Run("local t = {[a] = 5} Note(t[b], a == b, IsNil(a))"), "5 true false");
    button->DestroyAtOnce();
    // Lua may keep a reference to an object that the scene has destroyed. IsNil tells so, and a
    // method call logs an error instead of touching freed memory.
    EXPECT_EQ(Run("Note(IsNil(a)) a:SetActive(true)"), "true");
    EXPECT_EQ(log.Count("this is no engine.SceneObject, or it is gone"), 1) << log.All();
}

TEST_F(Lua, CallsMethodsByTheirArguments)
{
    // c counts on its own: 2 after Add(2), then 9 by assignment. The shared Instance goes from 0
    // to 5, and neither changes the other.
    EXPECT_EQ(Run("local c = Quillmere.Counter() Note(c:Add(2), c:Add('a', {1, 2}), c.count) c.count = 9 "
                  "Quillmere.Counter.Instance:Add(5) Note(c:Add(0), Quillmere.Counter.Instance.count)"),
              "2 a2 2 9 5");
    // For a wrong call to Add the message speaks of the overload with a string and a list, the one
    // described last.
    for (const auto& [source, error] : std::map<std::string, std::string>{
             {"Quillmere.Counter():Add({})", "test:1: argument 1 is no string"},
             {"Quillmere.Counter():Add('a', 'b', 'c')", "3 arguments where 2 are wanted"},
             {"Quillmere.Counter():Fail()", "no such counter"},
             {"Quillmere.Counter():Sub()", "Quillmere.Counter has no Sub"},
             {"Quillmere.Counter.Sub()", "Quillmere.Counter has no static Sub"},
             {"Quillmere.Battle()", "can't be made by a script"},
         })
    {
        Run(source);
        EXPECT_EQ(log.Count(error), 1) << source << "\n" << log.All();
        EXPECT_EQ(log.Count("stack traceback"), 1);
        log.Clear();
    }
}

TEST_F(Lua, WhatIsLentIsGoodForTheCallOnly)
{
    Run("function Take(battle) kept = battle Note(battle:Round()) end");
    const Battle battle;
    // Battle can't be copied, so Lua gets a reference to the local object that ends with this
    // call. The script keeps it in a global on purpose, to show that it is dead afterwards.
    lua.CallFunction("Take", {ScriptValue(battle)});
    EXPECT_EQ(TakeNotes(), "3");
    EXPECT_EQ(Run("Note(IsNil(kept)) kept:Round()"), "true");
    EXPECT_EQ(log.Count("this is no Quillmere.Battle, or it is gone"), 1) << log.All();
}

TEST_F(Lua, WorksOnTheScene)
{
    EXPECT_EQ(Run(R"(
        local object = engine.SceneObject.Create("a")
        local child = engine.SceneObject.Create("b", object)
        child:SetLocalPosition(engine.Vec3(1, 2, 3) * 2)
        Note(object:FindChild("b"):LocalPosition(), object:ChildCount(), object:FindChild("c"), child:Path())
        Note(#object:Children(), child:Parent() == object))"),
              "(2, 4, 6) 1 nil a/b 1 true");
}

TEST_F(Lua, WaitsWithoutStoppingTheGame)
{
    // A coroutine runs at once up to its first wait, which is why "start" is noted before "on".
    EXPECT_EQ(Run(R"(
        StartCoroutine(function(name)
            Note(name)
            WaitForSeconds(1)
            Note("later")
            WaitUntil(function() return ready end)
            Note("ready")
            error("oh")
        end, "start")
        Note("on"))"),
              "start on");
    // 0.9 seconds are too few for the wait of one second; the next 0.2 make 1.1.
    StepFor(0.9f);
    EXPECT_EQ(TakeNotes(), "");
    StepFor(0.2f);
    EXPECT_EQ(TakeNotes(), "later");
    Run("ready = true");
    Step();
    Step();
    EXPECT_EQ(TakeNotes(), "ready");
    // An error after a wait has no caller left to catch it, so it must be logged together with its
    // traceback.
    EXPECT_EQ(log.Count("oh\nstack traceback"), 1) << log.All();
}

TEST_F(Lua, FindsModules)
{
    // Keys have slashes and no extension: require turns the dot of UI.Hello into a slash, and
    // DoFile drops ".lua".
    files["UI/Hello"] = "return {text = 'hello'}";
    files["Broken"] = "this is no Lua";
    // bor(1, 2) is 3, and lpeg answers with the position after the match, 2. The cut-off JSON
    // gives nil from cjson.safe instead of an error. io, os.execute and ffi are withheld from
    // scripts; the extra parentheses keep only the false of pcall.
    EXPECT_EQ(Run(R"(
        Note(require("UI.Hello").text, require("bit").bor(1, 2), require("lpeg").match(require("lpeg").P("a"), "ab"))
        Note(require("cjson").encode({a = 1}), require("cjson.safe").decode("{"), type(require("socket.core").tcp))
        Note(io, os.execute, (pcall(require, "ffi"))))"),
              "hello 3 2 {\"a\":1} nil function nil nil false");
    EXPECT_FALSE(lua.DoFile("Broken.lua"));
    EXPECT_FALSE(lua.DoFile("../Hello.lua"));
    EXPECT_EQ(log.Count("Broken.lua:1:"), 1) << log.All();
}

TEST_F(Lua, BuildsMessages)
{
    // The second entry sends only synType. Its version reads as nil, but synOpType reads as 1 and
    // SynData as empty. The lone byte 255 announces a further byte that never comes, so decoding
    // gives nil.
    EXPECT_EQ(Run(R"(
        local pb = require("pb")
        local bytes = pb.encode("DataSyn.MsgDataSynList", {msgDataSyn = {{synType = 30, version = 5}, {synType = 42}}})
        local list = pb.decode("DataSyn.MsgDataSynList", bytes)
        local first, second = unpack(list.msgDataSyn)
        Note(#list.msgDataSyn, first.version, second.synType, second.version, second.synOpType, #second.SynData)
        Note(pb.enum("MsgDef.Command", "MSG_ROLE"), pb.decode("DataSyn.MsgDataSynList", "\255"))
        pb.encode("DataSyn.MsgDataSynList", {other = 1}))"),
              "2 5 42 nil 1 0 105 nil");
    EXPECT_EQ(log.Count("DataSyn.MsgDataSynList has no field other"), 1) << log.All();
}

TEST_F(Lua, EndlessCallsBetweenScriptsAndClientFail)
{
    // Raise and Hear call each other through C++, and the nesting is stopped at about 100. The
    // error has to end the whole chain: if only the deepest call failed, each level would go on to
    // its second Raise, and the calls would double with every level, to about 2^100.
    lua.SetGlobal("Raise", std::function<void()>([this] { lua.CallFunction("Hear", {}); }));
    Run(R"(
        depth = 0
        function Hear()
            depth = depth + 1
            Raise()
            Raise() -- which would go on for ever, if only the deepest call failed
        end
        Raise())");
    EXPECT_EQ(Run("Note(depth > 90 and depth < 110)"), "true");
    EXPECT_EQ(log.Count("call each other without end"), 1) << log.All();
}

TEST_F(Lua, AScriptThatHoldsTheGameIsNamed)
{
    // Limit and handler are shared by the process, so both are put back at the end. The handler
    // also refers to the local isTold, which is gone after the test.
    const auto limit = LuaWatch::limit.exchange(std::chrono::milliseconds(50));
    std::atomic<bool> isTold = false;
    const auto whenHeld = std::exchange(LuaWatch::whenHeld, [&] { isTold = true; });
    lua.SetGlobal("IsTold", std::function<bool()>([&] { return isTold.load(); }));
    // The loop ends only when the handler has set the flag, so returning at all shows that the
    // watch acted while the script was still busy.
    EXPECT_TRUE(lua.Run("while not IsTold() do end", "UI/Slow.lua"));
    EXPECT_EQ(log.Count("UI/Slow.lua has held the game"), 1) << log.All();
    LuaWatch::limit = limit;
    LuaWatch::whenHeld = whenHeld;
}
