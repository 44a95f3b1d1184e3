/*
 * Runs the window in which a weapon is fed with materials or, at its top level, advanced.
 * RefreshView rebuilds everything from the weapon and chooses between these two modes through
 * m_isAdanced, which then steers the level text, the slots, the cost and the button. While feeding
 * goes on, MagicWeaponForgeLogic's window is updated piecemeal through SetProgressBar,
 * UpdateGoodsItem, TweenPlayForItem and PlayEffect. These rely on the row and level left by
 * RefreshView, so it must have run first. ClickBottomBtn checks the conditions of the current mode
 * before it passes the request on.
 */
#include "magic/bag/UIMagicStrengthView.h"

#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Tween.h"
#include "items/rewards/PartRewardItem.h"
#include "magic/MagicCells.h"
#include "magic/MagicCfgHelper.h"
#include "magic/MagicDataMgr.h"
#include "magic/MagicUtil.h"
#include "magic/bag/MagicSkillRows.h"
#include "magic/bag/MagicStrengthItem.h"
#include "magic/bag/MagicWeaponForgeLogic.h"
#include "net/DataSynHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/ItemEvents.h"
#include "playerdata/PlayerEvents.h"
#include "playerdata/UserHolders.h"
#include "playerdata/tagPlayerData.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/items/ItemCfg.h"
#include "tables/role/SkillCfg.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Numbers.h"

#include <algorithm>
#include <fmt/format.h>

COMPONENT_TYPE(UIMagicStrengthView) {}

namespace
{

constexpr engine::Color Orange{0.96875f, 0.43359375f, 0, 1};
constexpr engine::Color Red{1, 0, 0, 1};

std::string TextOfKey(const char* key)
{
    return ChineseCfgHelper::Instance().GetString(key);
}

// RefreshView, ShowLevel and PlayEffect all ask for the cell by the same name under the same
// parent, so they work on one cell instead of stacking new ones.
PartRewardItem* WeaponCellIn(engine::SceneObject& parent)
{
    return MagicCells::GetOrMake(parent, "Weapon", PartRewardItem::GetPartItemTemplate(), UIMagicStrengthView::Id)
        .GetOrAdd<PartRewardItem>();
}

} // namespace

void UIMagicStrengthView::InitViewProperty()
{
    SetNormalViewProperty();
    Property().showMode = UIViewShowMode::NeedBackgroundView;
    Property().colliderMode = UIViewColliderMode::WithBg;
}

void UIMagicStrengthView::OnBindViewElements()
{
    OnClick("offset/ButtonTuichu", [this] { Close(); });
    OnClick("offset/Zidongqianghua", [this] { ClickBottomBtn(); });
    Find<ProgressBar>("offset/Zuoce/Wupinxinxi/propressBar")->foreground =
        Find<Sprite>("offset/Zuoce/Wupinxinxi/propressBar/Sprite");
    // The template has to contain Wupin0 to Wupin3, one object for each place in the array.
    for (size_t i = 0; i < m_goodItems.size(); ++i)
    {
        m_goodItems[i] = Find("offset/Youce/Gride/Wupin" + std::to_string(i))->GetOrAdd<MagicStrengthItem>();
    }
}

void UIMagicStrengthView::OnShowView()
{
    // Both effects are switched off first, since an earlier visit may have left them visible.
    Find("offset/fx_shanguang")->SetActive(false);
    Find("offset/Zuoce/Wupinxinxi/propressBar/Up")->SetActive(false);
    // Without a visit there is no weapon to draw, so nothing is registered either.
    if (!MagicWeaponForgeLogic::Instance().BeginVisit())
    {
        return;
    }
    // This comes before the registrations because it sets m_magicCfg, which ShowMoney dereferences
    // when the money is synced.
    RefreshView(MagicWeaponForgeLogic::Instance().SelectTagItem());
    for (const EventName event : {EventName(ItemEventType::SYN_ITEM), EventName(PlayerUpdateEvents::MagicUpdate)})
    {
        untilHidden += UIEventMgr::Register(event, [] { MagicWeaponForgeLogic::Instance().UpdateViewWhenDataSyn(); });
    }
    // A change of money affects only the cost line and its colour, so the rest is not redrawn.
    untilHidden += DataSynHelper::WhenSynced<MajorDataHolder>([this] { ShowMoney(); });
}

