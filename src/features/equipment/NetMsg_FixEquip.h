#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace fixEquip
{
class CommonReqMsg;
class CommonRspMsg;
enum RequestType : int;
} // namespace fixEquip

/// Talks with the server about the equipment that belongs to heroes for good.
class NetMsg_FixEquip
{
public:
    /// Once per login.
    static void Init();

    static fixEquip::CommonReqMsg getCommonReqMsg(fixEquip::RequestType type);
    /// The call comes when it was done, with the changed records there. A refusal is shown to the player.
    static void Send(const fixEquip::CommonReqMsg& request, const std::function<void()>& whenDone);
    static void Send(const fixEquip::CommonReqMsg& request, std::function<void(const fixEquip::CommonRspMsg&)> whenDone,
                     std::function<void(int32_t code, const std::string& text)> whenFailed = {});
};
