/*
 * Hands out the screen's pages by view type. The table turns the type into a class name, under
 * which a maker must have been added; the page it makes is kept and given out again.
 */
#include "guild/secretrealm/GroupSecretViewFactory.h"

#include "engine/scene/SceneObject.h"
#include "guild/secretrealm/GroupSecretTables.h"
#include "ui/UIManager.h"

#include <boost/algorithm/string/case_conv.hpp>

#include <utility>

void GroupSecretViewFactory::Add(std::string_view className, Maker maker)
{
    // GetView lowers the table's name in the same way, so capitals don't matter. A second maker
    // under one name replaces the first.
    m_makers[boost::to_lower_copy(std::string(className))] = std::move(maker);
}

GroupSecretViewFactory::Page GroupSecretViewFactory::GetView(GroupSecretViewType viewType)
{
    View* const screen = UIManager::Instance().GetView(ViewID::UI_GroupSecretMain);
    if (!screen)
    {
        return nullptr;
    }
    // Pages belong to objects of one screen, so those of an earlier screen are dropped.
    if (m_screen.Get() != screen)
    {
        m_screen = screen;
        m_pages.clear();
    }
    const auto row = GroupSecretViewTypeCfgHelper::Instance().GetCfgMatchType(static_cast<int32_t>(viewType));
    const std::string name = boost::to_lower_copy(row->className);
    const auto page = m_pages.find(name);
    if (page != m_pages.end())
    {
        return page->second;
    }
    engine::SceneObject* const root =
        row->templateName.empty() ? nullptr : screen->Owner()->FindChild("offset/TagViews/" + row->templateName);
    const auto maker = m_makers.find(name);
    // Without a root or a maker nothing is stored, and the next call tries again.
    return root && maker != m_makers.end() ? m_pages[name] = maker->second(*root) : nullptr;
}
