#pragma once

#include "core/PSingleton.h"
#include "util/GameTypes.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

class FashionUsed;
namespace ChatService
{
enum eChatType : int;
}

/// Another player, as whoever opens his card knows him.
struct ChatRoleInfoData
{
    std::string userId;
    std::string userName;
    int32_t level = 0;
    std::string groupId; // guild
    std::string groupName;
    std::string headImage;
    std::string headbox;
    int32_t careerType = 0;
    std::function<void()> switchAction; // before a private chat begins: leaves the opener's screen
    std::string reportMsg;              // what a report quotes
    ChatService::eChatType chatType{1}; // and where he said it: the world channel
    int32_t vipLv = 0;
    std::shared_ptr<FashionUsed> fashionUsage;
    eSex sex{};
    int64_t power = 0;
    bool groupNotShow = false; // nobody knows his guild
};

/// The card that opens wherever the player taps another one.
class ChatRoleInfoLogic : public PSingleton<ChatRoleInfoLogic>
{
public:
    static void ShowChatRoleInfoView(const ChatRoleInfoData& data);

    /// Whose card it is.
    const ChatRoleInfoData& infoData() const { return m_infoData; }
    bool IsFriend() const;
    /// He can't be joined: the player has a guild already, or he has none.
    bool GrayJoinGroupBtn() const;

    // What the card's buttons do.

    void AddFriend() const;
    void RemoveFriend() const;
    void AddBlack() const;
    void PrivateChat() const;
    void ShowRoleInfo() const;
    void ShowRanking() const;
    void JoinGroup() const;
    void Report() const;
    /// The action runs when it is done.
    void Praise(std::function<void()> onPraised) const;

private:
    ChatRoleInfoData m_infoData;
};
