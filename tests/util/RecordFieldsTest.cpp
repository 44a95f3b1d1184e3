/*
 * Describes structs and enums at run time, so that code can read and change fields without knowing
 * their C++ types. RecordTypeOf gives the catalogue of a record, Find gives a field, and the
 * field's In turns an object's address into the address of that member. The field's type then does
 * the work: Value looks, MakeValue creates what is missing, and ListType or MapType reach the
 * elements. SetText, TextOf, SetReal and IntegerOf convert plain values at such an address.
 */
#include "util/RecordFields.h"

#include <gtest/gtest.h>
#include <map>
#include <tsl/ordered_map.h>

namespace sample
{

enum eSex : int32_t
{
    None = -1,
    women = 0,
    men = 1,
};
ENUM_NAMES(eSex, None, women, men)

struct Part
{
    enum class Kind : int32_t
    {
        // The trailing underscore is left out of the name, so this value is called "Null"; the
        // same goes for the field default_.
        Null_ = 3,
        Head = 4,
        Hand = 8,
    };
    std::string id;
    Kind kind = Kind::Head;
};
ENUM_NAMES(Part::Kind, Null_, Head, Hand)
RECORD_FIELDS(Part, id, kind)

struct Unit
{
    virtual ~Unit() = default;
    int64_t life = 7;
    float speed = 1.5f;
};
RECORD_FIELDS(Unit, life, speed)

struct Named
{
    std::string name;
};

// Two bases with data can't both start where Hero starts, so field addresses have to allow for the
// base's position. Named has no catalogue; Hero lists its name among its own fields.
struct Hero : Named, Unit
{
    std::optional<std::string> title;
    eSex sex = None;
    uint8_t star = 0;
    bool default_ = true;
    std::shared_ptr<Part> weapon;
    std::vector<Part> parts;
    std::vector<std::shared_ptr<Hero>> friends;
    tsl::ordered_map<std::string, int32_t> skills;
    std::map<eSex, Part> costumes;
    std::function<void()> onDeath;
};
RECORD_FIELDS_AND_BASE(Hero, Unit, name, title, sex, star, default_, weapon, parts, friends, skills, costumes, onDeath)

} // namespace sample

using namespace sample;

TEST(EnumNames, NamesValuesAndNumbers)
{
    using enum EnumNames::LetterCase;
    struct Case
    {
        const char* text;
        EnumNames::LetterCase letterCase;
        // Values joined by commas are combined bit by bit: "women, men" is 0 | 1 = 1. An empty
        // piece, as in "women,", spoils the whole text, while a bare number needs no matching
        // name.
        std::optional<int32_t> value;
    };
    const Case cases[] = {
        {"men", Exact, 1},        {"MEN", Exact, {}},    {"MEN", Any, 1},     {" men ", Exact, 1},
        {"-1", Exact, -1},        {"+7", Any, 7},        {"7 men", Any, {}},  {"", Any, {}},
        {"women, men", Exact, 1}, {"women,", Exact, {}}, {"nobody", Any, {}}, {"99999999999", Exact, {}},
    };
    for (const Case& c : cases)
    {
        EXPECT_EQ(EnumNamesOf<eSex>().Parse(c.text, c.letterCase), c.value) << c.text;
    }
    EXPECT_EQ(EnumName(women), "women");
    EXPECT_EQ(EnumName(static_cast<eSex>(12)), "12");
    EXPECT_EQ(EnumName(Part::Kind::Null_), "Null");
    EXPECT_EQ(ParseEnum<Part::Kind>("Head,Hand"), static_cast<Part::Kind>(12));
}

TEST(RecordFields, CatalogueOfARecordWithBases)
{
    const RecordType& type = RecordTypeOf<Hero>();
    EXPECT_EQ(type.Name(), "Hero");
    ASSERT_EQ(type.Fields().size(), 13u);
    EXPECT_EQ(type.Fields().front().name, "life");
    EXPECT_EQ(type.Find("Title"), nullptr);
    EXPECT_EQ(type.FindAnyCase("TITLE"), type.Find("title"));
    EXPECT_NE(type.Find("default"), nullptr);

    Hero hero;
    hero.name = "Ada";
    hero.life = 9;
    EXPECT_EQ(*type.Find("name")->As<std::string>(&hero), "Ada");
    EXPECT_EQ(*type.Find("life")->As<int64_t>(&hero), 9);
    // The type has to match exactly: an int64_t field isn't handed out as int32_t.
    EXPECT_EQ(type.Find("life")->As<int32_t>(&hero), nullptr);

    const RecordField& title = *type.Find("title");
    EXPECT_EQ(title.type->Kind(), FieldKind::Text);
    // An empty optional has no value to point at; MakeValue fills it with a text first and Clear
    // empties it again.
    EXPECT_EQ(title.type->Value(title.In(&hero)), nullptr);
    *static_cast<std::string*>(title.type->MakeValue(title.In(&hero))) = "Dr";
    EXPECT_EQ(hero.title, "Dr");
    title.type->Clear(title.In(&hero));
    EXPECT_EQ(hero.title, std::nullopt);
}