void UIMagicStrengthView::OnHideView()
{
    MagicWeaponForgeLogic::Instance().CloseHandler();
}

void UIMagicStrengthView::RefreshView(const std::shared_ptr<tagItemData>& weapon)
{
    m_magicCfg = MagicUtil::RowOf(weapon);
    const MagicDisplayData shown = MagicDataMgr::ParseTagItemData(*weapon);
    // With an uplevel of 20, a weapon of level 20 is ready and one of level 19 is not. An uplevel
    // below 1 means that there is no advance, whatever the level. The flag must be set before
    // ShowLevel and the calls after it, which read it.
    m_isAdanced = m_magicCfg->uplevel >= 1 && shown.level >= m_magicCfg->uplevel;
    PartRewardItem* const cell = WeaponCellIn(*Find("offset/Zuoce/Wupinxinxi/Wupin"));
    cell->SetData(weapon, false, false, false, false);
    cell->SetStateShow(false);
    cell->SetLvEffect(false);
    Find<Label>("offset/Zuoce/Wupinxinxi/Wupin/Mingcheng")->SetText(shown.name);
    const MagicUtil::Skill skill = MagicUtil::GetActiveSkill(*m_magicCfg, shown.level);
    Find<Label>("offset/Zuoce/Wupinxinxi/Miaoshu")->SetText(skill ? skill->desc : "");
    ShowLevel(shown.level);
    ShowSkills(shown.level);
    ShowBar(shown.expShare, m_isAdanced ? Text(TextKey::ReadyToAdvance) : shown.expText);
    // Either branch fills the slots and also sets m_hasGoods, which ClickBottomBtn tests later.
    m_isAdanced ? updateAdvanced(*weapon) : updateStrength();
    updateBtnDesc();
}

// --- the weapon

void UIMagicStrengthView::ShowLevel(int32_t level)
{
    m_currentLv = level;
    // On the way to an uplevel of 20 the label reads "12/20"; once there, or without an uplevel,
    // it shows the level alone.
    const bool isOnItsWay = !m_isAdanced && m_magicCfg->uplevel >= 1;
    Find<Label>("offset/Zuoce/Wupinxinxi/Wupin/Zhuangtai/Label")
        ->SetText(isOnItsWay ? fmt::format("{}/{}", level, m_magicCfg->uplevel) : std::to_string(level));
    Find<Label>("offset/Zuoce/Wupinxinxi/Lv/labelLv")->SetText("lv." + std::to_string(level));
    WeaponCellIn(*Find("offset/Zuoce/Wupinxinxi/Wupin"))->SetMagicLevel(std::to_string(level));
}

void UIMagicStrengthView::ShowBar(float share, const std::string& text) const
{
    Find<ProgressBar>("offset/Zuoce/Wupinxinxi/propressBar")->SetValue(share);
    // A full bar gets a sprite of its own, so the sprite has to be set again each time the share
    // changes.
    Find<Sprite>("offset/Zuoce/Wupinxinxi/propressBar/Sprite")
        ->SetSpriteName(share >= 1 ? "ect_blood_BOSS_bar_02" : "ect_blood_BOSS_bar_01");
    Find<Label>("offset/Zuoce/Wupinxinxi/propressBar/Shuzhi")->SetText(text);
}

void UIMagicStrengthView::ShowSkills(int32_t level) const
{
    constexpr MagicSkillRows::Places Places{.first = {-70, 75}, .height = 40};
    MagicSkillRows::ShowAll(*Find("offset/Zuoce/Wupinxinxi/Container"), *m_magicCfg, level, Places);
}

