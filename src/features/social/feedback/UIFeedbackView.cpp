/*
 * Runs the feedback window with its two tabs, one for the question forms and one for the answers.
 * Choosing a tab or form shows the matching objects and tells FeedbackLogic which kind is current;
 * the submit button then leads back through FeedbackLogic to the getters at the end. These read
 * from the form in m_form, so a form must have been chosen before they are called. A getter either
 * returns the text or shows a box and returns nothing, which stops the sending.
 */
#include "social/feedback/UIFeedbackView.h"

#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "engine/ui/PopupList.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/Toggle.h"
#include "navigation/RedPointManager.h"
#include "social/feedback/FeedbackLogic.h"
#include "social/feedback/NetMsg_QuestionList.h"
#include "social/feedback/QuestionListDataHolder.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIExtensions.h"
#include "ui/UIMsgBox.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/StringUtils.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <utility>

namespace
{

struct QuestionForm
{
    FeedbackType type;
    // Both paths are built from it: "Recharge" gives the tab "offset/Questions/Recharge" and the
    // form "offset/Questions/RechargeForm".
    const char* name; // of its tab, and of its object
};
constexpr QuestionForm QuestionForms[] = {
    {FeedbackType::Type_RechargeQuestion, "Recharge"},
    {FeedbackType::Type_Consultation, "Consultation"},
    {FeedbackType::Type_Collection, "Collection"},
    {FeedbackType::Type_Report, "Report"},
};

std::string FormPath(const std::string& form)
{
    return "offset/Questions/" + form + "Form";
}

std::string SymbolicText(const std::string& key)
{
    return ChineseCfgHelper::Instance().GetString(key);
}

/// The text if it will do; else nothing, and the player hears why.
UIFeedbackView::Text Checked(bool isGood, const std::string& text, const char* whenBad)
{
    // The text is returned even if it is empty, as long as the caller calls it good. An optional
    // that holds an empty text lets the sending go on, while one without a value ends it.
    if (isGood)
    {
        return text;
    }
    UIMsgBox::Show(SymbolicText(whenBad));
    return {};
}

UIFeedbackView::Text Filled(const std::string& text, const char* whenBad)
{
    return Checked(!text.empty(), text, whenBad);
}

} // namespace

// --- answers

COMPONENT_TYPE(ReplyItem) {}

void ReplyItem::SetTimeText(const std::string& text)
{
    UIUtility::SetText(*Owner(), "Time", text);
}

void ReplyItem::SetNameText(const std::string& text)
{
    // Names and contents are written by people, so they are escaped and signs that the label would
    // take as marks appear as plain text. The time is set without this.
    UIUtility::SetText(*Owner(), "Name", engine::Label::Escape(text));
}

void ReplyItem::SetGMIconVisable(bool isVisible)
{
    UIUtility::Find(*Owner(), "GMIcon")->SetActive(isVisible);
}

void ReplyItem::SetContent(const std::string& text)
{
    UIUtility::SetText(*Owner(), "Content", engine::Label::Escape(text));
}

COMPONENT_TYPE(UIFeedbackView) {}

void UIFeedbackView::BindingReplyData(std::vector<std::shared_ptr<QueryListResponse>> questions)
{
    struct Row
    {
        std::string time;
        std::string name;
        std::string content;
        bool isAnswer;
    };
    // Works on the copy that was passed in, so the caller's list keeps its order. Oldest come
    // first, and questions of the same second stay as they were. No entry may be null, since the
    // sort reads the time through the pointer.
    std::ranges::stable_sort(questions, {}, &QueryListResponse::feedbackTime);
    std::vector<Row> rows;
    for (const auto& question : questions)
    {
        // The record counts in seconds and the formatter takes milliseconds.
        const std::string time = TimeUtil::GetTimeStrByChinese(question->feedbackTime * TimeUtil::ONE_SECOND_MILLIS);
        rows.push_back({time, question->roleName, question->feedbackContent, false});
        // The answer is added right after its question, whatever its own time is. Two questions of
        // which only the first is answered thus give three rows: question, answer, question.
        if (question->reply)
        {
            rows.push_back(
                {question->reply->replyTime, ::Text(TextKey::CustomerService), question->reply->content, true});
        }
    }
    UITableExtension::UpdateContainer<ReplyItem>(
        replyGrid.Get(), rows,
        UIPoolManager::Instance().GetUITemplate("Assets/Prefab/UI/MainCity/Setting/PART_ReplyItem.prefab", Id),
        [](const Row& row, ReplyItem& item)
        {
            item.SetGMIconVisable(row.isAnswer);
            item.SetTimeText(row.time);
            item.SetNameText(row.name);
            item.SetContent(row.content);
        },
        true);
}

