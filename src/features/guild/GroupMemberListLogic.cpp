/*
 * Opens the list of the guild's members and, for a clicked row, the card of that member. A row
 * hands over just the user id, so the record is looked up afresh at the click. The card is then
 * filled from that record, from the member's form in the role table and from the player's own
 * guild.
 */
#include "guild/GroupMemberListLogic.h"

#include "chat/ChatRoleInfoLogic.h"
#include "core/ScriptOverride.h"
#include "guild/GroupMemberDataHolder.h"
#include "guild/GroupMemberListView.h"
#include "hero/RoleCfgHelper.h"
#include "lineup/ArmyInfoHelper.h"
#include "maincity/MainViewNewLogic.h"
#include "playerdata/GameData.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/FashionService/FashionUsed.h"
#include "tables/role/RoleCfg.h"
#include "ui/UIManager.h"

void GroupMemberListLogic::Show()
{
    SCRIPT_OVERRIDE("GroupMemberListLogic", "Show");
    UIManager::Instance().ShowView<GroupMemberListView>();
}

void GroupMemberListLogic::MemberClickHandler(const std::string& userId)
{
    SCRIPT_OVERRIDE("GroupMemberListLogic", "MemberClickHandler", userId);
    const auto member = GroupMemberDataHolder::Instance().getByUserId(userId);
    // A member who has left since the list was drawn gives no form either, so the one check below
    // covers him as well as a templateId that the table lacks.
    const auto form = member ? RoleCfgHelper::GetCfg(member->templateId) : nullptr;
    if (!form || GameData::IsMainRole(userId))
    {
        return;
    }
    const auto fashion = std::make_shared<FashionUsed>(ArmyInfoHelper::WornIn(member->armyFashion));
    // The guild's id and name are the player's own, which fit because the member was found in the
    // same guild's roster.
    ChatRoleInfoLogic::ShowChatRoleInfoView({.userId = member->userId,
                                             .userName = member->name,
                                             .level = member->level,
                                             .groupId = UserGroupDataHolder::Instance().GetGroupId(),
                                             .groupName = UserGroupDataHolder::Instance().GetGroupName(),
                                             .headImage = member->headId,
                                             .headbox = member->headbox,
                                             .careerType = form->careerType,
                                             .switchAction =
                                                 []
                                             {
                                                 // Runs when the card calls its switchAction: the
                                                 // guild's hall must go before the main view comes
                                                 // back in its normal state.
                                                 UIManager::Instance().CloseView(ViewID::GroupMainView);
                                                 MainViewNewLogic::Instance().ShowMainView(
                                                     MainViewNewOpenStateEnum::Normal);
                                             },
                                             .vipLv = member->vipLevel,
                                             .fashionUsage = fashion,
                                             .sex = static_cast<eSex>(member->armyFashion.gender),
                                             .power = member->fighting});
}
