#pragma once

#include "ui/UIBaseView.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

enum class FeedbackType : int32_t;
struct QueryListResponse;

/// A question of the player's, or an answer to one.
class ReplyItem : public engine::Component
{
    COMPONENT(ReplyItem, engine::Component)

public:
    void SetTimeText(const std::string& text);
    void SetNameText(const std::string& text);
    void SetGMIconVisable(bool isVisible);
    void SetContent(const std::string& text);
};

/// The window of FeedbackLogic: a form for each kind of question, and the game masters' answers.
class UIFeedbackView : public UIBaseView
{
    COMPONENT(UIFeedbackView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_Feedback;

    /// Empties all forms.
    void ResetQuestionView();
    void BindingReplyData(std::vector<std::shared_ptr<QueryListResponse>> questions);

    // What the player has filled in. Nothing for what won't do, after a box that says so.

    using Text = std::optional<std::string>;
    Text GetChargeTime() const;
    Text GetChargeMoney() const;
    Text GetChargeMode() const;
    Text GetChargeReward() const;
    Text GetNetwork() const;
    Text GetCarrier() const;
    Text GetSuggestion() const;
    Text GetReportedName() const;
    Text GetReportedBehavior() const;
    // Several forms have these; that on the screen counts.
    Text GetPhone() const;
    Text GetQuestion() const;

private:
    enum class Tab
    {
        None,
        Questions,
        Answers,
    };

    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;

    void BindChoices();
    void ShowQuestions();
    void ShowAnswers();
    void SetQuestionView(FeedbackType type);

    /// Of a field in the form on the screen.
    const std::string& Typed(const std::string& field) const;

    Tab m_tab = Tab::None;
    Ref<SceneObject> m_form; // the one on the screen
    Ref<SceneObject> m_questions;
    Ref<SceneObject> m_answers;
    Ref<SceneObject> m_redPoint;
    Ref<Table> replyGrid;
};
