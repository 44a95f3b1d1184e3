/*
 * Draws the chosen hero's spirits and the details of the selected one, and starts the unlocking of
 * those whose conditions are met. Hero and spirit are read from SpriteAttachMainLogic at each step
 * and the levels from SpriteAttachHolder, so UpdatePanel redraws from the current state. The
 * displays made in OnWake are reused for every hero. An opening lock ends in a delayed event,
 * which is why the hero it belongs to is remembered.
 */
#include "growth/spirits/SpriteAttachFullView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "growth/spirits/SpriteAttachItemDisplay.h"
#include "growth/spirits/SpriteAttachMainLogic.h"
#include "growth/spirits/SpriteAttachUtil.h"
#include "playerdata/GameData.h"
#include "playerdata/tagRoleData.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"

#include <fmt/format.h>

using UIUtility::Find;

COMPONENT_TYPE(SpriteAttachFullView) {}

namespace
{

constexpr const char* LinePath = "Assets/Prefab/UI/MainCity/SpiritOf/Part_SpiritItem.prefab";
// OnWake looks up one node for each, pos1 to pos6, so the number has to fit the prefab.
constexpr int32_t SpiritCount = 6;

const std::string& ChosenHero()
{
    return SpriteAttachMainLogic::Instance().SelectedHeroId();
}

int32_t ChosenSpirit()
{
    return SpriteAttachMainLogic::Instance().SelectedSpriteAttachId();
}

bool IsChosenUnlocked()
{
    return SpriteAttachHolder::Instance().HasSpriteAttachItemUnlock(ChosenHero(), ChosenSpirit());
}

} // namespace

void SpriteAttachFullView::OnWake()
{
    for (int32_t i = 1; i <= SpiritCount; ++i)
    {
        // The nodes count from 1 and the vector from 0: pos1 holds m_spirits[0].
        m_spirits.emplace_back(
            SpriteAttachItemDisplay::Create(Find(*Owner(), fmt::format("SpiritOf/pos{}", i)), ViewID::UI_SpriteAttach));
    }
    m_selected = SpriteAttachItemDisplay::Create(Find(*Owner(), "Bottem/Selected"), ViewID::UI_SpriteAttach);
    UIUtility::SetClick(*Owner(), "Bottem/BtnSpiritOf", [] { SpriteAttachMainLogic::Instance().OpenUpgrade(); });
}

void SpriteAttachFullView::UpdatePanel()
{
    const auto hero = GameData::Instance().GetRoleDataByUUID(ChosenHero());
    // Escaped so that characters which the label would read as marks appear as plain text. A hero
    // that isn't found leaves the name empty.
    UIUtility::SetText(*Owner(), "Top/Name", hero ? engine::Label::Escape(hero->Name()) : std::string());
    UpdateSpriteAttachItem();
    UpdateSelectedItem();
    UpdateAttr();
    UpdateExpInfo();
    // Has to come last: UpdateItem stores the spirit that the unlock event names, and puts the
    // lock of each locked spirit back to its closed state, which would undo an opening begun
    // earlier.
    DoSpriteItemUnlockEffect();
}

void SpriteAttachFullView::UpdateSpriteAttachItem() const
{
    const auto spirits = SpriteAttachUtil::GetSpriteAttachCfg(ChosenHero());
    for (size_t i = 0; i < m_spirits.size(); ++i)
    {
        // A hero with four configured spirits leaves pos5 and pos6 hidden.
        m_spirits[i]->Owner()->SetActive(i < spirits.size());
        if (i < spirits.size())
        {
            m_spirits[i]->UpdateItem(ChosenHero(), spirits[i]->id, spirits[i]->id == ChosenSpirit(), true);
        }
    }
}