// Shows one step of the feeding without reading the weapon again. Experience beyond the need is
// cut off: 130 of 100 is shown as "100/100" with a share of 1. A need of zero gives an empty bar
// and avoids the division.
void UIMagicStrengthView::SetProgressBar(int32_t current, int32_t next, int32_t level)
{
    const int32_t shown = std::min(current, next);
    const float share = next > 0 ? static_cast<float>(shown) / static_cast<float>(next) : 0;
    ShowBar(share, fmt::format("{}/{}", shown, next));
    // The comparison needs the old level, so it stands before ShowLevel, which overwrites
    // m_currentLv. Skills are redrawn only after a rise.
    if (m_currentLv < level)
    {
        ShowSkills(level);
    }
    // Once set, the flag stays set through further steps until RefreshView works it out anew. Here
    // it takes a full bar as well as the level: at uplevel 20, level 20 with 100 of 100 sets it,
    // 60 of 100 does not.
    m_isAdanced = m_magicCfg->uplevel >= 1 && (m_isAdanced || (current >= next && m_magicCfg->uplevel == level));
    ShowLevel(level);
    updateBtnDesc();
    SceneObject* const flash = Find("offset/fx_shanguang");
    // The flash is stretched to the filled part of the bar, so a share of 0.4 gives 0.4 of its
    // width.
    flash->SetLocalScale({share, 1, 1});
    Flash(flash);
}

void UIMagicStrengthView::PlayEffect()
{
    SceneObject* const mark = Find("offset/Zuoce/Wupinxinxi/propressBar/Up");
    mark->SetActive(true);
    UITweenerExtension::playTween(UIUtility::Find<TweenPosition>(*mark, ""));
    UITweenerExtension::playTween(UIUtility::Find<TweenAlpha>(*mark, ""));
    Flash(UIUtility::Find(*WeaponCellIn(*Find("offset/Zuoce/Wupinxinxi/Wupin"))->Owner(), "fx_Hero_ExpItem_LevelUp"));
}

void UIMagicStrengthView::Flash(SceneObject* object)
{
    constexpr float Seconds = 0.3f;
    object->SetActive(true);
    // The object may be destroyed before the delay is over, so the callback holds a Ref and tests
    // it.
    CallLater(Seconds,
              [object = engine::Ref(object)]
              {
                  if (object)
                  {
                      object->SetActive(false);
                  }
              });
}

// --- the materials

void UIMagicStrengthView::updateStrength()
{
    // One held material is enough for m_hasGoods here, whereas an advance needs the full amounts.
    const auto held = MagicCfgHelper::GetTrainItemDataList(m_magicCfg->id);
    const auto items = MagicCfgHelper::getListFromStr(m_magicCfg->trainItemId, ',');
    m_hasGoods = !held.empty();
    for (size_t i = 0; i < m_goodItems.size(); ++i)
    {
        // Slots follow the configured list, not the bag: three configured items fill slots 0 to 2
        // and hide slot 3. An item that the player lacks still gets its slot, with a null stack.
        m_goodItems[i]->Owner()->SetActive(i < items.size());
        if (i < items.size())
        {
            const auto own = std::ranges::find(held, items[i], &tagItemData::modelId);
            m_goodItems[i]->UpdateItemToEnhance(items[i], own == held.end() ? nullptr : *own);
        }
    }
}

void UIMagicStrengthView::updateAdvanced(const tagItemData& weapon)
{
    const MagicUtil::Costs costs = MagicUtil::GetItemsByString(m_magicCfg->goods);
    // An empty cost list counts as not having the goods. Otherwise the loop clears the flag at the
    // first shortage: needing 3 and 5 while holding 3 and 4 ends in false.
    m_hasGoods = !costs.empty();
    for (size_t i = 0; i < m_goodItems.size(); ++i)
    {
        m_goodItems[i]->Owner()->SetActive(i < costs.size());
        if (i < costs.size())
        {
            const int64_t held = MagicUtil::GetMaterialCountOwner(costs[i].itemID, weapon);
            m_goodItems[i]->UpdateItemToUpgrade(costs[i].itemID, held, costs[i].itemNum);
            m_hasGoods = m_hasGoods && held >= costs[i].itemNum;
        }
    }
}

