#pragma once

namespace Tarnwick {

class IGameMasterHandler;
class MasterFeature;
template <class Base>
class FeatureSet;

// The game master's side of every feature.
void AddMasterFeatures(FeatureSet<MasterFeature>& features, IGameMasterHandler& master);

}
