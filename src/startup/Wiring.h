#pragma once

/// Joins the client's parts: gives the lower layers what they need of the higher ones. Call it after engine::App::Start
/// and before the boot scene is loaded.
void WireClient();

/// Calls the wiring function of each folder of features/. Generated.
void WireFeatures();
