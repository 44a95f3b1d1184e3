/*
 * Draws the guild management window and hands its clicks to GroupSettingLogic. FollowClicks
 * connects the buttons and tabs; a new draw comes in through UpdateDataAndUI, which opens the
 * panel of the current tab and fills that one alone. Guild, members and applicants are read from
 * their holders at each draw, while the settings being edited arrive as GroupSettingViewData.
 * Between draws the window remembers the chosen member's id and the guild's declaration as last
 * seen. Choosing another member changes no shared data, so that click redraws the member list
 * directly.
 */
#include "guild/GroupSettingView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/Toggle.h"
#include "guild/GroupBaseDataHolder.h"
#include "guild/GroupCreationLogic.h"
#include "guild/GroupUtil.h"
#include "net/DataSynHelper.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "tables/Group/GroupCfgHelper.h"
#include "tables/Group/GroupFunctionCfg.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/TimeUtil.h"

using UIUtility::SetText;

COMPONENT_TYPE(GroupSettingView) {}

namespace
{

constexpr const char* MemberRow = "Assets/Prefab/UI/MainCity/Guild/Part_ManageMenber.prefab";
constexpr const char* ApplicantRow = "Assets/Prefab/UI/MainCity/Guild/Part_ApplyInfo.prefab";
constexpr float SettingRowHeight = 104;

constexpr const char* DeclarationInput = "offset/settingGO/Label1/NeiRong";
constexpr const char* TitleInput = "offset/emailGO/TitleInput";
constexpr const char* ContentInput = "offset/emailGO/ContentInput";

// One row ties a tab to its toggle and its panel, for the clicks in FollowClicks as well as the
// drawing in UpdateDataAndUI. SettingTab::Invalid has no row, so no panel opens for it.
constexpr struct
{
    SettingTab tab;
    const char* toggle;
    const char* panel;
} SettingTabs[] = {
    {SettingTab::Setting, "offset/AnNiu/shezhi", "offset/settingGO"},
    {SettingTab::Manage, "offset/AnNiu/guanli", "offset/manageGO"},
    {SettingTab::Apply, "offset/AnNiu/shenqing", "offset/applyGO"},
    {SettingTab::Email, "offset/AnNiu/youjian", "offset/emailGO"},
};

// Paths start below "offset/", which FollowClicks puts in front. A handler here must be a plain
// function or a lambda without captures, as the table holds function pointers; buttons that need
// the view's own fields are connected one by one in FollowClicks.
constexpr std::pair<const char*, void (*)()> SettingButtons[] = {
    {"settingGO/UnLevelLabel/Zuo", [] { GroupSettingLogic::ApplyLevelChangeHandler(false); }},
    {"settingGO/UnLevelLabel/You", [] { GroupSettingLogic::ApplyLevelChangeHandler(true); }},
    {"settingGO/TypeLabel/Zuo", [] { GroupSettingLogic::ApplyConditionChangeHandler(false); }},
    {"settingGO/TypeLabel/You", [] { GroupSettingLogic::ApplyConditionChangeHandler(true); }},
    {"settingGO/Icon/iconModifyBtn", GroupCreationLogic::showGroupModifyIconView},
    {"settingGO/Icon/nameModifyBtn", GroupCreationLogic::showGroupModifyNameView},
    {"settingGO/Dissolution", GroupSettingLogic::ClickDissovleBtnEvent},
    {"applyGO/AnNiu/accept", GroupSettingLogic::AcceptAllPlayersHandler},
    {"applyGO/AnNiu/reject", GroupSettingLogic::RejectAllPlayersHandler},
};

/// What can be done with a member.
constexpr struct
{
    const char* button;
    // Looked up in the guild's function table to decide whether the player's post and the guild's
    // level allow the button.
    groupproto::GroupFunction function;
    // Gets the member chosen at the moment of the click, which can be null.
    void (*run)(const GroupSettingLogic::Member&);
} MemberFunctions[] = {
    {"ZhuangRang", groupproto::TRANSFER_LEADER_POST, GroupSettingLogic::TransferLeaderHandler},
    {"Renming", groupproto::NOMINATE_ASSISTANT_LEADER, GroupSettingLogic::AssistantLeaderHandler},
    {"Guanyuan", groupproto::NOMINATE_OFFICEHOLDER, GroupSettingLogic::NominateOfficerHandler},
    {"Quxiao", groupproto::CANCEL_NOMINATE, GroupSettingLogic::CancelNominateHandler},
    {"kickoffBtn", groupproto::KICK_OF_GROUP, GroupSettingLogic::kickOffHandler},
};

std::string FunctionPath(const char* button)
{
    return std::string("offset/manageGO/funcTable/") + button;
}

/// Here a function without posts is nobody's.
bool MayPlayerUse(groupproto::GroupFunction function)
{
    // Own member record, guild and table row can each be missing, for instance before the first
    // sync; the answer is then no. The null checks have to stay in front of the comparisons that
    // read through them.
    const auto self = GroupMemberDataHolder::Instance().getSelf();
    const auto guild = GroupBaseDataHolder::Instance().get();
    const auto row = GroupFunctionCfgHelper::getByKey(function);
    // The needed level itself is enough: with needGroupLevel 3, a guild at level 3 passes and one
    // at level 2 doesn't.
    return self && guild && row && guild->groupLevel >= row->needGroupLevel && !row->postList.empty() &&
           row->Allows(self->post);
}

std::string LevelOf(const MemberRows::Member& member)
{
    return Text(TextKey::Level) + std::to_string(member->level);
}

void FillApplicant(engine::SceneObject& row, const MemberRows::Member& applicant)
{
    // Milliseconds become whole seconds, rounded down: 90,500 ms count as 90.
    const int64_t since = TimeUtil::getTimeSpanToNow(applicant->applyTime) / TimeUtil::ONE_SECOND_MILLIS;
    GameUtil::LoadHeadIconByTempID(UIUtility::Find(row, "Head/Icon"), applicant->headId);
    SetText(row, "Lv", LevelOf(applicant));
    // Names are written by players, so they are escaped before a label gets them as text; the same
    // goes for the guild's name and the members' names below.
    SetText(row, "MingZi", engine::Label::Escape(applicant->name));
    SetText(row, "ZhanLi", std::to_string(applicant->fighting));
    SetText(row, "ShiJian", TimeUtil::GetTimeDesc(since));
    const std::string& id = applicant->userId;
    // The lambdas take their own copy of the id, so a click still has it when the applicant's
    // record has been replaced or dropped.
    UIUtility::SetClick(row, "JieShou", [id] { GroupSettingLogic::AcceptPlayerHandler(id); });
    UIUtility::SetClick(row, "QuXiao", [id] { GroupSettingLogic::RejectPlayerHandler(id); });
}

} // namespace

