#pragma once

/// The window in which the player writes to the game masters.
class FeedbackLogic
{
public:
    /// The server has taken a question: the form begins anew.
    static void NotifySubmitSuccess();
};
