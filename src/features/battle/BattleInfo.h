#pragma once

#include "battle/BattleEnums.h"
#include "items/ESpecialItemInfo.h"
#include "playerdata/TagItemInfo.h"

#include <cstdint>
#include <string>
#include <vector>

namespace CONFIG_battle
{
struct stage;
}
struct CopyCfg;

/// The settings of a battle and how far it has come.
class BattleInfo
{
public:
    static constexpr int32_t PrologueLevel = 110000;
    static constexpr int32_t UsualRounds = 3;
    static constexpr int32_t UsualTime = 90;

    int32_t CopyID = 0; // the level
    int32_t MapID = 0;
    int32_t LevelType = 0; // a CopyType
    eBattleMode battleMode = eBattleMode::PVE;
    BattleSceneType SceneType{};
    std::string SceneID;      // the scene that it is fought in
    std::string PlotDesc;     // "1,0,0,2": the kind of plot at each point
    bool haveCleared = false; // won before, so the story keeps out

    int32_t TotalRound = UsualRounds;
    int32_t CurrentRound = 0;       // from 1 on, once the first one has begun
    int32_t BattleTime = UsualTime; // seconds for a round
    int32_t TotalCostTime = 0;      // seconds that the finished rounds took
    bool IsBossMode = false;        // the round has a boss, whose life the screen shows
    bool IsBossDead = false;
    bool IsDecided = false;                      // won, lost or out of time: the clock has stopped for good
    std::vector<std::string> m_BossHpSpriteList; // of the bars of his life

    bool LowSetting = false; // fewer effects
    bool ForceAutoFight = false;
    bool CanSpeedAdd = true;
    bool CanMoveCamera = true;
    bool NoNeedShowBattleResult = false;
    bool IsReported = true; // the server hears of the result; never of a fight that it doesn't know

    std::vector<TagItemInfo> m_ItemList; // what the battle can drop, and what was dropped
    ESpecialItemInfo eSpecialInfo;
    std::vector<std::string> m_UpHeroID; // heroes whom it gave a new level

    bool IsPrologueBattle() const { return CopyID == PrologueLevel; }
    /// The round as plots and tables count it, from 0; -1 before the first.
    int32_t RoundIndex() const { return CurrentRound - 1; }
    /// What the screen counts.
    BattleViewType ViewType() const
    {
        return battleMode == eBattleMode::FORTUNE ? BattleViewType::GOLD_MODE : BattleViewType::CHEST_MODE;
    }

    /// The player's choice for this kind of level.
    void SetAutoBattle(bool isOn);
    bool GetAutoBattle() const;
    /// Whether his units release their skills by themselves.
    bool IsAutoBattle() const;

    /// From the rows of the round and of the level; a missing one changes nothing.
    void InitBattleInfo(const CONFIG_battle::stage* stage, const CopyCfg* level);
    /// Adds what the clock of this round has run.
    void RecordBattleTotalTime();
    /// At the end of a battle, whose level, scene, drops and permissions stay known.
    void Clean();
};
