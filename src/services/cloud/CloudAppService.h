#pragma once
#include "corvane/core/Container.h"
#include "foundation/services/IServiceLoader.h"
#include "services/cloud/CloudState.h"

namespace Orvel::ToolKit::Cloud {

/// Starts the cloud at launch, and tells by its token how that went.
class CloudAppService final : public IServiceLoader {
public:
    CloudAppService(CloudStateChangeToken& token, ICloud& cloud) : token(token), cloud(cloud) {}

    /// Ends well also when the device lacks something, and the state is Broken then. It fails only when the check
    /// itself does, which leaves the state as it was.
    Corvane::Task<> Load() override;
    bool IsMandatory() const override { return true; }

private:
    CloudStateChangeToken& token;
    ICloud& cloud;
};

/// Binds this loader, its token "cloud", the Diary and, unless an ICloud is bound already, the LocalCloud, which needs
/// the dispatcher.
Corvane::Container& BindCloudService(Corvane::Container& container);

} // namespace Orvel::ToolKit::Cloud
