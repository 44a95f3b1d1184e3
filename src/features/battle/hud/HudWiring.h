/*
 * Declares the one call that connects the battle's screens.
 */
#pragma once

void WireBattleHud();
