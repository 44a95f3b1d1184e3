#pragma once

#include <boost/asio/ip/tcp.hpp>
#include <memory>

class PayloadCodec;

namespace localserver
{
struct World;

using Socket = std::shared_ptr<boost::asio::ip::tcp::socket>;

/// Each serves one client until it has gone. Both are called on the server's thread and return at once.
void ServeGame(Socket socket, World& world, PayloadCodec& codec);
void ServeWeb(Socket socket, World& world);

} // namespace localserver
