/*
 * Shows one page per VIP level: a head line, the privilege lines, a picture, and the gift pack in
 * a panel of its own. The level shown is kept in m_nIndex; the arrows, UpdateUI and
 * SetVipIndexAndShow set it, and UpdateIndex then redraws the parts from it. The texts come from
 * the VIP table and are coloured by the row's own pattern.
 */
#include "vip/PartPrivilege.h"

#include "core/AssetManager.h"
#include "engine/render/Texture.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/chineseString/ChineseString.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "vip/PrivilegeLines.h"
#include "vip/VipTables.h"
#include "vip/VipView.h"

#include <algorithm>
#include <boost/algorithm/string/replace.hpp>

using engine::Label;
using UIUtility::Find;

namespace
{

std::string Coloured(const std::string& color, const std::string& text)
{
    // Colour ff0000 and text 10 give "[ff0000]10[-]".
    return "[" + color + "]" + text + "[-]";
}

/// The gold that brings the level, and that it has all of the one before.
std::string HeadLine(const PrivilegeCfg& level)
{
    const PrivilegeColorPattern colors = level.VipViewColorPattern();
    // Level 1 has a text of its own, as there is no lower page whose privileges it could include.
    const char* const text = level.vip == 1 ? "VIP_DESC_ONE" : "VIP_DESC";
    std::string line = Coloured(colors.colorNormal, ChineseCfgHelper::Instance().GetString(text));
    // The placeholders are filled after the whole line has its normal colour, so the tags of the
    // highlighted number nest inside those of the line. On the page of level 5, "[2]" names level
    // 4.
    boost::replace_all(line, "[1]", Coloured(colors.colorHightLight, std::to_string(level.rechargeCount)));
    boost::replace_all(line, "[2]",
                       FormatText(Text(TextKey::IncludesLowerPrivileges), colors.colorHightLight, level.vip - 1));
    return line;
}

} // namespace

PartPrivilege::PartPrivilege(engine::SceneObject& root, engine::SceneObject& giftPanel)
    : m_root(&root), m_partVipGift(giftPanel)
{
    // Both handlers capture this, so the part must keep its address for as long as the arrows can
    // be clicked.
    UIUtility::SetClick(root, "left/Btn", [this] { SetVipIndexAndShow(m_nIndex - 1); });
    UIUtility::SetClick(root, "right/Btn", [this] { SetVipIndexAndShow(m_nIndex + 1); });
}

void PartPrivilege::UpdateUI()
{
    // Pages start at 1, so a player of level 0 gets the page of level 1.
    m_nIndex = std::max(1, GameData::MainRole()->Vip());
    UpdateIndex();
}

void PartPrivilege::SetVipIndexAndShow(int32_t vipLevel)
{
    m_nIndex = vipLevel;
    UpdateIndex();
    // Otherwise the new page would open as far down as the last one had been scrolled.
    Find<engine::ScrollView>(*m_root, "Scroll View")->ResetPosition();
}

void PartPrivilege::UpdateIndex()
{
    ShowLines();
    UpdateLeftAndRightStatus();
    m_partVipGift.UpdateView(m_nIndex);
}

void PartPrivilege::ShowLines() const
{
    const auto level = VipCfgHelper::Instance().GetCfg(m_nIndex);
    if (!level)
    {
        return;
    }
    std::vector<std::string> lines = level->SpritDescWithColor(level->VipViewColorPattern());
    lines.insert(lines.begin(), HeadLine(*level));
    ShowPrivilegeLines(*Find<engine::Table>(*m_root, "Scroll View/Table"), lines, ViewID::Vip);
    Find<engine::Picture>(*m_root, "PrivilegeIcon")
        ->SetMainTexture(AssetManager::LoadRes<engine::Texture>("Assets/Textures/" + level->VIPPicture));
}

void PartPrivilege::UpdateLeftAndRightStatus() const
{
    // Hiding the arrows at both ends is what keeps their steps of one between 1 and MAX_VIP, as
    // SetVipIndexAndShow takes the level as given.
    Find(*m_root, "left")->SetActive(m_nIndex > 1);
    Find(*m_root, "right")->SetActive(m_nIndex < VipView::MAX_VIP());
    Find<Label>(*m_root, "midVip")
        ->SetText(Text(TextKey::Vip) + std::to_string(m_nIndex) + Text(TextKey::VipPrivileges));
}
