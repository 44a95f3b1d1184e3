#pragma once

#include "tables/ConfigMgr.h"
#include "tables/ICfgHelper.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

/// The colour codes of a text: usual words, and what matters.
struct PrivilegeColorPattern
{
    explicit PrivilegeColorPattern(std::string_view pattern);

    std::string colorNormal;
    std::string colorHightLight;
};

/// What a VIP level gives. "Open" columns are switches: 1 is on.
struct PrivilegeCfg
{
    int32_t vip = 0;
    int32_t rechargeCount = 0; // the gold charged in all that brings it
    int32_t powerCount = 0;    // purchases of power in a day
    int32_t moneyCount = 0;    // of coins
    int32_t copyCount = 0;
    int32_t mopupCount = 0;
    int32_t sportBuyCount = 0;
    int32_t skillPointCount = 0;
    int32_t expeditionCount = 0;
    int32_t goldMopupOpen = 0;
    int32_t buySkillPointOpen = 0;
    int32_t peakSportResetCDOpen = 0;
    int32_t onekeyMopupTenOpen = 0;
    int32_t onekeyAddSpiritOpen = 0;
    int32_t everSpecialStore1Open = 0;
    int32_t everSpecialStore2Open = 0;
    int32_t thirdChestsOpen = 0;
    int32_t arenaResetCDOpen = 0;
    int32_t arenaResetTimes = 0;
    int32_t peakArenaResetTimes = 0;
    int32_t trial1CopyResetTimes = 0;
    int32_t trial2CopyResetTimes = 0;
    int32_t warfareCopyResetTimes = 0;
    int32_t secretCopyCount = 0;
    int32_t fashionBuyOpen = 0;
    int32_t resignOpen = 0;
    int32_t battleRate = 0; // how fast battles may run
    int32_t copyCelestal = 0;
    int32_t towerResetTime = 0;
    int32_t battleTowerResetTimes = 0;
    std::string desc;          // lines between "_", with "c1" and "c2" where the two colours go
    std::string colorPattern1; // of the VIP window: "ffffff_ffcc52"
    std::string colorPattern2; // of the pop-up for a new level
    std::string icon;
    std::string VIPIcon;    // on the main screen, below "Assets/Textures/"
    std::string VIPPicture; // beside the lines of its page

    const std::string& Icon() const { return icon; }
    PrivilegeColorPattern VipViewColorPattern() const { return PrivilegeColorPattern(colorPattern1); }
    PrivilegeColorPattern VipUpgradeColorPattern() const { return PrivilegeColorPattern(colorPattern2); }
    std::string DescWithColor(const PrivilegeColorPattern& pat) const;
    /// Line by line, empty ones too.
    std::vector<std::string> SpritDescWithColor(const PrivilegeColorPattern& pat) const;
};
RECORD_FIELDS(PrivilegeCfg, vip, rechargeCount, powerCount, moneyCount, copyCount, mopupCount, sportBuyCount,
              skillPointCount, expeditionCount, goldMopupOpen, buySkillPointOpen, peakSportResetCDOpen,
              onekeyMopupTenOpen, onekeyAddSpiritOpen, everSpecialStore1Open, everSpecialStore2Open, thirdChestsOpen,
              arenaResetCDOpen, arenaResetTimes, peakArenaResetTimes, trial1CopyResetTimes, trial2CopyResetTimes,
              warfareCopyResetTimes, secretCopyCount, fashionBuyOpen, resignOpen, battleRate, copyCelestal,
              towerResetTime, battleTowerResetTimes, desc, colorPattern1, colorPattern2, icon, VIPIcon, VIPPicture)

