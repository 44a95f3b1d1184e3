#include "guild/GroupBaseDataHolder.h"

#include "protocol/DataSyn/DataSyn.pb.h"
#include "tables/Group/GroupCfgHelper.h"
#include "util/TimeUtil.h"

#include <algorithm>

int64_t GroupBaseData::DismissLeftTime() const
{
    const int64_t end = dismissTime + int64_t{1000} * GroupCfgHelper::Intance().dismissCoolingTimeInSecond();
    return std::max<int64_t>(end - TimeUtil::GetServerTime(), 0);
}

bool GroupBaseDataHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    const bool isApplied = m_data.Syn(record);
    if (isApplied)
    {
        m_version = record.version();
    }
    return isApplied;
}
