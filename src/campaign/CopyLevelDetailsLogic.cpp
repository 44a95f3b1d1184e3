#include "campaign/CopyLevelDetailsLogic.h"

// The details themselves are still to come.

void CopyLevelDetailsLogic::ShowHistoryView() {}
