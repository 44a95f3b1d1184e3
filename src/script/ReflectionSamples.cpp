/*
 * Gives scripts a small set of classes to try calls on, with overloads, an enumeration, lists, a
 * private method and a generic one. ReflectionToolTest1's methods log what reached them, so the
 * log shows how script values were converted; those with a result return 100.
 * DescribeReflectionSamples has to run before scripts can find the classes by name.
 */
#include "script/ReflectionSamples.h"

#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "script/ScriptClass.h"

#include <fmt/format.h>

using engine::Log::Info;

namespace
{

// A nothing gives an empty text and the number 2.0 gives 2, as Take writes whole numbers without a
// fraction; what Take refuses gives dots.
std::string TextOf(const ScriptValue& value)
{
    std::string text;
    return ScriptDetail::Take(value, text) ? text : "...";
}

} // namespace

void DataTest::DoAction() const
{
    // An empty std::function throws when called, and actionTest is empty until someone sets it.
    if (actionTest)
    {
        actionTest("ssssssssssssss");
    }
}

int32_t ReflectionToolTest1::Test(const std::string& text, engine::SceneObject* object) const
{
    Info("Test {} {}", text, object ? object->Name() : "none");
    return 100;
}

int32_t ReflectionToolTest1::Test(const std::string& text, engine::SceneObject* object, const std::string& more) const
{
    Info("Test {} {} {}", text, object ? object->Name() : "none", more);
    return 100;
}

void ReflectionToolTest1::TestEnum(eReflectionToolTest1 value) const
{
    // BBB and CCC pass without a line in the log.
    if (value == eReflectionToolTest1::AAA)
    {
        Info("TestEnum {}", EnumName(value));
    }
}

void ReflectionToolTest1::TestPrivate() const
{
    Info("TestPrivate");
}

void ReflectionToolTest1::TestList(const std::vector<std::shared_ptr<DataTest>>& list) const
{
    for (const auto& data : list)
    {
        Info("TestList {}", data ? data->name : "none");
    }
}

void ReflectionToolTest1::TestArray(const ScriptValue::List& values) const
{
    for (const ScriptValue& value : values)
    {
        Info("TestArray {}", TextOf(value));
    }
}

// Logs the type names first, then the values, in one line. The types must not be null.
ScriptValue ReflectionToolTest1::TestGeneric(const ScriptType::Types& types, const ScriptValue::List& values) const
{
    std::string line = "TestGeneric";
    for (const ScriptType* const type : types)
    {
        line += " " + type->name;
    }
    for (const ScriptValue& value : values)
    {
        line += " " + TextOf(value);
    }
    Info("{}", line);
    return 100;
}

void DescribeReflectionSamples()
{
    using Sample = ReflectionToolTest1;
    using engine::SceneObject;
    // name11 reads and writes the same member as name, but through functions instead of a member
    // pointer.
    ScriptClass<DataTest>("Quillmere.DataTest")
        .Constructor<>()
        .Constructor<std::string>()
        .Field("name", &DataTest::name)
        .Field("actionTest", &DataTest::actionTest)
        .Property(
            "name11", [](const DataTest& data) { return data.name; },
            [](DataTest& data, const std::string& name) { data.name = name; })
        .Method("DoAction", &DataTest::DoAction);
    ScriptTypes::AddEnum("Quillmere.eReflectionToolTest1", EnumNamesOf<eReflectionToolTest1>());
    // The casts choose between the two overloads of Test. TestPrivate can be named here because
    // the class declares this function a friend.
    ScriptClass<Sample>("Quillmere.ReflectionToolTest1")
        .Instance("instance", &Sample::Instance)
        .StaticField("testStr", &Sample::testStr)
        .Property("data1", [](const Sample& sample) { return sample.data1; })
        .Method("Test", static_cast<int32_t (Sample::*)(const std::string&, SceneObject*) const>(&Sample::Test))
        .Method("Test", static_cast<int32_t (Sample::*)(const std::string&, SceneObject*, const std::string&) const>(
                            &Sample::Test))
        .Method("TestEnum", &Sample::TestEnum)
        .Method("TestPrivate", &Sample::TestPrivate)
        .Hidden()
        .Method("TestList", &Sample::TestList)
        .Method("TestArray", &Sample::TestArray)
        .Generic("TestGeneric", 4, &Sample::TestGeneric);
}
