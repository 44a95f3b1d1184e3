/*
 * Runs a fighting unit: creates the controls for skills, buffs, targets and status, drives them
 * each frame and takes them down again. InitData has to run first, because Force, OnUpdate and
 * Clean use controls without checking that they exist. Death, hurt reactions and life bars are
 * worked out from the sheet behind Force. Managers and UI may vanish during a call, so the frame
 * update and the teardown work on local copies of their pointers.
 */
#include "battle/units/Character.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/actions/AnimatorControl.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/actions/UnitActionControl.h"
#include "battle/ai/AutoAttackAgentPool.h"
#include "battle/rules/BuffMgr.h"
#include "battle/rules/ListenerControl.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle/rules/StatusEventControl.h"
#include "battle/rules/TriggerDataControl.h"
#include "battle/skills/InterruptSkillMgr.h"
#include "battle/skills/SkillControl.h"
#include "battle/skills/SkillMgr.h"
#include "battle/skills/TargetControl.h"
#include "battle/units/CharacterTmpDataPool.h"
#include "battle/units/CharacterUtil.h"
#include "battle/units/EmbattleControl.h"
#include "battle/units/FightForceControl.h"
#include "battle/units/MonsterTables.h"
#include "core/AssetManager.h"
#include "engine/anim/Animator.h"
#include "engine/render/MeshRenderer.h"
#include "lineup/ArmyInfo.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/SceneObjectExtension.h"

#include <algorithm>
#include <cmath>

using engine::Animator;
using engine::SceneObject;

COMPONENT_TYPE(Character)
{
    type.Group(engine::FrameGroup::Units);
}

namespace
{
constexpr const char* MagicFX = "magicFX";

// Looks for four fixed part names. A part that is absent or has no MeshRenderer is left out, so
// the list may be empty.
std::vector<UtilHooks::UnitRenderer> FindRenderers(const SceneObject& unit)
{
    std::vector<UtilHooks::UnitRenderer> renderers;
    for (const char* part : {"mesh_body", "mesh_body2", "Weapon", "Weapon2"})
    {
        const SceneObject* object = SceneObjectExtension::FindChildRecursive(&unit, part, true);
        if (auto* renderer = object ? object->Get<engine::MeshRenderer>() : nullptr)
        {
            renderers.push_back({renderer, renderer->OwnMaterials()});
        }
    }
    return renderers;
}

void Play(const SceneObject* object, const char* state)
{
    if (auto* animator = object ? object->Get<Animator>() : nullptr)
    {
        animator->Play(state);
    }
}
} // namespace

Character::Character() = default;

Character::~Character() = default;

FightForce& Character::Force() const
{
    return fightForceControl->Data();
}

void Character::InitData(Battle& battle)
{
    BaseCharacter::InitData(battle);
    // The controls get *this while later members are still unset, so their constructors can't rely
    // on, say, m_BuffMgr.
    statusEventControl = std::make_unique<StatusEventControl>();
    skillControl = std::make_unique<SkillControl>(*this);
    targetControl = std::make_unique<TargetControl>(*this);
    m_SkillMgr = std::make_shared<SkillMgr>(*this);
    embattleControl = std::make_unique<EmbattleControl>();
    fightForceControl = std::make_unique<FightForceControl>(battle);
    listenerControl = std::make_unique<ListenerControl>();
    statusControl = std::make_unique<RoleStatusControl>(battle);
    m_renderers = FindRenderers(*Owner());
    if (auto* animator = Owner()->Get<Animator>())
    {
        animatorControl = std::make_shared<AnimatorControl>(*animator, *this);
    }
    m_BuffMgr = std::make_shared<BuffMgr>(*this);
    // Joins the battle's pools last, once its controls exist; DestroyUnit takes it out again.
    battle.statusPool.Add(*this);
    battle.statusPool.SetAttackable(*this, true);
    battle.tmpData.Add(*this);
    IsHide = false;
}

