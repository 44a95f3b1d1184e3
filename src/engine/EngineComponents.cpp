/*
 * Hands the type description of each engine component listed here to ComponentType, in one plain
 * run without conditions. App::Start calls it on each start, after the old world is gone and
 * before the assets and the display start, so the types are known by the time those begin their
 * work.
 */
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

// The list is kept by hand: a new component class needs its header included above and a line here,
// besides its own COMPONENT_TYPE block. As App::Start comes through here again after a Stop, the
// same types are handed over once more in a process that restarts the engine.
void RegisterEngineComponents()
{
    ComponentType::Register(Camera::StaticType());
    ComponentType::Register(SkyBox::StaticType());
    ComponentType::Register(FlareLayer::StaticType());
    ComponentType::Register(BoxCollider::StaticType());
    ComponentType::Register(BoxCollider2D::StaticType());
    ComponentType::Register(RigidBody::StaticType());
    // What a type offers is described beside its class and not here. For Animator that is the
    // block in Animator.cpp with controller, speed, keepState and the rest, so a new field needs
    // no change in this list.
    ComponentType::Register(Animator::StaticType());
    ComponentType::Register(ClipPlayer::StaticType());
    ComponentType::Register(FigurePose::StaticType());
    ComponentType::Register(ParticleSystem::StaticType());
    ComponentType::Register(Trail::StaticType());
    ComponentType::Register(AudioSource::StaticType());
    ComponentType::Register(AudioListener::StaticType());
    ComponentType::Register(MeshRenderer::StaticType());
    ComponentType::Register(SkinnedMeshRenderer::StaticType());
    ComponentType::Register(Atlas::StaticType());
    ComponentType::Register(Font::StaticType());

    // From here on come the types of the ui headers. Some headers bring several of them, so one
    // include above may stand for more than one line here.
    ComponentType::Register(UIRoot::StaticType());
    ComponentType::Register(EventCamera::StaticType());
    ComponentType::Register(Panel::StaticType());
    ComponentType::Register(Widget::StaticType());
    ComponentType::Register(Sprite::StaticType());
    ComponentType::Register(FrameSprite::StaticType());
    ComponentType::Register(Picture::StaticType());
    ComponentType::Register(Label::StaticType());
    ComponentType::Register(Typewriter::StaticType());
    ComponentType::Register(EventListener::StaticType());
    ComponentType::Register(Button::StaticType());
    ComponentType::Register(PressScale::StaticType());
    ComponentType::Register(PlaySound::StaticType());
    ComponentType::Register(Toggle::StaticType());
    ComponentType::Register(TextInput::StaticType());
    ComponentType::Register(Slider::StaticType());
    ComponentType::Register(ProgressBar::StaticType());
    ComponentType::Register(PopupList::StaticType());
    ComponentType::Register(ScrollView::StaticType());
    ComponentType::Register(DragScroll::StaticType());
    ComponentType::Register(Grid::StaticType());
    ComponentType::Register(Table::StaticType());
    ComponentType::Register(Anchor::StaticType());
    ComponentType::Register(EdgeAnchor::StaticType());
    ComponentType::Register(Follower::StaticType());
    ComponentType::Register(TweenAlpha::StaticType());
    ComponentType::Register(TweenColor::StaticType());
    ComponentType::Register(TweenPosition::StaticType());
    ComponentType::Register(TweenRotation::StaticType());
    ComponentType::Register(TweenScale::StaticType());
    ComponentType::Register(TweenFOV::StaticType());
    ComponentType::Register(TweenOrthoSize::StaticType());
    ComponentType::Register(TweenWidth::StaticType());
    ComponentType::Register(TweenHeight::StaticType());
    ComponentType::Register(TweenVolume::StaticType());
    ComponentType::Register(TweenTransform::StaticType());
}

} // namespace engine
