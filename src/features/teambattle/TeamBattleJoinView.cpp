/*
 * Draws the teams that can be joined and the list of difficulties to choose from, and hands taps
 * to TeamBattleJoinLogic. UpdateView reads the chosen difficulty and the teams from that
 * singleton, so the logic must store them before it calls for a redraw. The list of difficulties
 * is built when it is opened, from the player's own data. Choosing an entry asks for its teams,
 * and the redraw after the reply closes the list.
 */
#include "teambattle/TeamBattleJoinView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "hero/RoleCfgHelper.h"
#include "protocol/teamBattle/teamBattle.pb.h"
#include "tables/role/RoleCfg.h"
#include "teambattle/TeamBattleDifficulty.h"
#include "teambattle/TeamBattleJoinLogic.h"
#include "teambattle/UserTeamBattleDataHolder.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"

COMPONENT_TYPE(TeamBattleJoinView) {}

namespace
{

constexpr const char* JoinRow = "Assets/Prefab/UI/MainCity/TeamBattle/Part_JoinTeamItem.prefab";

// --- a team

void ShowHeroView(engine::SceneObject& slot, const teamBattle::TBMember* member)
{
    auto* const frame = UIUtility::Find<engine::Sprite>(slot, "Frame");
    // The name, sign and level are hidden together for an empty place.
    UIUtility::Find(slot, "PlayerInfo")->SetActive(member != nullptr);
    if (!member)
    {
        // Frame and icon lie outside PlayerInfo, so they are reset here; otherwise a slot drawn
        // before would keep the picture of its former member.
        frame->SetSpriteName("bg_head_Baise");
        UIUtility::Find<engine::Picture>(slot, "Icon")->SetMainTexture(nullptr);
        return;
    }
    GameUtil::LoadHeadIconByTempID(UIUtility::Find(slot, "Icon"), member->playerheadimage());
    UIUtility::SetText(slot, "PlayerInfo/Name", engine::Label::Escape(member->username()));
    // Just the first hero is shown. A member without heroes gets a default HeroSimple, because
    // reading heros(0) of an empty list would be out of range.
    const teamBattle::HeroSimple role = member->heros_size() > 0 ? member->heros(0) : teamBattle::HeroSimple();
    frame->SetSpriteName(SpriteUtil::GetHeroQuality(role.qualityid()));
    UIUtility::Find<engine::Sprite>(slot, "PlayerInfo/Sign")
        ->SetSpriteName(RoleCfgHelper::GetByModelIdAndStar(role.modeid(), role.starlevel())->titleIcon);
    UIUtility::SetText(slot, "PlayerInfo/Level", "Lv." + std::to_string(role.level()));
}

void ShowTeam(engine::SceneObject& row, const teamBattle::TeamItem& team)
{
    constexpr int32_t Heads = 3;

    UIUtility::SetText(row, "TargetName", TeamBattleDifficulty::BossName(team.hardid()));
    UIUtility::SetText(row, "TargetLevel",
                       Text(TextKey::IconLevel) + std::to_string(TeamBattleDifficulty::LimitLevel(team.hardid())));
    // All three heads are drawn whatever the size of the team. With two members, Head0 and Head1
    // get theirs and Head2 gets a null pointer, which empties it.
    for (int32_t i = 0; i < Heads; ++i)
    {
        ShowHeroView(*UIUtility::Find(row, "HeadList/Head" + std::to_string(i)),
                     i < team.members_size() ? &team.members(i) : nullptr);
    }
    // The ids are copied into the click, since the list may be replaced while the row still
    // stands.
    UIUtility::SetClick(row, "BtnJoin",
                        [hardId = team.hardid(), teamId = team.teamid()]
                        { TeamBattleJoinLogic::ClickJoinTeam(hardId, teamId); });
}

// --- a difficulty to choose

void ShowTarget(engine::SceneObject& entry, const std::string& hardId)
{
    const bool isSingle = hardId != TeamBattleJoinLogic::AllDifficulties;
    // "-1" stands for all difficulties and not for one of them, so the level is checked only for a
    // real id.
    const bool isLocked = isSingle && TeamBattleDifficulty::IsLevelTooLow(hardId);
    // A locked difficulty gets the prefix in front of its name but can still be tapped, as the
    // click below is set in either case.
    UIUtility::SetText(entry, "name",
                       (isLocked ? "[E80100]" : "") +
                           (isSingle ? TeamBattleDifficulty::BossName(hardId) : Text(TextKey::AllTargets)));
    // The mark compares with the choice at the time of drawing, and it is set either way so that a
    // former mark goes out.
    UIUtility::Find(entry, "gou")->SetActive(hardId == TeamBattleJoinLogic::Instance().SelectHardID());
    UIUtility::SetClick(entry, "", [hardId] { TeamBattleJoinLogic::ClickTargetEvent(hardId); });
}

} // namespace

