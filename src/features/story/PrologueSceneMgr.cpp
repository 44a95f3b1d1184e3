#include "story/PrologueSceneMgr.h"

#include "battle/BattleEvents.h"
#include "battle/flow/BattleObjectPreLoader.h"
#include "battle/flow/FirstBattleLogic.h"
#include "battle/hud/CameraMgr.h"
#include "core/GameMainEvent.h"
#include "core/LoadSceneLogic.h"
#include "core/UIEventMgr.h"
#include "engine/scene/Camera.h"
#include "story/PlotPlayMgr.h"
#include "tables/AttributeLanguage/AttributeLanguageCfg.h"

using InterLayer::LoadSceneLogic;

COMPONENT_TYPE(PrologueSceneMgr) {}

void PrologueSceneMgr::OnWake()
{
    CONFIG_AttributeLanguage::AttributeLanguageCfg::Load();
}

void PrologueSceneMgr::OnFirstFrame()
{
    if (CameraMgr* const rig = CameraMgr::Instance())
    {
        rig->SetData(nullptr); // the plot moves it, the player doesn't
    }
    // A logout ends the plot too, and leads to the login.
    cancelList += UIEventMgr::Register(GameMainEvent::OnLogout, [this] { cancelList.Run(); });
    cancelList += UIEventMgr::Register(PlotPlayMgrEnum::EndPlot, [this] { EnterBattle(); });
    // Below the loading screen, so that nobody sees the empty field.
    if (!PlotPlayMgr::Instance().StartPlay("prologue"))
    {
        EnterBattle();
    }
}

void PrologueSceneMgr::EnterBattle()
{
    cancelList.Run();
    LoadSceneLogic::WhenLoaded( // this scene itself
        [scene = engine::Ref(this)]
        {
            if (scene)
            {
                FirstBattleLogic::InitData();
                BattleObjectPreLoader::InitPreLoader();
                LoadSceneLogic::Show("201801", true, {}, {}, BattleObjectPreLoader::Load);
            }
        });
}
