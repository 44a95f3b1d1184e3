#pragma once

#include "core/PSingleton.h"
#include "net/SynDataListHolder.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

/// One spirit of a hero.
struct SpriteAttachItem
{
    int32_t spriteAttachId = 0;
    int32_t level = 1;
    int64_t exp = 0; // within the level
};
RECORD_FIELDS(SpriteAttachItem, spriteAttachId, level, exp)

/// The spirits that a hero has unlocked.
struct SpriteAttachSyn
{
    std::string ownerId;
    std::vector<std::shared_ptr<SpriteAttachItem>> items;

    const std::string& Id() const { return ownerId; }
};
RECORD_FIELDS(SpriteAttachSyn, ownerId, items)

// What the screens and controllers of the spirits tell each other, for scripts to hear.

enum class SpriteAttachToLogicEvent : int32_t
{
    SelectSpriteAttachItem, // spirit
    SelectHero,             // database id
    AddOne,                 // item
    MinusOne,               // item
    ServerSynData,
    SendUnlock, // spirit
};
ENUM_NAMES(SpriteAttachToLogicEvent, SelectSpriteAttachItem, SelectHero, AddOne, MinusOne, ServerSynData, SendUnlock)

enum class SpriteAttachToViewEvent : int32_t
{
    ToSpecifyHero,
    UpdateMainView,
    UpdateFullView,
    UpdateUpgradeView,
    ShowUpgradeEffect,
    AddOrMinusGoods,
};
ENUM_NAMES(SpriteAttachToViewEvent, ToSpecifyHero, UpdateMainView, UpdateFullView, UpdateUpgradeView, ShowUpgradeEffect,
           AddOrMinusGoods)

/// The spirits of all heroes, by the hero's database id.
class SpriteAttachHolder : public PSingleton<SpriteAttachHolder>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record);

    /// Never none: a locked one is at level 1.
    std::shared_ptr<const SpriteAttachItem> GetSpriteAttachItem(const std::string& hero, int32_t spirit) const;
    bool HasSpriteAttachItemUnlock(const std::string& hero, int32_t spirit) const;

private:
    std::shared_ptr<const SpriteAttachItem> Find(const std::string& hero, int32_t spirit) const;

    SynDataListHolder<SpriteAttachSyn> m_holder;
};

namespace NetMsg_SpriteAttach
{
/// Once per login.
void Init();
} // namespace NetMsg_SpriteAttach
