/*
 * Draws the list of heroes beside the experience items, and plays the climb of a hero's bar after
 * many items were used in one go. Touches on items go straight to FastUpgradeLogic, which keeps
 * the count of a hold; the window reads it back through Eaten and EatenExp whenever it refreshes.
 * Who is fed is decided here by m_selected, an id that is looked up anew for each drawing. While
 * m_climbedFor runs from 0 to 2 seconds, OnUpdate owns the selected row and Refresh leaves it
 * alone.
 */
#include "growth/levels/FastUpgradeView.h"

#include "engine/time/Clock.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "functional/KeepOpen.h"
#include "growth/levels/FastUpgradeLogic.h"
#include "growth/levels/HeroLevel.h"
#include "hero/RoleMgr.h"
#include "hero/widgets/PartRoleHeadIcon.h"
#include "net/DataSynHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/HeroHolders.h"
#include "playerdata/ItemBagDataHolder.h"
#include "playerdata/tagRoleData.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/PartStar.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "util/CodeText.h"
#include "util/Numbers.h"

#include <algorithm>
#include <fmt/format.h>

COMPONENT_TYPE(FastUpgradeView) {}

namespace
{

constexpr const char* HeroRow = "Assets/Prefab/UI/MainCity/RoleInfo/Role/Base/Part_FastUpgradeRoleItem.prefab";
constexpr const char* ItemCell = "Assets/Prefab/UI/MainCity/RoleInfo/Role/Base/Part_FastUpgradeExpItem.prefab";
constexpr size_t ExpItemSlotNum = 4;
constexpr float SecondsOfClimb = 2;
constexpr float SecondsToFirstItem = 0.1f;
constexpr float SecondsWithAllItems = 0.5f;

// One stream shared by all windows and made at the first call, so a listener can subscribe before
// a window exists.
const FRP::EventStream<FP::Dummy>& Closings()
{
    static FRP::EventStream<FP::Dummy> stream;
    return FRP::KeepOpen(stream);
}

} // namespace

const FRP::IEventStream<FP::Dummy>& FastUpgradeView::CloseNotification()
{
    return Closings();
}

void FastUpgradeView::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
    OnClick("offset/Btn_OneKeyGrowUp", [] { FastUpgradeLogic::Instance().OnClickFastUpgrade(); });
    Find<ListView>("offset/ListView")->Init(*this);
}

// An id that GameData doesn't know falls back to the first hero of the list. Without heroes the
// unknown id stays and SelectedHero gives null, which Refresh and OnUpdate check for.
void FastUpgradeView::InitData(const ViewData& data)
{
    m_heroes = RoleMgr::ActivateHeroList();
    m_selected = Read<Data>(data);
    if (!SelectedHero() && !m_heroes.empty())
    {
        m_selected = m_heroes.front()->UUID();
    }
}

void FastUpgradeView::OnShowView()
{
    // A climb cut short by closing would leave its time and its mask behind, so both are cleared.
    // Level 0 means that nothing is drawn yet and keeps the first drawing from passing for a rise.
    m_shownLevel = 0;
    m_climbedFor = -1;
    SetUpgradeMask(false);
    SceneObject* const cells = Find("offset/Baoshi");
    GameUtil::DeleteAllChild(cells);
    std::vector<int32_t> items = FastUpgradeLogic::ExpItems();
    // Makes it exactly four cells: missing kinds are filled up with id 0, which Refresh passes
    // over, and kinds beyond the fourth are cut off.
    items.resize(ExpItemSlotNum);
    for (const int32_t item : items)
    {
        SceneObject* const cell = UIPoolManager::Instance().GetUITemplate(ItemCell, Id);
        if (UIUtility::AddChildToTarget(cells, cell))
        {
            BindItem(*cell, item);
        }
    }
    Find<Grid>("offset/Baoshi")->LayOutNow();
    const auto place = std::ranges::find(m_heroes, m_selected, [](const auto& hero) { return hero->UUID(); });
    Find<ListView>("offset/ListView")->Refresh(true);
    Find<ListView>("offset/ListView")->ScrollToRow(static_cast<int32_t>(place - m_heroes.begin()));
    untilHidden += DataSynHelper::WhenSynced<ItemBagDataHolder, RoleBaseDataHolder>([this] { Refresh(); });
}

void FastUpgradeView::OnHideView()
{
    Closings().Fire({});
}

std::shared_ptr<tagRoleData> FastUpgradeView::SelectedHero() const
{
    return GameData::Instance().GetHeroByUUId(m_selected);
}

// --- the items

