#pragma once

#include "engine/scene/Template.h"

#include <memory>
#include <string>

namespace engine
{

class SceneObject;

/// A scene that is loading in the background.
class SceneLoad
{
public:
    /// 0 to 1, where 0.9 means loaded and waiting for its activation.
    float Progress() const;
    bool IsDone() const;
    /// Why it could not load; empty when all is well. A failed load is done.
    const std::string& Error() const;
    /// Holds the activation back, or lets it happen in step 2 of the next frame.
    void AllowActivation(bool allowed);

private:
    friend class World;
    struct State;
    std::shared_ptr<State> m_state;
};

/// The active scene. One at a time; objects marked to survive stay across loads.
namespace Scene
{
const std::string& ActiveName();
/// When it returns, the old objects are inactive and in the destroy queue and the new ones have woken.
/// False, with a log line, when the scene is missing or broken; the old one then stays.
bool Load(const std::string& name);
SceneLoad LoadInBackground(const std::string& name);

void SetFog(bool on);
bool Fog();
} // namespace Scene

} // namespace engine
