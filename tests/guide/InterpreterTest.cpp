/*
 * Runs short texts of the guide language and compares what comes out, type and value or error
 * message, as one string. The fixture fills a table of names with a host object, an enumeration
 * value and some functions, and shares that table with its interpreter. Expect hands each text to
 * Result, which compiles it to a closure, calls the closure with the box and writes down the
 * outcome. The last test looks at the type objects alone, without an interpreter.
 */
#include "guide/language/Interpreter.h"

#include <gtest/gtest.h>

using namespace GuideExp;

namespace
{

enum class Size : int32_t
{
    // The values are neither in sequence nor in order of size, so reading one by its position
    // would give a wrong result. 3 belongs to no name, which a test below relies on.
    Small = 5,
    Big = -1,
};
ENUM_NAMES(Size, Small, Big)

/// A world with a little of everything. Names are looked up once for each text of the whole process, so every test has
/// texts of its own.
class Box : public HostObject
{
public:
    const HostType& Type() const override { return HostTypeOf<Box>(); }
    ValuePtr Property(std::string_view name) const override
    {
        // An unknown name gives a null pointer, which the language treats as "no value" and not as
        // an error. The pointer for "self" shares ownership with an empty one, so it doesn't keep
        // the box alive: the box must outlive every value made from it.
        return name == "size"    ? SemanticValue::Create(Size::Big)
               : name == "width" ? SemanticValue::Create(2.5f)
               : name == "label" ? SemanticValue::Create(std::string("wood"))
               : name == "self"
                   ? SemanticValue::Create(std::shared_ptr<const HostObject>(std::shared_ptr<void>(), this))
                   : nullptr;
    }
};

class GuideInterpreter : public testing::Test
{
protected:
    GuideInterpreter()
    {
        const ValuePtr box = m_box.Property("self");
        const TypePtr number = PrimitiveTypeRep::intTypeRep;
        const auto oneNumber = FunTypeRep::Create(number, number);
        const auto twoNumbers = FunTypeRep::Create(number, oneNumber);
        // The interpreter was built before this body ran, when the table was still empty. It finds
        // these names because it shares the table and looks into it only when a text is compiled.
        m_names->put("box", ObjectTypeRep::Create(m_box.Type()), Closure([box](const HostObject*) { return box; }));
        // The quotes belong to the key. 'Small' is a name of the enumeration too, but isn't put
        // here, so a text with it gets no closure.
        m_names->put("'Big'", EnumTypeRep::Create(HostTypeOf<Size>()),
                     Closure([](const HostObject*) { return SemanticValue::Create(Size::Big); }));
        // Gives its argument back unchanged and counts the call, so a test can tell how often an
        // argument was really worked out.
        Define("count", oneNumber,
               [this](const ValuePtr& argument)
               {
                   ++m_calls;
                   return argument;
               });
        // A function of two arguments is a function that returns a function: minus(5) keeps the 5,
        // and the 3 that follows gives 2.
        Define("minus", twoNumbers,
               [oneNumber](const ValuePtr& a)
               { return VFun::Create(oneNumber, [a](const ValuePtr& b) { return Given(a) - Given(b); }); });
        // Reads its lazy argument twice. With count(21) that makes 42 after one call of count, so
        // a lazy value is worked out at the first reading and then kept.
        Define("twice", FunTypeRep::Create(LazyTypeRep::instance, number),
               [](const ValuePtr& lazy) { return VInt::Create(lazy->getInt() + lazy->getInt()); });
        // Doesn't read its argument, so an argument that would fail does no harm.
        Define("never", FunTypeRep::Create(LazyTypeRep::instance, number),
               [](const ValuePtr&) { return VInt::Create(0); });
        Define("kindOf", FunTypeRep::Create(PrimitiveTypeRep::voidTypeRep, PrimitiveTypeRep::stringTypeRep),
               [](const ValuePtr& argument) { return VString::Create(argument->ToString()); });
    }

