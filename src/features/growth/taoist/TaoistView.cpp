/*
 * Draws the screen of the arts and turns touches into event streams, on which TaoistLogic acts.
 * Changes come back through the signal of TaoistDataMgr, and UpdateDataAndUI then reads tabs, list
 * and details afresh. The result of a step takes a second way, through TaoistLogic::Steps, and
 * shows as a tip queued in m_floatTips. Subscriptions and the tip timer hang on untilHidden, while
 * the objects of the tips are destroyed in BeforeHideView.
 */
#include "growth/taoist/TaoistView.h"

#include "core/SoundManager.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Toggle.h"
#include "functional/TimingEventGenerator.h"
#include "growth/taoist/RandomSeqHelpter.h"
#include "growth/taoist/TaoistDataMgr.h"
#include "growth/taoist/TaoistLogic.h"
#include "net/DataSynHelper.h"
#include "playerdata/UserHolders.h"
#include "tables/TaoistMagic/TaoistTables.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"

#include <algorithm>
#include <array>

using CONFIG_TaoistMagic::TaoistCriticalCfg;
using CONFIG_TaoistMagic::TaoistMagicCfg;

COMPONENT_TYPE(TaoistView) {}
COMPONENT_TYPE(TaoistItem) {}

namespace
{

constexpr std::array<const char*, 3> PageToggles = {"offset/ButtonList/OneJieBtn", "offset/ButtonList/TwoJieBtn",
                                                    "offset/ButtonList/ThreeJieBtn"};
constexpr int32_t PageCount = static_cast<int32_t>(PageToggles.size());

std::string PageToggle(int32_t page)
{
    // Page 1 is entry 0. The page must lie between 1 and PageCount, as nothing checks it here.
    return PageToggles[page - 1];
}

/// Every page but the first may be closed.
std::string PageLock(int32_t page)
{
    return PageToggle(page) + "/lock";
}

std::string AttributeLine(const std::string& name, int32_t value)
{
    return name + ": +" + std::to_string(value);
}

} // namespace

void TaoistView::OnBindViewElements()
{
    for (int32_t page = 1; page <= PageCount; ++page)
    {
        BindToggle(page);
    }
    // Kept from the layout because UpdateTaoistPanel turns the label red and later needs the old
    // colour.
    m_costColor = Find<Label>("offset/PracticeCost/moneyLabel")->GetColor();
    OnClick("offset/Btn_Practice", [this] { ConfirmBtnClick.Fire({}); });
    engine::EventListener::Get(*Find("offset/Btn_Practice")).onPress = [this](SceneObject&, bool isPressed)
    { ConfirmBtnPress.Fire(isPressed); };
}

void TaoistView::BindToggle(int32_t page)
{
    Toggle* const toggle = Find<Toggle>(PageToggle(page));
    UIUtility::SetToggleEventDelegate(toggle,
                                      [this, toggle, page]
                                      {
                                          // Only switching on counts; the tab that is left must
                                          // not select its page again.
                                          if (toggle->Value())
                                          {
                                              // First, so that the steps are sent for the art they
                                              // belong to; OnPageClick then selects another.
                                              DeactiveUpgradeClick.Fire({});
                                              OnPageClick.Fire(page);
                                          }
                                      });
    if (page > 1)
    {
        toggle->validator = [page](bool isOn) { return TaoistLogic::CheckTaoistOpen(isOn, page); };
        OnClick(PageLock(page), [this, page] { OnLockClick.Fire(page); });
    }
}

void TaoistView::InitReactiveEvents()
{
    // New streams carry no subscribers from before, so that a handler doesn't run twice. The
    // callbacks bound in OnBindViewElements reach the streams through this and so fire into the
    // new ones.
    OnClose = Clicks("offset/btn_back");
    TaoistItemClick = {};
    OnPageClick = {};
    OnLockClick = {};
    ConfirmBtnClick = {};
    ConfirmBtnPress = {};
    DeactiveUpgradeClick = {};
}

