#pragma once

#include "battle/BattleEnums.h"
#include "battle/units/BaseCharacter.h"
#include "core/RemovalAction.h"
#include "util/UtilHooks.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

class AnimatorControl;
class BuffMgr;
class EmbattleControl;
class FightForceControl;
class IUnitUI;
class ListenerControl;
class RoleStatusControl;
class SkillControl;
class SkillMgr;
class StatusEventControl;
class TargetControl;
struct ArmyMagic;
struct FightForce;
struct StatusEventArgs;

/// A unit that fights.
class Character : public BaseCharacter
{
    COMPONENT(Character, BaseCharacter)

public:
    Character();
    ~Character() override;

    ePlayerCamp m_playerCamp = ePlayerCamp::Me;
    ePlayerType m_playerType = ePlayerType::MAINPLAYER;
    BattleEnums::eUnitBattleStatus m_status = BattleEnums::eUnitBattleStatus::StartBattle;
    bool IsHide = false;
    float m_DamageValue = 0; // dealt so far

    // Its controls. Those that can be none or exchanged are shared: keep your own copy while you are inside one.
    std::unique_ptr<FightForceControl> fightForceControl;
    std::unique_ptr<EmbattleControl> embattleControl;
    std::unique_ptr<RoleStatusControl> statusControl;
    std::unique_ptr<StatusEventControl> statusEventControl; // none for invisible units
    std::unique_ptr<ListenerControl> listenerControl;
    std::unique_ptr<SkillControl> skillControl;       // none for invisible units
    std::unique_ptr<TargetControl> targetControl;     // none for invisible units
    std::shared_ptr<BuffMgr> m_BuffMgr;               // none once it is destroyed
    std::shared_ptr<SkillMgr> m_SkillMgr;             // the same
    std::shared_ptr<AnimatorControl> animatorControl; // none for a model without animations
    std::shared_ptr<IUnitUI> m_UIUnit;                // none until the screen has given it one

    engine::Ref<engine::SceneObject> m_Weapon;       // of a main role
    engine::Ref<engine::SceneObject> magicTransform; // his magic weapon
    std::shared_ptr<ArmyMagic> magicData;

    /// What draws it, with the materials that it had at first.
    const std::vector<UtilHooks::UnitRenderer>& Renderers() const { return m_renderers; }
    /// Its sheet.
    FightForce& Force() const;

    void InitData(Battle& battle) override;
    void OnUpdate(float frameTime) override;
    void DestroyUnit() override;
    void Clean() override;

    virtual bool IsDie() const;
    /// How it takes a hit of this damage: it goes on, flinches or loses its skill.
    void PlayHurtAction(float damage);
    /// Bars of life, for a boss; 1 for all others.
    int32_t GetHpCount() const;
    int32_t GetCurrentHpCount() const;

    /// To its actions, at once.
    void SendEvent(CharacterEvent event);

    /// With everything, and its actions stand still meanwhile.
    void Show();
    void Hide();
    /// The model alone.
    void ShowModel();
    void HideModel();

    void ShowBubbleLabel(const std::string& text, const engine::Color& color);
    void ShowHeartBeatLabel(const std::string& text, const engine::Color& color);

    void HideWeapon();
    void ShowWeapon();
    void DestroyMagicFX();
    void ShowMagicObj();
    void HideMagicObj();
    void DoMagicShowAnim();
    void DoMagicIdle();
    void DoMagicObjHideAnimation();

    void AddFashionItem(engine::SceneObject& item);
    void PlayFashionRun();
    void PlayFashionIdle();

    using StatusEventHandler = std::function<std::optional<float>(const StatusEventArgs&)>;
    RemovalAction AddStatusEvent(StatusEventType type, StatusEventHandler handler);
    /// All handlers of the type.
    void RemoveStatusEvent(StatusEventType type);
    /// What the last handler answers.
    std::optional<float> NotifyStatusEvent(StatusEventType type, const StatusEventArgs& arguments);

private:
    /// Tells the passive skills that a second has passed.
    void UpdateInterval(float frameTime);
    void SetShown(engine::SceneObject* object, bool isShown);
    void PlayFashion(const char* state);

    std::vector<UtilHooks::UnitRenderer> m_renderers;
    std::vector<engine::Ref<engine::SceneObject>> m_FashItemList;
    float m_intervalTime = 0;
};
