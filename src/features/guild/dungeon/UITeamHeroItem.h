#pragma once

#include "engine/scene/Component.h"

struct TeamHero;

/// One of a lineup that fought in the dungeon, in a small cell.
class UITeamHeroItem : public engine::Component
{
    COMPONENT(UITeamHeroItem, engine::Component)

public:
    /// Shows the cell too.
    void UdateItem(const TeamHero& hero);
    void SetActive(bool isShown);
};
