/*
 * Paints the feeding window from the state of SpriteAttachUpgradeLogic and passes the player's
 * taps back to it. UpdateView repaints everything, while a single item added or taken away
 * repaints the spirit and the counts, and newly synced player data only the cost. The spirit is
 * drawn twice over, as it is and as it would be with the picks, and both sides come from the same
 * reckoning of level and experience. After a successful feeding the effect plays first and the
 * waiting popups follow.
 */
#include "growth/spirits/SpriteAttachUpgradeView.h"

#include "core/UIEventMgr.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Slider.h"
#include "growth/spirits/SpriteAttachGoodsView.h"
#include "growth/spirits/SpriteAttachItemDisplay.h"
#include "growth/spirits/SpriteAttachUpgradeLogic.h"
#include "growth/spirits/SpriteAttachUtil.h"
#include "net/DataSynHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/UserHolders.h"
#include "playerdata/tagPlayerData.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/Numbers.h"

#include <fmt/format.h>

COMPONENT_TYPE(SpriteAttachUpgradeView) {}

namespace
{

constexpr const char* AttributePath = "Assets/Prefab/UI/MainCity/SpiritOf/Part_AttrItem.prefab";
constexpr const char* NowGrid = "offset/CurrentSelect/CurAttr/Grid";
constexpr const char* ReachedGrid = "offset/CurrentSelect/NextAttr/Grid";
// Child of an attribute line, switched on by ShowUpgradeEffect and off again by FillAttributes.
constexpr const char* Shine = "fx_shua";

float Share(int64_t exp, int64_t needed)
{
    // Without a row for the level needed can be 0, and the bar then stays empty instead of
    // dividing by zero.
    return needed > 0 ? static_cast<float>(exp) / static_cast<float>(needed) : 0;
}

} // namespace

void SpriteAttachUpgradeView::OnBindViewElements()
{
    OnClick("offset/Button/CloseBtn", [this] { Close(); });
    OnClick("offset/Button/BtnSpiritOf", [] { SpriteAttachUpgradeLogic::Instance().ReqAttachCheck(); });
    OnClick("offset/Button/BtnFastAdd", [] { SpriteAttachUpgradeLogic::Instance().QuickAddMaterial(); });
    m_spirit = SpriteAttachItemDisplay::Create(Find("offset/CurrentSelect/LingYun"), Id);
    m_goods = Find("offset/ListView")->GetOrAdd<SpriteAttachGoodsView>();
    Find<Label>("offset/NotGoods")->SetText(ChineseCfgHelper::Instance().GetString("AttachNoMaterial"));
}

void SpriteAttachUpgradeView::OnShowView()
{
    untilHidden += UIEventMgr::Register(SpriteAttachToViewEvent::UpdateUpgradeView, [this] { UpdateView(); });
    untilHidden += UIEventMgr::Register(SpriteAttachToViewEvent::ShowUpgradeEffect, [this] { ShowUpgradeEffect(); });
    untilHidden += UIEventMgr::Register(SpriteAttachToViewEvent::AddOrMinusGoods,
                                        [this]
                                        {
                                            UpdateSpirit();
                                            m_goods->UpdateCounts();
                                        });
    // The coins can change while the window is open, and the colour of the cost depends on them.
    untilHidden += DataSynHelper::WhenSynced<MajorDataHolder>([this] { SetCost(); });
    UpdateView();
    // Done at opening and not in UpdateView, so that a later repaint doesn't ask for the list to
    // jump back.
    m_goods->ResetScroller();
}

void SpriteAttachUpgradeView::OnHideView()
{
    // Keeps an effect that is still playing from outlasting the window.
    m_spirit->HideUpgradeEffect();
}

void SpriteAttachUpgradeView::UpdateView() const
{
    UpdateSpirit();
    m_goods->UpdateView();
    Find("offset/NotGoods")->SetActive(SpriteAttachUpgradeLogic::Instance().Goods().empty());
}

void SpriteAttachUpgradeView::UpdateSpirit() const
{
    const SpriteAttachUpgradeLogic& logic = SpriteAttachUpgradeLogic::Instance();
    const auto item = logic.AttachItem();
    const auto row = SpriteAttachCfgHelper::Get(item->spriteAttachId);
    m_spirit->UpdateItem(logic.HeroId(), item->spriteAttachId, false, false);
    // The level is written beside the progress bar by SetExpInfo instead.
    m_spirit->HideLevelLabel();
    Find<Label>("offset/CurrentSelect/Name")->SetText(row ? row->name : std::string());
    // Gets the level that the picks would lead to; with nothing picked both grids describe the
    // present level.
    SetCurAttachAttr(SpriteAttachUtil::CalDisplayLvAndExp(*item, logic.VirtualExp()).level);
    SetExpInfo();
    SetCost();
    // Goes by experience and not by the number of entries, since an item that was put back stays
    // among the picks with a count of 0.
    const bool isPicked = logic.VirtualExp() != 0;
    for (const char* part : {ReachedGrid, "offset/CurrentSelect/Arrow", "offset/CurrentSelect/Progress/NextLv"})
    {
        Find(part)->SetActive(isPicked);
    }
    GameUtil::GrayBtn(Find<Button>("offset/Button/BtnSpiritOf"), !isPicked);
}

