#pragma once

#include "battle/BattleEnums.h"
#include "engine/base/Object.h"

#include <cstdint>
#include <vector>

class BattleDownView;
class Character;
class IBattleView;
class UIBaseView;
class UIUnitsView;
struct CopyCfg;
namespace engine
{
class Camera;
class SceneObject;
} // namespace engine

/// The battle's screen as the fight knows it: it chooses the view, keeps the clock and the pause, watches the gauge of
/// the magic weapon, and passes the rest on. One for the process; Clean ends what belongs to a battle.
class UIBattleMgr
{
public:
    static UIBattleMgr& Instance();

    // --- the life of a battle, in this order

    void Init(const CopyCfg* level);
    void InitData(const CopyCfg* level);
    void ShowBattleView();
    void InitBattleView();
    void ChangeBossHp();
    void InitBoss();
    /// The battle has counted the round already.
    void OnRoundBegin();
    void OnRoundEnd() { DeactivedAllIconButton(); }
    void HideBattleUIView(bool hide2DCamera);
    /// Ends a pause too.
    void Clean();

    // --- the view

    /// None between battles.
    IBattleView* View() const;
    /// The screens may press, and the units show their bars.
    bool IsUIBattleEnable() const { return m_isEnabled; }
    void ActiveBattleView(BattleViewType type);
    void EnableUI();
    void DisableUI();
    void HidePauseButton();
    void ShowPauseButton();
    void SwitchUI();
    void RefreshUI();
    void SetViewMode(BattleViewType type);
    void SetDropTipState(bool hasDropTip);
    /// Units, buildings and camera, for a window that opens over the fight.
    static void ShowBattleWorld() { SetBattleWorldShown(true); }
    static void HideBattleWorld() { SetBattleWorldShown(false); }
    /// Into the layer of the units' bars.
    void AddUIChild(engine::SceneObject& object) const;
    static engine::Camera* GetUICamera();
    engine::SceneObject* GetUIItemDropBox() const;
    engine::SceneObject* GetUIItemMagic() const;

    // --- rounds

    static int32_t getCurrentRound(); // from 0
    static bool IsLastRound();
    Character* GetBoss() const;
    /// The gauge is the next one's when a boss has fallen.
    void FollowBoss();

    // --- the clock

    void initBattleTime();
    void SetRestTime(int32_t seconds);
    int32_t GetRestTime() const { return static_cast<int32_t>(m_RestTime); }
    void StartTimeCount() { m_EnableCountDown = true; }
    void PauseTimeCount() { m_EnableCountDown = false; }
    void RecoverTimeCount();
    /// Once a frame by the view: clock and gauge.
    void UpdateBattle();
    void UpdateBattleTime();
    /// Asks now and then for plots whose time has come.
    void UpdateTimedPlots();

    void PauseGame();
    void RecoverGame();
    void ExitGame();
    bool IsPause() const { return m_isPause; }

    // --- the magic weapon

    /// The living main role of the team that is on the field, or none.
    static Character* GetMainHero();
    bool IsEquipMagic() const;
    void UpdateMagicPoint();
    /// 0 to 1; 0 without a living main role.
    float GetMagicPoint() const;
    void FullMagicPoint() const;
    void StartMagicTime();
    void UpdateMagicTime(int32_t seconds);
    void CloseMagicTime();
    void SpurtMagicEnergy(Character& dying);
    void ActiveSummonMagic(Character& summon);
    void DeactiveSummonMagic();
    Character* GetSummon() const;
    void DeactivedAllIconButton();

    // --- units and drops

    void HandleMainCharDeadUI();
    void HandleHeroDeadUI(Character& hero);
    void UpdataHeroComponentShow(const std::vector<engine::Ref<Character>>& heroes, bool isShown);
    void AddDropCount(int32_t total, int32_t count);
    void ReduceDropCount(int32_t total, int32_t count);

private:
    static void SetBattleWorldShown(bool isShown);
    static void SetUICameraOn(bool isOn);
    BattleDownView* DownView() const;
    // Nothing without a view.
    template <class... P, class... A>
    void TellView(void (IBattleView::*call)(P...), A&&... arguments) const;
    template <class... P, class... A>
    void TellBar(void (BattleDownView::*call)(P...), A&&... arguments) const;
    void EndPause();

    IBattleView* m_BattleView = nullptr;
    engine::Ref<UIBaseView> m_viewObject; // the same, while it lives
    engine::Ref<UIUnitsView> uiUnitsView;
    engine::Ref<Character> m_Boss;
    engine::Ref<Character> m_SummonUnit;
    float m_RestTime = 0;
    float m_LastRestTime = 0;  // as it was last set
    float m_MagicPercent = -1; // last shown
    float checkTimeTriggerPlotDelta = 0;
    bool m_isPause = false;
    bool m_EnableCountDown = false;
    bool m_IsFullMagic = false;
    bool m_isEnabled = false;
    bool _isBattleFinish = false;
};
