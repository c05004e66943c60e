/*
 * Registers the sound version settings and the version table that AudioLoaderImpl reads from JSON.
 */
#include "storage/StorageTypes.h"

#include "corvane/core/Register.h"
#include "storage/audio/AudioVersionsEditor.h"

namespace Orvel::ToolKit {

void RegisterStorageTypes() { Corvane::Register<Storage::AudioVersionsEditor, Storage::AudioVersions_r1>(); }

} // namespace Orvel::ToolKit
