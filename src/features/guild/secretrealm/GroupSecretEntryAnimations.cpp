/*
 * Moves the ground and the defenders of a gathering tile. The two components do not know each
 * other: whoever starts the walk passes in two actions, which can halt the ground at a chest and
 * set it going again afterwards. The walk alternates between a timed stretch in OnFrame and the
 * routine PlayBoxEffect, with isPlay telling which of them has its turn.
 */
#include "guild/secretrealm/GroupSecretEntryAnimations.h"

#include "core/AssetManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Clock.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Tween.h"
#include "tables/GroupSecret/GroupSecretResourceCfg.h"
#include "ui/GameUtil.h"
#include "ui/UIUtility.h"

#include <utility>

using engine::SceneObject;
using engine::Seconds;
using engine::Vec3;
using UIUtility::Find;

COMPONENT_TYPE(GroupSecretEntryBgPlay) {}
COMPONENT_TYPE(GroupSecretEntryHeroPlay) {}

// --- the ground

void GroupSecretEntryBgPlay::OnWake()
{
    for (const char* const name : {"Bg1", "Bg2", "Bg3"})
    {
        SceneObject* const strip = Find(*Owner(), name);
        m_strips.push_back({strip, strip->LocalPosition()});
    }
    // These positions are what ResetPlayBg returns to, so they are taken before anything has
    // moved. The width of Bg1 stands for all three strips.
    m_initialPos = Owner()->LocalPosition();
    m_length = Find<engine::Picture>(*Owner(), "Bg1")->Width();
}

void GroupSecretEntryBgPlay::ResetPlayBg()
{
    isPlay = false;
    // The count has to go back together with the strips, since it decides which one jumps next.
    m_moved = 0;
    Owner()->SetLocalPosition(m_initialPos);
    for (const Strip& strip : m_strips)
    {
        strip.object->SetLocalPosition(strip.initialPos);
    }
}

void GroupSecretEntryBgPlay::OnFrame()
{
    constexpr float MoveSpeed = -30; // units in a second of 50 frames

    if (!isPlay || m_length <= 0)
    {
        return;
    }
    Vec3 position = Owner()->LocalPosition();
    position.x += MoveSpeed * engine::Clock::FixedStep;
    Owner()->SetLocalPosition(position);
    // With strips 100 wide, the first jumps 300 to the right once the parent has gone 100 to the
    // left, the second at 200, the third at 300, and at 400 it is the first one's turn again.
    if ((m_initialPos.x - position.x) / m_length >= static_cast<float>(m_moved + 1))
    {
        SceneObject& first = *m_strips[m_moved++ % m_strips.size()].object;
        const auto count = static_cast<float>(m_strips.size());
        first.SetLocalPosition(first.LocalPosition() + Vec3(m_length * count, 0, 0));
    }
}

// --- the defenders

void GroupSecretEntryHeroPlay::StartPlayAnim(int32_t resourceId, Action replay, Action stop)
{
    // Ends a chest routine left from an earlier start, which would otherwise go on beside the new
    // walk and call the new actions.
    ResetPlayAnim();
    const auto resource = GroupSecretResourceCfgHelper::Instance().GetCfgCatchException(resourceId);
    GameUtil::LoadItemIcon(Find<engine::Picture>(*Owner(), "fx_Openchest/Explore"),
                           std::to_string(resource ? resource->reward : 0));
    animReplay = std::move(replay);
    animStop = std::move(stop);
    SetHeroAnim(true);
    startTime = engine::Clock::RealTime();
    isPlay = true;
}

void GroupSecretEntryHeroPlay::ResetPlayAnim()
{
    StopAllRoutines();
    isPlay = false;
    Find(*Owner(), "fx_Openchest")->SetActive(false);
    Find(*Owner(), "Sprite")->SetActive(false);
}

void GroupSecretEntryHeroPlay::SetHeroAnim(bool isPlaying) const
{
    SceneObject& team = *Find(*Owner(), "HeadTable");
    if (isPlaying)
    {
        team.SetActive(false); // it begins anew
        team.SetActive(true);
    }
    for (engine::Tween* const step : engine::Tween::Of(team))
    {
        step->SetEnabled(isPlaying);
    }
}

void GroupSecretEntryHeroPlay::OnFrame()
{
    constexpr float WalkSeconds = 10;

    if (engine::Clock::RealTime() - startTime >= WalkSeconds)
    {
        PlayAnimFunc();
    }
}

void GroupSecretEntryHeroPlay::PlayAnimFunc()
{
    // OnFrame keeps calling this after the ten seconds are over. Clearing the flag lets one call
    // through, and the others do nothing until the next walk begins.
    if (std::exchange(isPlay, false))
    {
        StartRoutine(PlayBoxEffect());
    }
}

// The waits add up to 3.5 seconds: one with the closed chest, half a second of effect, two with
// the open chest. The walk's clock starts again after that, so chests come about 13.5 seconds
// apart.
engine::Routine GroupSecretEntryHeroPlay::PlayBoxEffect()
{
    SetBoxTexture(false);
    SetHeroAnim(false);
    animStop();
    co_await Seconds(1);
    SceneObject& effect = *Find(*Owner(), "fx_Openchest");
    effect.SetActive(false);
    effect.SetActive(true);
    co_await Seconds(0.5f);
    for (engine::Tween* const flight : engine::Tween::Of(*Find(effect, "Explore")))
    {
        flight->ResetToStart();
        flight->PlayForward();
    }
    SetBoxTexture(true);
    co_await Seconds(2);
    effect.SetActive(false);
    Find(*Owner(), "Sprite")->SetActive(false);
    SetHeroAnim(true);
    startTime = engine::Clock::RealTime();
    isPlay = true;
    animReplay();
}

void GroupSecretEntryHeroPlay::SetBoxTexture(bool isOpen) const
{
    auto* const chest = Find<engine::Picture>(*Owner(), "Sprite");
    chest->Owner()->SetActive(true);
    GameUtil::SetTextureAndAlphaMask(chest, isOpen ? "Assets/Textures/BlendTex/ChestOpen_01.png"
                                                   : "Assets/Textures/BlendTex/ChestClose_01.png");
}
