#pragma once

#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>
#include <vector>

/// What holds for all secret realms; one row. Prices and what they bring stand as "10,20,50": the last one goes on.
struct GroupSecretBaseCfg
{
    int32_t getKeyLimit = 0;
    int32_t maxKeyLimit = 0;
    std::string matchPrice; // coins for finding an enemy
    std::string tipsUnFull;
    std::string tipsFull;
    int32_t buyKeyLimit = 0;
    int32_t keyRecoverTime = 0;   // PublicData::SECRET_REVERT_TIME counts instead
    int32_t keyRecoveryLimit = 0; // so many keys come by themselves
    int32_t maxSecretNum = 0;
    std::string buyKeyPrice; // gold
    std::string buyKeyAdd;   // keys
    int32_t matchNonBattleTime = 0;
    int32_t heroLvLimit = 0; // lowest level of those who may fight or defend

    /// Of the tip on the keys; the columns of these names aren't used.
    static std::string TipsUnFull();
    static std::string TipsFull();

    // By how often he has paid today.

    int32_t CalMatchPriceByCount(int32_t count) const;
    int32_t CalBuyKeyCost(int32_t count) const;
    int32_t CalBuyKeyAdd(int32_t count) const;
    /// Once more than there are prices.
    bool CanBuyKey(int32_t count) const;
};
RECORD_FIELDS(GroupSecretBaseCfg, getKeyLimit, maxKeyLimit, matchPrice, tipsUnFull, tipsFull, buyKeyLimit,
              keyRecoverTime, keyRecoveryLimit, maxSecretNum, buyKeyPrice, buyKeyAdd, matchNonBattleTime, heroLvLimit)

class GroupSecretBaseCfgHelper : public ICfgHelper<GroupSecretBaseCfgHelper, GroupSecretBaseCfg>
{
public:
    void ReLoad() override;
    Pointer GetOnlyOneCfg() const { return GetCfg("1"); }
};

/// How the page that stands for no realm looks; one row.
struct GroupSecretMainViewCfg
{
    std::string icon;
    std::string atlas;
    std::string name;
    std::string bg;
};
RECORD_FIELDS(GroupSecretMainViewCfg, icon, atlas, name, bg)

class GroupSecretMainViewCfgHelper : public ICfgHelper<GroupSecretMainViewCfgHelper, GroupSecretMainViewCfg>
{
public:
    void ReLoad() override;
    Pointer GetOnlyOneCfg() const { return GetCfg("1"); }
};

/// What more defenders add to a realm's yield.
struct GroupSecretMemberAdditionCfg
{
    int32_t count = 0;
    int32_t addition = 0; // hundredths of a per cent
};
RECORD_FIELDS(GroupSecretMemberAdditionCfg, count, addition)

class GroupSecretMemberAdditionCfgHelper
    : public ICfgHelper<GroupSecretMemberAdditionCfgHelper, GroupSecretMemberAdditionCfg>
{
public:
    void ReLoad() override;
    /// "15%"; empty for a number of defenders that the table lacks.
    std::string GetAddtionString(int32_t count) const;
};

/// The pages of a realm's screen.
struct GroupSecretViewTypeCfg
{
    int32_t viewType = 0; // a GroupSecretViewType
    std::string icon;
    std::string templateName; // an object in the screen's template
    std::string className;    // see GroupSecretViewFactory
    std::string bg;
};
RECORD_FIELDS(GroupSecretViewTypeCfg, viewType, icon, templateName, className, bg)

class GroupSecretViewTypeCfgHelper : public ICfgHelper<GroupSecretViewTypeCfgHelper, GroupSecretViewTypeCfg>
{
public:
    void ReLoad() override;
    /// An empty row for a type without a page.
    Pointer GetCfgMatchType(int32_t viewType) const;
};

/// There is no file of these: GroupSecretResourceCfg has the times.
struct GroupSecretCfg
{
    std::string id;
    int64_t duration = 0;
};
RECORD_FIELDS(GroupSecretCfg, id, duration)

class GroupSecretCfgHelper : public ICfgHelper<GroupSecretCfgHelper, GroupSecretCfg>
{
public:
    std::vector<Pointer> GetAllGroupSecretCfg() const { return GetAllCfg(); }
};
