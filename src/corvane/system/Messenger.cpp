/*
 * Keeps one channel for each message name. The templates in the header look it up through Find and
 * put a new one in its place through Put.
 */
#include "corvane/system/Messenger.h"

#include <map>

namespace Corvane::Messenger {

namespace {
std::map<std::string, std::unique_ptr<Detail::Channel>, std::less<>> channels;
}

bool HasListeners(std::string_view message) {
    const Detail::Channel* channel = Detail::Find(message);
    return channel && channel->HasListeners();
}

Detail::Channel* Detail::Find(std::string_view message) {
    auto found = channels.find(message);
    return found == channels.end() ? nullptr : found->second.get();
}

void Detail::Put(std::string_view message, std::unique_ptr<Channel> channel) {
    // This destroys a channel already under the name; Add gets here only when that one has no
    // listeners.
    channels[std::string(message)] = std::move(channel);
}

void Detail::ThrowOtherArguments(std::string_view message, const Channel& channel, const std::string& wanted) {
    throw InvalidOperation("the message \"" + std::string(message) + "\" has listeners for " + channel.Arguments() +
                           ", not for " + wanted);
}

} // namespace Corvane::Messenger
