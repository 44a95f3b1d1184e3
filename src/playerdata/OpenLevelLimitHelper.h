#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

namespace CONFIG_openLevelLimit
{
struct openLevelLimit;
}

/// The features that open at a level or after a checkpoint, by their rows of the gate table.
enum class eOpenLevelType : int32_t
{
    NONE = 0,
    BAG = 1,
    ROLE = 2,
    HERO = 3,
    NORMAL_COPY = 4,
    RANKING = 5,
    EQUIP_ATTACH = 6,
    TRIAL = 7,
    CELETRIAL = 8,
    TOWER = 9,
    EQUIP_STRENGTHEN = 10,
    EQUIP_INLAY = 11,
    MAGIC_FORGE = 12,
    MAGIC_SMELT = 13,
    CAREER = 14,
    GOLD_POINT = 15,
    FRIEND = 17,
    GAMBLE = 18,
    EMAIL = 19,
    DAILY = 20,
    ARENA = 21,
    SIGN = 22,
    COPY_TYPE_WARFARE = 23,
    WORSHIP = 24,
    PEAK_ARENA = 25,
    TASK = 26,
    GUILD = 27,
    SKILL_OPEN = 30,
    PLAYER_WEAR_EQUIP = 31,
    HERO_WEAR_EQUIP = 32,
    HERO_Inlay = 33,
    MAIN_CITY = 34,
    SECRET_AREA = 35,
    SHOP = 36,
    SECRET_SHOP = 37,
    Blackmark_SHOP = 38,
    AUTO_BATTLE = 39,
    TRIAL2 = 40,
    FASHION = 41,
    SOUL = 42,
    COPY_SWEEP = 43,
    USE_ExpGood = 44,
    ELITE_COPY = 45,
    PAUSE_BATTLE = 46,
    RETRY_BATTLE = 47,
    BATTLETOWER = 48,
    BATTLE_RATE_X1 = 49,
    BATTLE_RATE_X2 = 50,
    BATTLE_RATE_X3 = 51,
    TAOIST = 52,
    FIX_EQUIP = 53,
    FIX_EQUIP_AWAKEN = 54,
    BATTLE_WIN_HURT_DATA = 55,
    TEAM_BATTLE = 56,
    FIX_EXP_LEFT = 57,
    FIX_EXP_RIGHT = 58,
    MAINVIEW_TRIAL = 60,
    GROUP_COMPETITION = 61,
    NEWMAGIC_ADVANCE = 68,
    NEWMAGIC_SMELT = 69,
    MAINMSG = 70,
    SPRITE_ATTACH = 71,
    GAME_NOTICE = 72,
    MAGIC_ENTRANCE = 73,
    WORLD_BOSS = 74,
    PEAK_ARENA_RANKING = 75,
    TOWER_SWEEP = 76,
};

/// Whether a feature is open to the main role, and why not. Whoever opens a screen or sends a request for one asks
/// first:
///
///     if (!OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::GUILD, true)) return;
class OpenLevelLimitHelper
{
public:
    /// A toast tells the player why it is closed, if asked to.
    static bool CheckOpenIsTips(eOpenLevelType feature, bool isTips);
    /// The same by the feature's number in decimal, as tables and scripts name it.
    static bool CheckOpenByInt(const std::string& feature, bool isTips);
    /// Why it is closed; nothing when it is open.
    static std::optional<std::string> CheckOpenNotOpenTip(eOpenLevelType feature);

    /// The level from which on it is open; 1 when the table doesn't say.
    static int32_t GetMinOpenLevel(eOpenLevelType feature);
    static int32_t GetMinOpenLevelByInt(const std::string& feature);
    /// None for a feature that the table lacks; such a one is closed.
    static std::shared_ptr<const CONFIG_openLevelLimit::openLevelLimit> GetOpenLevelLimitCfg(eOpenLevelType feature);
};
