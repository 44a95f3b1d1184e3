#pragma once

#include "battle/BattleEnums.h"
#include "engine/base/Math.h"

#include <concepts>
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <type_traits>
#include <utility>
#include <vector>

namespace CONFIG_battle
{
struct stage;
}
namespace engine
{
class Camera;
enum class ClearMode : int32_t;
} // namespace engine
class Character;
class IPeakBattleTopBarInfo;
class TeamBattleBattleViewData;
struct BattleMonsterData;
struct CopyCfg;

/// A call to somebody who need not be there: until he fills it, it does nothing and gives the zero of its result.
template <class Call>
class Hook;

template <class R, class... Args>
class Hook<R(Args...)>
{
public:
    Hook() = default;
    template <class F>
    requires(!std::same_as<std::remove_cvref_t<F>, Hook> && std::is_invocable_r_v<R, F&, Args...>) Hook(F call)
        : m_call(std::move(call))
    {
    }

    explicit operator bool() const { return m_call != nullptr; }
    R operator()(Args... args) const { return m_call ? m_call(std::forward<Args>(args)...) : R(); }

private:
    std::function<R(Args...)> m_call;
};

/// What hangs over a unit: its life bar and the texts that rise from it. The unit owns it.
class IUnitUI
{
public:
    virtual ~IUnitUI() = default;

    virtual void OnUpdate() = 0;
    /// Hidden with its unit; a second call does nothing.
    virtual void Disable() = 0;
    virtual void Enable() = 0;
    virtual void ShowBubbleTips(const std::string& text, const engine::Color& color) = 0;
    virtual void ShowHeartBeatText(const std::string& text, const engine::Color& color) = 0;
};

/// What the fight shows, and the little that it asks of what shows it. Filled at start by the battle's screens and by
/// the story; a fight runs as well without them. Main thread only.
struct BattleHooks
{
    static BattleHooks& Instance();

    // --- the screen of the battle

    Hook<void(const CopyCfg& level)> initHud;
    Hook<void()> showBattleView;
    Hook<void()> initBattleView;
    Hook<void(bool hide2DCamera)> hideBattleUIView;
    Hook<void(BattleViewType)> activeBattleView; // shows it again, in this mode
    Hook<void(BattleViewType)> setViewMode;
    Hook<void(bool isShown)> setDropTipState; // what the drops of this level mean
    Hook<void()> switchUI;
    Hook<void()> enableUI; // the player can press its buttons
    Hook<void()> disableUI;
    Hook<void()> refreshUI;
    Hook<void()> cleanHud;
    Hook<void()> onRoundBegin; // the battle has counted the round already
    Hook<void()> initBoss;
    Hook<void()> changeBossHp;

    // --- the battle's clock. It counts scaled time and raises "CheckTimesUp" once at its end.

    Hook<void()> startTimeCount;
    Hook<void()> pauseTimeCount;
    Hook<void()> recoverTimeCount; // back to 90 seconds when 20 or less are left
    Hook<int32_t()> restTime;      // whole seconds
    Hook<bool()> isPause;          // by the player
    Hook<void()> exitGame;         // ends such a pause

    // --- the player's buttons

    Hook<void()> deactivedAllIconButton;
    Hook<void()> handleMainCharDeadUI;
    Hook<void(Character& hero)> handleHeroDeadUI;
    Hook<bool()> isEquipMagic; // his main role has a magic weapon
    Hook<void()> fullMagicPoint;
    Hook<void(Character& dying)> spurtMagicEnergy; // flies from an enemy to the weapon's gauge
    Hook<void()> startMagicTime;                   // of a weapon that helps for a while
    Hook<void(int32_t seconds)> updateMagicTime;
    Hook<void()> closeMagicTime;
    Hook<void(Character& summon)> activeSummonMagic;
    Hook<void()> deactiveSummonMagic;

    // --- over the units. A label may end in names of states in which alone it shows: "眩晕|Hurt|Run".

