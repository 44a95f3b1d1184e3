#pragma once

#include "tables/GeneratedTable.h"

#include <map>

namespace BattleCommon
{
enum ePlayerType : int;
}

// Stories that run in and beside the battles of a level which the player has not won yet.

namespace CONFIG_plot
{

enum class AssistType : int32_t
{
    NORMAL = 0,
    HERO_INVINCIBLE = 1,
    HIDE_HERO = 2, // the player's heroes are not seen
};

/// A hero who joins a level's battle for some of its rounds.
struct AssistHeroInfo : GeneratedTable<AssistHeroInfo>
{
    static constexpr TableInfo Info{.path = "Assets/Config/plot/AssistHeroInfo.csv", .capacity = 7};
    int32_t levelId = 0;
    int32_t assistRound = 0;   // his first round, counted from 1
    int32_t continueRound = 0; // his last; he stays to the end when it is below 0
    int32_t heroModelId = 0;
    std::string assistType; // "0,2": AssistType
    std::string damage;     // "2_300;301001_50": what he does to a kind of unit, a model, or with -1 to all
    int32_t initEnergy = 0;
    std::string battlePosIndex; // "1_2;2_4": his place by the player's career
    float posX = 0;
    float posY = 0;
    float posZ = 0;

    void WhenConstructed(const Pointer& self);
    static void BeforeLoad();

    bool IsActiveIn(int32_t round) const;
    bool NeedHideHero() const;
    /// The damage of his hits on such a unit; -1 when they count as any other.
    int32_t GetDamage(BattleCommon::ePlayerType type, int32_t modelId) const;
    int32_t GetHeroBattlePosIndex(int32_t mainRoleCareer) const;

    /// The row of a hero for a round, the latest to begin, or nothing.
    static Pointer GetAssistHeroInfo(int32_t copyId, int32_t round, int32_t assistModelId);
    // The next two answer at every hit, so they don't load the table: whoever sets a battle up has done that.
    /// All who help in a round.
    static std::vector<Pointer> GetAssistHeroInfoList(int32_t copyId, int32_t round);
    static bool CheckHasAssistHero(int32_t copyId, int32_t round, int32_t modelId);

private:
    void ReadDamage();

    std::vector<int32_t> m_assistTypeArr;
    std::map<int32_t, int32_t> m_damageMap;
    std::map<int32_t, int32_t> m_assistHeroPosIndexMap;
};
RECORD_FIELDS(AssistHeroInfo, levelId, assistRound, continueRound, heroModelId, assistType, damage, initEnergy,
              battlePosIndex, posX, posY, posZ)

/// What a plot waits for.
enum class TriggerType : int32_t
{
    MINE_HP_LOW_LIMIT = 1,  // life of a unit of the player's, as a share from 0 to 1
    ENEMY_HP_LOW_LIMIT = 2, // life of an enemy
    MINE_TEAM_DIE_NUM = 3,  // a unit of the player's has fallen, and at least so many are left
};

/// Whose life; other numbers are the model id of a hero.
enum class TriggerHeroType : int32_t
{
    NONE = 0,
    MAIN_HERO = 1,
    OTHER_HERO = 2,
    ALL_HERO = 3,
};

/// A plot that starts when a side is in trouble.
struct AssistInFightingPlot : GeneratedTable<AssistInFightingPlot>
{
    static constexpr TableInfo Info{.path = "Assets/Config/plot/AssistInFightingPlot.csv", .capacity = 6};
    int32_t levelId = 0;
    int32_t triggerType = 0;
    int32_t triggerHeroModelId = 0; // TriggerHeroType or a model id
    float triggerValue = 0;
    int32_t triggerRound = 0;
    std::string triggerPlotId;
    int32_t plotType = 0;

    void WhenConstructed(const Pointer& self);
    static void BeforeLoad();

