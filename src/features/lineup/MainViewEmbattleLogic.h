#pragma once

#include "core/PSingleton.h"
#include "lineup/EmbattleBaseLogic.h"

/// The main lineup, which the main screen and the campaign open. Its OK button only stores it.
class MainViewEmbattleLogic : public EmbattleBaseLogic, public PSingleton<MainViewEmbattleLogic>
{
public:
    static void ShowView();

    void OKBattleCallback();
    void SetFormationSuccess();
    void SetFormationFail(int32_t code, const std::string& text);
    /// For scripts, which may want to hear of it.
    void UpdateView() {}

    void InitData() override;
    void UpdateRolePanel() override;
    Type GetPositionType() const override;
    std::string GetPositionKey() const override;

private:
    void CloseWindow();
};
