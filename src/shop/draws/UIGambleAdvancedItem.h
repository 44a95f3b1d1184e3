#pragma once

#include "engine/scene/SceneObject.h"
#include "shop/draws/IGambleItem.h"
#include "shop/draws/UIGambleDataVo.h"

/// The card of the advanced kind: six at a time, or ten times six, and never free.
class UIGambleAdvancedItem : public IGambleItem
{
public:
    explicit UIGambleAdvancedItem(engine::SceneObject& card);

    void UpdateItem() override;

private:
    void SetHotHero() const;
    static void Buy(const UIGambleDataVo& offer);

    engine::Ref<engine::SceneObject> itemGo;
    UIGambleDataVo sixDataVo;
    UIGambleDataVo tenDataVo;
};
