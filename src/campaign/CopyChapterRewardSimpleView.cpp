/*
 * Shows how far the chapter's chests have filled the bar of the greater reward. On showing, it
 * sets the texts and the hero's grade, hands the bar its start and end, and resets the light.
 * OnUpdate then moves the light each frame, while the bar waits out its own delay before it grows.
 */
#include "campaign/CopyChapterRewardSimpleView.h"

#include "campaign/CopyChapterRewardLogic.h"
#include "campaign/CopyChapterRewardViewData.h"
#include "campaign/RewardBar.h"
#include "campaign/WorldMapCfgHelper.h"
#include "core/SoundManager.h"
#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "hero/HeroRatingData.h"
#include "ui/GameUtil.h"
#include "util/CodeText.h"

#include <algorithm>

COMPONENT_TYPE(CopyChapterRewardSimpleView) {}

void CopyChapterRewardSimpleView::InitViewProperty()
{
    SetPopupViewProperty();
    Property().levelPriority = GameUtil::GetViewLevelPriority(Id);
}

void CopyChapterRewardSimpleView::OnBindViewElements()
{
    moveEffect = Find("offset/MoveEffect");
    OnClick("offset/BtnClose", [this] { Close(); });
    OnClick("offset/BtnCall", [] { CopyChapterRewardSimpleLogic::OnBtnCallClick(); });
}

void CopyChapterRewardSimpleView::OnShowView()
{
    const auto data = CopyChapterRewardLogic::GetViewData();
    if (!data)
    {
        return;
    }
    Find<Label>("offset/Tips")->SetText(data->CurChapter().desc2);
    const int32_t model = data->ChapterRewardCfg().modelId;
    SceneObject* const grade = Find("offset/Details/Grade");
    // A model of 0 means that the reward is no hero, so there is no grade to show or load.
    grade->SetActive(model != 0);
    if (model != 0)
    {
        GameUtil::LoadHeadIcon(grade, HeroRatingData(model, 1).ratingTex());
    }
    FillBar(*data);
    ShowCallButton(*data);
    // Sends the light off from the start again each time the view is shown.
    t = 0;
    SoundManager::Instance().PlayEffectSound("Assets/Audio/UI/UI_CopyChapterRewardMeteor.mp3");
}

void CopyChapterRewardSimpleView::OnUpdate()
{
    constexpr float Speed = 1.5f; // ways a second
    // In the view's own units.
    constexpr engine::Vec3 Way[] = {{256, 86, 0}, {33, 132, 0}, {-123, 6, 0}, {-95, -52, 0}};
    // At 1.5 ways a second the flight takes about 0.67 seconds, less than the 0.8 that the bar
    // waits. The cap keeps t from running past the end of the curve.
    t = std::min(t + engine::Clock::FrameTime() * Speed, 1.0f);
    moveEffect->SetActive(t < 1);
    // The light starts at (256, 86) and ends at (-95, -52); the two points between bend its way.
    moveEffect->SetLocalPosition(GameUtil::CalculateBezierPoint(t, Way[0], Way[1], Way[2], Way[3]));
}

void CopyChapterRewardSimpleView::FillBar(const CopyChapterRewardViewData& data)
{
    constexpr float Speed = 0.2f;
    constexpr float Delay = 0.8f; // until the light is there
    // The callbacks below run later and copy this reference, so it must not be captured by
    // address.
    const Ref<SceneObject> effect(Find("offset/CurrentPro/progress/fx_jindutiaobian"));
    effect->SetActive(false);
    const auto chest = data.TargetItemInfo();
    const int32_t now = data.CurNum();
    // The bar grows by the chest just taken, which the current number already includes: with 30
    // now and 10 in the chest it runs from 20 to 30. The lower limit of 0 holds when the chest
    // counts more than the sum, as with 5 and 10.
    Find("offset/CurrentPro/progress")
        ->GetOrAdd<RewardBar>()
        ->Fill({.from = std::max(now - (chest ? chest->count : 0), 0),
                .to = now,
                .total = data.ChapterRewardCfg().totalNum,
                .speed = Speed,
                .delay = Delay,
                .onBegin =
                    [effect]
                {
                    effect->SetActive(true);
                    SoundManager::Instance().PlayEffectSound("Assets/Audio/UI/UI_CopyChapterRewardProgress.mp3");
                },
                .onEnd = [effect] { effect->SetActive(false); }});
}

void CopyChapterRewardSimpleView::ShowCallButton(const CopyChapterRewardViewData& data)
{
    const SliderFullCall call = data.ChapterRewardCfg().fullCall;
    const bool hasHero = data.OwnsTargetHero();
    // Summoning needs a hero not yet owned, a star upgrade one who is; any other kind gives no
    // button.
    const bool canCall = call == SliderFullCall::Summon ? !hasHero : call == SliderFullCall::StarUpgrade && hasHero;
    // The count must have reached the total as well, whichever kind it is.
    Find("offset/BtnCall")->SetActive(canCall && data.HeroCanSummon());
    Find<Label>("offset/BtnCall/Label")->SetText(CodeText::Get(call == SliderFullCall::Summon ? "427" : "428"));
}
