/*
 * Turns the form on the screen into one message to the game masters. The window reports which form
 * is showing, and the submit button picks the matching list of fields. Submit then reads these
 * from the window in order, joins them to one text and passes it to NetMsg_QuestionList. The same
 * class carries the way back: it has the forms emptied after a success and gives the held
 * questions to the window. Each public or private step can first be taken over by a script.
 */
#include "social/feedback/FeedbackLogic.h"

#include "core/ScriptOverride.h"
#include "social/feedback/NetMsg_QuestionList.h"
#include "social/feedback/QuestionListDataHolder.h"
#include "social/feedback/UIFeedbackView.h"
#include "ui/UIManager.h"
#include "util/CodeText.h"

#include <initializer_list>
#include <optional>
#include <string>

namespace
{

// Starts as zero, which is no kind of question. The window sets it whenever it changes the form,
// and sets it back to zero when it shows the answers.
FeedbackType g_currentQuestionType{}; // of the form on the screen

/// What the player has filled in, after its caption. The telephone number has none: it goes beside the text.
struct Field
{
    // Is put directly before the text, with nothing added between them.
    std::optional<TextKey> caption;
    // The getter of the window that reads and checks this field. It gives nothing when the text
    // won't do, which differs from an empty text that is allowed.
    std::optional<std::string> (UIFeedbackView::*read)() const;
};
constexpr std::nullopt_t BesideTheText = std::nullopt;

/// Ends at the first field that won't do; the form has told the player then.
void Submit(FeedbackType type, std::initializer_list<Field> fields)
{
    // None if the window isn't there. The first field then counts as failed and nothing is sent.
    const auto* const view = UIManager::Instance().GetView<UIFeedbackView>();
    std::string content;
    std::string phone;
    for (const Field& field : fields)
    {
        // Fields are checked in the order of the list, so the player sees one box at a time, for
        // the first field that fails.
        const std::optional<std::string> text = view ? (view->*field.read)() : std::nullopt;
        if (!text)
        {
            return;
        }
        // The telephone number's place in the list decides only when it is checked, not where it
        // ends up. For a consultation the text is network, carrier and question, though the number
        // is read before the question.
        if (field.caption == BesideTheText)
        {
            phone = *text;
        }
        else
        {
            content += Text(*field.caption) + *text;
        }
    }
    // Reached only when all fields are good, so a half-filled form never goes out.
    NetMsg_QuestionList::SendQuestionSubmit(type, content, phone);
}

} // namespace

UIFeedbackView* FeedbackLogic::ShowView()
{
    SCRIPT_OVERRIDE_RESULT("FeedbackLogic", "ShowView");
    return UIManager::Instance().ShowView<UIFeedbackView>();
}

void FeedbackLogic::SetQuestionType(FeedbackType type)
{
    SCRIPT_OVERRIDE("FeedbackLogic", "SetQuestionType", type);
    g_currentQuestionType = type;
}

void FeedbackLogic::SubmitAction()
{
    SCRIPT_OVERRIDE("FeedbackLogic", "SubmitAction");
    switch (g_currentQuestionType)
    {
    case FeedbackType::Type_Consultation:
        return ProcessConsultion();
    case FeedbackType::Type_Collection:
        return ProcessCollection();
    case FeedbackType::Type_RechargeQuestion:
        return ProcessRecharge();
    case FeedbackType::Type_Report:
        return ProcessReport();
    // Zero, as set while the answers are showing, ends here, and so does Type_ReadFeedback:
    // neither has a form to read.
    default:
        return;
    }
}

void FeedbackLogic::ProcessConsultion()
{
    SCRIPT_OVERRIDE("FeedbackLogic", "ProcessConsultion");
    Submit(FeedbackType::Type_Consultation, {{TextKey::NetworkKind, &UIFeedbackView::GetNetwork},
                                             {TextKey::PhoneCarrier, &UIFeedbackView::GetCarrier},
                                             {BesideTheText, &UIFeedbackView::GetPhone},
                                             {TextKey::QuestionText, &UIFeedbackView::GetQuestion}});
}

void FeedbackLogic::ProcessCollection()
{
    SCRIPT_OVERRIDE("FeedbackLogic", "ProcessCollection");
    Submit(FeedbackType::Type_Collection,
           {{TextKey::SuggestionText, &UIFeedbackView::GetSuggestion}, {BesideTheText, &UIFeedbackView::GetPhone}});
}

void FeedbackLogic::ProcessRecharge()
{
    SCRIPT_OVERRIDE("FeedbackLogic", "ProcessRecharge");
    Submit(FeedbackType::Type_RechargeQuestion, {{TextKey::ChargeTime, &UIFeedbackView::GetChargeTime},
                                                 {TextKey::ChargeWay, &UIFeedbackView::GetChargeMode},
                                                 {TextKey::ChargeAmount, &UIFeedbackView::GetChargeMoney},
                                                 {TextKey::ChargeReward, &UIFeedbackView::GetChargeReward},
                                                 {BesideTheText, &UIFeedbackView::GetPhone},
                                                 {TextKey::QuestionText, &UIFeedbackView::GetQuestion}});
}

void FeedbackLogic::ProcessReport()
{
    SCRIPT_OVERRIDE("FeedbackLogic", "ProcessReport");
    // Has no telephone field, so the number goes out empty.
    Submit(FeedbackType::Type_Report, {{TextKey::ReportedPlayer, &UIFeedbackView::GetReportedName},
                                       {TextKey::ReportedBehaviour, &UIFeedbackView::GetReportedBehavior}});
}

void FeedbackLogic::NotifySubmitSuccess()
{
    SCRIPT_OVERRIDE("FeedbackLogic", "NotifySubmitSuccess");
    // The server's answer may come after the player has closed the window. There is nothing to
    // empty then, and the next opening empties the forms anyway.
    if (auto* const view = UIManager::Instance().GetView<UIFeedbackView>())
    {
        view->ResetQuestionView();
    }
}

void FeedbackLogic::BindingQuestionData()
{
    SCRIPT_OVERRIDE("FeedbackLogic", "BindingQuestionData");
    if (auto* const view = UIManager::Instance().GetView<UIFeedbackView>())
    {
        // Hands over all held questions in whatever order the holder gives them; the window sorts
        // them by time.
        view->BindingReplyData(QuestionListDataHolder::Instance().All());
    }
}

void FeedbackLogic::UpdateFeedbackReadStatus()
{
    SCRIPT_OVERRIDE("FeedbackLogic", "UpdateFeedbackReadStatus");
    NetMsg_QuestionList::SendReadFeedback();
}
