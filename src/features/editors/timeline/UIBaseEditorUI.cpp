/*
 * Lets the timeline editor's windows find their objects by name, and keeps the windows themselves
 * by name. A waking window first indexes its tree of objects and then calls AwakeBase, which can
 * therefore use Find and OnClick. ShowUI shows a window that is still there again, and otherwise
 * makes it from its template and remembers it.
 */
#include "editors/timeline/UIBaseEditorUI.h"

#include "core/AssetManager.h"
#include "editors/timeline/PlotAnimationEditorUIConfig.h"
#include "engine/base/Log.h"
#include "engine/ui/Button.h"
#include "ui/UIUtility.h"

#include <utility>

using engine::SceneObject;

COMPONENT_TYPE(UIBaseEditorUI) {}

void UIBaseEditorUI::OnWake()
{
    SetTransformDic(*Owner());
    AwakeBase();
}

void UIBaseEditorUI::SetTransformDic(SceneObject& object)
{
    constexpr int32_t MostObjects = 100;
    // The window's own object counts as the first, so 99 others fit. The walk goes depth first,
    // and an object beyond the limit returns before its children are looked at: what is lost is
    // the end of the tree.
    if (++m_count > MostObjects)
    {
        return;
    }
    m_objects.try_emplace(object.Name(), &object);
    for (SceneObject* const child : object.Children())
    {
        SetTransformDic(*child);
    }
}

SceneObject* UIBaseEditorUI::FindTransform(const std::string& name) const
{
    const auto found = m_objects.find(name);
    // An object destroyed since the window woke counts as not found. One added since then is not
    // in the index at all.
    if (found == m_objects.end() || !found->second)
    {
        engine::Log::Error("name transform not found {}", name);
        return nullptr;
    }
    return found->second.Get();
}

// Two decimals: 1.5 gives "1.50s".
std::string UIBaseEditorUI::TimeText(float seconds)
{
    return fmt::format("{:.2f}s", seconds);
}

// Sets and doesn't add: a second call for the same button replaces the first handler.
void UIBaseEditorUI::OnClick(const std::string& button, std::function<void()> call)
{
    Find<engine::Button>(button)->onClick.Set(std::move(call));
}

void UIBaseEditorUI::OnClose(const std::string& mask, const std::function<void()>& close)
{
    OnClick(mask, close);
    OnClick("CloseButton", close);
}

SceneObject& UIBaseEditorUI::StandIn(const std::string& name, std::string_view wanted)
{
    return UIUtility::detail::StandIn(*Owner(), name, wanted);
}

UIBaseEditorUIManager& UIBaseEditorUIManager::Instance()
{
    // Lives until the program ends and so longer than a scene, which is why m_windows holds
    // references that can become empty and not plain pointers.
    static UIBaseEditorUIManager instance;
    return instance;
}

UIBaseEditorUI* UIBaseEditorUIManager::ShowUI(const std::string& name, SceneObject* parent)
{
    if (UIBaseEditorUI* const window = GetUI(name))
    {
        window->Show(true);
        return window;
    }
    engine::Log::Info("ui path  {}{}.prefab", PlotAnimationEditorUIConfig::UIRootPath, name);
    auto* const window = Create<UIBaseEditorUI>(name, parent);
    // A failed creation is not remembered, so the next call tries again. A success also overwrites
    // the empty reference of a window that has gone.
    if (window)
    {
        m_windows[name] = window;
    }
    return window;
}

SceneObject* UIBaseEditorUIManager::CreateFromTemplate(const std::string& name, SceneObject* parent)
{
    SceneObject* const object =
        AssetManager::LoadRes<SceneObject>(PlotAnimationEditorUIConfig::UIRootPath + name + ".prefab");
    if (object)
    {
        object->SetName(name);
    }
    return UIUtility::AddChildToTarget(parent, object);
}

// Never makes a window: a name that was not shown before only leaves a line in the log.
void UIBaseEditorUIManager::HideUI(const std::string& name)
{
    if (UIBaseEditorUI* const window = GetUI(name))
    {
        window->Show(false);
    }
    else
    {
        engine::Log::Error("不存在UIBase {}", name);
    }
}

UIBaseEditorUI* UIBaseEditorUIManager::GetUI(const std::string& name) const
{
    const auto found = m_windows.find(name);
    return found == m_windows.end() ? nullptr : found->second.Get();
}
