/*
 * Checks how text with marks in square brackets becomes letters and lines, and how labels, links
 * and the typewriter build on that. Some tests use TextLayout or the static functions of Label
 * directly, others a label below the fixture's UI root. Widths are mostly measured with
 * Label::Measure and compared as multiples of a letter or word, so they do not depend on the exact
 * widths of the font. Apart from the typewriter no test needs a frame: a label is up to date as
 * soon as it is set.
 */
#include "engine/scene/Collider.h"
#include "engine/ui/Label.h"
#include "engine/ui/Typewriter.h"
#include "engine/ui/UIRoot.h"
#include "support/EngineTest.h"

#include <gmock/gmock.h>

using namespace engine;

class UiText : public EngineTest
{
protected:
    Label* MakeLabel(const std::string& text = {})
    {
        SceneObject* object = SceneObject::Create("label", root->Owner());
        Label* label = object->Add<Label>();
        label->SetText(text);
        return label;
    }
    UIRoot* const root = UIRoot::Create();
};

TEST_F(UiText, Marks)
{
    struct Case
    {
        const char* text;
        const char* printed;
    };
    // What is not a complete, known mark is printed as it stands, brackets included. In "[[u]]"
    // the inner [u] is a mark and vanishes, which leaves the outer pair. A [-] without a colour
    // before it vanishes as well.
    const Case cases[] = {
        {"[ff0000]红[-]", "红"},
        {"[Ff00aA]x[u]y[/u][-]z", "xyz"},
        {"[url=type:2&id=7]剑[/url]", "剑"},
        {"[ff00]x[gg0000]y[ff0000ff]z", "[ff00]x[gg0000]y[ff0000ff]z"}, // colours have six digits
        {"[b]x[/b] [u x] []", "[b]x[/b] [u x] []"},
        {"[url=no end", "[url=no end"},
        {"[[u]]", "[]"},
        {"x[-]", "x"},
    };
    for (const Case& each : cases)
    {
        SCOPED_TRACE(each.text);
        EXPECT_EQ(MakeLabel(each.text)->PrintedText(), each.printed);
        EXPECT_EQ(Label::WithoutMarks(each.text), each.printed);
        EXPECT_EQ(Label::Measure(each.text, {}), Label::Measure(each.printed, {.markup = false}))
            << "marks take no room";
    }
    // The mark starts at index 2 and is 8 characters long, so its end, the index behind it, is 10.
    // No mark starts at index 3.
    EXPECT_EQ(Label::MarkEnd("ab[ff0000]c", 2), 10u);
    EXPECT_EQ(Label::MarkEnd("ab[ff0000]c", 3), std::nullopt);

    Label* plain = MakeLabel("[ff0000]x[-]");
    plain->SetMarkup(false);
    EXPECT_EQ(plain->PrintedText(), "[ff0000]x[-]");
}

// Escape has to hold up against what surrounds the text too: "facade" consists of six hex digits,
// so putting it between brackets would make a colour of it. The same goes for "-" and "url=x".
TEST_F(UiText, WhatPlayersWriteIsShownAsItIs)
{
    for (const std::string text :
         {"[ff0000]red", "[facade]", "facade", "-", "url=x", "[url=1]a[/url]", "[", "a]b", "普通"})
    {
        SCOPED_TRACE(text);
        const std::string escaped = Label::Escape(text);
        EXPECT_EQ(Label::WithoutMarks(escaped), text);
        EXPECT_EQ(Label::WithoutMarks("[" + escaped + "]"), "[" + text + "]");
        EXPECT_EQ(Label::WithoutMarks("[00ff00]" + escaped + "[-]"), text);
    }
}