// --- the window

void UIFeedbackView::InitViewProperty()
{
    SetPopupViewProperty();
    Property().showMode = UIViewShowMode::ExtenalStandalone;
}

void UIFeedbackView::OnBindViewElements()
{
    m_questions = Find("offset/Questions");
    m_answers = Find("offset/Answers");
    m_redPoint = Find("offset/AnswersTab/RedPoint");
    replyGrid = Find<Table>("offset/Answers/Scroll View/Table");
    OnClick("offset/QuestionsTab", [this] { ShowQuestions(); });
    OnClick("offset/AnswersTab", [this] { ShowAnswers(); });
    for (const QuestionForm& form : QuestionForms)
    {
        // The kind is copied into the handler, as the loop variable is gone by the time of the
        // click.
        OnClick(std::string("offset/Questions/") + form.name, [this, type = form.type] { SetQuestionView(type); });
    }
    OnClick("offset/Questions/BtnSubmit", FeedbackLogic::SubmitAction);
    OnClick("offset/CloseButton", [this] { Close(); });
    BindChoices();
}

/// What is chosen from the list of a field becomes its text.
void UIFeedbackView::BindChoices()
{
    // Paths are relative to the questions object. Because the choice is copied into the input
    // beside it, Typed can read these fields like those that are typed by hand.
    for (const char* const path : {"RechargeForm/Mode", "ConsultationForm/Network", "ConsultationForm/Carrier"})
    {
        SceneObject& field = *UIUtility::Find(*m_questions, path);
        auto* const input = field.Get<TextInput>();
        auto* const choice = UIUtility::Find<PopupList>(field, "Choice");
        choice->onChanged.Set([input, choice] { input->SetValue(choice->Value()); });
    }
}

void UIFeedbackView::OnShowView()
{
    RedPointManager::Instance().AddRedPointEvent(RedPointType::GM_FEEDBACK, m_redPoint.Get(),
                                                 [badge = m_redPoint](const RedPointNode& node)
                                                 { badge->SetActive(node.IsShow()); });
    // Forgets the tab of the last showing. Otherwise ShowQuestions would return early when the
    // window was last on the questions, and the recharge form wouldn't be chosen again.
    m_tab = Tab::None;
    ShowQuestions();
    ResetQuestionView();
}

void UIFeedbackView::ShowQuestions()
{
    // Stores the new tab and compares the old one in a single step. A tap on the tab that is
    // already open does nothing and so keeps the form the player was in.
    if (std::exchange(m_tab, Tab::Questions) == Tab::Questions)
    {
        return;
    }
    Find<Toggle>("offset/QuestionsTab")->SetValue(true);
    m_answers->SetActive(false);
    m_questions->SetActive(true);
    SetQuestionView(FeedbackType::Type_RechargeQuestion);
}

void UIFeedbackView::ShowAnswers()
{
    if (std::exchange(m_tab, Tab::Answers) == Tab::Answers)
    {
        return;
    }
    m_questions->SetActive(false);
    m_answers->SetActive(true);
    // No form is on the screen now, so a submit finds no matching kind and sends nothing.
    FeedbackLogic::SetQuestionType({});
    FeedbackLogic::BindingQuestionData();
    Find<ScrollView>("offset/Answers/Scroll View")->ResetPosition();
    // The server is told only if the badge was lit, so looking at old answers again sends no
    // message.
    if (m_redPoint->IsActive())
    {
        FeedbackLogic::UpdateFeedbackReadStatus();
    }
}

void UIFeedbackView::SetQuestionView(FeedbackType type)
{
    // Goes through all forms, not just the new one, so that the others are hidden. Of the four
    // kinds exactly one matches, and its object becomes the one the getters read from.
    for (const QuestionForm& form : QuestionForms)
    {
        SceneObject* const object = Find(FormPath(form.name));
        object->SetActive(form.type == type);
        if (form.type == type)
        {
            m_form = object;
            Find<Toggle>(std::string("offset/Questions/") + form.name)->SetValue(true);
        }
    }
    FeedbackLogic::SetQuestionType(type);
}

