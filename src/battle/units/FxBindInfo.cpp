/*
 * Exposes nine settings of an effect's binding, such as its bind point and initial transform, to
 * the component system. Init and OnFrame do nothing with them.
 */
#include "battle/units/FxBindInfo.h"

COMPONENT_TYPE(FxBindInfo)
{
    // The strings are independent of the members they stand beside, so renaming a member does not
    // change its registered name.
    type.Field("bindpoint", &FxBindInfo::bindpoint)
        .Field("followBindpoint", &FxBindInfo::followBindpoint)
        .Field("initPos", &FxBindInfo::initPos)
        .Field("initRot", &FxBindInfo::initRot)
        .Field("initScale", &FxBindInfo::initScale)
        .Field("initForward", &FxBindInfo::initForward)
        .Field("followPositionOnScenceChange", &FxBindInfo::followPositionOnScenceChange)
        .Field("noRotation", &FxBindInfo::noRotation)
        .Field("applyMirrorWhenEnemy", &FxBindInfo::applyMirrorWhenEnemy);
}

void FxBindInfo::Init(engine::SceneObject*, engine::SceneObject*, bool) {}

void FxBindInfo::OnFrame() {}
