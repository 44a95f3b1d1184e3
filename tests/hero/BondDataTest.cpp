/*
 * Server records for bonds are fed in through Sync, and the tests look at what the data holders
 * and the list of noted changes make of them. A first record sets the starting point and notes
 * nothing; later ones are compared with it. Hero bonds are noted by bond id, weapon bonds by the
 * id of their step.
 */
#include "hero/bonds/MagicEquipFetterDataHolder.h"
#include "playerdata/FetterIdChangeMgr.h"
#include "playerdata/HeroFettersDataHolder.h"
#include "support/PlayerTest.h"

class BondData : public PlayerTest
{
protected:
    /// "11<0 12<11": what the hero panel has to show, with what it was before.
    static std::string Changes()
    {
        // Every entry ends with a space, the last one too, so the expected texts do as well.
        std::string text;
        for (const FetterIdChangeInfo& change : FetterIdChangeMgr::Instance().GetChangeInfo())
        {
            text += std::to_string(change.ToFetterId) + "<" + std::to_string(change.fromFetterId) + " ";
        }
        return text;
    }
    static Record Bonds(const std::string& openList, int32_t operation = DataSyn::UPDATE_SINGLE)
    {
        return {DataSyn::HERO_FETTERS, R"({"heroModelId":201001,"openList":)" + openList + "}", 1, operation};
    }
    // The steps come as one whole list each time: a step missing from the list is no longer
    // reached.
    static Record Steps(const std::string& ids)
    {
        return {DataSyn::MAGICEQUIP_FETTER, R"({"id":"1","fetterIDs":[)" + ids + "]}", 1, DataSyn::UPDATE_LIST};
    }
};

TEST_F(BondData, WhatOpensOrRisesIsNoted)
{
    Sync({Bonds(R"({"11":{"conditionList":[10101]}})", DataSyn::UPDATE_LIST)});
    EXPECT_EQ(Changes(), "") << "there from the start";
    Sync({Bonds(R"({"11":{"conditionList":[10101]},"12":{"conditionList":[10201]}})")});
    EXPECT_EQ(Changes(), "12<0 ");
    // Bond 11 goes from step 10101 to 10102. That is a rise and not an opening, so its own id
    // stands as the earlier one: "11<11". Bond 12 is unchanged and keeps its earlier note, and 13
    // is noted as new even without a step.
    Sync({Bonds(R"({"11":{"conditionList":[10102]},"12":{"conditionList":[10201]},"13":{"conditionList":[]}})")});
    EXPECT_EQ(Changes(), "12<0 13<0 11<11 ");

    const auto bonds = GameData::Instance().GetHeroFettersData(201001);
    EXPECT_EQ(bonds->GetMatchFettersId(11), 10102);
    EXPECT_EQ(bonds->GetMatchFettersId(13), -1) << "without a step";
    EXPECT_EQ(bonds->GetMatchFettersId(14), -1);

    auto& changes = FetterIdChangeMgr::Instance();
    EXPECT_TRUE(changes.IsFirstActiveFetter(12));
    EXPECT_FALSE(changes.IsFirstActiveFetter(11));
    // Once its effect has been shown, a change leaves the list and the others keep their order.
    changes.ShowedEffectInRolePanel(12);
    EXPECT_EQ(Changes(), "13<0 11<11 ");
}

TEST_F(BondData, BondsWithWeaponsGoStepByStep)
{
    using enum FetterMagicEquipCfgType;
    const auto& holder = MagicEquipFetterDataHolder::Instance();
    Sync({Steps("50001")});
    EXPECT_EQ(holder.ActiveStep(Magic, "100001_1"), 50001);
    EXPECT_EQ(holder.ActiveStep(FixEquip, "100001_1"), std::nullopt);
    EXPECT_EQ(Changes(), "") << "there from the start";
    // Step 50002 takes the place of 50001 in the same bond. The 7 alongside it adds no change.
    Sync({Steps("50002,7")});
    EXPECT_EQ(holder.ActiveStep(Magic, "100001_1"), 50002);
    EXPECT_EQ(Changes(), "50002<50001 ");
    Sync({Steps("")});
    EXPECT_EQ(holder.ActiveStep(Magic, "100001_1"), std::nullopt);

    const auto first = FetterMagicEquipConditionCfgHelper::Instance().GetUnlockCfgs(100001, Magic);
    ASSERT_EQ(first.size(), 2u);
    EXPECT_EQ(first[0]->uniqueId, 50001);
    EXPECT_EQ(FetterMagicEquipConditionCfgHelper::Instance().GetCfg("50003")->SubConditionLv(), 20);
}