void Character::OnUpdate(float frameTime)
{
    BaseCharacter::OnUpdate(frameTime);
    // Read once before the updates, so a pause that a skill starts in this frame holds back the
    // rest only from the next frame on. Skills, sheet, interval and listeners go on during a
    // pause; animation, buffs and UI stand still.
    const bool isPaused = GetBattle().statusPool.GetStatus(*this, CharacterStatus::Paused);
    // The copy keeps the manager alive if its update ends in DestroyUnit, which clears the member.
    if (const auto skills = m_SkillMgr)
    {
        skills->OnUpdate();
    }
    fightForceControl->Update(frameTime);
    UpdateInterval(frameTime);
    listenerControl->Update(frameTime);
    if (isPaused)
    {
        return;
    }
    if (const auto animator = animatorControl)
    {
        animator->Update(frameTime);
    }
    if (const auto buffs = m_BuffMgr)
    {
        buffs->OnUpdate();
    }
    if (const auto ui = m_UIUnit)
    {
        ui->OnUpdate();
    }
}

// The event goes out in the first frame that finds the sum at 1 or more, and the sum then restarts
// at 0.
void Character::UpdateInterval(float frameTime)
{
    constexpr float Interval = 1;
    if (m_intervalTime >= Interval)
    {
        m_intervalTime = 0;
        TriggerDataControl::SendIntervalTimeEvent(*this, Interval);
    }
    else
    {
        m_intervalTime += frameTime;
    }
}

// Buffs and skills end their effects before their managers are dropped. Once the members are null,
// a later OnUpdate skips them.
void Character::DestroyUnit()
{
    BaseCharacter::DestroyUnit();
    if (const auto buffs = m_BuffMgr)
    {
        buffs->DisableAllBuffers();
        m_BuffMgr = nullptr;
    }
    if (const auto skills = m_SkillMgr)
    {
        skills->DestroyAllEffect();
        m_SkillMgr = nullptr;
    }
    m_UIUnit = nullptr;
    GetBattle().autoAttacks.Remove(*this);
    GetBattle().statusPool.Remove(*this);
    GetBattle().tmpData.Remove(*this);
}

void Character::Clean()
{
    BaseCharacter::Clean();
    fightForceControl->Clean();
    const auto buffs = m_BuffMgr;
    // A unit that may still revive keeps its buffs.
    if (buffs && CharacterUtil::IsDieWithOutRivival(*this))
    {
        buffs->DisableAllBuffers();
    }
    if (const auto skills = m_SkillMgr)
    {
        skills->DestroySelfToTargetEffect();
    }
}

// --- life

bool Character::IsDie() const
{
    // A rest of life below 1 counts as death, not just 0.
    return Force().curLife < 1;
}

// The hit is weighed as a share of full life: 300 damage at 1000 life is 0.3. With hardStraight
// 0.25 that interrupts the skill; with hardStraight 0.5 and doHurt 0.1 it makes the unit flinch,
// if it is idle. A hardStraight of 0 turns interrupting off, whereas doHurt is turned off by a
// negative value and at 0 lets the smallest hit through.
void Character::PlayHurtAction(float damage)
{
    const FightForce& sheet = Force();
    const float share = damage / static_cast<float>(sheet.life);
    if (sheet.hardStraight > 0 && share >= sheet.hardStraight)
    {
        InterruptSkillMgr::ForceInterrupt(*this);
    }
    else if (sheet.doHurt >= 0 && share >= sheet.doHurt && GetBattle().statusPool.IsIdle(*this))
    {
        SendEvent(CharacterEvent::Hurt);
    }
}

int32_t Character::GetHpCount() const
{
    if (m_playerType != ePlayerType::MONSTER_LARGE_BOSS)
    {
        return 1;
    }
    constexpr int32_t MostBars = 1000;
    // A boss without a table row has one bar, and the table's number is capped at 1000.
    const auto row = MonsterCfgMgr::GetById(TemplateId);
    return row ? std::min(row->HpCount, MostBars) : 1;
}

// Numbers the bar in use from 1, rounding up. With 10 bars each is worth 0.1: a life of 0.55 gives
// 5.5, the remainder adds 1, and the cast cuts 6.5 to 6. The two checks settle the ends
// beforehand, so an empty life still gives 1 and a full one 10.
int32_t Character::GetCurrentHpCount() const
{
    const int32_t count = GetHpCount();
    const float bar = 1 / static_cast<float>(count);
    const float percent = Force().HpPercent;
    if (percent <= bar)
    {
        return 1;
    }
    if (1 - percent < bar)
    {
        return count;
    }
    return static_cast<int32_t>(percent / bar + (std::fmod(percent, bar) != 0 ? 1 : 0));
}

// --- actions

void Character::SendEvent(CharacterEvent event)
{
    if (const auto animator = animatorControl)
    {
        animator->TakeEvent(event);
    }
}

