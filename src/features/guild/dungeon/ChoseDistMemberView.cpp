/*
 * Lets the player choose which guild member gets an item of loot. Chose remembers chapter and item
 * in the singleton and asks the server for the members; the reply opens the window, where a click
 * on a row leads to a question and then to the request that gives the item away. That request and
 * the refresh after it read chapter and item from the singleton again, so Chose has to come first.
 * Once the item is given, the members are asked for anew and an open window is filled again.
 */
#include "guild/dungeon/ChoseDistMemberView.h"

#include "core/ScriptOverride.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "guild/dungeon/GrowingBar.h"
#include "guild/dungeon/NetMsg_GroupCopy.h"
#include "protocol/GroupCopyAdmin/GroupCopyAdmin.pb.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/Format.h"

using GroupCopyAdmin::MemberDamageInfo;
using GroupCopyAdmin::MemberInfo;
using UIUtility::Find;
using UIUtility::SetText;

COMPONENT_TYPE(ChoseDistMemberView) {}
COMPONENT_TYPE(ChoseDistMemberItem) {}

// --- who gets it

void ChoseDistMemberLogic::Chose(const std::string& chaterID, int32_t itemID)
{
    SCRIPT_OVERRIDE("ChoseDistMemberLogic", "Chose", chaterID, itemID);
    // Stored before the request is built, because FillItem reads both from the instance.
    Instance().chaterID = chaterID;
    Instance().itemID = itemID;
    AskForMembers(Show);
}

void ChoseDistMemberLogic::refreshView()
{
    SCRIPT_OVERRIDE("ChoseDistMemberLogic", "refreshView");
    AskForMembers(
        [](const MemberDamageInfo& members)
        {
            if (UIManager::Instance().IsOnShowing(ChoseDistMemberView::Id)) // and not closed meanwhile
            {
                Show(members);
            }
            // Stands outside the check: the item has been given even if the window was closed
            // before the new list came.
            UIMsgTips::Show(TextKey::LootIsGiven);
        });
}

void ChoseDistMemberLogic::AskForMembers(std::function<void(const MemberDamageInfo&)> onAnswer)
{
    auto request = NetMsg_GroupCopyAdmin::getCommonReqMsg(GroupCopyAdmin::GET_CHATER_DAMAGE);
    Instance().FillItem(*request.mutable_damagereqmsg());
    // The members are a part of the reply and are passed by reference, so a receiver that keeps
    // them has to copy them, as Show does.
    NetMsg_GroupCopyAdmin::Send(std::move(request),
                                [onAnswer = std::move(onAnswer)](const GroupCopyAdmin::GroupCopyAdminComRspMsg& reply)
                                { onAnswer(reply.damageinfo()); });
}

void ChoseDistMemberLogic::Show(const MemberDamageInfo& members)
{
    UIManager::Instance().ShowView<ChoseDistMemberView>({.data = std::make_shared<const MemberDamageInfo>(members)});
}

// The question for the members and the choice of one name the item through the same message, so
// both are filled here and can't differ.
void ChoseDistMemberLogic::FillItem(GroupCopyAdmin::ChaterDamageReqMsg& data) const
{
    data.set_mapid(chaterID);
    data.set_itemid(itemID);
}

void ChoseDistMemberLogic::GiveTo(const MemberInfo& member)
{
    // Members who can't have the item are listed too, and their rows take clicks like the others.
    // The click ends here, before a question is asked.
    if (!member.candist())
    {
        return UIMsgTips::Show(TextKey::MemberCantHaveLoot);
    }
    // An item that isn't in the table leaves its name empty in the question; the choice still
    // works, since it goes by id.
    const auto item = ItemCfgHelper::GetConfig(Instance().itemID);
    const std::string question =
        FormatText(Text(TextKey::AskToGiveLoot), item ? item->name : "", engine::Label::Escape(member.rolename()));
    // Only the id is captured, as a copy, because the answer comes after this call, when the
    // member may be gone. Chapter and item are read when the player agrees, not when he is asked.
    UIMsgBox::Ask(question, [id = member.useid()] { Instance().SendApplyMsg(id); });
}

