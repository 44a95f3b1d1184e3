#include "guild/secretrealm/SecretRealmWiring.h"

#include "core/CoreHooks.h"
#include "engine/scene/Component.h"
#include "guild/secretrealm/GroupSecretCD.h"
#include "guild/secretrealm/GroupSecretRuleView.h"
#include "guild/secretrealm/NetMsg_GroupSecret.h"
#include "ui/ViewHooks.h"

using engine::ComponentType;

void WireSecretRealm()
{
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_GroupSecret", NetMsg_GroupSecret::Init});
    ComponentType::Register(GroupSecretCD::StaticType());
    ComponentType::Register(GroupSecretTips::StaticType());
    ViewHooks& views = ViewHooks::Instance();
    views.Add<GroupSecretRuleView>();
}
