#include "lobby/SaloonStyle.h"

#include "maincity/MainViewPlates.h"

void SaloonCameras::PlaceOver(engine::SceneObject& widget, const engine::SceneObject& head) const
{
    constexpr float Lift = -2; // for each unit between camera and figure along z

    if (scene && ui)
    {
        MainViewPlates::UIFocusTransformIn3DWorld(*ui, *scene, widget, head, Lift);
    }
}