    void Define(const std::string& name, const std::shared_ptr<const FunTypeRep>& type, SemanticValue::Function code)
    {
        // The function value is made once, here, and each use of the name hands out the same one.
        m_names->put(name, type,
                     Closure([function = VFun::Create(type, std::move(code))](const HostObject*) { return function; }));
    }

    /// The value with its type, or what went wrong.
    std::string Result(const std::string& code) const
    {
        // This stands outside the try: a text that throws while it is compiled fails the test. The
        // error messages expected below come from the call of the closure.
        const Closure closure = m_interpreter.interprete(code);
        if (!closure)
        {
            return "no closure";
        }
        try
        {
            const ValuePtr value = closure(&m_box);
            return value ? value->getTypeRep().ToString() + " " + value->ToString() : "no value";
        }
        catch (const std::exception& error)
        {
            // Run must turn the same failure into an empty value instead of throwing. It runs the
            // text a second time, so a failing text that calls count before it fails would raise
            // the counter twice.
            EXPECT_FALSE(m_interpreter.Run(code)) << code;
            return error.what();
        }
    }

    struct Example
    {
        const char* code;
        std::string result;
    };
    // The text is added to each failure message, since all the examples of a test share one line
    // of code.
    void Expect(std::initializer_list<Example> examples) const
    {
        for (const Example& example : examples)
        {
            EXPECT_EQ(Result(example.code), example.result) << example.code;
        }
    }

    static std::string Int(const char* text) { return std::string("[PrimitiveTypeRep:Int32] ") + text; }
    static std::string Double(const char* text) { return std::string("[PrimitiveTypeRep:Double] ") + text; }
    static std::string Text(const char* text) { return std::string("[PrimitiveTypeRep:String] ") + text; }
    // The message of a failed conversion. The names are those of the language's types, so an
    // int32_t is "Int32".
    static std::string Cast(const char* from, const char* to)
    {
        return std::string("SemanticValue type cast error: Can not cast from [PrimitiveTypeRep:") + from +
               "] to [PrimitiveTypeRep:" + to + "]";
    }
    const std::string True = "[PrimitiveTypeRep:Boolean] True";
    const std::string False = "[PrimitiveTypeRep:Boolean] False";

