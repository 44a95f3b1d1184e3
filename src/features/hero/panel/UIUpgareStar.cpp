/*
 * Shows what a raised star has changed, with the role before and after it side by side. InitData
 * receives the role in his new state, finds the table row he came from and goes on from there to
 * the next row. ShowHead fills each side and ShowGrowth compares the growth values of both. The
 * content stays hidden for the first 1.5 seconds, and taps are ignored until it appears.
 */
#include "hero/panel/UIUpgareStar.h"

#include "engine/base/Log.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "guide/GuidanceView.h"
#include "hero/RoleCfgHelper.h"
#include "playerdata/tagRoleData.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "ui/PartStar.h"
#include "ui/SpriteUtil.h"
#include "ui/UIManager.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <tsl/ordered_map.h>

using CONFIG_role::RoleCfg;

COMPONENT_TYPE(UIUpgareStar) {}

namespace
{

constexpr float SecondsBefore = 1.5f;
constexpr int32_t GrowthRows = 4;

/// "name_hundredths;name_hundredths", by name.
tsl::ordered_map<std::string, int32_t> GrowthOf(const RoleCfg& row)
{
    // "a_150;b_80" becomes a with 150 and b with 80. The map keeps the sequence of the table,
    // which decides the rows on screen. An entry without an underscore is skipped, and a repeated
    // name takes its last value.
    tsl::ordered_map<std::string, int32_t> growth;
    for (const std::string& entry : StringUtils::Split(row.growUp, ';'))
    {
        if (const size_t end = entry.find('_'); end != std::string::npos)
        {
            growth[entry.substr(0, end)] = ParseInt(std::string_view(entry).substr(end + 1));
        }
    }
    return growth;
}

std::string Hundredths(int32_t value)
{
    // Divides by a double to keep the fraction: 150 stands for 1.5.
    return ToText(value / 100.0);
}

} // namespace

UIUpgareStar* UIUpgareStar::Show(const std::shared_ptr<tagRoleData>& role)
{
    return UIManager::Instance().ShowView<UIUpgareStar>({.data = role});
}

void UIUpgareStar::InitViewProperty()
{
    SetTipsProperty();
    Property().colliderEvent = [this]
    {
        if (Find("offset")->IsActive()) // else nobody has seen it yet
        {
            CloseOnTap();
        }
    };
}

void UIUpgareStar::OnBindViewElements()
{
    OnClick("offset/CloseButton", [this] { CloseOnTap(); });
}

void UIUpgareStar::CloseOnTap()
{
    Close();
    GuidanceView::ShowAsMaskOneFrame(); // the same tap is for nothing below
}

void UIUpgareStar::InitData(const ViewData& data)
{
    const Data role = Read<Data>(data);
    // A missing role and a missing earlier row end the same way, with a log entry and neither side
    // filled.
    const auto before = role ? RoleCfgHelper::GetBeforeConfig(role->TemplateId()) : nullptr;
    if (!before)
    {
        engine::Log::Error("RoleCfg为空！");
        return;
    }
    const auto after = RoleCfgHelper::GetCfg(before->nextRoleId);
    if (!after)
    {
        engine::Log::Error("RoleCfg不存在id={}", before->nextRoleId);
        return;
    }
    // The frame on both sides follows the role's present quality; only icon and stars come from
    // the rows.
    ShowHead("offset/before/", *before, role->QualityId());
    ShowHead("offset/after/", *after, role->QualityId());
    ShowGrowth(*before, *after, role->Level());
}

void UIUpgareStar::OnShowView()
{
    Find("offset")->SetActive(false); // until the model has had its moment
    CallLater(SecondsBefore, [this] { Find("offset")->SetActive(true); });
}

void UIUpgareStar::OnHideView()
{
    // The view may be closed from elsewhere before the delay is over, and the pending call must
    // not switch the content on afterwards.
    CancelAllCalls();
    UIManager::Instance().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow);
}

void UIUpgareStar::ShowHead(const std::string& side, const RoleCfg& row, const std::string& quality) const
{
    GameUtil::LoadHeadIcon(Find<Picture>(side + "Icon"), row.battleIcon);
    Find<Sprite>(side + "Frame")->SetSpriteName(SpriteUtil::GetHeroQuality(quality));
    // Both counts are the row's own star level, where RoleView passes RoleMgr::MAX_STAR as the
    // first.
    PartStar::UpdateStarShow(Find<Grid>(side + "Stars"), row.starLevel, row.starLevel);
}

// Rows are numbered by the older list. A name that the newer one lacks keeps its number but is
// hidden; a name found only in the newer one is not shown.
void UIUpgareStar::ShowGrowth(const RoleCfg& before, const RoleCfg& after, int32_t roleLevel) const
{
    const auto now = GrowthOf(after);
    int32_t row = 0;
    for (const auto& [name, value] : GrowthOf(before))
    {
        const std::string path = "offset/growth/" + std::to_string(row++);
        const auto next = now.find(name);
        Find(path)->SetActive(next != now.end());
        if (next != now.end())
        {
            Find<Label>(path + "/ZT")->SetText(name);
            Find<Label>(path + "/before")->SetText(Hundredths(value));
            Find<Label>(path + "/after")->SetText(Hundredths(next->second));
            // The gain is per level, so it is multiplied while still in hundredths: from 150 to
            // 180 at level 40 is 1200, shown as 12.
            Find<Label>(path + "/add")
                ->SetText("(" + name + "+" + Hundredths((next->second - value) * roleLevel) + ")");
        }
    }
    // Hides the rows that the older list did not reach: with three entries, row 3.
    for (; row < GrowthRows; ++row)
    {
        Find("offset/growth/" + std::to_string(row))->SetActive(false);
    }
}
