#pragma once

#include "core/PSingleton.h"
#include "lineup/EmbattleBaseLogic.h"
#include "pve/TrialRecord.h"

#include <cstdint>
#include <memory>
#include <string>

struct CopyCfg;

/// The lineup of all trials. Each kind has a stored one of its own, and so has each celestial trial.
class TRIALEmbattleLogic : public EmbattleBaseLogic, public PSingleton<TRIALEmbattleLogic>
{
public:
    static void ShowView(int32_t levelId, const TrialRecord& record);

    void UpdateView(std::shared_ptr<const CopyCfg> level);
    void InitData() override;
    void UpdateRolePanel() override;
    void BeginBattleCallback() override;
    Type GetPositionType() const override;
    std::string GetPositionKey() const override;

private:
    void RequestCopyBattle() const;
    void EnterBattle() const;

    std::shared_ptr<const CopyCfg> m_CopyCfg;
    TrialRecord m_trialData;
};
