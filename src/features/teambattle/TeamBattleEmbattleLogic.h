#pragma once

#include "core/PSingleton.h"
#include "lineup/EmbattleBaseLogic.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <memory>

struct CopyCfg;

/// Raised when the server has taken the player's army.
enum class TeamBattleTeamChange : int32_t
{
    TeamMemberChange,
};
ENUM_NAMES(TeamBattleTeamChange, TeamMemberChange)

/// The lineup with which the player fights in his team. The server keeps it; the fight begins elsewhere.
class TeamBattleEmbattleLogic : public EmbattleBaseLogic, public PSingleton<TeamBattleEmbattleLogic>
{
public:
    /// The level may be missing.
    static void ShowView(const std::shared_ptr<const CopyCfg>& copyCfg);
    void UpdateView(const std::shared_ptr<const CopyCfg>& copyCfg);

    void InitData() override;
    void InitEmbattlePostionScene() override;
    void UpdateRolePanel() override;
    void SetMagicAttribute(const std::shared_ptr<tagMagicData>& magic) override;

    void OKBattleCallback();

private:
    /// As the team has it.
    RoleList GetFightHeros() const;
    void RequestCopyBattle();
    void WhenSaved();

    std::shared_ptr<const CopyCfg> m_CopyCfg;
    std::shared_ptr<tagMagicData> m_MagicData; // as the window shows it; none without one
};
