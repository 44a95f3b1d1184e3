#pragma once

#include "core/PSingleton.h"
#include "lineup/EmbattleBaseLogic.h"

#include <functional>
#include <string>
#include <vector>

namespace ArenaService
{
enum ArenaEmbattleType : int;
}
namespace BattleCommon
{
class BattleHeroPosition;
}

/// Both lineups of the arena: with one the player attacks, the other one defends his place while he is away.
class ArenaEmbattleLogic : public EmbattleBaseLogic, public PSingleton<ArenaEmbattleLogic>
{
public:
    using Ids = std::vector<std::string>;

    /// With the heroes that the server proposes; then the fight begins.
    static void ShowAtkEmbattleView(const Ids& heroIDList);
    static void ShowDefEmbattleView(const Ids& heroIDList);

    void OKBattleCallback();
    void RequestCopyBattle();

protected:
    void InitData() override;
    void InitEmbattlePostionScene() override;
    void UpdateRolePanel() override;
    void BeginBattleCallback() override;
    void TouchHeroCallback(const Role& role) override;

private:
    void ShowLineup(const Ids& heroes, ArenaService::ArenaEmbattleType type);
    /// The heroes where they are stored, the others on the smallest free places.
    static RoleList LineupOf(const Ids& heroes, ArenaService::ArenaEmbattleType type);
    /// The heroes' places, in the lineup's order.
    std::vector<BattleCommon::BattleHeroPosition> Positions(bool withMainRole) const;
    /// At the server, then on this device too.
    void SaveDefTeam(std::function<void(bool isSaved)> onAnswer);
    /// Whoever has never arranged his defence keeps the lineup with which he attacks.
    void SetDefTeamWithAtkTeam();
};
