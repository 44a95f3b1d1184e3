#pragma once

namespace balance
{
class Fights;

/// Fights on in the campaign, then sweeps what his team needs.
void PlayCampaign(Fights& fights);
/// The daily trials, each as often as the day allows, at the highest difficulty that he hasn't lost today.
void PlayTrials(Fights& fights);

} // namespace balance
