/*
 * Draws a head from many kinds of data onto one pooled prefab. The setters for heroes build on the
 * one that takes a template id: it resets the parts and draws what the role table says, and the
 * others then replace quality, level, portrait or id. Players, opponents and units have no such
 * row and fill the parts directly after a Reset. Whatever a screen adds, such as a selection or a
 * smaller size, must therefore come after the setter. Going back to the pool clears what Reset
 * leaves alone.
 */
#include "hero/widgets/PartRoleHeadIcon.h"

#include "core/Pools.h"
#include "engine/base/Log.h"
#include "engine/scene/Collider.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "hero/HeroRatingData.h"
#include "hero/RoleCfgHelper.h"
#include "lineup/ArmyInfo.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "ui/SceneObjectExtension.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"

using engine::Label;
using engine::Picture;
using engine::SceneObject;
using engine::Sprite;
using UIUtility::Find;

COMPONENT_TYPE(PartRoleHeadIcon) {}

namespace
{

// The life of one copy of the upgrade effect, after which it is destroyed.
constexpr float UpgradeSeconds = 1;

// What not every head shows.
constexpr const char* Extras[] = {"Level", "Isselect",    "HotPoint", "XueTiao",    "deth",
                                  "Name",  "FightResult", "QueMark",  "attackType", "fx_Hero_ExpItem_LevelUp"};

} // namespace

PartRoleHeadIcon* PartRoleHeadIcon::CreateHeadIcon(SceneObject* parent)
{
    SceneObject* const head = Pools::CreateFromCommonPool(PATH, parent); // younger than the ground that it lies on
    if (head)
    {
        head->SetParent(nullptr, engine::Attach::KeepLocal); // so that its part is awake also below a hidden screen
    }
    return UIUtility::AddPartToTarget<PartRoleHeadIcon>(parent, head);
}

PartRoleHeadIcon* PartRoleHeadIcon::HeadIconIn(SceneObject& place)
{
    auto* const head = place.GetInSubtree<PartRoleHeadIcon>(true);
    return head ? head : CreateHeadIcon(&place);
}

void PartRoleHeadIcon::OnWake()
{
    Reset();
    engine::EventListener::Get(*Owner()).onClick = [this](SceneObject&)
    {
        // The callback and the id are read at the moment of the click, so a screen may set either
        // after the head has woken. Without a callback a click does nothing.
        if (m_IconOnClick)
        {
            m_IconOnClick(m_sRoleUUId);
        }
    };
}

// Undoes what Reset doesn't touch. Otherwise the next user of the pooled head could get a grey
// one, one that can't be clicked, or one that still calls the former screen.
void PartRoleHeadIcon::OnGC()
{
    DestroyAllHeroUpgrdeEffect();
    m_IconOnClick = nullptr;
    Enable(true);
    isGray(false);
}

// Brings back the basic parts and hides the extras, so that nothing from the last hero or player
// remains. Grey, collider, callback and id stay as they are.
void PartRoleHeadIcon::Reset()
{
    for (const char* part : {"Icon", "Quality", "CareerIcon", "Stars"})
    {
        Show(part, true);
    }
    for (const char* part : Extras)
    {
        Show(part, false);
    }
    // ShowSmall enlarges the level, and a head that is filled anew must not inherit that.
    Find(*Owner(), "Level")->SetLocalScale(engine::Vec3(1));
}

// --- heroes

bool PartRoleHeadIcon::SetData(const std::string& templateId, EStarSizeType starSize)
{
    // Stored before the lookup, so a click tells the new id even if the table has no such hero.
    m_sRoleUUId = templateId;
    const auto row = RoleCfgHelper::GetCfg(templateId);
    if (!row)
    {
        engine::Log::Error("RoleCfg error , m_sRoleId = {}", templateId);
        return false;
    }
    // Only once the row is found: for an unknown hero the head keeps its former look.
    Reset();
    GameUtil::LoadHeadIcon(Find<Picture>(*Owner(), "Icon"), row->battleIcon);
    ShowCareer(row->qualityId);
    QualityBox(row->qualityId);
    ShowStars(row->starLevel, starSize);
    // Reset has hidden this group. It must be visible for the type and grade inside it to appear.
    SetShowAttackType(true);
    SetHeroAtkTypeShow(true, row->attackType);
    SetHeroGradeShow(true, row->HeroRating);
    return true;
}

bool PartRoleHeadIcon::SetDataByModerId(int32_t modelId)
{
    return SetData(RoleCfgHelper::GetByModelId(modelId)->roleId);
}

