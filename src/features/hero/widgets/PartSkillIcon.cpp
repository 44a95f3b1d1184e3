/*
 * Shows a skill's picture and lets a press open the shared RoleSkillIconTip about it. SetData must
 * come first, as it keeps the skill and the tip's parent that ItemOnPress needs; presses come from
 * the icon's own listener or from a larger widget that calls ItemOnPress. PlayEffect runs a short
 * flash on its own timer.
 */
#include "hero/widgets/PartSkillIcon.h"

#include "engine/ui/EventListener.h"
#include "engine/ui/Pictures.h"
#include "hero/widgets/RoleSkillIconTip.h"
#include "playerdata/HeroRecords.h"
#include "tables/role/SkillCfg.h"
#include "ui/GameUtil.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"

using engine::SceneObject;
using SceneObjectExtension::FastVisible;

COMPONENT_TYPE(PartSkillIcon) {}

namespace
{

constexpr const char* IconPath = "Assets/Prefab/UI/MainCity/RoleInfo/Role/Base/Part_SkillIcon.prefab";
constexpr const char* Flash = "Fx_SkillIcon";
constexpr float FlashSeconds = 0.2f;

} // namespace

PartSkillIcon* PartSkillIcon::Create(SceneObject& parent)
{
    return UIUtility::AddPartToTarget<PartSkillIcon>(&parent, UIPoolManager::Instance().GetUITemplate(IconPath));
}

void PartSkillIcon::OnWake()
{
    engine::EventListener::Get(*Owner()).onPress = [this](SceneObject&, bool isPressed) { ItemOnPress(isPressed); };
}

void PartSkillIcon::SetData(const std::shared_ptr<SkillItem>& skill, const Options& options)
{
    m_skill = skill;
    m_tipSide = options.side;
    m_isSimpleDetail = options.isSimpleDetail;
    m_tipParent = options.tipParent ? options.tipParent : Owner();
    FastVisible(Owner()->FindChild("bg"), options.isCircular);
    // A flash from the former skill must not linger when the icon is filled anew.
    FastVisible(Owner()->FindChild(Flash), false);
    const auto row = SkillCfgHelper::Instance().GetCfg(skill->skillId);
    if (!row)
    {
        GameUtil::ShowError("Skill表没有id为" + skill->skillId + "的数据");
        return;
    }
    Owner()->SetActive(skill->level >= 0);
    auto* picture = UIUtility::Find<engine::Picture>(*Owner(), "icon/Icon");
    GameUtil::LoadHeadIcon(picture, row->icon);
    // Level 0 is a skill not yet opened: visible, but grey.
    GameUtil::GrayTexture(picture, skill->level < 1);
}

void PartSkillIcon::PlayEffect()
{
    FastVisible(Owner()->FindChild(Flash), false); // begins anew
    FastVisible(Owner()->FindChild(Flash), true);
    // A second call 0.1 s after the first would otherwise lose its flash too early, when the first
    // timer hides it at 0.2 s.
    CancelCalls(Flash);
    CallLater(
        FlashSeconds, [this] { FastVisible(Owner()->FindChild(Flash), false); }, Flash);
}

void PartSkillIcon::ItemOnPress(bool isPressed)
{
    // m_isPressed remembers that this icon asked for the tip, so a release or OnDisabled without a
    // press before it doesn't close the tip of another icon.
    if (isPressed && m_skill && m_tipParent)
    {
        m_isPressed = true;
        RoleSkillIconTip::Show(*m_skill, *m_tipParent, *Owner(), m_tipSide, m_isSimpleDetail);
    }
    else if (std::exchange(m_isPressed, false))
    {
        RoleSkillIconTip::Hide();
    }
}
