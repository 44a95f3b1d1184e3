#pragma once

#include "battle/units/Character.h"

#include <memory>

namespace CONFIG_fashion
{
struct PetPosition;
}
class IDieControl;

/// How a pet moves: it runs, stands, or naps for a while.
class SourceState
{
public:
    virtual ~SourceState() = default;
    virtual void moveTo() {}
    virtual void stopMove() {}
    virtual void clearIdleTime() {}
    virtual void addIdleTime() {}
    /// It has stood long enough for a nap.
    virtual bool checkIdleTime() const { return false; }
    virtual void playNap(std::function<void()>) {}
    virtual void playIdle() {}
    virtual void CheckAnimationFinish() {}
};

/// A main role's pet. It does what he does, until it dies with him.
class CharacterPet : public Character
{
    COMPONENT(CharacterPet, Character)

public:
    CharacterPet();
    ~CharacterPet() override;

    void InitData(Battle& battle) override;
    void Init(const CONFIG_fashion::PetPosition& row);
    void DoRun();
    void DoDie();
    void OnUpdate(float frameTime) override;
    void DestroyUnit() override;

private:
    CharacterEvent m_state = CharacterEvent::None; // of the main role
    std::unique_ptr<SourceState> m_stateController;
    std::unique_ptr<IDieControl> m_dieEvent;
    engine::Ref<engine::SceneObject> m_dieEffect;
    RemovalActions m_listeners;
};
