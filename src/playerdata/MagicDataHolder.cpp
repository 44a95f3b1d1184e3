/*
 * Passes the first item of a single update or addition on to the main role; records of other sync
 * types change nothing and still return true.
 */
#include "playerdata/MagicDataHolder.h"

#include "net/DataSynHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/tagItemData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/DataSyn/DataSyn.pb.h"

bool MagicDataHolder::SynData(const DataSyn::MsgDataSyn& record)
{
    if (record.synoptype() == DataSyn::UPDATE_SINGLE || record.synoptype() == DataSyn::ADD_SINGLE)
    {
        GameData::MainRole()->SyncMagicData(*DataSynHelper::FirstItemOf<tagItemData>(record));
    }
    return true;
}
