/*
 * Draws the guild's members as rows of a scrolling list. The binding gives the row template, its
 * height and ShowMember to the list's helper, which gets the members when the window is shown.
 * ShowMember fills one row from one record and ties the row's click to the member's card.
 */
#include "guild/GroupMemberListView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "guild/GroupMemberListLogic.h"
#include "hero/RoleCfgHelper.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "util/CodeText.h"
#include "util/Format.h"

using UIUtility::Find;
using UIUtility::SetText;

COMPONENT_TYPE(GroupMemberListView) {}

namespace
{

constexpr const char* ListRow = "Assets/Prefab/UI/MainCity/Guild/Part_GuildMember.prefab";
constexpr float ListRowHeight = 104;

void ShowMember(engine::SceneObject& row, const MemberRows::Member& member)
{
    const ChineseCfgHelper& texts = ChineseCfgHelper::Instance();
    // Paths are relative to the row. A VIP level of 3 becomes "V3" and one below 1 an empty text;
    // a post of 2 looks up the text "Guild_pos_2". The name is escaped because it must appear as
    // it is, not be read as label markup.
    const std::pair<const char*, std::string> labels[] = {
        {"TouXiang/Label", FormatText(Text(TextKey::MemberLevel), member->level)},
        {"TouXiang/Vip", member->vipLevel < 1 ? "" : "V" + std::to_string(member->vipLevel)},
        {"Label", engine::Label::Escape(member->name)},
        {"Label2/Label", texts.GetString(FormatText("Guild_pos_{0}", member->post))},
        {"Label1/Label", std::to_string(member->totalContribution)},
        {"Label3/Label", texts.GetString(member->isOnline() ? "Guild_online" : "Guild_offline")},
    };
    for (const auto& [path, text] : labels)
    {
        SetText(row, path, text);
    }
    if (const auto form = RoleCfgHelper::GetCfg(member->templateId))
    {
        Find<engine::Sprite>(row, "TouXiang/JiaoBiao")->SetSpriteName(SpriteUtil::GetCareerIcon(form->qualityId));
    }
    GameUtil::LoadHeadIconByTempID(Find(row, "TouXiang/Icon"), member->headId);
    SpriteUtil::SetHeadFrameImage(Find<engine::Sprite>(row, "TouXiang/Kuang"), member->headbox);
    // The click keeps a copy of the id, not the reference to the member, which is good just for
    // this call.
    UIUtility::SetClick(row, "", [userId = member->userId] { GroupMemberListLogic::MemberClickHandler(userId); });
}

} // namespace

void GroupMemberListView::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
    m_rows.Init(*Find<ListView>("offset/Scroll View"), Id, ListRow, ListRowHeight, ShowMember);
}
