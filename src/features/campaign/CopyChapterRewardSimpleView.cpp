/*
 * Each time the pop-up is shown it reads the view data afresh, fills in text, picture, bar and
 * call button, and sends off the light. OnUpdate carries the light along a curve while t runs from
 * 0 to 1. The bar runs on its own delay and reports back through callbacks, so nothing but the
 * chosen numbers keeps light and bar in step. Both sounds are kept as sources, since the end of a
 * movement or the hiding of the view may have to stop them.
 */
#include "campaign/CopyChapterRewardSimpleView.h"

#include "campaign/CopyChapterRewardLogic.h"
#include "campaign/CopyChapterRewardViewData.h"
#include "campaign/RewardBar.h"
#include "campaign/WorldMapCfgHelper.h"
#include "core/SoundManager.h"
#include "engine/audio/Audio.h"
#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "hero/HeroRatingData.h"
#include "ui/GameUtil.h"
#include "util/CodeText.h"

#include <algorithm>

namespace
{

constexpr const char* LightSound = "UI_CopyChapterRewardMeteor";
constexpr const char* BarSound = "UI_CopyChapterRewardProgress";

engine::AudioSource* PlaySound(const char* name)
{
    return SoundManager::Instance().PlayEffectSound(std::string("Assets/Audio/UI/") + name + ".mp3");
}

/// Unless its source plays another one by now.
void EndSound(const engine::Ref<engine::AudioSource>& source, std::string_view name)
{
    if (source && source->Clip() && source->Clip()->Name() == name)
    {
        source->Stop();
    }
}

} // namespace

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
    grade->SetActive(model != 0);
    if (model != 0)
    {
        GameUtil::LoadHeadIcon(grade, HeroRatingData(model, 1).ratingTex());
    }
    FillBar(*data);
    ShowCallButton(*data);
    // OnUpdate stands still once t is 1, so a pop-up that is shown again needs this 0 for the
    // light to fly anew.
    t = 0;
    audioLight = PlaySound(LightSound);
}

void CopyChapterRewardSimpleView::OnHideView()
{
    // The view can be closed while the light still flies or the bar still grows, so both sounds
    // are ended here too.
    EndSound(audioLight, LightSound);
    EndSound(audioProcess, BarSound);
}

void CopyChapterRewardSimpleView::OnUpdate()
{
    constexpr float Speed = 1.5f; // ways a second
    // In the view's own units.
    constexpr engine::Vec3 Way[] = {{256, 86, 0}, {33, 132, 0}, {-123, 6, 0}, {-95, -52, 0}};
    // The exact comparison works because std::min hands back the 1.0f itself once the sum has
    // passed it.
    if (t == 1)
    {
        return;
    }
    // At 1.5 ways a second the flight takes about 0.67 seconds, which fits the Delay of 0.8 in
    // FillBar.
    t = std::min(t + engine::Clock::FrameTime() * Speed, 1.0f);
    moveEffect->SetActive(t < 1);
    moveEffect->SetLocalPosition(GameUtil::CalculateBezierPoint(t, Way[0], Way[1], Way[2], Way[3]));
    if (t == 1)
    {
        EndSound(audioLight, LightSound);
    }
}

void CopyChapterRewardSimpleView::FillBar(const CopyChapterRewardViewData& data)
{
    constexpr float Speed = 0.2f;
    constexpr float Delay = 0.8f; // until the light is there
    // The callbacks outlive this method, so they capture the effect by value and not by reference.
    const Ref<SceneObject> effect(Find("offset/CurrentPro/progress/fx_jindutiaobian"));
    effect->SetActive(false);
    const auto chest = data.TargetItemInfo();
    const int32_t now = data.CurNum();
    // The bar starts where it stood without this chapter's chest: with 30 now and a chest of 10 it
    // grows from 20 to 30. CurNum leaves out a chest that isn't taken yet, so 5 now and a chest of
    // 10 would give -5 without the max.
    Find("offset/CurrentPro/progress")
        ->GetOrAdd<RewardBar>()
        ->Fill({.from = std::max(now - (chest ? chest->count : 0), 0),
                .to = now,
                .total = data.ChapterRewardCfg().totalNum,
                .speed = Speed,
                .delay = Delay,
                .onBegin =
                    [this, effect]
                {
                    effect->SetActive(true);
                    audioProcess = PlaySound(BarSound);
                },
                .onEnd =
                    [this, effect]
                {
                    effect->SetActive(false);
                    EndSound(audioProcess, BarSound);
                }});
}

void CopyChapterRewardSimpleView::ShowCallButton(const CopyChapterRewardViewData& data)
{
    const SliderFullCall call = data.ChapterRewardCfg().fullCall;
    const bool hasHero = data.OwnsTargetHero();
    // Summoning needs a hero that the player lacks, raising a star one that he has; with another
    // fullCall the button stays hidden. The bar must be full as well.
    const bool canCall = call == SliderFullCall::Summon ? !hasHero : call == SliderFullCall::StarUpgrade && hasHero;
    Find("offset/BtnCall")->SetActive(canCall && data.HeroCanSummon());
    Find<Label>("offset/BtnCall/Label")
        ->SetText(Text(call == SliderFullCall::Summon ? TextKey::Summon : TextKey::RaiseStar));
}
