/*
 * Keeps what a battle needs while the player arranges his lineup, then saves the lineup and starts
 * the battle. SetPosTypeAndPosKey must come before ShowView, as the window, the saving and the
 * start all read what it stored in the single instance. The OK button leads to OKBattleCallback,
 * and the answer to the save leads to EnterBattle.
 */
#include "lineup/CommonEmbattleLogic.h"

#include "battle/flow/BattleDataMgr.h"
#include "campaign/CopyCfgHelper.h"
#include "core/GameDebug.h"
#include "core/ScriptOverride.h"
#include "lineup/EmbattleFormationLogic.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "ui/ViewTypes.h"

void CommonEmbattleLogic::SetPosTypeAndPosKey(Type type, const std::string& key, int32_t levelId,
                                              GameSceneType returnScene,
                                              const BattleServer::BattleServerPara& parameters)
{
    SCRIPT_OVERRIDE("CommonEmbattleLogic", "SetPosTypeAndPosKey", static_cast<int32_t>(type), key, levelId, returnScene,
                    parameters);
    CommonEmbattleLogic& logic = Instance();
    logic.m_PosType = type;
    logic.m_posKey = key;
    logic.m_CopyCfg = CopyCfgHelper::Instance().GetCopyCfg(levelId);
    logic.m_GameSceneType = returnScene;
    // Its own copy, since the battle is requested long after this call returns.
    logic.m_BattleServerPara = std::make_shared<BattleServer::BattleServerPara>(parameters);
}

void CommonEmbattleLogic::ShowView()
{
    SCRIPT_OVERRIDE("CommonEmbattleLogic", "ShowView");
    Instance().Init(-1);
}

void CommonEmbattleLogic::InitData()
{
    SCRIPT_OVERRIDE("CommonEmbattleLogic", "InitData");
    InitDataWithOk([] { Instance().OKBattleCallback(); });
}

void CommonEmbattleLogic::UpdateRolePanel()
{
    SCRIPT_OVERRIDE("CommonEmbattleLogic", "UpdateRolePanel");
    ListAllRoles();
}

void CommonEmbattleLogic::OKBattleCallback()
{
    SCRIPT_OVERRIDE("CommonEmbattleLogic", "OKBattleCallback");
    // The battle waits for the answer to the save, so that the request doesn't overtake the new
    // lineup.
    EmbattleFormationLogic::Save(
        m_SelectList, m_PosType, m_posKey, [] { Instance().SetFormationSuccess(); },
        [](int32_t code, const std::string& text) { Instance().SetFormationFail(code, text); });
}

void CommonEmbattleLogic::SetFormationSuccess()
{
    GameDebug::Log("SetFormationSuccess");
    EnterBattle();
}

void CommonEmbattleLogic::SetFormationFail(int32_t code, const std::string& text)
{
    GameDebug::Log("SetFormationFail", code, text);
    EnterBattle(); // with the lineup that the server has
}

void CommonEmbattleLogic::EnterBattle() const
{
    if (m_CopyCfg) // else a box has said what is missing
    {
        // The parameters are set in the same call as the level, so a level that was found means
        // that they are there too.
        BattleDataMgr::Instance().RequestEnterBattle(*m_CopyCfg, m_GameSceneType, *m_BattleServerPara);
    }
}
