/*
 * Plays the result of a won fight step by step. UpdateView fills in all texts at once and hides
 * the details, then a delayed call starts PlayAction. From there each step starts the next: the
 * background, the value rows, the calculation, the rewards one by one, and at last the buttons.
 * The steps share m_RewardData, which must stay the same while they run.
 */
#include "unendingwar/UIMagicFamWinView.h"

#include "core/SoundManager.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Tween.h"
#include "ui/UIExtensions.h"
#include "unendingwar/UIMagicFamWinLogic.h"
#include "unendingwar/UnendingWarRewards.h"
#include "util/CodeText.h"

#include <fmt/format.h>

COMPONENT_TYPE(UIMagicFamWinView) {}

/// In the order in which they appear.
static constexpr const char* ValueRows[] = {"offset/Info/get/Level", "offset/Info/get/Exp", "offset/Info/get/Gold"};

// The follower is set before the tween starts, so that even a very short tween finds it when it
// ends.
static void PlayThen(engine::Tween& tween, std::function<void()> next)
{
    tween.onFinished.Set(std::move(next));
    UITweenerExtension::playTween(&tween);
}

void UIMagicFamWinView::OnBindViewElements()
{
    OnClick("offset/BtnList/Btn_HurtNumber", UIMagicFamWinLogic::OnClickHurt);
    OnClick("offset/BtnList/Btn_Next", UIMagicFamWinLogic::OnClickReturn);
}

void UIMagicFamWinView::UpdateView(const UIMagicFamWinViewData& data)
{
    constexpr float UntilRewards = 3.5f; // seconds

    // Kept as a copy, because the rewards are shown seconds after this call has returned.
    m_RewardData = data.winReward;
    showView(data);
    Find("offset/Info")->SetActive(false);
    Find("offset/BtnList")->SetActive(false);
    // A second call while the steps are still waiting must not leave two chains running side by
    // side.
    CancelAllCalls();
    CallLater(UntilRewards, [this] { PlayAction(); });
}

void UIMagicFamWinView::showView(const UIMagicFamWinViewData& data) const
{
    SoundManager::Instance().PlayEffectSound("Assets/Audio/UI/UI_Win.mp3");
    // With two stars won, star1 and star2 are lit, each with its sound, and star3 is switched off.
    for (int32_t star = 1; star <= 3; ++star)
    {
        const bool isWon = star <= data.starNum;
        Find(fmt::format("offset/ZhuangShi/Stars/star{}", star))->SetActive(isWon);
        if (isWon)
        {
            SoundManager::Instance().PlayEffectSound("Assets/Audio/UI/UI_Star.mp3");
        }
    }
    const auto print = [this](const char* path, const std::string& text) { Find<Label>(path)->SetText(text); };
    print("offset/Info/get/Level/number", std::to_string(data.level));
    print("offset/Info/get/Exp/number", std::to_string(data.exp));
    print("offset/Info/get/Gold/number", std::to_string(data.coin));
    print("offset/Info/RewardDetail/Label", std::to_string(data.starNum) + Text(TextKey::StarUnit));
    print("offset/Info/RewardDetail/Calculation/Calculation1", std::to_string(data.integral));
    print("offset/Info/RewardDetail/Calculation/Calculation3", fmt::format("{}", data.currentMultiple));
    print("offset/Info/RewardDetail/Calculation/Calculation5", std::to_string(data.TotalIntegral()));
}

// --- one after another

void UIMagicFamWinView::PlayAction()
{
    // The parts are hidden while their parent still is. Otherwise they would all be seen at once
    // when offset/Info comes on.
    for (const char* const row : ValueRows)
    {
        Find(row)->SetActive(false);
    }
    Find("offset/Info/RewardDetail")->SetActive(false);
    Find("offset/Info/Table")->SetActive(false);
    Find("offset/Info")->SetActive(true);
    PlayThen(*Find<TweenScale>("offset/Info/Bg"), [this] { ShowRow(0); });
}

// Calls itself through the tween's end: row 0 fades in, then 1, then 2. Row 3 is past the list and
// leads on to the calculation and the rewards.
void UIMagicFamWinView::ShowRow(size_t row)
{
    constexpr float UntilItems = 0.5f; // seconds

    if (row < std::size(ValueRows))
    {
        Find(ValueRows[row])->SetActive(true);
        return PlayThen(*Find<TweenAlpha>(ValueRows[row]), [this, row] { ShowRow(row + 1); });
    }
    Find("offset/Info/RewardDetail")->SetActive(true);
    CallLater(UntilItems, [this] { ShowReward(); });
}

void UIMagicFamWinView::ShowReward()
{
    constexpr float Scale = 0.8f;

    auto* const table = Find<Table>("offset/Info/Table");
    table->Owner()->SetActive(true);
    // Filled while the table is active and its cells are too, so that they are laid out before
    // they are hidden.
    UnendingWarRewards::Show(*table, m_RewardData, Id, true, Scale);
    for (SceneObject* const cell : table->Owner()->Children())
    {
        cell->SetActive(false); // they have their places now
    }
    ShowRewardItem(0);
}

void UIMagicFamWinView::ShowRewardItem(int32_t place)
{
    constexpr float UntilNext = 0.3f; // seconds

    // Without rewards this holds at once, so the buttons come straight away. They are switched on
    // nowhere else.
    if (place == std::ssize(m_RewardData))
    {
        return Find("offset/BtnList")->SetActive(true);
    }
    Find("offset/Info/Table")->Child(place)->SetActive(true);
    CallLater(UntilNext, [this, place] { ShowRewardItem(place + 1); });
}
