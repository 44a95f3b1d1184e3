/*
 * Plays one reward as a timed sequence. OnShowView takes the reward from ShowRewardLogic, hides
 * the texts and button, and after a pause lets the frame grow; when that ends, FillTexts and
 * FillGrid do their work, and ShowEntry brings the entries in one after another. Finish closes the
 * view, runs the caller's function and asks the logic for the next reward. m_reward must be set
 * before the filling methods, which read it unchecked.
 */
#include "items/rewards/UIShowRewardView.h"

#include "core/AssetManager.h"
#include "core/SoundManager.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Tween.h"
#include "functional/DelayTween.h"
#include "items/rewards/PartRewardItem.h"
#include "tables/RewardInfoCfg/RewardInfoCfg.h"
#include "ui/GameUtil.h"
#include "ui/UIEffectToWidget.h"
#include "ui/UIManager.h"
#include "ui/UIPoolManager.h"
#include "util/Format.h"

using CONFIG_RewardInfoCfg::RewardID;

COMPONENT_TYPE(UIShowRewardView) {}

namespace
{

constexpr size_t PerRow = 5;
constexpr size_t RowsInSight = 2;

} // namespace

void UIShowRewardView::InitViewProperty()
{
    SetTipsProperty();
    Property().showMode = UIViewShowMode::DoNothing;
    Property().levelPriority = GameUtil::GetViewLevelPriority(Id);
    // Ignored until the frame has grown, so the reward cannot be closed this way before its
    // contents are filled in.
    Property().colliderEvent = [this]
    {
        if (m_isOpen)
        {
            Finish();
        }
    };
}

void UIShowRewardView::OnBindViewElements()
{
    ds_TitleIcon = Find<Sprite>("ZiTi");
    dh_TitleLabel = Find<Label>("Label");
    dh_TipLabel = Find<Label>("Label2");
    ds_GetStarInfo = Find("Get");
    ds_StarNumInfo = Find<Label>("Get/LblIntro");
    ds_CloseBtn = Find("BtnReward");
    ds_BtnName = Find<Label>("BtnReward/Label");
    ds_TweenScale = Find<TweenScale>("BG");
    m_scroll = Find<ScrollView>("Scroll View");
    // Taken before anything scrolls; FillGrid and ShowEntry measure from it.
    m_scrollStart = m_scroll->Owner()->LocalPosition();
    m_fewEntries = Find<Grid>("Scroll View/mGrid");
    m_manyEntries = Find<Grid>("Scroll View/Grid");
    m_defaultButtonName = ds_BtnName->Text();
    OnClick("BtnReward", [this] { Finish(); });
    AddEffect();
}

/// It rests until a script switches its parts on.
void UIShowRewardView::AddEffect()
{
    auto* const effect = AssetManager::LoadRes<SceneObject>("Assets/Prefab/EffectFx/UI/Fx_Forge_Magnifying.prefab");
    if (UIUtility::AddChildToTarget(Owner(), effect))
    {
        effect->GetOrAdd<UIEffectToWidget>()->parentWidget = ds_TweenScale->Owner()->Get<Sprite>();
    }
}

void UIShowRewardView::OnShowView()
{
    constexpr float Pause = 1; // for the title
    m_reward = ShowRewardLogic::Instance().TakeNext();
    // With no reward left nothing will grow, so the view counts as open at once and can still be
    // closed.
    m_isOpen = !m_reward;
    for (SceneObject* part : {dh_TitleLabel->Owner(), dh_TipLabel->Owner(), ds_GetStarInfo.Get(), ds_CloseBtn.Get()})
    {
        part->SetActive(false);
    }
    ds_TweenScale->SetEnabled(false);
    // Back to the start, as the frame may still be grown from the last showing.
    ds_TweenScale->ResetToStart();
    if (!m_reward)
    {
        return;
    }
    ds_TitleIcon->SetSpriteName(m_reward->cfg->titleIcon);
    SoundManager::Instance().PlayEffectSound("Assets/Audio/UI/UI_Reward.mp3");
    CallLater(Pause, [this] { ds_TweenScale->PlayForward(); });
    ds_TweenScale->onFinished.Set(
        [this]
        {
            FillTexts();
            FillGrid();
            m_isOpen = true;
        });
}

