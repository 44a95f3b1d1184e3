/*
 * Neither call touches the units, and DoEnter does not invoke its callback.
 */
#include "battle/flow/StageEnterMgr.h"

void StageEnterMgr::DoEnter(const UnitRefs&, std::function<void()>) {}

void StageEnterMgr::ReShow(const UnitRefs&) {}
