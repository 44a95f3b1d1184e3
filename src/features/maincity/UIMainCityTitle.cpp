/*
 * Loads, places and removes the titles over the city's buildings as they come into view and leave
 * it. The title objects are kept in the shared entries of UIMainTitleRule, not in this class,
 * which holds only the positions and the timer. Each change of position first adds titles for
 * buildings newly in view, then moves or destroys the existing ones. Apart from that, closed
 * buildings are tinted grey and titles with a career type alternate between name and picture.
 */
#include "maincity/UIMainCityTitle.h"

#include "core/AssetManager.h"
#include "core/GameDebug.h"
#include "engine/render/Atlas.h"
#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "maincity/MainCityBuildingMgr.h"
#include "maincity/UIMainTitleRule.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIUtility.h"

using engine::Label;
using engine::SceneObject;
using engine::Sprite;
using SceneObjectExtension::FastVisible;

namespace
{

constexpr float perRefreshTime = 3;
// About 0.39, as colour parts run from 0 to 1.
constexpr float ClosedGrey = 99.0f / 255;

/// Of the three ways to show a title the one that counts now.
void ShowOnly(SceneObject& title, std::string_view part)
{
    for (const std::string_view each : {"label", "sprite", "spriteTitle"})
    {
        FastVisible(UIUtility::Find(title, each), each == part);
    }
}

} // namespace

UIMainCityTitle::UIMainCityTitle(SceneObject& cityGo, CityPositions positions) : m_cityGo(&cityGo)
{
    // Positions come first because this creates the title objects that the tint is applied to.
    UpdateAllPosition(std::move(positions));
    UpdateTitleEnableState();
}

void UIMainCityTitle::UpdateAllPosition(CityPositions positions)
{
    m_titlePositions = std::move(positions);
    for (const auto& [type, title] : UIMainTitleRule::Instance().GetMainTitleDic())
    {
        AddTitleGo(*title);
        UpdateSingle(*title);
    }
}

void UIMainCityTitle::AddTitleGo(MainTitleData& title)
{
    // An existing title is kept, and nothing is loaded for a building that has no position.
    if (!m_cityGo || title.titleGo || !m_titlePositions.contains(title.cityType))
    {
        return;
    }
    SceneObject* const object =
        AssetManager::LoadRes<SceneObject>("Assets/Prefab/UI/MainCity/Main/PART_CityTitleItem.prefab");
    if (!object)
    {
        return;
    }
    UIUtility::AddChildToTarget(m_cityGo.Get(), object);
    object->SetName(EnumName(title.cityType));
    // Must be set before ChangeTitleName, which uses titleGo without a test.
    title.titleGo = object;
    UIMainTitleRule::Instance().SetTitlePic(title.careerType());
    ChangeTitleName(title);
    if (!object->FindChild("HotPoint"))
    {
        GameDebug::LogError("主场景中title对象" + object->Name() + "中未找到HotPoint资源");
    }
    else if (title.hotPoint)
    {
        HotPoint::Follow(*title.hotPoint, object);
    }
}

void UIMainCityTitle::ChangeTitleName(const MainTitleData& title)
{
    SceneObject& object = *title.titleGo;
    if (!title.isPicture())
    {
        ShowOnly(object, "label");
        UIUtility::Find<Label>(object, "label")->SetText(title.titleName());
        return;
    }
    ShowOnly(object, "sprite");
    auto* picture = UIUtility::Find<Sprite>(object, "sprite");
    picture->SetSpriteName(title.titleCfg()->picturePath);
    // Only a sprite that was found has a size to take over.
    if (picture->IsValid())
    {
        picture->MakePixelPerfect();
    }
}

void UIMainCityTitle::UpdateSingle(MainTitleData& title)
{
    SceneObject* const object = title.titleGo.Get();
    if (!object)
    {
        return;
    }
    const auto place = m_titlePositions.find(title.cityType);
    if (place == m_titlePositions.end())
    {
        // The building has left the view. With the reference emptied, AddTitleGo will load a new
        // title when the building comes back.
        title.titleGo = nullptr;
        object->Destroy();
        return;
    }
    FastVisible(object, title.isShow());
    // The world position replaces whatever was there, so the configured local offset has to be
    // added after it, and afresh each time.
    object->SetPosition(place->second);
    if (const auto row = title.titleCfg())
    {
        object->SetLocalPosition(object->LocalPosition() + engine::Vec3(row->offsetX, row->offsetY, 0));
    }
}

void UIMainCityTitle::UpdateTitleEnableState()
{
    for (const auto& [type, title] : UIMainTitleRule::Instance().GetMainTitleDic())
    {
        if (title->titleGo && title->isPicture())
        {
            const bool isOpen = MainCityBuildingMgr::isBuilderOpen(type, GameData::MainRole()->Level());
            UIUtility::Find<Sprite>(*title->titleGo, "sprite")
                ->SetColor(isOpen ? engine::Color::White() : engine::Color{ClosedGrey, ClosedGrey, ClosedGrey, 1});
        }
    }
}

void UIMainCityTitle::UpdateStatusTitlePic()
{
    m_timeCal += engine::Clock::FrameTime();
    // The turn comes on the first frame beyond three seconds, and the rest is dropped. With frames
    // of 0.5 seconds, the sixth makes 3.0 and still waits; the seventh makes 3.5 and turns.
    if (m_timeCal <= perRefreshTime)
    {
        return;
    }
    m_timeCal = 0;
    // Odd turns show the picture and even ones the name. Titles start with the name, so the first
    // turn changes something.
    const bool isPictureTurn = ++m_cnt % 2 == 1;
    for (const auto& [type, title] : UIMainTitleRule::Instance().GetMainTitleDic())
    {
        // Titles that are pictures themselves, and those of career type 0, take no part.
        if (title->titleGo && title->careerType() != 0 && !title->isPicture())
        {
            ShowOnly(*title->titleGo, isPictureTurn ? "spriteTitle" : "label");
        }
    }
}
