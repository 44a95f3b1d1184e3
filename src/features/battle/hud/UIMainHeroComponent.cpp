/*
 * Runs two buttons for the main role: his head, through the base class, and his magic weapon, with
 * its own glow, gauge and timer. Permission events switch them, the base's frame update moves the
 * weapon's glow through UpdateMore, and a press ends in DoMagic. Without a living role or a weapon
 * the references stay empty, and the calls that draw on them do nothing.
 */
#include "battle/hud/UIMainHeroComponent.h"

#include "battle/Battle.h"
#include "battle/hud/BattleViewUtil.h"
#include "battle/hud/UIBattleMgr.h"
#include "battle/skills/MagicMgr.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "hero/RoleCfgHelper.h"
#include "items/BaseQualityInfo.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "tables/role/RoleQualityCfg.h"
#include "ui/GameUtil.h"
#include "ui/PartStar.h"
#include "ui/SpriteUtil.h"
#include "ui/UIUtility.h"

using engine::Picture;
using engine::SceneObject;
using engine::Sprite;

UIMainHeroComponent::UIMainHeroComponent(SceneObject& layer)
{
    Character* const role = Battle::Current().units.GetMainPlayer();
    const bool isThere = role && !role->IsDie();
    layer.SetActive(isThere);
    if (isThere)
    {
        // The head goes first: it binds the unit, which the Hear calls below register with.
        BindHead(*role, *UIUtility::Find(layer, "Head"));
        BindMagic(*role, *UIUtility::Find(layer, "Magic"));
        Hear(StatusEventType::CAN_RELEASE_UNIQUE_SKILL, [this](bool isAllowed) { SetCanRelease(isAllowed); });
        Hear(StatusEventType::CAN_RELEASE_MAGIC_SKILL, [this](bool isAllowed) { SetMagicSkillState(isAllowed); });
        // This event governs both buttons, beside the two events for one button each. Permissions
        // are not added up: the last event heard decides.
        Hear(StatusEventType::CAN_RELEASE_PROACTIVE_SKILL,
             [this](bool isAllowed)
             {
                 SetCanRelease(isAllowed);
                 SetMagicSkillState(isAllowed);
             });
    }
}

void UIMainHeroComponent::BindHead(Character& role, SceneObject& head)
{
    m_head = &head;
    const FightForce& force = role.Force();
    auto* const icon = UIUtility::Find<Picture>(head, "frontLayer/MainIcon");
    // HandleMainCharDeadUI turns this picture grey, so a new binding starts by taking the grey
    // off.
    GameUtil::GrayTexture(icon, false);
    if (const auto row = RoleCfgHelper::GetCfg(role.TemplateId))
    {
        GameUtil::LoadHeadIconByTempID(icon->Owner(), row->imageId);
        const int32_t colour = RoleQualityCfgHelper::ColourOf(force.qualityId);
        UIUtility::Find<Sprite>(head, "frontLayer/01")
            ->SetSpriteName(BaseQualityInfo::Instance(colour, QualityInfoType::CIRCLE).GetColortBG());
    }
    UIUtility::Find<Sprite>(head, "frontLayer/Foregrou")->SetSpriteName(SpriteUtil::GetCareerIcon(force.qualityId));
    PartStar::UpdateStarShow(UIUtility::Find<engine::Grid>(head, "frontLayer/StarContainer"), force.starLevel,
                             force.starLevel);
    Bind(role, head, UIUtility::Find<engine::Slider>(head, "frontLayer/blood"),
         UIUtility::Find<engine::Slider>(head, "frontLayer/anger"));
}

void UIMainHeroComponent::BindMagic(const Character& role, SceneObject& magic)
{
    const bool hasWeapon = UIBattleMgr::Instance().IsEquipMagic();
    magic.SetActive(hasWeapon);
    if (!hasWeapon)
    {
        return;
    }
    // CloseMagicTime finds the timer through this reference, so it must be set before that call.
    m_MagicObject = &magic;
    CloseMagicTime();
    const auto data = role.GetBattle().teams.GetMainPlayerByOurTeam();
    // If the player's data, the weapon or its table row is absent, the object stays visible but
    // gets neither a click nor a glow.
    if (const auto row = data && data->MagicData ? ItemCfgHelper::getMagicCfg(data->MagicData->modelId) : nullptr)
    {
        auto* const icon = UIUtility::Find<Picture>(magic, "MagicButton/frontLayer/MagicIcon");
        GameUtil::LoadHeadIcon(icon, row->icon);
        GameUtil::GrayTexture(icon, false);
        UIUtility::Find<Sprite>(magic, "MagicButton/frontLayer/Box")
            ->SetSpriteName(SpriteUtil::GetGoodsQuality(row->quality));
        UIUtility::SetClick(magic, "MagicButton", WhileHere([this] { DoMagic(); }));
        m_MagicEffect = std::make_unique<UIEnergyEffect>(*UIUtility::Find(magic, "MagicButton"));
    }
}

