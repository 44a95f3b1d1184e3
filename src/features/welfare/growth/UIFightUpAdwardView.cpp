/*
 * Shows what the last title brought. UpdateDataAndUI fills the rewards, then ShowTitle adds the
 * picture and the privileges and has Appear bring the window in after a pause. The title's key
 * must be set in FightUpDataMgr before its data arrives here, since both the rewards and the title
 * are looked up by it.
 */
#include "welfare/growth/UIFightUpAdwardView.h"

#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Tween.h"
#include "tables/FightingGrowth/FightingGrowthTables.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "welfare/growth/FightUpParts.h"

COMPONENT_TYPE(UIFightUpAdwardView) {}

namespace
{

constexpr const char* EntranceCall = "entrance";

template <class Part, class Data>
void FillWithParts(engine::LayoutContainer* container, const std::vector<Data>& dataset, ViewID part)
{
    // Serves both lists; a further part needs a GetPrefab and an UpdateDataAndUI that takes its
    // data and index.
    UITableExtension::UpdateContainer<Part>(
        container, dataset, UIPoolManager::Instance().GetUITemplate(Part::GetPrefab(part), UIFightUpAdwardView::Id),
        [](const Data& data, Part& cell, int32_t index) { cell.UpdateDataAndUI(data, index); }, true);
}

} // namespace

void UIFightUpAdwardView::UpdateDataAndUI(const FightUpDataMgr::Data& data)
{
    FillWithParts<FightUpAdvancePart>(Find<Table>("offset/PromotionAward/Table"), data->LastUpRewards(),
                                      ViewID::FightUpAdvancePart);
    // Before the first upgrade there is no title to show, and no entrance is started.
    if (!data->LastUpKey.empty())
    {
        ShowTitle(data->LastUpKey);
    }
}

void UIFightUpAdwardView::ShowTitle(const std::string& key)
{
    auto* const picture = Find<Picture>("offset/Title");
    const auto title = CONFIG_FightingGrowth::FightingGrowthTitle::GetByKey(key);
    // A key without a row hides the picture and leaves the privileges as they were.
    picture->Owner()->SetActive(title != nullptr);
    if (title)
    {
        UITextureExtension::LoadTexture(picture, title->fightingIcon);
        FillWithParts<FightUpPrivilgePart>(Find<Grid>("offset/PrivilegeScroll View/Grid"),
                                           FightUpPrivilgePart::LinesOf(title->privilegeDec, "00CD00"),
                                           ViewID::FightUpPrivilgePart);
        Appear();
    }
}

void UIFightUpAdwardView::Appear()
{
    constexpr float Seconds = 1.5f;
    Find("offset")->SetActive(false);
    // A new update starts the pause afresh: with updates at 0 and 1 seconds the window appears
    // once, at 2.5.
    CancelCalls(EntranceCall);
    CallLater(
        Seconds,
        [this]
        {
            Find("offset")->SetActive(true);
            EnterAnimation();
        },
        EntranceCall);
}

void UIFightUpAdwardView::BeforeHideView()
{
    // A call still pending would otherwise switch the content on and animate it after the window
    // was hidden.
    CancelCalls(EntranceCall);
    ResetAnimation();
}

void UIFightUpAdwardView::ResetAnimation()
{
    Find<TweenScale>("offset/BG")->ResetToStart();
}

void UIFightUpAdwardView::Animate(bool isEntrance, std::function<void()> onFinished)
{
    auto* const window = Find<TweenScale>("offset/BG");
    // Set before playing, so that the end of this run finds its own action.
    window->onFinished.Set(std::move(onFinished));
    window->Play(isEntrance);
}
