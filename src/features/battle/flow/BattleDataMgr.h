#pragma once

#include "items/ESpecialItemInfo.h"
#include "lineup/ArmyInfo.h"
#include "playerdata/TagItemInfo.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace BattleServer
{
class BattleServerPara;
}
class Battle;
class IPeakBattleTopBarInfo;
class TeamBattleBattleViewData;
class tagRoleData;
enum class GameSceneType : int32_t;
struct CopyCfg;

/// How features start a battle. They set what it can drop, ask the server for it or set the level and then both sides
/// themselves, and enter it.
class BattleDataMgr
{
public:
    using Army = std::shared_ptr<ArmyInfo>;
    using Armies = std::vector<Army>;
    using Texts = std::vector<std::string>; // armies in JSON

    static BattleDataMgr& Instance();

    /// Asks the server for both sides, then enters. The first call comes before anything is set. The other one comes
    /// when no battle begins, and the player has been told; after a time-out neither does until the server answers.
    void RequestEnterBattle(const CopyCfg& level, GameSceneType returnScene,
                            const BattleServer::BattleServerPara& parameters, std::function<void()> onAnswer = {},
                            std::function<void()> onRefusal = {});
    /// Only asks; the caller sets the sides and enters.
    using Answer = std::function<void(int32_t battleType, const Texts& ourArmies, const Texts& enemyArmies)>;
    void RequestEnterBattle(const CopyCfg& level, const BattleServer::BattleServerPara& parameters, Answer onAnswer,
                            std::function<void()> onRefusal = {});

    /// A new battle, which can drop what was set before. One that still runs is left.
    static Battle& BeginBattle();
    /// A new battle in this level; with type 0 the level says where the sides come from.
    void SetBattleData(const CopyCfg& level, int32_t battleType);

    // Sides: one army, that of one round, or one for each round. None and empty lists change nothing.

    void SetBattleRoleData(int32_t team, const Army& army);
    void SetBattleRoleData(const Army& army) { SetBattleRoleData(0, army); }
    void SetBattleRoleData(const Armies& armies);
    void SetBattleRoleData(const Texts& armies);
    /// The player's own; his magic weapon is this one, if any is given.
    void SetBattleRoleData(const std::vector<std::shared_ptr<tagRoleData>>& roles,
                           std::shared_ptr<ArmyMagic> magic = {});

    void SetBattleEnemyData(int32_t team, const Army& army);
    void SetBattleEnemyData(const Army& army);
    void SetBattleEnemyData(const Armies& armies);
    void SetBattleEnemyData(const Texts& armies);

    void SetBattleMonsterData(int32_t team, const Army& army);
    void SetBattleMonsterData(const Army& army);
    void SetBattleMonsterData(const Armies& armies);
    void SetBattleMonsterData(const Texts& armies);

    /// Loads the level's scene. The open views come back in the given one.
    void EnterBattle(int32_t levelId, GameSceneType returnScene);

    /// What the battle can drop: "801001,2", item and count.
    void SetBattleItem(const std::vector<std::string>& items);
    const std::vector<TagItemInfo>& GetBattleItem() const;
    void ClearBattleData();

    // What the win screen shows beside it, in JSON; to be set after the items.

    void SetESpecialItemInfo(const std::string& json);
    const ESpecialItemInfo& GetESpecialItemInfo() const;
    void ClearESpecialItemInfo();

    void SetPeakArenaBattleViewData(const std::shared_ptr<IPeakBattleTopBarInfo>& data);
    void SetTeamBattleBattleViewData(const std::shared_ptr<TeamBattleBattleViewData>& data);
};
