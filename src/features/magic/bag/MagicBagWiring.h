/*
 * Declares the call that registers the bag's script types and windows.
 */
#pragma once

void WireMagicBag();
