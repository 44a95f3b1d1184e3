/*
 * Lets a pet run, idle, nap and die beside the fight without fighting itself. InitData subscribes
 * to the shared run, stop and die events, which set m_state; OnUpdate reads it each frame and
 * drives a StateTrasition, which passes calls on to its moving, idle or nap state. Init has to be
 * called too, as it creates that controller. Death plays its clip and effect and sends DIE, on
 * which CharacterDieEvent removes the unit.
 */
#include "battle/units/CharacterPet.h"

#include "battle/Battle.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/rules/StatusEventControl.h"
#include "battle/units/CharacterDieEvent.h"
#include "core/Pools.h"
#include "core/UIEventMgr.h"
#include "engine/anim/Animator.h"
#include "engine/time/Clock.h"
#include "tables/fashion/PetTables.h"
#include "ui/GameUtil.h"
#include "ui/SceneObjectExtension.h"

#include <utility>

using engine::SceneObject;

COMPONENT_TYPE(CharacterPet)
{
    type.Group(engine::FrameGroup::Units);
}

namespace
{
class IdleState : public SourceState
{
public:
    IdleState(SceneObject& pet, float maxIdleTime) : m_pet(pet), m_maxIdleTime(maxIdleTime) {}

    void clearIdleTime() override { m_idleTime = 0; }
    void addIdleTime() override
    {
        m_idleTime += engine::Clock::FrameTime();
        playIdle();
    }
    // Strictly more: with a limit of 5 and frames of 0.5, the tenth frame reaches 5.0 and the
    // eleventh is the first to pass.
    bool checkIdleTime() const override { return m_idleTime > m_maxIdleTime; }
    void playIdle() override { GameUtil::PlayAnimation(&m_pet, "idle"); }

private:
    SceneObject& m_pet;
    float m_maxIdleTime;
    float m_idleTime = 0;
};

class MovingState : public SourceState
{
public:
    explicit MovingState(SceneObject& pet) : m_pet(pet) {}

    void moveTo() override { GameUtil::PlayAnimation(&m_pet, "run"); }

private:
    SceneObject& m_pet;
};

class NapState : public SourceState
{
public:
    explicit NapState(SceneObject& pet) : m_pet(pet) {}

    void playNap(std::function<void()> onFinished) override
    {
        m_onFinished = std::move(onFinished);
        GameUtil::PlayAnimation(&m_pet, Clip);
    }
    void CheckAnimationFinish() override
    {
        const auto* animator = m_pet.Get<engine::Animator>();
        const engine::AnimatorState state = animator ? animator->Current() : engine::AnimatorState();
        // The time passes 1 once the clip has run through. The clip is checked as well, because
        // the animator may still be in another one.
        if (m_onFinished && state.Is(Clip) && state.normalizedTime > 1)
        {
            // Emptied before the call, so it runs once per nap and may itself start a new one.
            std::exchange(m_onFinished, nullptr)();
        }
    }

private:
    static constexpr std::string_view Clip = "fightstand";

    SceneObject& m_pet;
    std::function<void()> m_onFinished;
};

/// Goes from one state to another.
class StateTrasition : public SourceState
{
public:
    StateTrasition(SceneObject& pet, float maxIdleTime) : m_moving(pet), m_idle(pet, maxIdleTime), m_nap(pet)
    {
        playIdle();
    }

