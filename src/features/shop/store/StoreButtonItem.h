/*
 * Declares a tab component that remembers which store type it stands for, so that whoever holds
 * the tab can ask it for the type after SetStore.
 */
#pragma once

#include "engine/scene/Component.h"
#include "shop/StoreType.h"

#include <string>

/// The tab of a store.
class StoreButtonItem : public engine::Component
{
    COMPONENT(StoreButtonItem, engine::Component)

public:
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/Store/Part_BtnStore.prefab";

    void SetStore(eStoreType type, const std::string& name);
    eStoreType GetStoreType() const { return m_type; }
    void Select();
    void SetHotPointActive(bool isShown);

private:
    // Value-initialized, so it reads as the enum's zero value until SetStore has run.
    eStoreType m_type{};
};