// IsHide and the UI follow even when just the model is switched or the object is missing. What
// ShowModel and HideModel leave out is the pausing of actions, which Show and Hide add.
void Character::SetShown(SceneObject* object, bool isShown)
{
    if (object)
    {
        object->SetActive(isShown);
    }
    IsHide = !isShown;
    if (m_UIUnit)
    {
        isShown ? m_UIUnit->Enable() : m_UIUnit->Disable();
    }
}

void Character::Show()
{
    SetShown(Owner(), true);
    GetBattle().unitActions.ResumeUnit(*this);
}

void Character::Hide()
{
    SetShown(Owner(), false);
    GetBattle().unitActions.PauseUnit(*this);
}

void Character::ShowModel()
{
    SetShown(ModelObject(), true);
}

void Character::HideModel()
{
    SetShown(ModelObject(), false);
}

void Character::ShowBubbleLabel(const std::string& text, const engine::Color& color)
{
    if (m_UIUnit)
    {
        m_UIUnit->ShowBubbleTips(text, color);
    }
}

void Character::ShowHeartBeatLabel(const std::string& text, const engine::Color& color)
{
    if (m_UIUnit)
    {
        m_UIUnit->ShowHeartBeatText(text, color);
    }
}

// --- weapons

void Character::HideWeapon()
{
    SceneObjectExtension::FastVisible(m_Weapon.Get(), false);
}

void Character::ShowWeapon()
{
    SceneObjectExtension::FastVisible(m_Weapon.Get(), true);
}

void Character::DestroyMagicFX()
{
    if (SceneObject* effect = SceneObjectExtension::FindCom(magicTransform.Get(), MagicFX))
    {
        effect->Destroy();
    }
}

void Character::ShowMagicObj()
{
    // Removes what DoMagicObjHideAnimation may have attached, so the weapon comes back without it.
    DestroyMagicFX();
    SceneObjectExtension::FastVisible(magicTransform.Get(), true);
    DoMagicIdle();
}

void Character::HideMagicObj()
{
    DestroyMagicFX();
    SceneObjectExtension::FastVisible(magicTransform.Get(), false);
}

void Character::DoMagicShowAnim()
{
    Play(magicTransform.Get(), "skill01");
}

void Character::DoMagicIdle()
{
    Play(magicTransform.Get(), "idle");
}

void Character::DoMagicObjHideAnimation()
{
    if (!magicTransform || !magicData)
    {
        return;
    }
    DoMagicShowAnim();
    // An effect that already hangs there keeps the row null, so a repeated call replays the
    // animation without adding a second effect.
    const auto row = magicTransform->FindChild(MagicFX) ? nullptr : ItemCfgHelper::getMagicCfg(magicData->modelId);
    if (SceneObject* effect = row ? AssetManager::LoadRes<SceneObject>(row->magicRelease) : nullptr)
    {
        // DestroyMagicFX and the check above find the effect by this name.
        effect->SetName(MagicFX);
        effect->SetParent(magicTransform.Get(), engine::Attach::Reset);
    }
}

// --- fashion

void Character::AddFashionItem(SceneObject& item)
{
    // An item listed twice would have its animation started twice by PlayFashion.
    if (std::ranges::find(m_FashItemList, &item) == m_FashItemList.end())
    {
        m_FashItemList.emplace_back(&item);
    }
}

void Character::PlayFashion(const char* state)
{
    for (const engine::Ref<SceneObject>& item : m_FashItemList)
    {
        if (auto* animator = item ? item->Get<Animator>() : nullptr)
        {
            animator->CrossFade(state, 0);
        }
    }
}

void Character::PlayFashionRun()
{
    PlayFashion("run");
}

void Character::PlayFashionIdle()
{
    PlayFashion("idle");
}

// --- status events

RemovalAction Character::AddStatusEvent(StatusEventType type, StatusEventHandler handler)
{
    // Before InitData, or on a unit without the control, no handler is kept and the returned
    // action is empty.
    return statusEventControl ? statusEventControl->AddEventWithStatusType(type, std::move(handler)) : RemovalAction();
}

void Character::RemoveStatusEvent(StatusEventType type)
{
    if (statusEventControl)
    {
        statusEventControl->RemoveAllEventWithStatusType(type);
    }
}

std::optional<float> Character::NotifyStatusEvent(StatusEventType type, const StatusEventArgs& arguments)
{
    return statusEventControl ? statusEventControl->ExecuteEventWithStatusType(type, arguments) : std::nullopt;
}
