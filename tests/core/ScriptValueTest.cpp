/*
 * Checks how C++ values pass into a ScriptValue and come out again as the type the receiver asks
 * for. Numbers convert among each other, records are shared and can be read as their bases, and
 * scene objects are held so that their destruction is noticed. The small types below supply the
 * awkward cases: several bases, no copying, fields declared on a base only.
 */
#include "core/ScriptValue.h"

#include <gtest/gtest.h>

namespace
{

enum class Sex : int32_t
{
    None = -1,
    Men = 1,
};

struct Item
{
    virtual ~Item() = default;
    int32_t count = 3;
};

// As the first base of Derived it pushes Listed away from the start, so the place of level in
// Listed differs from its place in Derived.
struct Ignored
{
    int32_t first = 7;
};

struct Gem : Ignored, Item
{
};

struct Listed
{
    int32_t level = 1;
};
RECORD_FIELDS(Listed, level)

struct Derived : Ignored, Listed
{
};

struct Message
{
    Message() = default;
    Message(const Message&) = delete;
    std::string text = "hello";
};

struct Unit : engine::Object
{
};

struct Hero : Unit
{
};

} // namespace

TEST(ScriptValue, NumbersKeepTheirTypeAndConvert)
{
    EXPECT_TRUE(std::holds_alternative<int64_t>(ScriptValue(int64_t{5}).Held()));
    EXPECT_TRUE(std::holds_alternative<float>(ScriptValue(0.5f).Held()));
    // Small integers are widened: the uint8_t is held as a uint32_t.
    EXPECT_TRUE(std::holds_alternative<uint32_t>(ScriptValue(uint8_t{200}).Held()));
    EXPECT_EQ(ScriptValue(Sex::None).As<int32_t>(), -1);
    EXPECT_EQ(ScriptValue(1.0).As<Sex>(), Sex::Men);
    // A number out of range ends at the nearest limit; a plain cast of 1e300 would be undefined.
    EXPECT_EQ(ScriptValue(1e300).As<int64_t>(), std::numeric_limits<int64_t>::max());
    EXPECT_EQ(ScriptValue(true).As<int32_t>(), 0) << "a flag is no number";
    EXPECT_FALSE(ScriptValue("5").Is<int32_t>());
    EXPECT_EQ(ScriptValue("五").As<std::string>(), "五");
}

TEST(ScriptValue, RecordsAreSharedAndSeenAsTheirBases)
{
    const auto gem = std::make_shared<Gem>();
    const ScriptValue value(gem);
    EXPECT_EQ(value.As<std::shared_ptr<Gem>>(), gem);
    EXPECT_EQ(value.As<std::shared_ptr<Item>>(), gem);
    EXPECT_EQ(value.As<const Item*>()->count, 3);
    EXPECT_FALSE(value.Is<std::shared_ptr<Message>>());

    // Made from a pointer to const, so it can be read as a const base but not as a Gem that may be
    // changed.
    const ScriptValue row(std::shared_ptr<const Gem>{gem});
    EXPECT_EQ(row.As<std::shared_ptr<const Item>>(), gem);
    EXPECT_EQ(row.As<std::shared_ptr<Gem>>(), nullptr) << "a table's row can't be changed";

    // Message can't be copied, so the value refers to the object itself, as the equal address
    // shows; the object has to outlive it.
    const Message message;
    EXPECT_EQ(ScriptValue(message).As<const Message*>(), &message);
    EXPECT_EQ(ScriptValue(Gem()).As<Gem>().first, 7);
}

TEST(ScriptValue, KnowsTheFieldsOfRecords)
{
    const auto fieldsOf = [](const ScriptValue& value)
    { return std::get<ScriptValue::Record>(value.Held()).type->fields; };
    // A type named in RECORD_FIELDS gets a function that leads to its field table; types without
    // their own entry have a null one, even if a base has fields.
    EXPECT_EQ(&fieldsOf(std::make_shared<const Listed>())(), &RecordTypeOf<Listed>());
    EXPECT_EQ(fieldsOf(Derived()), nullptr) << "places in its base are not places in it";
    EXPECT_EQ(fieldsOf(Gem()), nullptr);
}

TEST(ScriptValue, SceneThingsAreHeldByHandle)
{
    auto hero = std::make_unique<Hero>();
    const ScriptValue value(hero.get());
    EXPECT_EQ(value.As<Unit*>(), hero.get());
    EXPECT_EQ(value.As<engine::Ref<Hero>>(), hero.get());
    EXPECT_FALSE(ScriptValue(engine::Ref<Unit>(hero.get())).Is<std::string>());
    hero.reset();
    // The hero is gone, and the value answers with null instead of the old address.
    EXPECT_EQ(value.As<Unit*>(), nullptr);
    EXPECT_TRUE(ScriptValue(static_cast<Hero*>(nullptr)).IsNothing());
}

TEST(ScriptValue, ListsAndFunctionsGoBothWays)
{
    const ScriptValue list(std::vector<std::string>{"a", "b"});
    EXPECT_EQ(list.As<std::vector<std::string>>(), (std::vector<std::string>{"a", "b"}));

    const ScriptValue function(std::function<std::string(const std::string&, int32_t)>(
        [](const std::string& text, int32_t count) { return text + std::to_string(count); }));
    // The missing second argument is read as 0, which gives "x0".
    EXPECT_EQ(function.As<ScriptValue::Function>()({"x"}).As<std::string>(), "x0");
    // The double is converted on its way to the int32_t parameter, so 2.9 is cut to 2.
    EXPECT_EQ(function.As<std::function<std::string(std::string, double)>>()("x", 2.9), "x2");
    // Nothing passes for a function, so an optional callback may be left out, while a number is
    // refused.
    EXPECT_TRUE(ScriptValue().Is<std::function<void()>>());
    EXPECT_FALSE(ScriptValue(5).Is<std::function<void()>>());
}
