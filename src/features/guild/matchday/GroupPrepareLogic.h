#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"

#include <functional>
#include <string>
#include <vector>

class ScriptValue;

/// Leads the player into the area where both guilds wait for their fights, and out of it.
class GroupPrepareLogic : public PSingleton<GroupPrepareLogic>
{
public:
    using Action = std::function<void()>;

    GroupPrepareLogic();

    /// Loads the scene, and opens its screen. For who has been let in.
    void Show();
    /// Asks to be let in at any place; the first function runs when he is, the second one when he isn't.
    void SendEnterPrepareArea(Action action, Action onRefusal = {});
    /// His scene is there.
    void SendEnterPrepareAreaFinish();
    /// Where he is going.
    void SendPosition(float x, float y);
    /// Asks who they are; the scene hears of them.
    void SendGetPlayersBaseInfo(const std::vector<std::string>& users);
    /// He gets out even if the server refuses.
    void SendLeavePrepareArea();
    /// The server has put him out already.
    void QuitPrepareAreaForce();
    /// Forgets the area, and leads from its scene back to the city.
    void QuitPrepareArea();
    /// Asks how all are doing, for GCompMixRankHolder.
    void ReqLeftPanelMixRankData();

    /// Today's matches are over: with the id of the guild that has won.
    void ReceFinishEvent(const std::string& event, const ScriptValue& argument);
    /// Until the screen has shown it.
    const std::string& WinGroupId() const { return m_winGroupId; }
    void SetWinGroupId(const std::string& groupId) { m_winGroupId = groupId; }

private:
    bool m_haveSendLeave = false; // nobody needs to know any more where he goes
    std::string m_winGroupId;
    RemovalActions m_removals;
};