void UIShowRewardView::FillTexts()
{
    const auto& [cfg, items, options] = *m_reward;
    dh_TitleLabel->SetText(FormatText(cfg->title, options.titleArr));
    dh_TitleLabel->Owner()->SetActive(!cfg->title.empty());

    const std::string& format = options.useBackTip ? cfg->backTip : cfg->bottomTip;
    const std::string tip = options.showTip ? FormatText(format, options.arr) : std::string();
    // Only a Copy reward puts its line in the "Get" part; the other label is then emptied, so the
    // text does not appear twice.
    const bool isStarLine = !tip.empty() && cfg->RewardIDField == RewardID::Copy;
    ds_GetStarInfo->SetActive(isStarLine);
    ds_StarNumInfo->SetText(isStarLine ? tip : "");
    dh_TipLabel->Owner()->SetActive(true);
    dh_TipLabel->SetText(isStarLine ? "" : tip);

    ds_CloseBtn->SetActive(options.isButtonShow);
    // An earlier reward may have changed the label, so without a name of its own the template's is
    // put back.
    ds_BtnName->SetText(options.buttonName.empty() ? m_defaultButtonName : options.buttonName);
}

void UIShowRewardView::FillGrid()
{
    constexpr float Interval = 0.3f; // seconds between two entries
    const size_t count = m_reward->items.size();
    // Five entries still use the single row; six use the other grid.
    showGrid = count > PerRow ? m_manyEntries : m_fewEntries;
    m_fewEntries->Owner()->SetActive(showGrid == m_fewEntries);
    m_manyEntries->Owner()->SetActive(showGrid == m_manyEntries);
    std::vector<std::function<void()>> steps;
    for (size_t i = 0; i < count; ++i)
    {
        SceneObject* entry = UIPoolManager::Instance().GetUITemplate(PartRewardItem::GetPartItemTemplate(), Id);
        if (UIUtility::AddChildToTarget(showGrid->Owner(), entry))
        {
            // Added hidden. ShowEntry finds each by its index among the children, which is why
            // OnHideView must empty both grids.
            entry->SetActive(false);
            steps.emplace_back([this, i] { ShowEntry(i); });
        }
    }
    showGrid->LayOutNow();
    // A spring still running would pull the list away from its start again. The move is relative:
    // start minus present place.
    m_scroll->StopSpring();
    m_scroll->MoveBy(m_scrollStart - m_scroll->Owner()->LocalPosition());
    steps.emplace_back([] {}); // a pause after the last one
    // Four entries make five steps and 1.5 seconds.
    const float duration = Interval * static_cast<float>(steps.size());
    untilHidden += MultiTasks::DelayTween::StartDelay(*showGrid->Owner(), duration, {}, std::move(steps));
}

void UIShowRewardView::ShowEntry(size_t index)
{
    SceneObject* entry = showGrid->Owner()->Child(static_cast<int32_t>(index));
    const TagItemInfo& item = m_reward->items[index];
    entry->SetActive(true);
    auto* part = entry->GetOrAdd<PartRewardItem>();
    part->SetBoxColliderSize({showGrid->cellWidth, showGrid->cellHeight, 1});
    if (item.isHero)
    {
        part->SetHeroData(item.itemID, item.itemNum, item.star);
    }
    else
    {
        part->SetData(item.itemID, item.itemNum, true, m_reward->options.clickShowTip, true, true);
    }
    SoundManager::Instance().PlayEffectSound("Assets/Audio/UI/UI_RewardShow.mp3");

    const size_t row = index / PerRow;
    // Rows 0 and 1 fit without scrolling, and only the first entry of a later row scrolls. Index
    // 10 opens row 2 and moves the list by one cell height from its start, index 15 by two.
    // Measuring from m_scrollStart keeps the target right even if the last spring has not
    // finished.
    if (index % PerRow == 0 && row >= RowsInSight)
    {
        constexpr float Strength = 10;
        const float way = static_cast<float>(row + 1 - RowsInSight) * showGrid->cellHeight;
        m_scroll->SpringTo(m_scrollStart + engine::Vec3(0, way, 0), Strength);
    }
}

void UIShowRewardView::Finish()
{
    // The function is copied out now, since m_reward may have changed by the time it runs. It goes
    // before ShowNext, so the caller's follow-up comes ahead of the next reward.
    UIManager::Instance().CloseView(*this,
                                    [onClosed = m_reward ? m_reward->options.btnClick : nullptr]
                                    {
                                        if (onClosed)
                                        {
                                            onClosed();
                                        }
                                        ShowRewardLogic::Instance().ShowNext();
                                    });
}

void UIShowRewardView::OnHideView()
{
    // Delayed calls are dropped before the entries they work on are deleted.
    CancelAllCalls();
    GameUtil::DeleteAllChild(m_fewEntries->Owner());
    GameUtil::DeleteAllChild(m_manyEntries->Owner());
}
