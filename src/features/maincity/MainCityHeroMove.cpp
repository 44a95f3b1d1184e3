/*
 * Moves the hero's model by a position tween and puts him at fixed places in the left, middle and
 * right third of the city. A run sets the walk animation and starts the tween, whose callback sets
 * him to idle; after a run that follows the camera it also puts him exactly at the place of the
 * stop. The resets by camera, stop or point all end in ResetByHeroCurPosition, which sets both
 * position and angles.
 */
#include "maincity/MainCityHeroMove.h"

#include "engine/ui/Tween.h"
#include "maincity/CamRoleTransCfg.h"
#include "maincity/MainCityCamera.h"
#include "maincity/UIMainPlayerMgr.h"
#include "ui/GameUtil.h"
#include "ui/SceneObjectExtension.h"

#include <algorithm>
#include <glm/geometric.hpp>

using engine::SceneObject;
using engine::Vec3;
using GameUtil::eMainHeroState;
using Places = CamRoleTransCfgHelper;

namespace
{

// Only the three stops have a third. A glide gives Invalid, on which ResetByHeroCurPosition leaves
// him as he is.
PlayerStandInScreen ThirdOf(CamState state)
{
    switch (state)
    {
    case CamState::StopAtLeft:
        return PlayerStandInScreen::LeftScreen;
    case CamState::StopAtMiddle:
        return PlayerStandInScreen::MidScreen;
    case CamState::StopAtRight:
        return PlayerStandInScreen::RightScreen;
    default:
        return PlayerStandInScreen::Invalid;
    }
}

} // namespace

void MainCityHeroMove::UpdatePlayerGo(SceneObject* model)
{
    constexpr float Scale = 1.1f;
    m_heroGo = model;
    if (model)
    {
        model->SetLocalScale(Vec3(Scale));
        GameUtil::SetMainRoleAnimation(model, eMainHeroState::IDLE);
    }
}

void MainCityHeroMove::ShowHero(bool show)
{
    for (SceneObject* const part : SceneObjectExtension::GetAllChild(m_heroGo.Get()))
    {
        part->SetActive(show);
    }
}

bool MainCityHeroMove::IsHeroAtPoint(Vec3 point) const
{
    // A distance of exactly 0.3 still counts as being there. Without a model the answer is false.
    constexpr float Near = 0.3f;
    return m_heroGo && glm::distance(m_heroGo->Position(), point) <= Near;
}

void MainCityHeroMove::RunToNPC(Vec3 target, Action callback)
{
    // Without a model the callback is dropped and IsRunningToBuilder keeps its value.
    if (!m_heroGo)
    {
        return;
    }
    IsRunningToBuilder = true;
    GameUtil::SetMainRoleAnimation(m_heroGo.Get(), eMainHeroState::WALK);
    m_heroGo->LookAt(target);
    PlayRunTween(target,
                 [this, callback = std::move(callback)]
                 {
                     // The callback comes before the flag falls, so code called from it still sees
                     // IsRunningToBuilder as true.
                     callback();
                     IsRunningToBuilder = false;
                     UIMainPlayerMgr::SetMainRoleAnimation(eMainHeroState::IDLE);
                 });
}

void MainCityHeroMove::PlayRunTween(Vec3 target, Action callback)
{
    // Without a model the origin merely fills the argument, as the overload then does nothing.
    PlayRunTween(m_heroGo ? m_heroGo->Position() : Vec3(0), target, std::move(callback));
}

void MainCityHeroMove::PlayRunTween(Vec3 start, Vec3 target, Action callback)
{
    if (m_heroGo)
    {
        // The duration is the distance divided by the speed, which gives the same pace on every
        // run: 24 units at 8 per second take 3 seconds.
        SceneObjectExtension::playWithPos(m_heroGo.Get(), start, target, glm::distance(start, target) / HeroSpeed,
                                          std::move(callback));
    }
}

void MainCityHeroMove::DedtroyTween()
{
    // IsRunningToBuilder is not touched here. Whoever ends a run to a building this way has to
    // clear it, as ResetByCamPos does.
    SceneObjectExtension::DestroyComs<engine::TweenPosition>(m_heroGo.Get());
}

void MainCityHeroMove::RunPlayerGo(bool toLeft, CamState state)
{
    RunPlayerGo(toLeft, state, m_heroGo ? m_heroGo->Position() : Vec3(0));
}

void MainCityHeroMove::RunPlayerGo(bool toLeft, CamState state, Vec3 start)
{
    const Vec3 target = toLeft ? GetLeftTargetPos(state) : GetRightTargetPos(state);
    // If he is there already, nothing is started and his angles and animation stay as they are.
    if (!m_heroGo || IsHeroAtPoint(target))
    {
        return;
    }
    m_heroGo->LookAt(target);
    GameUtil::SetMainRoleAnimation(m_heroGo.Get(), eMainHeroState::WALK);
    PlayRunTween(start, target,
                 [this, state]
                 {
                     GameUtil::SetMainRoleAnimation(m_heroGo.Get(), eMainHeroState::IDLE);
                     // The state is the one the run began with, not the camera's at his arrival.
                     // StopAtLeft puts him at the left place with its angles; a glide such as
                     // MiddleToLeft changes nothing more.
                     ResetPosition(state);
                 });
}

