#pragma once

#include "core/RemovalAction.h"
#include "functional/EventStream.h"
#include "maincity/BattleBtnAniCfg.h"
#include "ui/GameUtil.h"
#include "util/ViewID.h"

#include <cstdint>
#include <vector>

class ScriptValue;

namespace UIMainView
{

/// What the street view of the city shares with other screens.
class MainViewDataMgr
{
public:
    static MainViewDataMgr& Instance();
    /// The next to ask gets a new one.
    static void Clear();
    ~MainViewDataMgr() { DisposeData(); }

    /// Windows of the slide menu: one that shows closes the others. They take it as their mutexViewList.
    static const std::vector<ViewID>& MainSlideMutexViewIds();

    /// Whether the player is in the main city with no window before it.
    bool isMainScene() const;
    /// He comes back to it: soon everybody hears "BackToMainCity".
    void SetMainScene();
    bool hasWindow = false;

    GameUtil::eMainHeroState curHeroState = GameUtil::eMainHeroState::IDLE;

    /// The battle button's remark.
    struct MainViewData
    {
        int32_t playerLevel = 0; // that it was drawn for
        int32_t randomNum = 0;   // drawn; 0 for none
        int32_t sumWeight = 0;   // of what there is to draw from

        void resetBattleAniData() { *this = {}; }
    };
    MainViewData mainViewData;
    /// Draws when the level is another one than before.
    void UpdateBattleAniSet(int32_t playerLevel);
    void UpdateBattleAniCfg();
    const FRP::EventStream<int32_t>& battleBtnIDUpdator() const { return m_battleBtnIDStream; }

private:
    void DisposeData() const { m_battleBtnIDStream.Dispose(); }
    void Draw();

    RemovalActions m_timers;
    FRP::EventStream<int32_t> m_battleBtnIDStream;
};

/// Opens the street view and keeps it as the player looks. Most calls do nothing while it isn't loaded.
class MainViewLogic
{
public:
    static void ShowMainView(bool resetToMiddle);
    /// The player looks different now.
    static void UpdateModule();
    static void UpdateHeadView();
    static void IsShowDailyGiftView(bool isShow);
    static void updateStatue();
    static void AddModuleTo3DRoot(engine::SceneObject* object);
    static void UpdateMainViewBuilder();

    /// Fighting power has grown: a list of the new one and the increase.
    static void ShowFitghtUp(const ScriptValue& fighting);

    /// The remarks of its battle button. It closes when the view hides; the next to ask gets a new one.
    static const FRP::EventStream<BattleBtnAniCfgHelper::Pointer>& BattleBtnAniStream();
    static void Clear();

private:
    static void Init();
};

} // namespace UIMainView
