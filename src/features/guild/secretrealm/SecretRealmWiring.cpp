/*
 * Hooks the guild's secret realm into registries that the rest of the program reads: script
 * events, login registrations, views, component types, tag pages, chat links and battle kinds.
 * WireSecretRealm fills them in one pass and opens nothing itself; what it hands over is used when
 * the owner of a registry asks for it. EndPlunder is one such callback, entered for the end of a
 * secret realm battle. Call WireSecretRealm once, as each call appends another login registration.
 */
#include "guild/secretrealm/SecretRealmWiring.h"

#include "battle/BattleKinds.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "campaign/CopyCfg.h"
#include "chat/text/HyperLinkFactory.h"
#include "core/CoreHooks.h"
#include "guild/secretrealm/GroupSecretAcceptInviteView.h"
#include "guild/secretrealm/GroupSecretCD.h"
#include "guild/secretrealm/GroupSecretEmBattle.h"
#include "guild/secretrealm/GroupSecretEnermyView.h"
#include "guild/secretrealm/GroupSecretEntryAnimations.h"
#include "guild/secretrealm/GroupSecretEntryPartItem.h"
#include "guild/secretrealm/GroupSecretEntryView.h"
#include "guild/secretrealm/GroupSecretFxController.h"
#include "guild/secretrealm/GroupSecretHyperLink.h"
#include "guild/secretrealm/GroupSecretInviteView.h"
#include "guild/secretrealm/GroupSecretMainView.h"
#include "guild/secretrealm/GroupSecretRecordView.h"
#include "guild/secretrealm/GroupSecretRecords.h"
#include "guild/secretrealm/GroupSecretResView.h"
#include "guild/secretrealm/GroupSecretRuleView.h"
#include "guild/secretrealm/GroupSecretTagPages.h"
#include "guild/secretrealm/GroupSecretTeamView.h"
#include "guild/secretrealm/NetMsg_GroupSecret.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "script/ScriptType.h"
#include "ui/ViewHooks.h"

using engine::ComponentType;

static void EndPlunder(bool isWin, int32_t restTime)
{
    // The hurt values aren't among the arguments, so they come from the clearing data that the
    // battle left. Without that data the result isn't handed on at all.
    if (const auto& result = BattleResultLogicMgr::Instance().clearingData())
    {
        GroupSecretEmBattleHelper::HandleBattleGroupSecretResult(isWin, restTime, result->hurtValues);
    }
}

void WireSecretRealm()
{
    ScriptTypes::AddEvents<DefendRecordEvent>();
    // Stores the function under its name; Init isn't called here.
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_GroupSecret", NetMsg_GroupSecret::Init});
    ViewHooks& views = ViewHooks::Instance();
    views.Add<GroupSecretMainView>();
    views.Add<GroupSecretRuleView>();
    views.Add<GroupSecretEntryView>();
    views.Add<GroupSecretResView>();
    views.Add<GroupSecretTeamView>();
    views.Add<GroupSecretRecordView>();
    views.Add<UIGroupSecretDefendRewardView>();
    views.Add<GroupSecretEnermyView>();
    views.Add<GroupSecretInviteView>();
    views.Add<GroupSecretInviteDetailView>();
    views.Add<GroupSecretAcceptInviteView>();
    // Pointers, because a braced list can't hold references. StaticType must therefore return an
    // object that lives on, not a temporary.
    for (const ComponentType* const type :
         {&GroupSecretCD::StaticType(), &GroupSecretTips::StaticType(), &GroupSecretFxController::StaticType(),
          &GroupSecretEntryPartItem::StaticType(), &GroupSecretEntryBgPlay::StaticType(),
          &GroupSecretEntryHeroPlay::StaticType(), &GroupSecretRecordItem::StaticType(),
          &GroupSecretInviteItem::StaticType()})
    {
        ComponentType::Register(*type);
    }
    // The key is written apart from the class, so renaming the class leaves the key that the
    // factory knows unchanged.
    GroupSecretViewFactory::Instance().Add<GroupSecretTagDefen>("GroupSecretTagDefen");
    GroupSecretViewFactory::Instance().Add<GroupSecretTagReward>("GroupSecretTagReward");
    HyperLinkFactory::Add(ChatService::Treasure, std::make_shared<GroupSecretHyperLink>());
    // Designated initialisers have to follow the order in which the members are declared. endName
    // is plain text: it names the function that EndPlunder calls, not EndPlunder.
    BattleKinds::Enter(CopyType::COPY_TYPE_GROUP_SECRET,
                       {.mode = eBattleMode::PVP, .end = EndPlunder, .endName = "HandleBattleGroupSecretResult"});
}
