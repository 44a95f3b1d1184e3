/*
 * Builds skills from rows written in the test, so that a test names only the values it depends on
 * and leaves the others at their defaults.
 */
#pragma once

#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SkillControl.h"
#include "support/BattleTest.h"

/// A battle with skills that the test describes itself.
class SkillTest : public BattleTest
{
protected:
    using Row = CONFIG_battle::skillEffect;
    using Skill = std::shared_ptr<SkillCfgWraper>;

    static Skill Make(Row row, const std::string& id = {})
    {
        // The skill gets its own row, so later changes to the caller's have no effect on it.
        auto skill = std::make_shared<SkillCfgWraper>(std::make_shared<const Row>(std::move(row)), nullptr);
        skill->SkillId = id;
        return skill;
    }
    static Row RowOf(SkillType type)
    {
        Row row;
        row.Type = static_cast<int32_t>(type);
        return row;
    }
};
