#pragma once

#include "core/PSingleton.h"
#include "net/SynDataListHolder.h"

#include <cstdint>
#include <memory>
#include <string>

class FashionUsed;

struct SaloonPlayerFashion
{
    int32_t wingId = 0;
    int32_t suitId = 0;
    int32_t petId = 0;

    FashionUsed ToFashionUsed() const;
};
RECORD_FIELDS(SaloonPlayerFashion, wingId, suitId, petId)

/// A magic weapon as others see it.
struct SaloonMagic
{
    int32_t modelId = 0; // the item
    int32_t level = 0;
    int32_t aptitude = 0;
};
RECORD_FIELDS(SaloonMagic, modelId, level, aptitude)

/// Somebody in a lobby, as his figure and name plate show him.
struct SaloonPlayer
{
    std::string id; // of his main role
    std::string userName;
    int32_t level = 0;
    std::string imageId;
    int32_t career = 0;
    int32_t sex = 0;
    int32_t careerLevel = 0;
    int32_t fightingAll = 0;
    int32_t modelId = 0; // without a suit
    int32_t starLevel = 0;
    std::string qualityId;
    SaloonPlayerFashion playerFashion;
    SaloonMagic magic;

    const std::string& Id() const { return id; }
};
RECORD_FIELDS(SaloonPlayer, id, userName, level, imageId, career, sex, careerLevel, fightingAll, modelId, starLevel,
              qualityId, playerFashion, magic)

/// Where he stands, or is walking to.
struct SaloonPosition
{
    std::string id;
    float px = 0;
    float pz = 0;

    const std::string& Id() const { return id; }
};
RECORD_FIELDS(SaloonPosition, id, px, pz)

/// Everybody in the lobby, the player himself too.
class SaloonPlayerHolder : public PSingleton<SaloonPlayerHolder>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record) { return m_players.Syn(record); }
    std::shared_ptr<const SaloonPlayer> Get(const std::string& id) const { return m_players.getById(id); }

private:
    SynDataListHolder<SaloonPlayer> m_players;
};

/// Their places. Tells the present lobby who has come, gone or set out.
class SaloonPositionHolder : public PSingleton<SaloonPositionHolder>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record);
    std::shared_ptr<const SaloonPosition> Get(const std::string& id) const { return m_positions.getById(id); }
    /// A copy, safe to walk while they change.
    SynDataListHolder<SaloonPosition>::List GetAll() { return m_positions.getItemList(); }

private:
    SynDataListHolder<SaloonPosition> m_positions;
};
