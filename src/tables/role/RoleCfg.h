#pragma once

#include "tables/GeneratedTable.h"
#include "util/GameTypes.h"

#include <map>
#include <tuple>
#include <unordered_map>

namespace CONFIG_role
{

/// One form of a hero or of the player's own character: a row for each role and star level. Battle units take the
/// attributes by their names, from attrData where it isn't empty, so the fields are called like the attributes.
struct RoleCfg : GeneratedTable<RoleCfg>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/role/RoleCfg.csv",
        .capacity = 371,
        .unread = "93 physiqueAttack, 94 spiritAttack, 95 pAttackGrowUp, 96 sAttackGrowUp, 100 ff1, 101 ff2"};

    std::string roleId;     // "201001_2", the template id: model id and star level; also the key
    std::string nextRoleId; // the form with one star more; empty for the last
    int32_t roleType = 0;   // 0 hero, 1 the player's character, 2 a boss, who has little more than a name and a picture
    int32_t sex = 0;        // an eSex
    int32_t modelId = 0;    // names the hero whatever his stars
    int32_t camp = 0;       // an eHeroCamp
    std::string name;
    std::string imageId; // the head of the player's hero in battle
    std::string atlas;
    std::string battleIcon; // the head icon
    std::string heroTitle;  // sprites of the hero's title and name
    std::string herName;
    int32_t positionType = 0; // 0 front, 1 middle, 2 rear
    int32_t careerType = 0;   // an eCareerType
    int32_t soulStoneId = 0;  // the item of his soul stones
    float volumeRadius = 0;
    std::string goodAt;
    std::string bustImage;
    int32_t summonFlag = 0;   // 1 for the form that is summoned
    int32_t summonNumber = 0; // soul stones that it takes to summon him, and to reach the next form
    int32_t risingNumber = 0;
    std::string title;
    std::string titleIcon; // sprite of his job
    int32_t transform = 0; // soul stones that he turns into when he is owned already
    std::string heroDesc;
    std::string heroIllustrate;
    int32_t order = 0;
    int32_t group = 0;
    int32_t starLevel = 0;

    int32_t energy = 0; // the most he can have, as life
    int32_t life = 0;
    int32_t intelligence = 0;
    int32_t HeroRating = 0; // number of his grade's picture
    int32_t attack = 0;
    int32_t physiqueDef = 0;
    int32_t spiritDef = 0;
    int32_t exemptPhysiqueDef = 0; // defence that his attacks ignore
    int32_t exemptSpiritDef = 0;
    int32_t hit = 0;
    int32_t dodge = 0;
    int32_t critical = 0;
    int32_t toughness = 0;
    int32_t lifeReceive = 0; // regained after each round
    int32_t energyReceive = 0;
    int32_t attackVampire = 0;
    int32_t criticalHurt = 0;
    int32_t energyPerSecond = 0;
    int32_t energyTrans = 0;       // gained per percent of life that a hit takes
    std::string energyTransFactor; // "0|30|2|30|101|1": that times 2 while life is below 30 percent
    int32_t attackEnergy = 0;      // gained per hit he deals
    int32_t beatenEnergy = 0;      // given to whom he hits
    int32_t struckEnergy = 0;      // gained when his hit kills
    float attackDistance = 0;
    int32_t attackSpeed = 0;
    float moveSpeed = 0;
    float viewRange = 0;
    int32_t lifeGrowUp = 0;
    int32_t attackGrowUp = 0;
    int32_t physicqueDefGrowUp = 0;
    int32_t spiritDefGrowUp = 0;
    int32_t attackType = 0; // 0 physical, 1 spirit
    std::string attrData;   // "生命_1200;物理攻击_90": attributes by the names that players see
    std::string precentAttrData;
    std::string growUp; // "生命成长_120;攻击成长_9", shown only
    std::string attrDesc;

    std::string attackId; // skill of the normal attack
    std::string skillId01;
    std::string skillId02;
    std::string skillId03;
    std::string skillId04;
    std::string skillId05;
    std::string dieSkillId;
    std::string qualityId;
    std::string nameIcon;
    int32_t upNeedCoin = 0;  // to reach the next form
    std::string voice;       // under Assets/Audio/Role/, with the action below
    float reactionTime = 0;  // pause between actions that he chooses himself
    int32_t attackHurt = 0;  // more damage dealt
    int32_t cutHurt = 0;     // less damage taken
    int32_t cutCritHurt = 0; // less of critical hits
    int32_t resist = 0;      // against buffs
    int32_t addCure = 0;
    int32_t cutCure = 0;
    float doHurt = 0;       // share of life that a hit must take to make him flinch; never below 0
    float hardStraight = 0; // to interrupt his skill; never at 0 or below
    std::string actionName; // animation when he is shown
    std::string soundName;
    int32_t canShow = 0;  // listed among the heroes that can be summoned
    std::string statInfo; // "攻击;0.8;0.5;0.6": a label and three bars
    int32_t sortNum = 0;  // higher ones first
    float totalTimePerNormAtk = 0;
    int32_t treatStrengthen = 0;
    int32_t initEnergy = 0;
    int32_t energyAfterRelease = 0; // left after the unique skill

    // The first row of the table that fits; none when there is none.

    static Pointer FindForm(int32_t modelId, int32_t star);
    /// The form in which a hero is summoned.
    static Pointer FindSummoned(int32_t modelId);
    /// The form with one star less.
    static Pointer FindBefore(const std::string& roleId);
    static Pointer FindMainRole(eSex sex, eCareerType career, int32_t star);

    struct Index
    {
        explicit Index(const Rows& rows);
        std::map<std::pair<int32_t, int32_t>, Pointer> forms; // by model and star
        std::unordered_map<int32_t, Pointer> summoned;
        std::unordered_map<std::string, Pointer> before;
        std::map<std::tuple<int32_t, int32_t, int32_t>, Pointer> mainRoles; // by sex, career and star
    };
};
RECORD_FIELDS(RoleCfg, roleId, nextRoleId, roleType, sex, modelId, camp, name, imageId, atlas, battleIcon, heroTitle,
              herName, positionType, careerType, soulStoneId, volumeRadius, goodAt, bustImage, summonFlag, summonNumber,
              risingNumber, title, titleIcon, transform, heroDesc, heroIllustrate, order, group, starLevel, energy,
              life, intelligence, HeroRating, attack, physiqueDef, spiritDef, exemptPhysiqueDef, exemptSpiritDef, hit,
              dodge, critical, toughness, lifeReceive, energyReceive, attackVampire, criticalHurt, energyPerSecond,
              energyTrans, energyTransFactor, attackEnergy, beatenEnergy, struckEnergy, attackDistance, attackSpeed,
              moveSpeed, viewRange, lifeGrowUp, attackGrowUp, physicqueDefGrowUp, spiritDefGrowUp, attackType, attrData,
              precentAttrData, growUp, attrDesc, attackId, skillId01, skillId02, skillId03, skillId04, skillId05,
              dieSkillId, qualityId, nameIcon, upNeedCoin, voice, reactionTime, attackHurt, cutHurt, cutCritHurt,
              resist, addCure, cutCure, doHurt, hardStraight, actionName, soundName, canShow, statInfo, sortNum,
              totalTimePerNormAtk, treatStrengthen, initEnergy, energyAfterRelease)

} // namespace CONFIG_role
