#pragma once

/// What the activity for new roles gives the client at its start.
void WireFresher();
