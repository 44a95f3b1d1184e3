#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_battle
{

/// The scene of one round of a level: camera, walls, music. The key is level and round: "110101_2".
struct stage : GeneratedTable<stage>
{
    static constexpr TableInfo Info{.path = "Assets/Config/battle/stage.csv", .capacity = 1021};
    std::string Id;
    float enterStartPosX = 0; // where the player's units line up
    float camStartPosX = 0;
    int32_t fov = 0;
    float camPosX = 0;
    float camPosY = 0;
    float camPosZ = 0;
    float camRotateX = 0;
    float camRotateY = 0;
    float camRotateZ = 0;
    int32_t BossBattle = 0; // 1 for a boss's round
    int32_t LockCamera = 0; // above 0: the player can't turn it
    float BattleOffset = 0;
    float fightBoundary = 0; // from the middle to the walls
    std::string BGM;         // under Assets/Audio/
};
RECORD_FIELDS(stage, Id, enterStartPosX, camStartPosX, fov, camPosX, camPosY, camPosZ, camRotateX, camRotateY,
              camRotateZ, BossBattle, LockCamera, BattleOffset, fightBoundary, BGM)

/// When the monsters of an AI group use their unique skill.
struct monsterAI : GeneratedTable<monsterAI>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/battle/monsterAI.csv", .capacity = 5, .runsSharedAction = false};
    int32_t id = 0;
    int32_t groupId = 0;
    int32_t checkConditionType = 0; // 0: life is below conditionValue percent; others are never met
    int32_t compareType = 0;
    int32_t conditionValue = 0;
    int32_t percentage = 0;  // chance
    int32_t priority = 0;    // the smallest goes first
    int32_t cd = 0;          // seconds
    int32_t actionTypeA = 0; // 1 uses the skill
    int32_t actionAId = 0;
    int32_t weighteA = 0;
    int32_t actionTypeB = 0;
    int32_t actionBId = 0;
    int32_t weighteB = 0;
    int32_t groupdIdToChange = 0;
    int32_t changePercentage = 0;
};
RECORD_FIELDS(monsterAI, id, groupId, checkConditionType, compareType, conditionValue, percentage, priority, cd,
              actionTypeA, actionAId, weighteA, actionTypeB, actionBId, weighteB, groupdIdToChange, changePercentage)

/// A passive skill: what a unit does when something happens in the battle. Skills name it by its key.
struct ListenerCfg : GeneratedTable<ListenerCfg>
{
    static constexpr TableInfo Info{.path = "Assets/Config/battle/ListenerCfg.csv", .capacity = 31};
    std::string id;
    int32_t type = 0;      // kind of listener; decides what the arguments mean
    int32_t lifeCycle = 0; // 0 for the whole battle, 1 for lifeCycleTime seconds
    float lifeCycleTime = 0;
    std::string triggerType; // "SKILL_HIT|ATTACKED"
    int32_t targetType = 0;  // whose side
    int32_t selectTargetType = 0;
    std::string selectTargetParam; // "2|1.5"
    std::string arguments;         // "3|20100101|1002"
};
RECORD_FIELDS(ListenerCfg, id, type, lifeCycle, lifeCycleTime, triggerType, targetType, selectTargetType,
              selectTargetParam, arguments)

/// What a magic weapon's skill sets off, by the Id of its effect row.
struct magicCfg : GeneratedTable<magicCfg>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/battle/magicCfg.csv", .capacity = 38, .runsSharedAction = false};
    int32_t id = 0;
    int32_t magicType = 0; // 2 summons, 3 assists; others do nothing
    std::string relatedEffectId;
    std::string summonId;
    std::string effectName; // the scene while it assists, for so many seconds
    float duration = 0;
};
RECORD_FIELDS(magicCfg, id, magicType, relatedEffectId, summonId, effectName, duration)

/// A kind of box that falls from dying units: 1 chests, 2 and 3 coins from plain and critical hits, 4 what a summoned
/// runner carries.
struct Drop : GeneratedTable<Drop>
{
    static constexpr TableInfo Info{.path = "Assets/Config/battle/Drop.csv", .capacity = 9};
    int32_t id = 0;
    float duration = 0;
    std::string modelPath; // a template, or else a child of the unit that dies
    float flyDuration = 0;
    std::string flyPath;  // effect on the way to the battle view's icon
    std::string gainPath; // and on its arrival
    std::string icon;
    std::string range; // "0.5|0.5|-0.3|0.3": how far boxes scatter along the battle line and across it
};
RECORD_FIELDS(Drop, id, duration, modelPath, flyDuration, flyPath, gainPath, icon, range)

/// What an enemy leaves in the fortune level, by its model id and level: "301001_10".
struct FortuneDrop : GeneratedTable<FortuneDrop>
{
    static constexpr TableInfo Info{.path = "Assets/Config/battle/FortuneDrop.csv", .capacity = 94, .key = "Key"};
    std::string id;
    std::string drop; // "1|2|801001|1": kind and number of boxes, item and count in each
};
RECORD_FIELDS(FortuneDrop, id, drop)

/// How damage to enemies of some levels turns into coins in the fortune level.
struct FortuneDamage : GeneratedTable<FortuneDamage>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/battle/FortuneDamage.csv", .capacity = 6, .runsSharedAction = false};
    std::string id;
    std::string level;  // "1|20", both included
    int32_t max = 0;    // coins for one hit
    std::string factor; // "0|1000|0.5|1000|5000|0.2": from, to, coins per point
};
RECORD_FIELDS(FortuneDamage, id, level, max, factor)

} // namespace CONFIG_battle
