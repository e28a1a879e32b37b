#pragma once

namespace Tarnwick {

class LobbyFeature;
class OutGameManager;
template <class Base>
class FeatureSet;

// The lobby's side of every feature.
void AddLobbyFeatures(FeatureSet<LobbyFeature>& features, OutGameManager& lobby);

}
