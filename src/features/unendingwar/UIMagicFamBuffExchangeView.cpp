/*
 * Shows up to three buffs with their prices, and the stars left to spend. On opening, the logic
 * fills its data first and UpdataView then draws from it; later refreshes call UpdataView alone. A
 * press on a card's button hands the id it was last given to
 * UIMagicFamBuffExchangeLogic::Exchange, and the card changes when the logic refreshes the view.
 */
#include "unendingwar/UIMagicFamBuffExchangeView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Tween.h"
#include "tables/CellParsers.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "unendingwar/UIMagicFamBuffExchangeLogic.h"
#include "unendingwar/UnendingWarTables.h"
#include "util/CodeText.h"

#include <ranges>

using UIUtility::Find;
using UIUtility::SetText;

COMPONENT_TYPE(MagicFamBuffExchangeItem) {}
COMPONENT_TYPE(UIMagicFamBuffExchangeView) {}

/// From this size to its own.
static void ScaleFrom(engine::SceneObject& object, float scale, float seconds)
{
    // The tween ends at scale 1 whatever the size was before, so running it again starts over
    // instead of adding up.
    object.SetLocalScale(engine::Vec3(scale));
    engine::TweenScale::Begin(object, seconds, engine::Vec3(1));
}

// --- a buff

void MagicFamBuffExchangeItem::OnWake()
{
    // The id is read at the press, not here, so the one handler still fits after show has given
    // the card another buff.
    UIUtility::SetClick(*Owner(), "BtnBuy", [this] { UIMagicFamBuffExchangeLogic::Exchange(m_buffId); });
}

void MagicFamBuffExchangeItem::show(int32_t buffId)
{
    m_buffId = buffId;
    const auto buff = BuffBounsCfgHelper::Instance().GetCfg(std::to_string(buffId));
    if (!buff)
    {
        return;
    }
    // Of "攻击+15%" the card shows "15%"; a text without a plus is shown whole.
    const auto bonus = SplitCell(buff->buffDec, '+');
    SetText(*Owner(), "atlas/number", bonus.size() > 1 ? std::string(bonus[1]) : buff->buffDec);
    GameUtil::SetSpriteName(Find<engine::Sprite>(*Owner(), "Label"), buff->nameIcon, true);
    SetText(*Owner(), "attribute", buff->desc);
    SetText(*Owner(), "spend/number", std::to_string(buff->cost));
    GameUtil::LoadHeadIcon(Find<engine::Picture>(*Owner(), "atlas/icon"), buff->icon);
}

void MagicFamBuffExchangeItem::updateState(bool canExchange, bool isLatest) const
{
    constexpr float DropsFrom = 3;
    constexpr float Seconds = 0.3f;

    engine::SceneObject* const mark = Find(*Owner(), "HasExchange");
    mark->SetActive(!canExchange);
    SetText(*Owner(), "BtnBuy/Label", Text(canExchange ? TextKey::Exchange : TextKey::AlreadyExchanged));
    GameUtil::DisableButton(Find<engine::Button>(*Owner(), "BtnBuy"), !canExchange);
    // Being the latest isn't enough, since that id is already set when the player asks. The mark
    // falls once the buff is no longer on offer, from three times its size within 0.3 seconds.
    if (!canExchange && isLatest)
    {
        ScaleFrom(*mark, DropsFrom, Seconds);
    }
}

// --- all

void UIMagicFamBuffExchangeView::InitViewProperty()
{
    SetNormalViewProperty();
    Property().colliderMode = UIViewColliderMode::WithBg;
    Property().showMode = UIViewShowMode::NeedBackgroundView;
    // A press handled here does nothing. The close button leads to Hide, which deals with what is
    // still on offer.
    Property().colliderEvent = [] {};
}

void UIMagicFamBuffExchangeView::OnBindViewElements()
{
    OnClick("offset/CloseBtn", UIMagicFamBuffExchangeLogic::Hide);
}

void UIMagicFamBuffExchangeView::OnShowView()
{
    constexpr float GrowsFrom = 0.1f;
    constexpr float Seconds = 0.2f;

    // Has to come before UpdataView, which would otherwise draw the data of the last opening.
    UIMagicFamBuffExchangeLogic::InitClickEvent(*this);
    UpdataView();
    ScaleFrom(*Find("offset"), GrowsFrom, Seconds); // the mask behind it is there at once
}

void UIMagicFamBuffExchangeView::UpdataView() const
{
    constexpr const char* Item = "Assets/Prefab/UI/MainCity/MagicFam/Part_BuffExchangeItem.prefab";
    constexpr size_t Places = 3;

    const UIMagicFamBuffExchangeViewData& data = UIMagicFamBuffExchangeLogic::Instance().GetCurrentViewData();
    const auto fill = [&data](int32_t buffId, MagicFamBuffExchangeItem& item, int32_t i)
    {
        item.Owner()->SetName("Part_BuffExchangeItem_" + std::to_string(i));
        item.show(buffId);
        // The index fits the flags because the cut to three places drops buffs from the end only;
        // the first card still belongs to the first flag.
        item.updateState(data.selectable[i], buffId == data.lateExchangeBuffId);
    };
    UITableExtension::UpdateContainer<MagicFamBuffExchangeItem>(
        Find<Grid>("offset/Table"), data.buffIds | std::views::take(Places),
        UIPoolManager::Instance().GetUITemplate(Item, Id), fill, true);
    Find<Label>("offset/Spare/number")->SetText(std::to_string(data.starNum));
}