void TeamBattleJoinView::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
    OnClick("offset/BtnFastJoin", [] { TeamBattleJoinLogic::Instance().ClickFastJoinBtnEvent(); });
    OnClick("offset/BtnCreateTeam", [] { TeamBattleJoinLogic::Instance().ClickCreateBtnEvent(); });
    OnClick("offset/BtnRefresh", [] { TeamBattleJoinLogic::Instance().ClickUpdateBtnEvent(); });
    OnClick("offset/Target/BtnSelect", [this] { ClickSelectBtnEvent(); });
}

void TeamBattleJoinView::UpdateView() const
{
    const TeamBattleJoinLogic& logic = TeamBattleJoinLogic::Instance();
    // Each redraw closes the list of difficulties, also one that comes from a refresh while the
    // list is open.
    Find("offset/Target/selectList")->SetActive(false);
    // BossName is asked only for a single difficulty; "-1" gets a text of its own.
    Find<Label>("offset/Target/TargetName")
        ->SetText(logic.CheckIsSingle() ? Text(TextKey::Target) + TeamBattleDifficulty::BossName(logic.SelectHardID())
                                        : Text(TextKey::AllBosses));
    ShowTeamList();
}

void TeamBattleJoinView::ShowTeamList() const
{
    UITableExtension::UpdateContainer<Widget>(
        Find<Grid>("offset/Scroll View/Table"), TeamBattleJoinLogic::Instance().TeamList(),
        UIPoolManager::Instance().GetUITemplate(JoinRow, Id),
        [](const auto& team, const Widget& row, int32_t place)
        {
            // The place goes into the row's name, while the click works by the ids of the team.
            row.Owner()->SetName("Part_JoinTeamItem_" + std::to_string(place));
            ShowTeam(*row.Owner(), *team);
        },
        true);
    // Done after the rows are filled, so that the position suits the new content and not the
    // former list.
    Find<ScrollView>("offset/Scroll View")->ResetPosition();
}

void TeamBattleJoinView::ClickSelectBtnEvent() const
{
    SceneObject* const list = Find("offset/Target/selectList");
    list->SetActive(!list->IsActive());
    // Read after the switch: an inactive list has just been closed, and its entries need no
    // filling.
    if (!list->IsActive())
    {
        return;
    }
    // The entry for all comes first and doesn't depend on the player's data. With the keys "1" and
    // "2" in enimyMap there are three entries; without the data there is this one alone.
    std::vector<std::string> difficulties{TeamBattleJoinLogic::AllDifficulties};
    if (const auto player = UserTeamBattleDataHolder::Instance().get())
    {
        for (const auto& [hardId, monster] : player->enimyMap)
        {
            difficulties.push_back(hardId);
        }
    }
    // The template is an entry of the list itself, unlike the team rows, whose template comes from
    // UIPoolManager.
    UITableExtension::UpdateContainer<Widget>(UIUtility::Find<Grid>(*list, "Scroll View/Grid"), difficulties,
                                              UIUtility::Find(*list, "Scroll View/Grid/target_0"),
                                              [](const std::string& hardId, const Widget& entry, int32_t place)
                                              {
                                                  entry.Owner()->SetName("target_" + std::to_string(place));
                                                  // Filled at each opening, so the locks and the mark
                                                  // follow the player's present level and choice.
                                                  ShowTarget(*entry.Owner(), hardId);
                                              });
    UIUtility::Find<ScrollView>(*list, "Scroll View")->ResetPosition();
}
