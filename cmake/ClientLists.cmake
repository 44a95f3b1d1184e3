include(cmake/GeneratedLists.cmake)

# src/features/chat/ChatWiring.cpp has WireChat(), which also calls those of the folders below it.
file(GLOB features CONFIGURE_DEPENDS src/features/*/*Wiring.cpp)
generate_list(${CMAKE_BINARY_DIR}/generated/startup/Features.cpp
    FILES ${features}
    SUFFIX Wiring
    DECLARATION "void Wire<name>();"
    CALL "Wire<name>();"
    CONTENT [[
#include "startup/Wiring.h"

@declarations@
void WireFeatures()
{
@calls@}
]])

# src/road/ChatStations.cpp has ChatStations().
file(GLOB stations CONFIGURE_DEPENDS src/road/*Stations.cpp)
generate_list(${CMAKE_BINARY_DIR}/generated/road/StationFiles.cpp
    FILES ${stations}
    SUFFIX Stations
    DECLARATION "std::vector<Station> <name>Stations();"
    CALL "    {\"<name>\", <name>Stations},"
    CONTENT [[
#include "road/Station.h"

@declarations@
std::vector<StationFile> StationFiles()
{
    return {
@calls@    };
}
]])

target_sources(client PRIVATE ${CMAKE_BINARY_DIR}/generated/startup/Features.cpp
                              ${CMAKE_BINARY_DIR}/generated/road/StationFiles.cpp)
