/*
 * Draws the two pages of the growth window from the newest state in FightUpDataMgr. Data updates
 * and tab clicks both end in ShowPage, which switches the panels, goes back to the present title
 * and fills the chosen page. The title page keeps a ring of slots, whose places are recorded once
 * at binding and then shared out anew for each middle title. PlaceTitles sets the ring at once,
 * Browse turns it with a tween, and ShowPreview stores the title reached in m_title. Clicks on the
 * parts leave through event streams, so the window itself navigates nowhere.
 */
#include "welfare/growth/UIFightUpMainView.h"

#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Tween.h"
#include "hero/FightPowerHelper.h"
#include "maincity/HotPoint.h"
#include "playerdata/RewardText.h"
#include "protocol/FightGrowth/FightGrowth.pb.h"
#include "tables/FightingGrowth/FightingGrowthTables.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/Numbers.h"
#include "welfare/growth/FightUpParts.h"
#include "welfare/growth/NetMsg_FightGrowth.h"

#include <fmt/format.h>

using CONFIG_FightingGrowth::FightingGrowthTitle;
using engine::SceneObject;
using FightGrowth::UpgradeItemRequired;
using FightGrowth::UserFightingGrowthSynData;
using FightGrowth::UserFightingGrowthWaySynData;

COMPONENT_TYPE(UIFightUpMainView) {}

namespace
{

constexpr float TitleScale = 1.3f; // of the present one

void ShowTitlePicture(SceneObject& title, const std::string& picture)
{
    UITextureExtension::LoadTexture(UIUtility::Find<engine::Picture>(title, "Title"), picture);
    UITextureExtension::LoadTexture(UIUtility::Find<engine::Picture>(title, "Reflections"), picture);
}

SceneObject* TemplateOf(ViewID part)
{
    return UIPoolManager::Instance().GetUITemplate(TemplateMapHelper::Instance().GetPathByViewID(part).templatePath,
                                                   UIFightUpMainView::Id);
}

} // namespace

void UIFightUpMainView::InitViewProperty()
{
    Property().viewType = UIViewType::Normal;
    Property().showMode = UIViewShowMode::NeedBackgroundView;
    Property().colliderMode = UIViewColliderMode::WithBg;
}

void UIFightUpMainView::OnBindViewElements()
{
    const SceneObject* const ring = Find("offset/MiddlePanel/Scroll View");
    // The child count gives only the number of slots; each is found by name, so that index i
    // matches title key i whatever the order of the children. The names must therefore run from 0
    // without a gap.
    for (int32_t i = 0; i < ring->ChildCount(); ++i)
    {
        SceneObject* const slot = Find("offset/MiddlePanel/Scroll View/Part_TitleItem_" + std::to_string(i));
        // The position is taken before anything has moved. PlaceOf treats these places as the
        // fixed stations of the ring, so recording them after a turn would shift every later
        // layout.
        m_slots.push_back({slot, slot->LocalPosition()});
    }
    OnClick("offset/ButtonList/BtnFight", [this] { ShowPage(PageTag::FightPower); });
    OnClick("offset/ButtonList/BtnTitle",
            [this]
            {
                if (m_page != PageTag::Title) // else the ring would turn back
                {
                    ShowPage(PageTag::Title);
                }
            });
    OnClick("offset/TitleTab/Rbtn", [this] { Browse(m_title + 1); });
    OnClick("offset/TitleTab/Lbtn", [this] { Browse(m_title - 1); });
    HotPoint::Follow(RedPointType::HOME_TOP_FIGHTING_GROWTH, Find("offset/FightTab/PromotionCost/Advance"));
}

void UIFightUpMainView::InitReactiveEvents()
{
    OnClose = Clicks("offset/CloseBtn");
    OnAdvanceBtnClick = Clicks("offset/FightTab/PromotionCost/Advance");
    // These two have no button of their own to come from. UpdateWays lets the cells fire them, so
    // they begin as new, empty streams.
    OnFightUpProgressPartgetMethodClick = {};
    OnFightUpProgressPartupgradeClick = {};
}

void UIFightUpMainView::AfterShowView()
{
    NetMsg_FightGrowth::RequestMainViewData();
}

void UIFightUpMainView::BeforeHideView()
{
    // The next showing begins on the first page, since UpdateDataAndUI draws whatever page is
    // stored here.
    m_page = PageTag::FightPower;
}

// Null while there is no data or no growth state in it, so callers must check. The pointer keeps
// the message alive for as long as it is held.
UIFightUpMainView::State UIFightUpMainView::LatestState() const
{
    const FightUpDataMgr::Data data = DataSample();
    return data ? data->Get<UserFightingGrowthSynData>() : nullptr;
}

void UIFightUpMainView::UpdateDataAndUI(const FightUpDataMgr::Data&)
{
    ShowPage(m_page);
}

