#pragma once

#include "core/PSingleton.h"
#include "guild/secretrealm/GroupSecretRecords.h"
#include "lineup/EmbattleBaseLogic.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

struct CopyCfg;
namespace battle
{
struct HurtValue;
}

// The lineups of the secret realms. All begin with the arena's, which only attacks store.

/// The lineup against somebody who defends an enemy's realm. What its fights leave of the heroes stays until the player
/// looks for another realm.
class GroupSecretEmBattleLogic : public EmbattleBaseLogic, public PSingleton<GroupSecretEmBattleLogic>
{
public:
    using Defender = std::shared_ptr<const DefendUserInfoSynData>;

    static void ShowView(const std::shared_ptr<const CopyCfg>& level, const Defender& defender);
    void UpdateView(const std::shared_ptr<const CopyCfg>& level);

    void InitData() override;
    void InitEmbattlePostionScene() override;
    bool IsShowHP() const override { return true; }
    bool IsDeath(const tagRoleData& hero) const override;
    void UpdateRolePanel() override;
    void BeginBattleCallback() override;
    void TouchHeroCallback(const Role& role) override;

private:
    void RequestCopyBattle();
    void EnterBattle();

    std::shared_ptr<const CopyCfg> copyCfg;
    Defender defenderUser;
};

/// What the lineups of defenders share: whoever defends another realm isn't free.
class GroupSecretDefendLineup : public EmbattleBaseLogic
{
public:
    bool IsSearching(const tagRoleData& hero) const override;
    void UpdateRolePanel() override { ListAllRoles(); }
    void TouchHeroCallback(const Role& role) override;

protected:
    virtual void OKBattleCallback() = 0;
    void InitDataFor(std::vector<std::string> busyHeroes);
    void Leave();

private:
    std::vector<std::string> defendHeroIdList;
};

/// Changes the team that defends a realm.
class GroupSecretEmChangeTeam : public GroupSecretDefendLineup, public PSingleton<GroupSecretEmChangeTeam>
{
public:
    static void ShowView(const std::string& realmId, const GroupSecretEmBattleLogic::Defender& defender);

    void InitData() override;
    void InitEmbattlePostionScene() override;

private:
    void OKBattleCallback() override;

    GroupSecretEmBattleLogic::Defender defendUser;
    std::string secretId;
};

/// For a realm of the player's own, or of a guild mate who has invited him.
class GroupSecretEmCreateTeam : public GroupSecretDefendLineup, public PSingleton<GroupSecretEmCreateTeam>
{
public:
    static void ShowView(GroupSecretTeamType type);

    void InitData() override;
    void InitEmbattlePostionScene() override;

private:
    void OKBattleCallback() override;
    void Create();

    GroupSecretTeamType teamType{};
};

/// What the realms' screens open.
namespace GroupSecretEmBattleHelper
{
/// An attack; nothing happens for an unknown level.
void ShowBattleView(int32_t levelId, const GroupSecretEmBattleLogic::Defender& defender);
void ShowChangeTeamView(const std::string& realmId, const GroupSecretEmBattleLogic::Defender& defender);
/// For a new realm.
void ShowChooseTeamView();
void ShowInviteTeamView();
/// Reports the fight, and shows how it ended whatever comes of that.
void HandleBattleGroupSecretResult(bool isWin, int32_t restTime, const std::vector<battle::HurtValue>& hurtValues);
} // namespace GroupSecretEmBattleHelper
