#pragma once

#include "core/PSingleton.h"
#include "guild/competition/GCompTypes.h"

#include <cstdint>
#include <map>
#include <memory>
#include <vector>

struct GCompMatchData;

/// Where the main screen's bracket comes from. Empty before the server has told.
class IGCompViewDataFetcher
{
public:
    using Matches = std::vector<std::shared_ptr<GCompMatchData>>;

    virtual ~IGCompViewDataFetcher() = default;
    virtual GCompMatchNumType MatchNumType() const = 0;
    virtual Matches GetAllMatchData() const = 0;
    // Of the whole bracket, in milliseconds since 1970.
    virtual int64_t StartTime() const = 0;
    virtual int64_t EndTime() const = 0;
};

class GCompCurMatchFetcher : public IGCompViewDataFetcher
{
public:
    GCompMatchNumType MatchNumType() const override;
    Matches GetAllMatchData() const override;
    int64_t StartTime() const override;
    int64_t EndTime() const override;
};

class GCompLastSessionMatchFetcher : public IGCompViewDataFetcher
{
public:
    GCompMatchNumType MatchNumType() const override;
    Matches GetAllMatchData() const override;
    int64_t StartTime() const override;
    int64_t EndTime() const override;
};

class GCompViewDataFetchMgr : public PSingleton<GCompViewDataFetchMgr>
{
public:
    /// Always the same one for a kind of view; none for a kind that isn't there.
    std::shared_ptr<const IGCompViewDataFetcher> GetFetcher(GCompMainViewType type);

private:
    std::map<GCompMainViewType, std::shared_ptr<const IGCompViewDataFetcher>> m_fetchers;
};
