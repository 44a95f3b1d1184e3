/*
 * Ties the data sync's ActivityRedEnvelopeType records to ActivityRedEnvelopeItemHolder, which
 * from then on handles those that arrive.
 */
#include "activity/redenvelope/NetMsg_ActivityRedEnvelopeType.h"

#include "activity/redenvelope/ActivityRedEnvelopeTypeItem.h"
#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"

void NetMsg_ActivityRedEnvelopeType::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::ActivityRedEnvelopeType,
                                DataSynHelper::WrapSynFunc<ActivityRedEnvelopeItemHolder>());
}
