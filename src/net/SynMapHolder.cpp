#include "net/SynMapHolder.h"

#include "net/DataSynHelper.h"
#include "protocol/DataSyn/DataSyn.pb.h"

SynMapHolderBase::SynMapHolderBase(const RecordType& type, std::string_view key, ListMeans listMeans)
    : m_type(type), m_key(*type.Find(key)), m_listMeans(listMeans)
{
}

bool SynMapHolderBase::SynData(const DataSyn::MsgDataSyn& record)
{
    switch (record.synoptype())
    {
    case DataSyn::UPDATE_LIST:
    {
        const auto items = DataSynHelper::ReadItems(m_type, record);
        if (m_listMeans == ListMeans::TheseAlone)
        {
            m_records.clear();
        }
        for (const std::shared_ptr<void>& item : items)
        {
            m_records[KeyOf(item.get())] = item;
        }
        break;
    }
    case DataSyn::UPDATE_SINGLE:
    case DataSyn::ADD_SINGLE:
    {
        const auto item = DataSynHelper::ReadFirstItem(m_type, record);
        m_records[KeyOf(item.get())] = item;
        break;
    }
    case DataSyn::REMOVE_SINGLE:
        m_records.erase(KeyOf(DataSynHelper::ReadFirstItem(m_type, record).get()));
        break;
    default:
        break;
    }
    return true;
}

int32_t SynMapHolderBase::KeyOf(const void* record) const
{
    return static_cast<int32_t>(IntegerOf(*m_key.type, m_key.In(record)));
}