void UIFightUpMainView::ShowPage(PageTag page)
{
    // Stored before the check for a state, so that data arriving later fills the page the player
    // has chosen.
    m_page = page;
    const bool isTitles = page == PageTag::Title;
    Find("offset/FightTab")->SetActive(!isTitles);
    Find("offset/TitleTab")->SetActive(isTitles);
    Find("offset/ButtonList/BtnFight/light")->SetActive(!isTitles);
    Find("offset/ButtonList/BtnTitle/light")->SetActive(isTitles);
    Find("offset/MiddlePanel/Scroll View")->SetActive(isTitles);
    // Only a first setting on the fight page: UpdateCurrentTitle hides it again when the player
    // has a title picture.
    Find("offset/MiddlePanel/NoTitle")->SetActive(!isTitles);
    const State state = LatestState();
    if (!state)
    {
        return;
    }
    // Each call returns to the title the player holds, so a title he has browsed to is given up
    // when the page is drawn again.
    m_title = ParseInt(state->currentupkey());
    isTitles ? UpdateTitlePage() : UpdateFightPage(state);
}

// --- the next title, and the ways to it

void UIFightUpMainView::UpdateFightPage(const State& state)
{
    UpdateNextTitle(*state);
    UpdateCurrentTitle(state->titleicon());
    UpdateWays(state);
}

void UIFightUpMainView::UpdateNextTitle(const UserFightingGrowthSynData& state) const
{
    const int64_t power = FightPowerHelper::GetNormalCopyFiveRoleFightPower();
    const uint32_t required = state.fightingrequired();
    Find<Label>("offset/FightTab/PromotionCost/Progress/Num")->SetText(fmt::format("{}/{}", power, required));
    // A requirement of 0 gives an empty bar and avoids dividing by zero. Power 1500 of 2000 gives
    // 0.75; 3000 of 2000 gives 1.5, as nothing here limits the value to 1.
    Find<ProgressBar>("offset/FightTab/PromotionCost/Progress")
        ->SetValue(required > 0 ? static_cast<float>(power) / static_cast<float>(required) : 0);
    Find("offset/FightTab/PromotionCost")->SetActive(state.hasnexttitle());
    Find("offset/FightTab/TopTitle")->SetActive(!state.hasnexttitle());
    // Without a next title the cost table keeps its old cells, which stay unseen because
    // PromotionCost above them is hidden.
    if (state.hasnexttitle())
    {
        UITableExtension::UpdateContainer<TitleCostItem>(
            Find<Table>("offset/FightTab/PromotionCost/Cost/Table"), state.upgradeitemrequired(),
            UIPoolManager::Instance().GetUITemplate(TitleCostItem::prefabPath, Id),
            [](const UpgradeItemRequired& material, TitleCostItem& cell) {
                cell.SetData(static_cast<int32_t>(material.itemcfgid()), static_cast<int32_t>(material.itemcount()),
                             true);
            },
            true);
    }
}

// An empty picture name means that there is no title yet: the title object gives way to the
// NoTitle sign, and no texture is loaded.
void UIFightUpMainView::UpdateCurrentTitle(const std::string& picture) const
{
    SceneObject* const title = Find("offset/FightTab/CurTitle");
    title->SetActive(!picture.empty());
    Find("offset/MiddlePanel/NoTitle")->SetActive(picture.empty());
    if (!picture.empty())
    {
        ShowTitlePicture(*title, picture);
        title->SetLocalScale(engine::Vec3(TitleScale));
    }
}

void UIFightUpMainView::UpdateWays(const State& state) const
{
    constexpr int32_t InSight = 3;
    UITableExtension::UpdateContainer<FightUpPart>(
        Find<Grid>("offset/FightTab/MethodScrollView/grid"), state->growthwaydata(),
        TemplateOf(ViewID::FightUpProgressPart),
        [&](const UserFightingGrowthWaySynData& way, FightUpPart& part, int32_t index)
        {
            part.UpdateDataAndUI(way, index);
            // The pointer leads to the one way but shares ownership of the whole state. A click
            // therefore stays valid when newer data has replaced that state; a plain pointer to
            // the way could dangle.
            const WayClick click{{state, &way}, index};
            part.getMethodClickCallback = [this, click] { OnFightUpProgressPartgetMethodClick.Fire(click); };
            part.upgradeClickCallback = [this, click] { OnFightUpProgressPartupgradeClick.Fire(click); };
        },
        true);
    // Three ways fit without scrolling, so 3 switch the scroll view off and 4 switch it on.
    Find<ScrollView>("offset/FightTab/MethodScrollView")->SetEnabled(state->growthwaydata_size() > InSight);
}

// --- all titles

void UIFightUpMainView::TitleSlot::Look(int32_t distance) const
{
    constexpr int32_t InSight = 2;
    object->Get<Widget>()->SetAlpha(distance == 0 ? 1 : distance <= InSight ? 0.5f : 0);
    if (distance <= InSight)
    {
        object->SetLocalScale(engine::Vec3(distance == 0 ? TitleScale : 1));
    }
}

