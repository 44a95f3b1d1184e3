/*
 * Shows the letter of a chapter. Binding creates the chest and the item icon, and Refresh later
 * fills them and the rest from the current view data. Showing the letter subscribes Refresh to the
 * syncs of CopyDataMgr, runs it once, and then plays the entrance and, where due, the seal. Hiding
 * it passes on to the news that has waited.
 */
#include "campaign/CopyChapterRewardView.h"

#include "campaign/CopyBoxItemLogic.h"
#include "campaign/CopyCfgHelper.h"
#include "campaign/CopyChapterRewardLogic.h"
#include "campaign/CopyChapterRewardViewData.h"
#include "campaign/CopyDataMgr.h"
#include "campaign/RewardBar.h"
#include "campaign/WorldMapCfgHelper.h"
#include "core/SoundManager.h"
#include "engine/ui/Label.h"
#include "engine/ui/Tween.h"
#include "functional/AsynUITask.h"
#include "hero/HeroRatingData.h"
#include "items/widgets/PartItemIcon.h"
#include "net/DataSynHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "ui/GameUtil.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIPoolManager.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/Numbers.h"

COMPONENT_TYPE(CopyChapterRewardView) {}

void CopyChapterRewardView::InitViewProperty()
{
    Property().colliderMode = UIViewColliderMode::WithBg;
    Property().showMode = UIViewShowMode::NeedBackgroundView;
}

void CopyChapterRewardView::OnBindViewElements()
{
    OnClick("offset/Background/BtnGo", [this] { Close(); });
    OnClick("offset/BtnClose", [this] { Close(); });
    // Chest and icon are created here, so a Refresh only has to change what they show.
    chestGO =
        UIUtility::AddChildToTarget(Find("offset/Background/Task/ChestPos"),
                                    UIPoolManager::Instance().GetUITemplate(CopyBoxItemLogic::m_TemplatePath, Id), Id);
    SceneObjectExtension::SetOnClick(chestGO.Get(), [](SceneObject&) { CopyChapterRewardLogic::OnChestClick(); });
    partItemIcon = PartItemIcon::GetItemIcon(Find("offset/Background/Task/Head"), true, false);
    partItemIcon->bPressShowTip = true;
}

void CopyChapterRewardView::InitData(const ViewData& data)
{
    // Both flags are plain bools, so only their order in Data tells them apart: a caller that
    // swaps them still compiles.
    std::tie(firstTimeFinish, fromPlot) = Read<Data>(data);
}

void CopyChapterRewardView::OnShowView()
{
    // A sync repeats only Refresh. Entrance and seal stay outside it, so they don't play again
    // when the chest's status changes in an open letter.
    untilHidden += DataSynHelper::WhenSynced<CopyDataMgr>([this] { Refresh(); });
    Refresh();
    SceneObject& letter = *Find("offset");
    fromPlot ? Play<TweenScale>(letter) : Play<TweenPosition>(letter);
    // Refresh has to come first, because SetFinishStatus decides whether the seal is active. The
    // exchange uses up the flag, so showing the letter again without new data doesn't repeat the
    // seal.
    if (std::exchange(firstTimeFinish, false) && Find("offset/finish")->IsActive())
    {
        PlaySeal();
    }
}

void CopyChapterRewardView::OnHideView()
{
    MultiTasks::AsynUITask::Run(CopyChapterRewardLogic::ShowWhatWaited); // then another screen may have covered it
}

void CopyChapterRewardView::Refresh()
{
    // Without view data the letter keeps what it showed before.
    if (const auto data = CopyChapterRewardLogic::GetViewData())
    {
        SetChestStatus(*data);
        SetSliderArgument(*data);
        SetDesc(*data);
        SetFinishStatus(*data);
    }
}

void CopyChapterRewardView::SetChestStatus(const CopyChapterRewardViewData& data)
{
    if (chestGO)
    {
        const GeneralBoxStatus status = data.ChestStatus();
        // Two flags carry three states: CanNotGain passes false for both.
        CopyBoxItemLogic::ShowChest(*chestGO, status == GeneralBoxStatus::CanGain, status == GeneralBoxStatus::Gained);
    }
}

