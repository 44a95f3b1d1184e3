#pragma once

/// What the network keeps for one login.
namespace NetworkSession
{
/// Part of the game's reset at logout: closes the connection, forgets what was received and what waits for a reply,
/// ends all registrations for the server's messages, and takes the waiting mask away.
void End();
} // namespace NetworkSession
