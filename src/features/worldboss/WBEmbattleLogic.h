#pragma once

#include "core/PSingleton.h"
#include "lineup/EmbattleBaseLogic.h"

#include <memory>
#include <string>

struct CopyCfg;

/// The lineup against the world boss. While the player fights automatically it begins by itself after a while.
class WBEmbattleLogic : public EmbattleBaseLogic, public PSingleton<WBEmbattleLogic>
{
public:
    static void ShowView();

    void InitData() override;
    void BackCallback() override;
    void UpdateRolePanel() override;
    void MagicChangeCallback() override;
    void BeginBattleCallback() override;
    Type GetPositionType() const override;
    std::string GetPositionKey() const override;
    RoleList RevertBattleFormation() const override;

    /// Each second of that while.
    void TimerUpdate();

private:
    /// Which level it is; false, and the player knows, when there is none.
    bool UpdataView();
    void RequestCopyBattle();

    std::shared_ptr<const CopyCfg> copyCfg;
    RemovalActions m_timer;
    float loopTime = 0; // seconds until it begins by itself
};
