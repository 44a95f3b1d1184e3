#include "net/DataSynHelper.h"

#include "protocol/DataSyn/DataSyn.pb.h"
#include "util/JsonRecord.h"

#include <stdexcept>

namespace
{
std::shared_ptr<void> ReadItem(const RecordType& type, const DataSyn::SynData& item)
{
    const std::shared_ptr<void> read = type.New();
    if (!DataSynHelper::Update(type, read.get(), item.jsondata()))
    {
        throw std::runtime_error("the item is no JSON object");
    }
    return read;
}
} // namespace

bool DataSynHelper::Update(const RecordType& type, void* record, std::string_view json)
{
    const std::optional<Json::Object> object = Json::ParseObject(json);
    if (object)
    {
        JsonRecord::Update(type, record, *object);
    }
    return object.has_value();
}

std::string DataSynHelper::Write(const RecordType& type, const void* record)
{
    return JsonRecord::Write(type, record);
}

const DataSyn::SynData& DataSynHelper::FirstItem(const DataSyn::MsgDataSyn& record)
{
    if (record.syndata().empty())
    {
        throw std::runtime_error("the sync record has no item");
    }
    return record.syndata(0);
}

std::vector<std::shared_ptr<void>> DataSynHelper::ReadItems(const RecordType& type, const DataSyn::MsgDataSyn& record)
{
    std::vector<std::shared_ptr<void>> items;
    for (const DataSyn::SynData& item : record.syndata())
    {
        items.push_back(ReadItem(type, item));
    }
    return items;
}

std::shared_ptr<void> DataSynHelper::ReadFirstItem(const RecordType& type, const DataSyn::MsgDataSyn& record)
{
    return ReadItem(type, FirstItem(record));
}
