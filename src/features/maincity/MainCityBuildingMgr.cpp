/*
 * Leads a tap on a city object to the feature behind it. The constructor registers the fixed
 * buildings, and AddCityObject ties an object's press and click to this manager. A click passes
 * MayOpen, then DoOpenBuilding either opens at once or sends the main role on his way, and
 * OpenBuildingUI opens the feature. These steps share m_currentCityType: the tap sets it and the
 * first OpenBuildingUI takes it, so that arrival and time limit together open a feature once.
 */
#include "maincity/MainCityBuildingMgr.h"

#include "arena/UIPVPEntry.h"
#include "core/GameDebug.h"
#include "core/SafeRun.h"
#include "core/SoundManager.h"
#include "core/UIEventMgr.h"
#include "engine/ui/EventListener.h"
#include "functional/AsynUITask.h"
#include "guild/GroupMainLogic.h"
#include "guild/dungeon/GroupCopyMainLogic.h"
#include "guild/secretrealm/GroupSecretEntryLogic.h"
#include "hero/panel/RoleLogic.h"
#include "maincity/MainCityCamera.h"
#include "maincity/MainCityHeroMove.h"
#include "maincity/MainCityShaderMgr.h"
#include "maincity/UIMainUtils.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "pve/hub/PVEEntryLogic.h"
#include "shop/draws/GambleCity.h"
#include "shop/store/StoreMgr.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/mainCity/MainCityTables.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgTips.h"
#include "welfare/worship/UIWorshipLogic.h"

using engine::SceneObject;

namespace
{

struct Building
{
    eCityType type;
    const char* name;
    eOpenLevelType levelType;
};
// Activity has no level type here because MayOpen and isBuilderOpen get its level from
// PVEEntryLogic. Types that aren't listed, such as the traders', have to come through
// AddCityObject.
constexpr Building Buildings[] = {
    {eCityType::Guild, "Guild_Building", eOpenLevelType::GUILD},
    {eCityType::SecretArea, "SecretArea_Building", eOpenLevelType::SECRET_AREA},
    {eCityType::Shop, "Shop_Building", eOpenLevelType::SHOP},
    {eCityType::Gamble, "Altar_Building", eOpenLevelType::GAMBLE},
    {eCityType::Activity, "Activity_Building", eOpenLevelType::NONE},
    {eCityType::Arena, "Arena_Building", eOpenLevelType::ARENA},
    {eCityType::CareerWarrior, "Warrior_Building", eOpenLevelType::WORSHIP},
    {eCityType::CareerSwordsMan, "Swords_Building", eOpenLevelType::WORSHIP},
    {eCityType::CareerMagic, "Magic_Building", eOpenLevelType::WORSHIP},
    {eCityType::CareerPriest, "Priest_Building", eOpenLevelType::WORSHIP},
    {eCityType::GuildBoss, "Guild_Boss", eOpenLevelType::GUILD},
};

std::string GetString(const char* key)
{
    return ChineseCfgHelper::Instance().GetString(key);
}

void OpenFeature(eCityType type)
{
    switch (type)
    {
    case eCityType::Guild:
        return GroupMainLogic::ShowGuildEntry();
    case eCityType::SecretArea:
        return GroupSecretEntryLogic::Show();
    case eCityType::Shop:
        return StoreMgr::ShowStoreView(eStoreType::General, false);
    case eCityType::Gamble:
        return GambleCity::Show();
    case eCityType::Activity:
        return PVEEntryLogic::show();
    case eCityType::Arena:
        UIPVPEntry::Show();
        return;
    case eCityType::CareerWarrior:
    case eCityType::CareerSwordsMan:
    case eCityType::CareerMagic:
    case eCityType::CareerPriest:
        // Worship counts careers from 1, so CareerWarrior gives 0 + 1. The numbers of the other
        // three follow from their places in eCityType; moving those enumerators changes what Show
        // receives.
        return UIWorshipLogic::Show(static_cast<int32_t>(type) - static_cast<int32_t>(eCityType::CareerWarrior) + 1);
    case eCityType::SecretStore:
        return StoreMgr::ShowStoreView(eStoreType::Secret, true);
    case eCityType::BlackmarkStore:
        return StoreMgr::ShowStoreView(eStoreType::Blackmark, true);
    case eCityType::GuildBoss:
        return GroupCopyMainLogic::ShowGroupCopyUI();
    case eCityType::MainHero:
        return RoleLogic::Show();
    case eCityType::NONE:
    case eCityType::PET:
        return;
    }
}

} // namespace