TEST(RecordFields, NumbersOfEveryKindAreHeldInRange)
{
    const RecordType& type = RecordTypeOf<Hero>();
    Hero hero;
    const auto set = [&](const char* name, double number)
    {
        const RecordField& field = *type.Find(name);
        SetReal(*field.type, field.In(&hero), number);
        return IntegerOf(*field.type, field.In(&hero));
    };
    EXPECT_EQ(set("star", 300.0), 255);
    EXPECT_EQ(set("star", -2.5), 0);
    EXPECT_EQ(set("life", 1e30), std::numeric_limits<int64_t>::max());
    EXPECT_EQ(set("life", -2.9), -2);
    EXPECT_EQ(set("sex", 1), 1);
    EXPECT_EQ(hero.sex, men);
    EXPECT_EQ(set("default", 0), 0);
    EXPECT_FALSE(hero.default_);
    EXPECT_EQ(set("name", 5), 0);
    // A double can't hold INT64_MAX - 1 exactly, so large integers need this way instead of
    // SetReal.
    SetInteger(*type.Find("life")->type, &hero.life, INT64_MAX - 1);
    EXPECT_EQ(hero.life, INT64_MAX - 1);
}

TEST(RecordFields, ValuesFromAndToText)
{
    struct Case
    {
        const char* field;
        const char* text;
        const char* result; // what the field then says
        bool converts;
    };
    const Case cases[] = {
        {"name", " a,b ", " a,b ", true},
        {"title", "", "", true},
        {"sex", "7", "7", true},
        {"sex", "men", "0", false},
        {"star", "255", "255", true},
        {"star", "256", "0", false},
        {"default", " TRUE ", "True", true},
        {"default", "1", "False", false},
        {"speed", "1.50", "1.5", true},
        {"speed", "1,5", "0", false},
        {"life", "-9000000000", "-9000000000", true},
    };
    // One hero serves all cases, and each refused text follows an accepted one for the same field.
    // The results thus show that a failure resets the field to 0 or False instead of keeping the
    // old value.
    Hero hero;
    for (const Case& c : cases)
    {
        const RecordField& field = *RecordTypeOf<Hero>().Find(c.field);
        EXPECT_EQ(SetText(*field.type, field.type->MakeValue(field.In(&hero)), c.text), c.converts) << c.text;
        EXPECT_EQ(TextOf(*field.type, field.type->Value(field.In(&hero))), c.result) << c.text;
    }
}

TEST(RecordFields, NestedRecordsListsAndMapsAreFilledWithoutTheirTypes)
{
    const RecordType& type = RecordTypeOf<Hero>();
    Hero hero;

    const RecordField& friends = *type.Find("friends");
    const auto& list = static_cast<const ListType&>(*friends.type);
    void* place = list.Append(friends.type->MakeValue(friends.In(&hero)));
    // The cast to RecordFieldType below is unchecked, so the test stops here if the kind is
    // another.
    ASSERT_EQ(list.Element().Kind(), FieldKind::Record);
    // Append has added a null pointer; MakeValue then creates the Hero that the list entry owns.
    EXPECT_EQ(list.Element().Value(place), nullptr);
    void* made = list.Element().MakeValue(place);
    const RecordType& nested = static_cast<const RecordFieldType&>(list.Element()).Record();
    EXPECT_EQ(&nested, &type);
    SetInteger(*nested.Find("life")->type, nested.Find("life")->In(made), 42);
    ASSERT_EQ(hero.friends.size(), 1u);
    EXPECT_EQ(hero.friends[0]->life, 42);

    const RecordField& skills = *type.Find("skills");
    const auto& map = static_cast<const MapType&>(*skills.type);
    for (const std::string key : {"z", "a"})
    {
        *static_cast<int32_t*>(map.Insert(skills.In(&hero), &key)) = static_cast<int32_t>(key[0]);
        // A key that is already there gives null, and its value stays.
        EXPECT_EQ(map.Insert(skills.In(&hero), &key), nullptr);
    }
    std::string order;
    map.Each(skills.In(&hero), [&](const void* key, const void* value)
             { order += *static_cast<const std::string*>(key) + std::to_string(IntegerOf(map.Mapped(), value)); });
    // z comes before a, as inserted, with the character codes 122 and 97 as values.
    EXPECT_EQ(order, "z122a97");

    EXPECT_EQ(type.Find("costumes")->type->Kind(), FieldKind::Map);
    EXPECT_EQ(type.Find("onDeath")->type->Kind(), FieldKind::Other);
}
