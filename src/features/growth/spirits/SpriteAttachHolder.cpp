/*
 * Keeps the spirits that the server has reported for each hero. A record's presence is what counts
 * as unlocked, so ask HasSpriteAttachItemUnlock for that: GetSpriteAttachItem answers for locked
 * spirits too.
 */
#include "growth/spirits/SpriteAttachHolder.h"

#include "core/UIEventMgr.h"
#include "growth/spirits/SpriteAttachUtil.h"
#include "net/DataSynHelper.h"
#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"

#include <algorithm>

bool SpriteAttachHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    const bool isApplied = m_holder.Syn(record);
    // Raised after the holder has taken the record, so listeners read the new state, and also when
    // it was not applied.
    UIEventMgr::Raise(SpriteAttachToLogicEvent::ServerSynData);
    return isApplied;
}

std::shared_ptr<const SpriteAttachItem> SpriteAttachHolder::Find(const std::string& hero, int32_t spirit) const
{
    const auto spirits = m_holder.getById(hero);
    if (!spirits)
    {
        return nullptr;
    }
    // A null entry is compared as id 0, which keeps the search from reading through it.
    const auto found =
        std::ranges::find(spirits->items, spirit, [](const auto& item) { return item ? item->spriteAttachId : 0; });
    return found == spirits->items.end() ? nullptr : *found;
}

std::shared_ptr<const SpriteAttachItem> SpriteAttachHolder::GetSpriteAttachItem(const std::string& hero,
                                                                                int32_t spirit) const
{
    auto item = Find(hero, spirit);
    return item ? item : SpriteAttachUtil::GetUnlockItem(spirit);
}

bool SpriteAttachHolder::HasSpriteAttachItemUnlock(const std::string& hero, int32_t spirit) const
{
    return Find(hero, spirit) != nullptr;
}

void NetMsg_SpriteAttach::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::SPRITE_ATTACH_SYN, DataSynHelper::WrapSynFunc<SpriteAttachHolder>());
}
