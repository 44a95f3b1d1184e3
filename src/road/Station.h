#pragma once

#include "engine/scene/Routine.h"
#include "road/Traveller.h"

#include <string>
#include <string_view>
#include <vector>

/// One stretch of the headless run. It begins and ends at the main screen with nothing else open.
struct Station
{
    std::string name; // as it is told when it can't be reached
    engine::Routine (*play)(Traveller& player);
    /// Who plays; empty: whom the settings name. One whom the server doesn't know begins a new game.
    std::string account = {};
    float longest = 120;     // seconds by the time shown: a busy machine has longer
    bool showsLogin = false; // in pictures, if the player has to log in for it
};

/// src/road/<name>Stations.cpp, whose function of the same name tells its stations. They lean only on each other.
struct StationFile
{
    std::string_view name;
    std::vector<Station> (*stations)();
};

/// All of them, by name. Generated.
std::vector<StationFile> StationFiles();