/// The values of a level that code and server ask for by a number.
enum class ePrivilegeDef : int32_t
{
    POWER_COUNT = 0,
    MONEY_COUNT = 1,
    COPY_COUNT = 2,
    MOPUP_COUNT = 3,
    SPORT_BUY_COUNT = 4,
    SKILL_POINT_COUNT = 5,
    EXPEDITION_COUNT = 6,
    GOLD_MOPUP_OPEN = 7,
    BUY_SKILL_POINT_OPEN = 8,
    PEAK_SPORT_RESET_CD_OPEN = 9,
    ONEKEY_MOPUP_TEN_OPEN = 10,
    ONEKEY_ADD_SPIRIT_OPEN = 11,
    EVER_SPECIAL_STORE1_OPEN = 12,
    EVER_SPECIAL_STORE_2OPEN = 13,
    THIRD_CHESTS_OPEN = 14,
    ARENA_RESET_CD_OPEN = 15,
    ARENA_RESET_TIMES = 16,
    PEAK_ARENA_RESET_TIMES = 17,
    TRIAL1_COPY_RESET_TIMES = 18,
    TRIAL2_COPY_RESET_TIMES = 19,
    WARFARE_COPY_RESET_TIMES = 20,
    PVESC_COPY_RESET_TIMES = 21,
    TOWER_COPY_RESET_TIMES = 22,
    BATTLETOWER_COPY_RESET_TIMES = 23,
    SECRET_COPY_COUNT = 24,
    FASHION_BUY_OPEN = 25,
    RESIGN_OPEN = 26,
};
ENUM_NAMES(ePrivilegeDef, POWER_COUNT, MONEY_COUNT, COPY_COUNT, MOPUP_COUNT, SPORT_BUY_COUNT, SKILL_POINT_COUNT,
           EXPEDITION_COUNT, GOLD_MOPUP_OPEN, BUY_SKILL_POINT_OPEN, PEAK_SPORT_RESET_CD_OPEN, ONEKEY_MOPUP_TEN_OPEN,
           ONEKEY_ADD_SPIRIT_OPEN, EVER_SPECIAL_STORE1_OPEN, EVER_SPECIAL_STORE_2OPEN, THIRD_CHESTS_OPEN,
           ARENA_RESET_CD_OPEN, ARENA_RESET_TIMES, PEAK_ARENA_RESET_TIMES, TRIAL1_COPY_RESET_TIMES,
           TRIAL2_COPY_RESET_TIMES, WARFARE_COPY_RESET_TIMES, PVESC_COPY_RESET_TIMES, TOWER_COPY_RESET_TIMES,
           BATTLETOWER_COPY_RESET_TIMES, SECRET_COPY_COUNT, FASHION_BUY_OPEN, RESIGN_OPEN)

/// The VIP levels, one row for each from 0 on.
class VipCfgHelper
{
public:
    using Pointer = std::shared_ptr<const PrivilegeCfg>;

    static VipCfgHelper& Instance();
    VipCfgHelper() { ReLoad(); }
    void ReLoad();

    /// None, and a box that tells of it, for a level without a row.
    Pointer GetCfg(int32_t vip) const;
    Pointer GetCfgByString(const std::string& vip) const;
    /// 0 for what there is not.
    int32_t GetPrivilege(int32_t vip, ePrivilegeDef def) const;
    /// The lowest level at which a switch is on; -1 for none.
    int32_t GetVipOpenFun(ePrivilegeDef type) const;
    /// The lowest level at which battles may run at this speed; 0 for none.
    int32_t GetVipOfBattleRate(int32_t rate) const;
    /// All of them, the lowest first.
    std::vector<Pointer> GetPrivilegeCfgList() const;
    /// The highest level; none without a table.
    Pointer GetMaxVipCfg() const;

private:
    TableRows<PrivilegeCfg> m_PrivilegeCfgMap;
};

/// What a player of a VIP level may buy once, by the level.
struct VipGiftCfg
{
    int32_t oriCost = 0; // the price that is crossed out
    int32_t curCost = 0; // in gold
    std::string gift;    // of the common gift table
    int32_t vipLv = 0;
};
RECORD_FIELDS(VipGiftCfg, oriCost, curCost, gift, vipLv)

class VipGiftCfgHelper : public ICfgHelper<VipGiftCfgHelper, VipGiftCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_VipGiftCfg); }
    Pointer GetChargeCfg(std::string_view cfgId) const { return GetCfg(cfgId); }
    Pointer OfLevel(int32_t vip) const { return GetCfg(std::to_string(vip)); }
};

/// An offer of the client's own from the time before the server sent the list of products.
struct RechargeCfg
{
    int32_t slot = 0;
    std::string icon;
    std::string title;
    std::string desc;
    int32_t recommend = 0;
    int32_t goldCount = 0;
    int32_t moneyCount = 0;
    int32_t extraGive = 0;
    int32_t giveCount = 0;
    int32_t daysDraw = 0;
};
RECORD_FIELDS(RechargeCfg, slot, icon, title, desc, recommend, goldCount, moneyCount, extraGive, giveCount, daysDraw)

/// The reward of the first charge and how its window looks.
struct FirstChargeCfg
{
    std::string key;
    std::string serverId;
    int32_t awardTimes = 0;
    int32_t awardMax = 0;
    std::string reward; // of the common gift table
    std::string pic01;  // the button's sprite before the charge
    std::string pic02;  // after it
    std::string pic03;  // the background's texture
    std::string pic04;  // three sprites around it
    std::string pic05;
    std::string pic06;
    std::string pic07;
};
RECORD_FIELDS(FirstChargeCfg, key, serverId, awardTimes, awardMax, reward, pic01, pic02, pic03, pic04, pic05, pic06,
              pic07)

class FirstChargeCfgHelper : public ICfgHelper<FirstChargeCfgHelper, FirstChargeCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_FirstChargeCfg); }
    Pointer GetChargeCfg(std::string_view cfgId) const { return GetCfg(cfgId); }
};
