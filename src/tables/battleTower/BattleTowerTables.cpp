/*
 * Brings in the full protobuf enum behind the header's forward declaration of EKeyType.
 */
#include "tables/battleTower/BattleTowerTables.h"

#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"
#include "protocol/MessageEnum.h"

MESSAGE_ENUM_NAMES(BattleTowerServer, EKeyType)
