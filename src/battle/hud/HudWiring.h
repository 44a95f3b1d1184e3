/*
 * Entry point that registers the battle HUD's component types and views.
 */
#pragma once

void WireBattleHud();
