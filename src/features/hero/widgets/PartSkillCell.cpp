/*
 * Shows one skill as a row with icon, name, level, cost and upgrade button. SetData stores the
 * skill and the role's level, fills the row and ends in RefreshSkillCellStatus, which can also be
 * called alone when coins or points change. Clicks and the repeating timer meet in GradeClick,
 * which hands the skill's order to RoleLogic; the level isn't changed here. CheckIsGray decides
 * both the button's greyness and its shine. SetData has to come before Cost and ShowAttValue,
 * which need m_skill.
 */
#include "hero/widgets/PartSkillCell.h"

#include "core/ErrorBox.h"
#include "engine/base/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "hero/RoleMgr.h"
#include "hero/SkillPointInfo.h"
#include "hero/UpgradeSkillBufferData.h"
#include "hero/panel/RoleLogic.h"
#include "hero/widgets/GainTips.h"
#include "hero/widgets/PartSkillIcon.h"
#include "playerdata/HeroRecords.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "tables/role/SkillCfg.h"
#include "tables/skillCfg/SkillFeeCfg.h"
#include "ui/GameUtil.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "ui/View.h"
#include "util/CodeText.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

using engine::Label;
using engine::SceneObject;
using UIUtility::Find;

COMPONENT_TYPE(PartSkillCell) {}

namespace
{

constexpr const char* CellPath = "Assets/Prefab/UI/MainCity/RoleInfo/Role/Base/PART_SkillCell.prefab";
constexpr const char* Button = "upgradeHeroBtn";
constexpr const char* Repeat = "repeat";
constexpr float RepeatSeconds = 0.3f;
constexpr engine::Color CostColor{1, 0.73f, 0, 1};

} // namespace

PartSkillCell* PartSkillCell::Create(SceneObject& parent)
{
    auto* const cell = UIUtility::AddPartToTarget<PartSkillCell>(
        &parent, UIPoolManager::Instance().GetUITemplate(CellPath, ViewID::Role));
    if (cell)
    {
        cell->m_icon = PartSkillIcon::Create(*Find(*cell->Owner(), "skillIcon"));
    }
    return cell;
}

void PartSkillCell::OnWake()
{
    engine::EventListener::Get(*Owner()).onPress = [this](SceneObject&, bool isPressed)
    {
        // m_icon is looked at when the press comes, since Create sets it after the cell has been
        // added.
        if (m_icon)
        {
            m_icon->ItemOnPress(isPressed);
        }
    };
    UIUtility::SetClick(*Owner(), Button, [this] { GradeClick(); });
    engine::EventListener::Get(*Find(*Owner(), Button)).onPress = [this](SceneObject&, bool isPressed)
    { RepeatWhile(isPressed); };
}

void PartSkillCell::OnDisabled()
{
    // A cell that is switched off while the button is held may not hear of the release, and the
    // timer would go on raising the skill.
    RepeatWhile(false);
}

void PartSkillCell::RepeatWhile(bool isPressed)
{
    if (isPressed)
    {
        CallRepeatedly(Repeat, RepeatSeconds, RepeatSeconds, [this] { GradeClick(); });
    }
    else
    {
        CancelCalls(Repeat);
    }
}

void PartSkillCell::GradeClick() const
{
    if (m_skill)
    {
        RoleLogic::Instance().SkillGradeOnClick(m_skill->order);
    }
}

int32_t PartSkillCell::Cost() const
{
    const auto fee = SkillFeeCfgHelper::GetSkillFeeCfg(false, m_skill->order, m_skill->level);
    // A level without a fee row costs 0, so the coin checks pass for it as long as the rest isn't
    // negative.
    return fee ? fee->coin : 0;
}

