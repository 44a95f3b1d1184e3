/*
 * Shows the exchange window: the rate, both souls with the owned counts, the picked number and the
 * buttons. It keeps no numbers itself; a click goes to CommonSoulLogic, whose events make the
 * window read the logic and the bag again. After a successful exchange the effects play first, and
 * the new counts appear a second later.
 */
#include "growth/souls/CommonSoulView.h"

#include "core/UIEventMgr.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "growth/souls/CommonSoulLogic.h"
#include "items/widgets/PartItemIcon.h"
#include "playerdata/GameData.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/CommonTipsLogic.h"
#include "ui/GameUtil.h"
#include "util/CodeText.h"
#include "util/Format.h"

COMPONENT_TYPE(CommonSoulView) {}

namespace
{

// Colour marks handed to FormatText as arguments, so the text decides where each colour starts.
constexpr const char* GreenMark = "[25ae00]";
constexpr const char* OrangeMark = "[ff7200]";

} // namespace

void CommonSoulView::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
    OnClick("offset/ChangeNum/BtnReduce", [] { CommonSoulLogic::Instance().ClickMinus(); });
    OnClick("offset/ChangeNum/BtnAdd", [] { CommonSoulLogic::Instance().ClickAdd(); });
    OnClick("offset/ChangeNum/BtnMax", [] { CommonSoulLogic::Instance().ClickMax(); });
    OnClick("offset/BtnConversion", [] { CommonSoulLogic::Instance().ClickChange(); });
    partSoul = PartItemIcon::GetItemIcon(Find("offset/Stone"), true, false);
    partHero = PartItemIcon::GetItemIcon(Find("offset/Hero"), true, false);
}

void CommonSoulView::OnShowView()
{
    untilHidden += UIEventMgr::Register(CommonSoulEvents::UpdateView, [this] { UpdateView(); });
    untilHidden += UIEventMgr::Register(CommonSoulEvents::UpdateCount, [this] { SetChoiceCount(); });
    untilHidden += UIEventMgr::Register(CommonSoulEvents::ExchangeSucc, [this] { ExhangeSuccEffect(); });
    // ExhangeSuccEffect leaves this object active, so it is switched off before the window shows
    // again.
    Find("offset/Background/fx_ui_liuguang")->SetActive(false);
    // Must come after the registrations, since the window's own listener for this event fills it
    // for the first time.
    UIEventMgr::Raise(CommonSoulEvents::UpdateView);
}

void CommonSoulView::OnHideView()
{
    // The delayed steps of the effect must not touch a window that is hidden.
    CancelAllCalls();
    CommonSoulLogic::Instance().ResetNum();
}

void CommonSoulView::UpdateView() const
{
    const int32_t stone = CommonSoulLogic::Instance().HeroSoulId();
    const auto row = ItemCfgHelper::GetConfig(stone);
    Find<Label>("offset/Background/Label")
        ->SetText(FormatText(Text(TextKey::CommonSoulRate), GreenMark, ExchangeRateHelper::GetExchangeRate(stone),
                             OrangeMark, row ? row->name : std::string()));
    ShowSoul(*partSoul, CommonSoulLogic::CommonSoulId);
    ShowSoul(*partHero, stone);
    SetChoiceCount();
}

void CommonSoulView::ShowSoul(PartItemIcon& icon, int32_t item) const
{
    // The icon gets a count of 0, as the owned number stands in the name line instead.
    icon.SetData(item, 0);
    icon.NameActive(true);
    icon.SetNameTxt(FormatText(Text(TextKey::CommonSoulsOwned), OrangeMark, GreenMark,
                               GameData::Instance().GetItemCountByModelId(item)));
    CommonTipsLogic::ShowCommonTipsView(icon.Owner(), std::to_string(item), true);
}

void CommonSoulView::SetChoiceCount() const
{
    const int32_t count = CommonSoulLogic::Instance().ChoiceNum();
    Find<Label>("offset/ChangeNum/num")->SetText(std::to_string(count));
    GameUtil::GrayBtn(Find<Button>("offset/BtnConversion"), count == 0);
}

void CommonSoulView::ExhangeSuccEffect()
{
    constexpr float SecondsToHero = 0.5f;
    constexpr float SecondsToCounts = 1;
    partSoul->PlayEffectZuo();
    // Switching it off and on again restarts the effect if it is still active from the exchange
    // before.
    Find("offset/Background/fx_ui_liuguang")->SetActive(false);
    Find("offset/Background/fx_ui_liuguang")->SetActive(true);
    // The universal soul flashes at once, the hero's stone after half a second, and the numbers
    // change after one second.
    CallLater(SecondsToHero, [this] { partHero->PlayEffectZuo(); });
    CallLater(SecondsToCounts, [this] { UpdateView(); });
}
