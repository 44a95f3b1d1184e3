#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <memory>
#include <string>

class PartSkillIcon;
struct SkillItem;

/// A skill on the hero panel: what it is, its level, and the button that raises it, again and again while it is held.
class PartSkillCell : public engine::Component
{
    COMPONENT(PartSkillCell, engine::Component)

public:
    static PartSkillCell* Create(engine::SceneObject& parent);

    /// The role's level is -1 where it doesn't matter.
    void SetData(const std::shared_ptr<SkillItem>& skill, int32_t roleLevel);
    const std::shared_ptr<SkillItem>& Skill() const { return m_skill; }
    /// Whether it can be raised may have changed.
    void RefreshSkillCellStatus();
    /// It can't be raised now.
    bool CheckIsGray() const;
    /// Shines on the button while there is a point to spend.
    void SetEffectActive();
    void PlayEffect();
    /// What this level gives more than the one before rises from the icon.
    void ShowAttValue() const;

    void OnWake() override;
    void OnDisabled() override;

private:
    void RepeatWhile(bool isPressed);
    void GradeClick() const;
    int32_t Cost() const;

    std::shared_ptr<SkillItem> m_skill;
    int32_t m_roleLevel = -1;
    engine::Ref<PartSkillIcon> m_icon;
};