void CopyChapterRewardView::SetSliderArgument(const CopyChapterRewardViewData& data)
{
    constexpr float Speed = 0.5f;
    SceneObject& bar = *Find("offset/Background/Task/progress");
    const CopyChapterRewardCfg& row = data.ChapterRewardCfg();
    // TargetHeroGained is true for a row whose modelId is 0, so without a hero the bar stays
    // hidden whatever ShowSlider says.
    bar.SetActive(row.ShowSlider() && !data.TargetHeroGained());
    bar.GetOrAdd<RewardBar>()->Fill({.to = data.CurNum(), .total = row.totalNum, .speed = Speed});
}

void CopyChapterRewardView::SetDesc(const CopyChapterRewardViewData& data)
{
    const WorldMapCfg& chapter = data.CurChapter();
    const CopyChapterRewardCfg& row = data.ChapterRewardCfg();
    // The name is the player's own text, so it goes through Escape before it becomes part of the
    // label's text.
    Find<Label>("offset/Background/Content/Name")
        ->SetText(FormatText(Text(TextKey::LetterTo), Label::Escape(GameData::MainRole()->Name())));
    Find<Label>("offset/Background/Content/Details")->SetText(chapter.desc);
    Find<Label>("offset/Background/Content/From")->SetText("---" + row.signName);

    constexpr const char* Green = "96FF00";
    const auto level = CopyCfgHelper::Instance().GetCopyCfg(chapter.endLevelId);
    Find<Label>("offset/Background/Task/task")
        ->SetText(FormatText(Text(TextKey::TapChestForReward), Green, level ? level->name : ""));
    Find<Label>("offset/Background/Task/Head/name")->SetText(data.IconName());
    auto* const gained = Find<Label>("offset/Background/Task/GainedLabel");
    gained->SetText(row.iconDesc);
    // This is the opposite of the condition on the bar, so the two never show together. A row
    // without a hero shows the label from the start.
    gained->Owner()->SetActive(data.TargetHeroGained());
    // A chest without an item leaves the icon as it was.
    if (const auto item = data.TargetItemInfo())
    {
        partItemIcon->SetData(ParseInt(item->giftId), item->count);
    }
    auto* const grade = Find("offset/Background/Task/Head/Grade");
    grade->SetActive(row.modelId != 0);
    if (row.modelId != 0)
    {
        GameUtil::LoadHeadIcon(grade, HeroRatingData(row.modelId, 1).ratingTex());
    }
}

void CopyChapterRewardView::SetFinishStatus(const CopyChapterRewardViewData& data)
{
    const bool isFinished = CopyDataMgr::Instance().IsFinishMap(data.CurChapter().id);
    Find("offset/Background/BtnGo")->SetActive(!isFinished);
    Find("offset/finish")->SetActive(isFinished);
}

void CopyChapterRewardView::PlaySeal()
{
    constexpr float UntilSeal = 0.2f;
    constexpr float UntilSound = 0.7f;
    SceneObject* const seal = Find("offset/finish");
    // Refresh has already switched the seal on. It goes off again for 0.2 so that it can enter
    // with its tween.
    seal->SetActive(false);
    CallLater(UntilSeal,
              [this, seal = Ref(seal)]
              {
                  seal->SetActive(true);
                  Play<TweenScale>(*seal);
              });
    // Both calls count from the same moment, so the sound comes 0.7 - 0.2 = 0.5 after the seal
    // appears.
    CallLater(UntilSound, [] { SoundManager::Instance().PlayEffectSound("Assets/Audio/UI/UI_Seal.mp3"); });
}

// The definition stands here and not in the header, so only code in this file can use Play with a
// new kind of tween.
template <class T>
void CopyChapterRewardView::Play(SceneObject& object) const
{
    // An object without such a tween simply appears in place.
    if (T* const tween = object.Get<T>())
    {
        tween->ResetToStart();
        tween->PlayForward();
    }
}