    /// The plots of a level.
    static std::vector<std::string> GetAssistInFightingPlotList(int32_t copyId);
    /// The first row whose plot starts now, or nothing. Plots that have run in this battle don't start again.
    static Pointer GetAssistInFightingPlot(TriggerType type, bool isMainRole, int32_t heroModelId, float value,
                                           int32_t copyId, int32_t round);

private:
    bool Concerns(bool isMainRole, int32_t heroModelId) const;
};
RECORD_FIELDS(AssistInFightingPlot, levelId, triggerType, triggerHeroModelId, triggerValue, triggerRound, triggerPlotId,
              plotType)

/// The picture of a hero who speaks, by his model id, and where it stands: on the left or right of a pop-up, of a
/// battle (bs) and of a boss's battle (bsBoss). Places are "x,y,z"; an empty one leaves the view's own.
struct PlotBust : GeneratedTable<PlotBust>
{
    static constexpr TableInfo Info{.path = "Assets/Config/plot/PlotBust.csv", .capacity = 49};
    int32_t modelId = 0;
    std::string atlas;
    std::string imageId; // under Assets/Textures/
    std::string leftPos, leftRotation, leftScaleOrMirror, leftOutScreenPos;
    std::string rightPos, rightRotation, rightScaleOrMirror, rightOutScreenPos;
    std::string bsLeftPos, bsLeftRotation, bsLeftScaleOrMirror, bsLeftOutScreenPos;
    std::string bsRightPos, bsRightRotation, bsRightScaleOrMirror, bsRightOutScreenPos;
    std::string bsBossLeftPos, bsBossLeftRotation, bsBossLeftScaleOrMirror, bsBossLeftOutScreenPos;
    std::string bsBossRightPos, bsBossRightRotation, bsBossRightScaleOrMirror, bsBossRightOutScreenPos;
};
RECORD_FIELDS(PlotBust, modelId, atlas, imageId, leftPos, leftRotation, leftScaleOrMirror, leftOutScreenPos, rightPos,
              rightRotation, rightScaleOrMirror, rightOutScreenPos, bsLeftPos, bsLeftRotation, bsLeftScaleOrMirror,
              bsLeftOutScreenPos, bsRightPos, bsRightRotation, bsRightScaleOrMirror, bsRightOutScreenPos, bsBossLeftPos,
              bsBossLeftRotation, bsBossLeftScaleOrMirror, bsBossLeftOutScreenPos, bsBossRightPos, bsBossRightRotation,
              bsBossRightScaleOrMirror, bsBossRightOutScreenPos)

/// The plots that a unit's skills start, by level. Each column is a list with one entry for each plot.
struct RoleTriggerPlot : GeneratedTable<RoleTriggerPlot>
{
    static constexpr TableInfo Info{.path = "Assets/Config/plot/RoleTriggerPlot.csv", .capacity = 13};
    int32_t LevelId = 0;
    std::string RoundCount; // from 0
    std::string RoleModelId;
    std::string SkillId;
    std::string PlayerCamp;
    std::string DelayTime; // seconds
    std::string PlotPoints;
    std::string CheckType;         // 0 as the skill starts, else as it ends
    std::string ReleaseTimesStart; // 1 for its first use
    std::string PlotTypes;
};
RECORD_FIELDS(RoleTriggerPlot, LevelId, RoundCount, RoleModelId, SkillId, PlayerCamp, DelayTime, PlotPoints, CheckType,
              ReleaseTimesStart, PlotTypes)

/// The plots that start at a time of the battle, in the same form.
struct TimeTriggerPlot : GeneratedTable<TimeTriggerPlot>
{
    static constexpr TableInfo Info{.path = "Assets/Config/plot/TimeTriggerPlot.csv", .capacity = 6};
    int32_t LevelId = 0;
    std::string RoundCount;
    std::string TimePoints; // seconds; 0 at once
    std::string PlotPoints;
    std::string PlotTypes;
};
RECORD_FIELDS(TimeTriggerPlot, LevelId, RoundCount, TimePoints, PlotPoints, PlotTypes)

} // namespace CONFIG_plot
