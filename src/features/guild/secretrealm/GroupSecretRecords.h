#pragma once

#include "util/EnumNames.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

struct CurAttrData;
struct TagItemInfo;

// What the server tells of the guilds' secret realms. Times in milliseconds since 1970.

/// What a realm's page shows; the realms' list is in this order.
enum class GroupSecretViewType : int32_t
{
    None = 0,
    Reward = 1, // the player's, and finished
    Defen = 2,  // the player's
    Enemy = 3,
    EnemyReward = 4,
    EnemyEmpty = 5,
    Main = 6,
};
ENUM_NAMES(GroupSecretViewType, None, Reward, Defen, Enemy, EnemyReward, EnemyEmpty, Main)

enum class GroupSecretOwner : int32_t
{
    None = 0,
    Mine = 1,
    GroupMember = 2,
    Enemy = 3,
};
ENUM_NAMES(GroupSecretOwner, None, Mine, GroupMember, Enemy)

enum class GroupSecretResType : int32_t
{
    None = 0,
    Coin = 1,
    Exp = 2,
    Stone = 3,
};
ENUM_NAMES(GroupSecretResType, None, Coin, Exp, Stone)

/// How long a realm of a resource gathers.
enum class GroupSecretResGrid : int32_t
{
    None = 0,
    One = 1,
    Two = 2,
    Three = 3,
};
ENUM_NAMES(GroupSecretResGrid, None, One, Two, Three)

/// From which screen a team is looked at or chosen.
enum class GroupSecretTeamType : int32_t
{
    MyTeam = 0,
    Enemy = 1,
    Invite = 2,
};
ENUM_NAMES(GroupSecretTeamType, MyTeam, Enemy, Invite)

enum class DefendRecordEvent : int32_t
{
    REOCRD_UPDATE = 0, // a new list of defence records is there
};
ENUM_NAMES(DefendRecordEvent, REOCRD_UPDATE)

/// A realm that the player defends, or one that he can plunder.
struct SecretBaseInfoSynData
{
    std::string id;
    int32_t cfgId = 0;     // GroupSecretResourceCfg::id
    bool isFinish = false; // its reward waits
    int64_t creatTime = 0; // of an enemy's realm: when the player found it; 0: it waits for him
    int32_t myIndex = 0;   // the player's place among its defenders, a groupSecret::GroupSecretIndex; 0: an enemy's
    int32_t dropDiamond = 0;
    int32_t getRes = 0; // of the resource
    int32_t getGE = 0;  // experience for the guild
    int32_t getGS = 0;  // supplies for the guild
    std::string groupId;
    int32_t mainPos = 0; // its tile on the player's first screen, from 1
    int32_t robRes = 0;  // that others have plundered
    int32_t robGE = 0;
    int32_t robGS = 0;
    int32_t robTimes = 0;
    int32_t additionPct = 0; // what its defenders add, in hundredths of a per cent

    SecretBaseInfoSynData() = default;
    SecretBaseInfoSynData(const SecretBaseInfoSynData&) = default;
    SecretBaseInfoSynData& operator=(const SecretBaseInfoSynData&) = default;
    virtual ~SecretBaseInfoSynData() = default;

    virtual std::string Id() const { return id; }
    virtual GroupSecretViewType ViewType() const;
    GroupSecretOwner Owner() const;
    /// What the player gets for it, where the resource comes as this item.
    std::vector<TagItemInfo> Rewards(int32_t resourceItem) const;
};
RECORD_FIELDS(SecretBaseInfoSynData, id, cfgId, isFinish, creatTime, myIndex, dropDiamond, getRes, getGE, getGS,
              groupId, mainPos, robRes, robGE, robGS, robTimes, additionPct)

/// Two that stand for no realm, but for a page of their own.
struct SecretBaseInfoSynDataForTagMain : SecretBaseInfoSynData
{
    std::string Id() const override { return "000"; }
    GroupSecretViewType ViewType() const override { return GroupSecretViewType::Main; }
};
struct SecretBaseInfoSynDataForTagEmptyEnemy : SecretBaseInfoSynData
{
    explicit SecretBaseInfoSynDataForTagEmptyEnemy(int32_t resourceId) { cfgId = resourceId; }
    std::string Id() const override { return "001"; }
    GroupSecretViewType ViewType() const override { return GroupSecretViewType::EnemyEmpty; }
};

/// A tile of the first screen.
struct SecretBaseInfoDetail
{
    std::shared_ptr<const SecretBaseInfoSynData> secretData; // none on an empty tile
    int32_t vipOpenLevel = 0;                                // the VIP level that opens it; 0: it is open
    int32_t curPos = 0;                                      // from 1
};

