/*
 * Walks through the packaged plots and checks that what they refer to exists. The names are
 * gathered from the stages and the trigger tables into one set, then each plot is loaded and its
 * steps are checked one by one. Nothing is played, so a missing sound, bust or timeline shows up
 * without anyone reaching that scene.
 */
#include "campaign/CopyCfgHelper.h"
#include "core/AssetManager.h"
#include "engine/assets/Assets.h"
#include "engine/audio/Audio.h"
#include "hero/RoleCfgHelper.h"
#include "story/PlotCfg.h"
#include "story/timeline/PlotAnimationTimeLine.h"
#include "support/ViewTest.h"
#include "tables/battle/BattleTables.h"
#include "tables/plot/PlotTables.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <set>

namespace
{

// A cell may name several plots, separated by commas. The set drops names that come up more than
// once.
void AddAll(std::set<std::string>& plots, const std::string& cell)
{
    for (const std::string& plot : StringUtils::Split(cell, ','))
    {
        plots.insert(plot);
    }
}

/// All plots that levels and tables name.
std::set<std::string> AllPlots()
{
    std::set<std::string> plots{"prologue"};
    for (const std::string& stage : CONFIG_battle::stage::Keys())
    {
        if (!stage.starts_with("11")) // only the campaign has a story
        {
            continue;
        }
        // Stage keys carry the level before the underscore, so several stages can lead to one
        // level and name the same plots again.
        const std::string level = stage.substr(0, stage.find('_'));
        const auto points = StringUtils::Split(CopyCfgHelper::Instance().GetCopyCfg(ParseInt(level))->storyLevel, ',');
        // The place in the list makes the name, not the number found there: for level 110103 a
        // cell "1,0,1" would give 110103_0 and 110103_2.
        for (size_t i = 0; i < points.size(); ++i)
        {
            if (ParseInt(points[i]) > 0)
            {
                plots.insert(level + "_" + std::to_string(i));
            }
        }
    }
    for (const auto& row : CONFIG_plot::AssistInFightingPlot::Values())
    {
        plots.insert(row->triggerPlotId);
    }
    for (const auto& row : CONFIG_plot::RoleTriggerPlot::Values())
    {
        AddAll(plots, row->PlotPoints);
    }
    for (const auto& row : CONFIG_plot::TimeTriggerPlot::Values())
    {
        AddAll(plots, row->PlotPoints);
    }
    return plots;
}

// An empty path means that the step has no sound, which is fine.
bool IsThere(const std::string& sound)
{
    return sound.empty() || AssetManager::LoadRes<engine::AudioClip>("Assets/Audio/" + sound);
}

void Check(const PlotCfg& step)
{
    const bool isSpeaker = step.actionType == eActionType::PopupSay && step.playType != ePlayerType::MAINPLAYER;
    if (isSpeaker)
    {
        EXPECT_TRUE(CONFIG_plot::PlotBust::GetByKey(step.modelId)) << step.modelId;
    }
    EXPECT_TRUE(IsThere(step.soundManPath) && IsThere(step.soundWomanPath)) << step.soundManPath;
    if (step.battleOrder == eBattleOrder::AssistHeroIn || step.battleOrder == eBattleOrder::AssistHeroOut)
    {
        // The key joins id and mark, such as 201001 and 5 to "201001_5".
        EXPECT_TRUE(RoleCfgHelper::GetCfg(step.modelId + "_" + step.modelMark)) << step.modelId;
    }
    if (step.actionType == eActionType::Animation)
    {
        const auto text = AssetManager::LoadConfig(step.animationFile);
        PlotAnimationTimeLine timeline;
        // A failed assertion leaves Check alone; the caller goes on with the next step.
        ASSERT_TRUE(text && timeline.Read(text->Text())) << step.animationFile;
        // The very last event of the last anchor has to end the animation.
        EXPECT_EQ(timeline.listPlotEventAnchor.back()->listPlotEvents.back()->type, PlotEventType::endPlotAnimation);
    }
}

} // namespace

class PlotContent : public ViewTest
{
};

TEST_F(PlotContent, EveryPlotIsThereAndEnds)
{
    const std::set<std::string> plots = AllPlots();
    // Without a lower limit, an empty set would let the loop pass without checking anything.
    EXPECT_GT(plots.size(), 10u);
    for (const std::string& plot : plots)
    {
        SCOPED_TRACE(plot);
        ASSERT_TRUE(PlotCfgHelper::Instance().LoadPlotConfig(plot));
        const PlotCfgHelper::Steps steps = PlotCfgHelper::Instance().GetPlotList();
        ASSERT_FALSE(steps.empty());
        // Steps are ordered by their id, so the last entry is the step that is played last.
        EXPECT_EQ(steps.rbegin()->second->actionType, eActionType::EndPlot) << "the battle would wait for ever";
        for (const auto& [id, step] : steps)
        {
            Check(*step);
        }
    }
}