void GroupSettingView::OnBindViewElements()
{
    // Without the base table the inputs keep the limits they already have; the lists below are set
    // up either way.
    if (const auto rules = GroupBaseCfgHelper::Instance().getBaseCfg())
    {
        Find<TextInput>(DeclarationInput)->characterLimit = rules->declarationCharLimit;
        Find<TextInput>(TitleInput)->characterLimit = rules->groupEmailTitleCharLimit;
        Find<TextInput>(ContentInput)->characterLimit = rules->groupEmailContentCharLimit;
    }
    // Both lists need their row prefab and fill function before ShowMembers or ShowApplicants
    // first hands them records. The member rows go through the view because they mark the chosen
    // one; the applicant rows need nothing from it.
    m_members.Init(*Find<ListView>("offset/manageGO/Scroll View"), Id, MemberRow, SettingRowHeight,
                   [this](SceneObject& row, const MemberRows::Member& member) { FillMember(row, member); });
    m_applicants.Init(*Find<ListView>("offset/applyGO/applyScrollView"), Id, ApplicantRow, SettingRowHeight,
                      FillApplicant);
}

void GroupSettingView::InitReactiveEvents()
{
    OnClose = Clicks("offset/BtnClose");
    // Whatever the field holds now counts as untouched, so the comparison in ShowSettings succeeds
    // at the next draw and puts the guild's text in. This has to run before that draw.
    m_savedDeclaration = Find<TextInput>(DeclarationInput)->Value(); // what was typed last time is gone
}

