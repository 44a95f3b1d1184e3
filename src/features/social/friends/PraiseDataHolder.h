/*
 * Keeps the praised ids twice: synHolder has the synced record, while praiseIdList is the working
 * copy that lookups read and AddPraise extends until an applied record overwrites it.
 */
#pragma once

#include "core/PSingleton.h"
#include "net/SynDataSingleHolder.h"

#include <string>
#include <vector>

/// Whom the player has praised, by user id.
struct PraiseData
{
    std::vector<std::string> praiseIdList;
};
RECORD_FIELDS(PraiseData, praiseIdList)

class PraiseDataHolder : public PSingleton<PraiseDataHolder>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record);

    bool HasPraiseSomeone(const std::string& userId) const;
    void AddPraise(const std::string& userId) { praiseIdList.push_back(userId); }

private:
    SynDataSingleHolder<PraiseData> synHolder;
    std::vector<std::string> praiseIdList;
};
