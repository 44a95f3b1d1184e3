#pragma once

#include "net/FrameReader.h"
#include "net/PayloadCodec.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/ProtobufHelper.h"
#include "protocol/request/request.pb.h"
#include "protocol/response/response.pb.h"
#include "util/Json.h"

#include <boost/asio.hpp>
#include <deque>
#include <gtest/gtest.h>
#include <map>
#include <vector>

/// Frames in, frames out, nothing of the client above.
class BareClient
{
public:
    explicit BareClient(uint16_t port) { Connect(port); }

    void Connect(uint16_t port)
    {
        m_socket = boost::asio::ip::tcp::socket(m_io);
        m_socket.connect({boost::asio::ip::address_v4::loopback(), port});
        m_isOpen = true;
        m_reader = {};
    }

    /// Sends a request and gives its number, under which it can be sent again.
    int32_t Send(int32_t command, const google::protobuf::Message& message, int32_t number = 0)
    {
        request::Request request;
        request.mutable_header()->set_command(command);
        request.set_num(number != 0 ? number : ++m_lastNumber);
        request.mutable_header()->set_seqid(request.num());
        request.mutable_body()->set_serialized_content(ProtobufHelper::Serialize(message));
        SendRaw(request);
        return request.num();
    }
    void SendRaw(const request::Request& request)
    {
        boost::asio::write(m_socket, boost::asio::buffer(m_codec.EncodeFrame(ProtobufHelper::Serialize(request))));
    }

    /// The next frame; nothing when the server has closed the connection.
    std::optional<response::Response> Read()
    {
        while (m_frames.empty() && m_isOpen)
        {
            ++reads;
            bool isDone = false;
            m_socket.async_read_some(boost::asio::buffer(m_bytes),
                                     [&](const boost::system::error_code& error, size_t size)
                                     {
                                         isDone = true;
                                         m_isOpen = !error;
                                         m_reader.Append({m_bytes.data(), size}, [&](std::string payload)
                                                         { m_frames.push_back(std::move(payload)); });
                                     });
            m_io.restart();
            m_io.run_for(std::chrono::seconds(20));
            if (!isDone)
            {
                ADD_FAILURE() << "the server is silent";
                m_socket.cancel(); // or the read goes on and writes to what is gone by then
                m_io.restart();
                m_io.run();
                return std::nullopt;
            }
        }
        if (m_frames.empty())
        {
            return std::nullopt;
        }
        const std::optional<std::string> message = m_codec.Decode(m_frames.front());
        m_frames.pop_front();
        return *ProtobufHelper::DeSerialize<response::Response>(message.value());
    }

    /// What the server sends unasked with this command; others before it are passed over.
    response::Response Await(int32_t command)
    {
        while (const std::optional<response::Response> response = Read())
        {
            if (response->header().command() == command)
            {
                return *response;
            }
        }
        ADD_FAILURE() << "the connection has closed";
        return {};
    }

    /// The reply to a request. Its sync records, and those that come before it, go to `records`.
    response::Response ReplyTo(int32_t number)
    {
        while (const std::optional<response::Response> response = Read())
        {
            const response::ResponseHeader& header = response->header();
            Take(header.command() == 157 ? response->serialized_content() : header.syndata());
            if (header.seqid() == number)
            {
                return *response;
            }
            pushes.push_back(*response);
        }
        ADD_FAILURE() << "the connection has closed";
        return {};
    }

    /// Sends a request and waits for its reply, which has to be a success.
    template <class Reply>
    Reply Ask(int32_t command, const google::protobuf::Message& message)
    {
        const response::Response response = ReplyTo(Send(command, message));
        EXPECT_EQ(response.header().statuscode(), 200) << response.header().errormsg();
        const auto reply = ProtobufHelper::DeSerialize<Reply>(response.serialized_content());
        return reply ? *reply : Reply();
    }

    /// The records of a type by their ids, as far as the server has told.
    using Records = std::map<std::string, Json::Object>;
    std::map<int32_t, Records> records;
    std::map<int32_t, int32_t> versions;
    std::vector<response::Response> pushes;
    int reads = 0;

private:
    void Take(const std::string& changes)
    {
        DataSyn::MsgDataSynList list;
        ASSERT_TRUE(list.ParseFromString(changes));
        for (const DataSyn::MsgDataSyn& message : list.msgdatasyn())
        {
            versions[message.syntype()] = message.version();
            if (message.synoptype() == DataSyn::UPDATE_LIST && message.syntype() != DataSyn::USER_ITEM_BAG)
            {
                records[message.syntype()].clear();
            }
            for (const DataSyn::SynData& item : message.syndata())
            {
                if (message.synoptype() == DataSyn::REMOVE_SINGLE)
                {
                    records[message.syntype()].erase(item.id());
                    continue;
                }
                const std::optional<Json::Object> data = Json::ParseObject(item.jsondata());
                ASSERT_TRUE(data) << item.jsondata();
                records[message.syntype()][item.id()] = *data;
            }
        }
    }

    boost::asio::io_context m_io;
    boost::asio::ip::tcp::socket m_socket{m_io};
    bool m_isOpen = false;
    PayloadCodec m_codec{0x5a};
    FrameReader m_reader;
    std::array<char, 65536> m_bytes;
    std::deque<std::string> m_frames;
    int32_t m_lastNumber = 0;
};
