#pragma once

#include "core/ThreadManager.h"
#include "net/NetworkHooks.h"
#include "net/NetworkManager.h"
#include "net/PayloadCodec.h"
#include "support/HostTest.h"
#include "support/TableFiles.h"

#include <boost/asio.hpp>

namespace request
{
class Request;
}
namespace response
{
class Response;
}

/// The server's side of one connection after another, driven by the test with blocking calls.
class ServerSide
{
public:
    ServerSide();
    /// Closes the line and the listener; the same port opens again with Restart.
    void Kill();
    void Restart();

    uint16_t Port() const { return m_port; }
    void Accept();
    void CloseLine();
    request::Request Read();
    /// Whether the other side has closed the line.
    bool IsLineClosed();
    void Write(std::string_view bytes);
    void Reply(const response::Response& response);

private:
    PayloadCodec m_codec{0x5a};
    boost::asio::io_context m_io;
    uint16_t m_port = 0;
    boost::asio::ip::tcp::socket m_place{m_io, boost::asio::ip::tcp::v4()}; // keeps the port while nobody listens
    std::optional<boost::asio::ip::tcp::acceptor> m_acceptor;
    std::optional<boost::asio::ip::tcp::socket> m_line;
};

/// The network layer on the engine, a server on this machine, and a trace of all that the player would see.
class NetTest : public HostTest
{
protected:
    NetTest();
    ~NetTest() override;

    /// Connects to the server and waits for the outcome.
    void Connect();
    /// Frames of the usual length, in which requests grow old.
    void PassTime(float seconds);
    /// The trace so far; the next call gives only what is new.
    std::string Trace() { return std::exchange(trace, {}); }

    static response::Response ReplyTo(const request::Request& request, int32_t status = 200);

    const TableFiles tables{
        {"Assets/Config/CodeChinese/CodeChinese.csv",
         "key,Remarks,text\n1166,,bad line\n1167,,no line\n1168,,log in\n1169,,reconnect\n"},
        {"Assets/Config/entranceConfig/EntranceCfg.csv", "ViewIDField,Remarks,entranceId\nRole,,2\n"},
        {"Assets/Config/chineseString/ChineseString.csv", "id,Remarks,cnKey,value\nTIPS_CONNECT,,,connecting\n"}};
    ServerSide server;
    NetworkManager* const network;
    std::string trace;
    bool isMasked = false;
    std::function<void()> boxButton;
};
