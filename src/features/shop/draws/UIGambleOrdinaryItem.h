#pragma once

#include "engine/scene/SceneObject.h"
#include "shop/draws/IGambleItem.h"
#include "shop/draws/UIGambleDataVo.h"

#include <string>

/// The card of a kind that is drawn once or ten times, and is free now and then.
class UIGambleOrdinaryItem : public IGambleItem
{
public:
    UIGambleOrdinaryItem(engine::SceneObject& card, GambleService::EGambleType kind);

    void UpdateItem() override;
    void UpdatedEverySecond() override;

private:
    void setFreeTime();

    engine::Ref<engine::SceneObject> itemGo;
    GambleService::EGambleType gambleType;
    UIGambleDataVo onceDataVo; // as it is shown
};
