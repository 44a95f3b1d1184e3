#pragma once

#include "lobby/SaloonStyle.h"

#include <map>
#include <memory>
#include <string>

class SaloonPopSayItemPool;
class SaloonUnitUIPool;
struct SaloonPlayer;
namespace ChatService
{
class ChatMessageData;
}

/// The figures of all who are in one place, with their name plates and speech bubbles. They end with it.
class SaloonBox
{
public:
    /// Where they stand, and where the plates and the bubbles hang in the screen.
    struct Scene
    {
        SaloonCameras cameras;
        engine::Ref<engine::SceneObject> models;
        engine::Ref<engine::SceneObject> plates;
        engine::Ref<engine::SceneObject> bubbles;
    };
    SaloonBox(const Scene& scene, SaloonStyle style);
    ~SaloonBox();

    /// At a point of the ground. Nobody gets a second figure.
    void Add(const SaloonPlayer& player, float x, float z);
    /// The player's own figure stays.
    void Remove(const std::string& id);
    /// Walks there.
    void Move(const std::string& id, engine::Vec3 point);
    /// The player himself, who has touched the ground there.
    void MoveByClick(engine::Vec3 point);
    void PopSay(const std::string& id, const ChatService::ChatMessageData& message);
    /// The whole scene.
    void DoGray(bool isGray);

    const SaloonCameras& Cameras() const { return m_scene.cameras; }
    /// None for whoever has no figure.
    engine::SceneObject* FigureOf(const std::string& id) const;

private:
    engine::SceneObject* MakeModel(const SaloonPlayer& player) const;
    /// From a template of the view; none when it is missing.
    engine::SceneObject* AddEffect(const char* path, engine::SceneObject& parent) const;

    Scene m_scene;
    SaloonStyle m_style;
    std::unique_ptr<SaloonUnitUIPool> m_unitUIPool;
    std::unique_ptr<SaloonPopSayItemPool> m_popSayItemPool;
    std::map<std::string, engine::Ref<engine::SceneObject>> m_dicModels; // by role
    bool m_isGray = false;
};
