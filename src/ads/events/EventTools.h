#pragma once
#include "ads/events/FormatEventsHandlers.h"
#include "foundation/threading/CorvaneDispatcher.h"
#include "services/logging/ILog.h"

namespace Orvel::ToolKit::AdvertisementService::EventTools {

/// Calls each of them now; what one throws goes into the log.
template<class Record> void Invoke(const std::vector<std::function<void(IAd*, const Record&)>>& audience, IAd* sender,
                                   const Record& args, ILog& log) {
    for (const auto& subscriber : audience) {
        try {
            subscriber(sender, args);
        } catch (...) {
            log.Error(std::current_exception());
        }
    }
}

/// Invokes those who are subscribed now in the dispatcher's next update. Any thread may call it.
template<class Record>
void SafeInvokeOnMainThread(const AdEvent<Record>& event, AdSender sender, AdReport<Record> args, ILog& log) {
    auto audience = event.TakeAlong();
    if (audience.empty()) return;
    CorvaneDispatcher::Dispatch([audience, sender, args, &log] { Invoke(audience, sender.get(), *args, log); });
}

} // namespace Orvel::ToolKit::AdvertisementService::EventTools
