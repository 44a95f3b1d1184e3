#pragma once

/// What this folder gives the client at its start; called by WireEditors.
void WireTimelineEditor();