void FastUpgradeView::BindItem(SceneObject& cell, int32_t item) const
{
    // Refresh reads the id back from this name, so it has to stay a plain number.
    cell.SetName(std::to_string(item));
    const auto row = ItemCfgHelper::getConsumeCfg(item);
    UIUtility::Find(cell, "EXP/shuzi")->SetActive(row != nullptr);
    if (!row)
    {
        UIUtility::SetText(cell, "EXP", Text(TextKey::PillToCome));
        UIUtility::Find(cell, "Jiahao")->SetActive(false);
        UIUtility::Find(cell, "shuliang")->SetActive(false);
        GameUtil::GrayTexture(UIUtility::Find<Picture>(cell, "baoshi"), true);
        GameUtil::GraySprite(UIUtility::Find<Sprite>(cell, "kuang"), true);
        return;
    }
    GameUtil::LoadHeadIcon(UIUtility::Find<Picture>(cell, "baoshi"), row->icon);
    UIUtility::Find<Sprite>(cell, "kuang")->SetSpriteName(SpriteUtil::GetGoodsQuality(row->quality));
    UIUtility::SetText(cell, "EXP/shuzi", "+" + std::to_string(row->value));
    engine::EventListener& touches = engine::EventListener::Get(*UIUtility::Find(cell, "bg"));
    touches.onPress = [item](SceneObject&, bool isPressed)
    { FastUpgradeLogic::Instance().ExpItemOnPress(isPressed, item); };
    touches.onClick = [item](SceneObject&) { FastUpgradeLogic::Instance().ExpItemOnClick(item); };
    RefreshItem(cell, item);
}

// The bag still counts what a hold has fed, so that is taken off here: 12 owned and 5 eaten show
// 7. At 0 the cell turns grey and the number is hidden.
void FastUpgradeView::RefreshItem(SceneObject& cell, int32_t item) const
{
    const int32_t left = GameData::Instance().GetItemCountByModelId(item) - FastUpgradeLogic::Instance().Eaten(item);
    UIUtility::Find(cell, "Jiahao")->SetActive(left < 1);
    UIUtility::Find(cell, "shuliang")->SetActive(left > 0);
    UIUtility::SetText(cell, "shuliang", std::to_string(left));
    GameUtil::GrayTexture(UIUtility::Find<Picture>(cell, "baoshi"), left < 1);
    GameUtil::GraySprite(UIUtility::Find<Sprite>(cell, "kuang"), left < 1);
}

// --- the heroes

std::shared_ptr<Cell> FastUpgradeView::CellForRow(ListView& list, int32_t row)
{
    const auto cell = list.GetCell("hero", [] { return UIPoolManager::Instance().GetUITemplate(HeroRow, Id); });
    const std::string hero = m_heroes[row]->UUID();
    const auto present = GameData::Instance().GetHeroByUUId(hero); // he may have risen since the window opened
    DrawHero(*cell->Content(), present ? *present : *m_heroes[row]);
    UIUtility::SetClick(*cell->Content(), "",
                        [this, hero]
                        {
                            if (m_selected != hero)
                            {
                                m_selected = hero;
                                // OnUpdate returns at once while this is below 0 and would not
                                // lift the mask any more, so a climb that is broken off lifts it
                                // here. The level is forgotten too, or a higher hero would seem to
                                // have risen.
                                m_climbedFor = -1;
                                m_shownLevel = 0;
                                FastUpgradeLogic::SetUpgradeMask(false);
                                Find<ListView>("offset/ListView")->Refresh();
                            }
                        });
    engine::EventListener::Get(*cell->Content()).onPress = [](SceneObject& touched, bool)
    {
        if (auto* const head = touched.GetInSubtree<PartRoleHeadIcon>()) // none once the window has closed
        {
            head->DestroyAllHeroUpgrdeEffect();
        }
    };
    return cell;
}

void FastUpgradeView::DrawHero(SceneObject& row, const tagRoleData& hero)
{
    auto* const head = PartRoleHeadIcon::HeadIconIn(*UIUtility::Find(row, "Touxiang"));
    head->SetData(hero);
    head->StarActive(false);
    head->Enable(false);
    PartStar::UpdateStarShow(UIUtility::Find<Grid>(row, "Stars"), hero.StarLevel(), hero.StarLevel());
    UIUtility::SetText(row, "Mingzi", hero.Name());
    UIUtility::Find(row, "Duihao")->SetActive(hero.UUID() == m_selected);
    UIUtility::Find(row, "Jindutiao/cost")->SetActive(false);
    DrawLevel(row, hero, 0);
}

