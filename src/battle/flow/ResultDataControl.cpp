/*
 * SetMode keeps nothing of what it is given, and GetMode returns null.
 */
#include "battle/flow/ResultDataControl.h"

void ResultDataControl::SetMode(std::unique_ptr<IResultData>) {}

IResultData* ResultDataControl::GetMode() const
{
    return {};
}