void TaoistView::AfterShowView()
{
    constexpr float SecondsAtOnce = 10;
    constexpr float SecondsOfTip = 1;
    untilHidden += TaoistLogic::Instance().Steps().Subscribe([this](int32_t critical) { ShowFloatTip(critical); });
    // The panel depends on the role's level and coins, so it is drawn again after a sync.
    untilHidden += DataSynHelper::WhenSynced<MajorDataHolder>([this] { UpdateTaoistPanel(); });
    untilHidden += MultiTasks::TimingEventGenerator::func(
        SecondsAtOnce, SecondsOfTip,
        [this](auto&)
        {
            // The newest tip is left standing: of three, two go one after the other, and the last
            // stays until more come or the view hides.
            if (m_floatTips.size() > 1)
            {
                EndFloatTip();
            }
        },
        true);
}

void TaoistView::BeforeHideView()
{
    // The tips are objects in the scene, so emptying the queue alone would leave them there.
    while (!m_floatTips.empty())
    {
        EndFloatTip();
    }
}

void TaoistView::OnDeactive()
{
    // Has TaoistLogic send the steps that are still unsent.
    DeactiveUpgradeClick.Fire({});
}

void TaoistView::OnApplicationPaused(bool paused)
{
    ConfirmBtnPress.Fire(false); // nobody tells of a finger that is lifted meanwhile
    if (paused)
    {
        // The press handler ignores the release while a tap waits for its answer, so a pause is
        // told in this way too.
        DeactiveUpgradeClick.Fire({});
    }
}

// --- drawing

void TaoistView::UpdateDataAndUI(const FP::Dummy&)
{
    UpdateToggle(TaoistDataMgr::Instance().CurPageNum(), TaoistMagicCfg::GetOpenPange());
    UpdateArts();
    UpdateTaoistPanel();
}

void TaoistView::UpdateToggle(int32_t curPage, int32_t openPage) const
{
    // The selected page should be an open one. If it isn't, the tabs stay as they were, but list
    // and details are still drawn.
    if (openPage < curPage)
    {
        engine::Log::Warning("open page num is wrong");
        return;
    }
    for (int32_t page = PageCount; page > 1; --page)
    {
        // With two pages open, the lock of page 3 shows and that of page 2 is hidden. Page 1 has
        // no lock, so the loop stops before it.
        Find(PageLock(page))->SetActive(openPage < page);
    }
    // The page is 0 when the tables have none, and PageToggle can't take that.
    if (curPage > 0)
    {
        Find<Toggle>(PageToggle(curPage))->SetValue(true);
    }
}

void TaoistView::UpdateArts() const
{
    const TaoistDataMgr& data = TaoistDataMgr::Instance();
    UITableExtension::UpdateContainer<TaoistItem>(
        Find<Grid>("offset/Scroll View/Grid"), data.GetTaoistSetByPageNum(data.CurPageNum()),
        UIPoolManager::Instance().GetUITemplate(TaoistItem::prefabPath, Id),
        [&](const TaoistDataMgr::Art& art, TaoistItem& cell)
        {
            cell.UpdateWithInfo(*art);
            cell.SetSelect(art->taoistID == data.CurTaoistID());
            // Takes a copy of the id, as the reference to the art ends with this call.
            cell.ClickedCallback([this, taoistId = art->taoistID] { TaoistItemClick.Fire(taoistId); });
        },
        true);
}

void TaoistView::UpdateTaoistPanel() const
{
    const TaoistDataMgr::Art art = TaoistDataMgr::Instance().CurTaoist();
    const auto row = art ? TaoistMagicCfg::GetByKey(art->taoistID) : nullptr;
    // Without an art or its row the panel keeps what it showed before.
    if (!row)
    {
        return;
    }
    UITextureExtension::LoadTexture(Find<Picture>("offset/bg_details/Icon_Details"), row->skillIcon);
    Find<Label>("offset/bg_details/Label_Explain")->SetText(row->skillName);
    Find<Label>("offset/LevelCap/Level1")->SetText(std::to_string(RandomSeqHelpter::HighestLevel(art->taoistID)));
    Find<Label>("offset/PracticeLevel/Level2")->SetText(std::to_string(art->level));
    // lastLevel 3 and level 5 show a gain of 2. When they are equal the part is hidden, though its
    // text is still set.
    Find("offset/UpPracticeLevel")->SetActive(art->lastLevel < art->level);
    Find<Label>("offset/UpPracticeLevel/LevelValue")->SetText(std::to_string(art->level - art->lastLevel));
    UpdateAttributes(*art);

    // Hidden only at the art's own last level. With the role at 40 and an art that goes to 60, an
    // art at 40 still shows its price, although CheckCanStart refuses the step.
    Find("offset/PracticeCost")->SetActive(art->level < TaoistMagicCfg::getMaxCfgLevel(art->taoistID));
    const int32_t cost = TaoistMagicCfg::getConsumeCoin(art->taoistID, art->level);
    Label* const costLabel = Find<Label>("offset/PracticeCost/moneyLabel");
    costLabel->SetText(std::to_string(cost));
    // Compares with HasNum, not with the role's coins, so the label turns red during a hold as
    // soon as the next step is too dear.
    costLabel->SetColor(TaoistLogic::Instance().HasNum() < cost ? engine::Color{1, 0, 0} : m_costColor);
}

