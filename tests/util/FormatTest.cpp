/*
 * Puts arguments into the numbered places of a template with FormatText. Braces that form no valid
 * place stay as written, a place without an argument becomes empty, and a format after the colon
 * shapes numbers.
 */
#include "util/Format.h"

#include <gtest/gtest.h>

TEST(Format, FillsPlacesAndForgivesBadOnes)
{
    const struct
    {
        const char* text;
        const char* filled;
    } cases[] = {
        {"{1}打败{0}，{1}!", "乙打败甲，乙!"},
        {"{0} {7}|", "甲 |"},
        {"{", "{"},
        {"{0", "{0"},
        {"}{x}{}{-1}{0 }", "}{x}{}{-1}甲"},
        {"{{0}} {{{0}}}", "{0} {甲}"},
        {"{99999999999999999999}", "{99999999999999999999}"},
        {"{0,-5:D3}", "甲"},
    };
    for (const auto& [text, filled] : cases)
    {
        EXPECT_EQ(FormatText(text, "甲", std::string("乙")), filled) << text;
    }
}

TEST(Format, NumberForms)
{
    EXPECT_EQ(FormatText("{0:D2}:{1:D2}", 5, 123), "05:123");
    EXPECT_EQ(FormatText("{0:D3}", -5), "-005");
    EXPECT_EQ(FormatText("{0:F}s {0:F0} {0:f1}", 2.46f), "2.46s 2 2.5");
    EXPECT_EQ(FormatText("{0:N0} {0:N2} {1:N0}", 1234567, -123), "1,234,567 1,234,567.00 -123");
    EXPECT_EQ(FormatText("{0:###,###}|{1:###,###}", 1234, 0), "1,234|");
    EXPECT_EQ(FormatText("{0:P} {1:P0}", 0.125f, 12), "12.50% 1,200%");
    // The result is "1", the point and 30 decimals, 32 characters in total, so an absurd precision
    // is held down.
    EXPECT_EQ(FormatText("{0:F999999999}", 1).size(), 32u);
    EXPECT_EQ(FormatText("{0} {1} {2}", 0.1f, int64_t{1} << 40, true), "0.1 1099511627776 True");
}
