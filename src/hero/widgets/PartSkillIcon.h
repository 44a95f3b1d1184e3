#pragma once

#include "engine/scene/Component.h"

#include <memory>

struct SkillItem;

/// A skill's picture. While it is pressed, a tip tells about the skill.
class PartSkillIcon : public engine::Component
{
    COMPONENT(PartSkillIcon, engine::Component)

public:
    /// Where the tip lies beside the icon.
    enum class TipSide : int32_t
    {
        Center,
        Left,
        Top,
        Right,
    };
    struct Options
    {
        TipSide side = TipSide::Center;
        bool isCircular = false;
        bool isSimpleDetail = false;              // the tip only says what the skill does
        engine::SceneObject* tipParent = nullptr; // none for the icon itself
    };

    /// One of the object's own.
    static PartSkillIcon* Create(engine::SceneObject& parent);
    void SetData(const std::shared_ptr<SkillItem>& skill, const Options& options);
    void PlayEffect();
};
