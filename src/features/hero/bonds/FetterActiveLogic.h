#pragma once

#include "core/PSingleton.h"
#include "hero/bonds/IBaseFetter.h"

#include <cstdint>
#include <string_view>

/// The pop-up that tells of bonds that opened or rose.
class FetterActiveLogic : public PSingleton<FetterActiveLogic>
{
public:
    /// The server's notice.
    static void ReceActiveDataFromeServer(int32_t command, std::string_view message);
    /// At once, or when the queued pop-ups before it are closed.
    static void ShowView(const FetterList& bonds, bool toPopupList);
};
