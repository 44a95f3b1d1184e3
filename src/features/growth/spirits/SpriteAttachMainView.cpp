/*
 * Shows the list of heroes beside the panel of the chosen one's spirits. The view keeps the heroes
 * but not the choice: a tap on a head raises SelectHero, and both the mark in the list and the
 * scrolling read the choice back from SpriteAttachMainLogic. Events then ask for the panel alone,
 * for the list and the panel, or for a scroll to the hero.
 */
#include "growth/spirits/SpriteAttachMainView.h"

#include "core/UIEventMgr.h"
#include "growth/spirits/SpriteAttachFullView.h"
#include "growth/spirits/SpriteAttachHolder.h"
#include "growth/spirits/SpriteAttachMainLogic.h"
#include "hero/RoleMgr.h"
#include "hero/widgets/PartRoleHeadIcon.h"
#include "playerdata/tagRoleData.h"
#include "ui/UIPoolManager.h"

#include <algorithm>

COMPONENT_TYPE(SpriteAttachMainView) {}

void SpriteAttachMainView::OnBindViewElements()
{
    OnClick("offset/BtnBack", [this] { Close(); });
    Find<ListView>("offset/Left")->Init(*this);
    m_full = Find("offset/Right")->GetOrAdd<SpriteAttachFullView>();
}

void SpriteAttachMainView::OnShowView()
{
    // Comes before the first refresh, since CountOfRows and CellForRow both work on m_heroes. The
    // update events repaint the list but don't fetch the heroes again.
    m_heroes = RoleMgr::AllActivateRoleDataList();
    untilHidden += UIEventMgr::Register(SpriteAttachToViewEvent::ToSpecifyHero, [this] { ToSpecifyHero(); });
    untilHidden += UIEventMgr::Register(SpriteAttachToViewEvent::UpdateFullView, [this] { m_full->UpdatePanel(); });
    untilHidden += UIEventMgr::Register(SpriteAttachToViewEvent::UpdateMainView,
                                        [this]
                                        {
                                            UpdateHeroList();
                                            m_full->UpdatePanel();
                                        });
    UpdateHeroList();
    m_full->UpdatePanel();
    ToSpecifyHero();
}

void SpriteAttachMainView::UpdateHeroList() const
{
    Find<ListView>("offset/Left")->Refresh();
}

void SpriteAttachMainView::ToSpecifyHero() const
{
    // A chosen hero who isn't in the list leads to the first row; the third hero gives row 2.
    const auto place = std::ranges::find(m_heroes, SpriteAttachMainLogic::Instance().SelectedHeroId(),
                                         [](const auto& hero) { return hero->UUID(); });
    Find<ListView>("offset/Left")
        ->ScrollToRow(place == m_heroes.end() ? 0 : static_cast<int32_t>(place - m_heroes.begin()));
}

std::shared_ptr<Cell> SpriteAttachMainView::CellForRow(ListView& list, int32_t row)
{
    auto cell =
        list.GetCell("HeroIcon", [] { return UIPoolManager::Instance().GetUITemplate(PartRoleHeadIcon::PATH, Id); });
    if (cell)
    {
        auto& head = *cell->Content()->GetOrAdd<PartRoleHeadIcon>();
        head.SetData(*m_heroes[row]);
        head.m_IconOnClick = [](const std::string& hero)
        { UIEventMgr::Raise(SpriteAttachToLogicEvent::SelectHero, hero); };
        // The mark is set while a cell is being filled, so a new choice needs a refresh of the
        // list to show.
        head.Selected(head.RoleId() == SpriteAttachMainLogic::Instance().SelectedHeroId());
    }
    return cell;
}
