/*
 * Keeps the settings record that the server syncs and builds the lists of portraits and frames
 * from it. Each sync replaces the whole record, but the lists in SettingDataMgr are copies and
 * change only when their setters run again.
 */
#include "social/settings/SettingDataHolder.h"

#include "core/GameDebug.h"
#include "net/DataSynHelper.h"

namespace
{

using Groups = std::vector<std::shared_ptr<HeadTypeList>>;
using Ids = std::vector<std::string>;

/// Empty for a kind that the record lacks.
Ids IdsOf(const Groups& groups, int32_t kind)
{
    // A negative kind becomes a huge index and fails the bounds check, just as 99 does with short
    // lists. A null group also counts as empty.
    const auto place = static_cast<size_t>(kind);
    return place < groups.size() && groups[place] ? groups[place]->dataList : Ids();
}

void Add(Ids& list, const Ids& more)
{
    list.insert(list.end(), more.begin(), more.end());
}

Ids FirstOf(Ids ids)
{
    ids.resize(ids.empty() ? 0 : 1);
    return ids;
}

} // namespace

bool SettingDataHolder::SynSettingData(const DataSyn::MsgDataSyn& record)
{
    m_data = DataSynHelper::FirstItemOf<TableSettingData>(record);
    return true;
}

void SettingDataMgr::setTimeLeft(int32_t timeLeft)
{
    if (timeLeft < 0)
    {
        GameDebug::Log("剩余时间有问题，服务端数据出错");
        return;
    }
    m_timeLeft = timeLeft;
}

Ids SettingDataMgr::getHeadNameList()
{
    const Groups& owned = SettingDataHolder::Instance().SettingData().ownHeadPic;
    const auto idsOf = [&owned](HeadType kind) { return IdsOf(owned, static_cast<int32_t>(kind)); };
    // Career {c1, c2}, base {b1} and mission {m1} give c1, b1, m1.
    Ids list = FirstOf(idsOf(HeadType::HEAD_CAREER));
    Add(list, idsOf(HeadType::HEAD_BASE));
    Add(list, idsOf(HeadType::HEAD_MISSION));
    return list;
}

Ids SettingDataMgr::getHeadBoxNameList()
{
    const Groups& owned = SettingDataHolder::Instance().SettingData().ownHeadBox;
    Ids list = FirstOf(IdsOf(owned, HeadBoxType::HEADBOX_DEFAULT));
    // Starts one past the minimum because the default kind is already in the list; this adds kinds
    // 1 to 3.
    for (int32_t kind = HeadBoxType::getMin() + 1; kind <= HeadBoxType::getMax(); ++kind)
    {
        Add(list, IdsOf(owned, kind));
    }
    return list;
}
