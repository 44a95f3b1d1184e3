/*
 * Swaps the battle's buildings for an effect scene while a timed magic lasts, with a counter of
 * seconds on the screen. Execute starts the counter and gives the magic manager the timed steps:
 * the scene change, the closing fade and the finish. OnUpdate moves only the counter; Exit undoes
 * what ScenceChange did. SceneChangeCount is shared through the battle, so the buildings come back
 * when the last such magic leaves.
 */
#include "battle/skills/AssitMagic.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/skills/EffectTemplateLoader.h"
#include "battle/skills/SkillMaskStatusMgr.h"
#include "battle/units/BattleScenceHelper.h"
#include "battle/units/Character.h"
#include "core/AssetManager.h"
#include "core/GameDebug.h"
#include "core/Pools.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Scene.h"
#include "tables/battle/BattleTables.h"
#include "ui/GameUtil.h"
#include "util/Numbers.h"

using engine::SceneObject;

namespace
{
constexpr float FadeTime = 0.5f;

/// Covers the picture for a moment while the scene changes; it ends by itself.
void PlayFade(const char* path)
{
    // Without a main camera there is nothing to hang the picture on, and the scene changes
    // uncovered.
    if (const engine::Camera* camera = BattleHooks::Instance().mainCamera())
    {
        GameUtil::AddChild(camera->Owner(), AssetManager::LoadRes<SceneObject>(path));
    }
}
} // namespace

bool AssitMagic::Execute(Character& caster, Character*, const std::shared_ptr<SkillCfgWraper>&,
                         std::shared_ptr<const CONFIG_battle::magicCfg> cfg)
{
    m_owner = &caster;
    m_magicConfig = std::move(cfg);
    m_duration = m_oldTimeCount = m_magicConfig->duration;
    BattleHooks::Instance().startMagicTime();
    BattleHooks::Instance().updateMagicTime(ToInt(m_oldTimeCount));

    PlayFade("Assets/Prefab/Effect/Common/Zhezhao_Move.prefab");
    MagicMgr& magic = m_battle.magic;
    // With a duration of 10 the scene changes at 0.5, the closing fade starts at 10 and the finish
    // is set for 10.5.
    magic.AddEvent(m_owner, FadeTime, [this] { ScenceChange(); });
    magic.AddEvent(m_owner, m_duration, [] { PlayFade("Assets/Prefab/Effect/Common/Zhezhao_Move_01.prefab"); });
    magic.SetupFinish(m_duration + FadeTime, m_owner);
    return true;
}

void AssitMagic::OnUpdate(float deltaTime)
{
    // The counter stands still while the skill mask is on, and for good once it is below zero.
    if (m_duration < 0 || m_battle.skillMask.IsInMask())
    {
        return;
    }
    m_duration -= deltaTime;
    // From 5 the screen goes to 4 when 4 seconds or less are left. One call takes off one second
    // at most, so after a very long frame the next calls catch up.
    if (m_oldTimeCount - m_duration >= 1)
    {
        --m_oldTimeCount;
        BattleHooks::Instance().updateMagicTime(ToInt(m_oldTimeCount));
    }
}

void AssitMagic::Dismiss()
{
    m_battle.magic.SetupFinish(0, m_owner);
}

void AssitMagic::Exit()
{
    BattleHooks::Instance().closeMagicTime();
    // A magic that ends before its scene change has nothing to undo, and must not lower the shared
    // count.
    if (m_isSceneChanged)
    {
        ScenceChangeBack();
    }
}

void AssitMagic::ScenceChange()
{
    if (!m_owner)
    {
        return;
    }
    GameDebug::Log("[AssitMagic] scenceChange");
    m_isSceneChanged = true;
    ++m_battle.skillMask.SceneChangeCount;
    engine::Scene::SetFog(false);
    m_scenceObject = EffectTemplateLoader::Load(*m_owner, m_magicConfig->id, m_magicConfig->effectName);
    if (m_scenceObject)
    {
        engine::Vec3 position = m_scenceObject->Position();
        // Only x follows the owner; y and z stay as the effect was loaded.
        position.x = m_owner->Position().x;
        m_scenceObject->SetPosition(position);
        m_scenceObject->SetActive(true);
    }
    BattleScenceHelper::HideScenesBuilding();
    BattleHooks::Instance().setMainCameraClearFlags(engine::ClearMode::DepthOnly);
}

void AssitMagic::ScenceChangeBack()
{
    GameDebug::Log("[AssitMagic] ScenceChangeBack");
    m_isSceneChanged = false;
    engine::Scene::SetFog(true);
    Pools::DeleteFromBattlePool(m_scenceObject.Get());
    BattleHooks::Instance().setMainCameraClearFlags(engine::ClearMode::SolidColor);
    if (--m_battle.skillMask.SceneChangeCount == 0)
    {
        BattleScenceHelper::ShowScenesBuilding();
    }
}
