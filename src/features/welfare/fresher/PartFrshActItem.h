#pragma once

#include "engine/scene/Component.h"

struct FrshActCfg;
struct FrshActItem;

/// A goal in the list: what it asks for, its reward, and the way to it or the button for the reward.
class PartFrshActItem : public engine::Component
{
    COMPONENT(PartFrshActItem, engine::Component)

public:
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/FrshAct/Part_FrshActItem.prefab";

    void SetData(const FrshActItem& goal);

private:
    void ShowRewards(const FrshActCfg& row) const;
    void BindWay(const FrshActCfg& row, bool isUnfinished) const;
};
