/*
 * Loads scenes by name through a replaceable source of XML and swaps them in for the active one.
 * Scene::Load reads and activates within one call. Scene::LoadInBackground only queues a state
 * shared with the returned SceneLoad, and each Scene::RunLoads then takes the oldest load one step
 * further. Failures are caught and logged on both ways.
 */
#include "engine/scene/Scene.h"

#include "engine/base/Log.h"
#include "engine/scene/World.h"

namespace engine
{

struct SceneLoad::State
{
    std::string name;
    std::string error;
    float progress = 0;
    bool done = false;
    bool allowed = true;
    Ref<SceneObject> objects; // below one that belongs to no scene
};

namespace
{

constexpr float ReadyToActivate = 0.9f;

struct Scenes
{
    std::string active;
    bool fog = false;
    std::vector<std::shared_ptr<SceneLoad::State>> loads;
};

Scenes g_scenes;
Scene::Source g_source;

SceneObject* Read(const std::string& name)
{
    // An unset source and an unknown name end alike, in the exception that the callers turn into a
    // log line.
    const std::optional<std::string> xml = g_source ? g_source(name) : std::nullopt;
    if (!xml)
    {
        throw FieldError("there is no such scene");
    }
    return Template::SceneFromXml(*xml, name);
}

void Activate(const std::string& name, SceneObject& objects, bool destroyOldAtOnce)
{
    World::The().UnloadScene(destroyOldAtOnce);
    // Set between unloading and adding, so that code run by AddScene already reads the new name.
    g_scenes.active = name;
    World::The().AddScene(objects);
}

void Run(SceneLoad::State& load)
{
    try
    {
        // Reading and activating take separate calls: progress goes from 0 to 0.9, then to 1.
        // While activation is held back it stays at 0.9, and the loads queued behind it wait too.
        if (load.progress < ReadyToActivate)
        {
            load.objects = Read(load.name);
            load.progress = ReadyToActivate;
        }
        else if (load.allowed)
        {
            Activate(load.name, *load.objects, true);
            load.progress = 1;
            load.done = true;
        }
    }
    catch (const std::exception& error)
    {
        load.error = error.what();
        load.done = true;
        Log::Error("Scene {} cannot load: {}", load.name, error.what());
    }
}

} // namespace

float SceneLoad::Progress() const
{
    return m_state->progress;
}

bool SceneLoad::IsDone() const
{
    return m_state->done;
}

const std::string& SceneLoad::Error() const
{
    return m_state->error;
}

void SceneLoad::AllowActivation(bool allowed)
{
    m_state->allowed = allowed;
}

const std::string& Scene::ActiveName()
{
    return g_scenes.active;
}

bool Scene::Load(const std::string& name)
{
    try
    {
        // Read runs before Activate is entered, so when it throws, nothing has been unloaded yet.
        Activate(name, *Read(name), false);
        return true;
    }
    catch (const std::exception& error)
    {
        Log::Error("Scene {} cannot load: {}", name, error.what());
        return false;
    }
}

SceneLoad Scene::LoadInBackground(const std::string& name)
{
    const auto load = std::make_shared<SceneLoad::State>();
    load->name = name;
    g_scenes.loads.push_back(load);
    return SceneLoad(load);
}

void Scene::RunLoads()
{
    // One after the other; a scene's own calls may ask for the next.
    if (!g_scenes.loads.empty())
    {
        // A copy, not a reference: activation may add loads or reset them, which would move or
        // drop the element. For the same reason it is erased by value afterwards.
        const std::shared_ptr<SceneLoad::State> load = g_scenes.loads.front();
        Run(*load);
        if (load->done)
        {
            std::erase(g_scenes.loads, load);
        }
    }
}

void Scene::Reset()
{
    // The source lies outside g_scenes and stays set.
    g_scenes = Scenes();
}

void Scene::SetSource(Source source)
{
    g_source = std::move(source);
}

void Scene::SetFog(bool on)
{
    g_scenes.fog = on;
}

bool Scene::Fog()
{
    return g_scenes.fog;
}

void Scene::BatchStatic(const std::vector<SceneObject*>&, SceneObject&) {}

} // namespace engine