    Box m_box;
    int32_t m_calls = 0;
    std::shared_ptr<IntpContext> m_names = std::make_shared<IntpContext>();
    // Must stay below the box and the table: members are initialized in the order of their
    // declaration, and this one takes both.
    Interpreter m_interpreter{m_names, &m_box};
};

// Results are cut to 32 bits: 65536 * 65536 is 2^32, which leaves 0. Division rounds towards zero
// and the remainder has the sign of the left side. Dividing by zero gives 0 with the left side as
// remainder, so a = b * (a / b) + a % b still holds: 5 = 0 * 0 + 5. The smallest number is written
// as -2147483647 - 1 because 2147483648 is no valid token.
TEST_F(GuideInterpreter, IntegersWrapAndNeverFail)
{
    Expect({{"2147483647 + 1", Int("-2147483648")},
            {"-(-2147483647 - 1)", Int("-2147483648")},
            {"(-2147483647 - 1) / -1", Int("-2147483648")},
            {"(-2147483647 - 1) % -1", Int("0")},
            {"65536 * 65536", Int("0")},
            {"-7 / 2", Int("-3")},
            {"7 % -2", Int("1")},
            {"-7 % 2", Int("-1")},
            {"5 / 0", Int("0")},
            {"5 % 0", Int("5")}});
}

// Arithmetic and ordering turn an integer into a double when the other side is one. Equality
// doesn't convert: 1 = 1.0 is false, without an error. 1 < 2 < 3 groups to the left, so it
// compares a Boolean with 3 and fails.
TEST_F(GuideInterpreter, KindsOfValuesMixOnlyWhereTheyCan)
{
    Expect({{"7.0 / 2", Double("3.5")},
            {"-7.5 % 2", Double("-1.5")},
            {"1.0 / 0 > 1000000000", True},
            {"0.0 / 0 = 0.0 / 0", False},
            {"-2.5", Double("-2.5")},
            {"1 < 1.5", True},
            {"1 = 1.0", False},
            {R"("a" + "b")", Text("ab")},
            {R"("a" = "a" & "a" != "A")", True},
            {R"("a" + 1)", Cast("String", "Double")},
            {R"(1 + "a")", Cast("String", "Double")},
            {R"("a" < "b")", Cast("String", "Double")},
            {"1 < 2 < 3", Cast("Boolean", "Double")},
            {"true & 1", Cast("Int32", "Boolean")},
            {"!0", Cast("Int32", "Boolean")}});
}

// The left side never cuts the work short, so an unknown name on the right fails even after "true
// |".
TEST_F(GuideInterpreter, BothSidesOfAndAndOrAreRead)
{
    Expect({{"false & count(1) = 2", False}, {"true | count(1) = 2", True}, {"true | nope", "Atom not found:nope"}});
    // One call from each of the first two texts; the third has none.
    EXPECT_EQ(m_calls, 2);
}

// A comparison with a missing value is false whichever operator is used, so box.nothing !=
// box.nothing is false as well. Reading a property of a missing value throws. The name before a
// dot is checked at compile time, so other.width has no closure, while an unknown name alone fails
// only when it is run.
TEST_F(GuideInterpreter, ObjectsAndEnumerationsOfTheClient)
{
    Expect({{"box.width", Double("2.5")},
            {"box.self.self.label", Text("wood")},
            {"(box).size = 'Big'", True},
            {"box.self = box & box != 1", True},
            {"box.nothing", "no value"},
            {"box.nothing = 3 | 3 = box.nothing | box.nothing != box.nothing", False},
            {"box.nothing.more", "there is no value"},
            {"(1).more", "Can not project function: 1.more"},
            {"other.width", "no closure"},
            {"count.width", "no closure"},
            {"'Small'", "no closure"}});
    // The value refers to the fixture's own box, not to a copy.
    EXPECT_EQ(&m_interpreter.Run("box")->GetReferenceType<Box>(), &m_box);
    EXPECT_EQ(m_interpreter.Run("box.size")->GetValueType<Size>(), Size::Big);
    // The typed accessors throw on the wrong kind, and so does an enumeration type made from a
    // class. An enumeration value without a name, here 3, can't become a value at all.
    EXPECT_THROW(m_interpreter.Run("1")->GetReferenceType<Box>(), BadTypeException);
    EXPECT_THROW(EnumTypeRep::Create(HostTypeOf<Box>()), BadTypeException);
    EXPECT_THROW(SemanticValue::Create(static_cast<Size>(3)), std::runtime_error);
}

// Arguments beyond those the function takes are dropped unread, so the unknown names after the 7
// don't matter. With one too few the result is a function that waits for the rest. A lambda can be
// parsed but not run: alone it has no closure, and as an argument it fails when it is needed.
TEST_F(GuideInterpreter, FunctionsTakeWhatTheyNeed)
{
    Expect({{"count(7, nope, 'Nope')", Int("7")},
            {"minus(5, 3)", Int("2")},
            {"(minus(5)) <- (4)", Int("1")},
            {"kindOf()", Text("VUnit")},
            {"never('Nope')", Int("0")},
            {"count('Nope')", "Enumeration value not found:'Nope'"},
            {"nope(1)", "Function not found:nope"},
            {"(3) <- (1)", "Can not apply non-function semantic value:3"},
            {R"(\(x) -> x)", "no closure"},
            {R"(count(\(x) -> x))", "this can't be called"}});
    EXPECT_TRUE(Given(m_interpreter.Run("minus(5)")).isFun());

    // The examples above have called count already.
    m_calls = 0;
    Expect({{"twice(count(21))", Int("42")}});
    EXPECT_EQ(m_calls, 1);
}

// The order of the four runs is the test. The empty interpreter meets count(1001) first, so that
// text stays without a value even for the one that knows count; count(1002) is met the other way
// round and then works for both.
TEST_F(GuideInterpreter, TextsAreCompiledOnceAndForAll)
{
    Interpreter other(std::make_shared<IntpContext>(), &m_box);
    EXPECT_FALSE(other.Run("count(1001)"));
    EXPECT_FALSE(m_interpreter.Run("count(1001)")); // keeps what its names meant at first
    EXPECT_TRUE(m_interpreter.Run("count(1002)"));
    EXPECT_TRUE(other.Run("count(1002)"));
}

TEST_F(GuideInterpreter, PredicatesAreNamesForTexts)
{
    // Adding answers whether the name was free. A name that is taken keeps its first text, and the
    // text isn't checked: isBroken is accepted although nope is unknown, and simply has no value
    // when it is used.
    EXPECT_TRUE(m_interpreter.addPredicate("isWide", "box.width > 2"));
    EXPECT_FALSE(m_interpreter.addPredicate("isWide", "false"));
    EXPECT_TRUE(m_interpreter.addPredicate("isBroken", "nope()"));
    Expect({{"isWide & !false", True}, {"isBroken = true", False}, {"!isBroken", "there is no value"}});
}

TEST_F(GuideInterpreter, PredicatesThatNameEachOtherHaveNoValue)
{
    // Each text names the other four times, so following them without a limit would never end, and
    // with a limit on depth alone the work would grow fourfold at each step.
    m_interpreter.addPredicate("chicken", "egg | egg | egg | egg");
    m_interpreter.addPredicate("egg", "chicken | chicken | chicken | chicken");
    EXPECT_FALSE(m_interpreter.Run("chicken"));
    // The failed round must leave nothing behind: ordinary texts still run after it.
    Expect({{"egg", "no value"}, {"1 + 2 * 3", Int("7")}});

    // Ten predicates in a row are no circle and must still work. Each names the next one before
    // that is added, so names are resolved only at use.
    for (int32_t i = 1; i <= 10; ++i)
    {
        m_interpreter.addPredicate("p" + std::to_string(i), i == 10 ? "3 < 4" : "p" + std::to_string(i + 1) + "&true");
    }
    Expect({{"p1", True}});
}

// The sum leans to the left and the calls nest to the right, so both shapes of a deep tree are
// run.
TEST_F(GuideInterpreter, DeepTextsRun)
{
    std::string sum = "0";
    std::string calls = "1";
    for (int32_t i = 0; i < 90; ++i)
    {
        sum += "+1";
        calls = "count(" + calls + ")";
    }
    Expect({{sum.c_str(), Int("90")}, {calls.c_str(), Int("1")}});
}

// A function type prints its argument and result in nested form, while a collection type leaves
// out the type of its elements. Asking a type that is no function for its function type throws.
TEST(GuideTypes, TypesTellWhatTheyAre)
{
    const TypePtr text = PrimitiveTypeRep::stringTypeRep;
    const auto type = FunTypeRep::Create(text, FunTypeRep::Create(text, PrimitiveTypeRep::boolTypeRep));
    EXPECT_EQ(type->ToString(), "[FunTypeRep:[PrimitiveTypeRep:String]=>[FunTypeRep:[PrimitiveTypeRep:String]=>"
                                "[PrimitiveTypeRep:Boolean]]]");
    EXPECT_EQ(&type->getFunType(), type.get());
    EXPECT_THROW(text->getFunType(), BadTypeException);
    EXPECT_EQ(CollectionTypeRep::Create(text)->ToString(), "[CollectionTypeRep]");
    EXPECT_EQ(PrimitiveTypeRep::voidTypeRep->ToString(), "[PrimitiveTypeRep:Empty]");
}

} // namespace
