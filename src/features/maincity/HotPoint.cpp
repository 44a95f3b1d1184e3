/*
 * Switches the mark below a button, once through Show or, through Follow, whenever the red point's
 * event reports a node.
 */
#include "maincity/HotPoint.h"

#include "engine/scene/SceneObject.h"
#include "ui/SceneObjectExtension.h"

using engine::SceneObject;

bool HotPoint::Show(SceneObject* owner, bool isShown)
{
    SceneObject* const mark = owner ? owner->FindChild("HotPoint") : nullptr;
    SceneObjectExtension::FastVisible(mark, isShown);
    return mark != nullptr;
}

void HotPoint::Follow(RedPointType type, SceneObject* owner)
{
    RedPointManager::Instance().AddRedPointEvent(
        type, owner, [owner = engine::Ref(owner)](const RedPointNode& node) { Show(owner.Get(), node.IsShow()); });
}