MainCityBuildingMgr::MainCityBuildingMgr(SceneObject& cityRoot)
{
    for (const Building& building : Buildings)
    {
        // A building that the model lacks gives no object, and AddCityObject then leaves its type
        // out of the map.
        SceneObject* const object = cityRoot.FindChild(std::string(ScenePath) + "/" + building.name);
        AddCityObject(building.type, {object, true, building.type, building.levelType});
    }
}

MainCityBuildingMgr::~MainCityBuildingMgr()
{
    MainCityHeroMove::Instance().DedtroyTween(); // its end would come here
    for (const auto& [type, data] : m_cityHash)
    {
        if (data.go)
        {
            auto& listener = engine::EventListener::Get(*data.go);
            // The listeners belong to scene objects that may live on, while their callbacks hold
            // this manager; they have to be emptied before it goes.
            listener.onPress = nullptr;
            listener.onClick = nullptr;
        }
    }
}

void MainCityBuildingMgr::AddCityObject(eCityType type, const CityData& data)
{
    if (!data.go)
    {
        return;
    }
    // A second object of the same type takes over the entry. The former one is then no longer
    // found, and a tap on it opens nothing.
    m_cityHash[type] = data;
    auto& listener = engine::EventListener::Get(*data.go);
    listener.onPress = [this](SceneObject& building, bool isPressed) { OnPress(building, isPressed); };
    listener.onClick = [this](SceneObject& building) { OnClick(building); };
}

SceneObject* MainCityBuildingMgr::GetSceneObjectByCityType(eCityType type) const
{
    const auto found = m_cityHash.find(type);
    return found == m_cityHash.end() ? nullptr : found->second.go.Get();
}

// The map is keyed by type, so this searches its values. No object, or one that isn't registered,
// gives NONE.
eCityType MainCityBuildingMgr::GetCityTypeBySceneObject(const SceneObject* object) const
{
    for (const auto& [type, data] : m_cityHash)
    {
        if (object && data.go == object)
        {
            return type;
        }
    }
    return eCityType::NONE;
}

void MainCityBuildingMgr::OnPress(SceneObject& building, bool isPressed)
{
    // Press and release both end the glow that is on, so at most one building glows even if a
    // second press comes before the first release. The member is emptied before the call, so the
    // glow is ended once.
    if (const auto deHighLight = std::exchange(m_deHighLight, nullptr))
    {
        deHighLight();
    }
    if (isPressed && !UIMainMask::IsShow())
    {
        m_deHighLight = MainCityShaderMgr::Instance().HighLight(building);
    }
}

void MainCityBuildingMgr::OnClick(SceneObject& building)
{
    // While the mask is up, a tap is dropped without a sound. OpenBuildingUI takes the mask down.
    if (!UIMainMask::IsShow())
    {
        SoundManager::Instance().PlayEffectSound("Assets/Audio/UI/UI_click.mp3");
        OnClickBuilding(&building);
    }
}

void MainCityBuildingMgr::OnClickBuilding(SceneObject* object)
{
    const auto found = m_cityHash.find(GetCityTypeBySceneObject(object));
    if (found == m_cityHash.end())
    {
        return;
    }
    // A copy, so that the data holds even if something called below removes the entry from the
    // map.
    const CityData data = found->second;
    // What stays closed leaves alone where the player is going.
    if (MayOpen(data))
    {
        // Both have to be set before DoOpenBuilding, which may open the feature at once and does
        // so from these members. A tap during a walk overwrites them, and the player gets the
        // later building.
        m_clickObject = object;
        m_currentCityType = data.cityType;
        DoOpenBuilding(data.cityType);
    }
}

/// Tells the player why not.
bool MainCityBuildingMgr::MayOpen(const CityData& data) const
{
    // The first check that fails tells its own reason and ends the search: closed altogether, then
    // the level, then the guild.
    if (!data.isOpen)
    {
        GameUtil::FunctionNotOpen();
        return false;
    }
    if (data.cityType == eCityType::Activity)
    {
        const int32_t lowest = PVEEntryLogic::getMineOpenLevel();
        // The lowest level itself is enough: with 10 as the lowest, a role of level 9 gets the tip
        // and one of level 10 goes in.
        if (GameData::MainRole()->Level() < lowest)
        {
            constexpr const char* WhenMainRoleReaches = "361";
            constexpr const char* LevelOpensIt = "993";
            UIMsgTips::Show(GetString(WhenMainRoleReaches) + std::to_string(lowest) + GetString(LevelOpensIt));
            return false;
        }
        return true;
    }
    if (!isOpenLevel(data.levelType, true))
    {
        return false;
    }
    if (data.cityType == eCityType::SecretArea && GameData::MainRole()->GuildId().empty())
    {
        constexpr const char* JoinGuildForRealm = "597";
        UIMsgTips::Show(GetString(JoinGuildForRealm));
        return false;
    }
    return true;
}