    /// Gives the unit its IUnitUI, unless it has one.
    Hook<void(Character& unit)> initUnitUI;
    Hook<void(Character& unit, int64_t hurt, bool isCritical, const std::string& label)> showUnitHpDamage;
    Hook<void(Character& unit, int64_t amount, const std::string& label)> showUnitHpRecover;
    Hook<void(Character& unit, int32_t amount, const std::string& label)> showUnitSpDamage;
    Hook<void(Character& unit, int32_t amount)> showUnitSpRecover;
    Hook<void(Character& unit, int32_t amount, const std::string& label)> showUnitToneUp;
    Hook<void(Character& unit, int32_t amount, const std::string& label)> showUnitToneDown;
    Hook<void(Character& unit, int64_t amount, const std::string& label)> showUnitShield;
    Hook<void(Character& unit, const std::string& text)> showUnitSpecial;
    Hook<void(Character& unit, const std::string& label)> showUnitControled;

    // --- the camera and the scene

    Hook<void()> resetCamera;
    Hook<void(const CONFIG_battle::stage* stage)> setCameraStage; // none locks its rotation
    Hook<void()> stopCamera;                                      // it stays where the stage puts it
    Hook<void(bool canRotate)> setCanRotateCamera;
    Hook<void(bool isOn)> enableDarkScreen;
    Hook<void(bool isOn)> switchMainCamera;
    Hook<void(engine::ClearMode mode)> setMainCameraClearFlags;
    Hook<engine::Camera*()> mainCamera;
    Hook<float()> enterStartPosX;                               // where the player's units line up
    Hook<engine::Vec3()> battleCenter;                          // what the camera looks at
    Hook<std::optional<float>(bool isPositiveSide)> battleWall; // its x; nothing without a camera: there are no walls
    /// Whether skills may move the camera: the player's choice.
    Hook<bool()> areCameraEffectsOn = [] { return true; };
    /// Turns to the last enemy that fell; the second call moves it on, once a frame.
    Hook<void(engine::Vec3 place, float seconds)> focusLastDeath;
    Hook<void()> updateLastDeathCamera;
    /// Covers the screen, then uncovers it. Without a screen that takes no time.
    Hook<void(float fadeIn, float fadeOut, std::function<void()> onCovered, std::function<void()> onUncovered)>
        showBattleMask =
            [](float, float, const std::function<void()>& onCovered, const std::function<void()>& onUncovered)
    {
        onCovered();
        onUncovered();
    };
    Hook<void()> closeBattleMask;

    // --- what falls from monsters

    Hook<void(std::vector<std::vector<BattleMonsterData>>& waves)> randDropItem; // deals the battle's items out to them
    Hook<void(const std::string& uuid, const std::map<int32_t, int32_t>& items)> addDropItems; // item and count
    Hook<int32_t(const std::string& uuid)> getDropItemsCount;
    Hook<void(Character& monster)> addDrop; // all that was dealt to it
    Hook<void(Character& monster, const std::string& drop)>
        dropText; // "1|2|801001|1": kind, boxes, item, count in each
    Hook<void(Character& monster, int32_t kind, int32_t item, int32_t count, int32_t boxes)> dropBox;
    Hook<void(int32_t kind, int32_t item, int32_t count)> reduceDrop;
    Hook<void(int32_t kind, int32_t item, float share)> reduceDropShare;
    Hook<void()> updateDropBoxes;

    // --- modes and their screens

    Hook<int32_t()> towerFloorCount; // of the battle tower
    Hook<int32_t()> towerFirstFloor; // the lowest one of this fight
    Hook<void(const std::shared_ptr<IPeakBattleTopBarInfo>&)> setPeakArenaViewData;
    Hook<void(const std::shared_ptr<TeamBattleBattleViewData>&)> setTeamBattleViewData;

    // --- the story

    /// False for a plot that isn't there.
    Hook<bool(const std::string& plotId)> startPlot;
    /// The damage that the story gives a unit in this round; -1 when it doesn't.
    Hook<int32_t(ePlayerType type, int32_t modelId)> heroDamage = [](ePlayerType, int32_t) { return -1; };
    Hook<void(Character& unit)> checkMyHeroHp;
    Hook<void(Character& unit)> checkEnemyHeroHp;
    Hook<void()> checkMyTeamDie;
    /// Makes the heroes whom the story sends to help.
    Hook<void()> createCacheAssist;
};
