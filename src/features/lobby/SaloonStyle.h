#pragma once

#include "engine/scene/Camera.h"
#include "util/ViewID.h"

#include <functional>
#include <string>

/// A message as a speech bubble has laid it out.
struct SaloonBubbleText
{
    std::string message;
    std::string printed; // with marks and line ends
    float height = 0;
    float fontSize = 0;
    float usualHeight = 0; // of the label, as the template has it
};

struct SaloonBubbleShape
{
    float background = 0; // its height
    float rise = 0;       // of the text above its place in the template
    float seconds = 0;    // that the bubble stays
};

/// What sets a place where players meet apart from another one.
struct SaloonStyle
{
    ViewID view = ViewID::Invaild;   // whose templates its plates and effects are
    std::string idle = "idle";       // the animation of whoever stands
    ViewID ownPet = ViewID::Invaild; // the view that places the player's own pet; without one he has none with him
    bool hasStars = true;            // on the plates
    std::function<SaloonBubbleShape(const SaloonBubbleText&)> bubble;
};

struct SaloonCameras
{
    engine::Ref<engine::Camera> main;  // figures look at it when they appear
    engine::Ref<engine::Camera> scene; // shows the figures that plates and bubbles follow
    engine::Ref<engine::Camera> ui;

    /// Moves a plate or bubble over the head of a figure.
    void PlaceOver(engine::SceneObject& widget, const engine::SceneObject& head) const;
};
