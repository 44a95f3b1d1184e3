/*
 * Fetches the log of the series, or the battles of one of them, and opens the window for it. Each
 * Show only sends a request; the handler of the reply stores the data in the singleton and then
 * opens the window, in that order because the window reads them from there as it appears. If the
 * server refuses, the handler doesn't run and the old data stay.
 */
#include "peakarena/PeakArenaBattlefieldLogic.h"

#include "core/ScriptOverride.h"
#include "peakarena/NetMsg_PeakArena.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "ui/UIManager.h"

#include <algorithm>

using namespace PeakArenaService;

namespace
{

// Copies each message, because the handler has the reply only by reference. Shared pointers let
// rows and click handlers keep a record after the list has been replaced.
template <class Message>
std::vector<std::shared_ptr<const Message>> SharedList(const google::protobuf::RepeatedPtrField<Message>& messages)
{
    std::vector<std::shared_ptr<const Message>> list;
    for (const Message& message : messages)
    {
        list.push_back(std::make_shared<Message>(message));
    }
    return list;
}

} // namespace

void PeakArenaBattlefieldLogic::Show()
{
    SCRIPT_OVERRIDE("PeakArenaBattlefieldLogic", "Show");
    NetMsg_PeakArena::SendGetBattlefield(
        [](const MsgArenaResponse& reply)
        {
            Instance().SetViewData(SharedList(reply.listrecord()));
            UIManager::Instance().ShowView(ViewID::PeakArenaBattlefield);
            NetMsg_PeakArena::RefreshMainView();
        });
}

void PeakArenaBattlefieldLogic::SetViewData(List records)
{
    m_BattlefieldList = std::move(records);
    // Times 100, 300, 200 become 300, 200, 100. Series with equal times keep the order in which
    // they came.
    std::ranges::stable_sort(m_BattlefieldList, std::greater(), [](const auto& record) { return record->time(); });
}

void PeakArenaBattlefieldDetailLogic::Show(uint32_t recordId, bool isWon)
{
    SCRIPT_OVERRIDE("PeakArenaBattlefieldDetailLogic", "Show", recordId, isWon);
    // Both values are captured by copy, since Show has returned long before the reply arrives.
    NetMsg_PeakArena::SendGetBattlefieldDetail(recordId,
                                               [recordId, isWon](const MsgArenaResponse& reply)
                                               {
                                                   Instance().SetViewData(recordId,
                                                                          SharedList(reply.challengerecords()), isWon);
                                                   UIManager::Instance().ShowView(ViewID::PeakArenaBattlefieldDetail);
                                               });
}

void PeakArenaBattlefieldDetailLogic::SetViewData(uint32_t recordId, List battles, bool isWon)
{
    m_BattlefieldDetail = std::move(battles);
    m_RecordID = recordId;
    m_Success = isWon;
}