void GroupSettingView::FollowClicks()
{
    for (const auto& [path, run] : SettingButtons)
    {
        OnClick(std::string("offset/") + path, run);
    }
    // The declaration is read from the field at the click. Level, condition and icon aren't passed
    // along, since their buttons have already reported each change to the logic.
    OnClick("offset/settingGO/QueDing",
            [this] { GroupSettingLogic::SaveConfigHandler(Find<TextInput>(DeclarationInput)->Value()); });
    for (const auto& each : MemberFunctions)
    {
        // The function pointer is copied into the lambda, while the member is looked up at each
        // click, so a choice made after this connection counts.
        OnClick(FunctionPath(each.button), [this, run = each.run] { run(ChosenMember()); });
    }
    const auto clear = [this]
    {
        Find<TextInput>(TitleInput)->SetValue("");
        Find<TextInput>(ContentInput)->SetValue("");
    };
    // Cancel is what empties the two fields; the send button below passes their text on and leaves
    // it standing.
    OnClick("offset/emailGO/cancelBtn", clear);
    OnClick("offset/emailGO/QueDing",
            [this] {
                GroupSettingLogic::SendEmailHandler(Find<TextInput>(TitleInput)->Value(),
                                                    Find<TextInput>(ContentInput)->Value());
            });
    for (const auto& each : SettingTabs)
    {
        // Drawing switches the toggles too: only another tab was the player's doing.
        auto* const toggle = Find<Toggle>(each.toggle);
        UIUtility::SetToggleEventDelegate(toggle,
                                          [this, toggle, tab = each.tab]
                                          {
                                              // A toggle that goes off is ignored. Going from
                                              // Setting to Apply, the Apply toggle is on and
                                              // differs from the stored tab, so the logic is told;
                                              // when the draw that follows sets the same toggle,
                                              // the tabs are equal and nothing more happens.
                                              if (toggle->Value() && tab != DataSample().settingViewTab)
                                              {
                                                  GroupSettingLogic::ToggleSettingViewTab(tab);
                                              }
                                          });
    }
}

void GroupSettingView::AfterShowView()
{
    RedPointManager::Instance().AddRedPointEvent(RedPointType::GROUP_WINDOW_MANAGER_ENTER_GROUP, this,
                                                 [this](const RedPointNode& node) { SetRedPointState(node); });
    // Members, applicants and guild arrive as separate records, and a change in one of them can
    // alter what is on screen. The data is sampled when the callback runs, so the redraw keeps the
    // tab and the unsaved settings of that moment.
    untilHidden += DataSynHelper::WhenSynced<GroupBaseDataHolder, GroupMemberDataHolder, GroupApplyDataHolder>(
        [this] { UpdateDataAndUI(DataSample()); });
}

void GroupSettingView::SetRedPointState(const RedPointNode& node) const
{
    Find("offset/AnNiu/shenqing/HotPoint")->SetActive(node.IsShow());
}

void GroupSettingView::UpdateDataAndUI(const GroupSettingViewData& data)
{
    for (const auto& each : SettingTabs)
    {
        const bool isOpen = each.tab == data.settingViewTab;
        Find(each.panel)->SetActive(isOpen);
        if (isOpen)
        {
            Find<Toggle>(each.toggle)->SetValue(true);
        }
    }
    switch (data.settingViewTab)
    {
    case SettingTab::Manage:
        return ShowMembers();
    case SettingTab::Apply:
        return ShowApplicants();
    case SettingTab::Email:
        return ShowMailTime(data.groupMailCDTime);
    // Takes the Setting tab, and any value without a case of its own.
    default:
        return ShowSettings(data);
    }
}

// --- settings

void GroupSettingView::ShowSettings(const GroupSettingViewData& data)
{
    const std::string panel = "offset/settingGO/";
    if (const auto guild = GroupBaseDataHolder::Instance().get())
    {
        Find<Label>(panel + "NameLabel/GulidLabel")->SetText(Label::Escape(guild->groupName));
        auto* const declaration = Find<TextInput>(DeclarationInput);
        // Keeps a draw from wiping out what the player is typing. If the guild's text was "A" and
        // the field still says "A", a new "B" from the guild replaces it; if the player has typed
        // "C", the field stays "C".
        if (declaration->Value() == m_savedDeclaration)
        {
            declaration->SetValue(guild->declaration);
        }
        // Updated even when the field was left alone. After the player's "C" is saved and comes
        // back as the guild's text, field and saved text match again, and later changes get
        // through.
        m_savedDeclaration = guild->declaration;
    }
    Find<Label>(panel + "UnLevelLabel/Label")->SetText(std::to_string(data.applyLevel));
    Find<Label>(panel + "TypeLabel/Label")->SetText(GroupCfgHelper::Intance().GetValidateStr(data.validateType));
    Find<Picture>(panel + "Icon/Icon")->SetMainTexture(GroupUtil::LoadGroupIcon(data.groupIcon));
    // Until the player's own record is there, leadership can't be told and the button stays as it
    // was.
    if (GroupMemberDataHolder::Instance().getSelf())
    {
        Find(panel + "Dissolution")->SetActive(GroupMemberDataHolder::Instance().isLeader());
    }
}

