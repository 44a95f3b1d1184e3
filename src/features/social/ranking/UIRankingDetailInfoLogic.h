#pragma once

#include "core/PSingleton.h"

#include <memory>

namespace RankService
{
class MsgRankResponse;
}

/// Another player as the rankings know him.
class UIRankingDetailInfoLogic : public Singleton<UIRankingDetailInfoLogic>
{
public:
    /// What the server has answered; it may know nothing of him.
    static void Show(const std::shared_ptr<RankService::MsgRankResponse>& response);
    static bool IsShow();
};
