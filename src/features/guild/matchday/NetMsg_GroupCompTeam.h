#pragma once

#include "net/RequestSender.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

class tagRoleData;
namespace groupCompetition
{
enum GCRequestType : int;
}

/// What players of a match day ask about their teams and enemies. Refusals are shown, failures are told.
class NetMsg_GroupCompTeam
{
public:
    using Action = std::function<void()>;
    using Request = groupCompetition::GCRequestType;

    struct Answers
    {
        Action success;
        Action any; // after it, and after a refusal too
        bool background = false;
        bool tellsFailure = true;
    };

    /// Founds a team, or looks for enemies, with these heroes.
    static void AskForFight(Request request, const std::vector<std::string>& heroes, Answers answers);
    /// Invites somebody, or sends him away.
    static void AskForMember(Request request, const std::string& userId, Answers answers);
    /// Into somebody else's team.
    static void Join(const std::string& teamId, const std::vector<std::string>& heroes, Answers answers);
    /// How the player's own team goes on.
    static void AskForStatus(Request request, Answers answers);

    static std::vector<std::string> IdsOf(const std::vector<std::shared_ptr<tagRoleData>>& lineup);
};
