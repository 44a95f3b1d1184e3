#pragma once

#include "core/TimerMgr.h"
#include "engine/scene/SceneObject.h"

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

/// A window of the older kind, which the view manager doesn't know. Derive from UISingleton.
class IUI
{
public:
    virtual ~IUI() = default;

    virtual std::string Name() const = 0;
    /// Opening it hides the other windows.
    virtual bool VisiableControl() const { return false; }
    virtual bool IsMainCityUI() const { return false; }
    virtual void OnBackToMainCity() {}
    virtual void OnOpenNonFixedUI() {}
    virtual void OnDestroyMyself() {}
    virtual void Update() { m_TimerMgr.Update(); }
    virtual void Hide() { DestoryMyself(); }
    virtual void DestoryMyself() = 0;

    /// Puts an object into the window, whose root is made with the first one.
    engine::SceneObject* Init_IUI(engine::SceneObject* content);
    /// The same for a copy of a template; the second one looks among the built-in ones.
    engine::SceneObject* AddTemplate(const std::string& path);
    engine::SceneObject* AddTemplateLocalWay(const std::string& path);
    /// Puts an object before the window's others; the second one leaves it where it is.
    engine::SceneObject* AddChildTemplate(engine::SceneObject* parent, engine::SceneObject* child) const;
    engine::SceneObject* AddChildTemplate2(engine::SceneObject* parent, engine::SceneObject* child) const;

    void EnableBackground();
    void DisableBackground();
    /// A click on the background closes the window.
    void EnableBgCanClose();
    void EnabledBlurBackground();

    bool IsShow() const { return m_MyRoot && m_MyRoot->IsActive(); }
    engine::SceneObject* MyRoot() const { return m_MyRoot.Get(); }
    int32_t GetDepth() const { return m_nDepth; }
    void SetDepth(int32_t depth) { m_nDepth = depth; }
    /// The window's objects stay so long after its end.
    void SetDelayDestoryTime(float seconds) { m_fDelayDestoryTime = seconds; }
    RemovalAction AddTimer(std::function<void()> tick, float seconds, bool once)
    {
        return m_TimerMgr.AddTimer(std::move(tick), seconds, once);
    }

protected:
    void DestroyRoot();

private:
    engine::Ref<engine::SceneObject> m_MyRoot;
    engine::Ref<engine::SceneObject> m_Background;
    int32_t m_nDepth = 0;
    float m_fDelayDestoryTime = 0;
    TimerMgr m_TimerMgr;
};

/// The open windows. Each lies 1000 above the one before; some have places of their own.
class UIMgr
{
public:
    static UIMgr& Instance();

    /// The depth of the next window.
    int32_t UIMaxDepth() const { return m_nCurrDepth; }
    /// The frontmost one without a place of its own.
    IUI* GetTopUI() const;
    /// The frontmost one that fills the screen.
    IUI* GetTopWindowUI() const;
    static bool IsWindow(const std::string& name);

    void Add(IUI& window);
    void Remove(IUI& window);
    void Update();

private:
    static constexpr int32_t INIT_DEPTH = 100;

    void RefreshDepth();

    std::vector<IUI*> m_UIList; // in the order of opening
    int32_t m_nCurrDepth = INIT_DEPTH;
};

/// Base of a window class with one instance at a time: class UIShop : public UISingleton<UIShop>
template <class T>
class UISingleton : public IUI
{
public:
    static T& Instance()
    {
        if (!s_Instance)
        {
            s_Instance = std::make_shared<T>();
        }
        return *s_Instance;
    }
    void DestoryMyself() override
    {
        // Lives to the end of this call, even when its own button has made it.
        if (const std::shared_ptr<T> self = std::exchange(s_Instance, nullptr))
        {
            OnDestroyMyself();
            UIMgr::Instance().Remove(*this);
            DestroyRoot();
        }
    }

private:
    static inline std::shared_ptr<T> s_Instance;
};
