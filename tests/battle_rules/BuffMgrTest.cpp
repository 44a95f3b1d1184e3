/*
 * Checks the life of buffs in a BuffMgr: how a repeated buff stacks, who refuses it, and what ends
 * it. The tests edit the table row that the fixture exposes and then add the buff again, so each
 * part sets its rule before it adds. Ending takes time, as a disabled buff may stay in the list
 * while it fades; the tests step a second before they count.
 */
#include "battle/rules/BuffUtil.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle_rules/BuffTest.h"

class BuffMgrTest : public BuffTest
{
protected:
    /// Adds the buff so often, and says how many there are.
    size_t Add(int times)
    {
        for (int i = 0; i < times; ++i)
        {
            buffs.AddBuffer(&hero, Id, 1);
        }
        return Present();
    }
    // Counts separate buffs, not stacks: five additions under ADDING are one buff here and up to
    // three in Stacks().
    size_t Present() const { return buffs.GetBufferWithId(row.Id).buffers.size(); }
    int32_t Stacks() const
    {
        BufferOutput output;
        return buffs.GetBufferOverlappingCount(output, row);
    }

    BuffMgr& buffs = *hero.m_BuffMgr;
};

TEST_F(BuffMgrTest, ASecondOneGoesByTheRuleOfItsRow)
{
    const auto begin = [this](eBuffOverlappingType rule, int32_t most)
    {
        // The old buffs are ended and faded out before the row changes, so that nothing of the
        // previous rule is counted under the next one.
        buffs.DisableAllBuffers();
        StepFor(1);
        EXPECT_TRUE(buffs.IsEmpty());
        row.OverlappingType = static_cast<int32_t>(rule);
        row.OverlappingMaxCount = most;
    };
    begin(eBuffOverlappingType::NONE, 0);
    // Under NONE the second is refused and the first stays.
    EXPECT_EQ(Add(2), 1U);

    begin(eBuffOverlappingType::INDEPENDENT, 2);
    // The limit is one of separate buffs here, so the third is dropped.
    EXPECT_EQ(Add(3), 2U);

    begin(eBuffOverlappingType::ADDING, 3);
    // The same limit now caps the stacks of a single buff: five additions stop at 3.
    EXPECT_EQ(Add(5), 1U);
    EXPECT_EQ(Stacks(), 3);
    const Buffer buffer = buffs.GetBufferWithId(row.Id).buffers.front();
    // Each call takes one stack, so two calls leave 1 of 3 and the buff itself lives on.
    buffs.RemoveBuffer(buffer, row);
    buffs.RemoveBuffer(buffer, row);
    StepFor(1);
    EXPECT_EQ(Stacks(), 1);
    buffs.RemoveBuffer(buffer, row);
    StepFor(1);
    EXPECT_EQ(Stacks(), 0) << "gone with its last stack";

    begin(eBuffOverlappingType::REPLACE, 0);
    EXPECT_EQ(Add(2), 2U) << "the old one is fading";
    StepFor(1);
    EXPECT_EQ(Present(), 1U);

    begin(eBuffOverlappingType::MAX, 0);
    // No rule is carried out for this type: the buff isn't added and an error is logged instead.
    EXPECT_EQ(Add(1), 0U);
    EXPECT_EQ(log.Take(engine::LogKind::Error),
              std::vector<std::string>{"[不存在该BUFF叠加类型！叠加类型 = 4, BuffID = 1002]"});
}

TEST_F(BuffMgrTest, ImmuneUnitsRefuseGroupsOfBuffs)
{
    row.Group = 4;
    // Groups are bits. 6 is 4 + 2, so it covers group 4 but not group 8.
    const RemovalAction immunity = hero.statusControl->AddStatus(RoleStatusEnum::GROUP_IMMUNE, "6");
    // A parameter that isn't a number protects from nothing: group 8 still gets in, and so does
    // group 4 once the other immunity has ended.
    const RemovalAction other = hero.statusControl->AddStatus(RoleStatusEnum::GROUP_IMMUNE, "all");
    EXPECT_EQ(Add(1), 0U);
    row.Group = 8;
    EXPECT_EQ(Add(1), 1U);
    row.Group = 4;
    buffs.DisableAllBuffers();
    StepFor(1);
    immunity();
    EXPECT_EQ(Add(1), 1U);
}

TEST_F(BuffMgrTest, TheyEndByGroupAndWithTheRound)
{
    row.Group = 6;
    row.IsCancel = 0;
    row.LoopDuration = -1;
    Add(1);
    // The groups must share a bit with the argument: 6 & 1 is 0 and the buff stays, while 6 & 3 is
    // 2 and ends it below.
    buffs.DisableGroupBuffers(1);
    // Passes over the buff because IsCancel is 0; with 1 the same call ends it at the end of this
    // test.
    buffs.DisableDispelBuffers();
    StepFor(1);
    EXPECT_EQ(Present(), 1U);
    buffs.DisableGroupBuffers(3);
    StepFor(1);
    EXPECT_EQ(Present(), 0U);
    row.IsCancel = 1;
    Add(1);
    buffs.DisableDispelBuffers();
    StepFor(1);
    EXPECT_EQ(Present(), 0U);
}

TEST_F(BuffMgrTest, SkillsGiveThemToTheLiving)
{
    // Of this list one buff arrives, and a giver of nullptr is accepted.
    BuffUtil::AddBuffsToTarget(nullptr, hero, std::vector<std::string>{"0", "", "1002", "99"}, 1);
    EXPECT_EQ(Present(), 1U);
    buffs.AddBuffer(nullptr, 99, 1);
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1U) << "the tables lack it";

    Character& fallen = AddHero(3);
    fallen.fightForceControl->SetHp(0);
    BuffUtil::AddBuffsToTarget(&hero, fallen, std::vector<int32_t>{Id}, 1);
    EXPECT_TRUE(fallen.m_BuffMgr->IsEmpty());
}
