#pragma once

#include "core/PSingleton.h"
#include "lineup/EmbattleBaseLogic.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

struct CopyCfg;

/// The lineup for the fights of a match day. It begins with that of the campaign.
class GCompEmbattleLogic : public EmbattleBaseLogic, public PSingleton<GCompEmbattleLogic>
{
public:
    using SaveTeam = std::function<void(const RoleList& lineup)>;

    void ShowView(const std::shared_ptr<const CopyCfg>& level);
    void UpdateView(const std::shared_ptr<const CopyCfg>& level);
    /// What follows when the player has confirmed it.
    void SetSaveTeamAction(SaveTeam anAction);
    const RoleList& GetSelectList() const { return m_SelectList; }

    void InitData() override;
    void UpdateRolePanel() override { ListAllRoles(); }
    void BeginBattleCallback() override;
    Type GetPositionType() const override;
    std::string GetPositionKey() const override;
    RoleList RevertBattleFormation() const override;

private:
    std::shared_ptr<const CopyCfg> copyCfg;
    SaveTeam SaveTeamAction;
};

/// From a match day's screens into its fights, and out of them.
namespace GCompEmbattleHelper
{
// The lineup first. Confirmed, it goes to the player's team, or begins the search for enemies.

void EmbattleForTeam();
void EmbattleForRandomMatch();
void EmbattleForPersonalMatch();

/// Enemies have been found. The function runs with the answer, or when none comes.
void ToBattle(std::function<void()> hasRspAct);
/// Reports the fight, and shows how it has ended whatever comes of that. Whoever isn't beaten when the time is up has a
/// draw.
void HandleBattleGroupCompetitionResult(bool isWin, int32_t remainTime);
} // namespace GCompEmbattleHelper
