/*
 * Opens a hero's tip after a delay and takes it back when the button goes dark. ShowView finds the
 * row for level and hero, checks that it applies, and keeps the waiting task in m_opening along
 * with the hero's model; HideTips uses both to drop the task and close the view.
 */
#include "battle/hud/ReleaseSkillTipsLogic.h"

#include "battle/Battle.h"
#include "battle/hud/HudTables.h"
#include "battle/hud/ReleaseSkillTipsView.h"
#include "core/ScriptOverride.h"
#include "functional/AsynUITask.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "ui/UIManager.h"

void ReleaseSkillTipsLogic::ShowView(engine::SceneObject& target, int32_t heroModelId)
{
    SCRIPT_OVERRIDE("ReleaseSkillTipsLogic", "ShowView", engine::Ref(&target), heroModelId);
    const auto row = ReleaseSkillTipsCfgHelper::GetCfg(Battle::Current().info.CopyID, heroModelId);
    // These checks run when the tip is asked for and are not repeated after the delay.
    if (!row || UIManager::Instance().IsOnShowing(ReleaseSkillTipsView::Id) ||
        !row->MainRoleLvCheck(GameData::MainRole()->Level()))
    {
        return;
    }
    ReleaseSkillTipsLogic& logic = Instance();
    logic.m_opening.Run(); // one that still waits gives way, since only the last one's button can drop it
    logic.m_heroModelId = heroModelId;
    logic.m_opening += MultiTasks::AsynUITask::Run(row->delay,
                                                   [row, target = engine::Ref(&target)]
                                                   {
                                                       // The button may be gone by the time the delay ends,
                                                       // so the reference is tested before the view is
                                                       // opened.
                                                       if (target)
                                                       {
                                                           UIManager::Instance().OpenView<ReleaseSkillTipsView>(
                                                               [row, target](ReleaseSkillTipsView& view)
                                                               { view.UpdateView(target.Get(), row->tips); });
                                                       }
                                                   });
}

void ReleaseSkillTipsLogic::HideTips(int32_t heroModelId)
{
    SCRIPT_OVERRIDE("ReleaseSkillTipsLogic", "HideTips", heroModelId);
    // Only the hero asked for last can hide the tip: if hero 7 followed hero 3, the button of hero
    // 3 changes nothing.
    if (ReleaseSkillTipsLogic& logic = Instance(); logic.m_heroModelId == heroModelId)
    {
        logic.m_opening.Run();
        UIManager::Instance().CloseView<ReleaseSkillTipsView>();
    }
}
