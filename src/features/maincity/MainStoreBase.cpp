/*
 * Brings two traders, each with his own store type, into the city and takes them out again. An
 * opened store sets m_hasStoreNpc; Init then loads and places the model, and InitTitle adds the
 * title, writes the shared s_cityDic and fires StoreStream. HideStore takes the same things back.
 * A scene load drops the models but not m_hasStoreNpc, so a trader whose store is still open can
 * be placed again by the next Init.
 */
#include "maincity/MainStoreBase.h"

#include "core/AssetManager.h"
#include "core/GameDebug.h"
#include "core/LoadSceneEvent.h"
#include "core/NotificationCenter.h"
#include "core/SceneHelper.h"
#include "core/UIEventMgr.h"
#include "engine/anim/Animator.h"
#include "functional/AsynUITask.h"
#include "functional/KeepOpen.h"
#include "maincity/CamRoleTransCfg.h"
#include "maincity/UIMainTitleRule.h"
#include "shop/store/StoreEvents.h"
#include "ui/SceneObjectExtension.h"

#include <array>

using engine::SceneObject;
using engine::Vec3;
using Places = CamRoleTransCfgHelper;

namespace
{

FRP::EventStream<FP::Dummy>& Changes()
{
    // Local to the function, so it is built on first use, whoever asks first.
    static FRP::EventStream<FP::Dummy> stream;
    return FRP::KeepOpen(stream);
}

std::array<MainStoreBase*, 2> Traders()
{
    return {&MainSecretStore::Instance(), &MainBlackmarkStore::Instance()};
}

} // namespace

const FRP::IEventStream<FP::Dummy>& MainStoreBase::StoreStream()
{
    return Changes();
}

MainStoreBase::MainStoreBase(eStoreType type, std::string npcPath) : m_storeType(type), m_npcPath(std::move(npcPath)) {}

// Passing his own type gets past the check in HideStore. HideStore and the methods it calls on
// this object are not virtual, which matters here because the derived part is already gone.
MainStoreBase::~MainStoreBase()
{
    m_notification();
    HideStore(m_storeType);
}

void MainStoreBase::AwaitReturns()
{
    for (MainStoreBase* const trader : Traders())
    {
        trader->AddNotification();
    }
}

void MainStoreBase::Listen()
{
    UIEventMgr::Register(StoreEvents::TriggerStore,
                         [](const ScriptValue& store)
                         {
                             // Both traders get every event: TriggerStore drops a foreign type,
                             // and in Init the test of m_hasStoreNpc stops a trader whose store is
                             // closed.
                             for (MainStoreBase* const trader : Traders())
                             {
                                 trader->TriggerStore(store.As<eStoreType>());
                                 // Elsewhere the event just marks the store as open; the model has
                                 // to wait for an Init in the city.
                                 if (SceneHelper::IsInMainScene())
                                 {
                                     trader->Init();
                                 }
                             }
                         });
    UIEventMgr::Register(StoreEvents::CloseStore,
                         [](const ScriptValue& store)
                         {
                             for (MainStoreBase* const trader : Traders())
                             {
                                 trader->HideStore(store.As<eStoreType>());
                             }
                         });
    UIEventMgr::Register(LoadSceneEvent::startToLoad,
                         []
                         {
                             for (MainStoreBase* const trader : Traders())
                             {
                                 // The reference is dropped without Destroy, and m_hasStoreNpc
                                 // stays as it is.
                                 trader->m_storeNpcGo = nullptr; // he ends with the scene
                             }
                             s_cityDic.clear();
                         });
}

void MainStoreBase::AddNotification()
{
    // The former observer goes first, so that repeated calls, as from AwaitReturns and then Init,
    // do not leave two of them.
    m_notification();
    m_notification = NotificationCenter::AddObserver(eNotification::BackToMainCity, [this] { MainSceneSwitch(); });
}

void MainStoreBase::TriggerStore(eStoreType type)
{
    // A repeated opening changes nothing until HideStore has cleared the flag.
    if (!m_hasStoreNpc && type == m_storeType)
    {
        m_hasStoreNpc = true;
        m_isInit = false;
        MainSceneSwitch();
    }
}

void MainStoreBase::MainSceneSwitch()
{
    m_isInit = m_isInit || SceneHelper::IsInMainScene();
}

void MainStoreBase::Init()
{
    AddNotification();
    // The title follows just when the model has been newly placed. If he stands there already,
    // ShowStoreNpc returns false and StoreStream does not fire again.
    if (m_hasStoreNpc && ShowStoreNpc())
    {
        InitTitle();
    }
}

bool MainStoreBase::ShowStoreNpc()
{
    if (m_storeNpcGo)
    {
        GameDebug::LogWarning("ShowStoreNpc detect npc has shown " + EnumName(m_storeType));
        return false;
    }
    m_storeNpcGo = AssetManager::LoadRes<SceneObject>(m_npcPath);
    if (!m_storeNpcGo)
    {
        return false;
    }
    GameDebug::Log("ShowStoreNpc run");
    // Comes after the null check because Place uses the model without one of its own.
    SetNpcPosition();
    return true;
}

