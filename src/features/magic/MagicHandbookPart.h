#pragma once

#include "engine/scene/SceneObject.h"
#include "magic/MagicTables.h"

#include <cstdint>
#include <memory>

/// A type of weapons, on the left of the handbook.
class MagicHandbookLeftPartItem : public engine::Component
{
    COMPONENT(MagicHandbookLeftPartItem, engine::Component)

public:
    void ShowItem(const MagicTypeCfgHelper::Pointer& type, MagicType selected);

private:
    void OnWake() override;
    void ClickLeftButtonEvent() const;

    MagicTypeCfgHelper::Pointer m_CurCfg;
};

/// A weapon's card in it.
class MagicHandbookPartItem : public engine::Component
{
    COMPONENT(MagicHandbookPartItem, engine::Component)

public:
    /// With an arrow to the next card, or not.
    void ShowItem(int32_t item, bool showArrow);

private:
    void OnWake() override;
    void ShowMagic();
    void ClickPreBtnEvent() const;
    void ClickGetBtnEvent() const;
    void ClickFetterEvent() const;

    int32_t m_CurMagicModelID = 0;
};
