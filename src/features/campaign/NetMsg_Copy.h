#pragma once

#include <functional>

namespace CopyService
{
class MsgCopyResponse;
}

/// The campaign's service.
class NetMsg_Copy
{
public:
    /// At each login.
    static void Init();

    /// What a battle of the peak arena can bring.
    static void ReqPeakCopyInfo(std::function<void(const CopyService::MsgCopyResponse&)> onSuccess);
};
