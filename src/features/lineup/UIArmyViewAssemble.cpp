/*
 * Builds the blocks of an army window and keeps them by kind, so that repeated requests for the
 * same root get the same ones.
 */
#include "lineup/UIArmyViewAssemble.h"

#include "lineup/UIArmyBlocks.h"
#include "lineup/UIArmyInfoLogic.h"

void UIArmyViewAssemble::Update(const UIArmyInfoViewData& data) const
{
    // One test is enough for three blocks, because build sets either all of them or none.
    if (ArmyTop)
    {
        ArmyTop->Update(data);
        ArmyMiddle->Update(data);
        ArmyBottom->Update(data);
    }
}

UIArmyViewAssemblePool::Assemble UIArmyViewAssemblePool::GetByViewType(engine::SceneObject& root, UIArmyViewType type)
{
    Assemble& assemble = assembleMap[type];
    // operator[] has just put in an empty entry for a new kind, and the first test catches it. The
    // second one replaces blocks that belong to another root.
    if (!assemble || assemble->root != &root) // a window that was closed in this frame still has its own
    {
        assemble = build(root, type);
    }
    return assemble;
}

UIArmyViewAssemblePool::Assemble UIArmyViewAssemblePool::build(engine::SceneObject& root, UIArmyViewType type)
{
    auto assemble = std::make_shared<UIArmyViewAssemble>();
    assemble->root = &root;
    if (type == UIArmyViewType::Common)
    {
        assemble->ArmyTop = std::make_unique<UIArmyTop>(root);
        assemble->ArmyMiddle = std::make_unique<UIArmyMiddle>(root);
        assemble->ArmyBottom = std::make_unique<UIArmyBottom>();
    }
    return assemble;
}
