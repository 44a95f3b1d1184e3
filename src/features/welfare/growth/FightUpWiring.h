#pragma once

/// What fighting growth gives the client at its start.
void WireFightUp();
