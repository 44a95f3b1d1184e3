#pragma once

#include "core/PSingleton.h"
#include "guild/competition/GCompRecords.h"
#include "net/SynDataSingleHolder.h"

#include <memory>
#include <vector>

struct GCompOnlineMemberSyn;

// Who keeps the records of a season. Each gives none before the server has told.

class GCompBaseInfoHolder : public PSingleton<GCompBaseInfoHolder>
{
public:
    /// Raises BaseInfoChange, whether or not the record could be applied.
    bool Syn(const DataSyn::MsgDataSyn& record);
    std::shared_ptr<const GCompBaseInfoSyn> GetBaseInfo() const { return m_data.get(); }

private:
    SynDataSingleHolder<GCompBaseInfoSyn> m_data;
};

class GCompMatchHolder : public PSingleton<GCompMatchHolder>
{
public:
    /// Raises MatchesStatusChange, whether or not the record could be applied.
    bool Syn(const DataSyn::MsgDataSyn& record);
    std::shared_ptr<const GCompMatchSyn> GetMatchSyn() const { return m_data.get(); }
    /// The match of the player's guild, from its preparation to its end; none at other times.
    std::shared_ptr<const GCompMatchData> GetMyMatch() const;
    /// The same one, and after its end still.
    std::shared_ptr<const GCompMatchData> GetMyLatestMatch() const;

private:
    SynDataSingleHolder<GCompMatchSyn> m_data;
};

class GCompDetailInfoHolder : public PSingleton<GCompDetailInfoHolder>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record) { return m_data.Syn(record); }
    std::shared_ptr<const GCompDetailInfoSyn> GetDetailInfoSyn() const { return m_data.get(); }

private:
    SynDataSingleHolder<GCompDetailInfoSyn> m_data;
};

class GCompAuditionHolder : public PSingleton<GCompAuditionHolder>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record) { return m_data.Syn(record); }
    std::shared_ptr<const GCompAuditionSyn> GetAuditionSyn() const { return m_data.get(); }

private:
    SynDataSingleHolder<GCompAuditionSyn> m_data;
};

/// Short ways to the records.
class GCompHolderVisitor
{
public:
    /// Never none: before the server has told, and while it tells of none, there is no season.
    static std::shared_ptr<const GCompBaseInfoSyn> GetBaseInfoSyn();
    static std::shared_ptr<const GCompMatchSyn> GetMatchSyn();
    static std::shared_ptr<const GCompDetailInfoSyn> GetDetailInfoSyn();
    /// Whom the player can invite: the holder's own list, without himself and with those who have no team first.
    static std::vector<std::shared_ptr<GCompOnlineMemberSyn>>& GetOnlineMembers();
};
