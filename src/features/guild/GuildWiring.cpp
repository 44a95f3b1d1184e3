/*
 * Makes the guild feature known to the rest of the program: its message setup, its jump target,
 * its script classes, its row components and its windows. WireGuild is the one entry, and it ends
 * by calling the wiring of four further parts, so its caller needs no separate call for them. It
 * opens no window itself; the functions are only handed over.
 */
#include "core/CoreHooks.h"
#include "guild/GroupCountView.h"
#include "guild/GroupCreationView.h"
#include "guild/GroupDonateView.h"
#include "guild/GroupLogView.h"
#include "guild/GroupMainView.h"
#include "guild/GroupMemberListView.h"
#include "guild/GroupModifyIconView.h"
#include "guild/GroupModifyNameView.h"
#include "guild/GroupRankView.h"
#include "guild/GroupSettingView.h"
#include "guild/GroupSkillItemHolder.h"
#include "guild/GroupSkillView.h"
#include "guild/NetMsg_GroupBase.h"
#include "guild/competition/CompetitionWiring.h"
#include "guild/dungeon/GuildDungeonWiring.h"
#include "guild/matchday/MatchDayWiring.h"
#include "guild/secretrealm/SecretRealmWiring.h"
#include "navigation/GotoUtil.h"
#include "script/ScriptClass.h"
#include "ui/ViewHooks.h"

using engine::ComponentType;

static void DescribeGuild()
{
    ScriptClass<>("Quillmere.GroupMainLogic")
        .Static("ShowGuildEntry", GroupMainLogic::ShowGuildEntry)
        .Static("ShowGroupView", GroupMainLogic::ShowGroupView)
        .Static("HideGroupView", GroupMainLogic::HideGroupView)
        .Static("fireDataUpdate", GroupMainLogic::fireDataUpdate);
    ScriptClass<>("Quillmere.GroupRankLogic").Static("ShowGroupRank", GroupRankLogic::ShowGroupRank);
}

void WireGuild()
{
    // Put in line, not called: the Init functions run when the registrations of a login do.
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_GroupBase", NetMsg_GroupBase::Init});
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_GroupSkill", NetMsg_GroupSkill::Init});
    GotoUtil::Add(GoToType::TO_GROUP, GroupMainLogic::ShowGuildEntry);

    ScriptTypes::Describe({DescribeGuild});

    // These three are parts of windows, not windows, so they are registered by type and not added
    // to the views.
    ComponentType::Register(GroupDonateItemScript::StaticType());
    ComponentType::Register(GroupJoinGuildItem::StaticType());
    ComponentType::Register(GroupRankItem::StaticType());
    ViewHooks& views = ViewHooks::Instance();
    views.Add<GroupMainView>();
    views.Add<GroupDonateView>();
    views.Add<GroupMemberListView>();
    views.Add<GroupSettingView>();
    views.Add<GroupSkillView>();
    views.Add<GroupCreationView>();
    views.Add<GroupModifyNameView>();
    views.Add<GroupModifyIconView>();
    views.Add<GroupLogView>();
    views.Add<GroupCountView>();
    views.Add<GroupRankView>();
    WireGuildDungeon();
    WireSecretRealm();
    WireCompetition();
    WireMatchDay();
}