// --- members

void GroupSettingView::ShowMembers()
{
    const auto& members = GroupMemberDataHolder::Instance().getList();
    // The chosen member may have left or been kicked since the last draw; the choice then falls to
    // the first in the list. This must come before the rows are filled, as FillMember compares
    // each id with m_chosen.
    if (!ChosenMember())
    {
        m_chosen = members.empty() ? "" : members.front()->userId;
    }
    m_members.Show(members);
    ShowFunctions();
}

MemberRows::Member GroupSettingView::ChosenMember() const
{
    return GroupMemberDataHolder::Instance().getByUserId(m_chosen);
}

void GroupSettingView::FillMember(SceneObject& row, const MemberRows::Member& member)
{
    const ChineseCfgHelper& texts = ChineseCfgHelper::Instance();
    GameUtil::LoadHeadIconByTempID(UIUtility::Find(row, "Head/Icon"), member->headId);
    SetText(row, "Head/Lv", LevelOf(member));
    SetText(row, "NameLb", Label::Escape(member->name));
    SetText(row, "ZhiWei", texts.GetString(FormatText("Guild_pos_{0}", member->post)));
    SetText(row, "GongXian", std::to_string(member->totalContribution));
    SetText(row, "ZaiXian",
            (member->isOnline() ? "" : TimeUtil::GetStrTimeBefore(member->logoutTime)) +
                texts.GetString("Guild_online"));
    UIUtility::Find(row, "Target")->SetActive(member->userId == m_chosen);
    UIUtility::SetClick(row, "",
                        [this, id = member->userId]
                        {
                            // std::exchange stores the new id and returns the old one. With "7"
                            // chosen, a click on "9" returns "7" and redraws, moving the mark and
                            // the buttons; a second click on "9" returns "9" and does nothing.
                            if (std::exchange(m_chosen, id) != id)
                            {
                                ShowMembers();
                            }
                        });
}

void GroupSettingView::ShowFunctions() const
{
    const auto member = ChosenMember();
    Find<Label>("offset/manageGO/Chosen")->SetText(member ? Label::Escape(member->name) : "");
    // With nobody chosen this is true, which hides the kick button.
    const bool hasPost = !member || member->post != groupproto::MEMBER;
    for (const auto& each : MemberFunctions)
    {
        // Kicking and cancelling a post exclude each other: a plain member can be kicked, while
        // one with a post must lose it first. The other functions depend on MayPlayerUse alone.
        const bool fits = each.function == groupproto::KICK_OF_GROUP     ? !hasPost
                          : each.function == groupproto::CANCEL_NOMINATE ? hasPost
                                                                         : true;
        Find(FunctionPath(each.button))->SetActive(fits && MayPlayerUse(each.function));
    }
    // Has to follow the loop, since the buttons' visibility has just changed and the grid places
    // them by it.
    Find<Grid>("offset/manageGO/funcTable")->LayOutNow();
}

// --- applicants and mail

void GroupSettingView::ShowApplicants()
{
    const auto guild = GroupBaseDataHolder::Instance().get();
    // Members against room, such as "12/30", so that whoever accepts applicants sees how many
    // still fit. Without a guild record the maximum is asked for level 0.
    Find<Label>("offset/applyGO/Label4/Label")
        ->SetText(FormatText("{0}/{1}", GroupMemberDataHolder::Instance().getList().size(),
                             GroupCfgHelper::getMaxMemberNum(guild ? guild->groupLevel : 0)));
    m_applicants.Show(GroupApplyDataHolder::Instance().getList());
}

void GroupSettingView::ShowMailTime(int32_t seconds) const
{
    // At 0 the label still shows, with a time of zero; at -1 it is hidden, and the text is made
    // from 0 so that no negative time is formatted.
    Find("offset/emailGO/EmailCD")->SetActive(seconds >= 0);
    Find<Label>("offset/emailGO/EmailCD")->SetText(TimeUtil::GetCDTime(std::max(seconds, 0)));
}