// Needs m_storeNpcGo to be set. One factor scales the three axes alike: 1.5 gives (1.5, 1.5, 1.5).
// A model without an Animator is placed and simply not animated.
void MainStoreBase::Place(const PositionAndRotation& place, float scale, std::string_view animation)
{
    m_storeNpcGo->SetPosition(place.first);
    m_storeNpcGo->SetAngles(place.second);
    m_storeNpcGo->SetLocalScale(Vec3(scale));
    if (auto* const animator = m_storeNpcGo->GetInSubtree<engine::Animator>())
    {
        animator->keepState = true; // also behind a window
        animator->Play(animation);
    }
}

void MainStoreBase::InitTitle()
{
    const auto title = std::make_shared<MainTitleData>();
    title->cityType = cityType();
    UIMainTitleRule::Instance().AddTitle(cityType(), title);
    // Also reached when he is already listed, after a turn or a walk; the entry is then
    // overwritten, not doubled.
    s_cityDic[cityType()] = CityData{m_storeNpcGo, true, cityType(), openLevelType()};
    // Fires after the map is written, so a listener that reads CityDic() finds the new state.
    Changes().Fire({});
}

void MainStoreBase::RemoveTitle()
{
    UIMainTitleRule::Instance().RemoveTitle(cityType());
    // The key stays, with an empty value, so a reader can tell a trader who has left from one who
    // was not mentioned.
    s_cityDic[cityType()].reset();
    Changes().Fire({});
}

void MainStoreBase::HideStore(eStoreType type)
{
    if (type != m_storeType)
    {
        return;
    }
    // Stops a pending task from Rotation first; otherwise it could give a title to a trader who
    // has gone.
    m_cancelAni.Run();
    if (m_storeNpcGo)
    {
        std::exchange(m_storeNpcGo, nullptr)->Destroy();
    }
    m_hasStoreNpc = false;
    // Runs even if no model stood there, so StoreStream fires for each call with his type.
    RemoveTitle();
}

std::optional<std::pair<eCityType, CityData>> MainStoreBase::CheckAddCityData() const
{
    // Both tests are needed: after a scene load the store may still be open while the model
    // reference is null.
    if (!m_hasStoreNpc || !m_storeNpcGo)
    {
        return std::nullopt;
    }
    return std::pair(cityType(), CityData{m_storeNpcGo, true, cityType(), openLevelType()});
}

void MainStoreBase::Rotation(float x, float y, float z)
{
    constexpr float SecondsToReady = 10;
    if (m_storeNpcGo)
    {
        m_storeNpcGo->SetAngles({x, y, z});
    }
    // A new turn cancels the wait of the one before, so the ten seconds count from the latest
    // call. The task is kept in m_cancelAni, where HideStore can stop it too.
    m_cancelAni.Run();
    m_cancelAni += MultiTasks::AsynUITask::Run(SecondsToReady,
                                               [this]
                                               {
                                                   UIEventMgr::Raise(StoreEvents::StoreAniFinished, m_storeType);
                                                   InitTitle();
                                               });
}

void MainStoreBase::SetNpcWalk(float offsetX, Vec3 target)
{
    constexpr float Seconds = 3;
    if (!m_storeNpcGo)
    {
        return;
    }
    Vec3 start = m_storeNpcGo->Position();
    // Only x is replaced; height and depth stay where he was placed. With the camera at x = 5, an
    // offset of 12 starts him at 17 and -12 at -7, so the two traders come from opposite sides.
    start.x = Places::mCameraPos().x + offsetX;
    m_storeNpcGo->SetPosition(start);
    m_storeNpcGo->LookAt(target);
    const SceneObject* const parent = m_storeNpcGo->Parent();
    // The walk is given in the parent's space, so both world points are converted. Without a
    // parent, world and local are the same.
    const auto local = [&](Vec3 point) { return parent ? parent->ToLocal(point) : point; };
    SceneObjectExtension::playWithPos(m_storeNpcGo.Get(), local(start), local(target), Seconds,
                                      [this]
                                      {
                                          InitTitle();
                                          UIEventMgr::Raise(StoreEvents::StoreAniFinished, m_storeType);
                                      });
}

// Whatever is not Secret counts as the black market, here and in openLevelType. That fits the two
// derived classes; a third type would need its own branch in both.
eCityType MainStoreBase::cityType() const
{
    return m_storeType == eStoreType::Secret ? eCityType::SecretStore : eCityType::BlackmarkStore;
}

eOpenLevelType MainStoreBase::openLevelType() const
{
    return m_storeType == eStoreType::Secret ? eOpenLevelType::SECRET_SHOP : eOpenLevelType::Blackmark_SHOP;
}

MainBlackmarkStore::MainBlackmarkStore()
    : MainStoreBase(eStoreType::Blackmark, "Assets/Prefab/Model/Scenes/Shop_Building_Heishi.prefab")
{
}

void MainBlackmarkStore::SetNpcPosition()
{
    Place({Places::BlackmarkPos(), Places::BlackmarkRot()}, 1.5f, "touch");
}

void MainBlackmarkStore::SetNpcWalk()
{
    MainStoreBase::SetNpcWalk(12, Places::BlackmarkPos());
}

MainSecretStore::MainSecretStore()
    : MainStoreBase(eStoreType::Secret, "Assets/Prefab/Model/Scenes/Shop_Building_Shenmi.prefab")
{
}

void MainSecretStore::SetNpcPosition()
{
    Place({Places::SecretPos(), Places::SecretRot()}, 1, "stand");
}

void MainSecretStore::SetNpcWalk()
{
    MainStoreBase::SetNpcWalk(-12, Places::SecretPos());
}
