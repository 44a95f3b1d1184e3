/*
 * Sells inspirations against the world boss, one offer for coins and one for gold. The offers are
 * filled from the table when the elements are bound, while the count and the bonus come from
 * WBUserDataHolder each time the window is shown. A purchase passes the checks of the money, goes
 * to the server, and refreshes the window on the reply.
 */
#include "worldboss/WBInspireView.h"

#include "core/GameDebug.h"
#include "core/ScriptOverride.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/WorldBoss/WorldBoss.pb.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "worldboss/NetMsg_WorldBoss.h"
#include "worldboss/WBDataHolder.h"
#include "worldboss/WBTables.h"

#include <algorithm>

COMPONENT_TYPE(WBInspireView) {}

void WBInspireLogic::Show()
{
    SCRIPT_OVERRIDE("WBInspireLogic", "Show");
    UIManager::Instance().ShowView<WBInspireView>();
}

void WBInspireLogic::BuyBuff(eSpecialItemId currency, const std::function<void()>& onBought)
{
    const auto rows = WBBuyBuffCfgHelper::Instance().GetAllCfg();
    // The table should hold one row for each currency: this takes the first match, while BindOffer
    // lets the last one stand on the screen.
    const auto offer = std::ranges::find(rows, currency, [](const auto& row) { return row->costType; });
    if (offer == rows.end())
    {
        GameDebug::LogError(FormatText("无法找到类型为{0}的世界boss buff配置！", EnumName(currency)));
        return;
    }
    const int32_t price = (*offer)->costCount;
    // Gold is tested ahead of the general check so that the question to the player can speak of
    // the inspiration.
    if (currency == eSpecialItemId::Gold && GameData::MainRole()->Gold() < price)
    {
        return GameUtil::ShowBuyTipByType(currency, Text(TextKey::AskToChargeForBuff));
    }
    // A true result ends the purchase; the request goes out only after false.
    if (GameUtil::checkEnoughByType(currency, price))
    {
        return;
    }
    WorldBoss::CommonReqMsg request = NetMsg_WorldBoss::GetCommonReqMsg(WorldBoss::BuyBuff);
    request.mutable_buybuffparam()->set_cfgid((*offer)->id);
    NetMsg_WorldBoss::Send(request, [onBought](const auto&) { onBought(); });
}

void WBInspireView::OnBindViewElements()
{
    OnClick("offset/CloseBtn", [this] { Close(); });
    BindOffer("offset/Coin/", eSpecialItemId::Coin);
    BindOffer("offset/Gold/", eSpecialItemId::Gold);
}

void WBInspireView::BindOffer(const std::string& path, eSpecialItemId currency)
{
    constexpr int32_t PerCent = 100;

    OnClick(path + "Buy",
            [this, currency]
            {
                WBInspireLogic::BuyBuff(currency,
                                        [view = Ref<WBInspireView>(this)]
                                        {
                                            // The reply may come when the window is already gone,
                                            // so the reference is tested before use.
                                            if (view)
                                            {
                                                view->UpdataView();
                                            }
                                        });
            });
    for (const auto& row : WBBuyBuffCfgHelper::Instance().GetAllCfg())
    {
        if (row->costType == currency)
        {
            // Whole division drops the fraction: 1000 shows as +10%, and 1250 as +12%, although
            // GetBuffValue would count 12.5.
            Find<Label>(path + "number")->SetText("+" + std::to_string(row->buffValue / PerCent) + "%");
            Find<Label>(path + "Spend/number")->SetText(std::to_string(row->costCount));
            Find<Sprite>(path + "icon")->SetSpriteName(row->bgIcon);
        }
    }
}

void WBInspireView::UpdataView() const
{
    const auto known = WBUserDataHolder::Instance().Get();
    // Without a record the player counts as having bought nothing, so all inspirations are left.
    const WBUserData user = known ? *known : WBUserData();
    const int32_t most = WBSettingCfgHelper::Settings().buyBuffLimit;
    // Held at zero in case more were bought than the limit now allows: 10 less 12 gives 0, not -2.
    const int32_t left = std::max(most - user.GetBuyCount(), 0);
    Find<Label>("offset/BuffLabel")->SetText(FormatText(Text(TextKey::InspiredAttack), user.GetBuffValue()));
    Find<Label>("offset/InspireLabel")
        ->SetText(FormatText(Text(left < 1 ? TextKey::NoInspirationsLeft : TextKey::InspirationsLeft), left, most));
}