void UIFightUpMainView::UpdateTitlePage()
{
    Find<ScrollView>("offset/MiddlePanel/Scroll View")->dragAlways = true;
    PlaceTitles();
    ShowPreview(m_title);
}

// The slot of the middle title lands on place 3 and the others follow in order, wrapping at the
// ends. With 8 slots and title 7 in the middle, slot 7 gets 7 - 7 + 3 = 3, and slot 0 gets 0 - 7 +
// 3 = -4, which becomes 4. Adding the count before the last remainder keeps the index from being
// negative. There must be at least one slot.
engine::Vec3 UIFightUpMainView::PlaceOf(int32_t slot, int32_t middleTitle) const
{
    constexpr int32_t Middle = 3;
    const auto count = static_cast<int32_t>(m_slots.size());
    const int32_t place = slot - middleTitle % count + Middle; // the server may know more titles than the table
    return m_slots[(place + count) % count].place;
}

void UIFightUpMainView::PlaceTitles()
{
    for (const auto& title : FightingGrowthTitle::Values())
    {
        // The cast also deals with negative keys: -1 becomes a huge number and fails the same
        // bound check as a key beyond the last slot.
        if (const auto slot = static_cast<size_t>(ParseInt(title->key)); slot < m_slots.size())
        {
            ShowTitlePicture(*m_slots[slot].object, title->fightingIcon);
        }
    }
    for (int32_t i = 0; i < static_cast<int32_t>(m_slots.size()); ++i)
    {
        const TitleSlot& slot = m_slots[i];
        // A turn still under way would go on moving the slot and undo the position set below.
        if (auto* const turning = slot.object->Get<TweenPosition>())
        {
            turning->SetEnabled(false);
        }
        slot.object->SetLocalPosition(PlaceOf(i, m_title));
        // The distance is between keys and does not wrap. With title 7 in the middle, slot 0 may
        // stand next to it but counts as 7 away and is invisible, so the row of titles visibly
        // ends there.
        slot.Look(std::abs(i - m_title));
    }
}

void UIFightUpMainView::Browse(int32_t title)
{
    constexpr float Seconds = 0.3f;
    // The wait is as long as the turn, so a second click cannot start a new turn while the last
    // one is running.
    if (engine::Clock::GameTime() - m_lastClickTime <= Seconds)
    {
        return;
    }
    m_lastClickTime = engine::Clock::GameTime();
    for (int32_t i = 0; i < static_cast<int32_t>(m_slots.size()); ++i)
    {
        auto* const turning = TweenPosition::Begin(*m_slots[i].object, Seconds, PlaceOf(i, title));
        // Looks change when the turn ends. The lambda reads m_title only then, after ShowPreview
        // below has set it to the new title.
        turning->onFinished.Set([this, i] { m_slots[i].Look(std::abs(i - m_title)); });
    }
    ShowPreview(title);
}

void UIFightUpMainView::ShowPreview(int32_t title)
{
    constexpr size_t LinesInSight = 5;
    constexpr int32_t FewestCells = 6;
    const auto row = FightingGrowthTitle::GetByKey(std::to_string(title));
    // A key without a row leaves the preview, the arrows and m_title as they were.
    if (!row)
    {
        return;
    }
    m_title = title;
    const auto lines = FightUpPrivilgePart::LinesOf(row->privilegeDec, "000000");
    UITableExtension::UpdateContainer<FightUpPrivilgePart>(
        Find<Grid>("offset/TitleTab/PrivilegeScrollView/grid"), lines, TemplateOf(ViewID::FightUpPrivilgePart),
        [](const std::string& line, FightUpPrivilgePart& part) { part.UpdateDataAndUI(line, 0); }, true);
    Find<ScrollView>("offset/TitleTab/PrivilegeScrollView")->SetEnabled(lines.size() > LinesInSight);
    UITableExtension::UpdateContainerWithTemplate<FightUpAdvancePart>(
        Find<Table>("offset/TitleTab/RewardTable"), ParseRewards(row->rewards, ';', ','), FewestCells,
        TemplateOf(ViewID::FightUpAdvancePart),
        [](const TagItemInfo& reward, FightUpAdvancePart& part) { part.UpdateDataAndUI(reward, 0); }, true);
    // An arrow shows only if the neighbouring key has a row, which keeps Browse inside the table.
    // At title 0 the left one looks for key -1.
    Find("offset/TitleTab/Rbtn")->SetActive(FightingGrowthTitle::GetByKey(std::to_string(title + 1)) != nullptr);
    Find("offset/TitleTab/Lbtn")->SetActive(FightingGrowthTitle::GetByKey(std::to_string(title - 1)) != nullptr);
}
