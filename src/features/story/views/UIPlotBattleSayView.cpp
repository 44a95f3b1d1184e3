/*
 * Shows what is said in a battle, with a portrait, name and words on the left, the right or both.
 * InitData takes the step, OnShowView fills the sides and starts a timer, SlideOut sends them away
 * when it ends, and CloseAndGoOn closes the view and calls the plot back unless it was skipped.
 * closeAct links these steps: while it is set the line hasn't ended, so OnHideView keeps it to be
 * shown again. The timers sit in m_cancel, which showing and hiding run to stop them.
 */
#include "story/views/UIPlotBattleSayView.h"

#include "battle/BattleEvents.h"
#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Tween.h"
#include "functional/AsynUITask.h"
#include "hero/RoleCfgHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "story/views/PlotBattleSayLogic.h"
#include "tables/CellParsers.h"
#include "tables/plot/PlotTables.h"
#include "tables/role/RoleCfg.h"
#include "ui/UIExtensions.h"

#include <algorithm>
#include <utility>

using MultiTasks::AsynUITask;

COMPONENT_TYPE(UIPlotBattleSayView) {}

// --- one side

PartBattleSayView::PartBattleSayView(engine::SceneObject& root, const Data& data)
{
    using UIUtility::Find;
    engine::SceneObject& offset = *Find(root, "offset");
    offset.SetLocalPosition(data.outTweenPos);
    offset.SetLocalAngles(data.localRotation);
    offset.SetLocalScale(data.localScale);
    auto* const portrait = Find<engine::Picture>(root, "offset/Role");
    UITextureExtension::LoadTexture(portrait, data.portrait, data.portrait);
    portrait->MakePixelPerfect();
    Find<engine::Label>(root, "offset/RoleName")->SetText(data.name);
    Find<engine::Label>(root, "offset/Say")->SetText(data.sayText);

    tweenAlpha = offset.Get<engine::TweenAlpha>();
    tweenPos = offset.Get<engine::TweenPosition>();
    if (tweenAlpha)
    {
        tweenAlpha->PlayForward();
    }
    if (tweenPos)
    {
        tweenPos->from = data.outTweenPos;
        tweenPos->to = data.localPos;
        tweenPos->PlayForward();
    }
}

// Runs the same tweens back, so the side leaves the way it came; its root stays active until
// ShowSide switches it off.
void PartBattleSayView::HideView() const
{
    if (tweenAlpha)
    {
        tweenAlpha->PlayBackward();
    }
    if (tweenPos)
    {
        tweenPos->PlayBackward();
    }
}

float PartBattleSayView::GetTweenTime() const
{
    // A missing tween counts as 0: an alpha tween of 0.2 seconds alone gives 0.2.
    return std::max(tweenAlpha ? tweenAlpha->duration : 0, tweenPos ? tweenPos->duration : 0);
}

// --- the view

void UIPlotBattleSayView::InitViewProperty()
{
    Property().viewType = UIViewType::PopUp;
    Property().showMode = UIViewShowMode::ExtenalStandalone;
}

void UIPlotBattleSayView::InitData(const ViewData& data)
{
    Data next = Read<Data>(data);
    if (!std::get<0>(next))
    {
        return;
    }
    std::tie(cacheData, closeAct) = std::move(next);
    if (IsOnShowing())
    {
        OnShowView(); // in place of the last plot's line: nobody shows the view anew
    }
}

void UIPlotBattleSayView::OnShowView()
{
    constexpr int32_t MillisecondsPerSecond = 1000;
    if (!cacheData)
    {
        return Close();
    }
    // The last line's timer may still be running, and its SlideOut would end the new line too
    // early.
    m_cancel.Run();
    m_hidden.Forget();
    isSkipPlot = false;
    m_skipListener += UIEventMgr::Register(PlotPlayMgrEnum::SkipPlot, [this] { isSkipPlot = true; });
    viewList.clear();
    ShowSide(true);
    ShowSide(false);
    // A showTime of 2900 gives 2 seconds. The timer starts even when neither side has anything to
    // show, so the plot goes on.
    m_cancel += AsynUITask::Run(static_cast<float>(cacheData->showTime / MillisecondsPerSecond),
                                [this] { SlideOut(); }); // whole seconds
}

