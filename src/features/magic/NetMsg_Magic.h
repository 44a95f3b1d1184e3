#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

struct tagItemData;

/// What the screens of the bag ask of the server.
class NetMsg_Magic
{
public:
    /// Once per login.
    static void Init();

    /// Takes the weapon into battle.
    static void SendMsgMagicWeaponTake(const tagItemData& weapon);

    // The server has no answer to these any more: they send nothing, and the action never runs.
    static void RequestMagicForgeRandomSeed(const std::function<void()>&) {}
    static void SendMsgMagicWeaponForge(const tagItemData&) {}
    static void SendMsgMagicWeaponAutoForge(const tagItemData&) {}
    static void SendMsgMagicAdanced(const std::string&) {}
};

/// What the screen of magic weapons asks of it. The action runs only when it is done: then the new records are in. A
/// refusal is shown to the player.
class NetMsg_MagicModify
{
public:
    using Action = std::function<void()>;

    /// One weapon out of its pieces.
    static void SendMagicCompose(int32_t pieceId, Action success);

    // By the ids of the weapons' records.

    static void SendMsgMagicTake(const std::string& magicId, Action success);
    static void SendMsgMagicUpgrade(const std::string& magicId, Action success);
    static void SendMsgMagicAdanced(const std::string& magicId, Action success);
    static void SendMsgMagicSmelt(const std::string& magicId, Action success);
    static void SendMsgMagicInherit(const std::string& sourceId, const std::string& targetId, Action success);
};
