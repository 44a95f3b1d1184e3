/*
 * Holds the two areas of an activity's view, title and content, which are made from templates on
 * the first InitView and after that only shown or hidden. InitView has to come before Title and
 * Content, since both dereference what it makes.
 */
#include "activity/ActivityUtil.h"
#include "activity/centre/IActivityItemView.h"
#include "core/AssetManager.h"
#include "engine/scene/SceneObject.h"

#include <utility>

ActivityAreas::ActivityAreas(std::string titleTemplate, std::string contentTemplate)
    : m_titleTemplate(std::move(titleTemplate)), m_contentTemplate(std::move(contentTemplate))
{
}

void ActivityAreas::InitView(SceneObject& toggleTitleNode, SceneObject& contentNode)
{
    if (!m_titleGO || !m_containerGO)
    {
        const auto make = [](SceneObject& parent, const std::string& path)
        {
            SceneObject* const made =
                ActivityUtil::AddTemplateToTarget(&parent, AssetManager::LoadRes<SceneObject>(path));
            return made ? made : SceneObject::Create(path, &parent); // the log has told what is missing
        };
        m_containerGO = make(ContentParent(contentNode), m_contentTemplate);
        m_titleGO = make(toggleTitleNode, m_titleTemplate);
        // Comes after both areas are set, so that OnBind can use either.
        OnBind();
    }
    ShowAllSubItem();
}

ActivityAreas::SceneObject& ActivityAreas::Title() const
{
    return *m_titleGO;
}

ActivityAreas::SceneObject& ActivityAreas::Content() const
{
    return *m_containerGO;
}

void ActivityAreas::HideAllSubItem()
{
    for (const auto& area : {m_titleGO, m_containerGO})
    {
        // Lets a view be hidden before its first InitView.
        if (area)
        {
            area->SetActive(false);
        }
    }
}

void ActivityAreas::ShowAllSubItem()
{
    for (const auto& area : {m_titleGO, m_containerGO})
    {
        if (area)
        {
            area->SetActive(true);
        }
    }
}
