#pragma once

#include "core/PSingleton.h"
#include "engine/scene/SceneObject.h"

#include <map>
#include <memory>

enum class UIArmyViewType : int32_t;
class UIArmyInfoViewData;

/// Whose army it is, and what can be done with it.
class IUIArmyTop
{
public:
    virtual ~IUIArmyTop() = default;
    virtual void Update(const UIArmyInfoViewData& data) = 0;
};

/// The fighters.
class IUIArmyMiddle
{
public:
    virtual ~IUIArmyMiddle() = default;
    virtual void Update(const UIArmyInfoViewData& data) = 0;
};

/// What a kind of window has to add below them.
class IUIArmyBottom
{
public:
    virtual ~IUIArmyBottom() = default;
    virtual void Update(const UIArmyInfoViewData& data) = 0;
};

/// The three blocks that an army window is put together of. A kind without a window has none.
struct UIArmyViewAssemble
{
    engine::Ref<engine::SceneObject> root; // of the window
    std::unique_ptr<IUIArmyTop> ArmyTop;
    std::unique_ptr<IUIArmyMiddle> ArmyMiddle;
    std::unique_ptr<IUIArmyBottom> ArmyBottom;

    void Update(const UIArmyInfoViewData& data) const;
};

/// Keeps the blocks of each kind of army window while it lives.
class UIArmyViewAssemblePool : public PSingleton<UIArmyViewAssemblePool>
{
public:
    using Assemble = std::shared_ptr<const UIArmyViewAssemble>;

    /// Made when a window first asks for them.
    Assemble GetByViewType(engine::SceneObject& root, UIArmyViewType type);
    static Assemble build(engine::SceneObject& root, UIArmyViewType type);
    void RemoveByType(UIArmyViewType type) { assembleMap.erase(type); }
    void ClearDict() { assembleMap.clear(); }

private:
    std::map<UIArmyViewType, Assemble> assembleMap;
};
