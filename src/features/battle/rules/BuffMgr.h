#pragma once

#include "battle/rules/BuffCalculateControl.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace CONFIG_battle
{
struct BufferCfg;
}
class BaseBuff;
class Character;

/// Names one buff of a unit.
struct Buffer
{
    std::string buffId; // key of its row
    int64_t uuid = 0;   // in its manager

    const std::string& GetBufferId() const { return buffId; }
    bool operator==(const Buffer& other) const { return uuid == other.uuid; }
};

/// In the order in which they came.
struct BufferOutput
{
    std::vector<Buffer> buffers;
};

/// The buffs of a unit. A buff that has ended stays until the next frame and counts until then.
class BuffMgr
{
public:
    explicit BuffMgr(Character& owner);
    ~BuffMgr();

    /// What the unit's buffs change about its hits.
    BuffCalculateControl& CalculateControl() { return m_calculateControl; }

    /// Unless the unit is immune or has it already; the log says when the tables lack it.
    void AddBuffer(Character* grantor, int32_t bufferId, int32_t level);
    /// Takes one stack away, the buff with the last.
    void RemoveBuffer(const Buffer& buffer, const CONFIG_battle::BufferCfg& cfg);
    void ResetBuffer(const Buffer& buffer);
    void DisableBuffer(const Buffer& buffer);

    BufferOutput GetBufferWithId(const std::string& buffId) const;
    /// How often the unit has it, stacks included.
    int32_t GetBufferOverlappingCount(BufferOutput& output, const CONFIG_battle::BufferCfg& cfg) const;
    bool IsEmpty() const { return m_buffs.empty(); }

    void OnUpdate();

    void DisableAllBuffers();
    /// Those that end with the round.
    void DisableDispelBuffers();
    void DisableGroupBuffers(int32_t group);
    void DisableTransformBuffer();

private:
    struct Entry
    {
        Buffer buffer;
        std::shared_ptr<BaseBuff> buff;
    };
    // Whether they refuse it.
    bool HandlerBuffStatus(const CONFIG_battle::BufferCfg& cfg) const;
    bool HandlerBuffOverlapping(const CONFIG_battle::BufferCfg& cfg);
    void DisableWhere(const std::function<bool(const CONFIG_battle::BufferCfg&)>& isMeant);
    std::shared_ptr<BaseBuff> Find(const Buffer& buffer) const;

    Character& m_owner;
    BuffCalculateControl m_calculateControl;
    std::vector<Entry> m_buffs; // walk it by index: buffs add buffs
    int64_t m_uuid = 0;
};
