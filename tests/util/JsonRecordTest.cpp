/*
 * Fills C++ structs from JSON and writes them back through the catalogues that ENUM_NAMES and
 * RECORD_FIELDS declare. The helpers Update and Write hand such a catalogue and a pointer to the
 * struct to JsonRecord, which finds the fields by their listed names. Update treats fields one by
 * one and logs what it can't use, while JsonUtil::ToObject refuses a whole row for one bad value.
 */
#include "util/JsonRecord.h"

#include "support/LogLines.h"

#include <gtest/gtest.h>
#include <map>

namespace
{
enum class Colour : int32_t
{
    Red = 1,
    Blue = 2,
};
ENUM_NAMES(Colour, Red, Blue)

struct Part
{
    std::string id;
    int32_t amount = 0;
};
RECORD_FIELDS(Part, id, amount)

struct Thing
{
    std::string name;
    int32_t level = 0;
    int64_t exp = 0;
    float speed = 0;
    bool open = false;
    uint8_t tiny = 0;
    Colour colour = Colour::Red;
    std::vector<int32_t> numbers;
    std::vector<std::shared_ptr<Part>> parts;
    std::map<Colour, int32_t> byColour;
    std::shared_ptr<Part> part;
    std::vector<std::vector<int32_t>> unreadable;
};
RECORD_FIELDS(Thing, name, level, exp, speed, open, tiny, colour, numbers, parts, byColour, part, unreadable)

void Update(Thing& thing, const std::string& json)
{
    const auto object = Json::ParseObject(json);
    // ASSERT_TRUE returns from this helper alone, so it must be void, and the calling test goes on
    // with its thing unfilled.
    ASSERT_TRUE(object) << json;
    JsonRecord::Update(RecordTypeOf<Thing>(), &thing, *object);
}

std::string Write(const Thing& thing)
{
    return JsonRecord::Write(RecordTypeOf<Thing>(), &thing);
}
} // namespace

TEST(JsonRecord, ReadsEveryKindOfField)
{
    Thing thing;
    // Names match by exact case, so "Level" doesn't overwrite the 5. Here "/comma" in a text
    // becomes a comma, and a map key may be an enum's name or its number: "1" is Red.
    Update(thing, R"({"level":5.0,"name":"x/commay","Level":9,"zzz":1,"exp":"9000000000","speed":0.25,"open":"TRUE",
                      "tiny":255,"colour":2,"numbers":[1,"2"],"parts":[{"id":"a"},{"amount":3}],
                      "byColour":{"Blue":7,"1":8},"part":{"id":"p"}})");
    EXPECT_EQ(thing.level, 5);
    EXPECT_EQ(thing.name, "x,y");
    EXPECT_EQ(thing.exp, 9'000'000'000);
    EXPECT_EQ(thing.speed, 0.25f);
    EXPECT_TRUE(thing.open);
    EXPECT_EQ(thing.tiny, 255);
    EXPECT_EQ(thing.colour, Colour::Blue);
    EXPECT_EQ(thing.numbers, (std::vector<int32_t>{1, 2}));
    ASSERT_EQ(thing.parts.size(), 2u);
    EXPECT_EQ(thing.parts[0]->id + std::to_string(thing.parts[1]->amount), "a3");
    EXPECT_EQ(thing.byColour, (std::map<Colour, int32_t>{{Colour::Red, 8}, {Colour::Blue, 7}}));
    ASSERT_TRUE(thing.part);
    EXPECT_EQ(thing.part->id, "p");
}

TEST(JsonRecord, ABadValueCostsItsFieldAlone)
{
    const auto part = std::make_shared<Part>(Part{"old", 1});
    const Thing old{
        .name = "n", .level = 4, .open = true, .numbers = {7}, .byColour = {{Colour::Red, 1}}, .part = part};
    const struct
    {
        const char* json;
        // One line per refused field, even if its list or map holds good entries beside the bad
        // one. An empty list or map changes nothing and logs nothing.
        int logLines;
    } unchanged[] = {
        {R"({"numbers":[],"byColour":{}})", 0},
        {R"({"name":null,"level":null,"numbers":null,"part":null})", 4},
        {R"({"numbers":{"a":1},"part":[1],"byColour":3})", 3},
        {R"({"numbers":[1,null],"byColour":{"Green":1}})", 2},
        {R"({"byColour":{"Red":1,"1":2}})", 1},
        {R"({"unreadable":[[1]]})", 1},
    };
    for (const auto& c : unchanged)
    {
        const LogLines log;
        Thing thing = old;
        Update(thing, c.json);
        EXPECT_EQ(Write(thing), Write(old)) << c.json;
        // Write would print a fresh Part with the same content alike, so the pointer is compared
        // too.
        EXPECT_EQ(thing.part, part) << c.json;
        EXPECT_EQ(log.Count(""), c.logLines) << c.json;
    }

    const LogLines log;
    Thing thing = old;
    // Unlike the cases above, a text that can't be converted replaces the old value: level goes
    // from 4 to 0 and open from true to false.
    Update(thing, R"({"part":7,"level":"abc","open":"1","name":"new"})");
    EXPECT_EQ(thing.level, 0) << "a text that is no number is 0";
    EXPECT_FALSE(thing.open);
    EXPECT_EQ(thing.name, "new") << "what follows a bad field is still read";
    EXPECT_EQ(log.Count(""), 3);
}

TEST(JsonRecord, WritesTextsInsideTexts)
{
    Thing thing{.level = -2, .speed = 1.5f, .colour = Colour::Blue, .numbers = {1, 2}};
    thing.parts = {std::make_shared<Part>(Part{"a", 1}), nullptr};
    thing.byColour = {{Colour::Red, 3}};
    // The empty name and the null entry in parts are left out, but the null part is written as {}.
    // Lists and maps become texts themselves, so quotes inside them gain a further layer of
    // escaping. An enum is a number as a value and a name as a map key.
    EXPECT_EQ(Write(thing),
              R"({"level":"-2","exp":"0","speed":"1.5","open":"False","tiny":"0","colour":"2",)"
              R"("numbers":"[\"1\",\"2\"]","parts":"[\"{\\\"id\\\":\\\"a\\\",\\\"amount\\\":\\\"1\\\"}\"]",)"
              R"("byColour":"{\"Red\":\"3\"}","part":"{}","unreadable":"[]"})");
}

TEST(JsonUtil, ARowIsWholeOrNotThere)
{
    const auto part = JsonUtil::ToObject<Part>(*Json::ParseObject(R"({"id":"x/comma","amount":"3","more":{}})"));
    ASSERT_TRUE(part);
    EXPECT_EQ(part->id, "x/comma");
    EXPECT_EQ(part->amount, 3);
    EXPECT_FALSE(JsonUtil::ToObject<Part>(*Json::ParseObject(R"({"amount":"many"})")));
}