void PartSkillCell::SetData(const std::shared_ptr<SkillItem>& skill, int32_t roleLevel)
{
    // Both are stored before the row is filled, because Cost and CheckIsGray read them further
    // down.
    m_skill = skill;
    m_roleLevel = roleLevel;
    const auto row = SkillCfgHelper::Instance().GetCfg(skill->skillId);
    if (!row)
    {
        GameUtil::ConfigErrorLog("Skill表没有id为" + skill->skillId + "的数据");
        return;
    }
    // A level below 0 hides the cell, 0 shows it as closed without button and cost, and from 1 on
    // it is open.
    Owner()->SetActive(skill->level >= 0);
    if (skill->level < 0)
    {
        return;
    }
    const bool isOpen = skill->level > 0;
    Find<engine::Sprite>(*Owner(), "bg")->SetSpriteName(skill->order % 2 == 0 ? "bg_Kuang_05" : "");
    if (m_icon)
    {
        const auto* view = Owner()->GetAbove<View>(); // the list would cut the tip off
        m_icon->SetData(skill, {.side = PartSkillIcon::TipSide::Left, .tipParent = view ? view->Owner() : nullptr});
    }
    Find<Label>(*Owner(), "skillName")->SetText(row->name);
    Find<Label>(*Owner(), "skillLevel")
        ->SetText(isOpen ? Text(TextKey::SkillLevel) + std::to_string(skill->level) : Text(TextKey::SkillIsClosed));
    Find<Label>(*Owner(), "Label")->SetText(std::to_string(Cost()));
    // The last level names no next one, so no cost is shown for it.
    Find(*Owner(), "Label")->SetActive(isOpen && !row->nextSillId.empty());
    Find(*Owner(), Button)->SetActive(isOpen);
    RefreshSkillCellStatus();
}

void PartSkillCell::RefreshSkillCellStatus()
{
    if (!m_skill)
    {
        return;
    }
    const bool isAffordable = UpgradeSkillBufferData::Instance().GetRestCoin() >= Cost();
    Find<Label>(*Owner(), "Label")->SetColor(isAffordable ? CostColor : MyColor::Red);
    GameUtil::GrayBtn(Find<engine::Button>(*Owner(), Button), CheckIsGray());
    SetEffectActive();
}

bool PartSkillCell::CheckIsGray() const
{
    // The null test must lead, since the later tests and Cost read m_skill. A skill may not pass
    // the role's level: at role level 10 a skill of level 9 can still rise, one of level 10 can't.
    // A role level of -1 skips that test.
    if (!m_skill || m_skill->level <= 0 || (m_roleLevel >= 0 && m_skill->level >= m_roleLevel) ||
        !OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::SKILL_OPEN, false))
    {
        return true;
    }
    const auto points = RoleLogic::SkillHeadInfo();
    const auto row = SkillCfgHelper::Instance().GetCfg(m_skill->skillId);
    return !points || points->RemainSkillPoint < 1 || !row || row->nextSillId.empty() ||
           UpgradeSkillBufferData::Instance().GetRestCoin() < Cost();
}

void PartSkillCell::SetEffectActive()
{
    Find(*Owner(), "upgradeHeroBtn/fx_ui_anniu")->SetActive(!CheckIsGray());
}

void PartSkillCell::PlayEffect()
{
    if (m_icon)
    {
        m_icon->PlayEffect();
    }
}

void PartSkillCell::ShowAttValue() const
{
    const std::string& id = m_skill->skillId;
    const std::vector<std::string> parts = StringUtils::Split(id, '_');
    if (parts.size() != 2)
    {
        engine::Log::Error("SkillId:{} is wrong!", id);
        return;
    }
    // An id is a skill and a level joined by an underscore, so "1203_5" is compared with "1203_4".
    const std::string previousId = parts[0] + "_" + std::to_string(ParseInt(parts[1]) - 1);
    const auto row = SkillCfgHelper::Instance().GetCfg(id);
    const auto previous = SkillCfgHelper::Instance().GetCfg(previousId);
    SceneObject* from = Find(*Owner(), "skillIcon");
    if (!row || !previous)
    {
        engine::Log::Warning("has not skillId:{},or {}", previousId, id);
    }
    else if (row->floatTip.empty())
    {
        GainTips::Show(RoleMgr::GetDiffernetial(*row, *previous), from);
    }
    else
    {
        // A text in the table takes the place of the computed difference; commas split it into
        // several tips, shown in their order.
        for (const std::string& text : StringUtils::Split(row->floatTip, ','))
        {
            GainTips::Show(text, from);
        }
    }
}
