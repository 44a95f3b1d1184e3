#pragma once

#include "engine/scene/SceneObject.h"
#include "shop/draws/IGambleItem.h"

namespace GambleService
{
enum ELotteryType : int;
}

/// The card of the advanced kind: six at a time, or ten times six, and never free.
class UIGambleAdvancedItem : public IGambleItem
{
public:
    explicit UIGambleAdvancedItem(engine::SceneObject& card);

    void UpdateItem() override;

private:
    void SetHotHero() const;
    static void Buy(GambleService::ELotteryType count);

    engine::Ref<engine::SceneObject> itemGo;
};
