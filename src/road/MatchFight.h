#pragma once

#include "engine/scene/Routine.h"

class Traveller;

/// The answer to whoever asks him into a team, which happens on the meeting ground.
constexpr const char* RefuseTeam = "UI_MsgBox/offset/LeftButton";

/// From the main screen into a fight of a match day, and back. With a team that chance gives him he sees at the end
/// what all three have brought their guild.
engine::Routine FightOnMatchDay(Traveller& player, bool isAlone);
