#pragma once

#include "engine/scene/Routine.h"
#include "road/Traveller.h"

#include <string>
#include <vector>

/// One stretch of the headless run. It begins and ends at the main screen with nothing else open.
struct Station
{
    std::string name; // as it is told when it can't be reached
    engine::Routine (*play)(Traveller& player);
    /// Who plays; empty: whom the settings name. One whom the server doesn't know begins a new game.
    std::string account = {};
    float longest = 30; // seconds
};

/// All of them, in the order in which they are played.
std::vector<Station> AllStations();

// Each feature has a file of its own, <Feature>Stations.cpp.
std::vector<Station> ActivityStations();
std::vector<Station> BagStations();
std::vector<Station> CampaignStations();
std::vector<Station> ChatStations();
std::vector<Station> DrawStations();
std::vector<Station> EquipmentStations();
std::vector<Station> FashionStations();
std::vector<Station> FresherStations();
std::vector<Station> FightUpStations();
std::vector<Station> HeroStations();
std::vector<Station> FixEquipStations();
std::vector<Station> LineupStations();
std::vector<Station> LuckStations();
std::vector<Station> MagicStations();
std::vector<Station> MainScreenStations();
std::vector<Station> NewsStations();
std::vector<Station> RankingStations();
std::vector<Station> SettingsStations();
std::vector<Station> ShopStations();
std::vector<Station> SocialStations();
std::vector<Station> SpiritStations();
std::vector<Station> TaoistStations();
std::vector<Station> VipStations();
std::vector<Station> WelfareStations();
