/*
 * Ties a unit on the field to its battle and runs its life. InitData joins the battle, finds the
 * model and builds the helpers; frames then go to OnUpdate, and DestroyUnit takes everything down.
 * OnFrame and OnDestroyed act only once Join has set the battle, so a unit that was never set up
 * is left alone.
 */
#include "battle/units/BaseCharacter.h"

#include "battle/Battle.h"
#include "battle/units/PlayerMgr.h"
#include "battle/units/ShaderControl.h"
#include "battle/units/UnitInfo.h"
#include "core/Pools.h"
#include "engine/scene/Collider.h"
#include "engine/time/Clock.h"

COMPONENT_TYPE(BaseCharacter)
{
    type.Group(engine::FrameGroup::Units);
}

BaseCharacter::BaseCharacter() = default;

BaseCharacter::~BaseCharacter() = default;

engine::BoxCollider* BaseCharacter::ModelBoxCollider() const
{
    return m_modelBoxCollider.Get();
}

engine::Vec3 BaseCharacter::Position() const
{
    return Owner()->Position();
}

void BaseCharacter::Join(Battle& battle)
{
    m_battle = battle.shared_from_this();
    battle.units.AddMade(*this);
}

void BaseCharacter::InitData(Battle& battle)
{
    Join(battle);
    // The child is looked up by the id as text, so ModelId must be set by now.
    m_modelObject = Owner()->FindChild(std::to_string(ModelId));
    m_modelBoxCollider = Owner()->GetInSubtree<engine::BoxCollider>();
    m_UnitInfo = std::make_shared<UnitInfo>(*this);
    m_ShaderControl = std::make_shared<ShaderControl>(Owner());
}

void BaseCharacter::OnUpdate(float frameTime)
{
    m_ShaderControl->OnUpdate(frameTime);
}

// The battle stays set, so OnDestroyed can bring a second pass. By then the exchange has left the
// model null, and it isn't given back twice.
void BaseCharacter::DestroyUnit()
{
    m_ShaderControl->Destroy();
    m_UnitInfo->Clean();
    // It may serve another unit before this one's object has gone.
    Pools::DeleteFromBattlePool(std::exchange(m_modelObject, nullptr).Get());
    Owner()->Destroy();
}

void BaseCharacter::OnFrame()
{
    if (m_battle)
    {
        OnUpdate(engine::Clock::FrameTime());
    }
}

void BaseCharacter::OnDestroyed()
{
    if (m_battle)
    {
        DestroyUnit();
    }
}
