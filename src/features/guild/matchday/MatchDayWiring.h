#pragma once

/// What this folder gives the client at its start; called by WireGuild.
void WireMatchDay();
