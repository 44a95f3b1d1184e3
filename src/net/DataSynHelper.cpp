#include "net/DataSynHelper.h"

#include "util/JsonRecord.h"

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
