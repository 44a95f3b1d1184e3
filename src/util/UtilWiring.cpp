/*
 * Registers the utilities' component types with the engine, one direct call for each, in a fixed
 * order. Nothing is returned or kept here, so the effect lies wholly in the registry of
 * ComponentType. Wiring and classes meet only through StaticType(), which each class offers.
 */
#include "util/UtilWiring.h"

#include "util/CameraEffects.h"
#include "util/IzBillboard.h"
#include "util/MaterialAdd.h"
#include "util/RenderComponents.h"
#include "util/Shake.h"
#include "util/SmallComponents.h"
#include "util/UVAnimations.h"
#include "util/WaterQM.h"
#include "util/tagUserData.h"

using engine::ComponentType;

// The list is written by hand: a component class that gets no line here isn't registered by this
// function. A new class needs its header above as well, since StaticType() belongs to the class
// itself.
void WireUtil()
{
    ComponentType::Register(AttrMono::StaticType());
    ComponentType::Register(AutoDestroySelf::StaticType());
    ComponentType::Register(GlideToPlace::StaticType());
    ComponentType::Register(battle::CameraShakeHandler::StaticType());
    ComponentType::Register(CameraGrayEffect::StaticType());
    ComponentType::Register(CameraOverlayQM::StaticType());
    ComponentType::Register(CameraShake::StaticType());
    ComponentType::Register(CameraTextureClip::StaticType());
    ComponentType::Register(CubeMapSelector::StaticType());
    ComponentType::Register(IzBillboard::StaticType());
    ComponentType::Register(IzUVAnimation::StaticType());
    ComponentType::Register(MaterialAdd::StaticType());
    ComponentType::Register(ParticleSystemControler::StaticType());
    ComponentType::Register(RadioBlurHandler::StaticType());
    ComponentType::Register(ShaderGlobalColor::StaticType());
    ComponentType::Register(ShakeCamera::StaticType());
    ComponentType::Register(ShakeTransformHandler::StaticType());
    ComponentType::Register(StaticBatchingRuntime::StaticType());
    ComponentType::Register(tagUserData::StaticType());
    ComponentType::Register(TextureUVAnimation::StaticType());
    ComponentType::Register(ViewBindData::StaticType());
    ComponentType::Register(WaterQM::StaticType());
}
