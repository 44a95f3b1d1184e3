#pragma once

#include "util/JsonRecord.h"

#include <stdexcept>

namespace Quillmere
{

/// A holder of data that comes as one JSON object with a member for each id.
class IConfig
{
public:
    virtual ~IConfig() = default;
    virtual void ReLoad() {}

    bool IsContains(const std::string& Id, const Json::Object& jsonCfg) const { return jsonCfg.contains(Id); }
    /// The member of an id as a new record; nothing, and a line in the log, when it is missing. Throws when it does not
    /// convert.
    template <Record T>
    std::shared_ptr<T> GetCfg(const std::string& Id, const Json::Object& jsonCfg) const
    {
        if (!IsContains(Id, jsonCfg))
        {
            ReportMissing(Id);
            return nullptr;
        }
        const Json::Value& member = jsonCfg.at(Id);
        std::shared_ptr<T> record = member.is_object() ? JsonUtil::ToObject<T>(member.as_object()) : nullptr;
        return record ? record : throw std::invalid_argument("no record: " + Id);
    }

private:
    void ReportMissing(const std::string& id) const;
};

} // namespace Quillmere