void ChoseDistMemberLogic::SendApplyMsg(const std::string& member) const
{
    auto request = NetMsg_GroupCopyAdmin::getCommonReqMsg(GroupCopyAdmin::CHOSE_DIST_ROLE);
    FillItem(*request.mutable_chosedistreward()->mutable_itemdata());
    request.mutable_chosedistreward()->set_roleid(member);
    // The reply to the choice starts the refresh, so the list asked for next is from after the
    // choice.
    NetMsg_GroupCopyAdmin::Send(std::move(request), refreshView);
}

// --- the window

void ChoseDistMemberView::OnBindViewElements()
{
    OnClick("closeBtn", [this] { Close(); });
}

void ChoseDistMemberView::InitData(const ViewData& data)
{
    const Data read = Read<Data>(data);
    // Without data this is an empty message, and both sections below are hidden.
    const MemberDamageInfo members = read ? *read : MemberDamageInfo();
    ShowMembers("Scroll View/ItemContainTable/Apply", members.applyrolelist());
    ShowMembers("Scroll View/ItemContainTable/UnApply", members.unapplyrolelist());
    // Comes after both sections are filled or hidden, since that decides how much room each takes.
    // The scroll position is reset last, on the finished layout.
    Find<Table>("Scroll View/ItemContainTable")->LayOutNow();
    Find<ScrollView>("Scroll View")->ResetPosition();
}

template <class Members>
void ChoseDistMemberView::ShowMembers(const std::string& section, const Members& members) const
{
    Find(section)->SetActive(!members.empty());
    // The first member's damage is the full bar, so the list is expected with the highest damage
    // first. Each section has a scale of its own: a full bar among the applicants may stand for
    // less than a full bar among the others.
    const int64_t best = members.empty() ? 0 : members[0].damage();
    UITableExtension::UpdateContainer<ChoseDistMemberItem>(
        Find<Table>(section + "/Table"), members,
        UIPoolManager::Instance().GetUITemplate("Assets/Prefab/UI/MainCity/GuildDungeon/Part_Fenpeishenqing.prefab",
                                                Id),
        [best](const MemberInfo& member, const ChoseDistMemberItem& row) { row.UpdateItem(member, best); }, true);
}

// Fills one row. With a best of 200000, a member who did 50000 shows 50,000 and a bar that grows
// to 0.25.
void ChoseDistMemberItem::UpdateItem(const MemberInfo& member, int64_t bestDamage) const
{
    engine::SceneObject& row = *Owner();
    Find<engine::Picture>(row, "item/Item/Texture")->SetMainTexture(SpriteUtil::GetHeadImageTexture(member.headicon()));
    SpriteUtil::SetHeadFrameImage(Find<engine::Sprite>(row, "item/Item/Sprite"), member.headbox());
    // Escaped so that a role name isn't read as label markup, like the colour code put around it
    // in the next line.
    const std::string name = engine::Label::Escape(member.rolename());
    SetText(row, "item/Item/Name", member.candist() ? name : FormatText("[ff0000]{0}[-]", name));
    SetText(row, "item/Item/Level/Lv", std::to_string(member.lv()));

    // Keeps the division below from a best of 0. Zero damage also needs its own text, since the #
    // places of the pattern print nothing for it.
    const bool hasFought = bestDamage != 0 && member.damage() != 0;
    SetText(row, "item/Item/Tips/Damage", hasFought ? FormatText("{0:###,###}", member.damage()) : "0");
    const float share = hasFought ? static_cast<float>(member.damage()) / static_cast<float>(bestDamage) : 0;
    // GetOrAdd keeps a row at one bar even when it is filled a second time.
    Find(row, "item/Progress")->GetOrAdd<GrowingBar>()->GrowTo(share, {.step = 0.1f, .seconds = 0.03f});
    // The member is captured as a copy: the list he comes from is local to InitData and gone when
    // the row is clicked.
    UIUtility::SetClick(row, "", [member] { ChoseDistMemberLogic::GiveTo(member); });
}
