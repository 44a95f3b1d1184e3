#pragma once

#include "engine/base/Object.h"
#include "guide/GuideSupporter.h"
#include "guide/language/SemanticValue.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace engine
{
class SceneObject;
}

/// The world as the guide sees it: what its conditions ask and read. One for the process. Ids come as texts, as tables
/// write them; one that is no number gives false or 0.
class AllPlayData : public GuideExp::HostObject
{
public:
    static AllPlayData& Instance();

    // --- what may have changed

    /// The guide looks at the screen again when this frame ends, once however often it is asked.
    static void Update();
    /// The same at the end of the next frame.
    static void UpdateNextFrame();

    // --- targets of steps

    /// Whether it is on the screen. A step without a name needs none.
    bool FindAndCacheTarget(const std::string& name);
    /// The same target; without a name the last one that was found.
    TargetOnScreen TargetOf(const std::string& name);

    // --- read by name: player.level

    int32_t level() const;
    int32_t starLevel() const;
    int32_t quality() const; // -1 for a quality that the table lacks
    int32_t power() const;   // how strong the main role is
    int32_t coinCount() const;
    int32_t peakArenaScore() const;
    int32_t mapType() const; // a MapLevelType

    const GuideExp::HostType& Type() const override;
    GuideExp::ValuePtr Property(std::string_view name) const override;

    // --- the bag

    bool hasItem(const std::string& item) const;
    /// In how many stacks.
    int32_t getItemCount(const std::string& item) const;
    /// Carried by the main role or in the bag.
    bool hasMagicItem(const std::string& weapon) const;
    /// Soul stones of a hero.
    int32_t getSoulCount(const std::string& heroModel) const;

    // --- heroes. Where the main role counts it says so.

    /// Six pieces of equipment, the main role's too.
    bool isAllWear(const std::string& heroTemplate) const;
    bool isEquipWith(const std::string& heroTemplate, const std::string& equipment) const;
    /// He doesn't wear it, and his level is above the one that it takes.
    bool canWearEquip(const std::string& heroTemplate, const std::string& equipment) const;
    /// Of the first skill whose id contains the text.
    int32_t getSkillLevel(const std::string& heroModel, const std::string& skill) const;
    /// The main role's too.
    int32_t getHeroLevel(const std::string& heroModel) const;
    /// The main role's too; -1 for a hero whom the player lacks.
    int32_t GetRoleQuality(int32_t heroModel) const;
    /// Never the main role. The kind of battle makes no difference, here and in the next one.
    bool hasHero(const std::string& heroModel, const std::string& battleType) const;
    /// "Hero_1001" stands in the lineup for the campaign.
    bool isInBattle(const std::string& objectName, const std::string& battleType) const;
    /// The level of a piece that belongs to the first hero for good.
    int32_t getFixNormalEquip(int32_t index) const;
    /// A main role who has chosen, or is below level 10.
    bool isCareerSelected() const;

    // --- tasks, plots, guides

    bool isTaskComplete(const std::string& task) const;
    bool isPlotComplete(const std::string& plot) const;
    /// The plot has come to this step, which waits for the guide.
    bool isPlotTrigger(const std::string& plot, const std::string& step) const;
    bool isGuideComplete(const std::string& guide) const;
    /// The place of its step; -1 when it is finished, -2 when there is none.
    int32_t getGuideProgress(int32_t guide) const;

    // --- the campaign

    bool isCheckpointComplete(const std::string& copyLevel) const;
    int32_t getCheckpointStarNum(const std::string& copyLevel) const;
    /// The stars; before the first ones 1 after a win, -1 after a defeat, 0 without a battle.
    int32_t getBattleState(const std::string& copyLevel) const;
    bool isBattleWin(const std::string& copyLevel) const;
    bool isBattleLose(const std::string& copyLevel) const;
    /// The last one that is open. The type is 0 for the normal line and 1 for the elite one.
    bool isCurrentCheckpoint(const std::string& copyLevel, const std::string& levelType) const;
    bool isEliteOpen() const;
    bool isEliteMap() const;
    bool isNormalMap() const;

    // --- battles

    bool isBattling() const;
    bool isNormalAutoBattle() const;
    /// Or there is none.
    bool IsBossDie() const;
    bool isPeakArenaHasTeamInfo(int32_t team) const;

    /// The server's time of day, in minutes, both ends included.
    bool isInAPeriodOfTime(int32_t startMinute, int32_t endMinute) const;

    // --- the target of the commands that are running

    engine::Ref<engine::SceneObject> GuideTarget;
    /// Clicks it. Without one nothing happens.
    void HitTarget() const;

private:
    TargetOnScreen m_cacheTarget; // saves the search while it is seen
    std::string m_cacheName;
};
