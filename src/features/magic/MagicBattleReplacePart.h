#pragma once

#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <memory>

struct tagItemData;

/// A weapon with its model and what it is worth, in the choice for the battle.
class MagicBattleReplacePartBase : public engine::Component
{
    COMPONENT(MagicBattleReplacePartBase, engine::Component)

public:
    /// Cut off with the list that it is in, or not.
    void ShowItem(const std::shared_ptr<tagItemData>& magic, bool clip);

protected:
    virtual int32_t GetModelDepth() const { return 200; }

    std::shared_ptr<tagItemData> m_CurMagic;

private:
    int32_t m_CurMagicModelID = 0; // the item whose model is there
};

/// The one that the player carries.
class MagicBattleReplacePartFight : public MagicBattleReplacePartBase
{
    COMPONENT(MagicBattleReplacePartFight, MagicBattleReplacePartBase)

private:
    int32_t GetModelDepth() const override { return 100; }
};

/// One that he can take instead.
class MagicBattleReplacePartItem : public MagicBattleReplacePartBase
{
    COMPONENT(MagicBattleReplacePartItem, MagicBattleReplacePartBase)

private:
    void OnWake() override;
};
