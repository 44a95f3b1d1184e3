/*
 * Fills in the feedback forms as a player would and compares what the server has recorded with
 * what was typed. A form is checked field by field, its text is put together from labels and
 * values, and a good one is sent and then cleared. Answers come back as records, light the red
 * point and appear in the second tab below their questions. All tests begin with the feedback
 * window open on its questions.
 */
#include "engine/ui/PopupList.h"
#include "engine/ui/TextInput.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "social/feedback/FeedbackLogic.h"
#include "social/feedback/QuestionListDataHolder.h"
#include "support/ServerTest.h"

#include <gmock/gmock.h>

using engine::SceneObject;
using testing::ElementsAre;

namespace
{

/// The player writes to the game masters.
class FeedbackTest : public ServerTest
{
protected:
    FeedbackTest()
    {
        Views().ShowDefaultView();
        FeedbackLogic::ShowView();
        StepFor(0.3f);
    }

    static std::string Field(const std::string& path) { return "UI_Feedback/offset/Questions/" + path; }
    static const std::string& Value(const std::string& field)
    {
        return UiDriver::Find(Field(field))->Get<engine::TextInput>()->Value();
    }
    // Empties the field first, since some hold a value from the start and typing would add to it.
    // The click gives it the focus that typing needs. An empty text therefore leaves an empty
    // field.
    static void Type(const std::string& field, const std::string& text)
    {
        UiDriver::Find(Field(field))->Get<engine::TextInput>()->SetValue({});
        UiDriver::Click(Field(field));
        UiDriver::Type(text);
    }
    static void Submit() { UiDriver::Click(Field("BtnSubmit")); }
    static std::string Box() { return UiDriver::Text("UI_MsgBox/offset/content"); }
    static void CloseBox()
    {
        UiDriver::Click("UI_MsgBox/offset/MiddleButton");
        StepFor(0.2f);
    }
    /// What the server has got.
    std::string Question(const std::string& id) const
    {
        // Gives "type content phone" for one record. Without a phone number the text ends in a
        // space, as the expected strings do. The ids count up from 1 in the order of sending.
        std::string text;
        AtServer(
            [&](LocalServer::Player& player)
            {
                const auto question = player.records.Get<QueryListResponse>(DataSyn::QuestionList, id);
                text = std::to_string(question.type) + " " + question.feedbackContent + " " + question.phone;
            });
        return text;
    }
};

/// "name: text" for each that is shown, with a star before the game masters' answers.
std::vector<std::string> AnswerRows()
{
    std::vector<std::string> rows;
    for (const SceneObject* row : UiDriver::Find("UI_Feedback/offset/Answers/Scroll View/Table")->Children())
    {
        if (row->IsActive())
        {
            rows.push_back((row->FindChild("GMIcon")->IsActive() ? "*" : "") + UiDriver::Text(row->Path() + "/Name") +
                           ": " + UiDriver::Text(row->Path() + "/Content"));
        }
    }
    return rows;
}

} // namespace

TEST_F(FeedbackTest, AGameMasterAnswersAfterAWhile)
{
    // The form opens with a date filled in: year 2026, month 1 and day 5, written one after the
    // other.
    EXPECT_EQ(Value("RechargeForm/Year") + Value("RechargeForm/Month") + Value("RechargeForm/Day"), "202615");
    Type("RechargeForm/Day", "05");
    Type("RechargeForm/Money", "648");
    const auto choose = []
    {
        UiDriver::Click(Field("RechargeForm/Mode/Choice"));
        UiDriver::Click(*UiDriver::Find(Field("RechargeForm/Mode/Choice"))->Get<engine::PopupList>()->Rows().at(1));
    };
    // Choosing from the list, typing over it and choosing again must leave the chosen text, with
    // nothing of the typed one.
    choose();
    Type("RechargeForm/Mode", "别的");
    choose(); // he has thought better of it
    Type("RechargeForm/Reward", "元宝");
    Type("RechargeForm/Phone", "13800000000");
    Type("RechargeForm/Question", "还没有到账");
    Picture("FeedbackRecharge");
    Submit();
    StepUntil([] { return Views().IsOnShowing(ViewID::UIMsgBox); });
    EXPECT_EQ(Box(), "提交成功，请稍后查看客服回复");
    // The leading 3 is the type of this form. The day goes out as typed, 05, while the untouched
    // month stays 1. The phone number is a field of its own and not part of the content.
    EXPECT_EQ(Question("1"),
              "3 充值时间：2026_1_05充值方式：手机支付充值金额：648应得奖励：元宝问题描述：还没有到账 13800000000");
    EXPECT_EQ(Value("RechargeForm/Question") + Value("RechargeForm/Mode"), "") << "ready for the next one";
    CloseBox();

    // Looked up once and kept, so the feedback view has to stay open as long as the pointer is
    // used.
    const SceneObject* const redPoint =
        Views().GetView(ViewID::UI_Feedback)->Owner()->FindChild("offset/AnswersTab/RedPoint");
    StepUntil([redPoint] { return redPoint->IsActive(); });
    UiDriver::Click("UI_Feedback/offset/AnswersTab");
    Picture("FeedbackAnswers");
    // One row for the question and one for the answer below it.
    EXPECT_EQ(AnswerRows().size(), 2u);
    EXPECT_THAT(AnswerRows().back(), testing::StartsWith("*客服: "));
    StepUntil([redPoint] { return !redPoint->IsActive(); });
    // Six bytes in hex with their spaces are 17 characters. The varint of field 3 goes on after
    // ff, and its rest is not compared.
    EXPECT_EQ(Sent(MsgDef::MSG_FEEDBACK).substr(0, 17), "08 01 12 00 18 ff") << "he has read it";
}

