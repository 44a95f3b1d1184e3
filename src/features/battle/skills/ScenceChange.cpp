/*
 * Switches a skill's own cameras on after a delay and the battle back after the duration. OnResume
 * arms the change, OnUpdate counts the time and calls the switches, and OnPause disarms it or
 * undoes it early. While it is on, the skill mask is set for the owner and the other units are
 * paused, so a switch on needs its switch off.
 */
#include "battle/skills/ScenceChange.h"

#include "battle/Battle.h"
#include "battle/actions/UnitActionControl.h"
#include "battle/skills/SkillMaskStatusMgr.h"
#include "battle/units/Character.h"
#include "core/GameDebug.h"

COMPONENT_TYPE(ScenceChange)
{
    type.Group(engine::FrameGroup::Effects)
        .Field("delayTime", &ScenceChange::delayTime)
        .Field("duration", &ScenceChange::duration)
        .Field("isNeedPause", &ScenceChange::isNeedPause)
        .Field("BackgroundCamera", &ScenceChange::BackgroundCamera)
        .Field("SkillCamera", &ScenceChange::SkillCamera);
}

void ScenceChange::SetOwner(Character* owner)
{
    m_owner = owner;
    m_battle = owner ? owner->GetBattle().weak_from_this() : std::weak_ptr<Battle>();
}

void ScenceChange::OnResume()
{
    m_isSwitchScence = false;
    m_timeCount = 0;
    const auto battle = m_battle.lock();
    // With ForceAutoFight, or without a battle, the change never comes and the cameras stay off.
    m_isWaiting = battle && !battle->info.ForceAutoFight;
    // The effect may have been switched on with all its parts. Before the change its cameras see the battlefield from
    // close by: without a delay nobody is meant to.
    ShowCameras(m_isWaiting && delayTime > 0);
}

void ScenceChange::OnUpdate(float deltaTime)
{
    m_timeCount += deltaTime;
    if (m_isWaiting && m_timeCount > delayTime)
    {
        switchScenceChangeOn();
    }
    // The duration counts from the end of the delay: with a delay of 1 and a duration of 2 it is
    // over after 3 seconds.
    if (m_isSwitchScence && m_timeCount > delayTime + duration)
    {
        switchScenceChangeOff();
    }
}

void ScenceChange::OnPause()
{
    m_isWaiting = false;
    if (m_isSwitchScence)
    {
        switchScenceChangeOff();
    }
}

void ScenceChange::switchScenceChangeOn()
{
    m_isWaiting = false;
    const auto battle = m_battle.lock();
    if (battle && m_owner)
    {
        // Set only when something is really changed, so OnPause has nothing to undo otherwise.
        m_isSwitchScence = true;
        ShowCameras(true);
        battle->skillMask.ScenceChange(*m_owner);
        battle->unitActions.PauseAllButUnit(*m_owner);
    }
}

void ScenceChange::switchScenceChangeOff()
{
    GameDebug::Log("[ScenceChange] switchScenceChangeOff!");
    m_isSwitchScence = false;
    ShowCameras(false);
    const auto battle = m_battle.lock();
    if (battle && m_owner)
    {
        battle->skillMask.ScenceResume(*m_owner);
    }
    // Doesn't need the owner: the units must go on even if it is gone by now.
    if (battle)
    {
        battle->unitActions.ResumeAllUnits();
    }
}

void ScenceChange::ShowCameras(bool isShown)
{
    for (const engine::Ref<engine::SceneObject>& camera : {BackgroundCamera, SkillCamera})
    {
        if (camera)
        {
            camera->SetActive(isShown);
        }
    }
}
