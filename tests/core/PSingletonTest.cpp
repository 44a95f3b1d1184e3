#include "core/PSingleton.h"

#include <gtest/gtest.h>

namespace
{

struct Logic : PSingleton<Logic>
{
    int32_t value = 0;
};
struct Statistics : Battle_PSingleton<Statistics>
{
    ~Statistics() { lastLogic = Logic::Instance().value; }
    int32_t value = 0;
    static inline int32_t lastLogic = 0;
};

} // namespace

TEST(PSingleton, APoolForgetsItsOwn)
{
    Logic::Instance().value = 5;
    Statistics::Instance().value = 6;
    BattleSingletonPool::Clean();
    EXPECT_EQ(Logic::Instance().value, 5);
    EXPECT_EQ(Statistics::Instance().value, 0);
    EXPECT_EQ(Statistics::lastLogic, 5);
    DefaultSingletonPool::Clean();
    EXPECT_EQ(Logic::Instance().value, 0);
}
