#pragma once

#include "core/RemovalAction.h"
#include "engine/scene/Component.h"

#include <memory>
#include <string>
#include <vector>

class SaloonBox;
struct SaloonPlayer;
namespace ChatService
{
class ChatMessageData;
}

/// Stands in the scene of the meeting ground: everybody's figure, which follows what the server tells, and the player's
/// own, which goes where he touches the ground.
class SceneGroupPrepare : public engine::Component
{
    COMPONENT(SceneGroupPrepare, engine::Component)

public:
    SceneGroupPrepare();
    ~SceneGroupPrepare() override;

    /// None outside of that scene.
    static SceneGroupPrepare* Current();

    /// Makes the figures, once their name plates and speech bubbles have a place in the screen.
    void InitModels(engine::SceneObject& plates, engine::SceneObject& bubbles);
    /// The player walks there; the others hear of it at most twice a second.
    void MoveByClick(engine::Vec3 point);
    void PopSay(const std::string& user, const ChatService::ChatMessageData& message) const;
    /// With all figures.
    void ShowOrHideRoot(bool isShown) const;
    /// Whether the ground can be touched: not behind another screen.
    void SetGroundActive(bool isActive) const;

    void OnWake() override;
    void OnFirstFrame() override;
    void OnDestroyed() override;

private:
    void CreateModel(const SaloonPlayer& player) const;
    void RefreshNewMember() const;
    static void AskForNewcomers();
    void DeleteMember(const std::vector<std::string>& users) const;
    void OnGetMove(const std::string& user) const;

    engine::Ref<engine::SceneObject> m_root;
    engine::Ref<engine::SceneObject> m_ground;
    engine::Ref<engine::SceneObject> m_plates;
    std::unique_ptr<SaloonBox> m_box; // none before the screen is there
    bool m_canClick = true;
    float m_lastSendPositionTime = 0; // by the game's time
    RemovalActions m_removals;
};
