/*
 * Parses JSON, reads its members back as texts in their written order, and prints values as lines
 * that parse to an equal value.
 */
#include "util/Json.h"

#include <gtest/gtest.h>

TEST(Json, GivesMembersInOrderWithTheirTexts)
{
    const auto object =
        Json::ParseObject(R"({"z":5.0,"a":"x\n","m":-7,"b":true,"y":1e20,"n":null,"l":[1,{}],"c":0.25})");
    ASSERT_TRUE(object);
    std::string seen;
    for (const auto& [name, value] : *object)
    {
        // Null has no text, so value_or makes it visible; 5.0 loses its decimals and a list comes
        // back as JSON.
        seen += std::string(name) + "=" + Json::TextOf(value).value_or("nothing") + ";";
    }
    EXPECT_EQ(seen, "z=5;a=x\n;m=-7;b=True;y=1E+20;n=nothing;l=[1,{}];c=0.25;");
}

TEST(Json, RefusesBadTexts)
{
    const std::string deep = std::string(64, '[') + std::string(64, ']');
    EXPECT_TRUE(Json::Parse(deep));
    // The limit is 64 nested lists; the outer pair makes 65.
    EXPECT_FALSE(Json::Parse("[" + deep + "]"));
    for (const char* text : {"", "{", "{a:1}", "[1,]", "{} x", "\"\xff\""})
    {
        EXPECT_FALSE(Json::Parse(text)) << text;
    }
    EXPECT_FALSE(Json::ParseObject("[1]"));
}

TEST(Json, WritesLinesForPeople)
{
    const Json::Value value = *Json::Parse(R"({"a":[{"b":[1,{}],"c":"\"中"},[]],"d":[]})");
    EXPECT_EQ(Json::WriteLines(value, 1), R"({"a": [
    {"b": [1, {}], "c": "\"中"},
    []
], "d": []}
)");
    EXPECT_EQ(Json::Parse(Json::WriteLines(value, 3)), value);
}
