/*
 * Shows the integral and the items of a sweep, with the items spread evenly around the middle.
 * Both ways of closing go through UIMagicFamSweepLogic::Hide, since closing the view directly
 * would skip the chests and the refresh of the war window.
 */
#include "unendingwar/UIMagicFamSweepView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "unendingwar/UIMagicFamSweepLogic.h"
#include "unendingwar/UnendingWarRewards.h"
#include "util/CodeText.h"

COMPONENT_TYPE(UIMagicFamSweepView) {}

void UIMagicFamSweepView::InitViewProperty()
{
    SetPopupViewProperty();
    Property().colliderEvent = [this] { UIMagicFamSweepLogic::Hide(*this); };
}

void UIMagicFamSweepView::OnBindViewElements()
{
    OnClick("offset/CloseBtn", [this] { UIMagicFamSweepLogic::Hide(*this); });
}

void UIMagicFamSweepView::UpdateView(const UIMagicFamSweepViewData& data) const
{
    constexpr int32_t Distance = 110;

    Find<Label>("offset/GetIntegral")->SetText(Text(TextKey::ScoreGained) + std::to_string(data.gotScores));
    auto* const table = Find<Grid>("offset/Table");
    UnendingWarRewards::Show(*table, data.RewardDatas, Id, false);
    const auto count = static_cast<int32_t>(data.RewardDatas.size());
    // The cells must exist by now, one for each reward. Three rewards stand at 0, -110 and 110,
    // four at -55, 55, -165 and 165.
    for (int32_t i = 0; i < count; ++i)
    {
        // From the middle outwards, first to the left.
        const int32_t steps = count % 2 == 1 ? (i + 1) / 2 * Distance : i / 2 * Distance + Distance / 2;
        const bool isLeft = i % 2 == count % 2;
        table->Owner()->Child(i)->SetLocalPosition({static_cast<float>(isLeft ? -steps : steps), 0, 0});
    }
}
