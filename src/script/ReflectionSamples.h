/*
 * Declares the sample classes and the enumeration that DescribeReflectionSamples offers to
 * scripts; ReflectionToolTest1 is a singleton that holds one DataTest in data1.
 */
#pragma once

#include "core/PSingleton.h"
#include "core/ScriptValue.h"
#include "script/ScriptType.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace engine
{
class SceneObject;
}

// Small classes on which scripts try what LuaReflectionTool does.

struct DataTest
{
    DataTest() = default;
    // Explicit, so that a text doesn't turn into a DataTest by itself.
    explicit DataTest(std::string text) : name(std::move(text)) {}
    void DoAction() const;

    std::string name = "a name";
    std::function<void(const std::string&)> actionTest;
};

enum class eReflectionToolTest1 : int32_t
{
    AAA,
    BBB,
    CCC,
};
// Follows the enumeration above: EnumNamesOf gives scripts these names, so a new value belongs
// here too.
ENUM_NAMES(eReflectionToolTest1, AAA, BBB, CCC)

class ReflectionToolTest1 : public Singleton<ReflectionToolTest1>
{
public:
    static inline std::string testStr = "ss";
    // The pointer is fixed but not what it points to: scripts can rename this DataTest, not
    // replace it.
    const std::shared_ptr<DataTest> data1 = std::make_shared<DataTest>("11");

    int32_t Test(const std::string& text, engine::SceneObject* object) const;
    int32_t Test(const std::string& text, engine::SceneObject* object, const std::string& more) const;
    void TestEnum(eReflectionToolTest1 value) const;
    void TestList(const std::vector<std::shared_ptr<DataTest>>& list) const;
    void TestArray(const ScriptValue::List& values) const;
    ScriptValue TestGeneric(const ScriptType::Types& types, const ScriptValue::List& values) const;

private:
    friend void DescribeReflectionSamples();
    void TestPrivate() const;
};

void DescribeReflectionSamples();
