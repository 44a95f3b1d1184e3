/*
 * Fills the first-charge pop-up from the configuration row that FirstChargeLogic supplies.
 * InitUIView sets the pictures, while each showing fills the reward icons and brings the button up
 * to date. Charge events repeat only the button's part. Every step fetches the row anew, so the
 * view keeps no copy of it.
 */
#include "vip/FirstChargeView.h"

#include "core/UIEventMgr.h"
#include "engine/base/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "startup/charge/BaseChargeHandler.h"
#include "ui/GameUtil.h"
#include "util/CodeText.h"
#include "vip/ComGiftCfg.h"
#include "vip/FirstChargeLogic.h"
#include "vip/GiftIcons.h"

COMPONENT_TYPE(FirstChargeView) {}

void FirstChargeView::InitUIView()
{
    if (const auto row = FirstChargeLogic::GetCfg())
    {
        GameUtil::SetTextureAndAlphaMask(Find<Picture>("offset/BG"), row->pic03);
        GameUtil::SetSpriteName(Find<Sprite>("offset/Zt_1"), row->pic04, false);
        GameUtil::SetSpriteName(Find<Sprite>("offset/Zt_2"), row->pic05, false);
        GameUtil::SetSpriteName(Find<Sprite>("offset/Zt_3"), row->pic06, false);
    }
}

void FirstChargeView::OnShowView()
{
    for (const ChargeEvent event : {ChargeEvent::DoCharge, ChargeEvent::ChargeInfoSyn})
    {
        // The handler captures this, so its registration goes into untilHidden instead of being
        // dropped at the end of the loop.
        untilHidden += UIEventMgr::Register(event, [this] { UpdateView(); });
    }
    InitRewards();
    UpdateView();
}

void FirstChargeView::OnHideView()
{
    GameUtil::DeleteAllChildrenToCommonPool(Find("offset/Table"));
}

void FirstChargeView::InitRewards() const
{
    const auto row = FirstChargeLogic::GetCfg();
    const std::string gift = row ? row->reward : std::string();
    // The gift is looked up before any icon is made: for an id without a gift the error is logged
    // and the table stays as it is.
    if (!ComGiftCfgHelper::Instance().GetCfg(gift))
    {
        return engine::Log::Error("礼包配置错误,ID:{}", gift);
    }
    ShowGiftIcons(*Find<Table>("offset/Table"), gift);
}

void FirstChargeView::UpdateView() const
{
    const auto row = FirstChargeLogic::GetCfg();
    const auto data = FirstChargeLogic::GetViewData();
    // The row brings the pictures and the data brings the status, so without both the button keeps
    // its present look until the next call.
    if (!row || !data)
    {
        return;
    }
    auto* const button = Find<Button>("offset/BtnRecharge");
    auto* const label = Find<Label>("offset/BtnRecharge/Label");
    switch (data->ChargeStatus())
    {
    case FirstChargeStatus::NotCharge:
        button->SetSprite(engine::ButtonState::Normal, row->pic01);
        return label->SetText(Text(TextKey::Charge));
    case FirstChargeStatus::NotGainReward:
        button->SetSprite(engine::ButtonState::Normal, row->pic02);
        return label->SetText(Text(TextKey::Take));
    case FirstChargeStatus::RewardGained:
        // Only the text changes here. A button that went from NotGainReward to RewardGained in one
        // showing still has the picture pic02.
        return label->SetText(Text(TextKey::AlreadyTaken));
    }
}
