#pragma once

#include "tables/ICfgHelper.h"

struct PublicDataCfg
{
    int32_t id = 0;
    int32_t value = 0;
    std::string strValue;
};
RECORD_FIELDS(PublicDataCfg, id, value, strValue)

/// Ids of the tuning values that the code asks for.
struct PublicData
{
    static constexpr int32_t CHAT_COST_ID = 1;          // gold for a chat message that is not free
    static constexpr int32_t CHAT_MAX_COST_TIPS_ID = 2; // how often the cost is pointed out
    static constexpr int32_t HERO_STRENGTH_RETURN = 6;
    static constexpr int32_t SECRET_REVERT_TIME = 8; // minutes for a key of the guild's secret realm
    static constexpr int32_t SECRET_HERO_BATTLE_LEVEL = 11;
    static constexpr int32_t CHANGENAME_CONST_ID = 12; // gold for a new name
    static constexpr int32_t NOTICE_POP_LEVEL = 13;
    static constexpr int32_t FAST_UPGRADE_EXP_ID = 16; // the experience items, "a;b;c"
    static constexpr int32_t RENAME_CDTIME = 20;       // seconds
    // Levels from which a view has its button that claims everything.
    static constexpr int32_t ONEKEYREWARD_TASK = 21;
    static constexpr int32_t ONEKEYREWARD_DAILY = 22;
    static constexpr int32_t ONEKEYREWARD_ARENASCORE = 23;
    static constexpr int32_t ONEKEYREWARD_EMAIL = 24;
    static constexpr int32_t MAGICSMELT_SHOW = 26; // 1 hides the smelting of magic weapons
    static constexpr int32_t ANGEL_ARRAY_HERO_LEVEL = 27;
};

/// Tuning values of many features, by number.
class PublicDataCfgHelper : public ICfgHelper<PublicDataCfgHelper, PublicDataCfg>
{
public:
    /// The row of an id, or nothing.
    Pointer GetConfig(int32_t id) const;
    /// Its number, or 0.
    int32_t GetPublicDataValueById(int32_t id) const;
    /// Its text, or nothing.
    std::optional<std::string> GetPublicStrValueById(int32_t id) const;

    void ReLoad() override;
};
