/*
 * Routes each record of a sync list to the function registered for its type. OnMsgDataSyn parses
 * the list, Apply runs the holder and catches what it throws, and DataSynVersionMgr, from which a
 * reconnect request takes its versions, hears only of successes.
 */
#include "net/NetMsg_Data_Syn.h"

#include "engine/base/Log.h"
#include "net/DataSynVersionMgr.h"
#include "net/MessageMonitor.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ProtobufHelper.h"

#include <unordered_map>

namespace
{
struct Holder
{
    DataSynHelper::SynFunc apply;
    std::string name;
};

std::unordered_map<int32_t, Holder>& Holders()
{
    static std::unordered_map<int32_t, Holder> holders;
    return holders;
}

/// One bad record doesn't cost the others.
bool Apply(const DataSyn::MsgDataSyn& record)
{
    const auto found = Holders().find(record.syntype());
    if (found == Holders().end())
    {
        // Without a holder the record counts as not applied, and its version isn't noted.
        return false;
    }
    const Holder holder = found->second; // what it tells others may end all registrations
    try
    {
        return holder.apply(record);
    }
    catch (...)
    {
        engine::Log::CurrentException(holder.name + " error, ex");
        return false;
    }
}
} // namespace

void NetMsg_Data_Syn::Init()
{
    MessageMonitor::AddMessageEvent(MsgDef::MSG_DATA_SYN, &OnMsgDataSyn);
}

void NetMsg_Data_Syn::AddDataSyn(DataSyn::eSynType type, DataSynHelper::SynFunc apply, std::string name)
{
    name = name.empty() ? DataSyn::eSynType_Name(type) : name;
    Holders().try_emplace(type, Holder{std::move(apply), std::move(name)});
}

void NetMsg_Data_Syn::CleanAllDataSyn()
{
    Holders().clear();
}

void NetMsg_Data_Syn::OnMsgDataSyn(int32_t, std::string_view message)
{
    const auto list = ProtobufHelper::DeSerialize<DataSyn::MsgDataSynList>(message);
    if (!list)
    {
        // An unreadable list changes nothing, and nobody is told of it.
        return;
    }
    for (const DataSyn::MsgDataSyn& record : list->msgdatasyn())
    {
        if (Apply(record))
        {
            DataSynVersionMgr::Instance().add(static_cast<DataSyn::eSynType>(record.syntype()), record.version());
        }
    }
    // Once per list, even if no record could be applied, so that listeners don't act on a
    // half-applied list.
    DataSynHelper::TellOfSynced();
}
