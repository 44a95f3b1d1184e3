#include "guild/competition/CompetitionWiring.h"

void WireCompetition() {}
