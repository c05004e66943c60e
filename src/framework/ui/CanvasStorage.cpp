#include "framework/ui/CanvasStorage.h"

#include "corvane/scene/World.h"

namespace Orvel::Template::Vizu {

void CanvasStorage::Wake() { Corvane::world->KeepAcrossScenes(Owner()); }

} // namespace Orvel::Template::Vizu
