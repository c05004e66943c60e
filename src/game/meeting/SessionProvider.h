#pragma once
#include "corvane/core/Container.h"
#include "framework/vizu_services/IPrefsService.h"
#include "services/prefs/CountedUp.h"

namespace Orvel::Yumbalo {

/// Counts launches: the first is session 1, and so is the one after a stored number that can't be read.
class SessionProvider final : public Corvane::IInitializable {
public:
    static constexpr Template::Vizu::DataKey SaveKey{"meeting", "sessionNumber"};

    explicit SessionProvider(Template::Vizu::IPrefsService& prefsService) : prefsService(prefsService) {}

    int SessionNumber() const { return prefsService.Load<int>(SaveKey); }
    void Initialize() override { prefsService.Save(SaveKey, ToolKit::Prefs::CountedUp(SessionNumber())); }

private:
    Template::Vizu::IPrefsService& prefsService;
};
using ISessionProvider = SessionProvider;

} // namespace Orvel::Yumbalo
