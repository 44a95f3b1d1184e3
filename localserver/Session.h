#pragma once

#include <cstdint>
#include <map>
#include <memory>

namespace google::protobuf
{
class Message;
}
namespace response
{
class Response;
}

namespace localserver
{
struct Account;
class Player;
struct World;

/// A client's connection, as the services see it.
class Session : public std::enable_shared_from_this<Session>
{
public:
    explicit Session(World& ownWorld) : world(ownWorld) {}
    virtual ~Session() = default;

    /// The player plays over this connection from now on; whoever did so elsewhere is told and put off line. The client
    /// has his data up to these versions.
    void Enter(Player& entering, const std::map<int32_t, int32_t>& versions);
    /// What the server sends unasked.
    void Push(int32_t command, const google::protobuf::Message& message);

    virtual void Send(const response::Response& response) = 0;
    virtual void Close() = 0;

    World& world;
    Player* player = nullptr; // once in the game
    bool hasEntered = false;  // and the services don't know of it yet
};

} // namespace localserver