TEST_F(UiText, MarksNestAndColourTheirLetters)
{
    // [-] returns to the colour before, not to none: d is red again after the blue c. Underlining
    // is independent of that and lasts from e to f, across the end of the red.
    const TextLayout layout("a[ff0000]b[0000ff]c[-]d[u]e[-]f[/u]g", TextSettings());
    std::string seen;
    for (const TextLayout::Letter& letter : layout.letters)
    {
        seen += static_cast<char>(letter.character);
        // A negative index means that no mark has coloured the letter; others point into
        // layout.colors.
        seen += letter.color < 0 ? '.' : layout.colors[letter.color].r > 0 ? 'R' : 'B';
        seen += letter.underlined ? "_" : "";
    }
    EXPECT_EQ(seen, "a.bRcBdReR_f._g.");
}

TEST_F(UiText, SizeIsRightDirectlyAfterTheTextWasSet)
{
    Label* label = MakeLabel("一二三四");
    label->SetFontSize(24);
    const float letter = Label::Measure("一", label->Settings()).x;
    EXPECT_NEAR(letter, 24, 3);
    EXPECT_FLOAT_EQ(label->Width(), 4 * letter);
    EXPECT_FLOAT_EQ(label->Height(), 24);

    label->SetSpacing(0.5f, 6);
    label->SetText("一二三\n四");
    // Spacing lies between letters, not after the last: three letters have two gaps of 0.5, which
    // makes 1. In the same way two lines have one gap of 6.
    EXPECT_FLOAT_EQ(label->Width(), 3 * letter + 1);
    EXPECT_FLOAT_EQ(label->Height(), 2 * 24 + 6);

    label->SetSpacing(0, 6);
    label->SetOverflow(Overflow::GrowingHeight);
    // Room for three letters and a half, so seven letters break into 3, 3 and 1: three lines with
    // two gaps.
    label->SetWidth(3.5f * letter);
    label->SetText("一二三四五六七");
    EXPECT_FLOAT_EQ(label->Width(), 3.5f * letter);
    EXPECT_FLOAT_EQ(label->Height(), 3 * 24 + 2 * 6);

    label->SetMaxLines(2);
    EXPECT_EQ(label->PrintedText(), "一二三四五六");
    // 0 lifts the limit again.
    label->SetMaxLines(0);

    label->SetOverflow(Overflow::Shrink);
    label->SetSize(3.5f * letter, 24);
    EXPECT_FLOAT_EQ(label->Height(), 24);
    EXPECT_EQ(label->Layout().lines.size(), 1u) << "a box for one line stays one";
    // Seven letters at size 12 are as wide as three and a half at 24, so half the size just fits.
    EXPECT_EQ(label->Layout().settings.fontSize, 12);

    label->SetOverflow(Overflow::Clamp);
    // Clamp keeps the size and drops what does not fit: the fourth letter would need more than the
    // half that is left.
    EXPECT_EQ(label->PrintedText(), "一二三");
}

TEST_F(UiText, ThoseWhoFollowTheSizeAreToldAtOnce)
{
    Label* label = MakeLabel();
    label->SetPivot(Pivot::Left);
    BoxCollider* collider = label->Owner()->Add<BoxCollider>();
    std::vector<float> widths;
    // Called within SetText, without a frame between, and only if the size is another: three texts
    // give two calls.
    label->onSizeChanged = [&] { widths.push_back(label->Width()); };
    label->SetText("宽");
    label->SetText("窄"); // as wide
    label->SetText("宽度");
    ASSERT_EQ(widths.size(), 2u);
    EXPECT_FLOAT_EQ(widths[1], 2 * widths[0]);
    EXPECT_EQ(collider->size.x, widths[1]);
    // With the pivot at the left the middle of the box is half its width away, and half of two
    // letters is the width of one.
    EXPECT_EQ(collider->center.x, widths[0]) << "the box begins at the pivot";
}

