/*
 * Plays the screen for a finished chapter in steps. UpdateView fills the text and the rewards,
 * hides them and starts the title; a delayed call then scales the background, and the end of that
 * tween reveals what was hidden.
 */
#include "unendingwar/UIMagicFamChapterPassView.h"

#include "engine/anim/Animator.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Tween.h"
#include "ui/UIExtensions.h"
#include "unendingwar/UIMagicFamChapterPassLogic.h"
#include "unendingwar/UnendingWarRewards.h"
#include "util/CodeText.h"

COMPONENT_TYPE(UIMagicFamChapterPassView) {}

void UIMagicFamChapterPassView::InitViewProperty()
{
    SetNormalViewProperty();
    Property().showMode = UIViewShowMode::ExtenalStandalone;
}

void UIMagicFamChapterPassView::OnBindViewElements()
{
    OnClick("offset/BtnReward", UIMagicFamChapterPassLogic::Hide);
}

void UIMagicFamChapterPassView::UpdateView(const std::string& chapterName, const std::vector<TagItemInfo>& rewards)
{
    constexpr float TitleSeconds = 1.5f;

    Find<Label>("offset/Label_1")
        ->SetText(Text(TextKey::YouHavePassed) + chapterName + Text(TextKey::YouCanSweep) + chapterName + "了哦");
    UnendingWarRewards::Show(*Find<Grid>("offset/ScrollView/Grid"), rewards, Id);
    ShowTexts(false);
    auto* const title = Find<engine::Animator>("ZiTi");
    title->SetEnabled(true);
    title->Play("biaoti");
    // The delay runs from the start of the title and doesn't ask the animator, so a longer title
    // needs a longer delay.
    CallLater(TitleSeconds, [this] { PlayTweenScale(); });
}

void UIMagicFamChapterPassView::PlayTweenScale() const
{
    auto* const ground = Find<TweenScale>("offset/BG");
    // Set before the tween starts, so that its end finds the handler in place.
    ground->onFinished.Set([this] { ShowTexts(true); });
    UITweenerExtension::playTween(ground);
}

void UIMagicFamChapterPassView::ShowTexts(bool isShown) const
{
    // The button is among the hidden parts, so it can't be clicked before the rewards are visible.
    for (const char* const part : {"offset/Label_1", "offset/Label_2", "offset/ScrollView", "offset/BtnReward"})
    {
        Find(part)->SetActive(isShown);
    }
}