void UIFeedbackView::ResetQuestionView()
{
    // The choices are emptied before the inputs, because a change of a choice is copied into its
    // input.
    for (auto* const choice : m_questions->GetAllInSubtree<PopupList>(true))
    {
        choice->SetValue({});
    }
    for (auto* const input : m_questions->GetAllInSubtree<TextInput>(true))
    {
        input->SetValue({});
    }
    // Must follow the loop above, which empties the date fields too. The charge date starts as
    // today, so a player who writes on the day of the charge needn't touch it.
    const LocalTime today = TimeUtil::GetDateByStamp(engine::Clock::NowMilliseconds());
    const std::pair<const char*, int32_t> date[] = {{"Year", today.year}, {"Month", today.month}, {"Day", today.day}};
    for (const auto& [field, number] : date)
    {
        Find<TextInput>(FormPath("Recharge") + "/" + field)->SetValue(std::to_string(number));
    }
    Find<TextInput>(FormPath("Collection") + "/Suggestion")
        ->SetPlaceholder(SymbolicText("FEED_BACK_DEFAULT_COLLECTION"));
}

// --- what the player has filled in

const std::string& UIFeedbackView::Typed(const std::string& field) const
{
    // Refers to the input's own text, without a copy. The same field name can occur in several
    // forms; m_form decides which is meant.
    return UIUtility::Find<TextInput>(*m_form, field)->Value();
}

UIFeedbackView::Text UIFeedbackView::GetChargeTime() const
{
    const std::string parts[] = {Typed("Year"), Typed("Month"), Typed("Day")};
    // All three parts must be numeric. The parts are joined as typed, so 2024, 5 and 7 become
    // "2024_5_7"; whether such a day exists isn't checked.
    return Checked(std::ranges::all_of(parts, StringUtils::IsNumeric), parts[0] + "_" + parts[1] + "_" + parts[2],
                   "INVALID_CHARGE_TIME");
}

UIFeedbackView::Text UIFeedbackView::GetChargeMoney() const
{
    const std::string& money = Typed("Money");
    return Checked(StringUtils::IsNumeric(money), money, "INVALID_CHARGE_MONEY");
}

UIFeedbackView::Text UIFeedbackView::GetChargeMode() const
{
    // Comes from a list, so there is nothing to check. If nothing was chosen, an empty text is
    // sent after the caption.
    return Typed("Mode");
}

UIFeedbackView::Text UIFeedbackView::GetChargeReward() const
{
    return Filled(Typed("Reward"), "INVALID_CHARGE_REWARD");
}

UIFeedbackView::Text UIFeedbackView::GetNetwork() const
{
    return Typed("Network");
}

UIFeedbackView::Text UIFeedbackView::GetCarrier() const
{
    return Typed("Carrier");
}

UIFeedbackView::Text UIFeedbackView::GetSuggestion() const
{
    const std::string& suggestion = Typed("Suggestion");
    // The hint shown in the empty field doesn't count as a suggestion, should the input hold it as
    // its value.
    return Checked(!suggestion.empty() && suggestion != SymbolicText("FEED_BACK_DEFAULT_COLLECTION"), suggestion,
                   "INVALID_COLLECTION");
}

UIFeedbackView::Text UIFeedbackView::GetReportedName() const
{
    return Filled(Typed("Name"), "INVALID_REPORT_NAME");
}

UIFeedbackView::Text UIFeedbackView::GetReportedBehavior() const
{
    return Filled(Typed("Behavior"), "INVALID_REPORT_BEHAVIOR");
}

UIFeedbackView::Text UIFeedbackView::GetPhone() const
{
    const std::string& phone = Typed("Phone");
    // The number is optional: left empty it passes, but anything typed must be numeric.
    return Checked(phone.empty() || StringUtils::IsNumeric(phone), phone, "INVALID_PHONE");
}

UIFeedbackView::Text UIFeedbackView::GetQuestion() const
{
    return Filled(Typed("Question"), "INVALID_QUESTION");
}
