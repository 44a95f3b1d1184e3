#pragma once

#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>

/// Who in a guild may do what.
struct GroupFunctionCfg
{
    int32_t index = 0;
    int32_t functionType = 0;   // a groupproto::GroupFunction
    std::string postList;       // "1,2"; empty for all posts
    int32_t needGroupLevel = 0; // of the guild

    bool Allows(int32_t post) const;
};
RECORD_FIELDS(GroupFunctionCfg, index, functionType, postList, needGroupLevel)

class GroupFunctionCfgHelper : public ICfgHelper<GroupFunctionCfgHelper, GroupFunctionCfg>
{
public:
    void ReLoad() override;
    static Pointer getByKey(int32_t function) { return Instance().GetCfg(std::to_string(function)); }
    /// Whatever the guild's level is. What has no row is open to everybody.
    bool HasFuncPower(int32_t post, int32_t function) const;
};

/// The posts' rights as the server lists them.
struct GroupAuthorityCfg
{
    int32_t index = 0;
    std::string privilege;
    int32_t posType = 0;   // a groupproto::GroupPost
    int32_t authority = 0; // a groupproto::GroupFunction
};
RECORD_FIELDS(GroupAuthorityCfg, index, privilege, posType, authority)

class GroupAuthorityCfgHelper : public ICfgHelper<GroupAuthorityCfgHelper, GroupAuthorityCfg>
{
public:
    void ReLoad() override;
    /// Writes them to the log.
    void getAll() const;
};

/// How the guild's log tells what has happened. The text has places such as {time} and {name}.
struct GroupLogCfg
{
    int32_t type = 0; // a groupproto::GroupLogType
    std::string info;
};
RECORD_FIELDS(GroupLogCfg, type, info)

class GroupLogCfgHelper : public ICfgHelper<GroupLogCfgHelper, GroupLogCfg>
{
public:
    void ReLoad() override;
    Pointer GetByKey(int32_t logType) const { return GetCfg(std::to_string(logType)); }
};
