#pragma once

#include "engine/base/Object.h"

#include <vector>

class Character;
namespace engine
{
class SceneObject;
}

/// Glows that fly from dying enemies to the button of the main role's magic weapon, and fill its gauge when they
/// arrive.
class UIEnemy
{
public:
    ~UIEnemy() { ClearMagicEnergyList(); }

    void SpurtMagicEnergy(const Character& unit);
    /// Those on their way are lost.
    void ClearMagicEnergyList();

private:
    void Arrive(const engine::Ref<engine::SceneObject>& point);

    std::vector<engine::Ref<engine::SceneObject>> m_MaigcEnergyList;
};
