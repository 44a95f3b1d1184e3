/*
 * Changing a stage's settings or camera has no effect here.
 */
#include "battle/flow/StageControl.h"

namespace StageControl
{

void ChangeStageConfig(Battle&, int32_t, int32_t) {}

void ChangeStageCamera(int32_t, int32_t) {}

} // namespace StageControl
