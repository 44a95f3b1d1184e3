/*
 * Builds a line for each active hero and draws his level, bar and count on it. Touches and frame
 * times are passed on to HeroExpConsumeLogic, which calls back: ShowFed while items are only
 * counted locally, UpdateHeroInfo once the server has answered. Lines are found again by the
 * hero's model id, which is their name in the grid. The text of LevelVal also serves as the memory
 * of the level last drawn, so the order of drawing matters.
 */
#include "growth/levels/UIHeroExpConsume.h"

#include "engine/time/Clock.h"
#include "engine/ui/Button.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Tween.h"
#include "growth/levels/HeroExpConsumeLogic.h"
#include "growth/levels/HeroLevel.h"
#include "hero/RoleCfgHelper.h"
#include "hero/RoleMgr.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "ui/PartStar.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "util/CodeText.h"
#include "util/Format.h"

COMPONENT_TYPE(UIHeroExpConsume) {}

void UIHeroExpConsume::OnBindViewElements()
{
    OnClick("offset/CloseBtn", [this] { Close(); });
    // Scrolling can begin with a press on a line, so the drag has to end the hold. What was fed by
    // then is still sent on release.
    Find<ScrollView>("offset/Scroll View")->onDragStarted = [] { HeroExpConsumeLogic::Instance().OnDragStart(); };
}

void UIHeroExpConsume::OnShowView()
{
    SceneObject* const grid = Find("offset/Scroll View/Grid");
    GameUtil::DeleteAllChild(grid);
    for (const auto& hero : RoleMgr::ActivateHeroList())
    {
        SceneObject* const line = UIPoolManager::Instance().GetUITemplate(
            "Assets/Prefab/UI/MainCity/RoleInfo/Hero/UI_Hero_ExpItem.prefab", Id);
        if (UIUtility::AddChildToTarget(grid, line))
        {
            line->SetName(std::to_string(hero->ModelID()));
            BindLine(*line, hero->UUID());
            DrawHero(*line, *hero);
        }
    }
    Find<Grid>("offset/Scroll View/Grid")->LayOutNow();
    Find<ScrollView>("offset/Scroll View")->ResetPosition();
}

void UIHeroExpConsume::OnHideView()
{
    HeroExpConsumeLogic::Instance().Reset();
}

void UIHeroExpConsume::OnUpdate()
{
    HeroExpConsumeLogic::Instance().OnUpdate(engine::Clock::FrameTime());
}

// Null for a hero who is unknown or has no line, such as one gained after the window opened.
engine::SceneObject* UIHeroExpConsume::LineOf(const std::string& hero) const
{
    const auto role = GameData::Instance().GetHeroByUUId(hero);
    return role ? Find("offset/Scroll View/Grid")->FindChild(std::to_string(role->ModelID())) : nullptr;
}

void UIHeroExpConsume::BindLine(SceneObject& line, const std::string& hero) const
{
    engine::EventListener& touches = engine::EventListener::Get(line);
    // The handlers keep the id and not the record, so the logic can look up the hero as he is at
    // that moment.
    touches.onPress = [hero](SceneObject&, bool isPressed)
    { HeroExpConsumeLogic::Instance().OnPress(hero, isPressed); };
    touches.onClick = [hero](SceneObject&) { HeroExpConsumeLogic::Instance().OnClick(hero); };
    UIUtility::SetClick(line, "AddBtn", [hero] { HeroExpConsumeLogic::Instance().OnAddBtn(hero); });
    for (const char* const hidden : {"MaskUI", "Exp", "head/fx_zhuangbeihecheng", "head/fx_Hero_ExpItem_LevelUp"})
    {
        UIUtility::Find(line, hidden)->SetActive(false);
    }
}

void UIHeroExpConsume::DrawHero(SceneObject& line, const tagRoleData& hero) const
{
    const auto row = RoleCfgHelper::GetByTemplateID(hero.TemplateId());
    GameUtil::LoadHeadIcon(UIUtility::Find<Picture>(line, "head/Icon"), row->battleIcon);
    UIUtility::Find<Sprite>(line, "head/quality")->SetSpriteName(SpriteUtil::GetHeroQuality(hero.QualityId()));
    UIUtility::Find<Sprite>(line, "head/OccupationIcon")->SetSpriteName(SpriteUtil::GetCareerIcon(hero.QualityId()));
    PartStar::UpdateStarShow(UIUtility::Find<Grid>(line, "head/Stars"), hero.StarLevel(), hero.StarLevel());
    UIUtility::SetText(line, "Name", row->name);
    DrawLevel(line, HeroLevel::Of(hero));

    constexpr int32_t LevelsOfButton = 10;
    // The button is dead once he has reached the main role's level. Its label promises 10 levels
    // only if all 10 fit: 13 below gives 10, 4 below gives 1.
    const int32_t below = GameData::MainRole()->Level() - hero.Level();
    GameUtil::DisableButton(UIUtility::Find<Button>(line, "AddBtn"), below <= 0);
    UIUtility::SetText(line, "AddBtn/add",
                       FormatText(Text(TextKey::RaiseLevels), below >= LevelsOfButton ? LevelsOfButton : 1));
}

