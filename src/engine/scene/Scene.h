#pragma once

#include "engine/scene/Template.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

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

    struct State;
    explicit SceneLoad(std::shared_ptr<State> state) : m_state(std::move(state)) {}

private:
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

/// Where the scenes' XML texts come from, by name; none for a missing one.
using Source = std::function<std::optional<std::string>(const std::string& name)>;
void SetSource(Source source);

void SetFog(bool on);
bool Fog();
/// A hint that these objects never move. The renderer draws few enough to do without it.
void BatchStatic(const std::vector<SceneObject*>& objects, SceneObject& root);

/// Used by the frame loop: step 2 of the loads in the background.
void RunLoads();
/// Used by the frame loop: no active scene, no loads.
void Reset();
} // namespace Scene

} // namespace engine