bool PartRoleHeadIcon::SetData(const std::string& templateId, const std::string& qualityId, int32_t level,
                               EStarSizeType starSize)
{
    if (!SetData(templateId, starSize))
    {
        return false;
    }
    // The call above has drawn the table's quality; these replace it with the hero's own, so they
    // can't go before it.
    ShowCareer(qualityId);
    QualityBox(qualityId);
    ShowLevel(level);
    return true;
}

void PartRoleHeadIcon::SetData(const tagRoleData& role)
{
    SetData(role.TemplateId(), role.QualityId(), role.Level());
    // The call above leaves the template id here. The hero's own id must be written last, or
    // clicks would report the wrong one.
    m_sRoleUUId = role.UUID();
}

void PartRoleHeadIcon::SetData(const IHeroData& hero, EStarSizeType starSize)
{
    // The empty portrait leaves the picture from the role table in place.
    SetData(hero.TemplateId(), hero.UUID(), hero.QualityId(), hero.Level(), {}, starSize);
}

void PartRoleHeadIcon::SetData(const std::string& templateId, const std::string& id, const std::string& qualityId,
                               int32_t level, const std::string& headImage, EStarSizeType starSize)
{
    if (SetData(templateId, qualityId, level, starSize))
    {
        // Drawn over the table's picture, and only for a hero who was found; the id below is set
        // in either case.
        ShowPortrait(headImage);
    }
    m_sRoleUUId = id;
}

void PartRoleHeadIcon::SetData(const ArmyHeroSimple& hero, const std::string& name, const std::string& fightResult)
{
    SetData(hero.TemplateId(), hero.qualityId, hero.level);
    m_sRoleUUId = hero.id;
    // Both are empty by default, which hides their labels.
    SetText("Name", name);
    SetText("FightResult", fightResult);
}

void PartRoleHeadIcon::ShowUnit(const std::string& picture, const std::string& qualityId, int32_t starLevel,
                                int32_t level)
{
    Reset();
    GameUtil::LoadHeadIcon(Find<Picture>(*Owner(), "Icon"), picture);
    QualityBox(qualityId);
    ShowStars(starLevel, EStarSizeType::STAR_MIDDLE);
    ShowLevel(level);
    // Reset has just shown the career, and a unit gets none. The attack type needs no such line,
    // because Reset hides it.
    CareerActive(false);
}

// --- players

void PartRoleHeadIcon::SetData(const PeakArenaService::ArenaInfo& opponent)
{
    Reset();
    m_sRoleUUId = opponent.userid();
    GameUtil::LoadHeadIconByTempID(Owner()->FindChild("Icon"), opponent.headimage());
    ShowCareer(opponent.qualityid());
    // The frame that a player wears takes the place of the quality's frame, on the same sprite.
    SpriteUtil::SetHeadFrameImage(Find<Sprite>(*Owner(), "Quality"), opponent.headframe());
    ShowStars(opponent.starlevel(), EStarSizeType::STAR_MIDDLE);
    // The bare number, without the prefix that ShowLevel puts before it.
    SetLevelText(std::to_string(opponent.level()));
}

void PartRoleHeadIcon::ShowHeadImage(const tagPlayerData& player)
{
    Reset();
    m_sRoleUUId = player.UUID();
    GameUtil::LoadHeadIconByTempID(Owner()->FindChild("Icon"), player.HeadImage());
    ShowCareer(player.QualityId());
    SpriteUtil::SetHeadFrameImage(Find<Sprite>(*Owner(), "Quality"), player.HeadFrame());
    ShowLevel(player.Level());
    // Has to follow Reset, which shows the stars.
    StarActive(false);
}

void PartRoleHeadIcon::SetDataForGroupSecret(const Defender& defender)
{
    ShowUnit(defender.headImage, defender.qualityId, defender.starLevel, defender.level);
    // ShowUnit hides the bars through Reset, so they are shown only afterwards. A life of 0.25
    // fills a quarter of the bar; at 0 or less the mark of the dead appears too.
    Show("XueTiao", true);
    Find<engine::Slider>(*Owner(), "XueTiao/blood")->SetValue(defender.life);
    Find<engine::Slider>(*Owner(), "XueTiao/anger")->SetValue(defender.energy);
    Show("deth", defender.life <= 0);
}

// --- parts

void PartRoleHeadIcon::ShowSmall(float scale)
{
    Owner()->SetLocalScale(engine::Vec3(scale));
    // The level is a child and shrinks with the head, so it gets the inverse: at a scale of 0.5 it
    // is set to 2, and 0.5 * 2 = 1. The scale must not be 0. Call this after the data is set,
    // since Reset puts the level back to 1.
    Find(*Owner(), "Level")->SetLocalScale(engine::Vec3(1 / scale));
    CareerActive(false);
    SetShowAttackType(false);
}