    void moveTo() override
    {
        // Leaving a nap this way drops its callback: the nap state is no longer asked whether it
        // has finished, and the next playNap overwrites it.
        m_currentState = &m_moving;
        m_currentState->moveTo();
    }
    void stopMove() override
    {
        // OnUpdate calls this in each frame that the pet stands, so a nap must not be cut short
        // here.
        if (m_currentState == &m_moving)
        {
            m_currentState = &m_idle;
        }
    }
    void clearIdleTime() override { m_currentState->clearIdleTime(); }
    void addIdleTime() override { m_currentState->addIdleTime(); }
    bool checkIdleTime() const override { return m_currentState->checkIdleTime(); }
    void playNap(std::function<void()> onFinished) override
    {
        m_currentState = &m_nap;
        m_currentState->playNap(
            [this, onFinished = std::move(onFinished)]
            {
                // Set before playIdle, which goes to the current state.
                m_currentState = &m_idle;
                playIdle();
                if (onFinished)
                {
                    onFinished();
                }
            });
    }
    void playIdle() override { m_currentState->playIdle(); }
    void CheckAnimationFinish() override { m_currentState->CheckAnimationFinish(); }

private:
    MovingState m_moving;
    IdleState m_idle;
    NapState m_nap;
    // Points into this object, so a copy would drive the states of the original.
    SourceState* m_currentState = &m_idle;
};
} // namespace

CharacterPet::CharacterPet() = default;

CharacterPet::~CharacterPet() = default;

void CharacterPet::InitData(Battle& battle)
{
    Character::InitData(battle);
    // Needs the statusEventControl that Character::InitData makes; earlier, AddStatusEvent would
    // register nothing.
    m_dieEvent = std::make_unique<CharacterDieEvent>(*this);
    m_dieEffect = Pools::CreateFromBattlePool("Assets/Prefab/Effect/501002/fx_501002_die_01.prefab", Owner());
    if (m_dieEffect)
    {
        m_dieEffect->SetLocalPosition({0, 0, -1.5f});
        m_dieEffect->SetActive(false);
    }
    m_listeners += UIEventMgr::Register(CharacterEvent::Run, [this] { m_state = CharacterEvent::Run; });
    m_listeners += UIEventMgr::Register(CharacterEvent::Stop, [this] { m_state = CharacterEvent::Stop; });
    m_listeners += UIEventMgr::Register(CharacterEvent::Die,
                                        [this]
                                        {
                                            m_listeners.Run(); // whoever else runs or dies, it stays dead
                                            m_state = CharacterEvent::Die;
                                            DoDie();
                                        });
}

void CharacterPet::Init(const CONFIG_fashion::PetPosition& row)
{
    m_stateController = std::make_unique<StateTrasition>(*Owner(), row.maxIdleTime);
}

void CharacterPet::DoRun()
{
    GameUtil::PlayAnimation(Owner(), "run");
}

void CharacterPet::DoDie()
{
    if (auto* animator = Owner()->Get<engine::Animator>())
    {
        animator->Play("die");
    }
    SceneObjectExtension::FastVisible(m_dieEffect.Get(), true);
    GetBattle().statusPool.AddDieCount(); // its end will be counted too
    // Stays last: with nothing to fade, CharacterDieEvent destroys the pet inside this call.
    NotifyStatusEvent(StatusEventType::DIE, {});
}

void CharacterPet::OnUpdate(float frameTime)
{
    BaseCharacter::OnUpdate(frameTime); // it doesn't fight
    if (!m_stateController)
    {
        return;
    }
    if (m_state == CharacterEvent::Run)
    {
        // Cleared before moveTo switches states; afterwards the call would go to the moving state
        // and the idle time would outlast the run.
        m_stateController->clearIdleTime();
        m_stateController->moveTo();
    }
    else if (m_state == CharacterEvent::Stop)
    {
        m_stateController->stopMove();
        m_stateController->CheckAnimationFinish();
        m_stateController->addIdleTime();
        if (m_stateController->checkIdleTime())
        {
            // Again before the switch: once the nap is current, the idle time would stay over the
            // limit and the pet would nap again right after waking.
            m_stateController->clearIdleTime();
            m_stateController->playNap({});
        }
    }
}

void CharacterPet::DestroyUnit()
{
    Character::DestroyUnit();
    // The callbacks hold this, so the shared events must let go of the pet.
    m_listeners.Run();
    if (m_dieEvent)
    {
        m_dieEvent->Destroy();
    }
}
