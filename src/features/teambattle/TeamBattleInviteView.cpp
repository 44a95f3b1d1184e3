/*
 * Draws the invitation screen from the state of TeamBattleInviteLogic and passes taps back to it.
 * The view keeps no choice of its own: a tab sets the type in the logic, which calls UpdateView
 * again. UpdateView then shows either the list of people or the panel for the world. Cooldowns are
 * read anew at each drawing, so buttons change only when something redraws the view.
 */
#include "teambattle/TeamBattleInviteView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/Toggle.h"
#include "hero/RoleMgr.h"
#include "teambattle/TeamBattleDifficulty.h"
#include "teambattle/TeamBattleInviteLogic.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIMsgTips.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <utility>

COMPONENT_TYPE(TeamBattleInviteView) {}

namespace
{

constexpr const char* InviteRow = "Assets/Prefab/UI/MainCity/TeamBattle/Part_InvitationItems.prefab";

// Pairs each tab with its type, both for the taps and for marking the chosen tab, so a new tab has
// to be added here.
constexpr std::pair<const char*, TeamBattleInvitType> InviteTabs[] = {
    {"offset/LeftButtonList/BtnFriend", TeamBattleInvitType::FirendInvite},
    {"offset/LeftButtonList/BtnGroup", TeamBattleInvitType::GroupMemberInvite},
    {"offset/LeftButtonList/BtnWrold", TeamBattleInvitType::WorldInvite}};

void SayTooOften()
{
    UIMsgTips::Show(TextKey::InvitedTooOften);
}

void ShowPerson(engine::SceneObject& row, const Invitee& person)
{
    // Asked once for the whole row, so that the label and the button can't disagree.
    const bool isWaiting = TeamBattleInviteLogic::Instance().CheckInviteInCD(person.userId);
    UIUtility::SetText(row, "BtnEnsure/Label", Text(isWaiting ? TextKey::InvitationIsCoolingDown : TextKey::Invite));
    // While the cooldown runs, the light button is hidden and the normal one is left to take the
    // tap, which just tells the player to wait.
    UIUtility::Find(row, "BtnEnsure/light")->SetActive(!isWaiting);
    // The click keeps its own copy of the id, since it can come long after this reference to the
    // person has ended.
    UIUtility::SetClick(row, "BtnEnsure/light", [id = person.userId] { TeamBattleInviteLogic::ClickInviteBtn(id); });
    UIUtility::SetClick(row, "BtnEnsure/normal", SayTooOften);
    UIUtility::SetText(row, "Head/Level", "LV." + std::to_string(person.level));
    UIUtility::Find<engine::Sprite>(row, "Head/CareerIcon")
        ->SetSpriteName(RoleMgr::GetJobSpriteName(static_cast<eCareerType>(person.career)));
    GameUtil::LoadHeadIconByTempID(UIUtility::Find(row, "Head/Icon"), person.headImage);
    SpriteUtil::SetHeadFrameImage(UIUtility::Find<engine::Sprite>(row, "Head/Quality"), person.headbox);
    // Names are written by players, so they are escaped before the label gets them. The numbers
    // need no such care.
    UIUtility::SetText(row, "Name", engine::Label::Escape(person.name));
    UIUtility::SetText(row, "Fighting/num", std::to_string(person.fighting));
}

} // namespace

void TeamBattleInviteView::InitViewProperty()
{
    SetPopupViewProperty();
    Property().showMode = UIViewShowMode::DoNothing;
}

void TeamBattleInviteView::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
    for (const auto& [tab, type] : InviteTabs)
    {
        // SetInviteType redraws the open view itself, so nothing more is to be done here. The type
        // is copied because the binding ends with the loop.
        OnClick(tab, [type = type] { TeamBattleInviteLogic::Instance().SetInviteType(type); });
    }
    OnClick("offset/WorldInfo/BtnSendOut",
            [this]
            {
                // The input is read at the tap, so what is sent is what stands there at that
                // moment.
                const std::string text = Find<TextInput>("offset/WorldInfo/Input")->Value();
                TeamBattleInviteLogic::Instance().ClickWorldInviteBtnEvent(text);
            });
    OnClick("offset/WorldInfo/BtnSendOutGray", SayTooOften);
}

void TeamBattleInviteView::UpdateView() const
{
    const TeamBattleInviteLogic& logic = TeamBattleInviteLogic::Instance();
    const TeamBattleInvitType shown = logic.CurInviteType();
    for (const auto& [tab, type] : InviteTabs)
    {
        // At most one tab matches; with the type None all of them are off.
        Find<Toggle>(tab)->SetValue(type == shown);
    }
    const bool isWorld = shown == TeamBattleInvitType::WorldInvite;
    Find("offset/Scroll View")->SetActive(!isWorld);
    Find("offset/WorldInfo")->SetActive(isWorld);
    // The world has to be ruled out first, because People() gives the friends for that type as
    // well.
    Find("offset/Nobody")->SetActive(!isWorld && logic.People().empty());
    isWorld ? ShowWorldInviteView() : ShowPeople();
}

void TeamBattleInviteView::ShowPeople() const
{
    const TeamBattleInviteLogic& logic = TeamBattleInviteLogic::Instance();
    const bool isGuild = logic.CurInviteType() == TeamBattleInvitType::GroupMemberInvite;
    // The text is set even when there are people, as UpdateView alone decides whether the label is
    // seen.
    Find<Label>("offset/Nobody")->SetText(Text(isGuild ? TextKey::NoMemberToInvite : TextKey::NoFriendToInvite));
    UITableExtension::UpdateContainer<Widget>(
        Find<Grid>("offset/Scroll View/Table"), logic.People(), UIPoolManager::Instance().GetUITemplate(InviteRow, Id),
        [](const Invitee& person, const Widget& row, int32_t place)
        {
            // The place goes into the object's name, which tells the rows apart.
            row.Owner()->SetName("Part_InvitationItems_" + std::to_string(place));
            ShowPerson(*row.Owner(), person);
        },
        true);
}

void TeamBattleInviteView::ShowWorldInviteView() const
{
    const TeamBattleInviteLogic& logic = TeamBattleInviteLogic::Instance();
    // The call names the boss and the lowest level of the difficulty the screen was opened for.
    Find<Label>("offset/WorldInfo/Message")
        ->SetText(FormatText(Text(TextKey::TeamBattleCall), TeamBattleDifficulty::BossName(logic.HardID()),
                             TeamBattleDifficulty::LimitLevel(logic.HardID())));
    const bool isWaiting = logic.IsWorldInviteInCD();
    // Exactly one of the two buttons is active. The grey one takes the tap during the cooldown and
    // sends nothing.
    Find("offset/WorldInfo/BtnSendOut")->SetActive(!isWaiting);
    Find("offset/WorldInfo/BtnSendOutGray")->SetActive(isWaiting);
}
