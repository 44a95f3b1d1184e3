#include "guild/matchday/MatchDayWiring.h"

void WireMatchDay() {}
