/*
 * Fills a tip with a monster's table row and places it over his head without letting it leave the
 * screen. UpdateView sets the contents and ResetPosition the place, each without calling the
 * other.
 */
#include "campaign/MonsterTipsView.h"

#include "battle/units/MonsterTables.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/UIRoot.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "util/Format.h"

#include <algorithm>

using engine::UIRoot;

COMPONENT_TYPE(MonsterTipsView) {}

void MonsterTipsView::InitViewProperty()
{
    Property().viewType = UIViewType::PopUp;
    Property().showMode = UIViewShowMode::ExtenalStandalone;
    Property().colliderMode = UIViewColliderMode::Normal;
}

void MonsterTipsView::OnBindViewElements()
{
    rootView = Find("offset");
    m_BgSprite = Find<Sprite>("offset/bg");
    m_QualityBoxSprite = Find<Sprite>("offset/boxMonster");
    m_IconSprite = Find("offset/pic");
    m_NameLabel = Find<Label>("offset/lblName");
    m_BossLabel = Find("offset/boss");
    m_LevelLabel = Find<Label>("offset/lblLv");
    m_DescLabel = Find<Label>("offset/lblIntro");
}

void MonsterTipsView::UpdateView(const CONFIG_battle::Monster& monster)
{
    m_NameLabel->SetText(monster.name);
    GameUtil::LoadHeadIcon(m_IconSprite.Get(), monster.imageName);
    m_QualityBoxSprite->SetSpriteName(SpriteUtil::GetMonsterQuality(monster.qualityId));
    m_LevelLabel->SetText(FormatText("Lv.{0}", monster.level));
    m_DescLabel->SetText(monster.description);
    // Any type other than 0 is marked as a boss.
    m_BossLabel->SetActive(monster.type != 0);
}

void MonsterTipsView::ResetPosition(const SceneObject& monster)
{
    constexpr float HeadHeight = 51.5f;
    constexpr float TopMargin = 60;
    // The limits count from the middle of the screen, so x runs from -HalfWidth to HalfWidth.
    constexpr float HalfWidth = UIRoot::DesignWidth / 2;
    constexpr float HalfHeight = UIRoot::DesignHeight / 2;
    const float width = m_BgSprite->Width();
    const float height = m_BgSprite->Height();
    rootView->SetPosition(monster.Position());
    // Setting the world position and reading back the local one turns the monster's place into the
    // units of the limits.
    engine::Vec3 place = rootView->LocalPosition();
    // Its upper left corner.
    place.x = std::max(std::min(place.x - width / 2, HalfWidth - width), -HalfWidth);
    // This is the top edge: with a height of 200 and a monster at 0 it lies at 251.5, which leaves
    // the bottom edge at 51.5. The upper limit is applied last, so it wins if the tip is too tall
    // for both.
    place.y = std::min(std::max(place.y + HeadHeight + height, height - HalfHeight), HalfHeight - TopMargin);
    rootView->SetLocalPosition(place);
}
