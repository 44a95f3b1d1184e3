#pragma once

class UISelectServer;

/// The choice of the zone to play on.
namespace SelectServerLogic
{
/// Shows what ZoneListMgr knows.
UISelectServer* ShowView();
} // namespace SelectServerLogic
