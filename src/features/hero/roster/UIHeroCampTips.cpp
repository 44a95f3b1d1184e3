/*
 * Fills a tip with one bond: icon, title, description, gains, the number of heroes needed and the
 * heads of its members. Show packs the bond and the hero's name into the view's data, InitData
 * unpacks them, and ShowBond draws everything from these two fields. Drawing happens when the view
 * is shown, or at once if new data reaches it while it is active. The background is fitted last,
 * because its height depends on all the texts and heads.
 */
#include "hero/roster/UIHeroCampTips.h"

#include "core/AssetManager.h"
#include "core/GameDebug.h"
#include "engine/render/Texture.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "hero/RoleMgr.h"
#include "hero/bonds/FetterTables.h"
#include "hero/panel/BuffToAttri.h"
#include "hero/widgets/PartRoleHeadIcon.h"
#include "playerdata/GameData.h"
#include "playerdata/tagRoleData.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/Numbers.h"

#include <algorithm>

COMPONENT_TYPE(UIHeroCampTips) {}

namespace
{

std::string Gains(int32_t buffId)
{
    // One line for each attribute; the break goes before each line but the first, so that none is
    // left at the end to make the label higher.
    std::string lines;
    for (const auto& [attribute, amount] : BuffToAttri::parseDataToAttri(buffId, 1))
    {
        lines += (lines.empty() ? "" : "\n") + GameUtil::GetAttrName(attribute) + "  +" + ToText(amount);
    }
    return lines;
}

/// Those whom the player has come first, as in the roster.
std::vector<int32_t> MembersOf(const std::string& bondId)
{
    std::vector<int32_t> members = NSfetter::FetterRoleCfgHelper::Instance().getBuffModers(bondId);
    // Members before this point are owned and already in their place; the search starts here, so
    // they aren't moved again.
    auto firstOther = members.begin();
    for (const auto& hero : RoleMgr::ActivateHeroList())
    {
        const auto member = std::find(firstOther, members.end(), hero->ModelID());
        if (member != members.end())
        {
            // Brings the member forward and shifts those between by one, which keeps their order.
            // With members 5, 7, 9 and the heroes 9 and 7 in that order, the first step gives 9,
            // 5, 7 and the second 9, 7, 5.
            std::rotate(firstOther, member, member + 1);
            ++firstOther;
        }
    }
    return members;
}

} // namespace

UIHeroCampTips* UIHeroCampTips::Show(const Bond& bond, const std::string& heroName)
{
    return UIManager::Instance().ShowView<UIHeroCampTips>({.data = {bond, heroName}});
}

void UIHeroCampTips::HideView()
{
    UIManager::Instance().CloseView<UIHeroCampTips>();
}

void UIHeroCampTips::InitViewProperty()
{
    Property().showMode = UIViewShowMode::DoNothing;
    Property().colliderMode = UIViewColliderMode::None;
}

void UIHeroCampTips::InitData(const ViewData& data)
{
    std::tie(m_fetterCfg, m_heroName) = Read<Data>(data);
    // While the view isn't active the data is only stored, and OnShowView draws it. An active one
    // has to be redrawn here to change from one bond to another.
    if (Owner()->IsActiveInHierarchy())
    {
        ShowBond();
    }
}

void UIHeroCampTips::ShowBond() const
{
    // Without a bond the tip keeps what it showed before.
    if (!m_fetterCfg)
    {
        return;
    }
    const NSfetter::FetterCfg& bond = *m_fetterCfg;
    if (auto* const icon = AssetManager::LoadRes<engine::Texture>(bond.iconPath))
    {
        Find<Picture>("Icon")->SetMainTexture(icon);
    }
    else
    {
        // The previous icon stays in this case, and the rest of the tip is still filled.
        GameDebug::LogError("佣兵羁绊不存在资源  path=" + bond.iconPath);
    }
    Find<Label>("Title")->SetText(bond.name);
    Find<Label>("Content/1Description")->SetText(m_heroName + bond.describe);
    Find<Label>("Content/2Gains")->SetText(Gains(bond.buffId));
    const bool hasMembers = !MembersOf(bond.id).empty();
    Find<Label>("Content/3Requirement")
        ->SetText(hasMembers ? Text(TextKey::BondNeeds) + std::to_string(bond.requireNum) + Text(TextKey::HeroesForBond)
                             : "");
    ShowHeads(bond.id);
    FitBackground();
}

void UIHeroCampTips::ShowHeads(const std::string& bondId) const
{
    auto* heads = Find<Grid>("Content/4Heads");
    UITableExtension::UpdateContainer<PartRoleHeadIcon>(
        heads, MembersOf(bondId),
        [](SceneObject& parent, int32_t) { return PartRoleHeadIcon::CreateHeadIcon(&parent); },
        [](int32_t modelId, PartRoleHeadIcon& head)
        {
            constexpr float Scale = 0.6f;
            const auto hero = GameData::Instance().GetHeroByModelID(modelId);
            // A hero whom the player has appears with his own quality and level, any other as the
            // role table has him and in grey.
            if (hero)
            {
                head.SetData(*hero);
                head.SetLevelText(std::to_string(hero->Level())); // more would cover the face
            }
            else
            {
                head.SetDataByModerId(modelId);
            }
            // Set for both cases, since filling a head doesn't take the grey away. These calls
            // must come after SetData, which shows the stars and attack type again and resets the
            // level's scale.
            head.isGray(!hero);
            head.StarActive(false);
            head.ShowSmall(Scale);
        });
    heads->LayOutNow();
}

void UIHeroCampTips::FitBackground() const
{
    constexpr float Head = 90; // icon and title, and the margin below
    auto* content = Find<Table>("Content");
    // The parts must be in their places before they are measured, or the height would be that of
    // the former content.
    content->LayOutNow();
    Find<Widget>("bg")->SetHeight(Head + Widget::BoundsOf(*content->Owner(), *content->Owner()).size.y);
}
