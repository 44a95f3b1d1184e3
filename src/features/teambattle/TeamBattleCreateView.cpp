/*
 * Lists the difficulties on offer, one row each, and redraws them as a whole. The rows come from
 * the player's record, the tick from TeamBattleCreateLogic. A click on a row goes to that logic,
 * which calls UpdateView again, so the view keeps no selection of its own.
 */
#include "teambattle/TeamBattleCreateView.h"

#include "engine/ui/Layout.h"
#include "engine/ui/Widget.h"
#include "net/DataSynHelper.h"
#include "teambattle/TeamBattleCreateLogic.h"
#include "teambattle/TeamBattleDifficulty.h"
#include "teambattle/UserTeamBattleDataHolder.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"

COMPONENT_TYPE(TeamBattleCreateView) {}

namespace
{

constexpr const char* CreateRow = "Assets/Prefab/UI/MainCity/TeamBattle/Part_CreateTeamItem.prefab";

// A level that is too low changes both the name and the count: the row then shows 0 challenges,
// whatever number the record has left.
void ShowDifficulty(engine::SceneObject& row, const std::string& hardId)
{
    const bool isLocked = TeamBattleDifficulty::IsLevelTooLow(hardId);
    const int32_t left = UserTeamBattleDataHolder::Instance().GetLeftChallengeTime(hardId);
    UIUtility::SetText(row, "TargetName", (isLocked ? "[E80100]" : "") + TeamBattleDifficulty::BossName(hardId));
    UIUtility::SetText(row, "Time",
                       isLocked ? "[E80100]挑战次数: 0" : Text(TextKey::TargetChallengesLeft) + std::to_string(left));
    // Set on both outcomes, since a redraw must also take the tick off the row that had it before.
    UIUtility::Find(row, "BtnSelect/gou")->SetActive(TeamBattleCreateLogic::Instance().SelectHardID() == hardId);
    // The id is captured by value, because the click comes long after the entry that was being
    // drawn has gone out of reach.
    UIUtility::SetClick(row, "BtnSelect", [hardId] { TeamBattleCreateLogic::SetSelectHard(hardId); });
}

} // namespace

void TeamBattleCreateView::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
    OnClick("offset/BtnCanel", [this] { Close(); });
    OnClick("offset/BtnCreate", TeamBattleCreateLogic::ClickCreateBtnEvent);
}

void TeamBattleCreateView::OnShowView()
{
    UpdateView();
    // Challenges left and offers can change while the window is open, so each sync of the record
    // draws it anew.
    untilHidden += DataSynHelper::WhenSynced<UserTeamBattleDataHolder>([this] { UpdateView(); });
}

void TeamBattleCreateView::UpdateView() const
{
    const auto player = UserTeamBattleDataHolder::Instance().get();
    // Without a record an empty map is passed, which gives a list without rows instead of a read
    // through null.
    UITableExtension::UpdateContainer<Widget>(
        Find<Grid>("offset/Scroll View/Table"), player ? player->enimyMap : decltype(player->enimyMap)(),
        UIPoolManager::Instance().GetUITemplate(CreateRow, Id),
        [](const auto& offer, const Widget& row, int32_t place)
        {
            row.Owner()->SetName("Part_JoinTeamItem_" + std::to_string(place));
            ShowDifficulty(*row.Owner(), offer.first);
        },
        true);
}
