/*
 * Builds object trees from XML with Template and checks what comes out: field values, references,
 * pieces put in by name, and error texts with file and line. Sample is a component with many kinds
 * of fields, registered by the Templates fixture before a test reads XML. Where waking matters,
 * values are checked on a copy made with SceneObject::Copy, elsewhere on the template itself.
 * Tests that use pieces first hand Template a function from names to XML text, since pieces are
 * looked up there during reading. Failures arrive as FieldError, and the tables compare its whole
 * text.
 */
#include "engine/scene/Template.h"
#include "engine/anim/Curve.h"
#include "engine/scene/SceneObject.h"
#include "support/EngineTest.h"

#include <gmock/gmock.h>
#include <pugixml.hpp>

using namespace engine;

namespace
{

// The enumerator names double as the text form: "Angry" is read as Mood::Angry and written back
// the same way, while a name not listed, such as "Sad", is an error.
enum class Mood : int32_t
{
    Calm,
    Angry,
};
ENUM_NAMES(Mood, Calm, Angry)

struct Part
{
    std::string name;
    float share = 0;
    Ref<SceneObject> target;
};
FIELD_RECORD(Part, name, share, target)

class Sample : public Component
{
    COMPONENT(Sample, Component)

public:
    bool flag = false;
    int32_t count = 0;
    float speed = 0;
    std::string text;
    Vec3 place{0};
    Color color;
    Mood mood = Mood::Calm;
    Curve curve;
    std::vector<int32_t> numbers;
    std::vector<Part> parts;
    Ref<SceneObject> object;
    Ref<Sample> other;
    // The value behind this pair is private, so it is registered below with getter and setter
    // instead of a member pointer, and a number from XML goes through SetHalf.
    float Half() const { return m_half; }
    void SetHalf(float half) { m_half = half; }
    // Holds what text was at the moment of waking. Empty means that OnWake has not run; the full
    // text proves that fields were filled in before it. It is left out of the registered fields,
    // so XML cannot set it.
    std::string atWake;
    void OnWake() override { atWake = text; }

private:
    float m_half = 0;
};
COMPONENT_TYPE(Sample)
{
    type.Field("flag", &Sample::flag)
        .Field("count", &Sample::count)
        .Field("speed", &Sample::speed)
        .Field("text", &Sample::text)
        .Field("place", &Sample::place)
        .Field("color", &Sample::color)
        .Field("mood", &Sample::mood)
        .Field("curve", &Sample::curve)
        .Field("numbers", &Sample::numbers)
        .Field("parts", &Sample::parts)
        .Field("object", &Sample::object)
        .Field("other", &Sample::other)
        .Field("half", &Sample::Half, &Sample::SetHalf);
}

} // namespace

class Templates : public EngineTest
{
protected:
    // XML names components by their type's name, so Sample has to be registered before a test body
    // reads its first template.
    Templates() { ComponentType::Register(Sample::StaticType()); }
};

