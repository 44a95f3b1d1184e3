/*
 * Answers whether a view can be seen, by id or by text; a text that names no view is logged as a
 * warning and counts as not visible.
 */
#include "guide/GuideSupporter.h"

#include "core/GameDebug.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"

bool GuideSupporter::IsVisible(const std::string& view) const
{
    const std::optional<ViewID> id = ParseEnum<ViewID>(view, EnumNames::LetterCase::Any);
    if (!id)
    {
        GameDebug::LogWithFormat(engine::LogKind::Warning, "parse view id {} failed! IsVisible return false", view);
    }
    return id && IsVisible(*id);
}

bool GuideSupporter::IsVisible(ViewID view) const
{
    return GameUtil::IsVisible(UIManager::Instance().GetView(view));
}
