#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

namespace google::protobuf
{
class Message;
}

/// What travels under a server command, by the messages' full names. Empty where nothing does.
struct CommandMessages
{
    int32_t command = 0; // MsgDef::Command
    std::string_view request;
    std::string_view reply;
    std::string_view push; // what the server sends unasked
};

/// "MSG_RECONNECT" for 167; the number for an id without a name.
std::string CommandName(int32_t command);

/// Nothing for a command that no service uses.
const CommandMessages* FindCommandMessages(int32_t command);

/// A request's message in one line, for a log. Empty where there is none to show: logins carry passwords.
std::string DescribeRequest(int32_t command, std::string_view message);

/// An empty message of that full name ("AccountLogin.AccountLoginRequest"); nothing when there is none.
std::shared_ptr<google::protobuf::Message> CreateMessage(std::string_view fullName);
