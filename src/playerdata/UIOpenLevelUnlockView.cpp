/*
 * Reveals the rows of the main role's level one after another. Showing the view clears the old
 * lines and, after a pause, builds a hidden line for each row. Then each line, once its scale
 * tween has finished, starts the next.
 */
#include "playerdata/UIOpenLevelUnlockView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Tween.h"
#include "functional/AsynUITask.h"
#include "playerdata/GameData.h"
#include "playerdata/PlayerHooks.h"
#include "playerdata/UIOpenLevelUnlockLogic.h"
#include "playerdata/tagPlayerData.h"
#include "tables/openLevelLimit/OpenLevelTables.h"
#include "ui/GameUtil.h"
#include "ui/UIPoolManager.h"

COMPONENT_TYPE(UIOpenLevelUnlockView) {}

void UIOpenLevelUnlockView::InitViewProperty()
{
    SetTipsProperty();
    Property().levelPriority = GameUtil::GetViewLevelPriority(Id);
}

void UIOpenLevelUnlockView::OnBindViewElements()
{
    itemContent = Find<Grid>("itemContent");
}

void UIOpenLevelUnlockView::OnShowView()
{
    constexpr float Pause = 0.4f;
    constexpr float SecondsToRead = 2;
    // The guide, which looks at each new view, has a mask of its own in this frame.
    const auto& maskScreen = PlayerHooks::Instance().maskScreen;
    maskScreen(0);
    // The lambda refers to the hook in the PlayerHooks singleton and not to this view.
    untilHidden += MultiTasks::AsynUITask::Run([&maskScreen] { maskScreen(SecondsToRead); });
    // ShowLine finds its lines by child index, so one left from an earlier showing would come up
    // again before the new ones.
    for (SceneObject* line : itemContent->Owner()->Children())
    {
        line->DestroyAtOnce();
    }
    CallLater(Pause, [this] { FillLines(); });
}

void UIOpenLevelUnlockView::FillLines()
{
    for (const auto& row : UIOpenLevelUnlockLogic::GetCfgList(GameData::MainRole()->Level()))
    {
        SceneObject* line = UIPoolManager::Instance().GetUITemplate(
            "Assets/Prefab/UI/MainCity/LevelOpen/PART_OpenLevelUnlock.prefab", Id);
        if (UIUtility::AddChildToTarget(itemContent->Owner(), line))
        {
            UIUtility::Find<Label>(*line, "des")->SetText(row->des);
            // Stays hidden until ShowLine reaches its index.
            line->SetActive(false);
        }
    }
    itemContent->LayOutNow();
    ShowLine(0);
}

void UIOpenLevelUnlockView::ShowLine(int32_t index)
{
    // A missing child ends the chain. With three lines the call for index 3 finds none; with no
    // lines the first call already stops.
    if (SceneObject* line = itemContent->Owner()->Child(index))
    {
        line->SetActive(true);
        UIUtility::Find<TweenScale>(*line, "")->onFinished.Set([this, index] { ShowLine(index + 1); });
    }
}
