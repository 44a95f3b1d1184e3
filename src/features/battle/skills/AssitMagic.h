#pragma once

#include "battle/skills/MagicMgr.h"

namespace engine
{
class SceneObject;
}

/// Takes the fight to the magic's own scene for a while. The screen counts the seconds.
class AssitMagic : public IMagic
{
public:
    explicit AssitMagic(Battle& battle) : m_battle(battle) {}

    bool Execute(Character& caster, Character* target, const std::shared_ptr<SkillCfgWraper>& skill,
                 std::shared_ptr<const CONFIG_battle::magicCfg> cfg) override;
    void OnUpdate(float deltaTime) override;
    void Dismiss() override;
    void Exit() override;

private:
    void ScenceChange();
    void ScenceChangeBack();

    Battle& m_battle;
    engine::Ref<Character> m_owner;
    std::shared_ptr<const CONFIG_battle::magicCfg> m_magicConfig;
    float m_duration = 0;     // that is left
    float m_oldTimeCount = 0; // what the screen shows
    bool m_isSceneChanged = false;
    engine::Ref<engine::SceneObject> m_scenceObject;
};
