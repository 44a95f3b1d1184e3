/*
 * Puts one skip button over everything while a plot plays. The button is made at the first Show
 * and afterwards only switched on and off, until the destructor destroys it. A camera draws the
 * layers in its mask, so CheckCameraLayer moves the button to a layer of the topmost camera,
 * either at once or through a task that merges several calls into one. A tap leads to Skip, which
 * first tells the listeners and then ends the plot.
 */
#include "story/views/UIPlotSkipLogic.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "core/AssetManager.h"
#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "engine/scene/Camera.h"
#include "engine/ui/Panel.h"
#include "engine/ui/UIEvents.h"
#include "engine/ui/UIRoot.h"
#include "functional/AsynUITask.h"
#include "story/PlotPlayMgr.h"
#include "ui/UIUtility.h"

#include <bit>
#include <utility>

using engine::Camera;
using engine::SceneObject;

namespace
{

/// The enabled one that is drawn last, if it is above 0; of equals the first.
const Camera* TopCamera()
{
    const Camera* top = nullptr;
    for (const Camera* camera : Camera::All())
    {
        if (camera->IsEnabled() && camera->depth > (top ? top->depth : 0))
        {
            top = camera;
        }
    }
    return top;
}

SceneObject* MakeButton()
{
    auto* const button = AssetManager::LoadRes<SceneObject>("Assets/Prefab/UI/MainCity/Plot/PART_SkipBtn.prefab");
    const engine::UIRoot* const root = engine::UIRoot::Current();
    if (!button || !root)
    {
        return button;
    }
    constexpr int32_t AboveAll = 100'000;
    UIUtility::AddChildToTarget(root->Owner(), button);
    button->SetName("PART_SkipBtn");
    auto* const panel = button->GetOrAdd<engine::Panel>();
    panel->SetDepth(AboveAll);
    panel->SetSortingOrder(UIUtility::GetTopViewSortOrder());
    UIUtility::SetClick(*button, "SkipBtn", UIPlotSkipLogic::Skip);
    return button;
}

} // namespace

UIPlotSkipLogic::~UIPlotSkipLogic()
{
    if (skipBtn)
    {
        skipBtn->Destroy();
    }
}

void UIPlotSkipLogic::Show()
{
    SCRIPT_OVERRIDE("UIPlotSkipLogic", "Show");
    // When the prefab couldn't be loaded this stays null, so the next Show tries again.
    if (!skipBtn)
    {
        skipBtn = MakeButton();
    }
    if (skipBtn)
    {
        skipBtn->SetActive(true);
    }
}

void UIPlotSkipLogic::Hide()
{
    SCRIPT_OVERRIDE("UIPlotSkipLogic", "Hide");
    if (skipBtn)
    {
        skipBtn->SetActive(false);
    }
}

void UIPlotSkipLogic::CheckCameraLayer()
{
    SCRIPT_OVERRIDE("UIPlotSkipLogic", "CheckCameraLayer");
    const Camera* const top = skipBtn && skipBtn->IsActiveInHierarchy() ? TopCamera() : nullptr;
    if (!top || top->layerMask == 0)
    {
        return;
    }
    // The lowest layer that the camera draws: a mask of binary 101000 gives 3. For a mask with bit
    // 0 set the result is 0, and the button stays where it is.
    const int32_t layer = std::countr_zero(top->layerMask);
    if (layer > 0 && layer != skipBtn->GetLayer())
    {
        skipBtn->SetLayerOfSubtree(layer);
    }
}

void UIPlotSkipLogic::CheckCameraLayerLater()
{
    // Only the call that finds the flag down starts a task; others join the check that is already
    // coming.
    if (!std::exchange(m_isCheckComing, true))
    {
        MultiTasks::AsynUITask::Run(
            []
            {
                // Lowered before the check, so that a call made during it can order another.
                Instance().m_isCheckComing = false;
                Instance().CheckCameraLayer();
            });
    }
}

void UIPlotSkipLogic::Skip()
{
    engine::UIEvents::OneTapIsEnough(); // the next plot has the same button
    // Asked before the plot ends, since the listeners and ForceEndPlot may change the battle.
    const bool isPrologue = Battle::Current().info.IsPrologueBattle();
    UIEventMgr::Raise(PlotPlayMgrEnum::SkipPlot);
    PlotPlayMgr::Instance().ForceEndPlot();
    if (isPrologue)
    {
        UIEventMgr::Raise(DirectlyWinEvent);
    }
}
