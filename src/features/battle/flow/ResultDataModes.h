#pragma once

#include "battle/flow/ResultDataControl.h"

#include <cstdint>
#include <string>

class Battle;
class Character;

/// Counts the boxes that were picked up.
class DefaultResultData : public IResultData
{
public:
    Change AddDropItemData(int32_t, float) override { return Count(); }
    Change AddDropItemData(int32_t, int32_t) override { return Count(); }
    void FinishBattle() override {}

private:
    Change Count() { return {.totalCount = ++m_dropCount}; }

    int32_t m_dropCount = 0;
};

/// The purse of the fortune level: what falls from its enemies fills it, and their buffs take from it.
class FortuneResultData : public IResultData
{
public:
    explicit FortuneResultData(Battle& battle);

    int32_t gainGoldCount = 0;
    int32_t deductGoldCount = 0;  // taken away in all
    int32_t killMonsterCount = 0; // of those that run with treasure
    int32_t id = 0;               // the item that the gold is
    float gainGoldPercent = 0;    // of what the level asks for, at most 1; this and the rest are known at the end
    int32_t totalHurt = 0;        // dealt by the player's side
    std::string gradeImage;       // empty without a grade

    Change AddDropItemData(int32_t item, float share) override;
    Change AddDropItemData(int32_t item, int32_t count) override;
    /// Adds the gold to what the battle gives.
    void FinishBattle() override;

private:
    static void DropFrom(Character& enemy);

    Battle& m_battle;
};
