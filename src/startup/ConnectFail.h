#pragma once

/// Nobody answers at the start: the player may have the version checked again.
namespace ConnectFail
{
/// There is no network.
void UnvalidNetwork();
/// There is one, but not the version service.
void FailToConnectServer();
} // namespace ConnectFail
