/*
 * Puts together the rankings' window from menu, list, champion and the player's own row.
 * InitUIView hands each part its objects, which has to happen before a ranking is chosen or an
 * answer shown. UpdateList then spreads one response over the parts, and the layout comes last,
 * once their visibility is settled.
 */
#include "social/ranking/UIRankingView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "protocol/RankService/RankService.pb.h"
#include "social/ranking/RankingRow.h"
#include "ui/UIExtensions.h"
#include "util/ColorUtils.h"

#include <cstdlib>

using RankService::RankInfo;

COMPONENT_TYPE(UIRankingView) {}

namespace
{

constexpr const char* MyInfo = "offset/Right/MyInfo";

/// How far his place has changed: up for more than 0.
void ShowRankChange(engine::SceneObject& change, int32_t rankCount)
{
    const bool hasFallen = rankCount < 0;
    change.SetActive(rankCount != 0);
    auto* const number = UIUtility::Find<engine::Label>(change, "Number");
    // Widened to 64 bits first, as the lowest int32_t has no positive counterpart in 32 bits. A
    // change of -3 shows "3" in red with "ect_down"; 0 hides the whole mark.
    number->SetText(std::to_string(std::abs(int64_t{rankCount})));
    number->SetColor(hasFallen ? MyColor::Red : MyColor::Green);
    UIUtility::Find<engine::Sprite>(change, "Arrow")->SetSpriteName(hasFallen ? "ect_down" : "ect_up");
}

} // namespace

void UIRankingView::OnBindViewElements()
{
    OnClick("offset/BackButton", [this] { Close(); });
}

void UIRankingView::InitUIView()
{
    Find(MyInfo)->SetActive(false);
    m_champion.InitChampionInfo(*Find("offset/Right/Champion"), *Find("offset/Vacant"));
    m_list.InitRankingList(*Find<ListView>("offset/Right/Rows/List"));
    m_tree.InitRankingTree(*Find<ScrollView>("offset/Menu"));
}

void UIRankingView::UpdateList(const RankService::MsgRankResponse& response, eRankingType lastSelect)
{
    const auto ranking = static_cast<eRankingType>(response.ranktype());
    // The protobuf getter returns a default message when the field is unset, so presence is tested
    // and passed on as a null pointer.
    UpdateMyInfo(ranking, response.has_myrankinfo() ? &response.myrankinfo() : nullptr);
    m_champion.UpdateChampionInfo(ranking);
    // Needs UpdateMyInfo to have run, since IsActiveMyInfo reads whether the own row is active and
    // the list's height depends on it.
    m_list.UpdateList(ranking, IsActiveMyInfo(), lastSelect != ranking);
    Find<Table>("offset/Right")->LayOutNow();
}

bool UIRankingView::IsActiveMyInfo() const
{
    return Find(MyInfo)->IsActive();
}

void UIRankingView::UpdateMyInfo(eRankingType ranking, const RankInfo* info) const
{
    SceneObject& row = *Find(MyInfo);
    row.SetActive(info != nullptr);
    if (info)
    {
        RankingRow::Fill(row, ranking, *info, true);
        ShowRankChange(*UIUtility::Find(row, "Change"), info->rankcount());
    }
}