// A glide to the left gives the place where it ends. StopAtLeft and StopAtMiddle give their own
// place, but StopAtRight gives the middle, one stop further left. Other states, such as
// LeftToMiddle, give the origin.
Vec3 MainCityHeroMove::GetLeftTargetPos(CamState state)
{
    switch (state)
    {
    case CamState::StopAtLeft:
    case CamState::MiddleToLeft:
        return Places::lHeroPos();
    case CamState::StopAtMiddle:
    case CamState::StopAtRight:
    case CamState::RightToMiddle:
        return Places::mHeroPos();
    default:
        return Vec3(0);
    }
}

// The mirror image of GetLeftTargetPos: here StopAtLeft leads to the middle, and the glides to the
// left give the origin.
Vec3 MainCityHeroMove::GetRightTargetPos(CamState state)
{
    switch (state)
    {
    case CamState::StopAtRight:
    case CamState::MiddleToRight:
        return Places::rHeroPos();
    case CamState::StopAtMiddle:
    case CamState::StopAtLeft:
    case CamState::LeftToMiddle:
        return Places::mHeroPos();
    default:
        return Vec3(0);
    }
}

Vec3 MainCityHeroMove::GetStartPos(CamState state, bool toLeft) const
{
    if (!m_heroGo)
    {
        return Vec3(0);
    }
    const float offset = MainCityCamera::CamaraOffset();
    Vec3 start = m_heroGo->Position();
    switch (state)
    {
    case CamState::StopAtRight:
        // Cuts off the part of the way beyond the camera's offset. With the right place at x = 20
        // and an offset of 6, a hero at 30 starts from 26, while one at 22 starts where he is.
        start.x = std::min(start.x, Places::rHeroPos().x + offset);
        break;
    case CamState::StopAtLeft:
        start.x = std::max(start.x, Places::lHeroPos().x - offset);
        break;
    case CamState::StopAtMiddle:
        // At the middle stop the direction picks the limit: the lower one for a move to the left,
        // the upper one otherwise.
        start.x = toLeft ? std::max(start.x, Places::mHeroPos().x - offset)
                         : std::min(start.x, Places::mHeroPos().x + offset);
        break;
    default:
        break;
    }
    return start;
}

void MainCityHeroMove::ResetByCamPos()
{
    // The tween goes first, or it would move him off his place again. As its callback no longer
    // comes, the flag and the idle animation are set here.
    DedtroyTween();
    IsRunningToBuilder = false;
    ResetPosition(MainCityCamera::CameraState());
    UIMainPlayerMgr::SetMainRoleAnimation(eMainHeroState::IDLE);
}

void MainCityHeroMove::ResetPosition(CamState stop)
{
    ResetByHeroCurPosition(ThirdOf(stop));
}

void MainCityHeroMove::ResetByTargetPos(Vec3 point)
{
    // Unlike ResetByCamPos, this neither removes a tween nor clears IsRunningToBuilder.
    ResetByHeroCurPosition(GetScreenPos(point));
    UIMainPlayerMgr::SetMainRoleAnimation(eMainHeroState::IDLE);
}

void MainCityHeroMove::ResetByHeroCurPosition(PlayerStandInScreen third)
{
    if (!m_heroGo || third == PlayerStandInScreen::Invalid)
    {
        return;
    }
    const bool left = third == PlayerStandInScreen::LeftScreen;
    const bool right = third == PlayerStandInScreen::RightScreen;
    m_heroGo->SetPosition(left ? Places::lHeroPos() : right ? Places::rHeroPos() : Places::mHeroPos());
    m_heroGo->SetAngles(left ? Places::lHeroRot() : right ? Places::rHeroRot() : Places::mHeroRot());
}

PlayerStandInScreen MainCityHeroMove::GetScreenPos(Vec3 point) const
{
    if (!m_heroGo)
    {
        return PlayerStandInScreen::Invalid;
    }
    const Vec3 from = point == Vec3(0) ? m_heroGo->Position() : point;
    const float toMiddle = glm::distance(from, Places::mHeroPos());
    // The nearest place wins: distances of 4 to the left, 6 to the middle and 12 to the right give
    // LeftScreen. Left must be strictly nearer than the middle, and a tie between middle and right
    // goes to the right.
    if (glm::distance(from, Places::lHeroPos()) < toMiddle)
    {
        return PlayerStandInScreen::LeftScreen;
    }
    return toMiddle < glm::distance(from, Places::rHeroPos()) ? PlayerStandInScreen::MidScreen
                                                              : PlayerStandInScreen::RightScreen;
}
