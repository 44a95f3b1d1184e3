/*
 * Draws the invitation, the list of members to choose from, and the rows of that list. All choices
 * live in GroupSecretInviteLogic: buttons and rows call it, and it calls UpdateView on the open
 * screen. The invitation hands over its text only when the player confirms. The detail list
 * changes the shared choice at each tick, and its confirm button has the invitation redrawn.
 */
#include "guild/secretrealm/GroupSecretInviteView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/TextInput.h"
#include "guild/secretrealm/GroupSecretInviteLogic.h"
#include "guild/secretrealm/GroupSecretUtil.h"
#include "net/DataSynHelper.h"
#include "tables/GroupSecret/GroupSecretResourceCfg.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIMsgTips.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/Format.h"

using engine::Label;

COMPONENT_TYPE(GroupSecretInviteView) {}
COMPONENT_TYPE(GroupSecretInviteDetailView) {}
COMPONENT_TYPE(GroupSecretInviteItem) {}

// --- the invitation

/// Without any words of his own the player sends those that stand there.
void GroupSecretInviteView::OnBindViewElements()
{
    Find<TextInput>("offset/input")->SetPlaceholder(Text(TextKey::DefendWithMe));
    OnClick("offset/btn_xiugai", [] { GroupSecretInviteLogic::ShowDetailView(); });
    OnClick("offset/btn_cancel", [this] { Close(); });
    OnClick("offset/btn_queding",
            [this]
            {
                // The words go to the logic first, since the request reads them from there.
                // Closing comes last because hiding clears the input. It closes even if nobody was
                // chosen and only a tip appeared.
                GroupSecretInviteLogic::Instance().SetUserInput(Find<TextInput>("offset/input")->ShownText());
                GroupSecretInviteLogic::RequestInviteGroupMember();
                Close();
            });
}

void GroupSecretInviteView::OnHideView()
{
    // Emptied so that the next invitation starts with the placeholder again.
    Find<TextInput>("offset/input")->SetValue("");
}

static std::string Summary()
{
    const GroupSecretInviteLogic& logic = GroupSecretInviteLogic::Instance();
    const auto chosen = logic.SelectedMembers();
    // Counts from the end, so 1 is the one chosen last. It needs at least that many members, and
    // is therefore called only after the check for none.
    const auto name = [&chosen](size_t fromEnd) { return Label::Escape(chosen[chosen.size() - fromEnd]->name); };
    if (chosen.empty())
    {
        return Text(TextKey::NoMemberChosen);
    }
    // Must follow the check for none, as an empty guild list would count as all chosen.
    if (logic.IsAllMemberSelected())
    {
        return Text(TextKey::AllMembers);
    }
    // With A, B and C chosen out of more members, the text gets B, C and 3.
    return chosen.size() == 1 ? FormatText(Text(TextKey::OneMember), name(1))
                              : FormatText(Text(TextKey::SomeMembers), name(2), name(1), chosen.size());
}

void GroupSecretInviteView::UpdateView() const
{
    const auto realm = GroupSecretInviteLogic::Instance().SecretInfo();
    const auto resource = realm ? GroupSecretResourceCfgHelper::Instance().GetCfgCatchException(realm->cfgId) : nullptr;
    // Without a realm or its resource the name and icon stay as they were, but the summary is
    // still written.
    if (resource)
    {
        Find<Label>("offset/SecretName")->SetText(FormatText("【{0}】", resource->name));
        GroupSecretUtil::ChooseIconWithResourceCfg(*Find<Sprite>("offset/CurResSprite"), *resource);
    }
    Find<Label>("offset/InviteMembers")->SetText(Summary());
}

// --- whom to ask

void GroupSecretInviteDetailView::OnBindViewElements()
{
    OnClick("offset/btn_AllChoice", [] { GroupSecretInviteLogic::SelectAll(); });
    OnClick("offset/btn_clear", [] { GroupSecretInviteLogic::ClearSelected(); });
    OnClick("offset/Btn_Close", [this] { Close(); });
    OnClick("offset/btn_queren",
            [this]
            {
                // The ticks are already stored, so confirming only redraws the invitation. With
                // nobody left to ask, the list stays open.
                if (GroupSecretInviteLogic::Instance().SelectedMembers().empty())
                {
                    return UIMsgTips::Show(TextKey::ChooseMembersFirst);
                }
                GroupSecretInviteLogic::FireData();
                Close();
            });
}

void GroupSecretInviteDetailView::OnShowView()
{
    // Members may come and go while the list is open, so each sync of the guild's members redraws
    // rows and count.
    untilHidden +=
        DataSynHelper::WhenSynced<GroupMemberDataHolder>([] { GroupSecretInviteLogic::FireDataForDetailView(); });
}

void GroupSecretInviteDetailView::UpdateView() const
{
    const GroupSecretInviteLogic& logic = GroupSecretInviteLogic::Instance();
    UITableExtension::UpdateContainer<GroupSecretInviteItem>(
        Find<Grid>("offset/ScrollView/Grid"), GroupSecretInviteLogic::GetGroupMembers(),
        UIPoolManager::Instance().GetUITemplate("Assets/Prefab/UI/MainCity/GroupSecret/Part_InvitationItem.prefab", Id),
        [&logic](const auto& member, GroupSecretInviteItem& row) { row.UpdateView(member, logic.IsSelected(*member)); },
        true);
    // Counts the members still found, not the stored ids, so the number fits what would be sent.
    Find<Label>("offset/CurrentHasChoice")
        ->SetText(FormatText(Text(TextKey::MembersChosen), logic.SelectedMembers().size()));
}

void GroupSecretInviteItem::UpdateView(const std::shared_ptr<const GroupMemberData>& member, bool isChosen)
{
    engine::SceneObject& row = *Owner();
    UIUtility::SetText(row, "Label", Label::Escape(member->name));
    GameUtil::LoadHeadIconByTempID(UIUtility::Find(row, "icon"), member->headId);
    UIUtility::Find(row, "btn_Choice/gou")->SetActive(isChosen);
    // The click carries the state from when the row was drawn. ChooseMember redraws the list,
    // which gives the row a click with the opposite choice; without that, a second click would
    // repeat the first. The captured pointer keeps the member's record alive until then.
    UIUtility::SetClick(row, "btn_Choice",
                        [member, isChosen] { GroupSecretInviteLogic::ChooseMember(!isChosen, *member); });
}
