#pragma once

#include "core/PSingleton.h"
#include "net/SynDataListHolder.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

/// A boss that a player has found. He keeps his wounds from fight to fight. Times are the server's, in milliseconds.
struct RandomBossData
{
    std::string id;
    std::string ownerID; // who has found him
    int64_t leftHp = 0;
    std::string bossTemplateId; // his row in RandomBossCfg, and his monster
    int64_t excapeTime = 0;     // when he escapes
    int32_t battleTime = 0;     // how often he has been fought
    std::string finalHitRoleName;
    std::string ownerName;
    // The last invitation of each kind; 0 without one.
    int64_t lastFriendInvitedTime = 0;
    int64_t lastGroupInvitedTime = 0;

    const std::string& Id() const { return id; }
    bool IsAlive() const { return leftHp > 0; }
};
RECORD_FIELDS(RandomBossData, id, ownerID, leftHp, bossTemplateId, excapeTime, battleTime, finalHitRoleName, ownerName,
              lastFriendInvitedTime, lastGroupInvitedTime)

/// A fight against a random boss.
struct BattleNewsData
{
    std::string playerName;
    std::string roleID; // the player's
    int64_t damage = 0;
    bool finalHit = false;
    int64_t battleTime = 0; // when it was, in the server's milliseconds
};
RECORD_FIELDS(BattleNewsData, playerName, roleID, damage, finalHit, battleTime)

/// Tells whether there is any boss now; for the main screen's button.
enum class RandomBossShowEvent : int32_t
{
    RandomBossShow,
};
ENUM_NAMES(RandomBossShowEvent, RandomBossShow)

/// The bosses that the player may fight.
class RandomBossDataHolder : public PSingleton<RandomBossDataHolder>
{
public:
    using List = SynDataListHolder<RandomBossData>::List;

    bool Syn(const DataSyn::MsgDataSyn& record);
    int32_t GetVersion() const { return m_bosses.getVersion(); }
    /// The list itself; take a copy to keep it.
    const List& getList() { return m_bosses.getItemList(); }
    /// None when he is gone.
    std::shared_ptr<RandomBossData> getById(const std::string& id) const { return m_bosses.getById(id); }
    bool GetIconShowState() { return !getList().empty(); }

private:
    SynDataListHolder<RandomBossData> m_bosses;
};

/// The fight against a random boss: whom it is against, and who takes part.
class RBModulesData : public PSingleton<RBModulesData>
{
public:
    void SetModuleBossId(std::string modelId, std::string bossId, int64_t blood);
    void SetFightHeros(std::vector<std::string> heroes) { m_fightHerosID = std::move(heroes); }

    const std::string& BossModelId() const { return m_bossModelId; }
    const std::string& BossServerId() const { return m_bossServerId; }
    int64_t BossRemainBlood() const { return m_bossRemainBlood; } // when it began
    const std::vector<std::string>& FightHerosID() const { return m_fightHerosID; }

private:
    std::string m_bossModelId;
    std::string m_bossServerId;
    int64_t m_bossRemainBlood = 0;
    std::vector<std::string> m_fightHerosID;
};

/// What the server tells by itself: the boss found last, and how often the player may fight.
class RBModuleFindBossData : public PSingleton<RBModuleFindBossData>
{
public:
    void SetModuleFindBossId(std::string modelId) { m_bossModelId = std::move(modelId); }
    void ClearFindBossData() { m_bossModelId.reset(); }
    void SetChallengeCount(int32_t total, int32_t used);

    /// None when the player has been told of him.
    const std::optional<std::string>& BossModelId() const { return m_bossModelId; }
    int32_t TotalCount() const { return m_totalCount; }
    int32_t RemainCount() const { return m_remainCount; } // those used, in spite of its name
    bool HasFightsLeft() const { return m_remainCount < m_totalCount; }

private:
    std::optional<std::string> m_bossModelId;
    int32_t m_totalCount = 0;
    int32_t m_remainCount = 0;
};
