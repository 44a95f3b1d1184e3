#pragma once

#include "engine/scene/Component.h"
#include "util/GameTypes.h"

#include <cstdint>
#include <vector>

// Scenes in which developers see a fight without login and server. Their components start the client, set the battle
// up as their fields say and enter it. Units are named by their model ids; of the heroes the first four count, and 0
// leaves a place empty. Without a magic weapon its id is 0.

/// Against the monsters of a level. The fight goes on until it is left.
class TestBattlePVEData : public engine::Component
{
    COMPONENT(TestBattlePVEData, engine::Component)

public:
    int32_t MapId = 110000; // the level
    int32_t MainUnitID = 0;
    int32_t MagicID = 0;
    int32_t MagicLevel = 2;
    int32_t MainUnitAttack = 300;
    int32_t MainUnitLife = 1000;
    int32_t MainUnitEnergy = 0;
    std::vector<int32_t> HeroUnitIDList;
    int32_t HeroUnitAttack = 200;
    int32_t HeroUnitLife = 20;
    int32_t HeroUnitEnergy = 0;
    float AutoSkillReduceCd = 5; // seconds by which auto skills wait longer

    void OnWake() override;
    void Init();
};

/// Two teams against each other.
class TestBattlePVPData : public engine::Component
{
    COMPONENT(TestBattlePVPData, engine::Component)

public:
    int32_t PlayerID = 0;
    int32_t PlayerMagicID = 0;
    int32_t PlayerHP = 0;
    int32_t PlayerSP = 0;
    int32_t PlayerAttack = 0;
    eCareerType PlayerCareer = eCareerType::SwordsMan;
    std::vector<int32_t> PlayerHeroIDList;
    std::vector<eCareerType> PlayerHeroCareerList; // one for each of them
    int32_t PlayerHeroAttack = 0;
    int32_t PlayerHeroHP = 0;
    int32_t PlayerHeroSP = 0;

    int32_t EnemyID = 0;
    int32_t EnemyMagicID = 0;
    int32_t EnemyHP = 0;
    int32_t EnemySP = 0;
    int32_t EnemyAttack = 0;
    eCareerType EnemyCareer = eCareerType::SwordsMan;
    std::vector<int32_t> EnemyHeroIDList;
    std::vector<eCareerType> EnemyHeroCareerList;
    int32_t EnemyHeroAttack = 0;
    int32_t EnemyHeroHP = 0;
    int32_t EnemyHeroSP = 0;

    void OnWake() override;
    void Init();
    void InitTestPlayerUnits();
    void InitTestEnemyUnits();
};
