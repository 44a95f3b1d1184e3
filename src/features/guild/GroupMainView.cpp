/*
 * Draws the guild's hall and ties its buttons to GroupMainLogic. Two kinds of drawing have to be
 * kept apart: UpdateDataAndUI draws everything and ends the editing of the announcement, while a
 * sync of the guild or its members only calls ShowGuild, which leaves the typing alone. The
 * figures come from the data holders at the time of drawing. When the player turns out to have no
 * guild any more, the members' windows are closed and the hall after them.
 */
#include "guild/GroupMainView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/TextInput.h"
#include "functional/AsynUITask.h"
#include "guild/GroupBaseDataHolder.h"
#include "guild/GroupMemberDataHolder.h"
#include "guild/GroupUtil.h"
#include "net/DataSynHelper.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "tables/Group/GroupCfgHelper.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/GameUtil.h"
#include "util/Format.h"
#include "util/TimeUtil.h"

COMPONENT_TYPE(GroupMainView) {}

namespace
{

constexpr const char* DonateButton = "offset/RightPanel/BtnList/BtnDonate";
constexpr const char* ManageButton = "offset/LeftPanel/BtnManage";
constexpr const char* AnnouncementInput = "offset/RightPanel/Notice/Input";

// Read twice: AfterShowView subscribes to each type, and SetRedPointState finds the button for it.
// A new red point needs only a line here, provided that its button has a child named "HotPoint".
constexpr std::pair<RedPointType, const char*> RedPoints[] = {
    {RedPointType::GROUP_WINDOW_SKILL_LEARN, "offset/RightPanel/BtnList/BtnStudy"},
    {RedPointType::GROUP_WINDOW_MANAGER, ManageButton},
    {RedPointType::GROUP_SECRET_ENTRY, "offset/RightPanel/BtnList/BtnSecret"},
};

// OnBindViewElements ties each path to its handler, so a button that merely calls a function
// without arguments needs nothing but a line here.
constexpr std::pair<const char*, void (*)()> Doors[] = {
    {"offset/LeftPanel/GroupDetails/BtnCheckMember", GroupMainLogic::MemberCheckHandler},
    {"offset/LeftPanel/BtnLog", GroupMainLogic::LogHandler},
    {ManageButton, GroupMainLogic::ManageHandler},
    {"offset/LeftPanel/BtnSignOut", GroupMainLogic::LeaveBtnHandler},
    {DonateButton, GroupMainLogic::DonateHandler},
    {"offset/RightPanel/BtnList/BtnStudy", GroupMainLogic::SkillLearnHandler},
    {"offset/RightPanel/BtnList/BtnDelevelop", GroupMainLogic::SkillDisscussHandler},
    {"offset/RightPanel/BtnList/BtnStore", GroupMainLogic::StoreBtnHandler},
    {"offset/RightPanel/BtnList/BtnCompetition", GroupMainLogic::GFightBtnHandler},
    {"offset/RightPanel/BtnList/BtnCopy", GroupMainLogic::GuildCopyHandler},
    {"offset/RightPanel/BtnList/BtnSecret", GroupMainLogic::GuildSecretHandler},
};

/// What the doors open, with what opens from there; the latter first.
constexpr ViewID MembersWindows[] = {
    ViewID::GuildModifyIcon,
    ViewID::GuildModifyName,
    ViewID::GuildSettingView,
    ViewID::GuildDonateView,
    ViewID::GroupSkillView,
    ViewID::GuildLog,
    ViewID::GroupRankView,
    ViewID::UI_GuildMemberView,
    // the dungeon's
    ViewID::GroupCopyPriceApplyView,
    ViewID::GroupCopyRewardDistView,
    ViewID::GroupCopyRewardDistLogView,
    ViewID::GroupCopyDropView,
    ViewID::GroupCopyGoResetButton,
    ViewID::GroupCopyRule,
    ViewID::GroupCopyMainView,
};

/// For a player whose guild has ended, or who was sent away.
void CloseAllOfTheGuild()
{
    // Goes in the order of the list, so a window closes before the one it was opened from. The
    // hall, from which the others start, is closed last.
    for (const ViewID window : MembersWindows)
    {
        if (UIManager::Instance().IsOnShowing(window))
        {
            UIManager::Instance().CloseView(window);
        }
    }
    GroupMainLogic::HideGroupView();
}

} // namespace

