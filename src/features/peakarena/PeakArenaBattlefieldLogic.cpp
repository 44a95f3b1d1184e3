#include "peakarena/PeakArenaBattlefieldLogic.h"

#include "core/ScriptOverride.h"
#include "peakarena/NetMsg_PeakArena.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "ui/UIManager.h"

#include <algorithm>

using namespace PeakArenaService;

namespace
{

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
            List& list = Instance().m_BattlefieldList;
            list = SharedList(reply.listrecord());
            std::ranges::stable_sort(list, std::greater(), [](const auto& record) { return record->time(); });
            UIManager::Instance().ShowView(ViewID::PeakArenaBattlefield);
        });
}

void PeakArenaBattlefieldDetailLogic::Show(uint32_t recordId, bool isWon)
{
    SCRIPT_OVERRIDE("PeakArenaBattlefieldDetailLogic", "Show", recordId, isWon);
    NetMsg_PeakArena::SendGetBattlefieldDetail(recordId,
                                               [recordId, isWon](const MsgArenaResponse& reply)
                                               {
                                                   PeakArenaBattlefieldDetailLogic& logic = Instance();
                                                   logic.m_BattlefieldDetail = SharedList(reply.challengerecords());
                                                   logic.m_RecordID = recordId;
                                                   logic.m_Success = isWon;
                                                   UIManager::Instance().ShowView(ViewID::PeakArenaBattlefieldDetail);
                                               });
}
