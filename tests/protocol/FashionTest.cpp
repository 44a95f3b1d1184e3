/*
 * Checks the set of worn fashion ids, where an absent id differs from 0, through its conversion,
 * comparison and copying, and then the order of the plans for buying a fashion.
 */
#include "protocol/FashionService/FashionPlans.h"
#include "protocol/FashionService/FashionService.pb.h"
#include "protocol/FashionService/FashionUsed.h"

#include <climits>
#include <gtest/gtest.h>

TEST(FashionUsed, KeepsAbsentIdsApartFromZero)
{
    FashionService::FashionUsed message;
    message.set_suitid(7);
    message.set_petid(0);
    FashionUsed worn(message);
    worn.gender = 1;
    worn.career = 3;
    // The explicit petId of 0 must survive the round trip, while gender and career are not part of
    // the message.
    EXPECT_EQ(worn.ToMessage().SerializeAsString(), message.SerializeAsString());

    FashionUsed other(message);
    EXPECT_TRUE(FashionUsed::IsFashionIdEqual(&worn, &other)) << "the wearer does not count";
    other.PetId.reset();
    EXPECT_FALSE(FashionUsed::IsFashionIdEqual(&worn, &other));
    EXPECT_TRUE(FashionUsed::IsFashionIdEqual(nullptr, nullptr));
    EXPECT_FALSE(FashionUsed::IsFashionIdEqual(nullptr, &worn));
    EXPECT_FALSE(FashionUsed::IsFashionIdEqual(&worn, nullptr));
}

TEST(FashionUsed, CopiesMakeIdsPresent)
{
    FashionUsed worn;
    worn.SuitId = 7;
    worn.career = 3;
    const auto copy = FashionUsed::Create(&worn);
    EXPECT_EQ(copy->SuitId, 7);
    // Create turns an absent id into 0, as with SpecialEffectId, but leaves WingId absent. The
    // career is not taken over.
    EXPECT_EQ(copy->WingId, std::nullopt);
    EXPECT_EQ(copy->SpecialEffectId, 0);
    EXPECT_EQ(copy->career, 0);
    EXPECT_FALSE(FashionUsed::Create(nullptr));

    const FashionUsed nothing;
    // Copying from an empty set overwrites 7 with 0 and keeps the career, while copying from null
    // changes nothing.
    worn.Copy(&nothing);
    EXPECT_EQ(worn.SuitId, 0);
    EXPECT_EQ(worn.PetId, 0);
    EXPECT_EQ(worn.career, 3);
    worn.Copy(copy.get());
    worn.Copy(nullptr);
    EXPECT_EQ(worn.SuitId, 7);
}

TEST(FashionUsed, KnowsWhatIsWorn)
{
    FashionUsed worn;
    // Absent ids do not match 0.
    EXPECT_FALSE(FashionUsed::IsWearFashion(&worn, 0));
    worn.WingId = 12;
    worn.SpecialEffectId = 40;
    EXPECT_TRUE(FashionUsed::IsWearFashion(&worn, 12));
    EXPECT_FALSE(FashionUsed::IsWearFashion(&worn, 40)) << "an effect is no fashion";
    EXPECT_FALSE(FashionUsed::IsWearFashion(nullptr, 12));
}

TEST(FashionPlans, PutTheShortestPlanFirst)
{
    FashionService::FashionBuyRenewCfg plans;
    auto* fashion = plans.add_buyrenewlist();
    EXPECT_EQ(getMinBuyDayCfg(*fashion), nullptr);
    // INT_MAX beside -2 would overflow a comparison by subtraction, and the second 7 shows that
    // duplicates are kept.
    for (const int32_t day : {30, INT_MAX, 7, -2, 7, 1})
    {
        fashion->add_buycfg()->set_day(day);
        fashion->add_renewplan()->set_day(day);
    }
    Sort(plans);
    std::vector<int32_t> buy, renew;
    for (const auto& plan : fashion->buycfg())
        buy.push_back(plan.day());
    for (const auto& plan : fashion->renewplan())
        renew.push_back(plan.day());
    EXPECT_EQ(buy, (std::vector<int32_t>{-2, 1, 7, 7, 30, INT_MAX}));
    EXPECT_EQ(renew, (std::vector<int32_t>{30, INT_MAX, 7, -2, 7, 1}));
    // The smallest number wins even when negative, so -2 comes before 1. Renewal plans keep the
    // order they came in.
    EXPECT_EQ(getMinBuyDayCfg(*fashion)->day(), -2);
}
