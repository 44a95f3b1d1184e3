/*
 * Builds a hero's button from a pooled prefab, sets the pictures that depend on quality, role and
 * stars, and hands the head and both sliders to the base class, which drives them from then on. If
 * the prefab cannot be attached nothing is bound, and the later calls find an empty reference and
 * do nothing.
 */
#include "battle/hud/UIHeroComponent.h"

#include "battle/Battle.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "engine/scene/Template.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "hero/RoleCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "ui/PartStar.h"
#include "ui/SpriteUtil.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"

using engine::SceneObject;

UIHeroComponent::UIHeroComponent(SceneObject& parent, Character& hero, ViewID view) : m_modelId(hero.ModelId)
{
    SceneObject* const object =
        UIPoolManager::Instance().GetUITemplate("Assets/Prefab/UI/Battle/PART_battleRoleImage.prefab", view);
    if (!UIUtility::AddChildToTarget(&parent, object))
    {
        return;
    }
    // Set only once the object hangs below the parent, so a filled reference also means that the
    // button was laid out.
    m_object = object;
    const FightForce& force = hero.Force();
    UIUtility::Find<engine::Sprite>(*object, "Background")->SetSpriteName(SpriteUtil::GetCareerIcon(force.qualityId));
    UIUtility::Find<engine::Sprite>(*object, "Head/Frame")->SetSpriteName(SpriteUtil::GetHeroQuality(force.qualityId));
    if (const auto row = RoleCfgHelper::GetCfg(hero.TemplateId))
    {
        GameUtil::LoadHeadIcon(UIUtility::Find<engine::Picture>(*object, "Head/MainIcon"), row->battleIcon);
    }
    PartStar::UpdateStarShow(UIUtility::Find<engine::Grid>(*object, "StarContainer"), force.starLevel, force.starLevel);
    SceneObject* const button = UIUtility::Find(*object, "Head");
    // For model 1001 the head becomes "Icon_1001". Die finds the picture by this name, so the two
    // must change together.
    button->SetName("Icon_" + std::to_string(m_modelId));
    Bind(hero, *button, UIUtility::Find<engine::Slider>(*object, "blood"),
         UIUtility::Find<engine::Slider>(*object, "anger"));
    // Has to follow Bind, because Hear registers with the bound unit.
    Hear(StatusEventType::CAN_RELEASE_PROACTIVE_SKILL, [this](bool isAllowed) { SetCanRelease(isAllowed); });
}

bool UIHeroComponent::HasTargets() const
{
    // The base class asks this only after it has found the unit alive, so there is a unit here.
    return !Unit()->GetBattle().units.OpposeAllDie(*Unit());
}

void UIHeroComponent::HeroDie(const Character& hero)
{
    if (Unit() == &hero)
    {
        Die();
    }
}

void UIHeroComponent::Die()
{
    // The base part uses the glow made by Bind; HeroDie gets here only with a bound hero.
    UISkillButton::Die();
    if (m_object)
    {
        GameUtil::GrayTexture(m_object->Get<engine::Picture>("Icon_" + std::to_string(m_modelId) + "/MainIcon"), true);
    }
}

void UIHeroComponent::SetHeroComponentShow(bool isShown) const
{
    if (m_object)
    {
        m_object->SetActive(isShown);
    }
}

void UIHeroComponent::ChangeBindParent(SceneObject& parent) const
{
    if (m_object)
    {
        m_object->SetParent(&parent, engine::Attach::KeepLocal);
    }
}
