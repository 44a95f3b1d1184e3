/*
 * Loads the template that the subclass names and keeps its attached copy.
 */
#include "ui/BasePart.h"

#include "core/AssetManager.h"
#include "ui/UIUtility.h"

void BasePart::Init(engine::SceneObject& parent)
{
    go = UIUtility::AddChildToTarget(&parent, AssetManager::LoadRes<engine::SceneObject>(PATH()));
}
