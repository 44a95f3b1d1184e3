/*
 * Presents the player's separate records as one role. Getters read the data holders at each call
 * and fall back to a static "unknown" record, so the only data kept here is the magic weapon and
 * the last known VIP level, level and model. The constructor subscribes to the holders' streams
 * and events; the handlers compare new values with the known ones, then fire the update stream and
 * raise UI events.
 */
#include "playerdata/tagPlayerData.h"

#include "core/UIEventMgr.h"
#include "playerdata/GameData.h"
#include "playerdata/HeroHolders.h"
#include "playerdata/MagicFamDataHolder.h"
#include "playerdata/PlayerEvents.h"
#include "playerdata/UpgradeLogic.h"
#include "playerdata/UserGroupDataHolder.h"
#include "playerdata/UserHolders.h"
#include "playerdata/tagItemData.h"
#include "ui/UIManager.h"

#include <utility>

tagPlayerData::tagPlayerData()
{
    m_updates.Hold(this);
    m_listeners += UserDataHolder::updatingData().Subscribe([this] { WhenUserChanged(); });
    m_listeners += UserGameDataHolder::updatingData().Subscribe([this] { WhenRecordChanged(); });
    m_listeners += MajorDataHolder::updatingData().Subscribe([this] { WhenRecordChanged(); });
    m_listeners += UIEventMgr::Register(GroupDataEvent::GROUP_DATA_UPDATE, [this] { WhenRecordChanged(); });
    m_listeners += UIEventMgr::Register(RoleDataUpdateEvent::BaseInfoUpdate,
                                        [this](const ScriptValue& argument)
                                        {
                                            // The event may concern another role, so only a base
                                            // record with the main role's id goes further.
                                            const auto base = argument.As<std::shared_ptr<RoleBaseInfo>>();
                                            if (base && GameData::IsMainRole(base->id))
                                            {
                                                WhenBaseChanged(*base);
                                            }
                                        });
}

tagPlayerData::~tagPlayerData()
{
    if (m_updates.isOpen()) // else the game has ended before him
    {
        // The stream holds a raw pointer to this object, so that is cleared before the stream
        // closes.
        m_updates.Hold(nullptr);
        m_updates.Dispose();
    }
}

// --- his records

std::string tagPlayerData::UUID() const
{
    return GameData::GetMainRoleUserIDbyDataHolder();
}

const RoleBaseInfo& tagPlayerData::Base() const
{
    static const RoleBaseInfo unknown{.modeId = -1};
    const auto base = RoleBaseDataHolder::Instance().getById(UUID());
    return base ? *base : unknown;
}

const UserData& tagPlayerData::User()
{
    // The -1 marks a VIP level that isn't known yet; WhenUserChanged doesn't count a step up from
    // it as a rise.
    static const UserData unknown{.vip = -1};
    const auto& user = UserDataHolder::Instance().get();
    // The reference leads into the holder's present record, which the next sync replaces, so don't
    // keep it across syncs.
    return user ? *user : unknown;
}

const UserGameData& tagPlayerData::Game()
{
    static const UserGameData unknown;
    const auto& game = UserGameDataHolder::Instance().get();
    return game ? *game : unknown;
}

const MajorData& tagPlayerData::Major()
{
    static const MajorData unknown;
    const auto& major = MajorDataHolder::Instance().get();
    return major ? *major : unknown;
}

int32_t tagPlayerData::GuildCoin() const
{
    // The amount comes from the guild membership record; UserGameData has a guildCoin field too,
    // but it isn't read here.
    const auto member = UserGroupDataHolder::Instance().get();
    return member ? member->contribution : 0;
}

int32_t tagPlayerData::UnendingWarCoin() const
{
    // Likewise taken from another holder's record, not from the field unendingWarCoin in
    // UserGameData.
    const auto war = MagicFamDataHolder::Instance().getFirstData();
    return war ? war->secretGold : 0;
}

