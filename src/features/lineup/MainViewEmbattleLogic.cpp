/*
 * Runs the lineup window for the normal position type. ShowView starts it, InitData hands over
 * what the OK button does, and OKBattleCallback saves the selected heroes through
 * EmbattleFormationLogic. The answer comes back later through one of two callbacks, and both end
 * in CloseWindow.
 */
#include "lineup/MainViewEmbattleLogic.h"

#include "core/ScriptOverride.h"
#include "lineup/EmbattleFormationLogic.h"
#include "lineup/EmbattleView.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "ui/UIManager.h"

// Scripts know it as "MainCopyLogic".

void MainViewEmbattleLogic::ShowView()
{
    SCRIPT_OVERRIDE("MainCopyLogic", "ShowView");
    Instance().Init(-1);
}

void MainViewEmbattleLogic::InitData()
{
    SCRIPT_OVERRIDE("MainCopyLogic", "InitData");
    // The lambda goes through Instance() instead of capturing this, as do the two callbacks of the
    // save.
    InitDataWithOk([] { Instance().OKBattleCallback(); });
}

void MainViewEmbattleLogic::UpdateRolePanel()
{
    SCRIPT_OVERRIDE("MainCopyLogic", "UpdateRolePanel");
    ListAllRoles();
}

EmbattleBaseLogic::Type MainViewEmbattleLogic::GetPositionType() const
{
    return BattleCommon::Normal;
}

std::string MainViewEmbattleLogic::GetPositionKey() const
{
    return std::string(EmBattlePositionKey::posCopy);
}

void MainViewEmbattleLogic::OKBattleCallback()
{
    SCRIPT_OVERRIDE("MainCopyLogic", "OKBattleCallback");
    // Type and key have to belong together, since both are handed to the save: Normal goes with
    // posCopy.
    EmbattleFormationLogic::Save(
        m_SelectList, GetPositionType(), GetPositionKey(), [] { Instance().SetFormationSuccess(); },
        [](int32_t code, const std::string& text) { Instance().SetFormationFail(code, text); });
}

void MainViewEmbattleLogic::SetFormationSuccess()
{
    CloseWindow();
}

// A failed save closes the window just as a successful one does; code and text are dropped here.
void MainViewEmbattleLogic::SetFormationFail(int32_t, const std::string&)
{
    CloseWindow();
}

void MainViewEmbattleLogic::CloseWindow()
{
    UIManager::Instance().CloseView<EmbattleView>();
    Close();
}
