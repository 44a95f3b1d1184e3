/*
 * Holds the player's questions to the game masters, each with its answer once there is one. The
 * data sync fills the holder, and the feedback window reads it through FeedbackLogic.
 */
#pragma once

#include "core/PSingleton.h"
#include "net/SynMapHolder.h"

#include <cstdint>
#include <memory>
#include <string>

/// The game masters' answer to a question.
struct QuestionReply
{
    int32_t id = 0;
    int32_t serverId = 0;
    std::string roleId;
    std::string content;
    // Already a text, shown as it comes, unlike the time of the question.
    std::string replyTime;
};
RECORD_FIELDS(QuestionReply, id, serverId, roleId, content, replyTime)

/// What the player has asked them.
struct QueryListResponse
{
    int32_t id = 0;
    std::string channel;
    int32_t type = 0;
    int32_t serverId = 0;
    std::string roleId;
    std::string account;
    std::string roleName;
    // The window multiplies this by 1000 before formatting it, and sorts by it.
    int64_t feedbackTime = 0; // seconds since 1970
    std::string feedbackContent;
    std::string phone;
    std::string model;
    // Check for null before use: an open question has only its own row in the window.
    std::shared_ptr<QuestionReply> reply; // none yet
    int64_t iSequenceNum = 0;
};
RECORD_FIELDS(QueryListResponse, id, channel, type, serverId, roleId, account, roleName, feedbackTime, feedbackContent,
              phone, model, reply, iSequenceNum)

class QuestionListDataHolder : public SynMapHolder<QueryListResponse>, public PSingleton<QuestionListDataHolder>
{
public:
    QuestionListDataHolder() : SynMapHolder("id") {}
};
