/*
 * Declares a wiring function that takes no arguments and returns nothing.
 */
#pragma once

void WireMagicBag();