void GroupMainView::OnBindViewElements()
{
    autoRefreshWhenActive = false; // a box that closes over it must not end the typing
    for (const auto& [path, open] : Doors)
    {
        OnClick(path, open);
    }
    OnClick("offset/RightPanel/Notice/BtnRevise",
            [this]
            {
                // The check tells the player itself when he may not, so there is nothing to do
                // otherwise.
                if (GroupMainLogic::CanModifyAnnouncement())
                {
                    const auto guild = GroupBaseDataHolder::Instance().get();
                    // Typing starts from the stored announcement, unescaped, unlike the label:
                    // what is edited here is sent back as it stands, and escaped text would be
                    // stored that way.
                    Find<TextInput>(AnnouncementInput)->SetValue(guild ? guild->announcement : "");
                    EditAnnouncement(true);
                }
            });
    // Nothing is restored by hand: the redraw this causes hides the input, and the next edit fills
    // it from the record again.
    OnClick("offset/RightPanel/Notice/cancelInput", GroupMainLogic::CancelAnnouncementModify);
    // The text is read at the click, so it is what the player has typed by then.
    OnClick("offset/RightPanel/Notice/confirmInput",
            [this] { GroupMainLogic::ModifyAnnouncementHandler(Find<TextInput>(AnnouncementInput)->Value()); });
}

void GroupMainView::AfterShowView()
{
    for (const auto& [type, path] : RedPoints)
    {
        // All types share one handler, which tells them apart by the node's type.
        RedPointManager::Instance().AddRedPointEvent(type, this,
                                                     [this](const RedPointNode& node) { SetRedPointState(node); });
    }
    // Whatever other members do; it leaves an announcement that is being typed.
    untilHidden += DataSynHelper::WhenSynced<GroupBaseDataHolder, GroupMemberDataHolder>(
        [this] { UserGroupDataHolder::Instance().hasGroup() ? ShowGuild() : CloseAllOfTheGuild(); });
    untilHidden += MultiTasks::AsynUITask::Run(
        []
        {
            if (!UserGroupDataHolder::Instance().hasGroup()) // he was sent away while something covered the hall
            {
                CloseAllOfTheGuild();
            }
        });
}

void GroupMainView::SetRedPointState(const RedPointNode& node)
{
    // A type that isn't in the table changes nothing.
    for (const auto& [type, path] : RedPoints)
    {
        if (type == node.GetNodeType())
        {
            Find(std::string(path) + "/HotPoint")->SetActive(node.IsShow());
        }
    }
}

// --- drawing

void GroupMainView::UpdateDataAndUI(const GroupMainViewData&)
{
    // The data passed in isn't used: it only says that it is time to draw.
    ShowGuild();
    ShowDonateTime();
    // This belongs here and not in ShowGuild, which also runs whenever another member changes
    // something and would then cut off the typing.
    EditAnnouncement(false);
}

