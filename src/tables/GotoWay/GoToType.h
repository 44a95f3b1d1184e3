#pragma once

#include "util/EnumNames.h"

/// The screens to which tables, tasks and activities can send the player, with the call that opens each.
enum class GoToType : int32_t
{
    NONE = 0,
    TO_CONSUME = 1,
    TO_COPY = 2,            // MainCopyLogic::ShowNormalCopyView
    TO_ELITE_COPY = 3,      // MainCopyLogic::ShowEliteCopyView
    TO_TOWER = 4,           // PVEEntryLogic::GoIntoPveWithLvCheck(5)
    TO_GAMBLE = 5,          // GambleCity::Show
    TO_RECHARGE = 6,        // VipLogic::ShowView(Charge)
    TO_JBZD = 7,            // PVEEntryLogic::GoIntoPveWithLvCheck(3)
    TO_LQSG = 8,            // PVEEntryLogic::GoIntoPveWithLvCheck(2)
    TO_CELESTAL = 9,        // PVEEntryLogic::GoIntoPveWithLvCheck(4)
    TO_BATTLE_TOWER = 10,   // PVEEntryLogic::GoIntoPveWithLvCheck(7)
    TO_WARFARE = 11,        // PVEEntryLogic::GoIntoPveWithLvCheck(6)
    TO_HERO = 12,           // RoleLogic::Show of the main role
    TO_ARENA = 13,          // ArenaMgr::EnterArenaMainView
    TO_TOWER_STORE = 14,    // StoreMgr::ShowStoreView(Tower, true)
    TO_GROUP = 15,          // GroupMainLogic::ShowGuildEntry
    TO_MAGICWEAPON = 16,    // MagicMainLogic::Show
    TO_STRENGTHEN = 17,     // SpriteAttachMainLogic::ShowView of the main role's user id
    TO_FRIEND = 18,         // UIFriendLogic::Show
    TO_BUYPOWER = 19,       // NetMsg_Main::sendMainMsg with TO_BUY_POWER
    TO_POWER_RANK = 20,     // UIRankingLogic::GotoRanking(203), the fighting power of whole teams
    TO_ARENA_RANK = 21,     // RankingUtils::OpenRankingByCareer
    TO_SECRET_STORE = 22,   // StoreMgr::ShowStoreView(Secret, true)
    TO_HERO_SKILL = 23,     // RoleLogic::ShowSkillTag
    TO_HERO_FETTER = 24,    // RoleLogic::ShowFetterTag
    TO_FIXEQUIP = 25,       // FixEquipMainLogic::Show, not on the awaken page
    TO_TAOIST = 26,         // TaoistLogic::ShowTaoistView
    TO_INLAY = 27,          // InlayLogic::show of the main role
    TO_FASHION = 28,        // FashionLogic::ShowFashionView
    TO_SEVEN_DAY_GIFT = 29, // UIDailyGifLogic::Show
    TO_EvilBaoArrive = 30,  // ShenGongBaoLogic::Show
};
ENUM_NAMES(GoToType, NONE, TO_CONSUME, TO_COPY, TO_ELITE_COPY, TO_TOWER, TO_GAMBLE, TO_RECHARGE, TO_JBZD, TO_LQSG,
           TO_CELESTAL, TO_BATTLE_TOWER, TO_WARFARE, TO_HERO, TO_ARENA, TO_TOWER_STORE, TO_GROUP, TO_MAGICWEAPON,
           TO_STRENGTHEN, TO_FRIEND, TO_BUYPOWER, TO_POWER_RANK, TO_ARENA_RANK, TO_SECRET_STORE, TO_HERO_SKILL,
           TO_HERO_FETTER, TO_FIXEQUIP, TO_TAOIST, TO_INLAY, TO_FASHION, TO_SEVEN_DAY_GIFT, TO_EvilBaoArrive)
