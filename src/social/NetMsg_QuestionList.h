#pragma once

/// The feedback service's messages.
class NetMsg_QuestionList
{
public:
    /// Once per login: who holds the player's questions.
    static void Init();
};
