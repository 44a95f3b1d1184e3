#pragma once

#include <cstdint>
#include <string>
#include <string_view>

/// Turns gift codes into gifts. What comes of it the server says in a text, sometimes only later.
class NetMsg_GiftCode
{
public:
    /// Once per login: listens for the later answers.
    static void Init();

    static void SendGiftCodeReqMsg(const std::string& code);
    static void OnGiftCodeMessageData(int32_t command, std::string_view message);
};
