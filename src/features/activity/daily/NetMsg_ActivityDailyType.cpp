/*
 * Ties the messages about daily goals to their command number.
 */
#include "activity/daily/NetMsg_ActivityDailyType.h"

#include "protocol/MsgDef/MsgDef.pb.h"

const int32_t NetMsg_ActivityDailyType::command = MsgDef::MSG_ACTIVITY_DAILY_TYPE;
