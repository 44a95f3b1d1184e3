/*
 * Applies synced position records and passes the resulting changes on as lobby events; it also
 * copies a player's fashion ids into the protocol's type.
 */
#include "lobby/SaloonDataHolder.h"

#include "lobby/SaloonMgr.h"
#include "protocol/FashionService/FashionUsed.h"

FashionUsed SaloonPlayerFashion::ToFashionUsed() const
{
    FashionUsed fashion;
    fashion.WingId = wingId;
    fashion.SuitId = suitId;
    fashion.PetId = petId;
    return fashion;
}

bool SaloonPositionHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    SynDataResult changes = SynDataResult::NewInstance();
    const bool isApplied = m_positions.Syn(record, changes);
    const auto tell = [](SaloonEventEnum event, const std::string& id)
    {
        if (!id.empty())
        {
            SaloonMgr::Raise(event, id);
        }
    };
    // Told only after the record is applied: Raise reads the position back from this holder, and
    // drops an Add or Move for which it finds none.
    tell(SaloonEventEnum::Add, changes.AddId());
    tell(SaloonEventEnum::Remove, changes.RemoveId());
    tell(SaloonEventEnum::Move, changes.UpdateId());
    for (const std::string& id : changes.UpdateIdList())
    {
        tell(SaloonEventEnum::Move, id);
    }
    for (const std::string& id : changes.AddIdList())
    {
        tell(SaloonEventEnum::Add, id);
    }
    return isApplied;
}