TEST_F(FeedbackTest, EachKindHasItsForm)
{
    UiDriver::Click(Field("Consultation"));
    // The provider is left empty: its label still appears in the content, with nothing behind it.
    Type("ConsultationForm/Network", "卫星");
    Type("ConsultationForm/Question", "连不上");
    Picture("FeedbackConsultation");
    Submit();
    StepUntil([] { return Views().IsOnShowing(ViewID::UIMsgBox); });
    EXPECT_EQ(Question("1"), "1 网络环境：卫星运营商：问题描述：连不上 ");
    CloseBox();

    UiDriver::Click(Field("Collection"));
    // The label counts towards the length: 5 characters and these 6 make 11, enough for the
    // minimum of 10.
    Type("CollectionForm/Suggestion", "多出一些英雄");
    Picture("FeedbackCollection");
    Submit();
    StepUntil([] { return Views().IsOnShowing(ViewID::UIMsgBox); });
    EXPECT_EQ(Question("2"), "2 建议内容：多出一些英雄 ");
    CloseBox();

    UiDriver::Click(Field("Report"));
    // This form has type 4, as 3 belongs to the recharge form.
    Type("ReportForm/Name", "坏人");
    Type("ReportForm/Behavior", "骂人");
    Picture("FeedbackReport");
    Submit();
    StepUntil([] { return Views().IsOnShowing(ViewID::UIMsgBox); });
    EXPECT_EQ(Question("3"), "4 被举报玩家：坏人举报内容：骂人 ");
}

TEST_F(FeedbackTest, WhatWontDoIsNotSent)
{
    // Each case puts a bad value in one field, expects its message, and then mends the field so
    // that the check gets on to the next. The form's own prompt counts as no suggestion at all.
    const struct
    {
        const char* form;
        const char* field;
        const char* bad;
        const char* good;
        const char* message;
    } cases[] = {
        {"Recharge", "Month", "1月", "1", "请输入正确的充值时间"},
        {"Recharge", "Money", "", "6", "请输入正确的充值金额"},
        {"Recharge", "Reward", "", "元宝", "请输入没有收到的奖励"},
        {"Recharge", "Phone", "138a", "138", "请输入正确的电话号码"},
        {"Recharge", "Question", "", "没有到账", "请输入问题描述"},
        {"Collection", "Suggestion", "请留下您的宝贵建议", "好", "请输入您的建议"},
        {"Report", "Name", "", "坏人", "请输入被举报的玩家"},
        {"Report", "Behavior", "", "骂人", "请输入举报内容"},
    };
    // The fields are filled in their order, so that each time the next one is at fault.
    for (const auto& [form, field, bad, good, message] : cases)
    {
        UiDriver::Click(Field(form));
        Type(std::string(form) + "Form/" + field, bad);
        Submit();
        EXPECT_EQ(Box(), message) << field;
        CloseBox();
        Type(std::string(form) + "Form/" + field, good);
    }
    // Covers all the refusals so far: none of them may have reached the server.
    EXPECT_EQ(Sent(MsgDef::MSG_FEEDBACK), "");

    // The suggestion mended in the loop is still in its form, so it can be submitted without
    // typing.
    UiDriver::Click(Field("Collection"));
    Submit(); // "建议内容：好" are 6 characters
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "反馈内容至少需要10个字");
    // A refused text stays in its field, unlike one that was sent.
    EXPECT_EQ(Value("CollectionForm/Suggestion"), "好");
    EXPECT_EQ(Sent(MsgDef::MSG_FEEDBACK), "");
}

TEST_F(FeedbackTest, AnswersFollowTheirQuestionsOldestFirst)
{
    const auto sync = [](const std::string& question) { Sync({{DataSyn::QuestionList, question}}); };
    // The later question comes first, so the order of arrival would give the wrong rows. Codes in
    // square brackets must show as plain text, in names as well as in answers.
    sync(R"({"id":1,"roleName":"[ff0000]红","feedbackTime":200,"feedbackContent":"b"})");
    sync(
        R"({"id":2,"roleName":"me","feedbackTime":100,"feedbackContent":"a","reply":{"content":"[u]","replyTime":"昨天"}})");
    UiDriver::Click("UI_Feedback/offset/AnswersTab");
    EXPECT_THAT(AnswerRows(), ElementsAre("me: a", "*客服: [u]", "[ff0000]红: b"));
    EXPECT_EQ(Sent(MsgDef::MSG_FEEDBACK), "") << "nothing new to read";

    // Clicking the tab that is already open does not build the list again, so the removed question
    // and its answer still show. Leaving the tab and coming back does.
    Sync({{DataSyn::QuestionList, R"({"id":2})", 1, DataSyn::REMOVE_SINGLE}});
    UiDriver::Click("UI_Feedback/offset/AnswersTab");
    EXPECT_EQ(AnswerRows().size(), 3u) << "he is there already";
    UiDriver::Click("UI_Feedback/offset/QuestionsTab");
    UiDriver::Click("UI_Feedback/offset/AnswersTab");
    EXPECT_THAT(AnswerRows(), ElementsAre("[ff0000]红: b"));
}
