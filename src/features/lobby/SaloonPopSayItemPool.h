#pragma once

#include "lobby/SaloonStyle.h"

#include <string>
#include <vector>

class EmojiExtension;
namespace ChatService
{
class ChatMessageData;
}
namespace engine
{
class Label;
class Sprite;
} // namespace engine

/// A speech bubble over a figure: it stays for a while, or until its speaker goes.
class SaloonPopSayItem : public engine::Component
{
    COMPONENT(SaloonPopSayItem, engine::Component)

public:
    void SetStyle(const SaloonCameras& cameras, const SaloonStyle& style);
    /// Also in place of what it shows.
    void Show(const ChatService::ChatMessageData& message, const engine::SceneObject& head, const std::string& id);
    const std::string& IDFocus() const { return m_IDFocus; }

    void OnWake() override;
    void OnLateFrame() override;

private:
    engine::Ref<engine::Sprite> m_bg;
    engine::Ref<engine::Label> m_LabelSay;
    engine::Ref<EmojiExtension> m_emojiExtObj;
    engine::Ref<const engine::SceneObject> m_objFocus;
    SaloonCameras m_cameras;
    std::function<SaloonBubbleShape(const SaloonBubbleText&)> m_fit;
    std::string m_IDFocus;
    engine::Vec3 m_initLabelPos{0};
    float m_initLabelHeight = 0;
    float m_showLong = 0; // seconds
    float m_timeCal = 0;  // seconds that it has been shown
};

/// All bubbles. They are hidden and used again, and end with it.
class SaloonPopSayItemPool
{
public:
    SaloonPopSayItemPool(engine::SceneObject& parent, SaloonCameras cameras, const SaloonStyle& style);
    SaloonPopSayItemPool(const SaloonPopSayItemPool&) = delete;
    ~SaloonPopSayItemPool();

    /// Whoever speaks again keeps his bubble.
    void AddPopSayItem(const std::string& id, const engine::SceneObject& figure,
                       const ChatService::ChatMessageData& message);

private:
    SaloonPopSayItem* BubbleFor(const std::string& id);
    SaloonPopSayItem* MakeBubble();

    engine::Ref<engine::SceneObject> m_popSayParent;
    SaloonCameras m_cameras;
    SaloonStyle m_style;
    std::vector<engine::Ref<SaloonPopSayItem>> m_listPopSayItem;
};
