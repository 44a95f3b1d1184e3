#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

class GroupCreationView;

namespace groupproto
{
class GroupRecommentRspMsg;
class GroupSimpleInfo;
} // namespace groupproto

enum class TabType : int32_t
{
    Invalid,
    Join,
    Create,
    Inquiry,
};

/// What a player without a guild sees and has chosen.
struct GroupCreationViewData
{
    std::shared_ptr<const groupproto::GroupRecommentRspMsg> recomandList; // none before the server has told
    std::shared_ptr<const groupproto::GroupSimpleInfo> findResult;        // none before one was found
    int32_t groupRecommentType = 2; // a groupproto::GroupRecommentType: which guilds he is offered
    std::string createName;
    TabType createViewTab = TabType::Invalid;
};

/// Finds the player a guild, or has him found one.
class GroupCreationLogic
{
public:
    static void ShowCreateView();
    static void InitReactiveEvt(GroupCreationView& view);
    static void fireDataUpdate();

    // --- joining

    /// Guilds that the player could join: a groupproto::GroupRecommentType.
    static void reqRecommendGroups(int32_t recommentType, const std::function<void()>& whenDone = {});
    static void RandomCommendHandler(bool isOn);
    static void RankCommendHandler(bool isOn);
    static void RefreshHandler();
    static void InquiryGuildHandler(const std::string& groupId);
    /// Some guilds take everybody at once: then the hall opens.
    static void ApplyGuildHandler(const std::string& groupId);
    /// Only for a player who is in a guild by now.
    static void EnterGroupMainView();

    // --- founding

    static void CreateGuildHandler(const std::string& name);
    static void setCreateName(const std::string& name);
    /// The icon for a new guild. The next player of this device finds it chosen.
    static void setCreateIcon(const std::string& iconId);
    static std::string createIcon();

    static void ToggleSettingViewTab(bool isOn, TabType tab);
    static void ModifyHandler() { showGroupModifyIconView(); }
    /// To pick an icon, for a new guild or in the settings of the player's own.
    static void showGroupModifyIconView();
    /// To rename the player's guild.
    static void showGroupModifyNameView();
};
