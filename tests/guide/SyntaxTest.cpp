/*
 * Checks how texts of the guide language become trees, and how trees are compared, printed and
 * walked, without running them. Most tests parse a text and compare the nested form from
 * PrettyPrinter::Show, which names each node and so reveals the grouping. PrettyPrinter::Print is
 * tested apart, since it writes the tree back in the manner of the source. A parse that fails
 * gives a null tree.
 */
#include "guide/language/ExpParser.h"
#include "guide/language/PrettyPrinter.h"
#include "guide/language/VisitSkeleton.h"

#include <gtest/gtest.h>

using namespace GuideExp;

namespace
{

struct Spelling
{
    const char* text;
    const char* tree; // none: no expression
};

void ExpectTrees(std::initializer_list<Spelling> spellings)
{
    for (const auto& [text, tree] : spellings)
    {
        const Absyn::ExpPtr parsed = ExpParser::Parse(text);
        // Both sides turn null into "none", so a text expected to fail is compared like the
        // others.
        EXPECT_EQ(parsed ? PrettyPrinter::Show(*parsed) : "none", tree ? tree : "none") << text;
    }
}

// The longest token wins: "<-" is an arrow even before a 1, and falsey is a name, not false with
// letters after it. The minus is an operator of its own, so -2147483648 fails because 2147483648
// alone doesn't fit. An exponent needs a decimal point before it. True and false may be written in
// any case and keep their spelling.
TEST(GuideSyntax, TokensAreAsLongAsTheyCanBe)
{
    ExpectTrees({
        {"1.5e-3", "(EDouble 0.0015)"},
        {"2147483647", "(EInt 2147483647)"},
        {"2147483648", nullptr},
        {"-2147483648", nullptr},
        {"1.0E5", nullptr}, // only a small e begins an exponent
        {"3e5", nullptr},
        {"12.", nullptr},
        {"a<-1", nullptr}, // an arrow
        {"a < -1", R"((ELess (EAtom "a") (ENeg (EInt 1))))"},
        {"tRuE = falsey", R"((EEqual (ETrueLit tRuE) (EAtom "falsey")))"},
        {"'Hero_1' = a'", R"((EEqual (EEnum 'Hero_1') (EAtom "a'")))"},
        {"'1'", nullptr},
        {"'abc", nullptr},
        {"_x", nullptr},
        {"a\v", nullptr},
    });
    // The length is given because a plain literal would end at the zero, leaving just "a", which
    // is valid.
    EXPECT_FALSE(ExpParser::Parse(std::string("a\0", 2)));
}

TEST(GuideSyntax, TextsKeepWhatStandsInThem)
{
    // A backslash before an unknown letter is dropped and the letter stays. A real line break
    // inside the quotes vanishes, but a carriage return is kept.
    ExpectTrees({
        {R"("a\"b\\c\nd\te\q")", R"((EStr "a\"b\\c\nd\teq"))"},
        {"\"two\nlines\r\"", "(EStr \"twolines\r\")"},
        {"\"青龙\"", "(EStr \"青龙\")"},
        {"f(\"abc", nullptr},
    });
}

TEST(GuideSyntax, CommentsAreLeftOut)
{
    ExpectTrees({
        {"a // a note\n", R"((EAtom "a"))"},
        {"a // a note", nullptr}, // it ends with its line
        {"/* one ** /* */ a", R"((EAtom "a"))"},
        {"/* one /* two */ a */", nullptr},
        {"/* open", nullptr},
        {"", nullptr},
    });
}

TEST(GuideSyntax, OperatorsBindByTheirLevels)
{
    // Operators of one level group to the left. 1 + 2 * 3 / 4 % 5 is therefore 1 + (((2 * 3) / 4)
    // % 5), which is 2 in integers.
    ExpectTrees({
        {"a | b & c", R"((EOr (EAtom "a") (EAnd (EAtom "b") (EAtom "c"))))"},
        {"a - b - c", R"((ESub (ESub (EAtom "a") (EAtom "b")) (EAtom "c")))"},
        {"a = b != c", R"((EInEqual (EEqual (EAtom "a") (EAtom "b")) (EAtom "c")))"},
        {"1 < 2 <= 3 > 4 >= 5", "(EGtEq (EGt (ELessEq (ELess (EInt 1) (EInt 2)) (EInt 3)) (EInt 4)) (EInt 5))"},
        {"1 + 2 * 3 / 4 % 5", "(EAdd (EInt 1) (ERemainder (EDiv (EMul (EInt 2) (EInt 3)) (EInt 4)) (EInt 5)))"},
        {"-a * !!b", R"((EMul (ENeg (EAtom "a")) (ENot (ENot (EAtom "b")))))"},
        {"x y", nullptr},
    });
}

TEST(GuideSyntax, CallsSelectionsAndFunctions)
{
    // A comma at the end of a call is allowed and leaves its mark in the tree, but it isn't
    // allowed among the parameters of a function. The result of a call can't be called directly;
    // that takes parentheses and an arrow. A function can't be an operand or the body of another
    // one unless it stands in parentheses.
    ExpectTrees({
        {"f()", R"((ECall "f" NilExpList))"},
        {"f(a, b)", R"((ECall "f" (ConsExpList (EAtom "a") (OneExpList (EAtom "b")))))"},
        {"f(a,)", R"((ECall "f" (ConsExpList (EAtom "a") NilExpList)))"},
        {"f(,a)", nullptr},
        {"f(1)(2)", nullptr},
        {"(f)<-(1)", R"((EComplexCall (EAtom "f") (OneExpList (EInt 1))))"},
        {"a.b.c", R"((EProjList (ConsProjList (BasicProjList "a" "b") "c")))"},
        {"(a).b", R"((EProjList (ExpProjList (EAtom "a") "b")))"},
        {"a.b(c)", nullptr},
        {"a.", nullptr},
        {R"(\() -> 1)", "(ELambda NilIdentList (EInt 1))"},
        {R"(\(x, y) -> x)", R"((ELambda (OneMoreIdentList (ConstIdentList "x" (OneIdentList "y"))) (EAtom "x")))"},
        {R"(\(x,) -> x)", nullptr},
        {R"(\(x) -> \(y) -> x)", nullptr},
        {R"(1 + \(x) -> x)", nullptr},
    });
}

TEST(GuideSyntax, NestingHasAnEnd)
{
    const auto nested = [](size_t depth) { return std::string(depth, '!') + "a"; };
    EXPECT_TRUE(ExpParser::Parse(nested(100)));
    // Text this deep must be refused with a null tree instead of using up the stack.
    EXPECT_FALSE(ExpParser::Parse(nested(100'000)));
    EXPECT_TRUE(ExpParser::Parse(std::string(10'000, '(') + "a" + std::string(10'000, ')'))); // no level of the tree
}

TEST(GuideSyntax, TreesAreEqualWhenTheySayTheSame)
{
    const std::string text = R"(f(a.b, "x", 1.5) = 'Big' | (\(x) -> x) <- (true))";
    const Absyn::ExpPtr tree = ExpParser::Parse(text);
    const Absyn::ExpPtr again = ExpParser::Parse(text);
    EXPECT_TRUE(tree->Equals(*again));
    EXPECT_EQ(tree->GetHashCode(), again->GetHashCode());

    // The spelling of True and the comma at the end are part of the tree, so these pairs differ
    // although they would mean the same.
    const std::pair<const char*, const char*> different[] = {{"a + b", "a - b"}, {"a + b", "b + a"}, {"1", "2"},
                                                             {"True", "true"},   {"f(a)", "f(a,)"},  {"a", "\"a\""}};
    for (const auto& [one, other] : different)
    {
        EXPECT_FALSE(ExpParser::Parse(one)->Equals(*ExpParser::Parse(other))) << one << " and " << other;
    }
    // A number is its own hash, and an empty list has a fixed one.
    EXPECT_EQ(ExpParser::Parse("7")->GetHashCode(), 7);
    EXPECT_EQ(Absyn::NilExpList().GetHashCode(), 37);
}

TEST(GuideSyntax, TreesPrintAsTheyWouldBeWritten)
{
    // Parentheses are printed only where the grouping needs them: (a-b)-c loses them, a-(b-c)
    // keeps them. Arguments may change their look: a text loses its quotes, while an enumeration
    // value or true gains them. So the output can't always be parsed back to the same tree.
    const std::pair<const char*, const char*> prints[] = {
        {"a+b*c", "a + b * c"},
        {"(a+b)*c", "(a + b) * c"},
        {"(a-b)-c", "a - b - c"},
        {"a-(b-c)", "a - (b - c)"},
        {"f(1,x)", "f (1, x)"},
        {"f(a,)", "f (a,)"},
        {"a.b.c", "a . b . c"},
        {"(f)<-(1)", "(f) <- (1)"},
        {R"(\(x,y)->x+y)", R"(\ (x, y) -> x + y)"},
        {R"((\(x)->(\(y)->x)))", R"(\ (x) -> (\ (y) -> x))"},
        {"!(a&b)", "! (a & b)"},
        {"-(x*y)", "- (x * y)"},
        {"-x*y", "- x * y"},
        {"f('Big',true)", R"(f ("'Big'", "true"))"},
        {R"(isTaskComplete("101"))", "isTaskComplete (101)"},
    };
    for (const auto& [text, printed] : prints)
    {
        // The tree isn't checked for null, so each text in the table has to be a valid expression.
        EXPECT_EQ(PrettyPrinter::Print(*ExpParser::Parse(text)), printed);
    }
}

TEST(GuideSyntax, BracesAreIndented)
{
    PrettyPrinter printer;
    for (const char* token : {"a", "{", "b", ";", "}", "c"})
    {
        printer.Render(token);
    }
    // An opening brace gets a line of its own and indents what follows by two spaces; the closing
    // one takes that back. Reading the result also empties the printer, so the next output starts
    // afresh.
    EXPECT_EQ(printer.GetAndReset(), "a \n{\n  b;\n}\nc");
    printer.PrintQuoted('\t');
    EXPECT_EQ(printer.GetAndReset(), R"('\t')");
}

/// Is copied once for each node that it is handed to.
struct Traveller
{
    explicit Traveller(int32_t& journeys) : journeys(&journeys) {}
    // Copies share the pointer, so all of them add to the same counter.
    Traveller(const Traveller& other) : journeys(other.journeys) { ++*journeys; }
    int32_t* journeys;
};

TEST(GuideSyntax, AWalkComesToEveryNode)
{
    const auto journeys = [](const char* text)
    {
        int32_t count = 0;
        VisitSkeleton::ExpVisitor<int32_t, Traveller> walk;
        // The visitor hands back the default value of its result type, 0, whatever the tree.
        EXPECT_EQ(ExpParser::Parse(text)->Accept(walk, Traveller(count)), 0);
        return count;
    };
    const int32_t one = journeys("a");
    // Only "more than" is compared, since the exact number of copies depends on how the walk
    // passes its argument on.
    EXPECT_GT(journeys("!a"), one);
    for (const char* larger : {"f(a, 'Big')", "(a).b.c", R"(\(x, y) -> true)", "(f) <- (false)"})
    {
        EXPECT_GT(journeys(larger), journeys("!a")) << larger;
    }
}

} // namespace
