/*
 * Joins the stations of each file into one list, in StationFiles() order.
 */
#include "road/Station.h"

#include <iterator>

std::vector<Station> AllStations()
{
    std::vector<Station> all;
    for (const StationFile& file : StationFiles())
    {
        std::ranges::move(file.stations(), std::back_inserter(all));
    }
    return all;
}
