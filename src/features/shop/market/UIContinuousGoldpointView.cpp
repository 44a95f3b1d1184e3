/*
 * Shows the offer's count, price and coins, and passes both buttons on to
 * UIContinuousGoldpointLogic, which closes the window either way.
 */
#include "shop/market/UIContinuousGoldpointView.h"

#include "engine/ui/Label.h"
#include "protocol/MainService/MainService.pb.h"
#include "shop/market/UIContinuousGoldpointLogic.h"

COMPONENT_TYPE(UIContinuousGoldpointView) {}

void UIContinuousGoldpointView::OnBindViewElements()
{
    OnClick("offset/LeftButton", UIContinuousGoldpointLogic::Hide);
    OnClick("offset/RightButton", UIContinuousGoldpointLogic::Confirm);
}

void UIContinuousGoldpointView::InitData(const ViewData& data)
{
    // The data is a shared pointer that can be null; the labels then keep their texts.
    if (const auto offer = Read<Data>(data))
    {
        Find<Label>("offset/UseCountNum")->SetText(std::to_string(offer->times()));
        Find<Label>("offset/UseGoldNum")->SetText(std::to_string(offer->needpurse()));
        Find<Label>("offset/GetGoldNum")->SetText(std::to_string(offer->coin()));
    }
}