TEST_F(Templates, CopiesGetEveryKindOfFieldAndReferencesIntoThemselves)
{
    // The references "low/lower" and "low" point at objects that come later in the text, so they
    // can be resolved only once the whole tree stands. "low" serves a component reference: the
    // object is found by path and its Sample is taken. The target "/" means the top object itself.
    SceneObject* original = Template::FromXml(R"(<?xml version="1.0"?>
<!-- a comment -->
<Object name="top" layer="UI">
    <Sample flag="true" count="-3" speed="0.25" text="a &lt; b" place="1,2,3" color="#ff000080" mood="Angry"
            numbers="1, 2,3" object="low/lower" other="low" half="4" enabled="false">
        <curve><key time="0" value="2"/><key time="1" value="2"/></curve>
        <parts>
            <part name="first" share="0.5" target="/"/>
            <part name="second"/>
        </parts>
    </Sample>
    <Object name="low" position="10,0" rotation="0,90,0" scale="2,2,2" active="false">
        <Sample text="below"/>
        <Object name="lower" layer="4"/>
    </Object>
</Object>)",
                                              "top.xml");
    EXPECT_EQ(original->Get<Sample>()->atWake, "") << "a template never wakes";

    SceneObject* copy = SceneObject::Copy(*original);
    const Sample& sample = *copy->Get<Sample>();
    EXPECT_EQ(sample.atWake, "a < b") << "fields are set before wake";
    EXPECT_TRUE(sample.flag);
    EXPECT_FALSE(sample.IsEnabled());
    EXPECT_EQ(sample.count, -3);
    EXPECT_EQ(sample.speed, 0.25f);
    EXPECT_EQ(sample.place, Vec3(1, 2, 3));
    // The last two hex digits are alpha: 80 is 128, hence 128 / 255.
    EXPECT_EQ(sample.color, (Color{1, 0, 0, 128 / 255.0f}));
    EXPECT_EQ(sample.mood, Mood::Angry);
    // Both keys hold 2, so the curve is flat between them and an exact comparison works.
    EXPECT_EQ(sample.curve.At(0.3f), 2);
    EXPECT_THAT(sample.numbers, testing::ElementsAre(1, 2, 3));
    EXPECT_EQ(sample.Half(), 4);
    ASSERT_EQ(sample.parts.size(), 2u);
    EXPECT_EQ(sample.parts[0].share, 0.5f);
    // References that stay inside the tree must lead into the copy. If they were copied as they
    // are, this would still be the template's top object.
    EXPECT_EQ(sample.parts[0].target, copy);
    EXPECT_EQ(sample.parts[1].name, "second");

    SceneObject* low = copy->FindChild("low");
    EXPECT_EQ(sample.other, low->Get<Sample>());
    EXPECT_EQ(sample.object, copy->FindChild("low/lower"));
    EXPECT_FALSE(low->IsActive());
    EXPECT_EQ(low->LocalPosition(), Vec3(10, 0, 0));
    EXPECT_EQ(low->LocalScale(), Vec3(2));
    // A quarter turn about y takes forward from +z to +x. Sine and cosine leave rounding errors,
    // so this one is not compared exactly.
    EXPECT_TRUE(NearlyEqual(low->Forward(), {1, 0, 0}));
    // "low" gives no layer and gets UI from its parent; "lower" gives one as a number, 4, which is
    // Layer::Water.
    EXPECT_EQ(low->GetLayer(), Layer::UI);
    EXPECT_EQ(low->Child(0)->GetLayer(), Layer::Water);

    // The way back: a field found by name turns its value into the same text form that XML uses.
    EXPECT_EQ(Sample::StaticType().FindField("place")->text(sample), "1,2,3");
    EXPECT_EQ(Sample::StaticType().FindField("mood")->text(sample), "Angry");
    EXPECT_EQ(Sample::StaticType().FindField("object")->text(sample), "top(Clone)/low/lower");
}

TEST_F(Templates, PiecesAreFilledInWhereTheyAreNamed)
{
    // A tag such as ui:Line asks for the name "ui/Line". An empty optional means that there is no
    // such piece, which becomes an error at the place of use.
    Template::SetPieceSource(
        [](const std::string& name) -> std::optional<std::string>
        {
            if (name == "ui/Line")
            {
                // Attributes of Piece are its parameters with their defaults, and {@name} puts
                // them in, with arithmetic if wanted: speed 2 gives a count of 2 * 2 - 1 = 3.
                // Braces without @, like {0}, stay as text.
                return R"(<Piece text="none" speed="2">
                              <Object name="Line" position="5,0,0">
                                  <Sample text="&lt;{@text}&gt; {0}" speed="{@speed}" count="{@speed * 2 - 1}" object="End"/>
                                  <Object name="End"><Sample text="{@text}"/></Object>
                              </Object>
                          </Piece>)";
            }
            return name == "ui/Endless" ? std::optional("<Piece>\n<Object>\n<ui:Endless/></Object></Piece>")
                                        : std::nullopt;
        });
    // On the second use, text fills a parameter, while name and active go to the object the piece
    // makes. The Sample written inside the tag is added beside the piece's own.
    const SceneObject* original = Template::FromXml(R"(<Object name="top">
        <ui:Line/>
        <ui:Line name="second" text="a&amp;b" active="false"><Sample text="own" object="second"/></ui:Line>
    </Object>)",
                                                    "top.xml");
    const SceneObject* first = original->FindChild("Line");
    const SceneObject* second = original->FindChild("second");
    ASSERT_TRUE(first && second);
    // The escaped angle brackets come back as characters, around the default "none".
    EXPECT_EQ(first->Get<Sample>()->text, "<none> {0}");
    EXPECT_EQ(first->Get<Sample>()->count, 3);
    EXPECT_EQ(second->Get<Sample>()->text, "<a&b> {0}");
    EXPECT_EQ(second->Get<Sample>()->object, second->FindChild("End")) << "references in a piece begin at its object";
    EXPECT_EQ(second->GetAll<Sample>()[1]->object, second) << "those beside it at the template's";
    // The position is not given at the place of use, so the piece's own value remains.
    EXPECT_EQ(second->LocalPosition(), Vec3(5, 0, 0));
    EXPECT_FALSE(second->IsActive());
    const SceneObject* whole = Template::FromXml(R"(<ui:Line name="whole" text="all"/>)", "whole.xml");
    EXPECT_EQ(whole->Name() + whole->Get<Sample>()->text, "whole<all> {0}");

    const std::pair<const char*, const char*> cases[] = {
        {"<Object>\n<ui:Lime/></Object>", "x.xml:2: there is no piece <ui:Lime>"},
        {"<Object>\n<ui:Line txet='a'/></Object>", "x.xml:2: <ui:Line> txet: there is no such field"},
        {"<Object><ui:Line speed='a'/></Object>", "ui/Line:3: <Sample> speed: \"a\" is no number"},
        {"<Object><ui:Endless/></Object>", "ui/Endless:3: there is no piece <ui:Endless> so deep inside others"},
    };
    for (const auto& [xml, expected] : cases)
    {
        try
        {
            Template::FromXml(xml, "x.xml");
            // Reached only if nothing was thrown, which is a failure for each of these texts.
            ADD_FAILURE() << xml;
        }
        catch (const FieldError& error)
        {
            EXPECT_STREQ(error.what(), expected);
        }
    }
}

