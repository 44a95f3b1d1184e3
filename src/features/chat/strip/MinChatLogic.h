#pragma once

#include "chat/ChatTypes.h"
#include "core/RemovalAction.h"
#include "engine/base/Object.h"

namespace engine
{
class SceneObject;
}

class UIMinChatView;

/// The strip on the main screen with the last words of all channels that the player wants to see there.
class MinChatLogic
{
public:
    static void InitChatView(engine::SceneObject& obj);
    /// Shows it and keeps it up to date from now on.
    static void UpdateMinChatView();
    static void HideView();

    /// How high it is when it is shown next: some screens want it twice as high.
    static void SetBigChatViewScale();
    static void ResetBigChatViewScale();

    /// How many private messages the player hasn't read.
    static void UpdateRedPoint();

private:
    MinChatLogic();
    static MinChatLogic& Instance();
    void ScaleView(float scale);

    engine::Ref<UIMinChatView> minChatView;
    float customScale = 1;
    float curScale = 1;
    RemovalActions acList;
};
