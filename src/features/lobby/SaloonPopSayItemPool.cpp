/*
 * Shows chat messages as speech bubbles that follow the heads of figures. The pool takes the
 * speaker's own bubble, else a hidden one, else makes a new one. The bubble prints the text, asks
 * the style's function for its shape and duration, and then keeps itself over the head each late
 * frame. When it is done it only deactivates itself, and that is how the pool knows it as free.
 * SetStyle has to come before the first Show, which MakeBubble sees to.
 */
#include "lobby/SaloonPopSayItemPool.h"

#include "chat/text/EmojiExtension.h"
#include "core/AssetManager.h"
#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "ui/UIUtility.h"

using engine::SceneObject;

namespace
{

constexpr const char* BubbleTemplate = "Assets/Prefab/UI/MainCity/GroupCompetition/Part_PopSayUIItem.prefab";

} // namespace

COMPONENT_TYPE(SaloonPopSayItem) {}

void SaloonPopSayItem::OnWake()
{
    m_bg = UIUtility::Find<engine::Sprite>(*Owner(), "SpriteBG");
    m_LabelSay = UIUtility::Find<engine::Label>(*Owner(), "LabelSay");
    m_emojiExtObj = m_LabelSay->Owner()->GetOrAdd<EmojiExtension>();
    // The template's own values, from which each Show starts afresh; otherwise the rise of one
    // message would add to that of the next.
    m_initLabelPos = m_LabelSay->Owner()->LocalPosition();
    m_initLabelHeight = m_LabelSay->Height();
}

void SaloonPopSayItem::SetStyle(const SaloonCameras& cameras, const SaloonStyle& style)
{
    m_cameras = cameras;
    m_fit = style.bubble;
}

void SaloonPopSayItem::Show(const ChatService::ChatMessageData& message, const SceneObject& head, const std::string& id)
{
    Owner()->SetActive(true);
    m_objFocus = &head;
    m_IDFocus = id;
    // Starts the time again, so a new message in a bubble still showing gets its full duration.
    m_timeCal = 0;

    const EmojiExtension::Printed printed = m_emojiExtObj->AddAttach(message, {});
    const SaloonBubbleShape shape = m_fit({.message = message.message(),
                                           .printed = printed.text,
                                           .height = printed.size.y,
                                           .fontSize = static_cast<float>(m_LabelSay->FontSize()),
                                           .usualHeight = m_initLabelHeight});
    m_showLong = shape.seconds;
    m_LabelSay->SetText(printed.text);
    m_LabelSay->SetHeight(std::trunc(printed.size.y));
    m_LabelSay->Owner()->SetLocalPosition(m_initLabelPos + engine::Vec3(0, shape.rise, 0));
    m_bg->SetHeight(shape.background);
    // Placed at once, so that a bubble used again does not wait for OnLateFrame at the place of
    // its former speaker.
    m_cameras.PlaceOver(*Owner(), head);
}

void SaloonPopSayItem::OnLateFrame()
{
    m_timeCal += engine::Clock::FrameTime();
    // Ends with its time or with its speaker's head, whichever goes first.
    if (!m_objFocus || m_timeCal > m_showLong)
    {
        Owner()->SetActive(false);
        return;
    }
    m_cameras.PlaceOver(*Owner(), *m_objFocus);
}

SaloonPopSayItemPool::SaloonPopSayItemPool(SceneObject& parent, SaloonCameras cameras, const SaloonStyle& style)
    : m_popSayParent(&parent), m_cameras(std::move(cameras)), m_style(style)
{
}

SaloonPopSayItemPool::~SaloonPopSayItemPool()
{
    for (const auto& bubble : m_listPopSayItem)
    {
        if (bubble)
        {
            bubble->Owner()->Destroy();
        }
    }
}

void SaloonPopSayItemPool::AddPopSayItem(const std::string& id, const SceneObject& figure,
                                         const ChatService::ChatMessageData& message)
{
    if (SaloonPopSayItem* const bubble = BubbleFor(id))
    {
        // A figure without this child carries the bubble at its own origin.
        const SceneObject* const head = figure.FindChild("upper");
        bubble->Show(message, head ? *head : figure, id);
    }
}

SaloonPopSayItem* SaloonPopSayItemPool::BubbleFor(const std::string& id)
{
    SaloonPopSayItem* idle = nullptr;
    for (const engine::Ref<SaloonPopSayItem>& bubble : m_listPopSayItem)
    {
        if (bubble && bubble->IDFocus() == id)
        {
            return bubble.Get();
        }
        // Only remembered, since the speaker's own bubble may come later in the list; returning
        // here could leave two bubbles with his id. His own is matched above even while hidden,
        // because the id stays after the bubble ends.
        if (bubble && !idle && !bubble->Owner()->IsActive())
        {
            idle = bubble.Get();
        }
    }
    return idle ? idle : MakeBubble();
}

SaloonPopSayItem* SaloonPopSayItemPool::MakeBubble()
{
    auto* const bubble = UIUtility::AddPartToTarget<SaloonPopSayItem>(
        m_popSayParent.Get(), AssetManager::LoadRes<SceneObject>(BubbleTemplate));
    if (!bubble)
    {
        return nullptr;
    }
    // Each lies in front of those made before, with all that is in it.
    constexpr int32_t DepthsOfOne = 10;
    // The size is read before the new bubble joins the list: the first is shifted by 0, the third
    // by 20. This keeps bubbles apart as long as the depths within the template span less than 10.
    for (engine::Widget* const widget : bubble->Owner()->GetAllInSubtree<engine::Widget>(true))
    {
        widget->SetDepth(widget->Depth() + DepthsOfOne * static_cast<int32_t>(m_listPopSayItem.size()));
    }
    bubble->SetStyle(m_cameras, m_style);
    m_listPopSayItem.emplace_back(bubble);
    return bubble;
}
