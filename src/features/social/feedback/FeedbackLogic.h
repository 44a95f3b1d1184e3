#pragma once

#include <cstdint>

class UIFeedbackView;
enum class FeedbackType : int32_t;

/// The window in which the player writes to the game masters and reads what they answer.
class FeedbackLogic
{
public:
    /// None when it can't be loaded.
    static UIFeedbackView* ShowView();

    /// The kind of the form on the screen; none on the answers.
    static void SetQuestionType(FeedbackType type);
    /// Sends what the player has written, unless something in it won't do.
    static void SubmitAction();
    /// The server has taken a question: the form begins anew.
    static void NotifySubmitSuccess();

    /// Shows all questions with their answers.
    static void BindingQuestionData();
    static void UpdateFeedbackReadStatus();

private:
    static void ProcessConsultion();
    static void ProcessCollection();
    static void ProcessRecharge();
    static void ProcessReport();
};
