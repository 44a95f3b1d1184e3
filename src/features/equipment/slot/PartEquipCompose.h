#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <functional>
#include <vector>

class PartComposeItem;

/// A recipe: what is made, its materials, and the price of all that has to be made for it.
class PartEquipCompose : public engine::Component
{
    COMPONENT(PartEquipCompose, engine::Component)

public:
    static constexpr const char* Template = "Assets/Prefab/UI/MainCity/RoleInfo/Role/Equip/Compose/Part_Compose.prefab";

    /// The steps lead to the item, see ComposeMgr::GetComposeIds. Ends what still plays.
    void SetData(int32_t item, std::vector<int32_t> steps);
    const std::vector<int32_t>& NeedComposeIds() const { return needComposeIds; }
    int32_t Cost() const { return cost; }

    /// Shows how one step after another is made.
    void PlayAction(std::function<void()> whenDone);

    std::function<void(int32_t material)> mateOnClick;
    std::function<void()> ActionComplete; // a step is done, and another one follows

    void OnDisabled() override { StopComposeEffect(); }

private:
    void ShowElements(int32_t item);
    void AddMateItem(int32_t material, int32_t count);
    void StarAction();
    void ItemComposeAction();
    void ItemComposeFinishAction();
    void StopComposeEffect();
    void Replay(const char* effect) const;

    int32_t cost = 0;
    std::vector<int32_t> needComposeIds;
    std::vector<engine::Ref<PartComposeItem>> mateList;
    size_t effectShowIndex = 0; // the step that is being made
    std::function<void()> effectFinish;
};
