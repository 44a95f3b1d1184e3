#pragma once

#include "engine/base/Math.h"
#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <memory>
#include <string>

namespace engine
{
class BoxCollider;
}
class Battle;
class ShaderControl;
class UnitInfo;

/// What stands on the field: an object with a model below it.
class BaseCharacter : public engine::Component
{
    COMPONENT(BaseCharacter, engine::Component)

public:
    ~BaseCharacter() override;

    std::string UUID; // in this battle; monsters of one row share it
    int32_t ModelId = 0;
    std::string TemplateId; // key of its row in the role or monster table; may be empty

    /// Where it belongs; the battle stays in memory as long as the unit.
    Battle& GetBattle() const { return *m_battle; }
    /// The child that bears the model's id; gone once the unit is destroyed.
    engine::SceneObject* ModelObject() const { return m_modelObject.Get(); }
    engine::BoxCollider* ModelBoxCollider() const;
    engine::Vec3 Position() const;

    std::shared_ptr<UnitInfo> m_UnitInfo; // the model's bones; none for invisible units
    std::shared_ptr<ShaderControl> m_ShaderControl;

    /// After the ids are set, before anything else.
    virtual void InitData(Battle& battle);
    virtual void OnUpdate(float frameTime);
    /// Gives back all that it uses, and ends its object. May run twice.
    virtual void DestroyUnit();
    /// It died. Its buffs go too, unless one of them can bring it back.
    virtual void Clean() {}

    void OnFrame() override;
    void OnDestroyed() override;

protected:
    BaseCharacter();
    /// The battle learns of the unit, whose end it will see to.
    void Join(Battle& battle);

private:
    std::shared_ptr<Battle> m_battle;
    engine::Ref<engine::SceneObject> m_modelObject;
    engine::Ref<engine::BoxCollider> m_modelBoxCollider;
};
