#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <string>

enum class GCompRuleViewType : int32_t
{
    MainRule,
    AuditionRule,
    MatchGuessRule,
};

/// The window with the competition's rules.
class GCompRuleLogic : public PSingleton<GCompRuleLogic>
{
public:
    static void ShowView(GCompRuleViewType type);
    /// As the table has it now; empty for a page that isn't there.
    std::string Text() const;

private:
    GCompRuleViewType ruleType{};
};
