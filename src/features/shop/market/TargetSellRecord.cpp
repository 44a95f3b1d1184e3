#include "shop/market/TargetSellRecord.h"

#include "core/UIEventMgr.h"
#include "shop/market/PrecisionMarketMainLogic.h"

// The score is stored before the event and the view update, since the cells read it from
// PrecisionMarketRefreshData. Without a record, the old score stays.
bool TargetSellRecordHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    const bool isApplied = dataSingleHolder.Syn(record);
    if (const auto held = get())
    {
        PrecisionMarketRefreshData::Instance().SetData(held->benefitScore, held->nextClearScoreTime);
    }
    UIEventMgr::Raise(PrecisionMarketState::Sell, GetBtnState());
    PrecisionMarketMainLogic::UpdateView();
    return isApplied;
}