MagicStrengthItem* UIMagicStrengthView::ItemOf(int32_t modelId) const
{
    // Here a slot is sought by an object name equal to the model id, not by the number used when
    // binding. Both callers skip a null result.
    return Find("offset/Youce/Gride")->Get<MagicStrengthItem>(std::to_string(modelId));
}

void UIMagicStrengthView::UpdateGoodsItem(int32_t modelId, int32_t count) const
{
    if (const auto* const item = ItemOf(modelId))
    {
        item->SetCount(count);
    }
}

void UIMagicStrengthView::TweenPlayForItem(int32_t modelId, int32_t critical) const
{
    if (const auto* const item = ItemOf(modelId))
    {
        item->TweenPlay(critical);
    }
}

// --- the button and what it costs

void UIMagicStrengthView::ShowMoney() const
{
    auto* const label = Find<Label>("offset/Youce/Yijiesuo");
    const int32_t currency = m_magicCfg->upMagicMoneyType;
    // Feeding shows a prompt instead of a price, so it counts as affordable. For an advance that
    // costs 500, holding 400 turns the number red.
    const bool isEnough = !m_isAdanced || MagicUtil::GetCostCountOwner(currency) >= m_magicCfg->upMagicCost;
    label->SetColor(isEnough ? Orange : Red);
    label->SetText(m_isAdanced ? std::to_string(m_magicCfg->upMagicCost) : Text(TextKey::ChooseMaterials));
    if (m_isAdanced)
    {
        GameUtil::LoadItemIcon(Find<Picture>("offset/Youce/Sprite"), std::to_string(currency));
    }
}

void UIMagicStrengthView::updateBtnDesc() const
{
    Find("offset/Youce/Sprite")->SetActive(m_isAdanced);
    Find<Label>("offset/Zidongqianghua/Label")->SetText(Text(m_isAdanced ? TextKey::Advance : TextKey::Strengthen));
    ShowMoney();
    const char* const tip = m_isAdanced ? "MAGIC_STRENGTH_TIP" : "MAGIC_ADVANCE_TIP";
    // The tip needs both a level at which to advance and a nonzero upMagic; otherwise the label is
    // blanked.
    const bool canAdvance = m_magicCfg->uplevel > 0 && ParseInt(m_magicCfg->upMagic) != 0;
    Find<Label>("offset/Zuoce/Wupinxinxi/Wupin/LabelTip")->SetText(canAdvance ? TextOfKey(tip) : "");
}

void UIMagicStrengthView::ClickBottomBtn() const
{
    const int32_t roleLevel = GameData::MainRole()->Level();
    if (m_isAdanced)
    {
        const auto currency = static_cast<eSpecialItemId>(m_magicCfg->upMagicMoneyType);
        // A true result ends the click, so the currency is dealt with before level and materials.
        if (GameUtil::checkEnoughByType(currency, m_magicCfg->upMagicCost))
        {
            return;
        }
        // A weapon may advance at the player's own level: 30 against 30 passes, 31 against 30 is
        // refused. A low level is reported ahead of missing materials.
        if (roleLevel < m_currentLv || !m_hasGoods)
        {
            return UIMsgTips::Show(roleLevel < m_currentLv ? TextKey::LevelTooLow : TextKey::AdvancingNeedsMaterials);
        }
    }
    else if (!m_hasGoods || m_currentLv >= roleLevel)
    {
        UIMsgTips::Show(TextOfKey(m_hasGoods ? "MAGIC_MAX_EXP" : "MAGIC_NO_ITEM"));
        return;
    }
    MagicWeaponForgeLogic::Instance().OnAutoStrengthHandler(m_isAdanced);
}