// moreExp is above 0 for items of a hold that his record lacks, and below 0 during a climb, when
// the record is already ahead of what is shown.
void FastUpgradeView::DrawLevel(SceneObject& row, const tagRoleData& hero, int64_t moreExp)
{
    const HeroLevel now = HeroLevel::Of(hero, moreExp);
    auto* const head = UIUtility::Find(row, "Touxiang")->GetInSubtree<PartRoleHeadIcon>();
    head->SetLevelText(std::to_string(now.level));
    UIUtility::SetText(row, "bg/Lv_bg/99", std::to_string(now.level));
    UIUtility::Find<Slider>(row, "Jindutiao")->SetValue(now.Share());
    UIUtility::SetText(row, "Jindutiao/Label", fmt::format("{}/{}", now.exp, now.needed));
    if (hero.UUID() == m_selected)
    {
        // The shown level also follows downwards. If 12 was drawn before the climb starts from 10,
        // the effect still plays on the way back up.
        if (m_shownLevel != 0 && now.level > m_shownLevel)
        {
            head->PlayHeroUpgradeEffectMulti();
        }
        m_shownLevel = now.level;
    }
}

// Looks only among the cells on display, so it gives null when the selected hero is scrolled out
// of sight.
engine::SceneObject* FastUpgradeView::SelectedRow() const
{
    for (const auto& cell : Find<ListView>("offset/ListView")->ShownCells())
    {
        if (m_heroes[cell->row]->UUID() == m_selected)
        {
            return cell->Content();
        }
    }
    return nullptr;
}

void FastUpgradeView::Refresh()
{
    for (SceneObject* const cell : Find("offset/Baoshi")->Children())
    {
        if (const int32_t item = ParseInt(cell->Name()); item > 0)
        {
            RefreshItem(*cell, item);
        }
    }
    SceneObject* const row = SelectedRow();
    const auto hero = SelectedHero();
    // In a climb the record is already at its goal; drawing it here would make the bar jump ahead
    // and back.
    if (row && hero && !IsClimbing())
    {
        DrawLevel(*row, *hero, FastUpgradeLogic::Instance().EatenExp());
    }
}

// --- the climb

void FastUpgradeView::PlayFastUpgrade(int64_t before, int32_t count)
{
    m_from = before;
    m_used = count;
    m_climbedFor = 0;
    FastUpgradeLogic::SetUpgradeMask(true);
    // Called by hand so that the bar stands near its start at once, without waiting for the next
    // frame.
    OnUpdate();
}

bool FastUpgradeView::IsClimbing() const
{
    return m_climbedFor >= 0 && m_climbedFor < SecondsOfClimb;
}

void FastUpgradeView::OnUpdate()
{
    if (m_climbedFor < 0)
    {
        return;
    }
    // Asked before the time moves on: the step that passes 2 seconds still has to draw the hero
    // with nothing held back, and to lift the mask.
    const bool wasClimbing = IsClimbing();
    m_climbedFor += engine::Clock::FrameTime();
    SceneObject* const row = SelectedRow();
    const auto hero = SelectedHero();
    if (row && hero && wasClimbing)
    {
        // The gain is worked out anew each frame, so data that arrive during the climb move its
        // goal. With 1000 gained and 0.5 of 2 seconds gone, rest is 0.75 and 750 are held back.
        const int64_t gained = HeroLevel::TotalOf(*hero) - m_from;
        const float rest = std::max(1 - m_climbedFor / SecondsOfClimb, 0.0f);
        DrawLevel(*row, *hero, -static_cast<int64_t>(static_cast<double>(gained) * rest));
    }
    if (row)
    {
        ShowUsedItems(*row);
    }
    if (wasClimbing && !IsClimbing())
    {
        FastUpgradeLogic::SetUpgradeMask(false);
    }
}

// Runs on after the bar has stopped, for the count hides only 2.6 seconds after the start. With 21
// items and 1.1 seconds gone, counted is 1, half of 21 is cut to 10, and x11 is shown. Near the
// end the sum would reach 22, hence the limit to m_used.
void FastUpgradeView::ShowUsedItems(SceneObject& row) const
{
    const float counted = m_climbedFor - SecondsToFirstItem;
    const auto items = 1 + static_cast<int32_t>(counted / SecondsOfClimb * static_cast<float>(m_used));
    UIUtility::Find(row, "Jindutiao/cost")->SetActive(counted >= 0 && counted < SecondsOfClimb + SecondsWithAllItems);
    UIUtility::SetText(row, "Jindutiao/cost", fmt::format("x{}", std::min(items, m_used)));
}
