#pragma once

/// The part of WireEquipment for this folder.
void WireFixEquips();