void UIHeroExpConsume::DrawLevel(SceneObject& line, const HeroLevel& now)
{
    UIUtility::SetText(line, "LevelVal", "Lv." + std::to_string(now.level));
    UIUtility::Find<Slider>(line, "Progress Bar")->SetValue(now.Share());
    UIUtility::Find(line, "MaskUI")->SetActive(now.IsFull());
    UIUtility::Find(line, "LvFull")->SetActive(now.IsFull());
    UIUtility::SetText(line, "LvFull", Text(TextKey::ExperienceIsFull));
}

void UIHeroExpConsume::ShowCount(SceneObject& line, int32_t items)
{
    constexpr float SecondsShown = 1;
    SceneObject* const count = UIUtility::Find(line, "Exp");
    count->SetActive(items > 0);
    UIUtility::SetText(line, "Exp", "x " + std::to_string(items));
    const std::string hiding = "hide the count of " + line.Name();
    // Each new item puts off the hiding, or the count would vanish in the middle of a long hold.
    // The name of the line keeps the calls for different heroes apart.
    CancelCalls(hiding);
    // The line may be gone before the second is up; the Ref is therefore tested before use.
    CallLater(
        SecondsShown, [count = engine::Ref(count)] { count ? count->SetActive(false) : void(); }, hiding);
}

void UIHeroExpConsume::AddLevelUpFx(SceneObject& line)
{
    constexpr float SecondsOfWord = 1;
    constexpr int32_t InFront = 100;
    SceneObject* const word = SceneObject::Create("levelUp", UIUtility::Find(line, "head"));
    auto* const sprite = word->Add<Sprite>();
    sprite->SetSpriteName("ZT_ShengJiLa");
    sprite->MakePixelPerfect();
    sprite->SetDepth(InFront);
    // Each rise makes a word of its own, so it has to destroy itself when its way is done, or they
    // would pile up under the head.
    engine::TweenPosition::Begin(*word, SecondsOfWord, {0, 30, 0})->onFinished.Add([word] { word->Destroy(); });
}

// An effect that is still on from the item before would not start over without being switched off
// first.
void UIHeroExpConsume::Replay(SceneObject& line, const char* effect)
{
    UIUtility::Find(line, effect)->SetActive(false);
    UIUtility::Find(line, effect)->SetActive(true);
}

void UIHeroExpConsume::ShowFed(const tagRoleData& hero, int64_t moreExp, int32_t items)
{
    SceneObject* const line = LineOf(hero.UUID());
    if (!line)
    {
        return;
    }
    // Has to be read before DrawLevel writes over it; comparing the two texts tells whether he has
    // risen.
    const std::string level = UIUtility::Find<Label>(*line, "LevelVal")->Text();
    DrawLevel(*line, HeroLevel::Of(hero, moreExp));
    const bool hasRisen = UIUtility::Find<Label>(*line, "LevelVal")->Text() != level;
    Replay(*line, hasRisen ? "head/fx_Hero_ExpItem_LevelUp" : "head/fx_zhuangbeihecheng");
    if (hasRisen)
    {
        AddLevelUpFx(*line);
    }
    ShowCount(*line, items);
}

void UIHeroExpConsume::UpdateHeroInfo(const std::string& hero, int32_t used)
{
    SceneObject* const line = LineOf(hero);
    const auto role = GameData::Instance().GetHeroByUUId(hero);
    if (!line || !role)
    {
        return;
    }
    // ShowFed has to come before DrawHero, which would write the new level into LevelVal and hide
    // the rise from it. After a tap or a hold, used is 0: the effects were played while feeding,
    // and the line is only brought up to date.
    if (used > 0)
    {
        ShowFed(*role, 0, used);
    }
    DrawHero(*line, *role);
}
