/*
 * Queues the login registrations of both equipment message classes, then has the equipment that
 * belongs to heroes wire itself.
 */
#include "equipment/EquipmentWiring.h"

#include "core/CoreHooks.h"
#include "equipment/NetMsg_Equip.h"
#include "equipment/NetMsg_FixEquip.h"
#include "equipment/fix/FixEquipWiring.h"

void WireEquipment()
{
    auto& registrations = CoreHooks::Instance().loginRegistrations;
    registrations.push_back({"NetMsg_Equip", NetMsg_Equip::Init});
    registrations.push_back({"NetMsg_FixEquip", NetMsg_FixEquip::Init});
    WireFixEquips();
}
