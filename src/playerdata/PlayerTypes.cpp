#include "playerdata/PlayerTypes.h"

#include "playerdata/OpenLevelLimitHelper.h"
#include "script/ScriptClass.h"

namespace
{

using Helper = OpenLevelLimitHelper;

/// Whether the feature is open, and why not.
ScriptValue::List StateOf(int32_t feature)
{
    const std::optional<std::string> reason = Helper::CheckOpenNotOpenTip(static_cast<eOpenLevelType>(feature));
    return {!reason, reason};
}

} // namespace

void DescribePlayer()
{
    ScriptClass<>("Quillmere.OpenLevelLimitHelper")
        .Static("CheckOpenByInt", &Helper::CheckOpenByInt)
        .Static("CheckOpenNotOpenTipNoOut", StateOf)
        .Static("CheckOpenShowTipNoOut",
                [](int32_t feature, bool showTip)
                {
                    Helper::CheckOpenIsTips(static_cast<eOpenLevelType>(feature), showTip);
                    return StateOf(feature);
                })
        .Static("GetMinOpenLevelByInt", &Helper::GetMinOpenLevelByInt);
}
