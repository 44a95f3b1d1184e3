#pragma once

#include "engine/scene/Routine.h"

class Traveller;

/// From the main screen into a fight of a match day, and back. With a team that chance gives him he sees at the end
/// what all three have brought their guild.
engine::Routine FightOnMatchDay(Traveller& player, bool isAlone);
