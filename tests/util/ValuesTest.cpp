/*
 * Checks small value types: one that holds either of two sides, a tuple that serves as a hash key,
 * and a value made on first use.
 */
#include "util/Values.h"
#include "functional/Lazy.h"
#include "util/Tuple.h"

#include <gtest/gtest.h>
#include <stdexcept>
#include <unordered_map>

TEST(Either, SidesOfOneTypeStayApart)
{
    using Number = FP::Either<int32_t, int32_t>;
    // Both sides hold int32_t, so the side has to be remembered apart from the type.
    const Number right = Number::Right(5);
    EXPECT_NE(Number::Left(5), right);
    EXPECT_EQ(right.either([](int32_t) { return 'l'; }, [](int32_t) { return 'r'; }), 'r');
    EXPECT_EQ(right.left(), nullptr);
}

TEST(Tuple, ServesAsKey)
{
    std::unordered_map<FP::Tuple<int32_t, std::string>, int32_t> prices;
    prices[{1, "a"}] = 5;
    prices[{2, "a"}] = 6;
    EXPECT_EQ((prices[FP::Tuple{1, std::string("a")}]), 5);
    EXPECT_NE((FP::Tuple{1, 2}.Hash()), (FP::Tuple{2, 1}.Hash()));
    EXPECT_LT((FP::Tuple{1, 9, 0}), (FP::Tuple{2, 0, 0}));
}

TEST(Lazy, MakesItsValueOnce)
{
    int32_t made = 0;
    const FP::Lazy value([&] { return ++made; });
    // The copy is taken before the value exists and still shares it, so the maker runs once.
    const auto copy = value;
    EXPECT_EQ(made, 0);
    EXPECT_EQ(value.Value(), 1);
    EXPECT_EQ(copy.Value(), 1);

    const FP::Lazy failing(
        [&]() -> int32_t
        {
            ++made;
            throw std::runtime_error("no such row");
        });
    EXPECT_THROW(failing.Value(), std::runtime_error);
    EXPECT_THROW(failing.Value(), std::runtime_error);
    EXPECT_EQ(FP::ErrorText(*failing.eval().right()), "no such row");
    // One call came from the first Lazy and one from this: the failure is kept and thrown again,
    // not tried again.
    EXPECT_EQ(made, 2);

    std::unique_ptr<FP::Lazy<int32_t>> circular;
    // The maker asks its own Lazy while it is running, which ends in an exception instead of
    // endless recursion.
    circular = std::make_unique<FP::Lazy<int32_t>>([&] { return circular->Value(); });
    EXPECT_THROW(circular->Value(), std::logic_error);
}
