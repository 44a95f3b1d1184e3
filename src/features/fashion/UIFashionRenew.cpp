/*
 * Lists the payment plans of the currently selected fashion, keeps one cell marked as chosen and
 * reports its plan through BuyRenewBtnClick. Each data update rewrites the texts for buying or
 * renewing and then refills the cells; a click, or the automatic pick of the first plan, goes
 * through BuyRenewBtnClickHandler, which moves the mark. lastPart is the shared state: it
 * remembers the cell, not the plan, and is cleared on hiding so that the next opening picks
 * afresh.
 */
#include "fashion/UIFashionRenew.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "fashion/FashionTexts.h"
#include "functional/AsynUITask.h"
#include "protocol/FashionService/FashionService.pb.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/fashion/FashionTables.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/Format.h"
#include "util/TextKey.h"

using UIUtility::Find;

COMPONENT_TYPE(UIFashionRenew) {}
COMPONENT_TYPE(PartFashionRenew) {}

void UIFashionRenew::InitReactiveEvents()
{
    OnClose = Clicks("offset/CloseBtn");
    OnconfirmBtnClick = Clicks("offset/Sure");
    OncancelBtnClick = Clicks("offset/Cancel");
    BuyRenewBtnClick = {};
}

void UIFashionRenew::UpdateDataAndUI(const std::shared_ptr<FashionMgr::FashionData>& data)
{
    const auto fashion = data->GetCurSelectFashion();
    // Runs even without a selected fashion, which then counts as no pet.
    UpdateTexts(data->buyRenewState, fashion && fashion->type == FashionService::Pet);
    if (fashion)
    {
        // The hint shows only while a suit is being bought, not when one is renewed.
        Find("offset/UnlockTipGO")
            ->SetActive(data->buyRenewState == BuyRenewEmun::Buy && fashion->type == FashionService::Suit);
        UpdatePlans(data->GetBuyRenewSet(), *fashion);
    }
}

void UIFashionRenew::UpdateTexts(BuyRenewEmun state, bool isPet) const
{
    constexpr float SpacingOfTwoCharacters = 15;
    const auto write = [this](const std::string& title, const std::string& confirm, float spacing)
    {
        Find<Label>("offset/Title/Label")->SetText(title);
        auto* const label = Find<Label>("offset/Sure/Label");
        label->SetText(confirm);
        label->SetSpacing(spacing, label->SpacingY());
    };
    // Any other state leaves the texts as they were. Renewing spaces the confirm label by 15;
    // buying must set 0 again, as the same label serves both.
    if (state == BuyRenewEmun::Renew)
    {
        write(FashionTexts::Get("Fashion_Renew_Title", TextKey::RenewFashion),
              FashionTexts::Get("Confirm_Btn_Normal", TextKey::Confirm), SpacingOfTwoCharacters);
    }
    else if (state == BuyRenewEmun::Buy)
    {
        write(FashionTexts::Get("Fashion_Buy_Title", TextKey::BuyFashion),
              isPet ? FashionTexts::Get("Fashion_BuyRelease_Confirm", TextKey::BuyAndCallOut)
                    : FashionTexts::Get("Fashion_BuyWear_Confirm", TextKey::BuyAndPutOn),
              0);
    }
}

void UIFashionRenew::UpdatePlans(const std::vector<FashionMgr::PayPlan>& plans, const FashionItem& fashion)
{
    auto* const grid = Find<Grid>("offset/ScrollView/Grid");
    UITableExtension::UpdateContainer<PartFashionRenew>(
        grid, plans, UIPoolManager::Instance().GetUITemplate(PartFashionRenew::Template, Id),
        [&](const FashionMgr::PayPlan& plan, PartFashionRenew& cell)
        {
            cell.UpdateWithCfg(*plan, fashion);
            // Cells are compared by address, so the mark stays on the same cell when an update
            // gives it a new plan.
            cell.SetSelect(&cell == lastPart.Get());
            // plan is captured by value, so a later click doesn't depend on the list passed to
            // this update.
            cell.SetCallback([this, plan, &cell] { BuyRenewBtnClickHandler(plan, cell); });
            if (&cell == lastPart.Get())
            {
                BuyRenewBtnClick.Fire(plan); // its price may have changed
            }
        },
        true);
    // Only a fill with no cell chosen and at least one plan goes on to the automatic choice;
    // front() and Child(0) below need that plan.
    if (lastPart || plans.empty())
    {
        return;
    }
    // Not before the controller hears of it.
    MultiTasks::AsynUITask::Run(
        this,
        [this, plan = plans.front(), cell = Ref(grid->Owner()->Child(0)->Get<PartFashionRenew>())]
        {
            // Checked again because the task runs later: by then the cell may be gone, the player
            // may have chosen, or the window may be hidden.
            if (cell && !lastPart && IsOnShowing())
            {
                BuyRenewBtnClickHandler(plan, *cell);
            }
        });
}

void UIFashionRenew::BuyRenewBtnClickHandler(const FashionMgr::PayPlan& plan, PartFashionRenew& cell)
{
    // The old mark goes first, so clicking the chosen cell again leaves it marked.
    if (lastPart)
    {
        lastPart->SetSelect(false);
    }
    cell.SetSelect(true);
    lastPart = &cell;
    BuyRenewBtnClick.Fire(plan);
}

void UIFashionRenew::BeforeHideView()
{
    if (lastPart)
    {
        lastPart->SetSelect(false);
    }
    lastPart = nullptr;
}

// --- a plan

void PartFashionRenew::UpdateWithCfg(const FashionService::PayCfg& plan, const FashionItem& fashion)
{
    using engine::Label;
    using engine::Sprite;
    engine::SceneObject& cell = *Owner();
    Find<Label>(cell, "Label")
        ->SetText(FormatText(ChineseCfgHelper::Instance().GetString("FASHION_PAY_STR"), plan.day()));
    Find<Label>(cell, "Diamond/Label")->SetText(std::to_string(plan.payment()));
    GameUtil::LoadItemIcon(Find<engine::Picture>(cell, "Diamond/Sprite"), std::to_string(plan.cointype()));
    if (const auto& row = fashion.cfg())
    {
        UITextureExtension::LoadTexture(Find<engine::Picture>(cell, "bg/Texture"), row->GetMainRoleFashionIcon());
        Find<Sprite>(cell, "bg/Outline")->SetSpriteName(SpriteUtil::GetGoodsQuality(row->rank));
    }
}

void PartFashionRenew::SetCallback(std::function<void()> onClick)
{
    // An empty callback leaves the earlier click handler in place.
    if (onClick)
    {
        UIUtility::SetClick(*Owner(), "bg", std::move(onClick));
    }
}

void PartFashionRenew::SetSelect(bool isSelected)
{
    Find(*Owner(), "bg/SelectIcon")->SetActive(isSelected);
}
