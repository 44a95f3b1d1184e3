#pragma once

#include <cstdint>
#include <string>

namespace ChatService
{
enum eChatType : int;
}

/// What a question to the game masters is about.
enum class FeedbackType : int32_t
{
    Type_ReadFeedback = -1, // no question: the player has read the answers
    Type_Consultation = 1,
    Type_Collection = 2,
    Type_RechargeQuestion = 3,
    Type_Report = 4,
};

/// The feedback service's messages. What the server says to them is shown in a box.
class NetMsg_QuestionList
{
public:
    /// Once per login: who holds the player's questions.
    static void Init();

    /// Tells the player when it is too short.
    static void SendQuestionSubmit(FeedbackType type, const std::string& content, const std::string& phone);
    static void SendReadFeedback();
    /// For what he has said on a channel; the text may be empty.
    static void SendReportPlayer(const std::string& userId, const std::string& chatContent,
                                 ChatService::eChatType reportChannel);
};
