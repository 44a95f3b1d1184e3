/*
 * Draws the guild ranking: the figures of the player's own guild above, and a row for each ranked
 * guild below. Level and member count come from the client's own records, while the own place and
 * the rows come from the server's reply. GroupRankItem fills a row, with a medal for the first
 * three places and a number for the others.
 */
#include "guild/GroupRankView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "guild/GroupBaseDataHolder.h"
#include "guild/GroupMemberDataHolder.h"
#include "guild/GroupUtil.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "tables/Group/GroupCfgHelper.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/Format.h"

COMPONENT_TYPE(GroupRankView) {}
COMPONENT_TYPE(GroupRankItem) {}

void GroupRankView::UpdateDataAndUI(const GroupRankViewData& ranking)
{
    const auto guild = GroupBaseDataHolder::Instance().get();
    // A player without a guild record is shown with level 0, which also goes into the lookup of
    // the member limit.
    const int32_t level = guild ? guild->groupLevel : 0;
    Find<Label>("offset/Label1/Label")->SetText(std::to_string(level));
    // With 12 members and a limit of 30 this reads "12/30".
    Find<Label>("offset/Label2/Label")
        ->SetText(FormatText("{0}/{1}", GroupMemberDataHolder::Instance().getList().size(),
                             GroupCfgHelper::getMaxMemberNum(level)));
    // The figures above need no reply, so they are drawn even while the ranking is absent.
    if (!ranking)
    {
        return;
    }
    // A place below 1 means that the guild is not ranked.
    Find<Label>("offset/Label3/Label")
        ->SetText(ranking->rankindex() < 1 ? ChineseCfgHelper::Instance().GetString("NOT_IN_RANK")
                                           : std::to_string(ranking->rankindex()));
    UITableExtension::UpdateContainer<GroupRankItem>(
        Find<Grid>("offset/Scroll View/Grid"), ranking->grouprankentryinfo(),
        UIPoolManager::Instance().GetUITemplate("Assets/Prefab/UI/MainCity/Guild/Part_Rank.prefab", Id),
        [](const groupproto::GroupRankEntryInfo& entry, GroupRankItem& row) { row.UpdateItem(entry); }, true);
}

void GroupRankItem::UpdateItem(const groupproto::GroupRankEntryInfo& guild) const
{
    constexpr const char* Places[] = {"font_1st", "font_2nd", "font_3rd"};
    const int32_t place = guild.rankindex();
    // Also guards the index into Places: place 3 takes Places[2], while 0 or 4 falls back to the
    // plain number.
    const bool isAhead = place >= 1 && place <= 3;
    auto* const medal = UIUtility::Find<engine::Sprite>(*Owner(), "PaiMing/Ming_1");
    medal->SetSpriteName(isAhead ? Places[place - 1] : "");
    medal->Owner()->SetActive(isAhead);
    UIUtility::Find(*Owner(), "PaiMing/Ming_2")->SetActive(!isAhead);
    UIUtility::SetText(*Owner(), "PaiMing/Ming_2", std::to_string(place));
    // Escaped so that a guild's name cannot be read as label markup.
    UIUtility::SetText(*Owner(), "Label", engine::Label::Escape(guild.groupname()));
    UIUtility::SetText(*Owner(), "Label1/Label", std::to_string(guild.grouplevel()));
    UIUtility::SetText(*Owner(), "Label2/Label", std::to_string(guild.groupexp()));
    UIUtility::SetText(*Owner(), "Label3/Label", std::to_string(guild.groupmembernum()));
    UIUtility::Find<engine::Picture>(*Owner(), "Head/IconGo")
        ->SetMainTexture(GroupUtil::LoadGroupIcon(guild.groupicon()));
}
