#pragma once

namespace engine
{
class SceneObject;
}

/// What the player himself has done on this match day, in the four lines of a panel.
void ShowOwnDeeds(engine::SceneObject& lines);
