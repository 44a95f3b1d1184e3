/*
 * Keeps the boss model and an air wall on one scene component. While a fight is on, a repeated
 * check compares the wall with whether the player is alive and goes through ShowWall, which lets
 * the wall break; the HideWall event goes through hideWall, which skips that. WBBuildModelHelper
 * gets the component from the scene object "Boss", sets the model and only then its click handler,
 * since the handler hangs on the model.
 */
#include "worldboss/WorldBossComponent.h"

#include "core/AssetManager.h"
#include "core/UIEventMgr.h"
#include "engine/ui/EventListener.h"
#include "hero/models/ModelCreater.h"
#include "tables/CellParsers.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgTips.h"
#include "util/TimeUtil.h"
#include "worldboss/WBDataHolder.h"
#include "worldboss/WBEmbattleLogic.h"
#include "worldboss/WBReAliveView.h"
#include "worldboss/WBTables.h"

#include <utility>

using engine::SceneObject;
using engine::Vec3;

COMPONENT_TYPE(WorldBossComponent) {}

// --- the wall

void WorldBossComponent::OnWake()
{
    wallObj = Build("Assets/Prefab/Effect/Common/WorldBossAirWall.prefab", "AirWall");
    end_effect = Build("Assets/Prefab/Effect/Common/WorldBossAirWall_end.prefab", "AirWall_EndEffect");
    end_effect->SetActive(false);
    // Outside the fight state the wall starts up. In it the wall starts hidden, and CheckWall
    // raises it if the player is dead.
    wallObj->SetActive(!WBDataHolder::Instance().isFightState());
    CancelAction += UIEventMgr::Register(WBEvtEnum::HideWall, [this] { hideWall(); });
    CallRepeatedly("CheckWall", 1, 1, [this] { CheckWall(); });
}

void WorldBossComponent::OnDestroyed()
{
    // The HideWall handler captures this, so it must not outlive the component.
    CancelAction.Run();
}

SceneObject* WorldBossComponent::Build(const char* path, const char* name) const
{
    // Wall and end effect get the same angles, scale and position, so the wall breaks where it
    // stood.
    SceneObject* const part = GameUtil::AddChild(Owner(), AssetManager::LoadRes<SceneObject>(path));
    part->SetName(name);
    part->SetLocalAngles({0, -3, 0});
    part->SetLocalScale({1, 2, 3});
    part->SetLocalPosition({47, 0, 10});
    return part;
}

void WorldBossComponent::CheckWall()
{
    if (WBDataHolder::Instance().isFightState())
    {
        ShowWall(!WBReAliveLogic::Instance().IsAlive());
    }
}

void WorldBossComponent::ShowWall(bool isUp)
{
    constexpr float UntilGone = 0.5f; // seconds
    constexpr float BreakSeconds = 3;

    // Without this, each check on a living player would start the breaking effect again.
    if (wallObj->IsActive() == isUp)
    {
        return;
    }
    if (isUp)
    {
        wallObj->SetActive(true);
        return;
    }
    // Both delays count from now: the wall vanishes after 0.5 seconds, behind the effect, which
    // goes on until 3. The half second is shorter than the check's period, so the next check
    // should find the wall already gone.
    CallLater(
        UntilGone, [this] { wallObj->SetActive(false); }, "wall");
    end_effect->SetActive(false); // so that it begins anew
    end_effect->SetActive(true);
    CallLater(
        BreakSeconds, [this] { end_effect->SetActive(false); }, "effect");
}

void WorldBossComponent::hideWall() const
{
    wallObj->SetActive(false);
    end_effect->SetActive(false);
}

// --- the boss

void WorldBossComponent::SetBossModel(int32_t modelId, Vec3 place, float angle, float scale)
{
    if (bossModelObj)
    {
        bossModelObj->Destroy();
    }
    bossModelObj = ModelCreater::CreatModelFromPool(Owner(), modelId);
    bossModelObj->SetLocalPosition(place);
    bossModelObj->SetLocalAngles({0, angle, 0});
    bossModelObj->SetLocalScale(Vec3(scale));
}

// Call SetBossModel first, and this again after each change of model: the handler sits on the
// model object, which is dereferenced here.
void WorldBossComponent::SetBossClickEvt(std::function<void()> onClick) const
{
    engine::EventListener::Get(*bossModelObj).onClick = [onClick = std::move(onClick)](SceneObject&) { onClick(); };
}

void WBBuildModelHelper::SetBossModel(int32_t modelId, const WBCfg& row)
{
    SceneObject* const place = SceneObject::Find("Boss");
    if (!place)
    {
        return;
    }
    auto* const boss = place->GetOrAdd<WorldBossComponent>();
    const Vec3 point = ParserExtesion::TryParseVector3(row.position2);
    // The height from the table is dropped: a position of (4, 7, 9) puts him at (4, 0, 9).
    boss->SetBossModel(modelId, {point.x, 0, point.z}, static_cast<float>(row.rotation2), row.scale2);
    boss->SetBossClickEvt(OncClickBoss);
}

void WBBuildModelHelper::OncClickBoss()
{
    const auto boss = WBDataHolder::Instance().Get();
    const auto user = WBUserDataHolder::Instance().Get();
    if (!boss || boss->state != WBState::FightStart)
    {
        UIMsgTips::Show(TextKey::CantFightBossNow);
    }
    else if (user && user->fightCdTime > TimeUtil::GetServerTime())
    {
        UIMsgTips::Show(TextKey::BossIsCoolingDown);
    }
    else
    {
        WBEmbattleLogic::ShowView();
    }
}
