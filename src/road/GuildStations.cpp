/*
 * Covers the guild in four stations: donating, leading, learning a skill and founding another
 * guild. Small helpers read contribution, posts and skill levels from the data, and the routines
 * wait on them after clicks that change something. Most routines enter and leave the same way,
 * through BtnSwitch and BtnGroup. Leading needs the player to be leader, and the last station
 * gives up that lead and gets it back.
 */
#include "guild/GroupMemberDataHolder.h"
#include "guild/GroupSkillCell.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "road/Station.h"

#include <algorithm>

using engine::Routine;

namespace
{

// The player's contribution, or 0 while there is no guild data for him.
int32_t Contribution()
{
    const auto player = UserGroupDataHolder::Instance().get();
    return player ? player->contribution : 0;
}

Routine Donate(Traveller& player)
{
    const int32_t before = Contribution();
    co_await player.Click("BtnSwitch");
    co_await player.Click("BtnGroup");
    co_await player.Click("UI_GuildMain/offset/RightPanel/BtnList/BtnDonate");
    co_await player.Click("UI_GuildDonate/offset/Grid/GroupDonateItemScript_0/JiaRu");
    co_await player.See("contribution for the first donation", [=] { return Contribution() > before; });
    // A second starting point, so that the second donation has to prove itself. If contribution
    // goes from 100 to 120 to 140, a comparison with 100 would pass before the second donation had
    // arrived.
    const int32_t between = Contribution();
    co_await player.Click("UI_GuildDonate/offset/Grid/GroupDonateItemScript_0/JiaRu");
    co_await player.See("contribution for the second one", [=] { return Contribution() > between; });
    co_await player.Picture("guild-donations");
    co_await player.Click("UI_GuildDonate/offset/BtnClose");
    co_await player.Click("UI_GuildMain/offset/BtnClose");
    co_await player.Click("BtnSwitch");
}

// Counts members whose post is exactly OFFICEHOLDER, so the leader and plain members are left out.
size_t Officeholders()
{
    return std::ranges::count(GroupMemberDataHolder::Instance().getList(), groupproto::OFFICEHOLDER,
                              [](const auto& member) { return member->post; });
}

/// Accepts whoever has applied; takes an officeholder's post away and gives it back.
Routine LeadTheGuild(Traveller& player)
{
    co_await player.Click("BtnSwitch");
    co_await player.Click("BtnGroup");
    co_await player.Click("UI_GuildMain/offset/LeftPanel/BtnManage");
    co_await player.Click("UI_GuildSetting/offset/AnNiu/shenqing");
    // The station relies on exactly two applications being there; with one or three it would go on
    // waiting.
    co_await player.See("two applicants", [] { return GroupApplyDataHolder::Instance().getList().size() == 2; });
    co_await player.Picture("guild-applicants");
    co_await player.Click("UI_GuildSetting/offset/applyGO/AnNiu/accept");
    co_await player.Click("UI_MsgBox/offset/RightButton");
    // Accepting takes one click for both applicants, so the list has to become empty and not just
    // shorter.
    co_await player.See("no more applicants", [] { return GroupApplyDataHolder::Instance().getList().empty(); });

    co_await player.Click("UI_GuildSetting/offset/AnNiu/guanli");
    co_await player.Click("UI_GuildSetting/offset/manageGO/Scroll View/ContentView/Member_2");
    // Member_2 must be an officeholder now. With none in the guild, before - 1 would wrap round to
    // a huge number, because the count is unsigned.
    const size_t before = Officeholders();
    co_await player.Click("UI_GuildSetting/offset/manageGO/funcTable/Quxiao");
    co_await player.Click("UI_MsgBox/offset/RightButton");
    co_await player.See("one officeholder less", [=] { return Officeholders() == before - 1; });
    co_await player.Click("UI_GuildSetting/offset/manageGO/funcTable/Guanyuan");
    co_await player.Click("UI_MsgBox/offset/RightButton");
    // Giving the post back restores the guild for later stations; from 2 the count goes to 1 and
    // back to 2.
    co_await player.See("as many as before", [=] { return Officeholders() == before; });
    co_await player.Picture("guild-posts");
    co_await player.Click("UI_GuildSetting/offset/BtnClose");
    co_await player.Click("UI_GuildMain/offset/BtnClose");
    co_await player.Click("BtnSwitch");
}

// Level of the first attack skill as one of the two views shows it. The list must not be empty.
int32_t AttackLevel(GroupSkillViewType viewType)
{
    return GroupSkillCell::GetGroupSkillCellList(viewType, groupproto::ATTACK).front().currLevel;
}

Routine LearnASkill(Traveller& player)
{
    co_await player.Click("BtnSwitch");
    co_await player.Click("BtnGroup");
    co_await player.Click("UI_GuildMain/offset/RightPanel/BtnList/BtnDelevelop");
    co_await player.Click("UI_GuildSkill/offset/rightPanel/Button");
    // The leader's research comes first and the study second, each with its own level that must
    // become exactly 1. Without this wait, the study window could open before the research has
    // arrived.
    co_await player.See("a researched skill", [] { return AttackLevel(GroupSkillViewType::DISCUSS) == 1; });
    co_await player.Click("UI_GuildSkill/offset/BtnClose");
    co_await player.Click("UI_GuildMain/offset/RightPanel/BtnList/BtnStudy");
    co_await player.Click("UI_GuildSkill/offset/rightPanel/Button");
    co_await player.See("a studied skill", [] { return AttackLevel(GroupSkillViewType::LEARN) == 1; });
    co_await player.Picture("guild-skills");
    co_await player.Click("UI_GuildSkill/offset/BtnClose");
    co_await player.Click("UI_GuildMain/offset/BtnClose");
    co_await player.Click("BtnSwitch");
}

/// By handing on the lead first, since leaders don't just go. In the end he leads the old guild again.
Routine FoundAnotherGuild(Traveller& player)
{
    const auto guild = [] { return UserGroupDataHolder::Instance().GetGroupId(); };
    // A copy of the id, because the guild data will change to the new guild while this is still
    // needed.
    const std::string old = guild();
    co_await player.Click("BtnSwitch");
    co_await player.Click("BtnGroup");
    co_await player.Click("UI_GuildMain/offset/LeftPanel/BtnManage");
    co_await player.Click("UI_GuildSetting/offset/AnNiu/guanli");
    co_await player.Click("UI_GuildSetting/offset/manageGO/Scroll View/ContentView/Member_1");
    co_await player.Click("UI_GuildSetting/offset/manageGO/funcTable/ZhuangRang");
    co_await player.Click("UI_MsgBox/offset/RightButton");
    // The player can sign out once he no longer leads, so the handover must have arrived first.
    co_await player.See("another leader", [] { return !GroupMemberDataHolder::Instance().isLeader(); });
    co_await player.Click("UI_GuildSetting/offset/BtnClose");
    co_await player.Click("UI_GuildMain/offset/LeftPanel/BtnLog");
    co_await player.Picture("guild-log");
    co_await player.Click("UI_GuildLog/offset/BtnClose");
    co_await player.Click("UI_GuildMain/offset/LeftPanel/BtnSignOut");
    co_await player.Click("UI_MsgBox/offset/RightButton");

    // BtnSwitch isn't clicked here, as it hasn't been touched since the routine began.
    co_await player.Click("BtnGroup");
    co_await player.Picture("guilds-to-join");
    co_await player.Click("UI_GuildCreation/offset/AnNiu/chuanzjian");
    co_await player.Type("UI_GuildCreation/offset/BangPai_2/Label1/input", "逍遥");
    co_await player.Click("UI_GuildCreation/offset/BangPai_2/Label3/ChuangJian");
    // The same name as was typed above; change both together.
    co_await player.See("his own guild", [] { return UserGroupDataHolder::Instance().GetGroupName() == "逍遥"; });
    co_await player.Picture("guild-founded");
    co_await player.Click("UI_GuildMain/offset/BtnClose");
    co_await player.Click("BtnSwitch");

    co_await player.Say("* guild");
    // Capturing by reference is fine here: guild and old live in the coroutine's frame, which
    // lasts while it waits.
    co_await player.See("the old guild", [&] { return guild() == old; });
    co_await player.Click("UI_Chat/Content/OutBackground");
}

} // namespace

std::vector<Station> GuildStations()
{
    // Founding a guild comes last, since it is the one that leaves the guild the others work in.
    return {{.name = "donating to the guild", .play = Donate},
            {.name = "the guild's applicants and posts", .play = LeadTheGuild},
            {.name = "a skill of the guild", .play = LearnASkill},
            {.name = "another guild", .play = FoundAnotherGuild}};
}
