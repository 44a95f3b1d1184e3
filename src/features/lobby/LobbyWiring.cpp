/*
 * Adds the lobby's message setup to the login registrations and registers the type of
 * SaloonComponent.
 */
#include "core/CoreHooks.h"
#include "lobby/NetMsg_Saloon.h"
#include "lobby/SaloonComponent.h"

void WireLobby()
{
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_Saloon", NetMsg_Saloon::Init});
    engine::ComponentType::Register(SaloonComponent::StaticType());
}
