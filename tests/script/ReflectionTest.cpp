/*
 * Checks the reflection tool that scripts use to find types, members and overloads by name and to
 * call what is otherwise not visible to them. The fixture describes a few sample types, starts a
 * client whose main script puts the tool into the global tool, and the tests then either ask the
 * tool natively or run script texts and compare what they noted and logged. The types have to be
 * described before the client starts.
 */
#include "engine/scene/Component.h"
#include "script/ClientTest.h"
#include "script/LuaReflectionTool.h"
#include "script/ReflectionSamples.h"
#include "script/ScriptClass.h"

#include <map>

namespace
{

struct Level1
{
    int32_t secret = 1;
};
struct Level2 : Level1
{
};
struct Level3 : Level2
{
};
struct Level4 : Level3
{
};

struct Listed
{
    std::string text;
};
RECORD_FIELDS(Listed, text)

void DescribeLevels()
{
    ScriptClass<Listed>("Quillmere.Listed");
    // Only Level1 describes secret, so a lookup has to climb the Inherits chain: two steps from
    // Level3, three from Level4. The tests expect the first to succeed and the second to fail,
    // which fixes how far up the tool looks.
    ScriptClass<Level1>("Quillmere.Level1").Field("secret", &Level1::secret).Hidden();
    ScriptClass<Level2>("Quillmere.Level2").Inherits<Level1>();
    ScriptClass<Level3>("Quillmere.Level3").Inherits<Level2>();
    ScriptClass<Level4>("Quillmere.Level4").Inherits<Level3>();
}

} // namespace

class Reflection : public ClientTest
{
protected:
    Reflection()
    {
        ScriptTypes::Describe({DescribeLevels});
        // The assignment has no local, which makes tool a global that the script texts of the
        // tests can use.
        Start({{"Main.lua", "tool = Quillmere.LuaReflectionTool.Instance function Main() end"}});
    }
};

TEST_F(Reflection, FindsTypesAndMembers)
{
    const LuaReflectionTool& tool = LuaReflectionTool::Instance();
    EXPECT_EQ(tool.GetType("int"), ScriptTypeOf<int32_t>());
    EXPECT_EQ(tool.GetType("DataTest"), ScriptTypeOf<DataTest>());
    // A type is found by its short name as well as by its full one, and both give the same
    // description.
    EXPECT_EQ(tool.GetType("Quillmere.DataTest"), ScriptTypeOf<DataTest>());
    EXPECT_EQ(tool.GetType("NoSuchType"), nullptr);
    EXPECT_TRUE(tool.GetField(tool.GetType("Level3"), "secret"));
    EXPECT_FALSE(tool.GetField(tool.GetType("Level4"), "secret")) << "too many levels up";
    // A method that scripts may use is not enough here: this lookup of DoAction with 1 as its last
    // argument has to come back empty rather than fail.
    EXPECT_FALSE(tool.GetMethodInfo(tool.GetType("DataTest"), "DoAction", 1));
    EXPECT_EQ(tool.GetTypeByMethodParm("ReflectionToolTest1", "Test", 1, 1), ScriptTypes::Find("engine.SceneObject"));
    EXPECT_EQ(tool.CreateListType("int"), ScriptTypeOf<std::vector<int32_t>>());
    // A number without a member gives nothing instead of an error, whether the type is a class
    // like DataTest or an enum that has no member 3.
    EXPECT_TRUE(tool.GetEnumMemberByInt("DataTest", 0).IsNothing());
    EXPECT_TRUE(tool.GetEnumMemberByInt("eReflectionToolTest1", 3).IsNothing());
}

TEST_F(Reflection, CallsWhatScriptsDontSee)
{
    const std::string sample = "local name, one = 'ReflectionToolTest1', Quillmere.ReflectionToolTest1.instance ";
    // The notes come in the order of the calls: 100 from Test, ss from testStr, 11 as the name of
    // data1, and last the text that DoAction hands to the function set as actionTest. The calls
    // without a Note are checked by their log lines below.
    EXPECT_EQ(Run(sample + R"(
        Note(tool:CallInstanceMethodOverload(name, "instance", "Test", 1, true, {5, nil, "more"}, {"string", "nil", "string"}))
        Note(tool:GetStaticObject(name, "testStr", false, "string"), tool:GetObjectProperty(one, name, "data1", true, "").name)
        tool:CallInstanceMethod(name, "instance", "TestPrivate", true, {}, {})
        tool:CallObjectMethod(one, name, "TestEnum", {"0"}, {"int"})
        local data = tool:CreateObjectWithParm("DataTest", {"b"}, {"string"})
        tool:SetObjectProperty(data, "DataTest", "name11", true, 12, "string")
        tool:CallObjectMethod(one, name, "TestList", {{data, one.data1}}, {"List"})
        tool:CallInstanceGenericMethod(one, name, "TestGeneric", {"7", "a", 1, 2}, {"int", "string"}, {"int", "int"})
        data.actionTest = function(text) Note(text) end
        data:DoAction())"),
              "100 ss 11 ssssssssssssss");
    // The nil in the argument list of Test keeps its place and arrives as none. TestEnum turns the
    // text 0 into the member AAA. The two TestList lines come from one call: 12 is the name set on
    // the new object, 11 that of data1.
    for (const char* line : {"Test 5 none more", "TestPrivate", "TestEnum AAA", "TestList 12", "TestList 11",
                             "TestGeneric int string 7 a 1 2"})
    {
        EXPECT_EQ(log.Count(line), 1) << line << "\n" << log.All();
    }
}

TEST_F(Reflection, FailsWithAnErrorOfTheScript)
{
    // Each script is paired with a part of the error it has to cause. Test is called without
    // argument types, which leaves its overload open, hence "say which".
    const std::map<std::string, std::string> faults = {
        {"tool:CallStaticMethod('NoClass', 'f', {}, {})", "there is no type NoClass"},
        {"tool:CallInstanceMethod('ReflectionToolTest1', 'instance', 'Test', true, {}, {})", "say which"},
        {"tool:CallInstanceMethod('ReflectionToolTest1', 'instance', 'TestList', true, {5}, {'int'})", "argument 1"},
        {"Quillmere.ReflectionToolTest1.instance:TestPrivate()", "has no TestPrivate"},
        {"tool:GetObjectProperty(Quillmere.DataTest(), 'Listed', 'text', false, '')", "this is no Quillmere.Listed"},
        {"tool:SetObjectProperty(Quillmere.DataTest(), 'Listed', 'text', false, 'a', 'string')",
         "this is no Quillmere.Listed"},
    };
    for (const auto& [source, error] : faults)
    {
        // Two scripts expect the same words, so without clearing the second of them would count 2.
        log.Clear();
        Run(source);
        EXPECT_EQ(log.Count(error), 1) << source << "\n" << log.All();
    }
}

TEST_F(Reflection, AnActionFromAFunctionRunsOnce)
{
    // The action is called twice but the function notes once, so the result is "ran" and not "ran
    // ran".
    EXPECT_EQ(Run("local action = tool:LuafunctionToAction(function() Note('ran') end) action() action()"), "ran");
}
