#pragma once

/// Registers the city's components that scenes and templates name.
void RegisterCityComponents();
