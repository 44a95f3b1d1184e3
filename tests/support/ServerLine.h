#pragma once

#include "localserver/Session.h"
#include "localserver/World.h"
#include "protocol/ProtobufHelper.h"
#include "protocol/request/request.pb.h"
#include "protocol/response/response.pb.h"

#include <map>

/// A client's connection to the local server, without the client: it asks, and notes what it hears.
struct ServerLine : localserver::Session
{
    using Session::Session;
    void Send(const response::Response& response) override
    {
        if (response.header().seqid() != 0)
        {
            reply = response;
            return;
        }
        pushed[response.header().command()] = response.serialized_content();
    }
    void Close() override {}

    /// The reply's status; 0 without any.
    int32_t Ask(int32_t command, const google::protobuf::Message& message)
    {
        request::Request request;
        request.set_num(++lastNumber);
        request.mutable_header()->set_command(command);
        request.mutable_header()->set_seqid(lastNumber);
        request.mutable_body()->set_serialized_content(ProtobufHelper::Serialize(message));
        reply = {};
        world.Handle(*this, request);
        return reply.header().statuscode();
    }

    /// The last one that came unasked; an empty one before that.
    template <class Message>
    Message Pushed(int32_t command)
    {
        Message message;
        message.ParsePartialFromString(pushed[command]);
        return message;
    }

    response::Response reply;
    std::map<int32_t, std::string> pushed;
    int32_t lastNumber = 0;
};
