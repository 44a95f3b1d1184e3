#pragma once

#include "engine/scene/SceneObject.h"
#include "magic/MagicTables.h"

#include <memory>

/// A type of weapons in the list on the left. That of the chosen type unfolds into the player's weapons.
class MagicTypeItemComponent : public engine::Component
{
    COMPONENT(MagicTypeItemComponent, engine::Component)

public:
    void ShowItem(const MagicTypeCfgHelper::Pointer& type);

private:
    void OnWake() override;
    void ShowView() const;
    void ShowMagicList();

    MagicTypeCfgHelper::Pointer m_CurCfg;
};