/// What a fight has left of somebody.
struct HeroLeftInfoSynData
{
    int32_t life = 0;
    int32_t energy = 0;
    int32_t maxLife = 0;
    int32_t maxEnergy = 0;
};
RECORD_FIELDS(HeroLeftInfoSynData, life, energy, maxLife, maxEnergy)

struct DefendHeroBaseInfoSynData
{
    std::string id;          // of the main role: the user's
    std::string headImageId; // a hero's picture, a player's portrait
    std::string headBox;
    std::string qualityId;
    int32_t starLevel = 0;
    int32_t level = 0;
    bool isMainRole = false;
    bool isDie = false;
    int32_t pos = 0; // in the lineup
    std::shared_ptr<HeroLeftInfoSynData> heroLeftInfo;
};
RECORD_FIELDS(DefendHeroBaseInfoSynData, id, headImageId, headBox, qualityId, starLevel, level, isMainRole, isDie, pos,
              heroLeftInfo)

/// A defender and his lineup.
struct DefendTeamInfoSynData
{
    std::string userId;
    std::string headImageId;
    std::string headBox;
    std::string name;
    int32_t level = 0;
    int32_t defendFighting = 0;
    int32_t magicId = 0; // the magic weapon's item; 0 for none
    int32_t magicLevel = 0;
    std::vector<DefendHeroBaseInfoSynData> heroBaseInfo; // himself included
    int32_t zoneId = 0;
    std::string zoneName;
    std::string groupName;

    std::vector<std::string> GetAllDefendHeroIds() const;
    /// By their ids; empty when nothing is known of the lineup.
    std::map<std::string, int32_t> GetHeroPosition() const;
};
RECORD_FIELDS(DefendTeamInfoSynData, userId, headImageId, headBox, name, level, defendFighting, magicId, magicLevel,
              heroBaseInfo, zoneId, zoneName, groupName)

struct DefendUserInfoSynData
{
    int32_t index = 0;   // a groupSecret::GroupSecretIndex
    bool isBeat = false; // by the player
    DefendTeamInfoSynData teamInfo;
};
RECORD_FIELDS(DefendUserInfoSynData, index, isBeat, teamInfo)

/// Who defends a realm.
struct SecretTeamInfoSynData
{
    using Defender = std::shared_ptr<DefendUserInfoSynData>;

    std::string id;                  // the realm's
    std::map<int32_t, Defender> map; // by index; without those places that are free
    int32_t version = 0;

    const std::string& Id() const { return id; }
    /// None for a free place.
    Defender At(int32_t index) const;
};
RECORD_FIELDS(SecretTeamInfoSynData, id, map, version)

/// The player's keys, and how often he has paid today.
struct UserGroupSecretBaseData
{
    std::string userId;
    int32_t keyCount = 0;
    int64_t lastRecoveryTime = 0; // when the last key came by itself
    std::string matchSecretId;    // the realm that he plunders; empty for none
    int32_t receiveKeyCount = 0;
    int32_t buyKeyTimes = 0;
    int32_t matchTimes = 0;
};
RECORD_FIELDS(UserGroupSecretBaseData, userId, keyCount, lastRecoveryTime, matchSecretId, receiveKeyCount, buyKeyTimes,
              matchTimes)

/// Which of his roles defend realms, and what those who plunder have left.
struct UserGroupSecretTeamData
{
    std::string userId;
    std::vector<std::string> defendHeroList; // the user's own id stands for his main role
    std::map<std::string, std::shared_ptr<HeroLeftInfoSynData>> useHeroMap;

    std::vector<std::string> DefendHeroListNoUserID() const;
    /// Without those of the realm whose team is changed, either.
    std::vector<std::string> DefendHeroListNoCurSecret(const std::vector<std::string>& current) const;
    /// None for whoever hasn't fought.
    std::shared_ptr<CurAttrData> GetHeroAttrData(const std::string& role) const;
};
RECORD_FIELDS(UserGroupSecretTeamData, userId, defendHeroList, useHeroMap)

/// An attack on one of the player's realms.
struct DefendRecord
{
    int32_t id = 0;
    std::string name; // the attacker's
    int32_t zoneId = 0;
    std::string zoneName;
    std::string groupName;
    int32_t defenceTimes = 0;
    int32_t secretId = 0; // GroupSecretResourceCfg::id of the realm
    int64_t robTime = 0;
    int32_t robRes = 0;
    int32_t dropDiamond = 0;
    int32_t robGS = 0;
    int32_t robGE = 0;
    bool hasKey = false; // the reward waits

    /// Where the attacker comes from.
    std::string ServerInfoAndGroupName() const;
};
RECORD_FIELDS(DefendRecord, id, name, zoneId, zoneName, groupName, defenceTimes, secretId, robTime, robRes, dropDiamond,
              robGS, robGE, hasKey)
