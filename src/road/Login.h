#pragma once

#include "app/Settings.h"
#include "engine/scene/Routine.h"

class Traveller;

/// From wherever the client is to the main screen, as this player. A new one makes his role. If it is to be
/// shown, he leaves pictures on his way.
engine::Routine LogIn(Traveller& player, AccountSettings account, bool isShown);
