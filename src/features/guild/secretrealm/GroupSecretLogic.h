#pragma once

#include "core/PSingleton.h"
#include "guild/secretrealm/GroupSecretRecords.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

class GroupSecretFxController;
class GroupSecretMainView;
class GroupSecretRuleView;
class tagRoleData;
struct ArmyInfo;
namespace battle
{
struct HurtValue;
}
namespace groupSecret
{
enum GroupSecretIndex : int;
}

/// The secret realms as their screens see them: opens one, and asks the server for whatever the player does with it.
/// Actions run when it was done; a refusal is told to the player.
class GroupSecretLogic : public PSingleton<GroupSecretLogic>
{
public:
    using Action = std::function<void()>;
    using Realm = std::shared_ptr<const SecretBaseInfoSynData>;
    using Lineup = std::vector<std::shared_ptr<tagRoleData>>;

    GroupSecretLogic();

    /// With the server's latest word of it. The owner's head may fall into its place.
    static void ShowView(const Realm& resData, bool anim);
    /// Binds the screen, now and whenever it comes back.
    static void InitView(GroupSecretMainView& view, const Realm& resData, bool anim);
    /// Has the server bring all records up to date.
    static void GetMainViewInfoFromServer(const Action& action);
    /// Draws the realm's screen anew from the records as they are now, unless it is closed or the realm is gone.
    static void UpdateViewDataAndFire();
    static void FireData();
    /// The search effect of the realm's screen; none while that isn't loaded.
    static GroupSecretFxController* GetFxController();

    // --- plunder

    /// Before the battle; the action gets the defender's army, or none when the server's text has none. When it is
    /// refused the realms are brought up to date.
    static void RequestAttackEnemy(groupSecret::GroupSecretIndex index, const Lineup& lineup,
                                   const std::function<void(const std::shared_ptr<ArmyInfo>&)>& action);
    /// Won or lost: what both sides have left. When the time was up that is nothing.
    static void RequestAttackEnemyEnd(const Action& action, const std::vector<battle::HurtValue>& hurtValues,
                                      int32_t remainTime);
    static void RequestGainedBeatEnemyReward(const Action& action);

    // --- the player's realms

    static void ChangeTeamInfo(const std::string& realmId, const Lineup& lineup, const Action& action);
    static void GainReward(const std::string& realmId, const Action& action);

    // --- keys

    /// Offers some when he hasn't enough to attack there.
    static bool CheckIfEnoughRobKey(const SecretBaseInfoSynData& realm);
    static void ShowBuyKeyView();
    static void RequestBuySecretKey();

    // --- the rules

    static void ShowRuleView();
    static void InitRuleView(GroupSecretRuleView& view);

private:
    groupSecret::GroupSecretIndex attackIndex; // of the defender whom he has last set out to fight
};
