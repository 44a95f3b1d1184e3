#pragma once

#include "battle/skills/TemplateEvent.h"

#include <memory>

class Battle;
class Character;

/// Takes the battle to the skill's own scene for a while.
class ScenceChange : public TemplateEvent
{
    COMPONENT(ScenceChange, TemplateEvent)

public:
    float delayTime = 0;
    float duration = 0;
    bool isNeedPause = false; // without effect
    engine::Ref<engine::SceneObject> BackgroundCamera;
    engine::Ref<engine::SceneObject> SkillCamera;

    /// Whose skill it is.
    void SetOwner(Character* owner);

protected:
    void OnResume() override;
    void OnUpdate(float deltaTime) override;
    void OnPause() override;

private:
    void switchScenceChangeOn();
    void switchScenceChangeOff();
    void ShowCameras(bool isShown);

    engine::Ref<Character> m_owner;
    std::weak_ptr<Battle> m_battle;
    bool m_isWaiting = false; // the change is still to come
    bool m_isSwitchScence = false;
    float m_timeCount = 0;
};
