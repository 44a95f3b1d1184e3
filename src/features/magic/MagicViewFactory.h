#pragma once

#include "core/PSingleton.h"
#include "magic/MagicBaseView.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <map>
#include <memory>

enum class MagicViewType : int32_t
{
    UpgradeView, // compose and strengthen
    AdvanceView,
    SmeltView,
    InheritView,
};
ENUM_NAMES(MagicViewType, UpgradeView, AdvanceView, SmeltView, InheritView)

/// Keeps the parts of the open weapon screen. Each is made when it is first shown.
class MagicViewFactory : public PSingleton<MagicViewFactory>
{
public:
    /// None for a part that there isn't.
    std::shared_ptr<MagicBaseView> GetView(MagicViewType mainType);
    void Clear() { viewDict.clear(); }

private:
    std::map<MagicViewType, std::shared_ptr<MagicBaseView>> viewDict;
};