TEST_F(Templates, PiecesInDescriptionsGiveWayToWhatTheyHold)
{
    Template::SetPieceSource(
        [](const std::string& name) -> std::optional<std::string>
        {
            // Two uses Pair with wide set to 5, so pieces inside pieces must be replaced as well,
            // with 5 instead of the default 1.
            return name == "part/Pair"
                       ? std::optional("<Piece wide='1'><a size='{@wide}'/><b size='{@wide * 2}'/></Piece>")
                   : name == "part/Two" ? std::optional("<Piece><part:Pair wide='5'/><c/></Piece>")
                                        : std::nullopt;
        });
    const auto read = [](const std::string& content)
    {
        // Collects the name and size of each item. An item without size adds its bare name, since
        // pugixml gives an empty string for a missing attribute.
        std::string found;
        const auto visitItem = [&](std::string_view name, const FieldSource& item)
        { found += std::string(name) + item.element->attribute("size").value() + " "; };
        Template::ReadDescription("<Thing>\n<parts>" + content + "</parts></Thing>", "x.xml", "Thing",
                                  [&](std::string_view, const FieldSource& list)
                                  { Template::ForEachField(*list.element, nullptr, visitItem); });
        return found;
    };
    // Pair gives a1 and b2 from its default, c stands for itself, and Two gives a5, b10 and its
    // own c, all in the order of the text.
    EXPECT_EQ(read("<part:Pair/><c/><part:Two/>"), "a1 b2 c a5 b10 c ");
    try
    {
        read("<part:Pair width='2'/>");
        ADD_FAILURE();
    }
    catch (const FieldError& error)
    {
        EXPECT_STREQ(error.what(), "x.xml:2: <part:Pair> has no such attribute");
    }
}

TEST_F(Templates, ErrorsNameFileAndLine)
{
    // Each text has one mistake, and its line breaks decide the line number expected. The unclosed
    // Object is found by the XML parser itself, whose description is passed on behind file and
    // line.
    const std::pair<const char*, const char*> cases[] = {
        {"<Object>\n<Sample/>\n<Sampel/>\n</Object>", "x.xml:3: there is no component <Sampel>"},
        {"<Object>\n<Sample size='1'/>\n</Object>", "x.xml:2: <Sample> size: there is no such field"},
        {"<Object>\n\n<Sample count='1.5'/></Object>", "x.xml:3: <Sample> count: \"1.5\" is no whole number"},
        {"<Object><Sample mood='Sad'/></Object>", "x.xml:1: <Sample> mood: \"Sad\" is no Mood"},
        {"<Object><Sample object='a/b'/></Object>", "x.xml:1: <Sample> object: no object \"a/b\""},
        {"<Object><Sample other='a'/><Object name='a'/></Object>", "x.xml:1: <Sample> other: no Sample on \"a\""},
        {"<Object>\n<Object place='1'/></Object>", "x.xml:2: <Object> place: there is no such field"},
        {"<Object scale='1,2'/>", "x.xml:1: <Object> scale: \"1,2\" is no list of 3 numbers"},
        {"<Object>\n<Object></Object>", "x.xml:2: Start-end tags mismatch"},
        {"<Thing/>", "x.xml:1: <Object> expected"},
    };
    for (const auto& [xml, expected] : cases)
    {
        try
        {
            Template::FromXml(xml, "x.xml");
            ADD_FAILURE() << xml;
        }
        catch (const FieldError& error)
        {
            EXPECT_STREQ(error.what(), expected);
        }
    }
}

TEST_F(Templates, AreRefusedWhenTheyAreTooDeep)
{
    const auto nest = [](size_t depth)
    {
        std::string xml;
        for (size_t i = 0; i < depth; ++i)
        {
            xml += "<Object>";
        }
        for (size_t i = 0; i < depth; ++i)
        {
            xml += "</Object>";
        }
        return xml;
    };
    // A thousand levels must still work; a hundred thousand must end in a FieldError that a caller
    // can catch, not in an exhausted stack.
    EXPECT_TRUE(Template::FromXml(nest(1000), "x.xml"));
    EXPECT_THROW(Template::FromXml(nest(100'000), "x.xml"), FieldError);
}