void UIPlotBattleSayView::OnHideView()
{
    m_cancel.Run();
    if (const auto goOn = std::exchange(closeAct, nullptr))
    {
        m_hidden.Keep([line = cacheData, goOn] { PlotBattleSayLogic::Instance().ShowView(line, goOn); });
    }
}

void UIPlotBattleSayView::ShowSide(bool isLeft)
{
    const PlotCfg& step = *cacheData;
    SceneObject* const root = Find(isLeft ? "UI_Battle_Say_Left" : "UI_Battle_Say_Right");
    // Off first: each return below leaves the side hidden, whatever the last line showed there.
    root->SetActive(false);
    const std::string& text = isLeft ? step.leftSayText : step.rightSayText;
    const bool isPlayer = (isLeft ? step.leftModelType : step.rightModelType) == ePlayerType::MAINPLAYER;
    const auto player = GameData::MainRole();
    if (text.empty() || (isPlayer && !player))
    {
        return;
    }
    const int32_t speaker = isLeft ? step.leftModelId : step.rightModelId;
    const int32_t modelId = isPlayer ? player->ModelID() : speaker;
    const auto bust = CONFIG_plot::PlotBust::GetByKey(std::to_string(modelId));
    if (!bust)
    {
        return;
    }
    // Without a role the name stays empty, and the rest of the side is still shown.
    const auto role = isPlayer ? nullptr : RoleCfgHelper::GetByModelIdAndStar(modelId, 1);
    const auto cell = [&](const std::string& left, const std::string& right, const std::string& bossLeft,
                          const std::string& bossRight, const engine::Vec3& byDefault = engine::Vec3(0))
    {
        // For the left side this picks bossLeft in boss mode and left otherwise. byDefault is 0
        // except for the scale, where 0 would leave nothing to see.
        const std::string& usual = isLeft ? left : right;
        return ParserExtesion::TryParseVector3(step.isBossMode ? (isLeft ? bossLeft : bossRight) : usual, byDefault);
    };
    root->SetActive(true);
    viewList.emplace_back(
        *root, PartBattleSayView::Data{
                   .portrait = bust->imageId,
                   .name = isPlayer ? engine::Label::Escape(player->Name())
                           : role   ? role->name
                                    : std::string(),
                   .sayText = text,
                   .localPos = cell(bust->bsLeftPos, bust->bsRightPos, bust->bsBossLeftPos, bust->bsBossRightPos),
                   .localRotation = cell(bust->bsLeftRotation, bust->bsRightRotation, bust->bsBossLeftRotation,
                                         bust->bsBossRightRotation),
                   .localScale = cell(bust->bsLeftScaleOrMirror, bust->bsRightScaleOrMirror,
                                      bust->bsBossLeftScaleOrMirror, bust->bsBossRightScaleOrMirror, engine::Vec3(1)),
                   .outTweenPos = cell(bust->bsLeftOutScreenPos, bust->bsRightOutScreenPos,
                                       bust->bsBossLeftOutScreenPos, bust->bsBossRightOutScreenPos)});
    // The wait in SlideOut has to cover the slower side: from 0, tweens of 0.2 and 0.35 seconds
    // make it 0.35.
    tweenTime = std::max(tweenTime, viewList.back().GetTweenTime());
}

void UIPlotBattleSayView::SlideOut()
{
    for (const PartBattleSayView& side : std::exchange(viewList, {}))
    {
        side.HideView();
    }
    // A skip during the slide is no longer heard, so isSkipPlot is settled here.
    m_skipListener.Run();
    m_cancel += AsynUITask::Run(tweenTime, [this] { CloseAndGoOn(); });
}

void UIPlotBattleSayView::CloseAndGoOn()
{
    // Taken out before Close, or OnHideView would take the line for an unfinished one and keep it.
    // The call comes after Close, since it may show the next line in this same view.
    const auto goOn = std::exchange(closeAct, nullptr);
    Close();
    if (!isSkipPlot && goOn)
    {
        goOn();
    }
}
