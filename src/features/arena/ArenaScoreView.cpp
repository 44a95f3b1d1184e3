/*
 * Lists the rewards for the arena score and lets the player claim them one by one or all together.
 * ShowArenaView opens the window or reuses the one on screen, and UpdateView builds the rows from
 * the arenaScore table, the score and the keys already taken. That pass also sets haveFinish,
 * which decides how the button for claiming all is shown and whether its click sends anything.
 * Clicks only send requests; the rows change when UpdateView runs again.
 */
#include "arena/ArenaScoreView.h"

#include "arena/NetMsg_Arena.h"
#include "core/ScriptOverride.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "functional/AsynUITask.h"
#include "items/rewards/RewardCells.h"
#include "items/rewards/ShowRewardLogic.h"
#include "playerdata/RewardText.h"
#include "protocol/Task/Task.pb.h"
#include "tables/PublicData/PublicDataCfgHelper.h"
#include "tables/arena/ArenaTables.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "ui/UITableExtension.h"
#include "util/Format.h"
#include "welfare/tasks/NetMsg_OneKeyReward.h"
#include "welfare/tasks/OneKeyButton.h"

#include <algorithm>

using CONFIG_arena::arenaScore;
using CONFIG_chineseString::ChineseString;

COMPONENT_TYPE(ArenaScoreItem) {}
COMPONENT_TYPE(ArenaScoreView) {}

// --- a row

void ArenaScoreItem::OnWake()
{
    // The key is read at the time of the click, so a row that SetData fills again claims its new
    // reward.
    UIUtility::SetClick(*Owner(), "BtnReward", [this] { NetMsg_Arena::SendMsgArenaScoreReward(m_key); });
}

void ArenaScoreItem::SetData(const arenaScore& row)
{
    constexpr size_t Most = 4;
    constexpr float Scale = 0.8f;
    m_key = row.key;
    Owner()->SetName(std::to_string(row.key));
    UIUtility::SetText(*Owner(), "Number/Label", std::to_string(row.score));
    // The stripe follows the key, not the position: keys 1, 2, 3 give shown, hidden, shown.
    UIUtility::Find(*Owner(), "BG")->SetActive(row.key % 2 == 1);
    auto rewards = ParseRewards(row.reward, ',', '_');
    // The minimum keeps resize from adding empty rewards: six are cut to four, two stay two.
    rewards.resize(std::min(rewards.size(), Most));
    RewardCells::Show(*UIUtility::Find(*Owner(), "Table"), rewards, ArenaScoreView::Id, Scale);
}

// Exactly one of the last three marks is visible: not reached, taken, or the claim button. A score
// that is too low wins over a taken key. The sprite beside the number is left out on the first
// row.
void ArenaScoreItem::UpdateItem(bool isReached, bool isTaken, bool isFirst) const
{
    UIUtility::Find(*Owner(), "Number/Sprite")->SetActive(isReached && !isFirst);
    UIUtility::Find(*Owner(), "Shanweidaoda")->SetActive(!isReached);
    UIUtility::Find(*Owner(), "Yiwancheng")->SetActive(isReached && isTaken);
    UIUtility::Find(*Owner(), "BtnReward")->SetActive(isReached && !isTaken);
}

// --- all

void ArenaScoreView::InitViewProperty()
{
    SetPopupViewProperty();
    Property().colliderEvent = [] {}; // only its button closes it
}

void ArenaScoreView::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
    OnClick("offset/BtnFastGet", [this] { ClickFastGetEvent(); });
    Find<Label>("offset/LabelTip")->SetText(ChineseString::GetWithDefault("ArenaScore_Tip", ""));
    // Without this row the label keeps the text it already has.
    if (const auto rules = CONFIG_arena::arenaInfo::GetByKey("1"))
    {
        Find<Label>("offset/LabelRule")
            ->SetText(
                FormatText(ChineseString::GetWithDefault("ArenaScoreRule_Tip", ""), rules->winScore, rules->failScore));
    }
    Find<engine::Slider>("offset/Scroll View")->BindTo(Find<engine::ScrollView>("offset/Scroll View"));
}

