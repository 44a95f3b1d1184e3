/*
 * Runs the city from the root of its model and joins the tappable buildings, the camera and the
 * swipe monitor. OnWake creates them, and later calls are passed on to them; steps, tween resets
 * and click switches do nothing in a city without a camera. Traders come from the store stream or
 * through CheckStoreNPC, and both ways end in AddCityObject, which keeps one object for a type.
 */
#include "maincity/MainCity.h"

#include "core/GameDebug.h"
#include "core/SoundManager.h"
#include "engine/scene/Camera.h"
#include "maincity/ClickMonitor.h"
#include "maincity/MainStoreBase.h"
#include "ui/GameUtil.h"
#include "ui/SceneObjectExtension.h"

using engine::SceneObject;

COMPONENT_TYPE(MainCity) {}

void MainCity::OnWake()
{
    SceneObject& root = *Owner();
    m_MainCityClick = std::make_unique<MainCityBuildingMgr>(root);
    // The building manager has to exist by now: WhenTradersChange uses it unchecked and may be
    // called during the subscription itself.
    m_untilDestroyed += MainStoreBase::StoreStream().SubscribeAndFire([this] { WhenTradersChange(); });
    MainSecretStore::Instance().Init();
    MainBlackmarkStore::Instance().Init();
    if (SceneObject* const camera = root.FindChild("Main Camera"))
    {
        m_MainCityCamera = std::make_unique<MainCityCamera>(camera);
        m_ClickMonitor = root.Add<ClickMonitor>();
        // The camera goes against the swipe: a distance of -30 steps it to the right, 30 to the
        // left.
        m_ClickMonitor->setAction([this](float distance)
                                  { Step(distance < 0 ? CamMoveDirection::Right : CamMoveDirection::Left); });
    }
}

void MainCity::OnEnabled()
{
    // A camera of its own has woken by now.
    auto* const own = Owner()->GetInSubtree<engine::Camera>();
    SceneObjectExtension::AddUICamera(own ? own : SceneObjectExtension::findCam(Owner(), false));
}

void MainCity::OnDestroyed()
{
    // The member is emptied first, so that a call coming back here while Clear closes the stream
    // finds no camera.
    if (const auto camera = std::exchange(m_MainCityCamera, nullptr))
    {
        camera->Clear();
    }
    // Ends the subscription to the store stream, whose callback holds this object.
    m_untilDestroyed.Run();
}

void MainCity::Show()
{
    Owner()->SetActive(true);
    playSound();
}

void MainCity::Destroy()
{
    Owner()->SetActive(false);
}

void MainCity::playSound()
{
    SoundManager::Instance().PlayBgSound("Assets/Audio/Scene/bg_Login.mp3");
}

void MainCity::stopSound()
{
    SoundManager::Instance().StopBgSound();
}

void MainCity::Step(CamMoveDirection direction)
{
    if (m_MainCityCamera)
    {
        m_MainCityCamera->UpdateCamState(direction);
    }
}

void MainCity::DestroyAnimation(engine::Vec3 point)
{
    if (m_MainCityCamera)
    {
        m_MainCityCamera->DestroyTweenAndReset(point);
    }
}

void MainCity::DisableClick()
{
    if (m_ClickMonitor)
    {
        m_ClickMonitor->Disable();
    }
}

void MainCity::EnableClick()
{
    if (m_ClickMonitor)
    {
        m_ClickMonitor->Enable();
    }
}

void MainCity::AddCityObject(eCityType type, const CityData& data)
{
    // The first object of a type stays. To put another in its place, DelCityObject has to come
    // first, as the manager's own AddCityObject would simply overwrite the entry.
    if (m_MainCityClick->IsHasCityObject(type))
    {
        return;
    }
    if (!data.go)
    {
        GameDebug::LogError("cityData == null || cityData.go == null  cityType  " + EnumName(type));
        return;
    }
    GameUtil::AddChild2(Owner()->FindChild(MainCityBuildingMgr::ScenePath), data.go.Get());
    m_MainCityClick->AddCityObject(type, data);
}

void MainCity::AddNpcIntoCity(const std::optional<std::pair<eCityType, CityData>>& npc)
{
    if (npc)
    {
        AddCityObject(npc->first, npc->second);
    }
}

void MainCity::CheckStoreNPC()
{
    AddNpcIntoCity(MainSecretStore::Instance().CheckAddCityData());
    AddNpcIntoCity(MainBlackmarkStore::Instance().CheckAddCityData());
}

void MainCity::WhenTradersChange()
{
    for (const auto& [type, data] : MainStoreBase::CityDic())
    {
        // An entry without data or object means that the trader is not there; its type is freed,
        // so that a later one can be added.
        if (data && data->go)
        {
            AddCityObject(type, *data);
        }
        else
        {
            DelCityObject(type);
        }
    }
}

void MainCity::DeleteModel(const SceneObject* object, eCityType type)
{
    // The type alone would not do: another object may have taken it since, and that one has to
    // stay.
    if (object && GetSceneObjectByCityType(type) == object)
    {
        DelCityObject(type);
    }
}

SceneObject* MainCity::GetSceneObjectByCityType(eCityType type) const
{
    return m_MainCityClick->GetSceneObjectByCityType(type);
}

void MainCity::SetClickGuideCallBack(MainCityBuildingMgr::ClickCallback callback)
{
    m_MainCityClick->setClickGuideCallBack(std::move(callback));
}
