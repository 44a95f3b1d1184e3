#include "road/Station.h"

#include <iterator>

std::vector<Station> AllStations()
{
    std::vector<Station> all;
    for (const auto stationsOf : {
             MainScreenStations, HeroStations,    EquipmentStations, FixEquipStations, SpiritStations,
             LineupStations,     BagStations,     TaoistStations,    ShopStations,     WelfareStations,
             MagicStations,      FashionStations, CampaignStations,  DrawStations,     VipStations,
             ChatStations,       SocialStations,  ActivityStations,  FightUpStations,  FresherStations,
             NewsStations,       RankingStations, SettingsStations,  LuckStations,
         })
    {
        std::ranges::move(stationsOf(), std::back_inserter(all));
    }
    return all;
}