void PartRoleHeadIcon::ShowPortrait(const std::string& imageId)
{
    if (!imageId.empty())
    {
        GameUtil::LoadIconFromHeadCfg(Owner()->FindChild("Icon"), imageId);
    }
}

void PartRoleHeadIcon::ShowCareer(const std::string& qualityId)
{
    Find<Sprite>(*Owner(), "CareerIcon")->SetSpriteName(SpriteUtil::GetCareerIcon(qualityId));
}

void PartRoleHeadIcon::QualityBox(const std::string& qualityId)
{
    Find<Sprite>(*Owner(), "Quality")->SetSpriteName(SpriteUtil::GetHeroQuality(qualityId));
}

void PartRoleHeadIcon::ShowStars(int32_t count, EStarSizeType size)
{
    PartStar::UpdateStarShow(Find<engine::Grid>(*Owner(), "Stars"), count, count, size);
}

void PartRoleHeadIcon::ShowLevel(int32_t level)
{
    SetLevelText(Text(TextKey::IconLevel) + std::to_string(level));
}

void PartRoleHeadIcon::SetHeroAtkTypeShow(bool isShown, int32_t attackType)
{
    Show("attackType/type", isShown);
    Find<Sprite>(*Owner(), "attackType/type")->SetSpriteName(RoleCfgHelper::GetAttackTypeStr(attackType));
}

void PartRoleHeadIcon::SetHeroGradeShow(bool isShown, int32_t rating)
{
    const std::string picture = HeroRatingData::IconOfRating(rating);
    // A rating without a picture hides the grade even when it is asked for.
    Show("attackType/grade", isShown && !picture.empty());
    UITextureExtension::LoadTexture(Find<Picture>(*Owner(), "attackType/grade"), picture);
}

void PartRoleHeadIcon::isGray(bool isGray)
{
    GameUtil::GrayTexture(Find<Picture>(*Owner(), "Icon"), isGray);
}

void PartRoleHeadIcon::ShowUnKnowSprite()
{
    for (SceneObject* part : Owner()->Children())
    {
        // One pass hides the other children and shows the mark, whichever of them were visible
        // before.
        part->SetActive(part->Name() == "QueMark");
    }
}

void PartRoleHeadIcon::Enable(bool isEnabled)
{
    Find<engine::BoxCollider>(*Owner(), "")->SetEnabled(isEnabled);
}

float PartRoleHeadIcon::Height() const
{
    // The frame is the outer edge, so it is asked first; the icon counts only when the frame is
    // missing or inactive. With neither, the height is 0.
    for (const char* part : {"Quality", "Icon"})
    {
        const auto* widget = Owner()->Get<engine::Widget>(part);
        if (widget && widget->Owner()->IsActive())
        {
            return widget->Height();
        }
    }
    return 0;
}

void PartRoleHeadIcon::Show(std::string_view part, bool isShown) const
{
    SceneObjectExtension::FastVisible(Owner()->FindChild(part), isShown);
}

void PartRoleHeadIcon::SetText(std::string_view part, const std::string& text) const
{
    Find<Label>(*Owner(), part)->SetText(text);
    Show(part, !text.empty());
}

// --- effects

void PartRoleHeadIcon::ShowEffcet()
{
    Show("fx_Hero_ExpItem_LevelUp", false); // begins anew
    Show("fx_Hero_ExpItem_LevelUp", true);
}

void PartRoleHeadIcon::PlayHeroUpgradeEffectMulti()
{
    // Each call plays a copy, so the original stays unused as a pattern and quick upgrades can
    // overlap.
    SceneObject* effect = SceneObject::Copy(*Find(*Owner(), "fx_shengji"), Owner());
    effect->SetActive(true);
    effect->DestroyAfter(UpgradeSeconds);
    // Copies destroy themselves, and their references are then empty; dropping these keeps the
    // list short. With calls at 0, 0.4 and 1.2 seconds, the third drops the first copy, which
    // ended at 1, and keeps the second, which plays until 1.4.
    std::erase_if(m_upgrades, [](const auto& ended) { return !ended; });
    m_upgrades.emplace_back(effect);
}

void PartRoleHeadIcon::DestroyAllHeroUpgrdeEffect()
{
    for (const auto& effect : m_upgrades)
    {
        // A copy whose time has run out is already gone, though its entry may still be here.
        if (effect)
        {
            effect->Destroy();
        }
    }
    m_upgrades.clear();
}
