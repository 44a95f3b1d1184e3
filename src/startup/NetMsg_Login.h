#pragma once

/// The login service's messages.
class NetMsg_Login
{
public:
    /// Tells the server that the player is still there, if there is a connection.
    static void HeartBeat();
};