void TaoistView::UpdateAttributes(const TaoistInfo& art) const
{
    const auto before = TaoistMagicCfg::GetAttrString(art.taoistID, art.lastLevel);
    const auto now = TaoistMagicCfg::GetAttrString(art.taoistID, art.level);
    std::string values;
    std::string gains;
    // Both lists are matched by position, so the table must give the same attributes in the same
    // order at both levels. 120 before and 150 now give +150 in the values and 30 in the gains.
    for (size_t i = 0; i < now.size(); ++i)
    {
        // Both texts break at the same places, so that each gain stands level with its value.
        const std::string lineEnd = i + 1 < now.size() ? "\n" : "";
        values += AttributeLine(now[i].first, now[i].second) + lineEnd;
        gains += std::to_string(now[i].second - before[i].second) + lineEnd;
    }
    Find<Label>("offset/UpDetails")->SetText(values);
    Find("offset/UpDetailsValue")->SetActive(art.lastLevel < art.level);
    Find<Label>("offset/UpDetailsValue/DetailsValue")->SetText(gains);
}

// --- what a step has brought

void TaoistView::ShowFloatTip(int32_t critical)
{
    // A 0 shows the same word as a 1, just as LevelAfter treats them alike. Without a row a fixed
    // sprite is used.
    const auto word = TaoistCriticalCfg::GetByKey(std::max(critical, 1));
    const FloatTip& tip = m_floatTips.emplace_back(
        FloatTip{ShowOnIcon("offset/bg_details/effect"), ShowOnIcon("offset/bg_details/Part_BaoJiZT")});
    UIUtility::Find<Sprite>(*tip.word, "zt")->SetSpriteName(word ? word->spriteName : "ZT_xiulianchenggong");
    SoundManager::Instance().PlayEffectSound("Assets/Audio/UI/UI_TaoistMagic_01.mp3");
}

engine::SceneObject* TaoistView::ShowOnIcon(const std::string& part) const
{
    // The part in the layout serves as a template, and each tip gets its own copy, so several can
    // show at once. EndFloatTip destroys the copy.
    SceneObject* const copy =
        UIUtility::AddChildToTarget(Find("offset/bg_details/Icon_Details"), SceneObject::Copy(*Find(part)));
    copy->SetActive(true);
    return copy;
}

void TaoistView::EndFloatTip()
{
    // The queue must not be empty here, which both callers check first. The oldest tip goes first.
    for (const Ref<SceneObject>& part : {m_floatTips.front().effect, m_floatTips.front().word})
    {
        if (part)
        {
            part->Destroy();
        }
    }
    m_floatTips.pop_front();
}

// --- an art in the list

void TaoistItem::UpdateWithInfo(const TaoistInfo& art)
{
    const auto row = TaoistMagicCfg::GetByKey(art.taoistID);
    // The cell of an unknown art keeps its old content, and the rest of the list is still drawn.
    if (!row)
    {
        engine::Log::Warning("can not get TaoistMagicCfg by taoistID : {}", art.taoistID);
        return;
    }
    UITextureExtension::LoadTexture(UIUtility::Find<engine::Picture>(*Owner(), "icon_taoism"), row->skillIcon);
    UIUtility::SetText(*Owner(), "details", row->skillName);
    UIUtility::SetText(*Owner(), "rank", Text(TextKey::Level) + std::to_string(art.level));
}

void TaoistItem::SetSelect(bool isSelected)
{
    // UpdateArts calls this for unselected cells too, so that the old mark goes out when the
    // selection moves.
    UIUtility::Find(*Owner(), "bg_isclick")->SetActive(isSelected);
}

void TaoistItem::ClickedCallback(std::function<void()> onClick)
{
    UIUtility::SetClick(*Owner(), "", std::move(onClick));
}
