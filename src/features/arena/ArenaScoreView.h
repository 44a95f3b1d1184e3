#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace CONFIG_arena
{
struct arenaScore;
}

/// What so much score brings.
class ArenaScoreItem : public engine::Component
{
    COMPONENT(ArenaScoreItem, engine::Component)

public:
    void SetData(const CONFIG_arena::arenaScore& row);
    void UpdateItem(bool isReached, bool isTaken, bool isFirst) const;

private:
    void OnWake() override;

    int32_t m_key = 0;
};

/// The rewards for the day's score in the arena.
class ArenaScoreView : public UIBaseView
{
    COMPONENT(ArenaScoreView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::ArenaScoreView;

    /// With the keys of the rewards that he has taken.
    void UpdateView(int32_t score, const std::vector<int32_t>& taken);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void ClickFastGetEvent() const;

    bool haveFinish = true; // something waits to be taken
};

namespace ArenaScoreLogic
{
/// Opens the window or shows it anew, and after that what the row with this key has brought.
void ShowArenaView(int32_t score, const std::vector<int32_t>& taken, std::optional<int32_t> reward = {});
void getReward(int32_t key);
} // namespace ArenaScoreLogic
