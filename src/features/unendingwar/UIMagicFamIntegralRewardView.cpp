/*
 * Builds the window of rewards for the total integral from the score table and the player's
 * record. UpdateView makes a card for each row, and the state that a card reports back decides how
 * far the list scrolls. A click on a card hands its row to UIMagicFamIntegralRewardLogic, so
 * nothing here changes the player's record. The sum behind the total is shown only while its
 * button is held down. A player without a record is treated as one with default values.
 */
#include "unendingwar/UIMagicFamIntegralRewardView.h"

#include "engine/scene/Collider.h"
#include "engine/ui/Button.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "playerdata/MagicFamDataHolder.h"
#include "tables/CellParsers.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "unendingwar/UIMagicFamIntegralRewardLogic.h"
#include "unendingwar/UnendingWarRewards.h"
#include "unendingwar/UnendingWarTables.h"
#include "util/CodeText.h"
#include "util/Numbers.h"

#include <algorithm>
#include <fmt/format.h>

using engine::ButtonState;
using UIUtility::Find;

COMPONENT_TYPE(MagicFamIntegralRewardItem) {}
COMPONENT_TYPE(UIMagicFamIntegralRewardView) {}

// --- a reward

/// "1001_5,1002": an item without a count is there once.
static std::vector<TagItemInfo> RewardsOnCard(std::string_view text)
{
    // "1001_5,1002" gives five of 1001 and one of 1002, in the order of the text.
    std::vector<TagItemInfo> rewards;
    for (const std::string_view piece : SplitCell(text, ','))
    {
        const auto parts = SplitCell(piece, '_');
        // A piece that is empty or doesn't start with a number is left out, and the rest of the
        // cell still counts.
        if (const auto item = parts.empty() ? std::nullopt : TryParseInt(parts[0]))
        {
            // A count that can't be read is taken as 1, just like one that isn't there.
            const auto count = parts.size() > 1 ? TryParseInt(parts[1]) : std::nullopt;
            rewards.push_back({.itemID = *item, .itemNum = count.value_or(1)});
        }
    }
    return rewards;
}

// The click is bound once and reads m_currentData when it comes, so updateItem can give the card
// another row without binding again.
void MagicFamIntegralRewardItem::OnWake()
{
    UIUtility::SetClick(*Owner(), "",
                        [this]
                        {
                            // There is no row until updateItem has run, and a click before that
                            // does nothing.
                            if (m_currentData)
                            {
                                UIMagicFamIntegralRewardLogic::Claim(*m_currentData);
                            }
                        });
}

void MagicFamIntegralRewardItem::updateItem(const std::shared_ptr<const DungeonScoreCfg>& row)
{
    m_currentData = row;
    engine::SceneObject& card = *Owner();
    UIUtility::SetText(card, "Label", Text(TextKey::RewardNeedsScore) + std::to_string(row->score));
    auto& cells = *Find<engine::Grid>(card, "Table");
    UnendingWarRewards::Show(cells, RewardsOnCard(row->reward), UIMagicFamIntegralRewardView::Id, false, 0.8f);
    for (engine::SceneObject* const cell : cells.Owner()->Children())
    {
        cell->GetOrAdd<engine::BoxCollider>()->SetEnabled(false); // a touch there means the card
    }
    // A row without a colour leaves the card's colours as they are. Otherwise the button gets the
    // same colour for hover and press as the background, so that a touch doesn't tint the card
    // differently.
    if (!row->frontBgColor.empty())
    {
        const engine::Color color = row->parsedFrontBgColor();
        Find<engine::Sprite>(card, "bg")->SetColor(color);
        auto& button = *Find<engine::Button>(card, "");
        button.SetColor(ButtonState::Hover, color);
        button.SetColor(ButtonState::Pressed, color);
    }
}

// Needs updateItem first, since it reads the row without a check. It sets the marks on the card
// and returns the state, which UpdateView collects for scrolling.
MagicFamIntegralRewardItem::State MagicFamIntegralRewardItem::updateState(const UserMagicSecretData& player) const
{
    // Taken is asked first: a reward that was taken still has its score reached and would
    // otherwise show as ready again. A total equal to the score is enough.
    const State state = std::ranges::count(player.gotScoreReward, m_currentData->bonusId) > 0 ? State::Got
                        : player.TotalIntegral() >= m_currentData->score                      ? State::CanGet
                                                                                              : State::Waits;
    Find(*Owner(), "yilingqu")->SetActive(state == State::Got);
    Find(*Owner(), "menbang")->SetActive(state == State::Got);
    Find(*Owner(), "fx_liu")->SetActive(state == State::CanGet);
    return state;
}

// --- all

