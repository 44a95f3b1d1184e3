/*
 * Turns texts into numbers and back and narrows reals to integers. The Try forms report failure as
 * an empty optional, while the plain Parse forms give 0 for it. Spaces around a number and a
 * leading plus are accepted, but the rest of the text must belong to the number.
 */
#include "util/Numbers.h"

#include <gtest/gtest.h>
#include <limits>

TEST(Numbers, Integers)
{
    const struct
    {
        const char* text;
        std::optional<int32_t> value;
    } cases[] = {
        {"42", 42},
        {" \t+42 ", 42},
        {"-2147483648", std::numeric_limits<int32_t>::min()},
        {"", std::nullopt},
        {"-", std::nullopt},
        {"2147483648", std::nullopt},
        {"42a", std::nullopt},
        {"4 2", std::nullopt},
        {"+-5", std::nullopt},
        {"1.5", std::nullopt},
        {"1,000", std::nullopt},
        {"0x10", std::nullopt},
    };
    for (const auto& [text, value] : cases)
    {
        EXPECT_EQ(TryParseInt(text), value) << text;
        EXPECT_EQ(ParseInt(text), value.value_or(0)) << text;
    }
    EXPECT_EQ(ParseLong("-9223372036854775808"), std::numeric_limits<int64_t>::min());
}

TEST(Numbers, Reals)
{
    const struct
    {
        const char* text;
        // Too small and too large differ: 1e-60 rounds to 0 as a float, but 1e60 is a failure.
        std::optional<float> value;
    } cases[] = {
        {"1.5", 1.5f},          {" +.5 ", 0.5f},        {"-2e3", -2000.f},     {"3.", 3.f},
        {"1e-60", 0.f},         {"1e60", std::nullopt}, {"nan", std::nullopt}, {"inf", std::nullopt},
        {"1.5f", std::nullopt}, {"", std::nullopt},     {"1,5", std::nullopt},
    };
    for (const auto& [text, value] : cases)
    {
        EXPECT_EQ(TryParseFloat(text), value) << text;
        EXPECT_EQ(ParseFloat(text), value.value_or(0)) << text;
    }
    EXPECT_EQ(ParseDouble("1e-60"), 1e-60);
    // This is 1e-401, below the smallest double, and still counts as a number.
    EXPECT_EQ(TryParseDouble("0." + std::string(400, '0') + "1"), 0.0);
}

TEST(Numbers, TextForms)
{
    EXPECT_EQ(ToText(0.1f), "0.1");
    // The sum is slightly more than 0.3 in binary, so the text has fewer digits than an exact
    // round trip would need.
    EXPECT_EQ(ToText(0.1 + 0.2), "0.3");
    EXPECT_EQ(ToText(1e20), "1E+20");
    EXPECT_EQ(ToText(0.00001f), "1E-05");
    EXPECT_EQ(ToText(-0.0f), "0");
    EXPECT_EQ(ToText(5.0), "5");
    EXPECT_EQ(ToText(std::numeric_limits<float>::infinity()), "Infinity");
    EXPECT_EQ(ToText(int64_t{-5}), "-5");
}

TEST(Numbers, FloatsBecomeIntegers)
{
    EXPECT_EQ(ToInt(-1.99f), -1);
    // Values out of range stop at the nearest limit of the result type, which is 32 bits unless
    // named.
    EXPECT_EQ(ToInt(3e9), std::numeric_limits<int32_t>::max());
    EXPECT_EQ(ToInt(-std::numeric_limits<double>::infinity()), std::numeric_limits<int32_t>::min());
    EXPECT_EQ(ToInt(std::numeric_limits<float>::quiet_NaN()), 0);
    EXPECT_EQ(ToInt<int64_t>(9.3e18), std::numeric_limits<int64_t>::max());
    EXPECT_EQ(ToInt<int64_t>(4e9), 4000000000);
    EXPECT_EQ(ToInt<uint8_t>(-3), 0);
}