void UIMainHeroComponent::UpdateMore()
{
    // The base calls this before it checks the permission and targets of the head's skill, so the
    // weapon's glow moves on even while that skill is barred.
    if (m_CanReleaseMagicSkill && m_MagicEffect)
    {
        m_MagicEffect->Update();
    }
}

void UIMainHeroComponent::SetMagicSkillState(bool isAllowed)
{
    // Without this, a repeated permission would start the begin glow again.
    if (isAllowed == m_CanReleaseMagicSkill)
    {
        return;
    }
    // Stored before the check for life, so the flag stays current for a dead role too.
    // ActiveMagicButton also reads it and would refuse with the old value.
    m_CanReleaseMagicSkill = isAllowed;
    if (!IsAlive())
    {
        return;
    }
    // Permission alone is not enough: with fewer than 1 magic point the other branch runs and the
    // button stays dark.
    if (isAllowed && UIBattleMgr::Instance().GetMagicPoint() >= 1)
    {
        ActiveMagicButton();
    }
    else
    {
        Unit()->ShowMagicObj();
        DeactiveMagicButton(false);
    }
}

void UIMainHeroComponent::DoMagic()
{
    Character* const role = Unit();
    if (!role || !m_CanReleaseMagicSkill || !BattleViewUtil::CanClickUnitIcon(*role))
    {
        return;
    }
    MagicMgr& magic = role->GetBattle().magic;
    // The test mode passes over both the points and a magic still running, but not the permission
    // and click checks above.
    const bool isReady = UIBattleMgr::Instance().GetMagicPoint() >= 1 && !magic.IsMagicDoing(*role);
    if (isReady || role->GetBattle().info.battleMode == eBattleMode::PVE_DEMO_TEST)
    {
        DeactiveMagicButton(true);
        magic.ReleaseMagic(*role);
    }
}

void UIMainHeroComponent::HandleMainCharDeadUI()
{
    // The head is set just before the base is bound, so it stands for a bound button. Die needs
    // that, as it uses the base's glow.
    if (m_head)
    {
        Die();
        GameUtil::GrayTexture(m_head->Get<Picture>("frontLayer/MainIcon"), true);
    }
    if (m_MagicEffect)
    {
        // Die puts out only the glow of the head, so the weapon's needs its own call. This glow is
        // made only after m_MagicObject is set, which the next step relies on.
        m_MagicEffect->DeactiveEffect();
        GameUtil::GrayTexture(m_MagicObject->Get<Picture>("MagicButton/frontLayer/MagicIcon"), true);
    }
}

void UIMainHeroComponent::ActiveMagicButton()
{
    // A gauge that fills while magic is barred lights nothing here; SetMagicSkillState looks at
    // the points again when the permission returns.
    if (m_CanReleaseMagicSkill && m_MagicEffect)
    {
        m_MagicEffect->EnableFullEnergy();
    }
}

void UIMainHeroComponent::DeactiveMagicButton(bool withEndEffect)
{
    if (m_MagicEffect)
    {
        m_MagicEffect->DisableFullEnergy(withEndEffect);
    }
}

SceneObject* UIMainHeroComponent::MagicPart(const char* path) const
{
    // Null without a weapon, which lets the gauge and timer methods be called whether or not there
    // is one.
    return m_MagicObject ? UIUtility::Find(*m_MagicObject, path) : nullptr;
}

void UIMainHeroComponent::UpdateMagicUI(float share) const
{
    if (SceneObject* const gauge = MagicPart("bg/Highlight"))
    {
        gauge->Get<Sprite>()->SetFill(share);
    }
}

void UIMainHeroComponent::ShowMagicTimer(bool isShown) const
{
    if (SceneObject* const timer = MagicPart("MagicButton/frontLayer/MagicTimer"))
    {
        timer->SetActive(isShown);
    }
}

void UIMainHeroComponent::UpdateMagicTime(int32_t seconds) const
{
    if (SceneObject* const label = MagicPart("MagicButton/frontLayer/MagicTimer/TimerLabel"))
    {
        label->Get<engine::Label>()->SetText(std::to_string(seconds));
    }
}
