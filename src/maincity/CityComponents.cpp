/*
 * Registers the component types of the main city and the main scene one by one from a fixed list.
 */
#include "maincity/CityComponents.h"

#include "maincity/MainCity.h"
#include "maincity/MainScene.h"

void RegisterCityComponents()
{
    // One line for each class.
    const engine::ComponentType* const types[] = {
        &MainCity::StaticType(),
        &MainScene::StaticType(),
    };
    for (const engine::ComponentType* type : types)
    {
        engine::ComponentType::Register(*type);
    }
}
