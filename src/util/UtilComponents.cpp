/*
 * Hands the utilities' component types to the engine's registry in one pass. A local table holds a
 * pointer to each class's static type, and a loop registers them from first to last. The table
 * lives only for the call, while the type objects are the classes' own.
 */
#include "util/UtilComponents.h"

#include "util/CameraEffects.h"
#include "util/CarmerasSwitchEffect.h"
#include "util/IzBillboard.h"
#include "util/MaterialAdd.h"
#include "util/RenderComponents.h"
#include "util/Shake.h"
#include "util/SmallComponents.h"
#include "util/SoundComponents.h"
#include "util/UVAnimations.h"
#include "util/WaterQM.h"
#include "util/tagUserData.h"

// A class that isn't in the table isn't registered by this call, however well its header is
// included. A new one needs both its include above and its entry here.
void RegisterUtilComponents()
{
    // One line for each class that a template may name.
    const engine::ComponentType* const types[] = {
        &AttrMono::StaticType(),
        &AutoDestroySelf::StaticType(),
        &battle::CameraShakeHandler::StaticType(),
        &CameraGrayEffect::StaticType(),
        &CameraOverlayQM::StaticType(),
        &CameraShake::StaticType(),
        &CameraTextureClip::StaticType(),
        &CarmerasSwitchEffect::StaticType(),
        &CubeMapSelector::StaticType(),
        &IzBillboard::StaticType(),
        &IzUVAnimation::StaticType(),
        &MaterialAdd::StaticType(),
        &ParticleSystemControler::StaticType(),
        &RadioBlurHandler::StaticType(),
        &ShaderGlobalColor::StaticType(),
        &ShakeCamera::StaticType(),
        &ShakeTransformHandler::StaticType(),
        &SoundController::StaticType(),
        &SoundFadeOut::StaticType(),
        &SpeedController::StaticType(),
        &StaticBatchingRuntime::StaticType(),
        &tagUserData::StaticType(),
        &TextureUVAnimation::StaticType(),
        &ViewBindData::StaticType(),
        &WaterQM::StaticType(),
    };
    // The pointers come from references that StaticType() returns, so none is null and the loop
    // needs no check.
    for (const engine::ComponentType* type : types)
    {
        engine::ComponentType::Register(*type);
    }
}
