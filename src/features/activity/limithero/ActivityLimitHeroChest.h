#pragma once

#include "activity/limithero/ActivityLimitHeroCfg.h"
#include "engine/scene/Component.h"

struct ActivityLimitHeroTypeItem;

/// A chest above the bar of the score. It shines when it can be opened, and a tap always tells what is in it.
class ActivityLimitHeroChest : public engine::Component
{
    COMPONENT(ActivityLimitHeroChest, engine::Component)

public:
    void UpdateView(const ActivityLimitHeroBoxCfgHelper::Pointer& chest, const ActivityLimitHeroTypeItem& item) const;
};
