#pragma once

#include "engine/net/TcpClient.h"

#include <boost/asio.hpp>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

/// These names exist in the test programs that use them. One is looked up while a test holds the lock, and then nobody
/// knows it.
extern const std::string SlowName;
extern std::mutex SlowLookup;
/// The other has two addresses.
extern const std::string NameOfTwo;
extern const std::string FirstOfTwo;

/// Hears callers and never answers: the system speaks to the first of a listener that takes none, later ones wait.
class SilentServer
{
public:
    explicit SilentServer(const std::string& address, uint16_t port = 0)
        : m_acceptor(m_io, {boost::asio::ip::make_address(address), port})
    {
        m_acceptor.listen(0);
        do
        {
            m_callers.push_back(std::make_unique<engine::TcpClient>());
            m_callers.back()->Connect(address, Port(), {});
        } while (m_callers.back()->WaitForConnect(std::chrono::milliseconds(100)));
    }

    uint16_t Port() const { return m_acceptor.local_endpoint().port(); }

private:
    boost::asio::io_context m_io;
    boost::asio::ip::tcp::acceptor m_acceptor;
    std::vector<std::unique_ptr<engine::TcpClient>> m_callers;
};
