/*
 * Checks buffs that control a unit: statuses such as dizziness and sleep, flags, and hidden
 * models. Give() puts the buff on the monster and steps one frame, and Take() ends it and steps
 * until it has gone, so a test looks at the status between the two. Side effects are caught
 * through a status event for the skill buttons and a battle hook for the label. Delays are set in
 * the shared rows before the buff is given.
 */
#include "battle/rules/RoleStatusControl.h"
#include "battle/rules/StatusEventControl.h"
#include "battle_rules/BuffTest.h"

class ControlBuffsTest : public BuffTest
{
protected:
    bool Has(RoleStatusEnum status) const { return monster.statusControl->IsContainStatus(status); }
    size_t Flags() const { return monster.statusControl->GetStatusList(RoleStatusEnum::FLAG).size(); }
};

TEST_F(ControlBuffsTest, StatusesHoldAsLongAsTheirBuffs)
{
    struct Case
    {
        eBuffType type;
        RoleStatusEnum status;
        std::string notices; // to the skill buttons: off, on
        bool hasLabel;
    };
    std::string notices;
    bool isLabelled = false;
    monster.AddStatusEvent(StatusEventType::CAN_RELEASE_PROACTIVE_SKILL,
                           [&](const StatusEventArgs& notice) -> std::optional<float>
                           {
                               notices += notice.flag ? '+' : '-';
                               return {};
                           });
    // Captures a local by reference; the fixture's destructor puts the original hooks back.
    BattleHooks::Instance().showUnitControled = [&](Character&, const std::string&) { isLabelled = true; };
    for (const Case& each : {
             Case{eBuffType::DIZZY, RoleStatusEnum::DIZZY, "-+", true},
             Case{eBuffType::SILENCE, RoleStatusEnum::SILENCE, "-+", true},
             Case{eBuffType::LAUGHED, RoleStatusEnum::LAUGHED, "-+", true},
             Case{eBuffType::PUZZLE, RoleStatusEnum::PUZZLE, "-+", false},
             Case{eBuffType::HARDSTRAIGHT, RoleStatusEnum::HARDSTRAIGHT, "-+", true},
             Case{eBuffType::SOLID, RoleStatusEnum::SOLID, "-+", true},
             Case{eBuffType::LETHARGY, RoleStatusEnum::LETHARGY, "", true},
             Case{eBuffType::IMMUNE_PHYSICAL_ATTACK, RoleStatusEnum::IMMUNEPA, "", false},
             Case{eBuffType::IMMUNE_MAGIC_ATTACK, RoleStatusEnum::IMMUNEMA, "", false},
             Case{eBuffType::IMMUNE, RoleStatusEnum::GROUP_IMMUNE, "", false},
             Case{eBuffType::INVINCIBLE, RoleStatusEnum::INVINCIBLE, "", false},
         })
    {
        SCOPED_TRACE(EnumName(each.type));
        // Both records are reset for each case, because the monster and its handlers are shared by
        // the whole loop.
        notices.clear();
        isLabelled = false;
        // One value serves for every type. For LETHARGY it is an amount of life, and as the
        // monster loses none here, it sleeps until the buff is taken.
        Give(each.type, "12");
        EXPECT_TRUE(Has(each.status));
        EXPECT_EQ(isLabelled, each.hasLabel);
        Take(monster);
        EXPECT_FALSE(Has(each.status));
        // Compared after Take(), so that it covers both ends: '-' when the buff takes hold and '+'
        // when it lets go.
        EXPECT_EQ(notices, each.notices);
    }
}

TEST_F(ControlBuffsTest, ASleeperWakesWhenHeHasLostSoMuchLife)
{
    Give(eBuffType::LETHARGY, "500");
    // One point short of waking; with 500 the bound itself is reached, and that is enough.
    monster.fightForceControl->SetHp(501);
    StepFor(0.5f);
    EXPECT_TRUE(Has(RoleStatusEnum::LETHARGY));
    monster.fightForceControl->SetHp(500);
    StepFor(0.5f);
    EXPECT_FALSE(Has(RoleStatusEnum::LETHARGY));

    // A value that isn't a number is reported once, and the sleeper then doesn't wake by losing
    // life, not even at 1.
    Give(eBuffType::LETHARGY, "much");
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1U);
    monster.fightForceControl->SetHp(1);
    StepFor(0.5f);
    EXPECT_TRUE(Has(RoleStatusEnum::LETHARGY));
}

TEST_F(ControlBuffsTest, ThereIsAFlagForEachStack)
{
    row.DelayTime = 0.5f;
    Give(eBuffType::FLAG, "burning", 2);
    // Give() has stepped a single frame, which is less than the delay of 0.5 seconds.
    EXPECT_EQ(Flags(), 0U) << "it hasn't taken hold";
    StepFor(1);
    EXPECT_EQ(Flags(), 2U);
    Give(eBuffType::FLAG, "burning");
    // The new stack joins a buff that has already taken hold, so its flag is there without another
    // delay.
    EXPECT_EQ(Flags(), 3U);
    monster.m_BuffMgr->RemoveBuffer(monster.m_BuffMgr->GetBufferWithId(row.Id).buffers.front(), row);
    // The flag goes with its stack at once, without a step in between.
    EXPECT_EQ(Flags(), 2U);
    Take(monster);
    EXPECT_EQ(Flags(), 0U);
}

TEST_F(ControlBuffsTest, ModelsAreHiddenOnceTheBuffHasComeUp)
{
    effect.PreDuration = 0.5f;
    Give(eBuffType::INVISIBLE, "");
    // The model stays visible while the buff is still coming up, for the 0.5 seconds of
    // PreDuration.
    EXPECT_TRUE(monster.ModelObject()->IsActive());
    StepFor(1);
    EXPECT_FALSE(monster.ModelObject()->IsActive());
    Take(monster);
    EXPECT_TRUE(monster.ModelObject()->IsActive());

    monster.Owner()->SetActive(false);
    row.Type = static_cast<int32_t>(eBuffType::VISIBLE);
    // Added directly and not through Give(), which would step a frame: VISIBLE must act within the
    // call itself. It switches on the unit's own object, while INVISIBLE hides the model below it.
    monster.m_BuffMgr->AddBuffer(&hero, Id, 1);
    EXPECT_TRUE(monster.Owner()->IsActive());
}
