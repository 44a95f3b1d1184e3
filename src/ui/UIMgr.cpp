/*
 * Keeps the list of open windows and gives each a depth, and builds the objects of a single
 * window. The first content put into a window creates its root and adds it to the list, which
 * assigns the depth that its panels are then given. Opening and closing a window also hides or
 * shows the others and tells them about it. A window leaves the list before its root is destroyed.
 */
#include "ui/UIMgr.h"

#include "core/AssetManager.h"
#include "engine/assets/Assets.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Tween.h"
#include "engine/ui/UIRoot.h"
#include "ui/GameUtil.h"
#include "ui/UIUtility.h"
#include "ui/WindowCfg.h"

#include <algorithm>

using engine::SceneObject;

namespace
{

struct FixedDepth
{
    std::string_view name;
    int32_t depth;
};
// Windows with these names keep their depth whatever else is open, and they don't count when the
// depth of the next ordinary one is worked out.
constexpr FixedDepth FixedDepths[] = {
    {"UIForceGuide", 20500}, {"UISecretTip", 21000}, {"UIMsgBox", 21500},    {"UIWaiting", 22000},
    {"UIMsgTips", 22500},    {"UIShowText", 23000},  {"UIFloatTips", 23500}, {"UILoadLevel", 24000},
    {"UIMainBack", 0},       {"UIMainTowerTips", 0}, {"UIMainMask", 0},      {"UIChat", 0},
};

const FixedDepth* FindFixedDepth(const IUI& window)
{
    const auto found = std::ranges::find(FixedDepths, window.Name(), &FixedDepth::name);
    return found == std::end(FixedDepths) ? nullptr : &*found;
}

template <class Counts>
IUI* Top(const std::vector<IUI*>& windows, Counts counts)
{
    IUI* top = nullptr;
    for (IUI* window : windows)
    {
        // Among equal depths the one opened first wins. If no window counts, the result is null.
        if (counts(*window) && (!top || window->GetDepth() > top->GetDepth()))
        {
            top = window;
        }
    }
    return top;
}

void SetShown(const IUI& window, bool isShown)
{
    if (window.MyRoot())
    {
        window.MyRoot()->SetActive(isShown);
    }
}

} // namespace

// --- the open windows

UIMgr& UIMgr::Instance()
{
    static UIMgr manager;
    return manager;
}

bool UIMgr::IsWindow(const std::string& name)
{
    const auto row = WindowCfgHelper::Instance().GetCfg(name);
    // A name without a row in the table doesn't count as a window.
    return row && row->bIsWindow();
}

IUI* UIMgr::GetTopUI() const
{
    return Top(m_UIList, [](const IUI& window) { return !FindFixedDepth(window); });
}

IUI* UIMgr::GetTopWindowUI() const
{
    return Top(m_UIList, [](const IUI& window) { return IsWindow(window.Name()); });
}

void UIMgr::RefreshDepth()
{
    const IUI* top = GetTopUI();
    // The starting value applies when no ordinary window is in the list. With windows at 1000 and
    // 2000 open, closing the upper one brings the next depth back to 2000, while closing the lower
    // one leaves it at 3000.
    m_nCurrDepth = top ? top->GetDepth() + 1000 : INIT_DEPTH;
}

void UIMgr::Add(IUI& window)
{
    // The new window is already in the list when the depth is refreshed and counts with its own
    // depth, which is 0 at first. So the first ordinary one gets 1000 and the second 2000.
    m_UIList.push_back(&window);
    RefreshDepth();
    const FixedDepth* fixed = FindFixedDepth(window);
    window.SetDepth(fixed ? fixed->depth : m_nCurrDepth);
    // The callbacks below may open or close windows and so change the list; the loops go over a
    // copy to keep their iterators valid.
    const std::vector<IUI*> windows = m_UIList;
    if (window.VisiableControl())
    {
        for (const IUI* other : windows)
        {
            if (other != &window && IsWindow(other->Name()))
            {
                SetShown(*other, false);
            }
        }
    }
    // Everyone hears of it, including the new window itself.
    if (!fixed && IsWindow(window.Name()))
    {
        std::ranges::for_each(windows, &IUI::OnOpenNonFixedUI);
    }
}

void UIMgr::Remove(IUI& window)
{
    // Taken out first, so that the top window and the next depth are found without it.
    std::erase(m_UIList, &window);
    RefreshDepth();
    const std::vector<IUI*> windows = m_UIList;
    if (window.VisiableControl())
    {
        const IUI* top = GetTopWindowUI();
        for (const IUI* other : windows)
        {
            // If the window now on top hides others as well, it alone comes back; otherwise all
            // do. Take A, then B and C, which both hide the rest: closing C shows B alone, and
            // closing B then shows A.
            if (!top || !top->VisiableControl() || other == top)
            {
                SetShown(*other, true);
            }
        }
    }
    // The main city is back when a real window has closed and nothing but main city parts remain.
    if (IsWindow(window.Name()) && std::ranges::all_of(windows, &IUI::IsMainCityUI))
    {
        std::ranges::for_each(windows, &IUI::OnBackToMainCity);
    }
}

