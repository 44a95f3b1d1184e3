#include "engine/EngineComponents.h"

#include "engine/anim/Animator.h"
#include "engine/anim/FigurePose.h"
#include "engine/anim/ParticleSystem.h"
#include "engine/anim/Trail.h"
#include "engine/audio/Audio.h"
#include "engine/render/Atlas.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Collider.h"
#include "engine/ui/Anchor.h"
#include "engine/ui/Controls.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/PropertyTweens.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Tween.h"
#include "engine/ui/Typewriter.h"
#include "engine/ui/UIRoot.h"

namespace engine
{

void RegisterEngineComponents()
{
    // One line for each class that a template may name.
    const ComponentType* const types[] = {
        &Camera::StaticType(),
        &SkyBox::StaticType(),
        &FlareLayer::StaticType(),
        &BoxCollider::StaticType(),
        &BoxCollider2D::StaticType(),
        &RigidBody::StaticType(),
        &Animator::StaticType(),
        &ClipPlayer::StaticType(),
        &FigurePose::StaticType(),
        &ParticleSystem::StaticType(),
        &Trail::StaticType(),
        &AudioSource::StaticType(),
        &AudioListener::StaticType(),
        &MeshRenderer::StaticType(),
        &SkinnedMeshRenderer::StaticType(),
        &Atlas::StaticType(),
        &Font::StaticType(),

        &UIRoot::StaticType(),
        &EventCamera::StaticType(),
        &Panel::StaticType(),
        &Widget::StaticType(),
        &Sprite::StaticType(),
        &FrameSprite::StaticType(),
        &Picture::StaticType(),
        &Label::StaticType(),
        &Typewriter::StaticType(),
        &EventListener::StaticType(),
        &Button::StaticType(),
        &PressScale::StaticType(),
        &PlaySound::StaticType(),
        &Toggle::StaticType(),
        &TextInput::StaticType(),
        &Slider::StaticType(),
        &ProgressBar::StaticType(),
        &PopupList::StaticType(),
        &ScrollView::StaticType(),
        &DragScroll::StaticType(),
        &Grid::StaticType(),
        &Table::StaticType(),
        &Anchor::StaticType(),
        &EdgeAnchor::StaticType(),
        &Follower::StaticType(),
        &TweenAlpha::StaticType(),
        &TweenColor::StaticType(),
        &TweenPosition::StaticType(),
        &TweenRotation::StaticType(),
        &TweenScale::StaticType(),
        &TweenFOV::StaticType(),
        &TweenOrthoSize::StaticType(),
        &TweenWidth::StaticType(),
        &TweenHeight::StaticType(),
        &TweenVolume::StaticType(),
        &TweenTransform::StaticType(),
    };
    for (const ComponentType* type : types)
    {
        ComponentType::Register(*type);
    }
}

} // namespace engine