void GroupMainView::ShowGuild()
{
    const auto guild = GroupBaseDataHolder::Instance().get();
    // Until the guild's record is there, the labels and the own post stay as they are.
    if (!guild)
    {
        return;
    }
    const int32_t neededExp = GroupCfgHelper::getMaxExp(guild->groupLevel);
    const int32_t mostMembers = GroupCfgHelper::getMaxMemberNum(guild->groupLevel);
    const size_t members = GroupMemberDataHolder::Instance().getList().size();
    // The guild's name and announcement are free text and are escaped before they go into a label.
    // The paths leave out "offset/", which the loop puts in front.
    const std::pair<const char*, std::string> texts[] = {
        {"LeftPanel/GroupHead/Name", Label::Escape(guild->groupName)},
        {"LeftPanel/GroupDetails/Number", guild->id},
        {"LeftPanel/GroupDetails/Grade", std::to_string(guild->groupLevel)},
        {"LeftPanel/GroupDetails/Member", FormatText("{0}/{1}", members, mostMembers)},
        {"LeftPanel/GroupDetails/ExpProgress/Num", FormatText("{0}/{1}", guild->groupExp, neededExp)},
        {"LeftPanel/GroupDetails/Material", std::to_string(guild->supplies)},
        {"RightPanel/Notice/Scroll View/LblContent", Label::Escape(guild->announcement)},
    };
    for (const auto& [path, text] : texts)
    {
        Find<Label>(std::string("offset/") + path)->SetText(text);
    }
    // 250 of 1000 points fill a quarter of the bar. Without the casts the whole-number division
    // would give 0 until the level is full, and a level that needs no points gives 0 instead of a
    // division by zero.
    Find<ProgressBar>("offset/LeftPanel/GroupDetails/ExpProgress")
        ->SetValue(neededExp > 0 ? static_cast<float>(guild->groupExp) / static_cast<float>(neededExp) : 0);
    Find<Picture>("offset/LeftPanel/GroupHead/Icon")->SetMainTexture(GroupUtil::LoadGroupIcon(guild->iconId));
    ShowOwnPost();
}

void GroupMainView::ShowOwnPost()
{
    const auto self = GroupMemberDataHolder::Instance().getSelf();
    // The own record may be missing while the guild's is there; the post and both buttons then
    // keep their state.
    if (!self)
    {
        return;
    }
    Find<Label>("offset/LeftPanel/GroupDetails/Position")
        ->SetText(ChineseCfgHelper::Instance().GetString(FormatText("Guild_pos_{0}", self->post)));
    // Leaders and their assistants see the manage button, the others the one for leaving, so
    // exactly one of the two is shown.
    const bool isLeading = self->post == groupproto::LEADER || self->post == groupproto::ASSISTANT_LEADER;
    Find(ManageButton)->SetActive(isLeading);
    Find("offset/LeftPanel/BtnSignOut")->SetActive(!isLeading);
}

// Draws the donate button with the time a new member still has to wait, and calls itself again
// through a task while any is left. Each call works the rest out from the server's time instead of
// counting down, so a late or missed call doesn't make the time wrong.
void GroupMainView::ShowDonateTime()
{
    // Not grey: the button still tells how long it will take.
    constexpr engine::Color Waiting{1, 0, 1, 80 / 255.0f};
    m_countdown.Run();
    const auto rules = GroupBaseCfgHelper::Instance().getBaseCfg();
    const auto self = UserGroupDataHolder::Instance().get();
    // Whole seconds, rounded down: 3599.5 seconds after joining count as 3599, and of a wait of
    // 3600 one is still left. The button thus doesn't look open before CanOpenDonateView lets the
    // player through.
    const int64_t since = self ? (TimeUtil::GetServerTime() - self->joinTime) / TimeUtil::ONE_SECOND_MILLIS : 0;
    const int64_t left = rules && rules->canDonateCoolingTime > 0 ? rules->canDonateCoolingTime - since : 0;
    GameUtil::GrayBtn(Find<Button>(DonateButton), left > 0, Waiting);
    Find<Label>(std::string(DonateButton) + "/time")->SetText(left > 0 ? TimeUtil::GetCDTime(left) : "");
    // No further task is added once the wait is over, so the countdown ends by itself.
    if (left > 0)
    {
        m_countdown += MultiTasks::AsynUITask::Run(this, 1, [this] { ShowDonateTime(); });
    }
}

// Swaps the parts for typing with those for reading, so one set is hidden whenever the other
// shows. It changes only what is visible; the input has to be given its text by the caller.
void GroupMainView::EditAnnouncement(bool isEditing)
{
    for (const char* const part : {"Input", "cancelInput", "confirmInput"})
    {
        Find(std::string("offset/RightPanel/Notice/") + part)->SetActive(isEditing);
    }
    for (const char* const part : {"Scroll View", "BtnRevise"})
    {
        Find(std::string("offset/RightPanel/Notice/") + part)->SetActive(!isEditing);
    }
}
