#pragma once

#include "engine/scene/Component.h"

#include <memory>
#include <string>
#include <vector>

class IGCompTwoSide;
struct GCompGroupInfo;
struct GCompMainViewData;
struct GCompMatchData;

/// The drawing of a bracket: its matches, the lit way of each winner, and the champion.
class GCompBracketPanel : public engine::Component
{
    COMPONENT(GCompBracketPanel, engine::Component)

public:
    virtual void Init() = 0;
    void UpdateView(const GCompMainViewData& bracket);

    /// The light of a match that is over, by its name; empty for others. On the first levels each side has its own.
    virtual std::string GetMatchTag(const GCompMatchData* match) const = 0;

protected:
    /// The next places, in the order of their numbers.
    template <class T>
    void AddMatches(std::initializer_list<const char*> paths);
    /// Whoever holds him down sees his guild's card.
    void SetChampion(const char* path);
    static std::string TagOf(const GCompMatchData* match, bool hasLightForEachSide);

private:
    std::string m_championPath;
    std::shared_ptr<const GCompGroupInfo> m_champion;
    std::vector<engine::Ref<IGCompTwoSide>> m_matches;
};

class GComp16Panel : public GCompBracketPanel
{
    COMPONENT(GComp16Panel, GCompBracketPanel)

public:
    void Init() override;
    std::string GetMatchTag(const GCompMatchData* match) const override;
};

class GComp8Panel : public GCompBracketPanel
{
    COMPONENT(GComp8Panel, GCompBracketPanel)

public:
    void Init() override;
    std::string GetMatchTag(const GCompMatchData* match) const override;
};
