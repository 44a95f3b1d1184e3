#include "platform/ClientInfo.h"

#include "util/JsonRecord.h"

ClientInfo& ClientInfo::Instance()
{
    static ClientInfo info;
    return info;
}

std::string ClientInfo::parseToJson() const
{
    return JsonUtil::ToJson(*this);
}
