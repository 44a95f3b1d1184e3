/*
 * Covers the text helpers for amounts, UTF-8 characters, phone numbers and table cells, and Base64
 * in both directions. Failure looks different among them: thousandthToNumber gives an empty
 * optional, while SplitToIntTuple falls back to zeros and Base64::Decode to an empty text.
 */
#include "util/StringUtils.h"

#include "util/Base64.h"
#include "util/CodeText.h"

#include <gtest/gtest.h>

using Pair = FP::Tuple<std::string, std::string>;

TEST(StringUtils, AmountsAsText)
{
    EXPECT_EQ(StringUtils::numberToThousands(0), "0");
    EXPECT_EQ(StringUtils::numberToThousands(-1234), "-1,234");
    EXPECT_EQ(StringUtils::numberToThousands(INT64_MIN), "-9,223,372,036,854,775,808");
    EXPECT_EQ(StringUtils::numberToTenThousands(12345678), "12,345,678") << "before the tables stand";

    CodeText::SetSource([](std::string_view key) { return key == "171" ? "{0}万" : ""; });
    EXPECT_EQ(StringUtils::numberToTenThousands(999999), "999,999");
    // 12345678 / 10000 is 1234.5678, and the fraction is dropped. The text around the number comes
    // from the source under key 171; without a source, as above, the thousands form is used.
    EXPECT_EQ(StringUtils::numberToTenThousands(12345678), "1234万");
    // The source outlives this test unless it is taken away, and the lambda's text would then
    // reach later ones.
    CodeText::SetSource({});

    const struct
    {
        const char* text;
        std::optional<int64_t> value;
    } cases[] = {
        {"", 0},   {"12,345", 12345}, {"-1,234.00", -1234},         {"+5", 5}, {"1.5", {}}, {"1234万", {}}, {" 5", {}},
        {"-", {}}, {"1-2", {}},       {"99999999999999999999", {}},
    };
    for (const auto& [text, value] : cases)
    {
        EXPECT_EQ(StringUtils::thousandthToNumber(text), value) << text;
    }
}

TEST(StringUtils, CountsCharactersNotBytes)
{
    EXPECT_EQ(StringUtils::CharacterCount("剑a客😀"), 4);
    EXPECT_EQ(StringUtils::Characters("剑a客😀", 1, 2), "a客");
    EXPECT_EQ(StringUtils::Characters("剑a客😀", 3), "😀");
    EXPECT_EQ(StringUtils::Characters("剑", 5, 2), "");
}

TEST(StringUtils, TextTests)
{
    EXPECT_TRUE(StringUtils::IsNumeric("0123"));
    EXPECT_FALSE(StringUtils::IsNumeric("-1"));
    EXPECT_FALSE(StringUtils::IsNumeric(""));
    EXPECT_TRUE(StringUtils::isTel("call 010-12345678 now"));
    EXPECT_FALSE(StringUtils::isTel("13812345678"));
    // Digits are gathered across the other characters and the minus is ignored: 12 and 3 become
    // 123.
    EXPECT_EQ(StringUtils::GetNumberInt("第-12章3节"), 123);
}

TEST(StringExtension, TableCells)
{
    // Cells without a pair keep their place as empty entries, and the third piece x is dropped.
    EXPECT_EQ(StringExtension::SplitToTupleArr("a_b_x;;c;1_2", ';', '_'),
              (std::vector<std::optional<Pair>>{Pair{"a", "b"}, {}, {}, Pair{"1", "2"}}));
    // With a single piece even the 5 is lost; with enough pieces a bad one becomes 0 on its own.
    EXPECT_EQ(StringExtension::SplitToIntTuple("5", '_'), (FP::Tuple{0, 0}));
    EXPECT_EQ(StringExtension::SplitToIntTuple("5_x_7", '_'), (FP::Tuple{5, 0}));
    EXPECT_TRUE(StringExtension::ParseBoolValue(" TRUE "));
    EXPECT_FALSE(StringExtension::ParseBoolValue("1"));
}

TEST(Base64, ThereAndBack)
{
    for (const std::string& text :
         {std::string(), std::string("a"), std::string("ab"), std::string("中文"), std::string("a\0b\xff", 4)})
    {
        EXPECT_EQ(Base64::Decode(Base64::Encode(text)), text);
    }
    EXPECT_EQ(Base64::Encode("sure."), "c3VyZS4=");
    for (const char* bad : {"%%", "%%%%", "a", "YQ=", "YQ==YQ==", "===="})
    {
        EXPECT_EQ(Base64::Decode(bad), "") << bad;
    }
}
