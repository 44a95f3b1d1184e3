/*
 * Shows one team of the peak arena: its place in the order, its magic and its heroes' heads, and
 * the buttons for swapping it with another team. UpdateWithData fills the item and stores the
 * team's id, then sets the default state. The window that owns the items drives the later states,
 * and the button callbacks it sets here lead back to it.
 */
#include "peakarena/PeakArenaTeamItem.h"

#include "engine/ui/Button.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "hero/widgets/PartRoleHeadIcon.h"
#include "magic/MagicPart.h"
#include "playerdata/GameData.h"
#include "playerdata/tagItemData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/PeakArenaService/TeamRecord.h"
#include "ui/UITableExtension.h"

using engine::SceneObject;
using UIUtility::Find;

COMPONENT_TYPE(PeakArenaTeamItem) {}

const std::string& PeakArenaTeamItem::GetTemplate()
{
    static const std::string path = "Assets/Prefab/UI/MainCity/PeakArena/Part_TeamMessageItem.prefab";
    return path;
}

void PeakArenaTeamItem::SellectedCallback(std::function<void()> callback) const
{
    UIUtility::SetButtonEventDelegate(Find<engine::Button>(*Owner(), "Btn_Switch1"), std::move(callback), false);
}

void PeakArenaTeamItem::ConfirmCallback(std::function<void()> callback) const
{
    UIUtility::SetButtonEventDelegate(Find<engine::Button>(*Owner(), "Btn_Switch2"), std::move(callback), false);
}

void PeakArenaTeamItem::UpdateWithData(const PeakArenaService::TeamRecord& team, int32_t index)
{
    constexpr float HeadScale = 0.6f;
    teamID = team.TeamID();
    // The picture's number counts from 1, so index 0 gives "ect_ChuZhan_01".
    Find<engine::Sprite>(*Owner(), "Array")->SetSpriteName("ect_ChuZhan_0" + std::to_string(index + 1));
    MagicPart::UpdateMagicPartWithMagicItem(GameData::Instance().GetMagicByItemID(team.MagicId()).get(),
                                            *Find(*Owner(), "TeamGO/Magic"), "icon", "GeZi_Kuang", "Level/Label");
    UITableExtension::UpdateContainer<PartRoleHeadIcon>(
        Find<engine::Grid>(*Owner(), "TeamGO/Table"), GetHeros(team.HeroIds()),
        [](SceneObject& table, const auto&) { return PartRoleHeadIcon::CreateHeadIcon(&table); },
        [](const std::shared_ptr<tagRoleData>& hero, PartRoleHeadIcon& head)
        {
            head.SetData(*hero);
            head.SetLevelText(std::to_string(hero->Level())); // more would cover the face
            head.ShowSmall(HeadScale);
        });
    // New data ends a swap that was under way on this item, whatever state it showed before.
    ShowDefault();
}

// An id for which no hero is found is skipped, so the result can be shorter than the ids and its
// positions need not match theirs. The order of those found is kept.
std::vector<std::shared_ptr<tagRoleData>> PeakArenaTeamItem::GetHeros(const std::vector<std::string>& ids)
{
    std::vector<std::shared_ptr<tagRoleData>> heroes;
    for (const std::string& id : ids)
    {
        if (auto hero = GameData::Instance().GetHeroByUUId(id))
        {
            heroes.push_back(std::move(hero));
        }
    }
    return heroes;
}

// --- two teams change places

void PeakArenaTeamItem::ShowDefault() const
{
    // All three parts are set back, since the item may come from the choosing state, moved and
    // dimmed.
    Show(true, false, false);
    MoveTeamTo("State1");
    SetAlpha(1);
}

void PeakArenaTeamItem::ShowSwitchBtn() const
{
    Show(false, true, false);
    MoveTeamTo("State2");
}

// With team 2 chosen, item 2 stays at full alpha without buttons, while items 1 and 3 are dimmed
// to 0.5 and offer the confirm button. Relies on teamID from UpdateWithData, and leaves the team
// where ShowSwitchBtn moved it.
void PeakArenaTeamItem::ShowSelectState(int32_t chosenTeam) const
{
    constexpr float Dimmed = 0.5f;
    const bool isChosen = chosenTeam == teamID;
    Show(false, false, !isChosen);
    SetAlpha(isChosen ? 1 : Dimmed);
}

void PeakArenaTeamItem::Show(bool badge, bool choose, bool confirm) const
{
    Find(*Owner(), "Array")->SetActive(badge);
    Find(*Owner(), "Btn_Switch1")->SetActive(choose);
    Find(*Owner(), "Btn_Switch2")->SetActive(confirm);
}

void PeakArenaTeamItem::MoveTeamTo(const char* marker) const
{
    // The marker in the prefab sets the place, so the layout can be changed there without touching
    // the code.
    Find(*Owner(), "TeamGO")->SetLocalPosition(Find(*Owner(), marker)->LocalPosition());
}

void PeakArenaTeamItem::SetAlpha(float alpha) const
{
    Owner()->Get<engine::Widget>()->SetAlpha(alpha);
}
