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
    const std::shared_ptr<SkillItem>& Data() const { return m_skill; }
    void PlayEffect();
    /// Opens the tip or closes it; for what is larger than the icon and tells about the skill too.
    void ItemOnPress(bool isPressed);

    void OnWake() override;
    void OnDisabled() override { ItemOnPress(false); }

private:
    std::shared_ptr<SkillItem> m_skill;
    TipSide m_tipSide = TipSide::Center;
    bool m_isSimpleDetail = false;
    engine::Ref<engine::SceneObject> m_tipParent;
    bool m_isPressed = false;
};
