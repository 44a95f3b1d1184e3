#pragma once

namespace localserver
{
class Services;

/// Players in the game are told what is new. A server without this has no announcements, which would lie over every
/// screen of a test.
void Announce(Services& services);
} // namespace localserver
