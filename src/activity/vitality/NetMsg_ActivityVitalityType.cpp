/*
 * Takes the number of the vitality messages from the protocol's MsgDef.
 */
#include "activity/vitality/NetMsg_ActivityVitalityType.h"

#include "protocol/MsgDef/MsgDef.pb.h"

const int32_t NetMsg_ActivityVitalityType::command = MsgDef::MSG_ACTIVITY_VITALITY_TYPE;
