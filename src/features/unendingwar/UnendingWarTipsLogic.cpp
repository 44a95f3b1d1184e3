/*
 * show only passes on to GameUtil::FunctionNotOpen; no window opens from here.
 */
#include "unendingwar/UnendingWarTipsLogic.h"

#include "ui/GameUtil.h"

void UnendingWarTipsLogic::show()
{
    GameUtil::FunctionNotOpen();
}