void UIMgr::Update()
{
    // Runs over a copy, because an update may open or close a window.
    std::ranges::for_each(std::vector(m_UIList), &IUI::Update);
}

// --- one window

SceneObject* IUI::Init_IUI(SceneObject* content)
{
    const engine::UIRoot* uiRoot = engine::UIRoot::Current();
    if (!uiRoot || !content)
    {
        return nullptr;
    }
    if (m_MyRoot)
    {
        // Later content lies 200 above the window's depth and so before the first, but still below
        // the next window, which is 1000 higher.
        GameUtil::SetChildrenDepth(content, m_nDepth + 200);
        return UIUtility::AddChildToTarget(m_MyRoot.Get(), content);
    }
    m_MyRoot = UIUtility::AddChildToTarget(uiRoot->Owner(), SceneObject::Create(Name()));
    // Has to come before the depths are set below, since Add is what gives m_nDepth its value. The
    // root exists by then, so callbacks from Add can already reach it.
    UIMgr::Instance().Add(*this);
    m_MyRoot->GetOrAdd<engine::Panel>();
    UIUtility::AddChildToTarget(m_MyRoot.Get(), content);
    GameUtil::SetChildrenDepth(m_MyRoot.Get(), m_nDepth);
    return content;
}

SceneObject* IUI::AddTemplate(const std::string& path)
{
    return Init_IUI(AssetManager::LoadRes<SceneObject>(path));
}

SceneObject* IUI::AddTemplateLocalWay(const std::string& path)
{
    SceneObject* original = engine::Assets::BuiltInTemplate(path);
    // The built-in template itself stays untouched, as the window gets a copy.
    return original ? Init_IUI(SceneObject::Copy(*original)) : nullptr;
}

SceneObject* IUI::AddChildTemplate(SceneObject* parent, SceneObject* child) const
{
    // Half way between the first content and what Init_IUI adds later: in a window at 3000 that is
    // 3100, between 3000 and 3200.
    GameUtil::SetChildrenDepth(child, m_nDepth + 100);
    return GameUtil::AddChild(parent, child);
}

SceneObject* IUI::AddChildTemplate2(SceneObject* parent, SceneObject* child) const
{
    GameUtil::SetChildrenDepth(child, m_nDepth + 100);
    return GameUtil::AddChild2(parent, child);
}

void IUI::EnableBackground()
{
    // Does nothing until the window has its first content. The background is loaded once and
    // afterwards just switched on and off.
    if (!m_MyRoot)
    {
        return;
    }
    if (!m_Background)
    {
        m_Background = AssetManager::LoadRes<SceneObject>("Assets/Prefab/UI/MainCity/Basis/UI_Background.prefab");
        UIUtility::AddChildToTarget(m_MyRoot.Get(), m_Background.Get());
        GameUtil::SetChildrenDepth(m_Background.Get(), m_nDepth + 1);
    }
    if (m_Background)
    {
        m_Background->SetActive(true);
    }
}

void IUI::DisableBackground()
{
    if (m_Background)
    {
        m_Background->SetActive(false);
    }
}

void IUI::EnableBgCanClose()
{
    // Has an effect only after EnableBackground has loaded the background.
    if (m_Background)
    {
        UIUtility::SetClick(*m_Background, "Background", [this] { Hide(); });
    }
}

void IUI::EnabledBlurBackground()
{
    constexpr float FadeTime = 0.5f;
    SceneObject* blur =
        m_MyRoot ? AssetManager::LoadRes<SceneObject>("Assets/Prefab/UI/MainCity/UIBlurBackground.prefab") : nullptr;
    if (UIUtility::AddChildToTarget(m_MyRoot.Get(), blur))
    {
        GameUtil::SetChildrenDepth(blur, m_nDepth);
        engine::TweenAlpha* fade = engine::TweenAlpha::Begin(*blur, FadeTime, 1);
        // The fade must begin from clear, whatever alpha the template has. The reset applies that
        // start at once, so the blur doesn't flash up at full strength.
        fade->from = 0;
        fade->ResetToStart();
    }
}

void IUI::DestroyRoot()
{
    if (m_MyRoot)
    {
        // With a delay the objects remain on the screen for a while although the window has
        // already left the list.
        m_MyRoot->DestroyAfter(m_fDelayDestoryTime);
    }
}
