#include "equipment/EquipmentWiring.h"

#include "core/CoreHooks.h"
#include "equipment/NetMsg_Equip.h"

void WireEquipment()
{
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_Equip", NetMsg_Equip::Init});
}
