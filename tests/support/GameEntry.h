#pragma once

#include "support/LocalServer.h"
#include "tests/localserver/BareClient.h"

#include <functional>
#include <string>

/// Connects the client to the server and logs in. The action runs when the server has let him in.
void EnterGame(const LocalServer& server, const std::string& account, std::function<void()> whenIn);

/// Another player at the server, who sends and reads messages by hand.
class OtherPlayer : public BareClient
{
public:
    /// He is at level 30.
    OtherPlayer(const LocalServer& server, const std::string& account, const std::string& name);
};
