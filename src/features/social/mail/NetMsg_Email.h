#pragma once

#include <functional>
#include <string>

namespace EmailProtos
{
enum EmailRequestType : int;
}

/// The mail service's messages. Lists go to EmailDataMgr.
class NetMsg_Email
{
public:
    /// Once per login.
    static void Init();

    /// The list, or something about one mail. The action runs when its goods have been claimed; a refusal is a toast.
    static void SendEmailMsg(EmailProtos::EmailRequestType requestType, const std::string& emailId = {},
                             std::function<void()> onSuccessShow = {});
};