void ArenaScoreView::UpdateView(int32_t score, const std::vector<int32_t>& taken)
{
    constexpr int32_t InSight = 3;
    Find<Label>("offset/Jifen/Jifen")->SetText(std::to_string(score));
    const auto rows = arenaScore::Values();
    int32_t first = -1; // that he can take
    UITableExtension::UpdateContainer<ArenaScoreItem>(Find<Grid>("offset/Scroll View/Grid"), rows,
                                                      Find("offset/Scroll View/Item"),
                                                      [&](const auto& row, ArenaScoreItem& item, int32_t i)
                                                      {
                                                          // Reaching the score exactly is enough: 20 points
                                                          // open a row that asks for 20.
                                                          const bool isReached = score >= row->score;
                                                          const bool isTaken = std::ranges::count(taken, row->key) > 0;
                                                          item.SetData(*row);
                                                          item.UpdateItem(isReached, isTaken, i == 0);
                                                          // Keeps the first match: once it is 0 or more, later
                                                          // rows leave it alone. It stays -1 when nothing can
                                                          // be claimed.
                                                          first = first < 0 && isReached && !isTaken ? i : first;
                                                      });
    haveFinish = first >= 0;
    Find<engine::ScrollView>("offset/Scroll View")->ResetPosition();
    // The list scrolls only if there are more rows than fit. This also keeps the divisor below
    // above zero.
    if (const auto count = static_cast<int32_t>(rows.size()); haveFinish && count > InSight)
    {
        // Turns the row index into a slider value from 0 to 1. With ten rows, index 2 gives 2/7,
        // about 0.29; index 8 would give 8/7 and is capped at 1, the end of the list.
        const float place = std::min(static_cast<float>(first) / static_cast<float>(count - InSight), 1.0f);
        // Moving the slider moves the list, as the two are bound in OnBindViewElements. The task
        // uses this view, so its handle goes into untilHidden.
        untilHidden +=
            MultiTasks::AsynUITask::Run([this, place] { Find<engine::Slider>("offset/Scroll View")->SetValue(place); });
    }
    OneKeyButton::Show(*Find<engine::Button>("offset/BtnFastGet"), PublicData::ONEKEYREWARD_ARENASCORE, haveFinish);
}

void ArenaScoreView::ClickFastGetEvent() const
{
    // Relies on the last UpdateView. If that found nothing to claim, the player gets a tip and no
    // request goes out.
    if (!haveFinish)
    {
        return UIMsgTips::Show(TextKey::NoScoreRewards);
    }
    NetMsg_OneKeyReward::SendOneKeyRewardMsg(Task::BATTLE_SCORE, NetMsg_Arena::SendArenaScore);
}

void ArenaScoreLogic::ShowArenaView(int32_t score, const std::vector<int32_t>& taken, std::optional<int32_t> reward)
{
    SCRIPT_OVERRIDE("ArenaEmbattleLogic", "ShowArenaView", score, taken, reward.has_value());
    UIManager& views = UIManager::Instance();
    // A window already on screen is filled again rather than opened a second time.
    auto* view = views.IsOnShowing(ArenaScoreView::Id) ? views.GetView<ArenaScoreView>() : nullptr;
    view = view ? view : views.ShowView<ArenaScoreView>();
    if (view)
    {
        view->UpdateView(score, taken);
    }
    // Comes after the list is filled, and runs even if the window couldn't be shown.
    if (reward)
    {
        getReward(*reward);
    }
}

// Takes the rewards from the table by key, without the limit of four that the rows have. An
// unknown key shows nothing.
void ArenaScoreLogic::getReward(int32_t key)
{
    if (const auto row = arenaScore::GetByKey(key))
    {
        ShowRewardLogic::ShowRewardView(ShowRewardLogic::RewardID::arenaScore, ParseRewards(row->reward, ',', '_'),
                                        {.isButtonShow = true, .clickShowTip = true, .showTip = true});
    }
}
