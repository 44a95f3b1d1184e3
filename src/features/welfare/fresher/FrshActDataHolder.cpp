/*
 * Looks up table rows for the synced goals, announces their changes, and draws the shared end time
 * and the shown model from the records.
 */
#include "welfare/fresher/FrshActDataHolder.h"

#include "core/GameDebug.h"
#include "core/UIEventMgr.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "util/Numbers.h"

FrshActCfgHelper::Pointer FrshActItem::cfg() const
{
    auto row = FrshActCfgHelper::Instance().GetCfg(cfgId);
    if (!row)
    {
        GameDebug::Log(fmt::format("FrshActCfg不存在id={}", cfgId));
    }
    return row;
}

bool FrshActDataHolder::SynItem(const DataSyn::MsgDataSyn& record)
{
    const bool isApplied = SynData(record);
    // Removing a single record raises no event; any other sync does, whatever SynData returned.
    if (record.synoptype() != DataSyn::REMOVE_SINGLE)
    {
        UIEventMgr::Raise(FrshActEvents::FinalState);
    }
    return isApplied;
}

int64_t FrshActDataHolder::FrshActEndTime() const
{
    for (const auto& item : All())
    {
        // The final reward's record is passed over; the first real goal speaks for all.
        if (item->type != eActivityType::A_Final)
        {
            return item->endTime;
        }
    }
    return 0;
}

int32_t FrshActDataHolder::FrshActModelId() const
{
    for (const auto& item : All())
    {
        if (const auto row = item->type == eActivityType::A_Final ? item->cfg() : nullptr)
        {
            // For this record the reward cell holds a bare model id, not a list of items.
            return ParseInt(row->reward);
        }
    }
    return 0;
}
