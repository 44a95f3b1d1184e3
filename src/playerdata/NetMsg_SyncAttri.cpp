/*
 * Turns the server's two attribute messages into one and the same Update_Role notification, which
 * carries no hint of whose attributes changed. The main role's message is not parsed, as its
 * arrival is all that matters.
 */
#include "playerdata/NetMsg_SyncAttri.h"

#include "core/NotificationCenter.h"
#include "net/MessageMonitor.h"
#include "playerdata/GameData.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ProtobufHelper.h"
#include "protocol/SyncAttri/SyncAttri.pb.h"

void NetMsg_SyncAttri::Init()
{
    MessageMonitor::AddMessageEvent(MsgDef::MSG_SYNC_PLAYER, [](int32_t, std::string_view)
                                    { NotificationCenter::PostObserver(eNotification::Update_Role); });
    MessageMonitor::AddMessageEvent(MsgDef::MSG_SYNC_HERO,
                                    [](int32_t, std::string_view message)
                                    {
                                        // Parsed for the role id alone. A message that can't be
                                        // read, or that names a hero unknown to GameData, posts
                                        // nothing.
                                        const auto changed =
                                            ProtobufHelper::DeSerialize<SyncAttri::MsgSyncAttriResponse>(message);
                                        if (changed && GameData::Instance().GetHeroByUUId(changed->roleid()))
                                        {
                                            NotificationCenter::PostObserver(eNotification::Update_Role);
                                        }
                                    });
}
