#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"
#include "engine/scene/SceneObject.h"
#include "functional/EventStream.h"
#include "maincity/MainCityBuildingMgr.h"
#include "shop/StoreType.h"

#include <map>
#include <optional>
#include <string>
#include <utility>

/// A trader who comes to the city for a while, as the server says. A tap on him opens his store. He leaves at logout.
class MainStoreBase
{
public:
    using Vec3 = engine::Vec3;
    using PositionAndRotation = std::pair<Vec3, Vec3>;

    /// Once per process: from now on the traders come and go.
    static void Listen();
    /// All of them hear when the player comes back to the city.
    static void AwaitReturns();

    virtual ~MainStoreBase();

    /// Fires whenever a trader has come or gone.
    static const FRP::IEventStream<FP::Dummy>& StoreStream();
    /// What the city should have of them; nothing for one who has left.
    static const std::map<eCityType, std::optional<CityData>>& CityDic() { return s_cityDic; }

    /// Hears when the player comes back to the city.
    void AddNotification();

    /// His store opens. Each answers only to his own type.
    void TriggerStore(eStoreType type);
    /// Places him while his store is open; every city that wakes does it.
    void Init();
    void HideStore(eStoreType type);

    /// False when he stands there already, or has no model.
    bool ShowStoreNpc();
    /// Gives him his title and lets him be tapped.
    void InitTitle();
    void RemoveTitle();
    /// What the city needs to know of him while he is there.
    std::optional<std::pair<eCityType, CityData>> CheckAddCityData() const;

    /// He turns at once, and is ready after a while.
    void Rotation(float x, float y, float z);
    /// He walks in from beside the camera's middle stop, and is ready when he arrives.
    virtual void SetNpcWalk() = 0;
    void MainSceneSwitch();
    void StartInitStore() { m_isInit = true; }

    eCityType cityType() const;
    eOpenLevelType openLevelType() const;
    engine::SceneObject* StoreNpc() const { return m_storeNpcGo.Get(); }

protected:
    MainStoreBase(eStoreType type, std::string npcPath);

    virtual void SetNpcPosition() = 0;
    void Place(const PositionAndRotation& place, float scale, std::string_view animation);
    void SetNpcWalk(float offsetX, Vec3 target);

private:
    static inline std::map<eCityType, std::optional<CityData>> s_cityDic;

    const eStoreType m_storeType;
    const std::string m_npcPath;
    engine::Ref<engine::SceneObject> m_storeNpcGo;
    bool m_hasStoreNpc = false;
    bool m_isInit = true; // false from the opening until the player is in the city
    RemovalActions m_cancelAni;
    RemovalAction m_notification;
};

class MainBlackmarkStore : public MainStoreBase, public PSingleton<MainBlackmarkStore>
{
public:
    MainBlackmarkStore();
    void SetNpcWalk() override;

private:
    void SetNpcPosition() override;
};

class MainSecretStore : public MainStoreBase, public PSingleton<MainSecretStore>
{
public:
    MainSecretStore();
    void SetNpcWalk() override;

private:
    void SetNpcPosition() override;
};
