/*
 * Shows short texts that drift up or down and vanish. Show passes a tip through the view manager
 * to InitData, which queues it; OnUpdate takes one from the front whenever the pause is over, and
 * Play sends it on its way. The count of moving texts keeps the view open until the last has
 * arrived, after which it closes itself.
 */
#include "ui/UIFloatTips.h"

#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "engine/ui/Tween.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "ui/UIPoolManager.h"

using engine::Vec3;

COMPONENT_TYPE(UIFloatTips) {}

void UIFloatTips::Show(FloatTipsData tip)
{
    if (!tip.value.empty())
    {
        UIManager::Instance().ShowView<UIFloatTips>({.data = std::make_shared<const FloatTipsData>(std::move(tip))});
    }
}

void UIFloatTips::PreShow()
{
    UIManager::Instance().LoadView(Id);
}

void UIFloatTips::HideFolatTips()
{
    UIManager::Instance().CloseView<UIFloatTips>();
}

void UIFloatTips::Clear()
{
    if (auto* view = UIManager::Instance().GetView<UIFloatTips>())
    {
        view->floatTipList.clear();
    }
}

void UIFloatTips::InitViewProperty()
{
    Property().viewType = UIViewType::Normal;
    Property().showMode = UIViewShowMode::ExtenalStandalone;
}

void UIFloatTips::InitData(const ViewData& data)
{
    if (const auto tip = Read<Data>(data))
    {
        floatTipList.push_back(tip);
        // The tip that came last sets the pause for all that are still waiting.
        delta = tip->delta;
    }
}

void UIFloatTips::OnUpdate()
{
    // Nothing waits, but texts are still moving: the view stays open and the pause doesn't run on.
    if (floatTipList.empty() && playing > 0)
    {
        return;
    }
    // With a delta of 0.25 and frames of 0.1 seconds the next tip comes in the third frame, at
    // 0.3. The surplus is dropped.
    deltaCount += engine::Clock::UnscaledFrameTime();
    if (deltaCount < delta)
    {
        return;
    }
    if (floatTipList.empty())
    {
        Close(); // the count stays, so the next batch begins at once
        return;
    }
    deltaCount = 0;
    const std::shared_ptr<const FloatTipsData> tip = floatTipList.front();
    floatTipList.pop_front();
    // Tips without a source view are shown in any case. One whose view is no longer showing is
    // dropped, yet it uses up its turn.
    if (tip->fromViewID == ViewID::Invaild || UIManager::Instance().IsOnShowing(tip->fromViewID))
    {
        Play(*tip);
    }
}

/// What it still tells belongs to the screen that another one has covered.
void UIFloatTips::OnHideView()
{
    floatTipList.clear();
    // The count goes with the texts it stood for. If it stayed above 0, an empty queue would keep
    // OnUpdate from ever closing the view.
    playing = 0;
    GameUtil::DeleteAllChild(Owner());
}

void UIFloatTips::Play(const FloatTipsData& tip)
{
    SceneObject* text = UIPoolManager::Instance().GetUITemplate("Assets/Prefab/UI/MainCity/part_piaozi.prefab", Id);
    if (!AddWidget(text))
    {
        return;
    }
    auto* label = UIUtility::Find<Label>(*text, "");
    label->SetText(tip.value);
    label->SetColor(tip.color);
    if (tip.parent)
    {
        text->SetPosition(tip.parent->Position());
    }
    // The start has to be set by now, because the goal is reckoned from it. From a height of 40 an
    // offset of 110 leads up to 150 or down to -70.
    const Vec3 way(0, tip.dirction == Direction::UP ? tip.offset : -tip.offset, 0);
    auto* tween = TweenPosition::Begin(*text, tip.lifeTime, text->LocalPosition() + way);
    ++playing;
    tween->onFinished.Set(
        [this, ref = Ref<SceneObject>(text)]
        {
            ref->Destroy();
            --playing;
        });
}
