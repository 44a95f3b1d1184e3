#pragma once

/// The pop-up in which the player picks what he shows in a chat message.
class EmoOrItemChatLogic
{
public:
    static void ShowEmoOrItemView();
    static void Hide();
};
