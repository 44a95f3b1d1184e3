#pragma once

#include <cstdint>
#include <string>

/// Asks the server to put gems into a role's places and to take them out. He is named by his database id.
namespace NetMsg_Inlay
{
/// Once per login.
void Init();

/// The server chooses the place for 0.
void InlayOne(const std::string& hero, int32_t gem, int32_t slot);
/// All that fit.
void InlayAll(const std::string& hero);
/// 0 for all of them.
void XieXiaAll(const std::string& hero, int32_t gem);
} // namespace NetMsg_Inlay