// --- attributes

void SpriteAttachUpgradeView::SetCurAttachAttr(int32_t reachedLevel) const
{
    const auto item = SpriteAttachUpgradeLogic::Instance().AttachItem();
    const auto now = SpriteAttachUtil::AttributesAt(item->spriteAttachId, item->level);
    const auto reached = SpriteAttachUtil::AttributesAt(item->spriteAttachId, reachedLevel);
    using Lines = SpriteAttachAttrCfg::Lines;
    // A level without attributes in the table gives an empty grid.
    const Lines before = now ? now->ParseAttr2() : Lines();
    Lines after = reached ? reached->ParseAttr2() : Lines();
    for (size_t i = 0; i < after.size(); ++i)
    {
        std::string& value = after[i].second;
        // Lines are paired by position, so a plan has to list its attributes in the same order at
        // each level. An attribute that goes from 120 to 150 is shown as 150(+30). The numbers are
        // parsed here, before the text below gets its colour codes.
        const int32_t increase = i < before.size() ? ParseInt(value) - ParseInt(before[i].second) : 0;
        value =
            fmt::format("{}{}[-]{}(+{})[-]", StandardColor::cLightOrange, value, StandardColor::cLightGreen, increase);
    }
    FillAttributes(NowGrid, before);
    FillAttributes(ReachedGrid, after);
}

void SpriteAttachUpgradeView::FillAttributes(std::string_view grid, const SpriteAttachAttrCfg::Lines& lines) const
{
    UITableExtension::UpdateContainer<Widget>(
        Find<Grid>(grid), lines, UIPoolManager::Instance().GetUITemplate(AttributePath, Id),
        [](const auto& line, Widget& cell)
        {
            UIUtility::SetText(*cell.Owner(), "name", line.first + ":");
            UIUtility::SetText(*cell.Owner(), "num", line.second);
            // Cells may still carry the shine of an earlier upgrade, so each fill clears it.
            UIUtility::Find(*cell.Owner(), Shine)->SetActive(false);
        },
        true);
}

// --- experience and its price

void SpriteAttachUpgradeView::SetExpInfo() const
{
    const auto item = SpriteAttachUpgradeLogic::Instance().AttachItem();
    const int64_t picked = SpriteAttachUpgradeLogic::Instance().VirtualExp();
    const SpiritLevels::Reached reached = SpriteAttachUtil::CalDisplayLvAndExp(*item, picked);
    const std::string level = Text(TextKey::SpiritLevel);
    Find<Label>("offset/CurrentSelect/Progress/Level")->SetText(FormatText(level, item->level));
    Find<Label>("offset/CurrentSelect/Progress/NextLv")->SetText(FormatText(level, reached.level));
    // The right-hand number covers the levels from the present one to the end of the one reached.
    // A spirit with 30 points that gets 100, where level 1 takes 100 and level 2 takes 150, reads
    // 30(+100)/250.
    Find<Label>("offset/CurrentSelect/Progress/exp")
        ->SetText(fmt::format("{}{}(+{})[-]/{}", item->exp, StandardColor::cLightGreen, picked, reached.needed));
    // Both bars share the scale of the level reached, so they can be compared: in that case 30/250
    // fills 0.12 of the first and 130/250 fills 0.52 of the second. Picking enough for another
    // level therefore makes the first bar shrink.
    Find<Slider>("offset/CurrentSelect/Progress")->SetValue(Share(item->exp, reached.needed));
    Find<Slider>("offset/CurrentSelect/Progress1")->SetValue(Share(reached.exp, reached.needed));
}

void SpriteAttachUpgradeView::SetCost() const
{
    const SpriteAttachUpgradeLogic& logic = SpriteAttachUpgradeLogic::Instance();
    const int64_t cost = SpriteAttachUtil::CalUpgradeGold(*logic.AttachItem(), logic.VirtualExp());
    auto* const label = Find<Label>("offset/Spend/num");
    label->SetText(std::to_string(cost));
    // Having exactly the cost is enough and stays orange; one coin less turns it red.
    label->SetColor(GameData::MainRole()->Coin() < cost ? StandardColor::vRed : StandardColor::vOrange);
}

void SpriteAttachUpgradeView::ShowUpgradeEffect()
{
    constexpr float SecondsToPopups = 0.5f;
    m_spirit->PlayUpgradeEffect();
    // The present level's grid shines, because the picks are cleared by now and the other grid is
    // hidden. It has to be filled with the new values beforehand.
    for (const SceneObject* const line : Find(NowGrid)->Children())
    {
        // Lines that are switched off show no attribute and are passed over.
        if (line->IsActive())
        {
            line->FindChild(Shine)->SetActive(true);
        }
    }
    // The server's reply may have brought news, which waited for this.
    CallLater(SecondsToPopups, [] { UIManager::Instance().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow); });
}