int64_t tagPlayerData::AmountOf(eSpecialItemId currency) const
{
    switch (currency)
    {
    case eSpecialItemId::Coin:
        return Coin();
    case eSpecialItemId::Gold:
        return Gold();
    case eSpecialItemId::Power:
        return Power();
    case eSpecialItemId::PlayerExp:
        return Exp();
    case eSpecialItemId::ArenaCoin:
        return ArenaCoin();
    // Brave coins and tower coins are the same currency under two names.
    case eSpecialItemId::BraveCoin:
        return TowerCoin();
    case eSpecialItemId::GuildCoin:
        return GuildCoin();
    case eSpecialItemId::UnendingWarCoin:
        return UnendingWarCoin();
    case eSpecialItemId::PeakArenaCoin:
        return PeakArenaCoin();
    case eSpecialItemId::WAKEN_PIECE:
        return WakenPiece();
    case eSpecialItemId::WAKEN_KEY:
        return WakenKey();
    default:
        return 0;
    }
}

bool tagPlayerData::SyncMagicData(const tagItemData& item)
{
    // The old weapon goes even when the new one can't be created: he then carries none, and the
    // event is raised all the same.
    m_Magic = tagMagicData::CreateMagicItem(item);
    UIEventMgr::Raise(PlayerUpdateEvents::MagicUpdate, m_Magic);
    return m_Magic != nullptr;
}

bool tagPlayerData::SyncMagicData(int32_t itemId, const tagMagicData::Attributes& attributes)
{
    m_Magic = tagMagicData::CreateMagicItem(itemId, attributes);
    // This overload sends the model id, or 0 for no weapon, while the other sends the weapon
    // itself. Listeners to MagicUpdate must cope with both.
    UIEventMgr::Raise(PlayerUpdateEvents::MagicUpdate, m_Magic ? m_Magic->modelId : 0);
    return m_Magic != nullptr;
}

// --- what follows from a change. The first value of a login is no news for the player.

void tagPlayerData::WhenUserChanged()
{
    // The new level is stored before anything is announced, so the same rise isn't shown twice.
    // From 2 to 3 opens the view; from -1 or the initial 0 nothing opens.
    const int32_t known = std::exchange(m_knownVip, Vip());
    if (known > 0 && Vip() > known)
    {
        UIManager::Instance().ShowView(ViewID::VipUpgrade);
    }
    WhenRecordChanged();
}

// Takes over the present level and model without announcing them, so that a later base record is
// measured against these. The stream and the event fire for each record, even if no value differs.
void tagPlayerData::WhenRecordChanged()
{
    // His base record may have come before the one that tells his id.
    m_knownLevel = Level();
    m_knownModel = ModelID();
    m_updates.Fire(this);
    UIEventMgr::Raise(PlayerUpdateEvents::AttrUpdate);
}

void tagPlayerData::WhenBaseChanged(const RoleBaseInfo& base)
{
    // Both known values are replaced before any event goes out, so a listener that triggers
    // another update meets the new state.
    const int32_t knownLevel = std::exchange(m_knownLevel, base.level);
    const int32_t knownModel = std::exchange(m_knownModel, base.modeId);
    // Any difference in level reaches the stream, a first value or a drop included.
    if (base.level != knownLevel)
    {
        m_updates.Fire(this);
    }
    // From 12 to 13 the pop-up gets 12 and PlayerUpgrade is raised; from 0 to 12 it is the first
    // known level, so neither happens.
    if (knownLevel > 0 && base.level > knownLevel)
    {
        UpgradeLogic::Show(knownLevel);
        UIEventMgr::Raise(PlayerUpdateEvents::PlayerUpgrade);
    }
    // A model has no order, so any change from a known one counts.
    if (knownModel > 0 && base.modeId != knownModel)
    {
        UIEventMgr::Raise(PlayerUpdateEvents::UpdateModelID);
    }
}
