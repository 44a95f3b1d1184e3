#pragma once

#include "chat/ChatData.h"
#include "engine/scene/Component.h"

#include <functional>

/// The strip of MinChatLogic.
class UIMinChatView : public engine::Component
{
    COMPONENT(UIMinChatView, engine::Component)

public:
    struct Actions
    {
        std::function<void()> open;
        std::function<void()> scale;
        std::function<void()> set;
    };
    void SetActions(const Actions& actions);

    void Clear();
    /// The newest ones stand on top.
    void AddLines(const std::vector<MinChatMessageData>& lines);
    /// Times its usual height.
    void ScaleView(float scale);
    void ShowRedPoint(int32_t count);

    void OnWake() override;

private:
    // As the template has them.
    float m_height = 0;
    float m_arrowY = 0;
    float m_linesY = 0;
    float m_linesHeight = 0;
};
