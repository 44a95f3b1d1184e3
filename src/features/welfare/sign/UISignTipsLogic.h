#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <string>

class UISignTips;

/// What a player wants to know about signing in: the rules, or the reward of a day. Days go by the common item tips;
/// scripts can open views of their own for them, once they have said what to show.
class UISignTipsLogic : public PSingleton<UISignTipsLogic>
{
public:
    // Kinds of tips.
    static constexpr int32_t TYPE_INSTRUCTION = 1;
    static constexpr int32_t TYPE_ITEM = 2;
    static constexpr int32_t TYPE_CURRENCY = 3;
    static constexpr int32_t TYPE_HERO = 4;

    /// The rules for an empty day. Gives their view, and none for a day.
    static UISignTips* ShowView(const std::string& day);

    static int32_t GetSignTipsType();
    /// The day.
    static std::string GetSignId();
    /// "本月4日签到可以领取"
    static std::string DayLabel(const std::string& day);

    std::string signId;
    int32_t signTipsType = TYPE_INSTRUCTION;
};
