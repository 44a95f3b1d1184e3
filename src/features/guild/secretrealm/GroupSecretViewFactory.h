#pragma once

#include "core/PSingleton.h"
#include "engine/base/Object.h"
#include "guild/secretrealm/GroupSecretRecords.h"

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>

class View;
namespace engine
{
class SceneObject;
}

/// A page of the realm's screen. It is made with its object in the screen's template, which it shows and hides.
class IGroupSecretTagView
{
public:
    virtual ~IGroupSecretTagView() = default;

    virtual void UpdateData(const std::shared_ptr<const SecretBaseInfoSynData>& realm) = 0;
    virtual void UpdateView() = 0;
    virtual void Hide() = 0;
    virtual std::string ViewName() const = 0;
    /// The background's texture, for UITextureExtension::LoadTexture.
    virtual std::string GetBg() const = 0;
    /// Has the owner's head fall into its place.
    virtual void HeadDropAnimation(bool isOn) = 0;
};

/// Makes the pages that GroupSecretViewTypeCfg names, each once for the screen's life.
class GroupSecretViewFactory : public Singleton<GroupSecretViewFactory>
{
public:
    using Page = std::shared_ptr<IGroupSecretTagView>;
    using Maker = std::function<Page(engine::SceneObject& root)>;

    /// For the wiring: the table calls the class by this name.
    void Add(std::string_view className, Maker maker);
    template <class T>
    void Add(std::string_view className)
    {
        Add(className, [](engine::SceneObject& root) { return std::make_shared<T>(root); });
    }

    /// None when the screen isn't loaded, or has no such page.
    Page GetView(GroupSecretViewType viewType);
    /// For the screen's end.
    void ClearViewDict() { m_pages.clear(); }

private:
    std::map<std::string, Maker> m_makers; // by class name in small letters
    std::map<std::string, Page> m_pages;
    engine::Ref<View> m_screen; // whose they are
};
