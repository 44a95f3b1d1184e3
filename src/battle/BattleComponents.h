#pragma once

/// The battle's component classes that templates and scripts may name.
void RegisterBattleComponents();
