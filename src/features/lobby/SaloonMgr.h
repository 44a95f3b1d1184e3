#pragma once

#include "engine/base/Math.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>

namespace ChatService
{
class ChatMessageData;
}
namespace engine
{
class Camera;
class SceneObject;
} // namespace engine
class SaloonBox;
namespace saloonService
{
enum SaloonType : int;
}

/// What happens to the others in a lobby.
enum class SaloonEventEnum : int32_t
{
    Move,
    Add,
    Remove,
};

/// The lobby that the player is in: a place where those who wait for something in common see each other, walk and talk.
/// Without one all of these do nothing. It ends with the login.
///
/// Whoever leads there makes it, enters, and then loads its scene; the first screen of that scene binds it.
class SaloonMgr
{
public:
    /// Takes the place of an earlier one.
    static void NewSaloon(saloonService::SaloonType kind);
    /// Calls back when the server has let him in.
    static void Enter(std::function<void()> onEntered);
    /// Makes the figures of all who are there. Plates and bubbles come below the overlay.
    static void InitAfterSceneLoad(engine::SceneObject* overlay);
    static void Leave();

    /// For the holders of the synced records.
    static void Raise(SaloonEventEnum event, const std::string& id);

    /// The player walks there; the others hear of it at most twice a second.
    static void MoveByClick(std::optional<engine::Vec3> point);
    /// Over the figure of that role.
    static void PopSay(const std::string& id, const ChatService::ChatMessageData& message);
    static void DoGray(bool isGray);

    /// These are found when the scene is bound.
    static engine::Camera* GetCameraUI();
    static engine::Camera* GetCamera3D();

    /// For its scene, which keeps it until the end; the next one may have begun by then.
    static std::shared_ptr<SaloonMgr> Current();

    explicit SaloonMgr(saloonService::SaloonType kind);

private:
    /// None before the scene is bound.
    static std::shared_ptr<SaloonBox> Box();
    void Bind(engine::SceneObject& overlay);
    void Report(engine::Vec3 point);

    saloonService::SaloonType m_saloonType;
    std::shared_ptr<SaloonBox> m_saloonBox;
    engine::Vec3 m_enterPoint;
    float m_lastSendPositionTime = 0; // by the game's time
};
