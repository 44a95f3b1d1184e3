/*
 * Finds a hero's story by his model id and shows it. Show hands the row over as view data, and
 * InitData writes it into the labels.
 */
#include "hero/roster/HeroStoryView.h"

#include "engine/base/Log.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "tables/role/RoleTables.h"
#include "ui/UIManager.h"

COMPONENT_TYPE(HeroStoryView) {}

void HeroStoryView::Show(int32_t modelId)
{
    if (const auto story = CONFIG_role::HeroStoryCfg::GetByKey(modelId))
    {
        UIManager::Instance().ShowView<HeroStoryView>({.data = story});
        return;
    }
    engine::Log::Warning("cannot parse by tempID:{}", modelId);
}

void HeroStoryView::OnBindViewElements()
{
    OnClick("offset/CloseButton", [this] { Close(); });
}

void HeroStoryView::InitData(const ViewData& data)
{
    const Data story = Read<Data>(data);
    if (story)
    {
        Find<Label>("offset/Title")->SetText(story->title);
        Find<Label>("offset/Scroll/Content")->SetText(story->descStr);
        // Comes after the new text is set, so reading starts at the top wherever the scroll stood
        // before.
        Find<ScrollView>("offset/Scroll")->ResetPosition();
    }
}