void SpriteAttachFullView::UpdateSelectedItem() const
{
    // The large display needs neither the selection frame nor the arrow, as it always shows the
    // selected spirit.
    m_selected->UpdateItem(ChosenHero(), ChosenSpirit(), false, false);
    const auto row = SpriteAttachCfgHelper::Get(ChosenSpirit());
    const auto item = SpriteAttachHolder::Instance().GetSpriteAttachItem(ChosenHero(), ChosenSpirit());
    UIUtility::SetText(*Owner(), "Bottem/Attribute/Name", row ? row->name : std::string());
    UIUtility::SetText(*Owner(), "Bottem/Attribute/Level", fmt::format("Lv.{}", item->level));
    GameUtil::GrayBtn(Find<engine::Button>(*Owner(), "Bottem/BtnSpiritOf"), !IsChosenUnlocked());
}

// One list serves two purposes: a locked spirit lists its unlock conditions, an unlocked one its
// attributes at the present level. If there is no row for that level, the lines stay empty and so
// the list does too.
void SpriteAttachFullView::UpdateAttr() const
{
    std::vector<std::string> lines;
    if (!IsChosenUnlocked())
    {
        lines = SpriteAttachUtil::ParseUnlockCondition(ChosenHero(), ChosenSpirit());
    }
    else if (const auto row = SpriteAttachUtil::AttributesAt(
                 ChosenSpirit(),
                 SpriteAttachHolder::Instance().GetSpriteAttachItem(ChosenHero(), ChosenSpirit())->level))
    {
        lines = SpriteAttachUtil::ParseAttr(*row);
    }
    UITableExtension::UpdateContainer<engine::Widget>(
        Find<engine::Grid>(*Owner(), "Bottem/Attribute/Scroll View/Grid"), lines,
        UIPoolManager::Instance().GetUITemplate(LinePath, ViewID::UI_SpriteAttach),
        [](const std::string& line, engine::Widget& cell) { UIUtility::SetText(*cell.Owner(), "Att", line); }, true);
    // A list scrolled far down for one spirit would otherwise keep that position for the next,
    // perhaps shorter one.
    Find<engine::ScrollView>(*Owner(), "Bottem/Attribute/Scroll View")->ResetPosition();
}

void SpriteAttachFullView::UpdateExpInfo() const
{
    const auto item = SpriteAttachHolder::Instance().GetSpriteAttachItem(ChosenHero(), ChosenSpirit());
    const int64_t needed = SpriteAttachUtil::CalDisplayLvAndExp(*item, 0).needed;
    UIUtility::SetText(*Owner(), "Bottem/Attribute/Progress/num", fmt::format("{}/{}", item->exp, needed));
    // With 30 of 120 the bar stands at 0.25. If nothing is needed it is set to 0, which avoids a
    // division by zero.
    Find<engine::Slider>(*Owner(), "Bottem/Attribute/Progress")
        ->SetValue(needed > 0 ? static_cast<float>(item->exp) / static_cast<float>(needed) : 0);
}

void SpriteAttachFullView::DoSpriteItemUnlockEffect()
{
    if (m_hero != ChosenHero())
    {
        // A request names the chosen hero, so none may come from the locks of the one before.
        for (const auto& spirit : m_spirits)
        {
            spirit->CancelAllCalls();
        }
        m_hero = ChosenHero();
    }
    const auto spirits = SpriteAttachUtil::GetSpriteAttachCfg(m_hero);
    // Bounded by both sizes, since a configured spirit beyond the sixth has no display to play on.
    for (size_t i = 0; i < std::min(spirits.size(), m_spirits.size()); ++i)
    {
        const int32_t spirit = spirits[i]->id;
        // The holder decides what is still locked, so a spirit drops out here as soon as the
        // synced data contains it.
        if (!SpriteAttachHolder::Instance().HasSpriteAttachItemUnlock(m_hero, spirit) &&
            SpriteAttachUtil::IsAttachOpen(m_hero, spirit))
        {
            m_spirits[i]->DoUnlockEffect();
        }
    }
}
