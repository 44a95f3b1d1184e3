#include "playerdata/UIOpenLevelUnlockView.h"

#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Tween.h"
#include "playerdata/GameData.h"
#include "playerdata/UIOpenLevelUnlockLogic.h"
#include "playerdata/tagPlayerData.h"
#include "tables/openLevelLimit/OpenLevelTables.h"
#include "ui/GameUtil.h"
#include "ui/UIPoolManager.h"

COMPONENT_TYPE(UIOpenLevelUnlockView) {}

void UIOpenLevelUnlockView::InitViewProperty()
{
    constexpr float SecondsToRead = 2;
    SetTipsProperty();
    Property().levelPriority = GameUtil::GetViewLevelPriority(Id);
    Property().colliderEvent = [this]
    {
        if (engine::Clock::RealTime() - m_shownAt >= SecondsToRead)
        {
            Close();
        }
    };
}

void UIOpenLevelUnlockView::OnBindViewElements()
{
    itemContent = Find<Grid>("itemContent");
}

void UIOpenLevelUnlockView::OnShowView()
{
    constexpr float Pause = 0.4f;
    m_shownAt = engine::Clock::RealTime();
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
            line->SetActive(false);
        }
    }
    itemContent->LayOutNow();
    ShowLine(0);
}

void UIOpenLevelUnlockView::ShowLine(int32_t index)
{
    if (SceneObject* line = itemContent->Owner()->Child(index))
    {
        line->SetActive(true);
        UIUtility::Find<TweenScale>(*line, "")->onFinished.Set([this, index] { ShowLine(index + 1); });
    }
}