void UIMagicFamIntegralRewardView::OnBindViewElements()
{
    OnClick("offset/Btn_Details", [this] { Close(); });
    engine::EventListener::Get(*Find("offset/Top/Btn_Details")).onPress = [this](SceneObject&, bool isPressed)
    { ShowCalculationFormula(isPressed); };
    // The place before any scrolling. ScrollToRow measures from it, so its targets don't depend on
    // where the list stands at the time.
    m_scrollPos = Find("offset/Bottem/Scroll View")->LocalPosition();
}

void UIMagicFamIntegralRewardView::OnShowView()
{
    // The formula belongs to a held button, so a window that opens starts without it.
    ShowCalculationFormula(false);
    UpdateView();
}

void UIMagicFamIntegralRewardView::UpdateView() const
{
    constexpr const char* Card = "Assets/Prefab/UI/MainCity/MagicFam/Part_MagicRewardItems.prefab";
    constexpr engine::Vec3 First{131, -176, 0};
    constexpr float Distance = 260;
    using State = MagicFamIntegralRewardItem::State;

    const auto record = MagicFamDataHolder::Instance().getFirstData();
    const UserMagicSecretData player = record ? *record : UserMagicSecretData();
    const DungeonScoreCfgHelper& table = DungeonScoreCfgHelper::Instance();
    const auto rows = table.getAllScoresInfo();
    // One state per card, in the order of the rows. The places worked out below are indices into
    // this list plus one.
    std::vector<State> states;
    UITableExtension::UpdateContainer<MagicFamIntegralRewardItem>(
        Find<Grid>("offset/Bottem/Scroll View/Table"), rows, UIPoolManager::Instance().GetUITemplate(Card, Id),
        [&](const auto& row, MagicFamIntegralRewardItem& card, int32_t i)
        {
            card.Owner()->SetName(fmt::format("Part_MagicRewardItems_{}", i));
            // The row has to be set before updateState, which compares the player with it.
            card.updateItem(row);
            states.push_back(card.updateState(player));
            card.Owner()->SetLocalPosition(First + engine::Vec3(Distance * static_cast<float>(i), 0, 0));
        },
        true);

    Find<Label>("offset/Top/Totalintegral/number")->SetText(std::to_string(player.TotalIntegral()));
    updateGotRewards(table.getScoreTotalReward(player.gotScoreReward));
    // The first that can be taken, else the first that hasn't been. The first three are in sight anyway.
    const auto placeOf = [&states](const std::vector<State>& wanted)
    { return static_cast<int32_t>(std::ranges::find_first_of(states, wanted) - states.begin()) + 1; };
    // If no state matches, placeOf gives count + 1, which the check on count below turns away.
    // With six rows, four taken and none ready, the first try gives 7 and is passed over, the
    // second gives 5 and is scrolled to.
    const auto count = static_cast<int32_t>(states.size());
    for (const int32_t place : {placeOf({State::CanGet}), placeOf({State::CanGet, State::Waits})})
    {
        if (place > 3 && place <= count)
        {
            return ScrollToRow(place, count);
        }
    }
}

void UIMagicFamIntegralRewardView::ScrollToRow(int32_t row, int32_t count) const
{
    constexpr float Strength = 1000;

    // Cards are 260 apart and three are in sight, so row 4 moves the list by 260 * 4 - 780 = 260.
    // The last row moves 130 less: row 10 of 10 gives 1690 instead of 1820.
    const int32_t way = 260 * row - 780 - (row == count ? 130 : 0);
    Find<engine::ScrollView>("offset/Bottem/Scroll View")
        ->SpringTo(m_scrollPos - engine::Vec3(static_cast<float>(way), 0, 0), Strength);
}

// Shows either the rewards taken so far or, if there are none, the object that stands for an empty
// list.
void UIMagicFamIntegralRewardView::updateGotRewards(const std::vector<TagItemInfo>& rewards) const
{
    Find("offset/Top/TotalProfit/noreward")->SetActive(rewards.empty());
    UnendingWarRewards::Show(*Find<Table>("offset/Top/TotalProfit/Table"), rewards, Id, false, 0.8f);
}

/// "148 = 98 + 50": the days before count in part, today in full.
void UIMagicFamIntegralRewardView::ShowCalculationFormula(bool isShown) const
{
    const auto record = MagicFamDataHolder::Instance().getFirstData();
    const int32_t total = record ? record->TotalIntegral() : 0;
    const int32_t today = record ? record->todayScore : 0;
    // Today's part is taken off the total to get the middle number, so the two parts always add up
    // to the total shown.
    Find<Label>("offset/Top/CalculationShow/formula/formula_label")
        ->SetText(fmt::format("[96FF00]{} = {} + {}", total, total - today, today));
    Find("offset/Top/CalculationShow")->SetActive(isShown);
}