TEST_F(UiText, LinesBreakBetweenWords)
{
    // Breaks the text at the given width and returns the letters of each line. A line is a range
    // into layout.letters whose end is not part of it. The cast to char limits this helper to
    // ASCII.
    const auto lines = [](std::string_view text, float width)
    {
        const TextLayout layout(text, {.width = width});
        std::vector<std::string> result;
        for (const TextLayout::Line& line : layout.lines)
        {
            std::string& letters = result.emplace_back();
            for (size_t i = line.begin; i < line.end; ++i)
            {
                letters += static_cast<char>(layout.letters[i].character);
            }
            // Holds for a line that ends in a space as well, so the space hanging over the edge is
            // not counted in its width.
            EXPECT_LE(line.width, width + 0.1f);
        }
        return result;
    };
    using testing::ElementsAre;
    const float word = Label::Measure("hello", {}).x;
    EXPECT_THAT(lines("hello hello hello", word * 2.5f), ElementsAre("hello hello ", "hello"));
    EXPECT_THAT(lines("hello hello", word), ElementsAre("hello ", "hello")) << "a space hangs over the edge";
    EXPECT_THAT(lines("hellohello", word), ElementsAre("hello", "hello")) << "one that is too long breaks anywhere";
    // Empty text still has one line, an empty one.
    EXPECT_THAT(lines("", word), ElementsAre(""));

    // The width has room for five letters, the bracket being the fifth. It moves down
    // nevertheless, so the second line begins at letter 4.
    const TextLayout question("花费物资（五）", {.width = Label::Measure("花费物资（", {}).x});
    ASSERT_EQ(question.lines.size(), 2u);
    EXPECT_EQ(question.lines[1].begin, 4u) << "an opening bracket stays with what it holds";
}

TEST_F(UiText, LinkUnderAPoint)
{
    Label* label = MakeLabel("看[url=id:7]宝剑[/url]\n[url=id:8]甲[/url]");
    label->SetPivot(Pivot::TopLeft);
    label->Owner()->SetLocalPosition({100, 50, 0});
    // Counts in letters and lines from the top left corner, so 1.5, 0.5 is the middle of the
    // second letter in the first line. This takes letters as wide as the font size and lines
    // without a gap. The label's own position is included by ToWorld.
    const auto at = [&](float letters, float lines)
    {
        const float size = static_cast<float>(label->FontSize());
        return label->LinkAt(label->Owner()->ToWorld({letters * size, -lines * size, 0}));
    };
    EXPECT_EQ(at(0.5f, 0.5f), std::nullopt);
    EXPECT_EQ(at(1.5f, 0.5f), "id:7");
    EXPECT_EQ(at(2.5f, 0.5f), "id:7");
    EXPECT_EQ(at(0.5f, 1.5f), "id:8");
    // Right of the only letter in the second line there is no link, though the line above has one
    // there.
    EXPECT_EQ(at(1.5f, 1.5f), std::nullopt);
}

TEST_F(UiText, TypewriterShowsLetterAfterLetter)
{
    Label* label = MakeLabel();
    Typewriter* writer = label->Owner()->Add<Typewriter>();
    // Disabled while it is set up, so that the writing starts with SetEnabled(true).
    writer->SetEnabled(false);
    writer->charactersPerSecond = 10;
    writer->SetText("[ff0000]从前[-]有座山");
    int finished = 0;
    writer->onFinished.Add([&] { ++finished; });
    writer->SetEnabled(true);
    EXPECT_EQ(label->PrintedText(), "");
    const float width = label->Width();
    Step(0.25f);
    // 0.25 seconds at 10 letters a second are 2.5, of which two are complete. Marks cost no time.
    EXPECT_EQ(label->PrintedText(), "从前");
    EXPECT_EQ(label->Width(), width) << "nothing jumps while it is written";
    EXPECT_TRUE(writer->IsActive());
    Step(1);
    EXPECT_EQ(label->PrintedText(), "从前有座山");
    EXPECT_EQ(finished, 1);

    writer->Restart();
    writer->Finish();
    // The second call finds nothing left to finish, so the count rises by one, not by two.
    writer->Finish();
    EXPECT_EQ(label->PrintedText(), "从前有座山");
    EXPECT_EQ(finished, 2);
}