void MainCityBuildingMgr::DoOpenBuilding(eCityType type)
{
    // The type chooses only the place, by its number as text. What opens is m_currentCityType, so
    // that has to be set beforehand. Without a row, with a walk other than 1 or without a hero in
    // the scene, nobody walks and the feature opens at once.
    const auto place = CONFIG_mainCity::cityPostion::GetByKey(std::to_string(static_cast<int32_t>(type)));
    if (!place || place->walk != 1 || !MainCityHeroMove::Instance().IsHeroGoExist())
    {
        UIEventMgr::Raise("ClickNpc", m_clickObject ? m_clickObject->Position() : engine::Vec3(0));
        OpenBuildingUI();
        return;
    }
    constexpr float LongestWalk = 2; // seconds; the feature opens then, wherever he is
    const engine::Vec3 target(place->posX, place->posY, place->posZ);
    // Stops the time limit of an earlier walk. Otherwise a second tap after 1.5 seconds would open
    // its feature 0.5 seconds later, when the first limit runs out.
    m_cancelOpenBuildingUI.Run();
    // Started before the run, so that an arrival reported at once finds a limit to cancel.
    m_cancelOpenBuildingUI += MultiTasks::AsynUITask::Run(LongestWalk, [this] { OpenBuildingUI(); });
    MainCityHeroMove::Instance().RunToNPC(target, [this] { OpenBuildingUI(); });
    // MainCityCamera listens to this and moves to the stop nearest to the target.
    UIEventMgr::Raise(MainCityEvents::PlayerMoveToBuilder, target);
}

void MainCityBuildingMgr::OpenBuildingUI()
{
    m_cancelOpenBuildingUI.Run();
    UIMainMask::HideView();
    // Taken out before the feature opens, so that another call, even one made during the opening,
    // finds NONE. The limit and the mask are dealt with above in either case.
    const eCityType type = std::exchange(m_currentCityType, eCityType::NONE);
    if (type == eCityType::NONE)
    {
        return; // opened already: he arrived, or the longest walk was over
    }
    SafeRun("打开窗口报错",
            [&]
            {
                OpenFeature(type);
                // Reached only when OpenFeature returns normally; if it throws, the callback waits
                // for the next building. It is taken out before it is called, so it may set a new
                // one itself.
                if (const ClickCallback callback = std::exchange(m_ClickBuildingUI, nullptr))
                {
                    callback(m_clickObject.Get());
                }
            });
}

bool MainCityBuildingMgr::isOpenLevel(eOpenLevelType type, bool showTip)
{
    return type == eOpenLevelType::NONE || OpenLevelLimitHelper::CheckOpenIsTips(type, showTip);
}

bool MainCityBuildingMgr::isBuilderOpen(eCityType type, int32_t level)
{
    // The level passed in counts for Activity alone. For the other types the helper decides by its
    // own check, without a tip.
    return type == eCityType::Activity ? level >= PVEEntryLogic::getMineOpenLevel()
                                       : isOpenLevel(ConverCityTypeToLevelType(type), false);
}

// Serves isBuilderOpen, which knows only the type. A tap doesn't come this way: MayOpen uses the
// levelType kept in the CityData.
eOpenLevelType MainCityBuildingMgr::ConverCityTypeToLevelType(eCityType type)
{
    switch (type)
    {
    case eCityType::Guild:
    case eCityType::GuildBoss:
        return eOpenLevelType::GUILD;
    case eCityType::SecretArea:
        return eOpenLevelType::SECRET_AREA;
    case eCityType::Shop:
        return eOpenLevelType::SHOP;
    case eCityType::Arena:
        return eOpenLevelType::ARENA;
    case eCityType::CareerWarrior:
    case eCityType::CareerSwordsMan:
    case eCityType::CareerMagic:
    case eCityType::CareerPriest:
        return eOpenLevelType::WORSHIP;
    case eCityType::SecretStore:
        return eOpenLevelType::SECRET_SHOP;
    case eCityType::BlackmarkStore:
        return eOpenLevelType::Blackmark_SHOP;
    default:
        return eOpenLevelType::NONE;
    }
}
