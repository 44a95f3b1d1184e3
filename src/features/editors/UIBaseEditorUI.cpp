/*
 * Indexes a window's objects by name when it wakes, and keeps the windows themselves in a map by
 * name. OnWake fills the index before it calls AwakeBase, so a derived window can already look up
 * its widgets there. The manager holds its windows by Ref: one that has gone reads as none, and
 * the next ShowUI loads it again.
 */
#include "editors/UIBaseEditorUI.h"

#include "core/AssetManager.h"
#include "editors/timeline/PlotAnimationEditorUIConfig.h"
#include "engine/base/Log.h"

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
    // The root and objects with a repeated name count too. Object 101 is neither entered nor
    // searched for children; as the walk goes depth first, a large early branch can use up the
    // places of later ones.
    if (++m_count > MostObjects)
    {
        return;
    }
    // An entry that exists is kept, and a parent is entered before its children, so it wins over a
    // child of the same name.
    m_objects.try_emplace(object.Name(), &object);
    for (SceneObject* const child : object.Children())
    {
        SetTransformDic(*child);
    }
}

SceneObject* UIBaseEditorUI::FindTransform(const std::string& name) const
{
    const auto found = m_objects.find(name);
    // An object that was indexed but destroyed since counts as unknown too.
    if (found == m_objects.end() || !found->second)
    {
        engine::Log::Error("name transform not found {}", name);
        return nullptr;
    }
    return found->second.Get();
}

UIBaseEditorUIManager& UIBaseEditorUIManager::Instance()
{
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
    const std::string path = std::string(PlotAnimationEditorUIConfig::UIRootPath) + name + ".prefab";
    engine::Log::Info("ui path  {}", path);
    SceneObject* const object = AssetManager::LoadRes<SceneObject>(path);
    auto* const window = object ? object->Get<UIBaseEditorUI>() : nullptr;
    if (!window)
    {
        return nullptr;
    }
    // The name may still hold the empty Ref of a window that has gone, which this replaces.
    m_windows[name] = window;
    object->SetParent(parent, engine::Attach::KeepLocal);
    object->SetLocalScale(engine::Vec3(1));
    return window;
}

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
